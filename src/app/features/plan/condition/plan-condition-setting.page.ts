/*
 * Runs the page on which a plan's conditions are edited, from the first room count to storing the
 * conditions at the end. Conditions from the questionnaire arrive in the page parameters and are
 * copied into the edited plan when the page is made, and again on resume and hiding unless the
 * plan is new. Counting is driven by a flag in the store: countRooms asks for it, and the
 * subscription in countChanges does the work. For students with a new plan, finishing also
 * prepares the state of the commute pages.
 */
import {
  type AfterViewInit,
  ChangeDetectionStrategy,
  Component,
  inject,
  viewChild,
} from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { filter, switchMap, takeUntil, timer } from 'rxjs';
import { AppType } from '@app/core/model/app-type';
import type { Joken } from '@app/core/model/search-plan';
import {
  SetGoalSettingsList,
  SetGoalSettingsNo,
  SetUserPlace,
} from '@app/features/commute/repeat-place/repeat-place.actions';
import { PageParams } from '@app/navigation/page-params';
import { DialogComponent } from '@app/shared/ui/dialog/dialog.component';
import { PartFirstSettingBreadcumbComponent } from '@app/shared/ui/first-setting-breadcumb/first-setting-breadcumb.component';
import { PartHeaderComponent } from '@app/shared/ui/header/header.component';
import { UpdateJoken, UpdateLoadAvgFlg } from '@app/state/app-search/app-search.actions';
import { getAppSearch } from '@app/state/app-search/app-search.selectors';
import { emptyGoal } from '@app/state/plan/empty-goal';
import { EventTrackingService } from '@app/state/tracking/event-tracking.service';
import { PlanCheckSelectors } from '../plan-check/plan-check.selectors';
import { PlanEditingPage } from '../plan-editing-page';
import { PlanStrapComponent } from '../plan-strap.component';
import { BasicConditionsComponent } from './basic-conditions.component';
import { PreferencesComponent } from './preferences.component';

/** The conditions of the selected plan, or the questionnaire's result, which the user may adjust. */
@Component({
  selector: '[app-plan-condition-setting]',
  imports: [
    BasicConditionsComponent,
    DialogComponent,
    IonContent,
    IonFooter,
    IonHeader,
    PartHeaderComponent,
    PartFirstSettingBreadcumbComponent,
    PlanStrapComponent,
    PreferencesComponent,
  ],
  templateUrl: './plan-condition-setting.page.html',
  styleUrl: './plan-condition-setting.page.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PlanConditionSettingComponent extends PlanEditingPage implements AfterViewInit {
  /** The conditions that the questionnaire has just made. */
  readonly params: PageParams<{ joken?: Joken | null }> = inject(PageParams);
  private readonly events = inject(EventTrackingService);
  private readonly planLoadingModal = viewChild.required(DialogComponent);

  protected readonly planningCheck = this.store.selectSignal(PlanCheckSelectors.getPlanningCheck);
  protected readonly isCouple = this.selectedApp === AppType.Couple;

  constructor() {
    super();
    this.countViews('こだわり設定');
    // Comes before countChanges, so the questionnaire's conditions are in the plan by the time the
    // first count is asked for.
    this.showResult();
    this.countChanges();
  }

  ngAfterViewInit(): void {
    // Waits for the view because the dialog is a required view query, which can't be read in the
    // constructor. The dialog closes after three seconds; leaving the page earlier cancels the
    // timer.
    if (this.newPlanFlg() && !this.isCouple) {
      void this.planLoadingModal().show();
      timer(3000)
        .pipe(takeUntil(this.destroyed$))
        .subscribe(() => void this.planLoadingModal().hide());
    }
  }

  override onResume(): void {
    void this.events.Plan();
    this.keepResult();
  }

  override onHidden(): void {
    // The base class goes first, so the questionnaire's conditions are written over whatever state
    // it leaves.
    super.onHidden();
    this.keepResult();
  }

  protected finish(): void {
    // Read before the step is finished, so the callback goes by what the plan was when the user
    // pressed the button, even if the flag changes meanwhile.
    const isNew = this.newPlanFlg();
    this.steps.finish(this, 'condition', (updateFlag) => {
      this.store.dispatch(UpdateJoken({ payload: { joken: this.search().joken!, updateFlag } }));
      if (isNew && this.selectedApp === AppType.Student) this.startCommute();
    });
  }

  protected countRooms(): void {
    this.store.dispatch(UpdateLoadAvgFlg());
  }

  private showResult(): void {
    const { joken } = this.params.data;
    // Changes the plan object in place, without an action. The clone keeps later edits out of the
    // page parameters, which keepResult may need to apply again.
    if (joken) this.search().joken = structuredClone(joken);
  }

  /** What the user has changed goes when a link covers the page, but not what the answers have led to. */
  private keepResult(): void {
    if (!this.newPlanFlg()) this.showResult();
  }

  /** Counts the rooms now and after each change; one more change meanwhile starts the count anew. */
  private countChanges(): void {
    // What createCount yields is itself an action, dispatched as it comes. Each state that arrives
    // with the flag set drops the running count and starts another.
    this.store
      .select(getAppSearch)
      .pipe(
        filter(({ startUpdateAvgFlg }) => startUpdateAvgFlg),
        switchMap(() => this.createCount()),
        takeUntil(this.destroyed$),
      )
      .subscribe((count) => this.store.dispatch(count));
    this.countRooms();
  }

  /** Hands the goals to the pages of the commute, which edit them as they like: hence copies. */
  private startCommute(): void {
    // The plan must have its schoolInfo by now. Without stored goals the list starts with one
    // empty goal at the user's place; a stored list is taken as it is, even an empty one, since ??
    // only replaces null and undefined.
    const { schoolInfo, planRepeatPlace } = structuredClone(this.search());
    const userPlace = schoolInfo!.place;
    const goalSettingsList = planRepeatPlace?.goalSettings ?? [
      { ...emptyGoal(), place: userPlace },
    ];
    this.store.dispatch(SetGoalSettingsList({ payload: { goalSettingsList } }));
    this.store.dispatch(SetGoalSettingsNo({ payload: { goalSettingsNo: '0' } }));
    this.store.dispatch(SetUserPlace({ payload: { userPlace } }));
  }
}

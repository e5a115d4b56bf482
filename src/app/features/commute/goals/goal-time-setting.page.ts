/*
 * Puts up to two commute goals into the commute slice and keeps their room counts current while
 * the page is on show. The slice is the shared ground: the page reads goals, replies and failures
 * from it through signals and changes them by dispatching, and GoalCounts follows each state to
 * ask what is still open. Editing happens on pages pushed above, which learn from the slice which
 * goal they are for, so the slice has to be written before a push.
 */
import { DecimalPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { Store } from '@ngrx/store';
import { combineLatest, filter, map, take, takeUntil } from 'rxjs';
import { AppType } from '@app/core/model/app-type';
import { BaseComponent } from '@app/navigation/base.component';
import type { PageName } from '@app/navigation/pages';
import { PlanConditions } from '@app/shared/plan/plan-conditions';
import { ModalConfirmComponent } from '@app/shared/ui/dialog/confirm.modal';
import { ModalService } from '@app/shared/ui/dialog/modal.service';
import { PartHeaderComponent } from '@app/shared/ui/header/header.component';
import { PartLoadingComponent } from '@app/shared/ui/parts/loading.component';
import { AppSelectors } from '@app/state/app/app.selectors';
import { AppSearchSelectors } from '@app/state/app-search/app-search.selectors';
import { CouplingSelectors } from '@app/state/coupling/coupling.selectors';
import { emptyGoal } from '@app/state/plan/empty-goal';
import { commuteTexts } from '../commute-texts';
import * as RepeatPlace from '../repeat-place/repeat-place.actions';
import {
  CoupleRepeatPlaceSelectors,
  getCoupleRepeatPlace,
} from '../repeat-place/repeat-place.selectors';
import { isTrainGoal } from '../repeat-place/repeat-place.service';
import { GoalCardComponent } from './goal-card.component';
import { GoalCounts } from './goal-counts.service';

/** What leads through a goal's place, way and time. */
const editingPages: readonly PageName[] = [
  'GoalSelectComponent',
  'GoalLocationSettingComponent',
  'TrafficMenuComponent',
  'TermTimeComponent',
  'StationTimeComponent',
];

/** The one or two goals that a plan is to be near, with the rooms within reach of each and of all. */
@Component({
  selector: 'app-goal-time-setting',
  imports: [
    DecimalPipe,
    GoalCardComponent,
    IonButton,
    IonContent,
    IonFooter,
    IonHeader,
    IonIcon,
    PartHeaderComponent,
    PartLoadingComponent,
  ],
  templateUrl: './goal-time-setting.page.html',
  styleUrl: './goal-time-setting.page.css',
  providers: [GoalCounts, PlanConditions],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class GoalTimeSettingComponent extends BaseComponent {
  private readonly store = inject(Store);
  private readonly modals = inject(ModalService);
  /**
   * Provided by this component, so what has been asked is remembered per page and not across the
   * app.
   */
  protected readonly counts = inject(GoalCounts);
  /**
   * The whole slice as a signal. Methods here read it right after a dispatch and count on seeing
   * the new state.
   */
  private readonly commute = this.store.selectSignal(getCoupleRepeatPlace);
  private readonly plan = this.store.selectSignal(AppSearchSelectors.getPlan);
  private readonly conditions = inject(PlanConditions);
  private readonly coupling = this.store.selectSignal(CouplingSelectors.getCurrentCoupling);
  private readonly partnerTitle = this.store.selectSignal(AppSelectors.getCouplingPartnerTitle());

  protected readonly isCouple = appType === AppType.Couple;
  protected readonly texts = commuteTexts();
  /**
   * In the order of the goals: index 0 is the user, index 1 the partner. An empty name falls back
   * like a missing one.
   */
  protected readonly names = computed(() => [
    this.coupling()?.self?.name || 'あなた',
    this.coupling()?.partner?.name || this.partnerTitle(),
  ]);

  protected readonly goals = this.store.selectSignal(
    CoupleRepeatPlaceSelectors.getVGoalSettingsList,
  );
  protected readonly isLoading = this.store.selectSignal(CoupleRepeatPlaceSelectors.getLoading);
  /**
   * Couples begin with two goals. Others begin with one, until openGoals finds a second goal that
   * has a time.
   */
  protected readonly isMultipleGoal = signal(this.isCouple);
  /**
   * The slice holds two goals even when one is shown, so the second is cut off here and not
   * removed.
   */
  protected readonly shownGoals = computed(() =>
    this.goals().slice(0, this.isMultipleGoal() ? 2 : 1),
  );

  protected readonly hasTime = computed(() => this.goals().some(({ time }) => time));
  /**
   * A failure counts only while some goal has a time and nothing is loading, so a new attempt
   * hides the old error until it ends.
   */
  protected readonly hasFailed = computed(
    () => this.hasTime() && this.commute().hasFailed && !this.isLoading(),
  );
  protected readonly hasTrainGoal = computed(() => this.goals().some(isTrainGoal));
  /** The map takes its stations from here. */
  protected readonly isMapReady = computed(
    () =>
      this.goals().some(({ term }) => term) &&
      !this.isLoading() &&
      !(this.hasFailed() && this.hasTrainGoal()),
  );
  /** Nothing while it isn't known. */
  protected readonly total = computed(() => {
    // The count for all goals together. Zero rooms is a known result and becomes '0'; only
    // undefined becomes null.
    const count = this.commute().unionAvg?.ROOM_COUNT;
    return count === undefined ? null : `${count}`;
  });

  /**
   * The order matters. The goals go into the slice first, then start forgets earlier questions,
   * and only then does the subscription let follow ask. Subscribed earlier, it could ask for goals
   * that are about to be replaced.
   */
  constructor() {
    super();
    this.countViews('目的地設定');
    this.openGoals();
    this.counts.start();
    // Goals may be edited on pages above, whose own list follows then. Only the page on show asks.
    combineLatest([this.store.select(getCoupleRepeatPlace), this.state$])
      .pipe(
        filter(([, isShown]) => isShown),
        map(([state]) => state),
        takeUntil(this.destroyed$),
      )
      .subscribe((state) => this.counts.follow(state));
  }

  override onResume(): void {
    // start only forgets what was asked. The questions themselves go out when follow gets the next
    // state with the page on show.
    if (this.conditions.renew()) this.counts.start();
  }

  /**
   * edit comes before the push here and in the methods below, since it removes old editing pages
   * from the stack and would otherwise remove the new one too.
   */
  protected goGoalSelect(index: number): void {
    this.edit(index);
    this.push('GoalSelectComponent');
  }

  protected goTrafficMenu(index: number): void {
    this.edit(index);
    this.push('TrafficMenuComponent');
  }

  protected goTermTime(index: number): void {
    this.edit(index);
    this.push('TermTimeComponent');
  }

  protected goStationTime(index: number): void {
    // Without a place there is nothing to look up stations for, so the request is left out, but
    // the page opens all the same.
    const userPlace = this.edit(index);
    if (userPlace) {
      this.store.dispatch(RepeatPlace.GetDestinationStationList({ payload: { userPlace } }));
    }
    this.push('StationTimeComponent');
  }

  protected clearGoalSetting(index: number): void {
    const title = this.texts.deletion(index, this.names(), this.isMultipleGoal());
    this.modals
      .open(ModalConfirmComponent, {
        data: { title, okText: 'はい' },
        titleFontSizeLarge: true,
        titleFontWeightNormal: true,
        cancelable: true,
      })
      .afterConfirmed.pipe(take(1), takeUntil(this.destroyed$))
      .subscribe(() => {
        // Read before the goals change: setGoals can lead straight to follow, whose questions
        // alter the loading and failure state.
        const isUncounted = this.commute().hasFailed || this.isLoading();
        // The emptied goal keeps its position, so the other one stays at its index and, being
        // unchanged, isn't asked for again.
        this.setGoals(
          this.commute().goalSettingsList.map((goal, other) =>
            other === index ? emptyGoal() : goal,
          ),
        );
        // An error must not outlive its goal, nor come after it.
        if (isUncounted) this.counts.start();
        // For a single user, clearing the second goal also takes its card away. Clearing the first
        // leaves the second where it is, and couples keep both cards.
        if (!this.isCouple && index === 1) this.isMultipleGoal.set(false);
      });
  }

  /**
   * Hands over the joined lines, including disabled stations, and the total, which is null while
   * unknown. Both are in the slice before the next page opens.
   */
  protected goRepeatPlaceEnd(): void {
    const ensenList = this.counts.unionRoomEnsenList();
    this.store.dispatch(RepeatPlace.SetStationWithinTime({ payload: { ensenList } }));
    this.store.dispatch(RepeatPlace.SetRoomCount({ payload: { roomCount: this.total() } }));
    this.push('RepeatPlaceEndTermTimeComponent');
  }

  /** Goals that were just edited go before those of the plan. */
  private openGoals(): void {
    // The first list with any entry wins, even if its goals are empty. As setGoals below always
    // writes two entries, the saved plan counts only while the slice has no list yet.
    const edited = this.commute().goalSettingsList;
    const saved = this.plan()?.planRepeatPlace?.goalSettings ?? [];
    const goals = [edited, saved].find((list) => list.length) ?? [];
    // Brings the list to exactly two, as the rest of the page reads by index. One saved goal g
    // becomes g and an empty goal; a third would be dropped.
    const both = [0, 1].map((index) => goals[index] ?? emptyGoal());
    // Shows a second goal that is already set up to a user who isn't in a couple and would
    // otherwise see only the first.
    if (both[1].time) this.isMultipleGoal.set(true);
    this.setGoals(both);
  }

  private setGoals(goalSettingsList: ReturnType<typeof emptyGoal>[]): void {
    this.store.dispatch(RepeatPlace.SetGoalSettingsList({ payload: { goalSettingsList } }));
  }

  /** Tells the pages above which goal they are for. Those of the goal before it must not stay below. */
  private edit(index: number) {
    editingPages.forEach((page) => this.deleteStack(page));
    // The slice keeps the index as text: 0 becomes '0' and 1 becomes '1'.
    const goalSettingsNo = index ? '1' : '0';
    this.store.dispatch(RepeatPlace.SetGoalSettingsNo({ payload: { goalSettingsNo } }));
    const { place: userPlace, type: transportation } = this.commute().goalSettingsList[index];
    if (userPlace) this.store.dispatch(RepeatPlace.SetUserPlace({ payload: { userPlace } }));
    if (transportation) {
      this.store.dispatch(RepeatPlace.SetTransportation({ payload: { transportation } }));
    }
    // Returned for goStationTime, which needs the place for its request. The other callers ignore
    // it.
    return userPlace;
  }
}

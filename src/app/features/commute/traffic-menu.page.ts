/*
 * Stores how the user travels to a goal and leads on to the page that fits that choice. While it
 * is built, a student's goals and school are put into the store first; then the first known place
 * is taken from the store, kept in a signal and used to ask for the stations near it. The list
 * that comes back in the slice decides whether the train is awaited, closed or open to choice. A
 * choice is dispatched before the next page is pushed, since that page reads it from the store.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { Store } from '@ngrx/store';
import { first, takeUntil } from 'rxjs';
import { AppType } from '@app/core/model/app-type';
import type { PlaceRecord, TransportType } from '@app/core/model/search-plan';
import { BaseComponent } from '@app/navigation/base.component';
import { PartFirstSettingBreadcumbComponent } from '@app/shared/ui/first-setting-breadcumb/first-setting-breadcumb.component';
import { PartHeaderComponent } from '@app/shared/ui/header/header.component';
import type { IconName } from '@app/shared/ui/icons/icons';
import { FailedStateComponent } from '@app/shared/ui/parts/failed-state.component';
import { AppSearchSelectors } from '@app/state/app-search/app-search.selectors';
import { emptyGoal } from '@app/state/plan/empty-goal';
import { commuteTexts } from './commute-texts';
import {
  GetDestinationStationList,
  SetGoalSettingsList,
  SetGoalSettingsNo,
  SetTransportation,
  SetUserPlace,
} from './repeat-place/repeat-place.actions';
import {
  CoupleRepeatPlaceSelectors,
  getCoupleRepeatPlace,
} from './repeat-place/repeat-place.selectors';
import { WayPictureComponent } from './way-picture.component';

/**
 * Of these types only 'eki', the train, depends on the stations near the goal; the others can be
 * taken without that list.
 */
const ways: readonly { type: TransportType; icon: IconName; name: string }[] = [
  { type: 'eki', icon: 'train', name: '電車' },
  { type: 'walk', icon: 'walk', name: '徒歩' },
  { type: 'bicycle', icon: 'bicycle', name: '自転車' },
  { type: 'moped', icon: 'moped', name: '原付' },
  { type: 'car', icon: 'car', name: 'バイク・自動車' },
];

/** Asks how the user goes to a goal. For students it is the way to their school. */
@Component({
  selector: 'app-traffic-menu',
  imports: [
    FailedStateComponent,
    IonContent,
    IonHeader,
    IonIcon,
    PartFirstSettingBreadcumbComponent,
    PartHeaderComponent,
    WayPictureComponent,
  ],
  templateUrl: './traffic-menu.page.html',
  styleUrl: './choices.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class TrafficMenuComponent extends BaseComponent {
  private readonly store = inject(Store);
  private readonly commute = this.store.selectSignal(getCoupleRepeatPlace);
  protected readonly newPlanFlg = this.store.selectSignal(AppSearchSelectors.getNewPlanFlg);

  protected readonly appType = appType;
  protected readonly isStudent = appType === AppType.Student;
  protected readonly texts = commuteTexts();
  protected readonly ways = ways;
  protected readonly hasFailed = computed(() => this.commute().hasStationListFailed);
  /** Nothing can be chosen before it is known where the way leads to. */
  protected readonly place = signal<PlaceRecord | null>(null);

  constructor() {
    super();
    this.countViews('移動手段選択');
    // This has to run before the subscription below. That one takes a single place and then ends,
    // so a school stored later would lose to a place already in the slice.
    if (this.isStudent) this.goToSchool();
    this.store
      .select(CoupleRepeatPlaceSelectors.getUserPlace)
      .pipe(
        first((place) => place !== null),
        takeUntil(this.destroyed$),
      )
      .subscribe((userPlace) => {
        // The place is set before the stations are loaded because loadStations reads this signal
        // and does nothing while it is null.
        this.place.set(userPlace);
        this.loadStations();
      });
  }

  /** Until the stations near the goal are known, the train has its place but doesn't show. */
  protected isAwaited(type: TransportType): boolean {
    // A null list means no answer yet, an empty one an answer without stations. So null makes the
    // train both awaited and closed, [] only closed, and a list with one station neither.
    return type === 'eki' && this.commute().stationList === null;
  }

  protected isClosed(type: TransportType): boolean {
    return type === 'eki' && !this.commute().stationList?.length;
  }

  protected loadStations(): void {
    const userPlace = this.place();
    if (userPlace) this.store.dispatch(GetDestinationStationList({ payload: { userPlace } }));
  }

  /**
   * The type is stored first because TermTimeComponent reads it once, when it is created. For
   * example 'walk' leads to TermTimeComponent, while 'eki' leads a student to TrainSelectComponent
   * and others to StationTimeComponent.
   */
  protected choose(transportation: TransportType): void {
    this.store.dispatch(SetTransportation({ payload: { transportation } }));
    if (transportation !== 'eki') this.push('TermTimeComponent');
    else this.push(this.isStudent ? 'TrainSelectComponent' : 'StationTimeComponent');
  }

  /** A student's plan has one goal, its own school. */
  private goToSchool(): void {
    const plan = this.store.selectSignal(AppSearchSelectors.getPlan)();
    // A plan without saved goals starts with two new ones, so that the number '0' set below has a
    // goal to point at.
    const goalSettingsList = plan?.planRepeatPlace?.goalSettings ?? [emptyGoal(), emptyGoal()];
    this.store.dispatch(SetGoalSettingsList({ payload: { goalSettingsList } }));
    this.store.dispatch(SetGoalSettingsNo({ payload: { goalSettingsNo: '0' } }));
    const userPlace = plan?.schoolInfo?.place;
    if (userPlace) this.store.dispatch(SetUserPlace({ payload: { userPlace } }));
  }
}

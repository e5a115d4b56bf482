/*
 * Lets the user tick stations near the goal and set the travel time and number of changes, then
 * writes all of it into the edited goal. The constructor waits for the station list in the slice,
 * asks for the walk to each of the nearest stations and builds the rows once all answers are in.
 * From then on the rows live in a signal of this page, where ticks replace them, and the store
 * hears of them only in goGoalTimeSetting. Students finish their plan there, while others go on to
 * another page.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  linkedSignal,
  signal,
} from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonItem } from '@ionic/angular/ion-item';
import { IonList } from '@ionic/angular/ion-list';
import { Store } from '@ngrx/store';
import { catchError, EMPTY, filter, forkJoin, map, of, switchMap, take, takeUntil } from 'rxjs';
import { GetSchoolTravelTimeStationService } from '@app/core/api/commute.service';
import { AppType } from '@app/core/model/app-type';
import type { GoalStation } from '@app/core/model/commute';
import { BaseComponent } from '@app/navigation/base.component';
import { PlanStepsService } from '@app/shared/plan/plan-steps.service';
import { PartHeaderComponent } from '@app/shared/ui/header/header.component';
import { DotsSpinnerComponent } from '@app/shared/ui/parts/dots-spinner.component';
import { FailedStateComponent } from '@app/shared/ui/parts/failed-state.component';
import { SaveRepeatPlaceLocalStorage } from '@app/state/app-search/app-search.actions';
import { commuteTexts } from '../commute-texts';
import {
  GetDestinationStationList,
  SetGoalSettingsList,
} from '../repeat-place/repeat-place.actions';
import { getCoupleRepeatPlace } from '../repeat-place/repeat-place.selectors';
import { WayPictureComponent } from '../way-picture.component';
import { editedGoal, withGoal } from './edited-goal';
import { nearestStations, type NearStation, stationRows, toGoalEki } from './near-stations';
import { TravelTimeSliderComponent } from './travel-time-slider.component';

/**
 * Null stands for no limit and differs from 0, which allows no change at all.
 */
const changes = [
  { value: null, name: '指定なし' },
  { value: 0, name: '0回' },
  { value: 1, name: '1回まで' },
  { value: 2, name: '2回まで' },
];

/** Which stations near a goal will do, and how long and with how many changes the train may take. */
@Component({
  selector: '[app-station-time]',
  imports: [
    DotsSpinnerComponent,
    FailedStateComponent,
    IonButton,
    IonCheckbox,
    IonContent,
    IonFooter,
    IonHeader,
    IonItem,
    IonList,
    PartHeaderComponent,
    TravelTimeSliderComponent,
    WayPictureComponent,
  ],
  templateUrl: './station-time.page.html',
  styleUrl: './station-time.page.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class StationTimeComponent extends BaseComponent {
  private readonly store = inject(Store);
  private readonly walks = inject(GetSchoolTravelTimeStationService);
  private readonly steps = inject(PlanStepsService);
  private readonly commute = this.store.selectSignal(getCoupleRepeatPlace);

  protected readonly isStudent = appType === AppType.Student;
  protected readonly texts = commuteTexts();
  protected readonly changes = changes;

  private readonly goal = computed(() => editedGoal(this.commute()));
  protected readonly hasFailed = computed(() => this.commute().hasStationListFailed);

  /** Undefined until the walks to the stations are known. */
  protected readonly cvtStationList = signal<NearStation[] | undefined>(undefined);
  /**
   * Starts from the saved goal, follows it when the goal changes, and can be set by the user in
   * between. The ?? keeps a saved 0, which || would also keep from reaching the page as null.
   */
  protected readonly rideChangeCount = linkedSignal(() => this.goal()?.rideChangeCount ?? null);
  protected readonly travelTime = linkedSignal(() => this.goal()?.term ?? 15);
  protected readonly checked = computed(() =>
    (this.cvtStationList() ?? []).some(({ CHECKED }) => CHECKED),
  );

  constructor() {
    super();
    this.countViews('所要時間選択_電車');
    // Once: later changes are the user's own, or belong to pages above.
    this.store
      .select(getCoupleRepeatPlace)
      .pipe(
        filter(({ stationList }) => stationList !== null),
        take(1),
        switchMap(({ stationList }) => {
          // The slice stores chosen stations by ekiCd, which toGoalEki fills from KEN_ENSENEKI_CD,
          // so these codes can be matched with the rows again.
          const chosen = (this.goal()?.goalEkiList ?? []).map(({ ekiCd }) => ekiCd);
          const near = nearestStations(stationList!);
          // The times must stay in the order of the near stations, because stationRows pairs the
          // two by index before it sorts. Only for users who aren't students does it tick the
          // shortest walk when nothing was chosen.
          return this.walkTimes(near).pipe(
            map((times) => stationRows(near, times, chosen, !this.isStudent)),
          );
        }),
        takeUntil(this.destroyed$),
      )
      .subscribe((rows) => this.cvtStationList.set(rows));
  }

  /**
   * The row is found by identity, so it must come from the current list. A changed row is a new
   * object, and a reference kept from before the change no longer matches.
   */
  protected onEkiSelectChange(station: NearStation, CHECKED: boolean): void {
    this.cvtStationList.update((rows) =>
      rows?.map((row) => (row === station ? { ...row, CHECKED } : row)),
    );
  }

  /**
   * Works like a radio group: the row with this code is ticked and the others are cleared in the
   * same step.
   */
  protected onEkiSekectChangeStudent(code: string): void {
    this.cvtStationList.update((rows) =>
      rows?.map((row) => ({ ...row, CHECKED: row.KEN_ENSENEKI_CD === code })),
    );
  }

  /**
   * The rows are built from the first list that arrives, so asking again fills the page only while
   * that list is still awaited.
   */
  protected loadStations(): void {
    const { userPlace } = this.commute();
    if (userPlace) this.store.dispatch(GetDestinationStationList({ payload: { userPlace } }));
  }

  /**
   * A known time of "12分" gives " （目的地まで徒歩12分）"; an unknown one adds nothing to the name.
   */
  protected walkText({ WALK_TIME }: NearStation): string {
    return WALK_TIME && ` （目的地まで徒歩${WALK_TIME}）`;
  }

  protected goGoalTimeSetting(): void {
    // A ticked station also proves that the rows have been loaded, which the non-null assertion
    // below relies on.
    if (!this.goal() || !this.checked()) return;
    const goalSettings = withGoal(this.commute(), {
      type: 'eki',
      term: this.travelTime(),
      rideChangeCount: this.rideChangeCount(),
      goalEkiList: this.cvtStationList()!
        .filter(({ CHECKED }) => CHECKED)
        .map(toGoalEki),
    });
    this.store.dispatch(SetGoalSettingsList({ payload: { goalSettingsList: goalSettings } }));
    if (!this.isStudent) {
      this.push('GoalTimeSettingComponent');
      return;
    }
    // The save is handed over as a callback because it needs the updateFlag that the call to it
    // brings along.
    this.steps.finish(this, 'area', (updateFlag) =>
      this.store.dispatch(
        SaveRepeatPlaceLocalStorage({ payload: { planRepeatPlace: { goalSettings }, updateFlag } }),
      ),
    );
  }

  /** A walk that can't be found is missing in the list; the station can be chosen all the same. */
  private walkTimes(stations: readonly GoalStation[]) {
    const place = this.commute().userPlace;
    // With no sources forkJoin would complete without a value and the rows would stay undefined;
    // an empty list of times lets the page show that there are none.
    if (!stations.length) return of<string[]>([]);
    if (!place) return EMPTY;
    // The answers come together and in the order of the stations. Each request has its own
    // catchError, since one error would otherwise end the whole join and leave the page without
    // rows.
    return forkJoin(
      stations.map(({ KEN_ENSENEKI_CD }) =>
        this.walks.getService(place.LAT, place.LON, 'walking', KEN_ENSENEKI_CD).pipe(
          take(1),
          catchError(() => of('')),
        ),
      ),
    );
  }
}

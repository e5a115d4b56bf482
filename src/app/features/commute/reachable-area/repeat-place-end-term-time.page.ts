/*
 * Shows on a map from where the commute goals are reached in time, and lets the user tick stations
 * there or in a list by line. The goals are copied from the store, their ranges are fetched and
 * turned into areas, and once the map is ready these are drawn and, with a train goal, the
 * stations are opened, limited and preselected. Boxes on the map and ticks in the list pass the
 * same check of the station limit, and each accepted change asks for a new room count. The store
 * gets the choice only when the user confirms.
 */
import { DecimalPipe } from '@angular/common';
import {
  type AfterViewInit,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  signal,
  viewChild,
} from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { Store } from '@ngrx/store';
import { debounceTime, skip, Subject, switchMap, take, takeUntil } from 'rxjs';
import { CommonConstants } from '@app/core/constants/common';
import { MessageConstants } from '@app/core/constants/messages';
import type { ReachableStation } from '@app/core/model/commute';
import { positionOf } from '@app/core/position';
import { BaseComponent } from '@app/navigation/base.component';
import { BoxesInViewDirective } from '@app/shared/map/check-marker/boxes-in-view.directive';
import { FilterStates } from '@app/shared/map/check-marker/check-marker-item';
import { CustomCheckMarkerService } from '@app/shared/map/check-marker/custom-check-marker.service';
import { PartEkiCheckboxComponent } from '@app/shared/map/check-marker/part-eki-checkbox.component';
import { GoogleMapBaseComponent } from '@app/shared/map/google-map-base.component';
import { topmost } from '@app/shared/map/map-markers';
import { MapStyleConstants } from '@app/shared/map/map-styles';
import { PlanStepsService } from '@app/shared/plan/plan-steps.service';
import { MapAndSheetComponent } from '@app/shared/ui/bottom-sheet/map-and-sheet.component';
import { ModalAlertComponent } from '@app/shared/ui/dialog/alert.modal';
import { ModalService } from '@app/shared/ui/dialog/modal.service';
import { PartHeaderComponent } from '@app/shared/ui/header/header.component';
import { FailedStateComponent } from '@app/shared/ui/parts/failed-state.component';
import { PartLoadingComponent } from '@app/shared/ui/parts/loading.component';
import { ToastService } from '@app/shared/ui/toast/toast.service';
import { AppSelectors } from '@app/state/app/app.selectors';
import { SaveRepeatPlaceLocalStorage } from '@app/state/app-search/app-search.actions';
import { AppSearchSelectors } from '@app/state/app-search/app-search.selectors';
import { commuteTexts } from '../commute-texts';
import { SetGoalSettingsList } from '../repeat-place/repeat-place.actions';
import { getCoupleRepeatPlace } from '../repeat-place/repeat-place.selectors';
import { isTrainGoal, type Point, RepeatPlaceService } from '../repeat-place/repeat-place.service';
import {
  type LineRow,
  StationLinesComponent,
  type StationTick,
} from '../station-lines/station-lines.component';
import { areaColors, boundsOf } from './area-look';
import { StationChoice } from './station-choice';

const homeIcon = 'assets/common/img/repeat-place-end-term-time/icon_pin_home.svg';

/** Stations that are ticked on a first visit. */
const nearest = 10;
/** The pins stand above their places. */
const margins = { top: 56, right: 24, bottom: 24, left: 24 };
const zooms = { station: 12, line: 10 };

/** Everywhere from which the goals are reached in time, cut to the stations worth living at. */
@Component({
  selector: '[app-repeat-place-end-term-time]',
  imports: [
    BoxesInViewDirective,
    DecimalPipe,
    FailedStateComponent,
    GoogleMapBaseComponent,
    IonButton,
    IonContent,
    IonFooter,
    IonHeader,
    IonIcon,
    MapAndSheetComponent,
    PartHeaderComponent,
    PartLoadingComponent,
    StationLinesComponent,
  ],
  templateUrl: './repeat-place-end-term-time.page.html',
  styleUrl: './repeat-place-end-term-time.page.css',
  providers: [CustomCheckMarkerService],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class RepeatPlaceEndTermTimeComponent extends BaseComponent implements AfterViewInit {
  private readonly store = inject(Store);
  private readonly repeatPlace = inject(RepeatPlaceService);
  private readonly steps = inject(PlanStepsService);
  private readonly modals = inject(ModalService);
  private readonly toasts = inject(ToastService);
  private readonly layer = inject(CustomCheckMarkerService);
  private readonly map = viewChild.required(GoogleMapBaseComponent);
  private readonly destroyRef = inject(DestroyRef);

  private readonly commute = this.store.selectSignal(getCoupleRepeatPlace);
  protected readonly isNewPlan = this.store.selectSignal(AppSearchSelectors.getNewPlanFlg);
  private readonly partnerTitle = this.store.selectSignal(AppSelectors.getCouplingPartnerTitle());
  protected readonly texts = commuteTexts();
  protected readonly noOverlap = this.texts.noOverlap(this.partnerTitle());

  /** What the user makes of goals and stations here is the page's own until it is confirmed. */
  private readonly goals = structuredClone(this.commute().goalSettingsList);
  /**
   * A goal without a type isn't set, and doesn't count as one of two goals.
   */
  private readonly setGoals = this.goals.filter(({ type }) => type);
  protected readonly ekiFlg = this.goals.some(isTrainGoal);
  protected readonly stations = new StationChoice();
  /**
   * Maps the records to what the list needs. It is computed again after each tick, because
   * `StationChoice` then publishes a new list.
   */
  protected readonly lineRows = computed((): LineRow[] =>
    this.stations.lines().map((line) => ({
      code: line.CODE,
      name: line.NAME,
      color: line.COLOR_CD,
      isSelected: line.SELECTED,
      isChecked: line.CHECKED,
      isClosed: line.DISABLE,
      stations: line.EKI.map((station) => ({
        code: station.CODE,
        name: station.NAME,
        roomCount: station.ROOM_COUNT,
        isChecked: station.CHECKED,
        isClosed: station.DISABLE,
      })),
    })),
  );

  protected readonly mapStyles = MapStyleConstants;
  protected readonly stationBox = PartEkiCheckboxComponent;
  protected readonly ekiMax = CommonConstants.ekiMax;
  protected readonly isLoading = signal(true);
  protected readonly hasFailed = signal(false);
  /** The map may come later than what it has to show. */
  protected readonly isDrawn = signal(false);

  /** Null until the first count has come. */
  protected readonly roomCount = signal<number | null>(null);
  private readonly countRequests = new Subject<void>();
  /** Where the areas of two goals overlap. */
  private readonly overlap = signal<Point | undefined>(undefined);
  private readonly hasTwoGoals = this.setGoals.length === 2;
  /**
   * Stays false until the drawing is done, as an empty choice means nothing before that. With a
   * train goal it asks for stations that can be chosen, otherwise for a point in both areas.
   */
  protected readonly noOverlapFlg = computed(() => {
    if (!this.hasTwoGoals || !this.isDrawn()) return false;
    return this.ekiFlg ? !this.stations.selectable().length : !this.overlap();
  });
  /**
   * The store keeps its count as text, hence '0'. The page's own count is null before the first
   * reply, so the strict comparison with 0 doesn't report a lack of rooms too early.
   */
  protected readonly noBukkenFlg = computed(() => {
    if (!this.hasTwoGoals || !this.isDrawn()) return false;
    return this.ekiFlg ? this.commute().roomCount === '0' : this.roomCount() === 0;
  });
  /**
   * With a train goal at least one station must stay ticked; without one the drawn area is enough.
   */
  protected readonly canDecide = computed(
    () => this.isDrawn() && (!this.ekiFlg || !!this.stations.selected().length),
  );

  protected readonly filter = signal<FilterStates>(FilterStates.All);
  protected readonly nextFilter = computed(() =>
    this.filter() === FilterStates.All ? FilterStates.Selected : FilterStates.All,
  );
  /** What the map showed first. */
  private firstView: Point[] = [];

  constructor() {
    super();
    this.countViews('エリア確認', () => ({ dimension4: this.roomCount() ?? undefined }));
    // A tick on the map takes the same way as one in the list, so the limit holds for both.
    this.layer.changes$
      .pipe(takeUntil(this.destroyed$))
      .subscribe(({ code, checked }) => this.checkEki([code], checked));
    this.layer.filter$
      .pipe(takeUntil(this.destroyed$))
      .subscribe((state) => this.filter.set(state));
    // Ticks less than 500 ms apart lead to one count, made from the state after the last of them.
    // If a new count starts while an older one is under way, `switchMap` drops the older result.
    this.countRequests
      .pipe(
        debounceTime(500),
        switchMap(async () => this.countRooms()),
        takeUntil(this.destroyed$),
      )
      .subscribe((count) => {
        if (count === null) return;
        this.roomCount.set(count);
        // Zero rooms put no home on the map.
        if (count) this.markOverlap();
      });
    // A new plan gets its other conditions on the pages above, from where the user may come back.
    this.onResume$.pipe(skip(1)).subscribe(() => {
      // Before the drawing there is nothing to count, and `draw` asks for the first count itself.
      if (this.isDrawn()) this.countRequests.next();
    });
  }

  /**
   * The map is a required view child and can't be read before the view exists, so this can't move
   * to the constructor.
   */
  ngAfterViewInit(): void {
    this.drawGoals();
    void this.receiveData();
  }

  /**
   * Can run again after a failure, since it resets both flags first. Ranges and overlap are
   * complete before `draw` is handed to the map, so a failed request leaves nothing half drawn.
   */
  protected async receiveData(): Promise<void> {
    this.isLoading.set(true);
    this.hasFailed.set(false);
    try {
      const ranges = await this.repeatPlace.getRangeList(this.goals);
      const areas = ranges.map((range) => this.repeatPlace.getLocationList(range));
      // Before anything is drawn: the code for it is loaded only now, which may fail, too.
      if (areas.length === 2) {
        this.overlap.set(await this.map().areas.findOverlap(areas[0], areas[1]));
      }
      // The user may have left during the requests, and then there is no map to draw on.
      if (this.destroyRef.destroyed) return;
      this.map().execute(() => this.draw(areas));
    } catch {
      this.hasFailed.set(true);
    }
    // Loading may end before the map has run `draw`; `isDrawn` tells when that has happened.
    this.isLoading.set(false);
  }

  protected showFirstView(): void {
    // Without points `boundsOf` would take the maximum of nothing and give a north of -Infinity,
    // hence the check.
    if (this.firstView.length) this.map().view.setFitBound(boundsOf(this.firstView), margins);
  }

  protected setFilter(): void {
    // Only the layer's subject is told. The signal follows through the subscription in the
    // constructor, so page and map can't disagree.
    this.layer.filter$.next(this.nextFilter());
  }

  /** A tick in the list also leads the map there. */
  protected onTick({ line, station, checked, refuse }: StationTick): void {
    // Without a station the tick is meant for the whole line. Closed stations are left out either
    // way.
    const stations = this.stations
      .lines()
      .filter(({ CODE }) => CODE === line)
      .flatMap(({ EKI }) => EKI)
      .filter(({ CODE, DISABLE }) => !DISABLE && (!station || CODE === station));
    // The list knows a station by its code on the line, whereas the choice and the map use
    // `VALKEN_CD`, which is shared by all lines that stop there.
    const codes = stations.map(({ VALKEN_CD }) => VALKEN_CD);
    if (!this.checkEki(codes, checked, refuse)) return;
    const last = stations.at(-1);
    // Only ticking moves the map, not unticking. For a whole line it goes to the last open
    // station, at zoom 10 instead of 12.
    if (checked && last) this.show(last, station ? zooms.station : zooms.line);
  }

  protected goPlanEdit(): void {
    const ekiList = this.repeatPlace.cvtEkiInfoFromTensen([...this.stations.lines()], false);
    // Only train goals take over the stations; the others keep the list they have.
    const goalSettings = this.goals.map((goal) =>
      isTrainGoal(goal) ? { ...goal, ekiList } : goal,
    );
    this.store.dispatch(SetGoalSettingsList({ payload: { goalSettingsList: goalSettings } }));
    // The store already has the new goals when the step is finished. Whether this updates a plan
    // is told to the callback by the steps service.
    this.steps.finish(this, 'area', (updateFlag) =>
      this.store.dispatch(
        SaveRepeatPlaceLocalStorage({ payload: { planRepeatPlace: { goalSettings }, updateFlag } }),
      ),
    );
  }

  /**
   * The order matters: `firstView` gets its default before `openStations`, which may replace it,
   * and `isDrawn` is set last because the flags for missing overlap and rooms look at the stations
   * as soon as it is true.
   */
  private draw(areas: Point[][]): void {
    // The index alone doesn't tell the goal: when the first goal isn't set or goes by train, an
    // area at index 0 still takes the second colour.
    const isSecond = !this.goals[0]?.type || isTrainGoal(this.goals[0]);
    areas.forEach((area, index) =>
      this.map().areas.showRange(area, {
        ...areaColors[isSecond ? 1 : index],
        isLeavePrePolygon: true,
        isNoFitBound: true,
      }),
    );
    // The goals are included so that their pins are in view as well.
    this.firstView = [...areas.flat(), ...this.repeatPlace.getLocationList(this.goals)];
    if (this.ekiFlg) this.openStations(areas[0]);
    this.showFirstView();
    this.isDrawn.set(true);
    this.countRequests.next();
  }

  /**
   * Needs no reply, so the pins and the centre are there while the ranges are still loading. A
   * goal without a position gets no pin.
   */
  private drawGoals(): void {
    const middle = this.repeatPlace.getAvgLocation(this.repeatPlace.getLocationList(this.goals));
    if (middle) this.map().view.setMapCenter(middle);
    this.goals.forEach(({ place }, index) => {
      const position = positionOf(place?.LAT, place?.LON);
      if (!position) return;
      this.map().markers.addSecondaryMarker({
        id: `goal${index}`,
        latitude: position.lat,
        longitude: position.lng,
        icon: this.texts.markers[index ? 1 : 0],
        zIndex: topmost,
        clickable: false,
      });
    });
  }

  /** The place to live at, if there is any. */
  private markOverlap(): void {
    const place = this.overlap();
    if (!place) return;
    this.map().markers.addSecondaryMarker({
      id: 'home',
      ...place,
      icon: homeIcon,
      clickable: false,
    });
  }

  /** The stations in reach of all goals, of which some are ticked for the user. */
  private openStations(area: Point[] | undefined): void {
    // The steps build on each other: opening clears the old ticks, limiting closes what is out of
    // reach, and selecting then takes open stations only.
    const { stations } = this;
    // The choice writes its marks onto the records, so it gets a copy and the store's own lines
    // stay untouched.
    stations.open(structuredClone(this.commute().ensenList));
    // Without an area there is nothing to test against, and no station is closed here.
    if (area) {
      const isInside = this.map().areas.pointTest(area);
      stations.limit(({ VAL_AVERAGE_LAT, VAL_AVERAGE_LON }) =>
        isInside({ latitude: VAL_AVERAGE_LAT, longitude: VAL_AVERAGE_LON }),
      );
    }
    const saved = this.goals.flatMap(({ ekiList }) => ekiList);
    const goals = this.repeatPlace.getLocationList(this.goals);
    const middle = this.repeatPlace.getAvgLocation(goals);
    // Saved stations win over the nearest ones. Without a middle no distance can be measured, and
    // the empty saved list then ticks nothing.
    if (saved.length || !middle) {
      stations.selectSaved(saved);
    } else {
      const { latitude, longitude } = middle;
      stations.selectNearest(nearest, ({ VAL_AVERAGE_LAT, VAL_AVERAGE_LON }) =>
        this.repeatPlace.getDistance(latitude, longitude, VAL_AVERAGE_LAT, VAL_AVERAGE_LON),
      );
      // The number is read from the choice, because fewer than ten stations may be in reach.
      void this.toasts.show({
        message: `目的地から近い順に${stations.selected().length}駅選択しています。`,
        duration: 2000,
        animation: 'fallDownFadeOut',
        cssClass: 'fav-toast fav-toast--large-top',
      });
    }
    // A first visit shows the whole area; without one there is only the way to the stations to see.
    if (saved.length || !area) {
      // Copies of the lines with their ticked stations only, to frame these; the lines of the
      // choice keep all of theirs.
      const chosen = stations.lines().map((line) => ({
        ...line,
        EKI: line.EKI.filter(({ CHECKED }) => CHECKED),
      }));
      this.firstView = [...this.repeatPlace.getLocationList(chosen), ...goals];
    }
    this.layer.filter$.next(FilterStates.Selected);
  }

  /** False when there would be too many; the boxes then show the old state again. */
  private checkEki(codes: string[], checked: boolean, refuse?: () => void): boolean {
    // A refused tick changes nothing in the choice. With 49 places ticked, a line with two more
    // would make 51 and is refused as a whole, not filled up to 50.
    if (this.stations.tick(codes, checked)) {
      this.countRequests.next();
      return true;
    }
    this.modals
      .open(ModalAlertComponent, {
        data: { content: MessageConstants.EkiRosenComponent.ekiOverMessage },
        hideMask: true,
      })
      .afterClosed.pipe(take(1))
      .subscribe(() => {
        refuse?.();
        // The boxes already show the user's tick, so each is set back to what the choice holds.
        // Stations that were ticked before stay ticked.
        codes.forEach((code) => this.layer.checkedChange(code, this.isTicked(code)));
      });
    return false;
  }

  private isTicked(code: string): boolean {
    // One record is enough to look at, since all records of a place have the same state.
    return this.stations.selected().some(([{ VALKEN_CD }]) => VALKEN_CD === code);
  }

  private show({ VAL_AVERAGE_LAT, VAL_AVERAGE_LON }: ReachableStation, zoom: number): void {
    const position = positionOf(VAL_AVERAGE_LAT, VAL_AVERAGE_LON);
    if (position) this.map().view.move(position, zoom);
  }

  /** Null when the rooms could not be counted: the last count stays. */
  private async countRooms(): Promise<number | null> {
    // Read when the count starts, not when it was asked for, so the latest ticks are in it. They
    // are passed on only if a goal goes by train.
    const ticked = this.repeatPlace.cvtEkiInfoFromTensen([...this.stations.lines()], false);
    try {
      return Number(
        await this.repeatPlace.getRoomCount(this.goals, this.ekiFlg ? ticked : undefined),
      );
    } catch {
      // Catching here also keeps the subscription alive: an error passed on through `switchMap`
      // would end it, and no later tick would be counted.
      return null;
    }
  }
}

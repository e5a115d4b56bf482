/*
 * Lets the user tick stations on a map or in a list of lines, with both views fed from one
 * selection in the store. Ticks from either side go through checkEki, which enforces the limit and
 * dispatches the change; an effect on the selection then asks for the room count and the lines to
 * highlight. Movements of the map load the stations in view. The choice stays in this page's own
 * state until goPlanEdit writes it to the plan, and open brings a saved one back.
 */
import {
  type AfterViewInit,
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { Store } from '@ngrx/store';
import { take, takeUntil } from 'rxjs';
import { CommonConstants, EnsenMaxMessages } from '@app/core/constants/common';
import { MapConstants } from '@app/core/constants/maps';
import { MessageConstants } from '@app/core/constants/messages';
import { findPrefecture, regionOf } from '@app/core/constants/prefectures';
import { AppType } from '@app/core/model/app-type';
import { positionOf } from '@app/core/position';
import {
  StationLinesComponent,
  type StationTick,
} from '@app/features/commute/station-lines/station-lines.component';
import { BaseComponent } from '@app/navigation/base.component';
import { PageParams } from '@app/navigation/page-params';
import { BoxesInViewDirective } from '@app/shared/map/check-marker/boxes-in-view.directive';
import { type CheckMarkerItem, FilterStates } from '@app/shared/map/check-marker/check-marker-item';
import { CustomCheckMarkerService } from '@app/shared/map/check-marker/custom-check-marker.service';
import { PartEkiCheckboxComponent } from '@app/shared/map/check-marker/part-eki-checkbox.component';
import { GoogleMapBaseComponent } from '@app/shared/map/google-map-base.component';
import { topmost } from '@app/shared/map/map-markers';
import { MapStyleConstants } from '@app/shared/map/map-styles';
import type { MapChange } from '@app/shared/map/map-view';
import { PlanConditions } from '@app/shared/plan/plan-conditions';
import { PlanStepsService } from '@app/shared/plan/plan-steps.service';
import { MapAndSheetComponent } from '@app/shared/ui/bottom-sheet/map-and-sheet.component';
import { ModalAlertComponent } from '@app/shared/ui/dialog/alert.modal';
import { ModalService } from '@app/shared/ui/dialog/modal.service';
import { PartHeaderComponent } from '@app/shared/ui/header/header.component';
import { UpdateEki } from '@app/state/app-search/app-search.actions';
import { AppSearchSelectors } from '@app/state/app-search/app-search.selectors';
import { CreateApiModelService } from '@app/state/plan/create-api-model.service';
import { placeOf, selectedPlaceOf, toLineRows } from '../stations/lines';
import { NoLinesComponent } from '../stations/no-lines.component';
import { PrefectureBoxComponent } from '../stations/prefecture-box.component';
import * as EkiMap from './eki-rosen-map.actions';
import { CoupleEkiRosenMapSelectors, getCoupleEkiRosenMap } from './eki-rosen-map.selectors';

const { initZoom, initSuburbsZoom, displayCheckBoxZoom } = MapConstants.ekiSelect;

/** Gives the selected plan stations from a map of a prefecture, and from its lines below. */
@Component({
  selector: '[app-eki-select-map]',
  imports: [
    BoxesInViewDirective,
    GoogleMapBaseComponent,
    IonButton,
    IonContent,
    IonFooter,
    IonHeader,
    IonIcon,
    MapAndSheetComponent,
    NoLinesComponent,
    PartHeaderComponent,
    PrefectureBoxComponent,
    StationLinesComponent,
  ],
  templateUrl: './eki-select-map.page.html',
  styleUrl: '../stations/stations.css',
  providers: [CustomCheckMarkerService, PlanConditions],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class EkiSelectMapComponent extends BaseComponent implements AfterViewInit {
  readonly params: PageParams<{ areaId: string | null; kenCd: string | null }> = inject(PageParams);
  private readonly store = inject(Store);
  private readonly modals = inject(ModalService);
  private readonly steps = inject(PlanStepsService);
  private readonly layer = inject(CustomCheckMarkerService);
  private readonly apiModels = inject(CreateApiModelService);
  private readonly map = viewChild.required(GoogleMapBaseComponent);
  private readonly plan = this.store.selectSignal(AppSearchSelectors.getPlan);
  private readonly conditions = inject(PlanConditions);
  /**
   * Read once at construction, so a later change of the plan doesn't reach it. The prefecture's
   * starting value below depends on it, so it has to stay above.
   */
  private readonly school = this.plan()?.schoolInfo?.place;
  /**
   * What the map last reported, kept so that loadAgain can repeat the request; unset until the
   * first report.
   */
  private view?: MapChange;

  /** Students may come without a prefecture: theirs is that of the plan, else of the school. */
  protected readonly kenCd = signal(
    this.params.data.kenCd ?? (this.plan()?.planEkiRosen?.kenCd || this.school?.KEN || '13'),
  );
  /**
   * An unknown code finds nothing, and resetMapPosition then leaves the map where it is.
   */
  protected readonly prefecture = computed(() => findPrefecture(this.kenCd()));
  private readonly areaId = computed(() => regionOf(this.kenCd()) ?? '');

  protected readonly isStudent = appType === AppType.Student;
  protected readonly ekiMax = CommonConstants.ekiMax;
  protected readonly tooFar = MessageConstants.mapComponent.scaleExpansionMessage;
  protected readonly farZoom = MapConstants.zoom.MIN_INC;
  protected readonly mapStyles = MapStyleConstants;
  protected readonly stationBox = PartEkiCheckboxComponent;
  protected readonly displayCheckBoxZoom = displayCheckBoxZoom;
  /**
   * A starting value only; screenSetEki replaces it with the zoom that the map reports.
   */
  protected readonly zoom = signal<number>(initZoom);
  protected readonly isNewPlan = this.store.selectSignal(AppSearchSelectors.getNewPlanFlg);

  protected readonly stations = this.store.selectSignal(getCoupleEkiRosenMap);
  protected readonly selection = this.store.selectSignal(CoupleEkiRosenMapSelectors.getSelection);
  private readonly inView = this.store.selectSignal(CoupleEkiRosenMapSelectors.getDisplayEki);
  private readonly ticked = this.store.selectSignal(CoupleEkiRosenMapSelectors.getEkiList);

  /**
   * Ticks are looked up by place and not by line, so a station ticked under one line shows as
   * ticked under the other lines that share its place.
   */
  protected readonly lines = computed(() =>
    toLineRows(
      this.stations().ensenList,
      (station) => this.ticked().has(placeOf(station)),
      ({ CD }) => !!this.stations().lightEnsenList[CD],
    ),
  );
  /**
   * A station has a code for each of its lines, but one box, which is ticked with any of them. What is
   * chosen has its box at every zoom, wherever it lies.
   */
  protected readonly boxes = computed((): CheckMarkerItem[] => {
    // Built from the selection and not from the map's stations, so these boxes remain when the
    // list of stations in view is emptied.
    const chosen = this.chosenStations().map((station) =>
      this.box(selectedPlaceOf(station), station.ekiNm, station.lat, station.lon, true),
    );
    const others = this.inView().map((station) =>
      this.box(placeOf(station), station.NAME, station.LAT, station.LON, false),
    );
    // A chosen station in view would otherwise get a second, unticked box. With B and D chosen and
    // A, B and C in view, the boxes are B, D, A, C.
    return [...chosen, ...others.filter(({ config }) => !this.ticked().has(config.code))];
  });
  /**
   * The boxes above may refer to this field before it is set, since a computed value is first
   * worked out when it is read.
   */
  private readonly chosenStations = computed(() =>
    this.selection().flatMap(({ selectEki }) => selectEki),
  );

  /**
   * Follows the layer's filter$ through the subscription in the constructor; to change the filter,
   * send it to the layer and don't set this signal.
   */
  protected readonly filter = signal<FilterStates>(FilterStates.All);
  protected readonly nextFilter = computed(() =>
    this.filter() === FilterStates.All ? FilterStates.Selected : FilterStates.All,
  );

  constructor() {
    super();
    this.countViews('駅選択');
    this.open();
    // A box on the map knows no line, so the place is looked up in all of them. Only a tick can be
    // refused, never an untick, so false is the right state to put the box back to.
    this.layer.changes$
      .pipe(takeUntil(this.destroyed$))
      .subscribe(({ code, checked }) =>
        this.checkEki([code], checked, undefined, () => this.layer.checkedChange(code, false)),
      );
    this.layer.filter$
      .pipe(takeUntil(this.destroyed$))
      .subscribe((state) => this.filter.set(state));
    // Only the selection may set this off. Without untracked, the prefecture and the plan that
    // follow reads would become triggers too. The first run comes after the constructor, when open
    // has already put a saved choice in the store.
    effect(() => {
      const selection = this.selection();
      untracked(() => this.follow(selection));
    });
  }

  /**
   * The map is a required view child and can't be read before the view exists, so the first move
   * and the school's marker wait until here. A school without a readable position gets no marker.
   */
  ngAfterViewInit(): void {
    this.resetMapPosition();
    const school = positionOf(this.school?.LAT, this.school?.LON);
    if (!school) return;
    this.map().markers.addSecondaryMarker({
      id: 'school',
      latitude: school.lat,
      longitude: school.lng,
      icon: { url: 'assets/common/img/bukken-detail/icon_school.svg' },
      zIndex: topmost,
      clickable: false,
    });
  }

  override onResume(): void {
    // Unless renew reports a change, the counts and stations already shown are kept and nothing is
    // asked again.
    if (!this.conditions.renew()) return;
    // Lines that have their stations are asked again under the new conditions; lines that were not
    // loaded yet get them when they are opened.
    this.stations()
      .ensenList.filter(({ EKI }) => EKI)
      .forEach(({ CD }) => this.loadEkiList(CD, true));
    // The selection itself hasn't changed, so the effect in the constructor won't run, and the
    // count has to be started by hand.
    this.follow(this.selection());
  }

  protected resetMapPosition(): void {
    const { lat, lon } = this.prefecture() ?? {};
    if (!lat || !lon) return;
    const isMetropolis = MapConstants.metropolisList.includes(this.kenCd());
    const zoom = isMetropolis ? initZoom : initSuburbsZoom;
    this.map().view.move({ lat: Number(lat), lng: Number(lon) }, zoom);
  }

  /** Farther out there are too many stations to ask for. */
  protected screenSetEki(view: MapChange): void {
    const { zoom, minLat, maxLat, minLong, maxLong } = view;
    // Noted before the check of the zoom, so that loadAgain repeats the latest view even when it
    // is too far out.
    this.view = view;
    this.zoom.set(zoom);
    // Emptying the list takes no request, and the boxes of chosen stations stay.
    if (zoom < displayCheckBoxZoom) {
      this.store.dispatch(EkiMap.LoadedScreenEki({ payload: { ekiList: [] } }));
      return;
    }
    const bounds = { LATMIN: minLat, LATMAX: maxLat, LONMIN: minLong, LONMAX: maxLong };
    this.store.dispatch(
      EkiMap.LoadScreenEki({
        payload: { kenCd: this.kenCd(), model: this.conditions.model, ...bounds },
      }),
    );
  }

  /** Where the lines could not be loaded, the stations on the map are missing, too. */
  protected loadAgain(): void {
    this.loadEnsen();
    if (this.view) this.screenSetEki(this.view);
  }

  /**
   * onResume sets isRecount for a line whose stations are already there; otherwise it stays false.
   */
  protected loadEkiList(EnsenCd: string, isRecount = false): void {
    const payload = { kenCd: this.kenCd(), EnsenCd, model: this.conditions.model, isRecount };
    this.store.dispatch(EkiMap.LoadListEki({ payload }));
  }

  /** A tick in the list leads the map there, too. */
  protected onTick({ line, station, checked, refuse }: StationTick): void {
    // A tick without a station means the whole line, so all its stations are taken. A line whose
    // stations aren't loaded yields none.
    const all = this.stations().ensenList.find(({ CD }) => CD === line)?.EKI ?? [];
    const stations = all.filter(({ CODE }) => !station || CODE === station);
    // The map moves only for a tick that was accepted; an untick or a refused tick leaves it in
    // place.
    if (!this.checkEki(stations.map(placeOf), checked, line, refuse) || !checked) return;
    const positions = stations.flatMap(({ LAT, LON }) => positionOf(LAT, LON) ?? []);
    // Stations without a position have been dropped by now. With none left, Math.max and Math.min
    // below would give infinite bounds.
    if (!positions.length) return;
    // One station is panned to at the present zoom, while a whole line needs bounds that take in
    // all its stations.
    if (station) {
      this.map().execute((map) => map.panTo(positions[0]));
      return;
    }
    const latitudes = positions.map(({ lat }) => lat);
    const longitudes = positions.map(({ lng }) => lng);
    // Stations at 35.6,139.7 and 35.7,139.5 give north 35.7, south 35.6, east 139.7 and west
    // 139.5, a box whose corners need not be stations.
    this.map().view.setFitBound({
      north: Math.max(...latitudes),
      south: Math.min(...latitudes),
      east: Math.max(...longitudes),
      west: Math.min(...longitudes),
    });
  }

  protected setFilter(): void {
    this.layer.filter$.next(this.nextFilter());
  }

  /** Only students change it here; others go back to the page that they chose it on. */
  protected changePrefecture(kenCd: string): void {
    // Has to come first, since open and resetMapPosition read the new prefecture. The InitAction
    // in open then drops the stations ticked in the old one.
    this.kenCd.set(kenCd);
    this.layer.filter$.next(FilterStates.All);
    this.open();
    this.resetMapPosition();
  }

  protected goPlanEdit(): void {
    // The values are taken before finish is called, so the callback saves the choice as it stood
    // when the user left. The clone keeps the plan from sharing objects with the state edited
    // here. The type 'map' is what open looks for when the page is entered again.
    const kenCd = this.kenCd();
    const areaId = this.areaId();
    const selectEnsen = structuredClone(this.selection());
    this.steps.finish(this, 'area', (updateFlag) =>
      this.store.dispatch(
        UpdateEki({ payload: { kenCd, areaCd: areaId, selectEnsen, updateFlag, type: 'map' } }),
      ),
    );
  }

  private loadEnsen(): void {
    this.store.dispatch(EkiMap.LoadEnsen({ payload: { kenCd: this.kenCd() } }));
  }

  private open(): void {
    const kenCd = this.kenCd();
    // Must precede GetSelectEnsen, or it would wipe the choice that was just restored.
    this.store.dispatch(EkiMap.InitAction());
    const saved = this.plan()?.planEkiRosen;
    // A choice made in another way or for another prefecture is not restored. With a plan saved
    // for '13', opening '14' starts with nothing ticked.
    if (saved?.type === 'map' && saved.kenCd === kenCd) {
      const selectEnsen = structuredClone(saved.selectEnsen);
      this.store.dispatch(EkiMap.GetSelectEnsen({ payload: { selectEnsen } }));
    }
    this.loadEnsen();
  }

  /** Counts the rooms of a new choice, and finds the lines to highlight. */
  private follow(selectEnsen: ReturnType<typeof this.selection>): void {
    const kenCd = this.kenCd();
    // Codes are joined with commas. An empty selection gives an empty text, for which the effect
    // sends no request and clears the highlights.
    const valkenCd = selectEnsen
      .flatMap(({ selectEki }) => selectEki)
      .map((station) => station.valkenCd ?? '')
      .join();
    this.store.dispatch(
      EkiMap.LoadSameEki({ payload: { kenCd, valkenCd, model: this.conditions.model } }),
    );
    const planEkiRosen = { kenCd, areaCd: this.areaId(), type: 'map' as const, selectEnsen };
    // A copy of the plan with the edited stations in place of the saved ones, so the rooms can be
    // counted before anything is saved.
    const plan = { ...this.plan(), planEkiRosen };
    // With null the effect asks nothing and the count becomes 0.
    const input = selectEnsen.length ? this.apiModels.createEkiInputbySearch(plan) : null;
    this.store.dispatch(EkiMap.LoadSelectEkiBukkenNum({ payload: { input } }));
  }

  /** False when there would be too many; the boxes then show the old state again. */
  private checkEki(
    places: string[],
    checked: boolean,
    ensenCd: string | undefined,
    refuse: () => void,
  ): boolean {
    // A set counts a place once, however often it is ticked: with A and B chosen, ticking a line
    // of B and C makes 3 and not 4.
    const all = new Set([...this.ticked(), ...places]);
    // Exactly ekiMax places are still allowed. Unticking passes without regard to the limit, so a
    // full choice can always be reduced.
    if (!checked || all.size <= this.ekiMax) {
      this.store.dispatch(EkiMap.CheckEki({ payload: { ensenCd, places, checked } }));
      return true;
    }
    // The store was not changed, but the box already shows the tick; refuse takes it back once the
    // alert is closed.
    this.modals
      .open(ModalAlertComponent, { data: { content: EnsenMaxMessages.ensenMapMaxError } })
      .afterClosed.pipe(take(1))
      .subscribe(refuse);
    return false;
  }

  private box(
    code: string,
    name: string,
    lat: string | undefined,
    lon: string | undefined,
    checked: boolean,
  ): CheckMarkerItem {
    // The code comes back through the layer's changes$ and is used as a place in checkEki, so it
    // has to be a place and not the station's own code.
    const config = { type: 'eki' as const, code, name, checked, ken_cd: this.kenCd() };
    return { lat: Number(lat), lng: Number(lon), config };
  }
}

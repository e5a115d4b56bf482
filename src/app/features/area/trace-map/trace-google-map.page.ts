/*
 * Lets the user draw areas on a map around a chosen place and writes either those areas or the
 * plain view into the search plan. Map movements run through one throttled stream that asks for
 * the rooms to pin, while a finished drawing asks for its own count, so the number shown comes
 * from one of two places in the store. Both requests are built from a plan narrowed to a view of
 * the map. On leaving, the areas are stored first, then their id goes onto the place, and only
 * then is the plan saved.
 */
import {
  type AfterViewInit,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  ErrorHandler,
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
import { filter, skip, Subject, takeUntil, throttleTime } from 'rxjs';
import { AppError, ErrorLevel } from '@app/core/api/app-error';
import { MapConstants } from '@app/core/constants/maps';
import { MessageConstants } from '@app/core/constants/messages';
import {
  GetRoomAggregateMapList,
  UpdateTraceInfo,
} from '@app/features/commute/free-word/free-word.actions';
import { CoupleFreeWordSelectors } from '@app/features/commute/free-word/free-word.selectors';
import { BaseComponent } from '@app/navigation/base.component';
import { GoogleMapBaseComponent } from '@app/shared/map/google-map-base.component';
import type { DrawnArea } from '@app/shared/map/map-tracing';
import { PlanStepsService } from '@app/shared/plan/plan-steps.service';
import { PartHeaderComponent } from '@app/shared/ui/header/header.component';
import { PartMapDisclaimerComponent } from '@app/shared/ui/parts/map-disclaimer.component';
import { LoadAvg, SavePlaceTrace } from '@app/state/app-search/app-search.actions';
import { AppSearchSelectors } from '@app/state/app-search/app-search.selectors';
import { CreateApiModelService, traceRange } from '@app/state/plan/create-api-model.service';
import { AppDatabase } from '@app/state/storage/app-database';
import { drawRoomPins } from './room-pins';
import { TraceGuide } from './trace-guide.service';
import { planInView, readView, type TraceView } from './trace-view';

/** Farther out there would be too many rooms to pin. */
const nearestFarZoom = 14;
/** The pins are asked for at most once in this time. */
const pause = 1500;

/** Gives the plan the surroundings of a place: what the map shows, or up to two areas drawn on it. */
@Component({
  selector: '[app-trace-google-map]',
  imports: [
    GoogleMapBaseComponent,
    IonButton,
    IonContent,
    IonFooter,
    IonHeader,
    IonIcon,
    PartHeaderComponent,
    PartMapDisclaimerComponent,
  ],
  templateUrl: './trace-google-map.page.html',
  styleUrl: './trace-google-map.page.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class TraceGoogleMapComponent extends BaseComponent implements AfterViewInit {
  private readonly store = inject(Store);
  private readonly apiModels = inject(CreateApiModelService);
  private readonly database = inject(AppDatabase);
  private readonly errorHandler = inject(ErrorHandler);
  private readonly steps = inject(PlanStepsService);
  private readonly guide = inject(TraceGuide);
  private readonly destroyRef = inject(DestroyRef);
  private readonly map = viewChild.required(GoogleMapBaseComponent);

  /** The record of the search's list: chosen there again, it still has its areas. */
  protected readonly place = this.store.selectSignal(CoupleFreeWordSelectors.getUserPlace)()!;
  private readonly plan = this.store.selectSignal(AppSearchSelectors.getPlan);
  private readonly roomsInView = this.store.selectSignal(
    CoupleFreeWordSelectors.getAggregateMapList,
  );
  private readonly roomsInAreas = this.store.selectSignal(AppSearchSelectors.getField('avgPrice'));

  protected readonly zoom = signal<number>(MapConstants.zoom.DEFAULT);
  /**
   * The limit itself still counts as far: at zoom 14 nothing is asked for, at 15 it is.
   */
  protected readonly isNear = computed(() => this.zoom() > nearestFarZoom);
  protected readonly geometryList = signal<readonly DrawnArea[]>([]);
  protected readonly isTracing = signal(false);
  /** Whether the areas on the map are confirmed or come from an earlier visit. */
  protected readonly isTracedHistory = signal(false);
  protected readonly isHiddenDisclaimer = signal(false);
  protected readonly isSaving = signal(false);
  /** Whether the map has shown its first view: before, there is nothing to confirm or to draw on. */
  protected readonly isReady = signal(false);

  /** Unknown while the rooms are being counted. */
  private readonly roomCount = computed(() => {
    // Zero and not null, so a map that is too far out shows 0 and not the sign for an unknown
    // count.
    if (!this.isNear()) return 0;
    const isDrawn = this.geometryList().length > 0;
    // What is there before the page has asked was counted for another page.
    if (!(isDrawn ? this.tracedView() : this.isReady())) return null;
    const count = isDrawn ? this.roomsInAreas()?.ROOM_COUNT : this.roomsInView()?.room_count;
    // Tested against null and not for falsiness, because a count of 0 is a real answer.
    return count == null ? null : Number(count);
  });
  /**
   * A count of 1234 reads "1,234", zero reads "0", and null reads "--".
   */
  protected readonly roomCountText = computed(() => this.roomCount()?.toLocaleString('ja') ?? '--');

  /**
   * Carries no data. Whoever listens reads the map at that moment, so a delayed signal still gets
   * the newest view.
   */
  private readonly moves = new Subject<void>();
  /** What the map showed when the areas were drawn. */
  private readonly tracedView = signal<TraceView | null>(null);

  constructor() {
    super();
    this.countViews('なぞって範囲指定');
    // Moves at 0, 400 and 900 ms ask at 0 and again at 1500, so the resting position is not lost.
    // The zoom is checked after the throttle, because the user may have zoomed out during the
    // pause.
    this.moves
      .pipe(
        throttleTime(pause, undefined, { leading: true, trailing: true }),
        filter(() => this.isNear()),
        takeUntil(this.destroyed$),
      )
      .subscribe(() => void this.getBukkenList());
    // What an earlier visit has left there belongs to another view.
    this.store
      .select(CoupleFreeWordSelectors.getAggregateMapList)
      .pipe(
        skip(1),
        filter((rooms) => rooms !== null),
        takeUntil(this.destroyed$),
      )
      .subscribe((rooms) => {
        // The reply may come after the user has zoomed out, and drawing it then would bring back
        // the pins that onMapChanged has cleared.
        if (this.isNear()) drawRoomPins(this.map(), rooms);
      });
    // A new plan gets its other conditions on the pages above, from where the user may come back.
    this.onResume$.pipe(skip(1)).subscribe(() => this.countAgain());
  }

  /**
   * Runs at each return to the page; the guide decides for itself whether there is still something
   * to explain. A count that is unknown (null) leaves the disclaimer alone, only a real 0 hides
   * it.
   */
  override onResume(): void {
    this.guide.show(this.page);
    if (this.roomCount() === 0) this.isHiddenDisclaimer.set(true);
  }

  /**
   * The map is a required view child, so it can't be read before this hook.
   */
  ngAfterViewInit(): void {
    const { center, zoom } = this.firstPosition();
    this.map().view.setMapCenter({ latitude: center.lat, longitude: center.lng });
    this.map().view.setZoom(zoom);
    if (this.place.TRACE_ID) void this.restoreAreas(this.place.TRACE_ID);
  }

  /**
   * The zoom must be set before the signal goes out: the first signal after a pause passes the
   * throttle at once, and its filter reads isNear.
   */
  protected onMapChanged(zoom: number): void {
    this.zoom.set(zoom);
    if (!this.isNear()) {
      this.isHiddenDisclaimer.set(true);
      this.map().markers.clearSecondaryMarkers();
    }
    this.moves.next();
  }

  protected traceEnd(geometryList: readonly DrawnArea[]): void {
    this.geometryList.set(geometryList);
    // With no areas left there is nothing to ask, since roomCount then goes back to the rooms in
    // view.
    if (!geometryList.length) return;
    this.map().executeWithBounds(() => void this.countRoomsInAreas(readView(this.map().view)));
  }

  protected clickTracingButton(): void {
    this.isTracing.set(true);
    this.clickClearButton();
    this.map().tracing.setDraw();
  }

  /**
   * Empties the page's own list too, so that roomCount and outlines follow at once. tracedView may
   * keep its old value, because its readers check the list first.
   */
  protected clickClearButton(): void {
    this.isTracedHistory.set(false);
    this.map().tracing.clearGeometryList();
    this.geometryList.set([]);
  }

  protected clickCancelButton(): void {
    this.isTracing.set(false);
    this.map().tracing.traceunEnable();
  }

  protected clickConfirmationButton(): void {
    this.isTracedHistory.set(true);
    this.isTracing.set(false);
    this.map().tracing.tracingComplete();
  }

  protected clickFirstPositionButton(): void {
    // Only the centre is taken from firstPosition. A zoom that was confirmed earlier is used on
    // opening the page, not here.
    this.map().view.move(this.firstPosition().center, MapConstants.zoom.DEFAULT);
  }

  protected async next(): Promise<void> {
    // A second tap while the areas are being stored would store them twice.
    if (this.isSaving()) return;
    this.isSaving.set(true);
    try {
      const traceId = await this.saveAreas();
      // The user may have left while the database was writing; the plan then stays as it was.
      if (this.destroyRef.destroyed) return;
      // Must come before savePlan: the reducer writes the id into the very record that this.place
      // refers to, and savePlan hands that record on.
      this.store.dispatch(UpdateTraceInfo({ payload: { traceId } }));
      this.savePlan();
    } catch (error) {
      console.error(error);
      this.errorHandler.handleError(new AppError(ErrorLevel.ERROR, MessageConstants.storageFull));
    } finally {
      // Also reached after a failure or the early return, so the user can try again.
      this.isSaving.set(false);
    }
  }

  /** Where the areas of the place were confirmed, else the place itself. */
  private firstPosition(): { center: google.maps.LatLngLiteral; zoom: number } {
    const { TRACE_ID, LAT, LON } = this.place;
    const confirmed = this.plan().planFreeWord;
    // The plan may hold another place: with id 7 on the record and 9 in the plan, the map opens on
    // the place itself. Checking TRACE_ID first keeps two missing ids from passing as equal.
    if (TRACE_ID && confirmed?.selectPlace.TRACE_ID === TRACE_ID) {
      const { centerLat, centerLon, zoom } = confirmed;
      return { center: { lat: Number(centerLat), lng: Number(centerLon) }, zoom };
    }
    return { center: { lat: Number(LAT), lng: Number(LON) }, zoom: MapConstants.zoom.DEFAULT };
  }

  private async restoreAreas(traceId: number): Promise<void> {
    const trace = await this.database.getMapTrace(traceId);
    // The id may have no record, and the page may be gone by the time the database answers.
    if (!trace || this.destroyRef.destroyed) return;
    for (const outline of [trace.latLng1, trace.latLng2]) {
      // A place with a single area was stored with an empty second outline, see saveAreas.
      if (outline.length) this.map().tracing.getPolylineGon(outline);
    }
    this.isTracedHistory.set(true);
  }

  private async getBukkenList(): Promise<void> {
    this.isReady.set(true);
    // The view is read before the wait, so the request describes the map as it was when asked. The
    // dispatch then empties the list in the store, and the count is unknown until the reply.
    const traceInput = await this.createTraceInput(readView(this.map().view));
    this.store.dispatch(GetRoomAggregateMapList({ payload: { traceInput } }));
  }

  /**
   * Before the first view there is nothing to repeat. Afterwards the pins go through the throttle
   * again, while drawn areas are counted in the view they were drawn in, even if the map has moved
   * since.
   */
  private countAgain(): void {
    if (!this.isReady()) return;
    this.moves.next();
    const view = this.tracedView();
    if (view && this.geometryList().length) void this.countRoomsInAreas(view);
  }

  private async countRoomsInAreas(view: TraceView): Promise<void> {
    this.tracedView.set(view);
    const traceInput = await this.createTraceInput(view);
    // The outlines are laid over the input made for the view. The other inputs are null, just as
    // planInView empties the other kinds of area in the plan.
    const payload = {
      traceInput: { ...traceInput, TRACE_RANGE: traceRange(this.outlines()) },
      ekiInput: null,
      shikuInput: null,
      repeatInput: null,
      commutingInput: null,
    };
    this.store.dispatch(LoadAvg({ payload }));
  }

  /**
   * planInView fills planFreeWord whatever the plan held before, and the result is taken to be
   * non-null on that ground.
   */
  private async createTraceInput(view: TraceView) {
    const plan = planInView(this.plan(), this.place, view);
    return (await this.apiModels.createTraceModelBySearch(plan))!;
  }

  /**
   * Reads the polygons afresh at each call and turns their points into plain lat/lng objects,
   * which can be stored and sent.
   */
  private outlines(): google.maps.LatLngLiteral[][] {
    return this.geometryList().map(({ polygon }) =>
      polygon
        .getPath()
        .getArray()
        .map((point) => point.toJSON()),
    );
  }

  /** Answers with the id of the stored areas, or null when there are none. */
  private async saveAreas(): Promise<number | null> {
    // One area gives its outline and an empty second one; no area gives null, which also takes the
    // id off the place.
    const [first, second = []] = this.outlines();
    if (!first) return null;
    // A place that already has an id keeps it and gets its stored outlines replaced.
    return this.place.TRACE_ID
      ? this.database.mapTraceUpdate(this.place.TRACE_ID, first, second)
      : this.database.mapTraceRegist(first, second);
  }

  private savePlan(): void {
    // If the user draws and then pans away, the plan still gets the view that belongs to the
    // areas. Without areas, the current view is saved.
    const drawnIn = this.geometryList().length ? this.tracedView() : null;
    const reqParam = { place: this.place, ...(drawnIn ?? readView(this.map().view)) };
    // The flag comes from the steps service, so the dispatch is handed over as a callback.
    this.steps.finish(this, 'area', (updateFlag) =>
      this.store.dispatch(SavePlaceTrace({ payload: { reqParam, updateFlag } })),
    );
  }
}

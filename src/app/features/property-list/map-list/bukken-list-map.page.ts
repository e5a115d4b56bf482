/*
 * Runs the map of the selected plan's rooms. On opening it asks the loader for the icons and, once
 * the view is rendered, draws the plan's place; the icons come back through the store and become
 * pins. A change of selection on the map calls back into the page, which then loads the rooms
 * behind the selected pins. Both paths share the promise of the outline drawing: the pins wait for
 * it, because the map fits itself to them only when no outline has been shown.
 */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  signal,
  viewChild,
} from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { Actions, ofType } from '@ngrx/effects';
import { filter, firstValueFrom, map, switchMap, take, takeUntil } from 'rxjs';
import { MapConstants } from '@app/core/constants/maps';
import { MessageConstants } from '@app/core/constants/messages';
import { BukkenListConstants, type BukkenListTypeKey } from '@app/core/constants/property-list';
import type { AppMode } from '@app/core/model/app-type';
import type { MapIcon } from '@app/core/model/rooms';
import type { SearchPlan } from '@app/core/model/search-plan';
import { positionOf } from '@app/core/position';
import { CardDirective } from '@app/features/rooms/carousel/card.directive';
import { RoomCarouselComponent } from '@app/features/rooms/carousel/room-carousel.component';
import { RoomMarks } from '@app/features/rooms/favourites/room-marks.service';
import { PageParams } from '@app/navigation/page-params';
import { GoogleMapBaseComponent } from '@app/shared/map/google-map-base.component';
import { PartFooterComponent } from '@app/shared/ui/footer/footer.component';
import { PartHeaderComponent } from '@app/shared/ui/header/header.component';
import { FailedStateComponent } from '@app/shared/ui/parts/failed-state.component';
import { PartMapDisclaimerComponent } from '@app/shared/ui/parts/map-disclaimer.component';
import { AppSelectors } from '@app/state/app/app.selectors';
import { FlagService } from '@app/state/app/flag.service';
import { AppSearchSelectors } from '@app/state/app-search/app-search.selectors';
import { displayEvents } from '../analytics/bukken-list-ga.service';
import { PlanSummaryComponent } from '../build-list/plan-summary.component';
import { DisplayMenuComponent } from '../menus/display-menu.component';
import { PagedListPage } from '../paged-list-page';
import {
  ClearBukkenListMap,
  ClearMapIcon,
  GetedFailMarkerBukkenList,
  GetedFailRoomAggregateMapList,
} from './app-map-list.actions';
import { getAppMapList, getTappedRooms } from './app-map-list.selectors';
import { FirstPosition, type Position } from './first-position.service';
import { ManyRoomsWarning } from './many-rooms-warning.service';
import { MapGuideComponent } from './map-guide.component';
import { MapListLoader } from './map-list-loader';
import { MapRoomCardComponent } from './map-room-card.component';
import { PlanAreas } from './plan-areas.service';
import { RoomClusters } from './room-clusters';

const { map: mapDisplay, tatemono } = BukkenListConstants.listType;
const { DEFAULT, DEFAULT_DEC, MIN, MIN_INC } = MapConstants.zoom;

/** The rooms of the selected plan on a map. */
@Component({
  selector: 'bukken-list-map',
  imports: [
    CardDirective,
    DisplayMenuComponent,
    FailedStateComponent,
    GoogleMapBaseComponent,
    IonButton,
    IonContent,
    IonFooter,
    IonHeader,
    IonIcon,
    MapGuideComponent,
    MapRoomCardComponent,
    PartFooterComponent,
    PartHeaderComponent,
    PartMapDisclaimerComponent,
    PlanSummaryComponent,
    RoomCarouselComponent,
  ],
  templateUrl: './bukken-list-map.page.html',
  styleUrls: ['../menus/list-tabs.css', './bukken-list-map.page.css'],
  providers: [ManyRoomsWarning, MapListLoader],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class BukkenListMapComponent extends PagedListPage {
  readonly params: PageParams<{ roomCount?: number; showBackButton?: boolean }> =
    inject(PageParams);
  protected readonly loader = inject(MapListLoader);
  protected readonly marks = inject(RoomMarks);
  private readonly warning = inject(ManyRoomsWarning);
  private readonly areas = inject(PlanAreas);
  private readonly position = inject(FirstPosition);
  private readonly base = viewChild.required(GoogleMapBaseComponent);

  protected readonly rooms = this.store.selectSignal(getTappedRooms);
  private readonly flags = inject(FlagService);
  private readonly modeFlags = this.store.selectSignal(AppSelectors.getAppFlag);
  /**
   * Only an explicit false counts as "not hidden yet". While the flags are missing or unset this
   * is true, and onResume may open the warning.
   */
  protected readonly hidePopOver = computed(
    () => this.modeFlags()?.bukkenListMapDialogFlg !== false,
  );
  protected readonly mapDisplay = mapDisplay.key;

  /** The rooms of the plan, as far as they have been counted when the page opens. */
  private readonly allRoomCount =
    Number(this.params.data.roomCount) ||
    this.store.selectSignal(AppSearchSelectors.getAvgRoomCount)() ||
    0;
  /** The rooms on the map, once they are known. */
  protected readonly bukkenCount = signal<number | null>(null);
  protected readonly err_msg = signal('');
  protected readonly hasFailed = signal(false);

  protected readonly isPlanInfoExpanded = signal(false);
  protected readonly isBukkenListExpanded = signal(true);
  protected readonly isModalOpened = signal(false);
  protected readonly isSatellite = signal(false);

  /**
   * The clusters get the query signal itself, not its value: a required view query throws when it
   * is read before the view exists.
   */
  protected readonly clusters = new RoomClusters(this.base, () => this.showSelection());
  /** Whether the rooms of what is selected could not be loaded. */
  protected readonly areRoomsMissing = signal(false);
  /**
   * Position in the carousel. loadRooms sets it back to 0, since an index into the former rooms
   * means nothing for the new ones.
   */
  protected roomIndex = 0;
  /**
   * Stays null until an outline has been fitted or a position found; firstPosition does nothing
   * until then.
   */
  private firstLatLon: Position | null = null;
  /** The user has taken hold of the map, which then moves no more by itself. */
  protected isInUse = false;
  /** Whether the map shows what the user drew around the plan's place; it then stays there. */
  private isOutlined: Promise<boolean> = Promise.resolve(false);
  /**
   * Set by the first restart, so that further changes of the plan don't queue a second replacement
   * of the page.
   */
  private isOutdated = false;

  constructor() {
    super();
    this.store.dispatch(ClearBukkenListMap());
    // Only the first menu that arrives is drawn. Until then the subscription stays, so a retry
    // through loadIcons still finds it waiting when no menu has come yet.
    this.store
      .select(getAppMapList)
      .pipe(
        map(({ mapiconMenu }) => mapiconMenu),
        filter((menu) => !!menu),
        take(1),
        takeUntil(this.destroyed$),
      )
      .subscribe(({ mapicon_list: list }) => void this.showMarker(list?.mapicon ?? []));
    const actions$ = inject(Actions).pipe(takeUntil(this.destroyed$));
    // When the icons fail no pins will come to close the warning, so it is closed here.
    actions$.pipe(ofType(GetedFailMarkerBukkenList)).subscribe(() => {
      this.warning.close();
      this.hasFailed.set(true);
    });
    actions$
      .pipe(ofType(GetedFailRoomAggregateMapList))
      .subscribe(() => this.areRoomsMissing.set(true));
    this.loadIcons();
    // drawPlan reads the required map component, which can't be had in the constructor.
    afterNextRender(() => this.drawPlan());
  }

  override onResume(): void {
    void this.events.UnivAndArea();
    this.listGa.setScreen(mapDisplay.key);
    const sortName = BukkenListConstants.sort.gattidoAsc.name;
    this.listGa.setCustomDimension(sortName, `${this.allRoomCount}`, this.plan());
    // The count is set by showMarker, the failure by the action above. After either of them,
    // coming back to the page opens no warning about a wait that is over.
    const isKnown = this.bukkenCount() !== null || this.hasFailed();
    if (!isKnown && this.hidePopOver()) this.warning.open(this.allRoomCount, () => this.pop());
  }

  override onDestroy(): void {
    this.warning.close();
    if (!this.isSucceeded()) this.store.dispatch(ClearMapIcon());
  }

  /** Another plan gets a page of its own, as soon as the user comes back to this one. */
  protected override restart(): void {
    if (this.isOutdated) return;
    this.isOutdated = true;
    // Waits for a state, then for the navigator to be free, and goes on only if this page is on
    // top. The take comes after that filter, so a round that finds another page on top doesn't use
    // up the one replacement.
    this.state$
      .pipe(
        filter(Boolean),
        switchMap(() => this.navigator.whenFree()),
        filter(() => this.navigator.topPage === this.element),
        take(1),
        takeUntil(this.destroyed$),
      )
      .subscribe(() => this.replace('BukkenListMapComponent', { animation: 'none' }));
  }

  /**
   * Serves both the first request and a repeated one, so an earlier failure is taken back before
   * asking.
   */
  protected loadIcons(): void {
    this.hasFailed.set(false);
    this.loader.restart();
  }

  protected openDisplayMenu(): void {
    this.isModalOpened.set(true);
    this.listGa.setEventIchiran();
    this.trackMenu();
  }

  protected showList(key: BukkenListTypeKey): void {
    if (key === mapDisplay.key) return;
    // From here the list of buildings has always been counted as the map.
    this.overlayGa[displayEvents[key === tatemono.key ? mapDisplay.key : key]]();
    this.openDisplay(key, {});
  }

  protected showBukkenList(): void {
    this.openDisplay(tatemono.key, { animation: 'slide' });
  }

  protected togglePlanInfo(): void {
    this.isPlanInfoExpanded.update((isOpen) => !isOpen);
    this.listGa.setEventPlanCheck();
  }

  /**
   * Marks the same flag that hidePopOver reads. appType is a global, not an import.
   */
  protected closePopOver(): void {
    this.flags.mark(appType as AppMode, { bukkenListMapDialogFlg: true });
  }

  /**
   * The local copy keeps its non-null type inside the callback, and the map goes to the place that
   * was known at the call.
   */
  protected firstPosition(): void {
    const { firstLatLon } = this;
    if (firstLatLon) this.base().execute((map) => map.panTo(firstLatLon));
  }

  protected mapTypeChange(): void {
    // The signal is switched first, and the next line reads its new value: true gives 'hybrid',
    // false gives 'roadmap'.
    this.isSatellite.update((isSatellite) => !isSatellite);
    this.base().view.changeSetMapTypeId(this.isSatellite() ? 'hybrid' : 'roadmap');
  }

  /** Drops the rooms that are shown, and asks for those of what is selected now. */
  protected loadRooms(): void {
    this.roomIndex = 0;
    this.areRoomsMissing.set(false);
    // An empty selection is passed on too: the loader then clears the shown rooms, and drops a
    // request it is still preparing.
    this.loader.loadRooms([...this.clusters.selected()]);
  }

  protected carouselChange(index: number): void {
    // As loadRooms has set the index to 0, a carousel that reports 0 for its new rooms does not
    // move the map.
    if (index === this.roomIndex) return;
    this.roomIndex = index;
    this.clusters.centre();
  }

  private showSelection(): void {
    // Comes before the check for an empty selection, because giving up a selection must also
    // remove its rooms. Only a new selection folds the plan's conditions and opens the list.
    this.loadRooms();
    if (!this.clusters.selected().size) return;
    this.isPlanInfoExpanded.set(false);
    this.isBukkenListExpanded.set(true);
  }

  private drawPlan(): void {
    const base = this.base();
    const plan = this.plan();
    if (plan.planFreeWord) base.view.setZoom(plan.planFreeWord.zoom);
    this.areas.setPlaceIcon(base, plan);
    // Nothing waits for this area; the pins wait for the outlines alone.
    void this.areas.setgoalSettingPolygon(base, plan);
    // With an outline, its middle becomes the first position and the promise gives true. Without
    // points, the position is looked up instead, and the later pins may fit the map to themselves.
    this.isOutlined = this.areas.drawOutlines(base, plan).then((outline) => {
      if (outline.length) base.execute(() => (this.firstLatLon = this.fit(outline)));
      else this.findPosition(plan);
      return outline.length > 0;
    });
  }

  private findPosition(plan: SearchPlan): void {
    // May answer more than once, first with the plan's area and then with the best room. Each
    // answer replaces the first position, but the map follows only while the user has not taken
    // hold of it.
    this.position
      .find(plan, this.loader.bestRooms$)
      .pipe(takeUntil(this.destroyed$))
      .subscribe((position) => {
        this.firstLatLon = position;
        if (!this.isInUse) this.firstPosition();
      });
  }

  /** Shows all the places, and gives their middle. */
  private fit(places: readonly Position[]): Position {
    // Both callers make sure that there is at least one place, as empty bounds have no useful
    // middle.
    const bounds = new google.maps.LatLngBounds();
    places.forEach((place) => bounds.extend(place));
    // Grows with the pixel density: at a ratio of 3 the margin is three times the constant.
    const margin = MapConstants.polygonMargin * devicePixelRatio;
    this.base().view.setFitBound(bounds, {
      top: margin,
      right: margin,
      bottom: margin,
      left: margin,
    });
    return bounds.getCenter().toJSON();
  }

  private async showMarker(icons: MapIcon[]): Promise<void> {
    // The icons may arrive before the outlines are read, and drawRooms must know whether it may
    // move the map.
    const isOutlined = await this.isOutlined;
    // Number keeps counts that come as text from being joined: '2' and '3' give 5, not '023'.
    const onMap = icons.reduce((sum, icon) => sum + Number(icon.count), 0);
    // Only a sum of 0 leads to the further request, for which the page then waits.
    const count = onMap || (await this.countAllRooms());
    this.bukkenCount.set(count);
    if (!count) {
      this.err_msg.set(MessageConstants.mapComponent.noBukkenMessage);
      this.isPlanInfoExpanded.set(true);
    }
    // Without a place they would stand in the sea, and the map would fit itself to half the world.
    const pins = icons.filter(({ lat, lon }) => positionOf(lat, lon));
    if (pins.length) this.base().execute(() => this.drawRooms(pins, isOutlined));
    this.warning.close();
  }

  /** Where no pin stands there may be rooms all the same, which may not be shown on a map. */
  private countAllRooms(): Promise<number> {
    // A failed list gives null, and the count known at opening stands in. If the stream ends
    // without a value, or the page goes first, the default 0 keeps the promise from being
    // rejected.
    const count$ = this.loader.bestRooms$.pipe(
      map((rooms) => (rooms ? Number(rooms.room_count) : this.allRoomCount)),
      takeUntil(this.destroyed$),
    );
    return firstValueFrom(count$, { defaultValue: 0 });
  }

  private drawRooms(icons: MapIcon[], isOutlined: boolean): void {
    // An outline keeps its view, and the pins are just added. Otherwise the hold on the map is
    // reset before the fit, so settle moves on to the first position unless the user takes hold in
    // the meantime. The middle that fit returns is not kept here.
    if (!isOutlined) {
      this.isInUse = false;
      this.fit(icons.map(({ lat, lon }) => ({ lat: Number(lat), lng: Number(lon) })));
      google.maps.event.addListenerOnce(this.base().map, 'idle', () => this.settle());
    }
    this.clusters.draw(icons);
  }

  /** After the map has fitted itself to the rooms. */
  private settle(): void {
    const { map } = this.base();
    const zoom = map.getZoom()!;
    // Pulls a fit that ended too close or too far back to the step given for that end; a zoom
    // strictly between MIN and DEFAULT stays as it is.
    if (zoom >= DEFAULT) map.setZoom(DEFAULT_DEC);
    else if (zoom <= MIN) map.setZoom(MIN_INC);
    if (!this.isInUse) this.firstPosition();
  }
}

import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  type DoCheck,
  effect,
  ElementRef,
  inject,
  linkedSignal,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { Store } from '@ngrx/store';
import { BukkenListConstants } from '@app/core/constants/property-list';
import { getGoal } from '@app/features/property-detail/access/station-access';
import { Couple } from '@app/features/rooms/couple.service';
import type { ListedRoom } from '@app/features/rooms/room-summary';
import { GoogleMapBaseComponent } from '@app/shared/map/google-map-base.component';
import { topmost } from '@app/shared/map/map-markers';
import type { SheetState } from '@app/shared/ui/bottom-sheet/sheet-rest';
import { PartsSwipeableButtomSheetComponent } from '@app/shared/ui/bottom-sheet/swipeable-bottom-sheet.component';
import type { IconName } from '@app/shared/ui/icons/icons';
import { PartMapDisclaimerComponent } from '@app/shared/ui/parts/map-disclaimer.component';
import { AppSearchSelectors } from '@app/state/app-search/app-search.selectors';
import { GetBusStopLocate, GetConviniSuperLocate } from '../../room-list/room-list.actions';
import { RoomCardsComponent } from '../room-cards.component';
import { RoomListPart } from '../room-list-part';
import { type Layer, NearbyPlaces } from './nearby-places';
import { RoomRoutes } from './room-routes.service';
import { RouteListComponent } from './route-list.component';
import { setupBottomSheet } from './sheet-size';

/** The display "所在地表示": where the room in front lies, what is around it and how far it is. */
@Component({
  selector: 'part-location-roomlist',
  imports: [
    GoogleMapBaseComponent,
    IonIcon,
    PartMapDisclaimerComponent,
    PartsSwipeableButtomSheetComponent,
    RoomCardsComponent,
    RouteListComponent,
  ],
  templateUrl: './location-roomlist.component.html',
  styleUrls: ['../room-list-part.css', './location-roomlist.component.css'],
  providers: [RoomRoutes],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PartLocationRoomlistComponent extends RoomListPart implements DoCheck {
  private readonly store = inject(Store);
  private readonly element: HTMLElement = inject(ElementRef).nativeElement;
  private readonly map = viewChild(GoogleMapBaseComponent);
  private readonly plan = this.store.selectSignal(AppSearchSelectors.getPlan);
  protected readonly routes = inject(RoomRoutes);
  protected readonly nearby = new NearbyPlaces();

  protected readonly layers: readonly { key: Layer; name: string; icon: IconName }[] = [
    { key: 'bus', name: 'バス', icon: 'bus' },
    { key: 'convini', name: 'コンビニ', icon: 'storefront' },
    { key: 'super', name: 'スーパー', icon: 'cart' },
  ];
  protected readonly zoom = BukkenListConstants.zoom.DEFAULT;
  protected readonly sheet = setupBottomSheet(inject(Couple).isForTwo());

  /** A map costs much, so it waits until the display is chosen for the first time. */
  protected readonly isMapBuilt = linkedSignal<boolean, boolean>({
    source: this.isHidden,
    computation: (isHidden, previous) => !isHidden || !!previous?.value,
  });
  /** The room that the map shows. */
  protected readonly selectRoom = signal<ListedRoom | null>(null);
  protected readonly showRoute = signal(false);
  /** A finger on the cards may bring another room to the front. */
  protected readonly isSwiping = signal(false);
  /** The routes need the nearest station, whatever the goals are. */
  protected readonly showRouteEnable = computed(() => {
    const { name, lat, lon } = this.selectRoom()?.station ?? {};
    return !!name && !!lat && !!lon && !this.routes.isWaiting() && !this.isSwiping();
  });
  /** Plans are edited in place, so this is worked out anew each time. A student has one goal. */
  protected readonly goals = () =>
    (this.plan().schoolInfo ? [0] : [0, 1]).flatMap((index) => getGoal(this.plan(), index) ?? []);
  protected readonly goalsLength = () => this.goals().filter(({ place }) => place).length;

  protected readonly containerHeight = signal(window.innerHeight);
  private readonly bottomSheet = viewChild.required(PartsSwipeableButtomSheetComponent);
  /** How the sheet stood before it made way for the routes. */
  private restBefore?: { height: number; state: SheetState };

  constructor() {
    super();
    const shops = computed(() => this.deck.state().conviniSuperLocate);
    const busStops = computed(() => this.deck.state().busStop);
    effect(() => {
      const found = shops();
      this.replace('convini', found?.convini_list);
      this.replace('super', found?.super_list);
    });
    effect(() =>
      this.replace(
        'bus',
        busStops().map(({ LAT: lat, LON: lon }) => ({ lat, lon })),
      ),
    );
    const destroyRef = inject(DestroyRef);
    afterNextRender(() => {
      const observer = new ResizeObserver(() => {
        if (this.element.clientHeight) this.containerHeight.set(this.element.clientHeight);
      });
      observer.observe(this.element);
      destroyRef.onDestroy(() => observer.disconnect());
    });
  }

  /** The deck is shared with the other displays, and each may bring another room to the front. */
  ngDoCheck(): void {
    const map = this.map();
    const room = this.deck.roomInFront;
    if (this.isHidden() || !map || !room) return;
    if (room.key.bukkenId !== this.selectRoom()?.key.bukkenId) this.initSelectBukken(map, room);
  }

  protected toggle(layer: Layer): void {
    this.nearby.toggle(this.map()!, layer);
  }

  protected route(): void {
    const map = this.map();
    const room = this.selectRoom();
    if (!map || !room || this.routes.isWaiting()) return;
    if (this.showRoute()) return this.closeRoute();
    this.showRoute.set(true);
    void this.setRoute(map, room);
  }

  /** Also while a route is awaited, which may never come: the cards are hidden meanwhile. */
  protected closeRoute(): void {
    this.showRoute.set(false);
    this.removeRoute(this.map()!, this.selectRoom()!);
  }

  private initSelectBukken(map: GoogleMapBaseComponent, room: ListedRoom): void {
    this.selectRoom.set(room);
    this.routes.remove(map);
    map.markers.clearSecondaryMarkers();
    if (!room.isMapped) {
      this.showRoute.set(false);
      this.resetBottomSheetDisplay();
      return;
    }
    const { lat: latitude, lon: longitude } = room;
    map.markers.addSecondaryMarker({
      id: 'bukken',
      latitude,
      longitude,
      zIndex: topmost,
      clickable: false,
      icon: 'assets/common/img/common-parts/part-list-map/icon_pin_home.svg',
    });
    // Before the map moves: the map service tells the new bounds only when it has come to rest.
    map.executeWithBounds(() => {
      if (this.selectRoom() === room) this.loadSurroundings(map, room);
    });
    map.view.setMapCenter({ latitude, longitude });
    if (this.showRoute()) void this.setRoute(map, room);
  }

  /** Asks for what lies in a window of the view's size around the room. */
  private loadSurroundings(map: GoogleMapBaseComponent, { lat, lon }: ListedRoom): void {
    const { north, south, east, west, center, zoom } = map.view.getState();
    const up = Number(lat) - center.latitude();
    const right = Number(lon) - center.longitude();
    const place = { coord: `${lat},${lon}`, zoom: `${zoom}` };
    this.store.dispatch(GetBusStopLocate({ payload: { model: place } }));
    const model = {
      LATMIN: `${south + up}`,
      LATMAX: `${north + up}`,
      LONMIN: `${west + right}`,
      LONMAX: `${east + right}`,
    };
    this.store.dispatch(GetConviniSuperLocate({ payload: { model } }));
  }

  private replace(layer: Layer, places: readonly { lat: string; lon: string }[] = []): void {
    untracked(() => {
      const map = this.map();
      const room = this.selectRoom();
      if (map && room?.isMapped) this.nearby.replace(map, layer, places, room);
    });
  }

  private async setRoute(map: GoogleMapBaseComponent, room: ListedRoom): Promise<void> {
    const { currentTranslateY: height, currentState: state } = this.bottomSheet();
    this.restBefore ??= { height, state };
    const drawn = this.routes.show(map, room, this.goals());
    const { oneRoute, max } = this.sheet;
    const top = this.routes.rows().length === 1 ? oneRoute : max;
    await this.moveSheet(top, 'full', top);
    const bounds = await drawn;
    if (!bounds || !this.showRoute()) return;
    // Room for the pins, for the times beside the ways, and for the buttons where they lie on the map.
    const pinsAndButtons = this.sheet.isLow ? 40 : 90;
    map.view.setFitBound(bounds, { top: pinsAndButtons, right: 96, bottom: 15, left: 24 });
  }

  private removeRoute(map: GoogleMapBaseComponent, { lat, lon }: ListedRoom): void {
    this.routes.remove(map);
    map.view.move({ lat: Number(lat), lng: Number(lon) }, this.zoom);
    this.resetBottomSheetDisplay();
  }

  private resetBottomSheetDisplay(): void {
    const { restBefore } = this;
    this.restBefore = undefined;
    if (restBefore) void this.moveSheet(restBefore.height, restBefore.state);
  }

  private moveSheet(height: number, state: SheetState, limit = Infinity): Promise<void> {
    const sheet = this.bottomSheet();
    sheet.limit = limit;
    const direction = height > sheet.currentTranslateY ? 'top' : 'bottom';
    return sheet.scrollTo(direction, height, () => (sheet.currentState = state));
  }
}

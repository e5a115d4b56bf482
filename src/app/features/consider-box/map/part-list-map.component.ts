import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  input,
  model,
  output,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { MapConstants } from '@app/core/constants/maps';
import type { FavoriteBukkenItem } from '@app/core/model/favourites';
import { fromFavourite } from '@app/features/rooms/room-summary';
import { GoogleMapBaseComponent } from '@app/shared/map/google-map-base.component';
import { topmost } from '@app/shared/map/map-markers';
import { PartMapDisclaimerComponent } from '@app/shared/ui/parts/map-disclaimer.component';

const pins = 'assets/common/img/part-list-map/';

const isMapped = (room: FavoriteBukkenItem) => fromFavourite(room).isMapped;

/** A drawer with the favourites on a map. The selected one has a red pin in the middle. */
@Component({
  selector: 'part-list-map',
  imports: [GoogleMapBaseComponent, IonIcon, PartMapDisclaimerComponent],
  templateUrl: './part-list-map.component.html',
  styleUrl: './part-list-map.component.css',
  changeDetection: ChangeDetectionStrategy.Eager,
  host: { '[class.open]': 'showListMap()' },
})
export class PartListMapComponent {
  private readonly map = viewChild(GoogleMapBaseComponent);

  readonly bukkenFavList = input.required<readonly FavoriteBukkenItem[]>();
  readonly selectBukken = input<string | null>(null);
  readonly showListMap = model(false);
  /** The property whose pin was tapped. */
  readonly showBukkenEvent = output<string>();

  protected readonly initZoom = MapConstants.considrSelect.initZoom;
  /** The map is made when it is first looked at, and stays. */
  protected readonly wasOpened = signal(false);

  private readonly selected = computed(() => {
    const rooms = this.bukkenFavList();
    return rooms.find(({ cd }) => cd === this.selectBukken()) ?? rooms.at(0);
  });
  /** The company doesn't allow to show where the selected property is. */
  protected readonly showAlert = computed(() => !!this.selected() && !isMapped(this.selected()!));

  private readonly drawn = new Set<string>();
  private redPin?: string;
  /** Null while the selected property has no place; the map stays where it is then. */
  private centred?: string | null;
  private zIndex = 0;

  constructor() {
    effect(() => {
      const map = this.map();
      const rooms = this.bukkenFavList();
      const selected = this.selected();
      if (map && rooms.length) untracked(() => this.draw(map, rooms, selected));
    });
  }

  protected toggle(): void {
    this.wasOpened.set(true);
    this.showListMap.update((isShown) => !isShown);
  }

  private draw(
    map: GoogleMapBaseComponent,
    rooms: readonly FavoriteBukkenItem[],
    selected?: FavoriteBukkenItem,
  ): void {
    const mapped = rooms.filter(isMapped);
    mapped.filter(({ cd }) => !this.drawn.has(cd)).forEach((room) => this.addPin(map, room));
    for (const code of this.drawn) {
      if (mapped.some(({ cd }) => cd === code)) map.markers.showMarker(code);
      else map.markers.clearMarker(code);
    }
    this.markRed(map, selected?.cd);
    const isFirst = this.centred === undefined;
    const centre = selected && isMapped(selected) ? selected : isFirst ? mapped[0] : undefined;
    if (centre && centre.cd !== this.centred) map.view.setCenter(placeOf(centre));
    this.centred = centre?.cd ?? null;
  }

  private addPin(map: GoogleMapBaseComponent, room: FavoriteBukkenItem): void {
    this.drawn.add(room.cd);
    map.markers.addSecondaryMarker({
      id: room.cd,
      ...placeOf(room),
      icon: iconOf('icon_pin_home.svg'),
      zIndex: ++this.zIndex,
      clickable: true,
    });
  }

  private markRed(map: GoogleMapBaseComponent, code?: string): void {
    if (code === this.redPin) return;
    // The pin that was left last lies above those left before.
    if (this.redPin) {
      map.markers.updateMaker(this.redPin, {
        icon: iconOf('icon_pin_home.svg'),
        zIndex: ++this.zIndex,
      });
    }
    this.redPin = code;
    if (code)
      map.markers.updateMaker(code, { icon: iconOf('icon_pin_home_red.svg'), zIndex: topmost });
  }
}

const placeOf = ({ lat, lon }: FavoriteBukkenItem) => ({
  latitude: Number(lat),
  longitude: Number(lon),
});

/** The size is read when a map exists, which brings `google.maps`. */
const iconOf = (file: string) =>
  ({ url: pins + file, scaledSize: { width: 35, height: 35 } }) as google.maps.Icon;

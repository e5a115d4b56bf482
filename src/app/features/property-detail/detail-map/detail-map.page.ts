/*
 * Shows a map around the coordinates in the page parameters, with a fixed marker there and one
 * marker for each bus stop. The stops and the lit ones come as signals from BusStops; one effect
 * adds the markers, and a second sets their icons. Both find a marker by the position of its stop
 * in the list, so the two must go through the same list in the same order. The buttons move the
 * map back to the start and step through the map types.
 */
import {
  type AfterViewInit,
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  signal,
  viewChild,
} from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { MapConstants } from '@app/core/constants/maps';
import { BaseComponent } from '@app/navigation/base.component';
import { PageParams } from '@app/navigation/page-params';
import { GoogleMapBaseComponent } from '@app/shared/map/google-map-base.component';
import { topmost } from '@app/shared/map/map-markers';
import { PartHeaderComponent } from '@app/shared/ui/header/header.component';
import { DotsSpinnerComponent } from '@app/shared/ui/parts/dots-spinner.component';
import { PartMapDisclaimerComponent } from '@app/shared/ui/parts/map-disclaimer.component';
import { BusStops } from './bus-stops.service';
import { SidePanelComponent } from './side-panel.component';

const images = 'assets/common/img';
const busStopIcons = {
  on: `${images}/detail-map/icon_busstation_on.svg`,
  off: `${images}/detail-map/icon_busstation_off.svg`,
};

/** What the button shows next, in turn. The map begins as a road map. */
const mapTypes = [
  { id: 'satellite', name: MapConstants.typeName.satellite, icon: 'airplane' },
  { id: 'hybrid', name: MapConstants.typeName.hybrid, icon: 'layers' },
  { id: 'roadmap', name: MapConstants.typeName.roadmap, icon: 'route' },
];

/** The surroundings of a property, with the buses from there, or of a shop. */
@Component({
  selector: '[app-detail-map]',
  imports: [
    DotsSpinnerComponent,
    GoogleMapBaseComponent,
    IonButton,
    IonContent,
    IonHeader,
    IonIcon,
    PartHeaderComponent,
    PartMapDisclaimerComponent,
    SidePanelComponent,
  ],
  templateUrl: './detail-map.page.html',
  styleUrls: ['../map-page.css', './detail-map.page.css'],
  providers: [BusStops],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class DetailMapComponent extends BaseComponent implements AfterViewInit {
  readonly params: PageParams<{ lat: string; lon: string; isBus: boolean }> = inject(PageParams);
  /**
   * Provided by this component, so each page has its own instance, which ends with the page.
   */
  protected readonly buses = inject(BusStops);
  private readonly map = viewChild.required(GoogleMapBaseComponent);

  protected readonly isBus = this.params.data.isBus;
  protected readonly zoom = MapConstants.zoom.DEFAULT;
  protected readonly markerUrl = `${images}/common-parts/part-goal-location-setting/icon_marker.svg`;
  /**
   * Position of the type that the next tap brings, not of the one on show: 0 stands for satellite
   * while the road map is still visible.
   */
  private readonly nextType = signal(0);
  protected readonly optionMapType = computed(() => mapTypes[this.nextType()]);

  constructor() {
    super();
    // Created ahead of the icon effect, so that new stops have their markers before their icons
    // are updated.
    effect(() => this.showBusStops());
    effect(() => {
      // Read outside the loop, so that the effect depends on the lit stops even while the list is
      // empty.
      const lit = this.buses.litStops();
      this.buses.stops().forEach((stop, position) => {
        const icon = busStopIcons[lit.has(stop) ? 'on' : 'off'];
        this.map().markers.updateMaker(`${position}`, { icon });
      });
    });
  }

  /**
   * The map is a required view child. Reading it in the constructor would throw, as the view
   * doesn't exist yet.
   */
  ngAfterViewInit(): void {
    const { lat: latitude, lon: longitude } = this.params.data;
    this.map().view.setMapCenter({ latitude, longitude });
    // The id 'center' can't clash with the stops, whose ids are '0', '1' and so on.
    this.map().markers.addSecondaryMarker({
      id: 'center',
      latitude,
      longitude,
      icon: this.markerUrl,
      zIndex: topmost,
      clickable: false,
    });
  }

  protected returnPosition(): void {
    const { lat, lon } = this.params.data;
    // The parameters hold the coordinates as text, hence the conversion. The zoom goes back to the
    // default as well.
    this.map().view.move({ lat: Number(lat), lng: Number(lon) }, this.zoom);
  }

  protected changeMapType(): void {
    // Must come before the update, because optionMapType follows nextType; the other way round,
    // the first tap would skip satellite. The positions run 0, 1, 2, and then (2 + 1) % 3 gives 0
    // again.
    this.map().view.changeSetMapTypeId(this.optionMapType().id);
    this.nextType.update((position) => (position + 1) % mapTypes.length);
  }

  /**
   * Every stop starts with the unlit icon, and the second effect lights those that need it. Using
   * the position as zIndex puts later stops above earlier ones where they overlap.
   */
  private showBusStops(): void {
    this.buses.stops().forEach(({ LAT: latitude, LON: longitude }, position) =>
      this.map().markers.addSecondaryMarker({
        id: `${position}`,
        latitude,
        longitude,
        icon: busStopIcons.off,
        zIndex: position,
        clickable: true,
      }),
    );
  }
}

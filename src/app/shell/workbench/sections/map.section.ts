/*
 * Puts a map on the screen and runs its drawing features from labelled actions. An action gets the
 * map component and calls its parts, such as markers, clusters, routes or areas; the station
 * actions go through the boxes signal or the check marker service instead. After the first render
 * the map is centred, and from then on ticks reported by the service are written back into boxes
 * and noted in events.
 */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  inject,
  signal,
  viewChild,
} from '@angular/core';
import { IonApp } from '@ionic/angular/ion-app';
import { BoxesInViewDirective } from '@app/shared/map/check-marker/boxes-in-view.directive';
import { type CheckMarkerItem, FilterStates } from '@app/shared/map/check-marker/check-marker-item';
import { CustomCheckMarkerService } from '@app/shared/map/check-marker/custom-check-marker.service';
import { PartEkiCheckboxComponent } from '@app/shared/map/check-marker/part-eki-checkbox.component';
import { GoogleMapBaseComponent } from '@app/shared/map/google-map-base.component';
import type { MapLocation } from '@app/shared/map/map.service';
import { MapStyleConstants } from '@app/shared/map/map-styles';

const town: MapLocation = { latitude: 35.678, longitude: 139.722 };

/** The places of the sample world's stations. */
const stations = Array.from({ length: 56 }, (_, index) => ({
  code: String(22001 + index),
  lat: 35.66 + 0.006 * Math.floor(index / 8),
  lng: 139.7 + 0.0075 * (index % 8),
}));

/** More stations than any map shows at once. */
const crowd = Array.from({ length: 800 }, (_, index) => ({
  code: String(30001 + index),
  lat: 35.62 + 0.004 * Math.floor(index / 25),
  lng: 139.66 + 0.005 * (index % 25),
}));

/**
 * Used as a map callback, so index is the position in the list. Indexes 0, 7 and 14 start ticked,
 * while 9, 19 and 29 are disabled; index 49 is both.
 */
const toBox = ({ code, lat, lng }: (typeof stations)[number], index: number): CheckMarkerItem => ({
  lat,
  lng,
  config: {
    type: 'eki',
    code,
    name: `第${index + 1}`,
    checked: index % 7 === 0,
    disable: index % 10 === 9,
  },
});

/** A ring of corners around a place, as GeoJSON writes it. */
const ring = (lng: number, lat: number, size: number) =>
  Array.from({ length: 13 }, (_, index) => {
    // Index 12 completes the full turn and lands on the first corner again, since a GeoJSON ring
    // has to be closed.
    const angle = (index / 12) * 2 * Math.PI;
    // Longitude comes first in GeoJSON. The factor 0.8 is close to the cosine of 35.7 degrees, by
    // which a degree of longitude is shorter than one of latitude here, so the ring looks round.
    return [lng + size * Math.cos(angle), lat + 0.8 * size * Math.sin(angle)];
  });

/**
 * The SVG is encoded because a bare # in a colour would end the data and begin a fragment. The #50
 * added after it is such a fragment and leaves the picture as it is.
 */
const circle = (size: number, colour: string) =>
  `data:image/svg+xml,${encodeURIComponent(
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 20 20"><circle cx="10" cy="10" r="9" fill="${colour}" stroke="white" stroke-width="1.5"/></svg>`,
  )}#${size}`;

const clusterStyles = [
  { width: 50, height: 50, url: circle(50, '#0a727b'), textColor: 'white', textSize: 14 },
  { width: 70, height: 70, url: circle(70, '#c9471d'), textColor: 'white', textSize: 16 },
];

/** The map and everything that lies on it, with the last things that it told. */
@Component({
  selector: 'workbench-map',
  imports: [BoxesInViewDirective, GoogleMapBaseComponent, IonApp],
  providers: [CustomCheckMarkerService],
  templateUrl: './map.section.html',
  styleUrl: './map.section.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class MapSection {
  private readonly checkMarkers = inject(CustomCheckMarkerService);
  /**
   * Throws when read before the view exists, so the constructor waits for the first render.
   */
  protected readonly base = viewChild.required(GoogleMapBaseComponent);
  protected readonly stationBox = PartEkiCheckboxComponent;
  protected readonly boxes = signal<CheckMarkerItem[]>([]);
  private isDrawing = false;
  private isAerial = false;
  private hasOtherLook = false;
  protected readonly events: string[] = [];

  protected readonly actions: [string, (base: GoogleMapBaseComponent) => void][] = [
    ['マーカー', (base) => this.addMarkers(base)],
    ['クラスタ', (base) => this.addClusters(base, 100)],
    ['10,000件', (base) => this.addClusters(base, 10_000)],
    ['1,500個', (base) => this.addManyMarkers(base)],
    [
      '範囲を描く',
      (base) => {
        // Flipped first, so the value says what this press has to bring about: the first starts
        // the drawing, the second completes it.
        this.isDrawing = !this.isDrawing;
        if (this.isDrawing) base.tracing.setDraw();
        else base.tracing.tracingComplete();
      },
    ],
    ['範囲を消す', (base) => base.tracing.clearGeometryList()],
    ['駅', () => this.boxes.set(stations.map(toBox))],
    ['800駅', () => this.boxes.set(crowd.map(toBox))],
    ['選択駅', () => this.checkMarkers.filter$.next(FilterStates.Selected)],
    ['経路', (base) => this.addRoute(base)],
    ['到達圏', (base) => this.addReachableAreas(base)],
    [
      '円',
      (base) =>
        base.areas.showCircleRange(town, { radius: 800, fillColor: '#0097a7', fillOpacity: 0.35 }),
    ],
    ['中心', (base) => base.view.setCenter({ ...town, icon: 'default' })],
    [
      '航空写真',
      (base) => {
        this.isAerial = !this.isAerial;
        base.view.changeMapType(this.isAerial ? 'HYBRID' : 'ROADMAP');
      },
    ],
    [
      '駅の地図',
      (base) => {
        this.hasOtherLook = !this.hasOtherLook;
        const isDark = document.documentElement.classList.contains('ion-palette-dark');
        const [normal, station] = isDark
          ? ([MapStyleConstants.defaultStyleDm, MapStyleConstants.stationMapDm] as const)
          : ([MapStyleConstants.defaultStyle, MapStyleConstants.stationMap] as const);
        base.view.setOptions({ styles: this.hasOtherLook ? station : normal });
      },
    ],
  ];

  constructor() {
    afterNextRender(() => {
      this.base().view.setCenter(town);
      this.checkMarkers.changes$.subscribe(({ code, checked }) => {
        // Copies the ticked box and its config instead of changing them, so that the signal gets
        // new objects; the other boxes keep their identity.
        this.boxes.update((boxes) =>
          boxes.map((box) =>
            box.config.code === code ? { ...box, config: { ...box.config, checked } } : box,
          ),
        );
        this.tell(`tick ${code} ${checked}`);
      });
    });
  }

  protected tell(event: string): void {
    this.events.push(event);
  }

  private addMarkers(base: GoogleMapBaseComponent): void {
    base.markers.clearSecondaryMarkers();
    // The offsets of 2.5 rows and 1.6 columns keep the markers off the station places.
    for (const { code, lat, lng } of stations.slice(0, 3)) {
      base.markers.addSecondaryMarker({
        id: code,
        latitude: lat + 0.015,
        longitude: lng + 0.012,
        content: `<b>${code}</b>`,
        label: { text: code.slice(-1), color: 'white' },
      });
    }
  }

  /** Rooms that gather around five places, all with a count of their own. */
  private addClusters(base: GoogleMapBaseComponent, count: number): void {
    base.markers.clearSecondaryMarkers();
    for (let index = 0; index < count; index++) {
      // The five places are stations 0, 11, 22, 33 and 44, all within the 56 that exist.
      const { lat, lng } = stations[(index % 5) * 11];
      // Each marker turns 2.4 radians further, while the square root slows the growth of the
      // distance, so the markers do not thin out towards the rim. Index 99 lies about 0.002
      // degrees out, index 9999 about 0.02.
      const angle = index * 2.4;
      // The remainder picks both the place and the label, so all rooms of one place carry the same
      // number, from 1 to 5, in invisible text.
      base.markers.createMarker({
        id: `room-${index}`,
        latitude: lat + 0.0002 * Math.sqrt(index) * Math.sin(angle),
        longitude: lng + 0.0002 * Math.sqrt(index) * Math.cos(angle),
        label: { text: String(1 + (index % 5)), color: 'transparent' },
      });
    }
    // Only the clustering call is timed, not the making of the markers. The measure runs from the
    // latest mark of that name, so each press is timed by itself.
    performance.mark('cluster');
    base.clusters.setMarkerCluster(clusterStyles, clusterStyles);
    performance.measure('cluster', 'cluster');
  }

  /** More than any screen shows one by one. */
  private addManyMarkers(base: GoogleMapBaseComponent): void {
    for (let index = 0; index < 1500; index++) {
      base.markers.addSecondaryMarker({
        id: String(index),
        latitude: 35.65 + 0.0015 * Math.floor(index / 40),
        longitude: 139.69 + 0.0018 * (index % 40),
      });
    }
  }

  /** Two areas that overlap, each with a hole. */
  private addReachableAreas({ map }: GoogleMapBaseComponent): void {
    // The centres are 0.017 degrees apart, less than twice the radius of 0.015, so the areas
    // overlap.
    const features = [139.715, 139.732].map((lng) => {
      // The first ring of a GeoJSON polygon is its edge and the next one a hole. The hole reaches
      // up to 35.6882 and the edge to 35.692, so it lies inside.
      const coordinates = [ring(lng, 35.68, 0.015), ring(lng, 35.685, 0.004)];
      return { type: 'Feature', geometry: { type: 'Polygon', coordinates } };
    });
    map.data.addGeoJson({ type: 'FeatureCollection', features });
    map.data.setStyle({ fillColor: '#0097a7', fillOpacity: 0.35, strokeWeight: 1 });
  }

  private addRoute(base: GoogleMapBaseComponent): void {
    base.routes.removeAllRoute();
    const [start, goal] = [stations[9], stations[37]];
    base.routes.setRoute(start, goal, google.maps.TravelMode.WALKING, 0, '#c9471d', 5);
    const places = [stations[9], stations[10], stations[26], stations[27], stations[43]];
    const corners = places.map(({ lat, lng }) => [lng, lat]);
    // Both lines contain corner 2, station 26, so they meet there: one has corners 0 to 2, the
    // other 2 to 4.
    const features = [corners.slice(0, 3), corners.slice(2)].map((coordinates) => ({
      type: 'Feature',
      geometry: { type: 'LineString', coordinates },
    }));
    const shape = { type: 'FeatureCollection', features };
    const reply = { SHAPE: JSON.stringify(shape), TIME: '<b>12</b>分' };
    base.routes.naviTimeSetRoute(reply, start, 1, '#0a727b', 5);
  }
}

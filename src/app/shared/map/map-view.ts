import { Directive, output, type OutputEmitterRef } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { filter, interval, take } from 'rxjs';
import { fitWhenVisible } from './fit-when-visible';
import { MapFrame } from './map-frame';
import type { MapLocation } from './map.service';

/** What the map shows after it has moved: its zoom, its south-west and its north-east corner. */
export interface MapChange {
  zoom: number;
  minLat: number;
  minLong: number;
  maxLat: number;
  maxLong: number;
}

const mapTypes: Partial<Record<string, string>> = {
  SATELLITE: 'satellite',
  HYBRID: 'hybrid',
  ROADMAP: 'roadmap',
};

/** What the map shows, and the reports of its moves and taps. */
@Directive()
export abstract class MapView extends MapFrame {
  readonly mapClicked = output<{ latitude: number; longitude: number }>();
  readonly mapChanged = output<MapChange>();
  readonly mapCenterChangeEvent = output();
  readonly dragendEventEmitter = output();

  private centerPosition?: MapLocation;

  /** The centre's two members are functions. Needs the bounds. */
  getState() {
    const { east, west, north, south } = this.map.getBounds()!.toJSON();
    const center = this.map.getCenter()!;
    return {
      east,
      west,
      north,
      south,
      center: { latitude: () => center.lat(), longitude: () => center.lng() },
      zoom: this.map.getZoom()!,
    };
  }

  move(position: google.maps.LatLng | google.maps.LatLngLiteral, zoom: number): void {
    this.execute(() => {
      this.map.panTo(position);
      this.map.setZoom(zoom);
    });
  }

  setZoom(zoom: number): void {
    this.execute(() => this.map.setZoom(zoom));
  }

  upZoom(): void {
    this.execute(() => this.map.setZoom(this.map.getZoom()! + 1));
  }

  downZoom(): void {
    this.execute(() => this.map.setZoom(this.map.getZoom()! - 1));
  }

  setOptions(options: google.maps.MapOptions): void {
    this.execute(() => this.map.setOptions(options));
  }

  changeMapType(type: string): void {
    const id = mapTypes[type];
    if (id) this.changeSetMapTypeId(id);
  }

  changeSetMapTypeId(id: string): void {
    this.execute(() => this.map.setMapTypeId(id));
  }

  setFitBound(
    bounds: google.maps.LatLngBounds | google.maps.LatLngBoundsLiteral,
    margins: google.maps.Padding = { top: 0, right: 0, bottom: 0, left: 0 },
  ): void {
    this.executeWithBounds(() => fitWhenVisible(this.map, bounds, margins));
  }

  addControl(element: HTMLElement, position?: google.maps.ControlPosition): void {
    this.execute(() =>
      this.map.controls[position ?? google.maps.ControlPosition.RIGHT_TOP].push(element),
    );
  }

  setMapCenter(location: MapLocation): void {
    this.execute(() => {
      this.centerPosition = location;
      this.map.setCenter(this.mapService.toLatLng(location));
      this.emitBoundsChangedEvent();
    });
  }

  /** The position last given to `setMapCenter`. */
  getCenter(): MapLocation | undefined {
    return this.centerPosition;
  }

  /** Where the map's middle is now. */
  officialGetCenter(): google.maps.LatLngLiteral {
    return this.map.getCenter()!.toJSON();
  }

  /** Reports what the map shows without waiting for a move. */
  getScreenLatLng(): void {
    this.executeWithBounds(() => this.reportView());
  }

  addMapCenterChangeEventListner(): void {
    this.execute(() => this.forward('center_changed', this.mapCenterChangeEvent));
  }

  addDragendEventListener(): void {
    this.execute(() => this.forward('dragend', this.dragendEventEmitter));
  }

  protected reportClicksOn(target: google.maps.MVCObject): void {
    google.maps.event.addListener(target, 'click', ({ latLng }: google.maps.MapMouseEvent) =>
      this.emit(this.mapClicked, this.mapService.toLocation(latLng)!),
    );
  }

  protected override start(): void {
    this.reportClicksOn(this.map);
    this.map.addListener('dragstart', () => this.emitBoundsChangedEvent());
    this.map.addListener('zoom_changed', () => this.emitBoundsChangedEvent());
    super.start();
    this.emitBoundsChangedEvent();
  }

  /** Reports the view once the map has come to rest and knows its bounds. */
  private emitBoundsChangedEvent(): void {
    google.maps.event.addListenerOnce(this.map, 'idle', () =>
      interval(500)
        .pipe(
          filter(() => this.mapService.isMapLoaded(this.map)),
          take(1),
          takeUntilDestroyed(this.destroyRef),
        )
        .subscribe(() => this.reportView()),
    );
  }

  private reportView(): void {
    const { east, west, north, south, zoom } = this.getState();
    this.zoom.set(zoom);
    this.emit(this.mapChanged, {
      zoom,
      minLat: south,
      minLong: west,
      maxLat: north,
      maxLong: east,
    });
  }

  private forward(name: string, event: OutputEmitterRef<void>): void {
    this.map.addListener(name, () => this.emit(event, undefined));
  }
}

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
  private reported?: MapChange;
  private readonly forwarded = new Set<string>();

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
    this.execute(() => fitWhenVisible(this.map, bounds, margins));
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
    this.executeWithBounds(() => this.report(this.readView()));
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
    this.map.addListener('idle', () => this.emitBoundsChangedEvent());
    super.start();
  }

  /**
   * Reports the view half a second after the map has come to rest, whoever has moved it. A page that
   * is uncovered has its map rest again as well, but shows what it showed before.
   */
  private emitBoundsChangedEvent(): void {
    interval(500)
      .pipe(
        filter(() => this.mapService.isMapLoaded(this.map)),
        take(1),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe(() => {
        const view = this.readView();
        const { reported } = this;
        const keys = Object.keys(view) as (keyof MapChange)[];
        if (!reported || keys.some((key) => view[key] !== reported[key])) this.report(view);
      });
  }

  private readView(): MapChange {
    const { east, west, north, south, zoom } = this.getState();
    return { zoom, minLat: south, minLong: west, maxLat: north, maxLong: east };
  }

  private report(view: MapChange): void {
    this.reported = view;
    this.zoom.set(view.zoom);
    this.emit(this.mapChanged, view);
  }

  /** Once, however often a page starts again. */
  private forward(name: string, event: OutputEmitterRef<void>): void {
    if (this.forwarded.has(name)) return;
    this.forwarded.add(name);
    this.map.addListener(name, () => this.emit(event, undefined));
  }
}

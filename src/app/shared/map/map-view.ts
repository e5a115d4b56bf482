import { DestroyRef, inject, type OutputEmitterRef } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { filter, interval, take } from 'rxjs';
import { fitWhenVisible } from './fit-when-visible';
import type { GoogleMapBaseComponent } from './google-map-base.component';
import { type MapLocation, MapService } from './map.service';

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
export class MapView {
  private readonly mapService = inject(MapService);
  private readonly destroyRef = inject(DestroyRef);
  private centerPosition?: MapLocation;
  private centerMarker?: google.maps.Marker;
  private reported?: MapChange;
  private readonly forwarded = new Set<string>();

  constructor(private readonly base: GoogleMapBaseComponent) {
    base.execute((map) => {
      this.reportClicksOn(map);
      map.addListener('idle', () => this.emitBoundsChangedEvent());
    });
  }

  /** The centre's two members are functions. Needs the bounds. */
  getState() {
    const { map } = this.base;
    const { east, west, north, south } = map.getBounds()!.toJSON();
    const center = map.getCenter()!;
    return {
      east,
      west,
      north,
      south,
      center: { latitude: () => center.lat(), longitude: () => center.lng() },
      zoom: map.getZoom()!,
    };
  }

  move(position: google.maps.LatLng | google.maps.LatLngLiteral, zoom: number): void {
    this.base.execute((map) => {
      map.panTo(position);
      map.setZoom(zoom);
    });
  }

  setZoom(zoom: number): void {
    this.base.execute((map) => map.setZoom(zoom));
  }

  upZoom(): void {
    this.base.execute((map) => map.setZoom(map.getZoom()! + 1));
  }

  downZoom(): void {
    this.base.execute((map) => map.setZoom(map.getZoom()! - 1));
  }

  setOptions(options: google.maps.MapOptions): void {
    this.base.execute((map) => map.setOptions(options));
  }

  changeMapType(type: string): void {
    const id = mapTypes[type];
    if (id) this.changeSetMapTypeId(id);
  }

  changeSetMapTypeId(id: string): void {
    this.base.execute((map) => map.setMapTypeId(id));
  }

  setFitBound(
    bounds: google.maps.LatLngBounds | google.maps.LatLngBoundsLiteral,
    margins: google.maps.Padding = { top: 0, right: 0, bottom: 0, left: 0 },
  ): void {
    this.base.execute((map) => fitWhenVisible(map, bounds, margins));
  }

  addControl(element: HTMLElement, position?: google.maps.ControlPosition): void {
    this.base.execute((map) =>
      map.controls[position ?? google.maps.ControlPosition.RIGHT_TOP].push(element),
    );
  }

  setMapCenter(location: MapLocation): void {
    this.base.execute((map) => {
      this.centerPosition = location;
      map.setCenter(this.mapService.toLatLng(location));
    });
  }

  /** The position last given to `setMapCenter`. */
  getCenter(): MapLocation | undefined {
    return this.centerPosition;
  }

  /** Pans to a point and marks it. The icon "default" is the standard pin, and none no pin. */
  setCenter({ icon, ...location }: MapLocation & { icon?: string }): void {
    this.base.execute((map) => {
      const position = this.mapService.toLatLng(location);
      if (this.centerMarker?.getPosition()?.equals(position)) return;
      this.mapService.remove(this.centerMarker);
      this.centerMarker = icon
        ? new google.maps.Marker({
            position,
            map,
            icon: icon === 'default' ? undefined : icon,
          })
        : undefined;
      map.panTo(position);
    });
  }

  updateCenterMarker(position: google.maps.LatLng | google.maps.LatLngLiteral): void {
    this.base.execute(() => this.centerMarker?.setPosition(position));
  }

  /** Where the map's middle is now. */
  officialGetCenter(): google.maps.LatLngLiteral {
    return this.base.map.getCenter()!.toJSON();
  }

  /** Reports what the map shows without waiting for a move. */
  getScreenLatLng(): void {
    this.base.executeWithBounds(() => this.report(this.readView()));
  }

  addMapCenterChangeEventListner(): void {
    this.base.execute(() => this.forward('center_changed', this.base.mapCenterChangeEvent));
  }

  addDragendEventListener(): void {
    this.base.execute(() => this.forward('dragend', this.base.dragendEventEmitter));
  }

  /** For areas that lie on the map and take its taps. */
  reportClicksOn(target: google.maps.MVCObject): void {
    google.maps.event.addListener(target, 'click', ({ latLng }: google.maps.MapMouseEvent) =>
      this.base.emit(this.base.mapClicked, this.mapService.toLocation(latLng)!),
    );
  }

  /**
   * Reports the view half a second after the map has come to rest, whoever has moved it. A page that
   * is uncovered has its map rest again as well, but shows what it showed before.
   */
  private emitBoundsChangedEvent(): void {
    interval(500)
      .pipe(
        filter(() => this.mapService.isMapLoaded(this.base.map)),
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
    this.base.zoom.set(view.zoom);
    this.base.emit(this.base.mapChanged, view);
  }

  /** Once, however often a page starts again. */
  private forward(name: string, event: OutputEmitterRef<void>): void {
    if (this.forwarded.has(name)) return;
    this.forwarded.add(name);
    this.base.map.addListener(name, () => this.base.emit(event, undefined));
  }
}

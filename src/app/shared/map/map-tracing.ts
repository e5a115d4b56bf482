import { inject } from '@angular/core';
import { ModalAlertComponent } from '@app/shared/ui/dialog/alert.modal';
import { ModalService } from '@app/shared/ui/dialog/modal.service';
import type { GoogleMapBaseComponent } from './google-map-base.component';
import type { MarkerRecord } from './map-markers';

/** The outline and the filled area of what was drawn with a finger. */
export interface DrawnArea {
  polyline: google.maps.Polyline;
  polygon: google.maps.Polygon;
}

const maxAreas = 2;
const maxPoints = 16;
const outline = { strokeColor: '#26a8cd', strokeOpacity: 0.8, strokeWeight: 2 };
const filling = { fillColor: '#0097a7', fillOpacity: 0.35 };

/** Keeps at most so many points, spread over the whole stroke. */
export const simplifyPolygons = <P>(points: P[], max: number): P[] => {
  const step = Math.max(Math.ceil(points.length / max), 1);
  return points.filter((_, index) => index % step === 0);
};

/** Areas that are drawn with a finger on the fixed map. */
export class MapTracing {
  geometryList: readonly DrawnArea[] = [];
  /** The markers inside the areas, as `getContainsLocation` found them. */
  traceList: MarkerRecord[] = [];
  private readonly modalService = inject(ModalService);
  /** The outline that follows the finger. */
  private trace?: google.maps.Polyline;
  private drawingListeners: google.maps.MapsEventListener[] = [];
  private isRefusing = false;

  constructor(private readonly base: GoogleMapBaseComponent) {}

  /** Drawing mode: the map stays where it is and the finger draws. */
  setDraw(): void {
    this.base.execute((map) => {
      this.traceunEnable();
      map.setOptions({ draggable: false, clickableIcons: false });
      this.drawingListeners = this.drawOn(map);
    });
  }

  /** Ends drawing mode and leaves the areas as they are: no other begins on them any more. */
  tracingComplete(): void {
    this.base.execute(() => {
      for (const { polyline, polygon } of this.geometryList) {
        google.maps.event.clearInstanceListeners(polyline);
        google.maps.event.clearInstanceListeners(polygon);
      }
      this.traceunEnable();
    });
  }

  traceunEnable(): void {
    this.base.execute((map) => {
      map.setOptions({ draggable: true, clickableIcons: false });
      this.drawingListeners.forEach((listener) => listener.remove());
      this.drawingListeners = [];
    });
  }

  clearGeometryList(): void {
    this.base.execute(() => {
      for (const { polyline, polygon } of this.geometryList) {
        polyline.setMap(null);
        polygon.setMap(null);
      }
      this.geometryList = [];
    });
  }

  /** Draws a stored area. */
  getPolylineGon(points: google.maps.LatLngLiteral[]): void {
    this.base.execute((map) => {
      const polygon = new google.maps.Polygon({
        paths: points,
        map,
        ...filling,
        strokeWeight: 0,
      });
      const path = [...points, points[0]];
      const polyline = new google.maps.Polyline({ path, map, ...outline });
      this.geometryList = [...this.geometryList, { polyline, polygon }];
      this.getContainsLocation();
    });
  }

  /** Finds the markers inside the drawn areas and reports the areas again. */
  getContainsLocation(): void {
    this.base.execute(() => {
      const found = new Set<string>();
      this.traceList = this.base.markers.secondaryMarkers.filter(({ id, marker }) => {
        const isInside = this.geometryList.some(({ polygon }) =>
          google.maps.geometry.poly.containsLocation(marker.getPosition()!, polygon),
        );
        return isInside && !found.has(id) && found.add(id);
      });
      this.reportAreas();
    });
  }

  private drawOn(target: google.maps.MVCObject): google.maps.MapsEventListener[] {
    type Position = google.maps.MapMouseEvent;
    return [
      target.addListener('mousedown', ({ latLng }: Position) => this.startDrawing(latLng!)),
      target.addListener('mousemove', ({ latLng }: Position) =>
        this.trace?.getPath().push(latLng!),
      ),
      target.addListener('mouseup', () => this.endDrawing()),
    ];
  }

  private startDrawing(start: google.maps.LatLng): void {
    if (this.geometryList.length >= maxAreas) return this.refuse();
    // Let go beside the map, the last stroke may have had no end.
    this.trace?.setMap(null);
    // The outline lies under the finger: clickable, it would take the moves from the map.
    const options = { path: [start], map: this.base.map, clickable: false, ...outline };
    this.trace = new google.maps.Polyline(options);
  }

  /** Closes the outline and makes it an area. A tap leaves nothing. */
  private endDrawing(): void {
    const polyline = this.trace;
    if (!polyline) return;
    this.trace = undefined;
    const stroke = polyline.getPath().getArray();
    const points = simplifyPolygons([...stroke, stroke[0]], maxPoints);
    if (points.length < 3) return polyline.setMap(null);
    polyline.setPath(points);
    const polygon = new google.maps.Polygon({
      paths: points,
      map: this.base.map,
      ...outline,
      ...filling,
    });
    this.drawOn(polygon);
    this.geometryList = [...this.geometryList, { polyline, polygon }];
    this.reportAreas();
  }

  /** One alert at a time, however often the finger tries. */
  private refuse(): void {
    if (this.isRefusing) return;
    this.isRefusing = true;
    this.base.inZone(() =>
      this.modalService
        .open(ModalAlertComponent, {
          data: { content: 'なぞれる範囲は2つまでです。' },
          hideMask: true,
        })
        .afterClosed.subscribe(() => (this.isRefusing = false)),
    );
  }

  private reportAreas(): void {
    this.base.emit(this.base.traceEnd, { geometryList: this.geometryList });
  }
}

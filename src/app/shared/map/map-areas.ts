import { inject } from '@angular/core';
import { type Observable, ReplaySubject } from 'rxjs';
import type { GoogleMapBaseComponent } from './google-map-base.component';
import { type MapLocation, MapService, type RangeOptions } from './map.service';

export interface ShownRangeOptions extends RangeOptions {
  /** Whether the range that was there before stays on the map. */
  isLeavePrePolygon?: boolean;
}

type Ring = [latitude: number, longitude: number][];

/** The middle of a polygon, weighted by area, together with that area. */
const middleOf = ([ring]: Ring[]) => {
  // Counted from a corner: products of whole coordinates would swallow the size of a town.
  const [[latitude, longitude]] = ring;
  let [area, down, right] = [0, 0, 0];
  ring.slice(1).forEach((corner, index) => {
    const [x1, y1] = [ring[index][0] - latitude, ring[index][1] - longitude];
    const [x2, y2] = [corner[0] - latitude, corner[1] - longitude];
    const part = x1 * y2 - x2 * y1;
    area += part;
    down += (x1 + x2) * part;
    right += (y1 + y2) * part;
  });
  return {
    area: Math.abs(area),
    latitude: latitude + down / (3 * area),
    longitude: longitude + right / (3 * area),
  };
};

/** Ranges around places, and which points lie in them. */
export class MapAreas {
  private readonly mapService = inject(MapService);
  private range?: google.maps.Polygon;
  private circleRange?: google.maps.Circle;

  constructor(private readonly base: GoogleMapBaseComponent) {}

  showRange(points: MapLocation[], options: ShownRangeOptions = {}): void {
    this.base.execute((map) => {
      if (!options.isLeavePrePolygon) this.mapService.remove(this.range);
      this.range = this.mapService.createPolygon(map, points, options);
      if (this.range) this.base.view.reportClicksOn(this.range);
    });
  }

  showCircleRange(center: MapLocation, options: google.maps.CircleOptions): void {
    this.base.execute((map) => {
      this.mapService.remove(this.circleRange);
      this.circleRange = this.mapService.createCircle(map, center, { ...options });
      this.base.view.reportClicksOn(this.circleRange);
    });
  }

  removeCircleRange(): void {
    this.base.execute(() => this.mapService.remove(this.circleRange));
  }

  /** Centres the map where two areas overlap; where they don't, the map stays. */
  setCenterFromIntersection(area1: MapLocation[], area2: MapLocation[], icon?: string): void {
    void this.findOverlap(area1, area2).then((center) => {
      if (center) this.base.view.setCenter({ ...center, icon });
    });
  }

  /** The middle of what two areas have in common, weighted by size; nothing when they are apart. */
  async findOverlap(
    area1: MapLocation[],
    area2: MapLocation[],
  ): Promise<{ latitude: number; longitude: number } | undefined> {
    const ring = (area: MapLocation[]): Ring =>
      area.map(({ latitude, longitude }) => [Number(latitude), Number(longitude)]);
    const { default: clipping } = await import('polygon-clipping');
    const parts = clipping.intersection([ring(area1)], [ring(area2)]).map(middleOf);
    const area = parts.reduce((sum, part) => sum + part.area, 0);
    if (!area) return undefined;
    const mean = (key: 'latitude' | 'longitude') =>
      parts.reduce((sum, part) => sum + part[key] * part.area, 0) / area;
    return { latitude: mean('latitude'), longitude: mean('longitude') };
  }

  /**
   * The points that lie inside the polygon. While the map is still loading the list is empty, and
   * fills later.
   */
  getContaionLocation<P extends MapLocation>(points: P[], polygonPoints: MapLocation[]): P[] {
    const inside: P[] = [];
    this.testAgainst(polygonPoints, (isInside) => inside.push(...points.filter(isInside)));
    return inside;
  }

  /** Delivers once, also to those who subscribe later, the keys whose point lies inside. */
  getContainedLocationKeys(
    pointsByKey: Record<string, MapLocation>,
    polygonPoints: MapLocation[],
  ): Observable<string[]> {
    const keys = new ReplaySubject<string[]>(1);
    this.testAgainst(polygonPoints, (isInside) =>
      keys.next(Object.keys(pointsByKey).filter((key) => isInside(pointsByKey[key]))),
    );
    return keys;
  }

  /** Tells of points whether they lie inside. Needs the map. */
  pointTest(polygonPoints: MapLocation[]): (point: MapLocation) => boolean {
    const paths = polygonPoints.map((point) => this.mapService.toLatLng(point));
    const polygon = new google.maps.Polygon({ paths });
    return (point) =>
      google.maps.geometry.poly.containsLocation(this.mapService.toLatLng(point), polygon);
  }

  private testAgainst(
    polygonPoints: MapLocation[],
    test: (isInside: (point: MapLocation) => boolean) => void,
  ): void {
    this.base.execute(() => test(this.pointTest(polygonPoints)));
  }
}

import { Injectable } from '@angular/core';
import { fitWhenVisible } from './fit-when-visible';

/** A point as the app's records write it. Replies of the remote side bring texts. */
export interface MapLocation {
  latitude: number | string;
  longitude: number | string;
}

export interface RangeOptions extends google.maps.PolygonOptions {
  /** Whether the view stays where it is instead of fitting itself to the range. */
  isNoFitBound?: boolean;
}

/** Converts points, makes shapes that the view fits itself to, and waits for maps. */
@Injectable({ providedIn: 'root' })
export class MapService {
  toLatLng(location: MapLocation): google.maps.LatLng;
  toLatLng(location?: MapLocation | null): google.maps.LatLng | undefined;
  toLatLng(location?: MapLocation | null): google.maps.LatLng | undefined {
    return location
      ? new google.maps.LatLng(Number(location.latitude), Number(location.longitude))
      : undefined;
  }

  toLocation(
    position?: google.maps.LatLng | null,
  ): { latitude: number; longitude: number } | undefined {
    return position ? { latitude: position.lat(), longitude: position.lng() } : undefined;
  }

  getBounds(polygon: google.maps.Polygon): google.maps.LatLngBounds {
    const bounds = new google.maps.LatLngBounds();
    polygon.getPath()?.forEach((point) => bounds.extend(point));
    return bounds;
  }

  fitBounds(map: google.maps.Map, bounds?: google.maps.LatLngBounds | null): void {
    if (bounds) fitWhenVisible(map, bounds);
  }

  remove(overlay?: { setMap(map: null): void } | null): void {
    overlay?.setMap(null);
  }

  createPolygon(
    map: google.maps.Map,
    points: MapLocation[],
    options: RangeOptions = {},
  ): google.maps.Polygon | undefined {
    if (!points.length) return undefined;
    if (!options.strokeColor) options.strokeOpacity = 0;
    const paths = points.map((point) => this.toLatLng(point));
    return this.createGMapPolygon({ paths, ...options, map: options.map ?? map });
  }

  createGMapPolygon(options: RangeOptions & { map: google.maps.Map }): google.maps.Polygon {
    const polygon = new google.maps.Polygon(options);
    if (!options.isNoFitBound) this.fitBounds(options.map, this.getBounds(polygon));
    return polygon;
  }

  createCircle(
    map: google.maps.Map,
    center: MapLocation,
    options: google.maps.CircleOptions,
  ): google.maps.Circle {
    const position = this.toLatLng(center);
    const circle = new google.maps.Circle({ center: position, map, ...options, strokeWeight: 0 });
    this.fitBounds(map, circle.getBounds());
    return circle;
  }

  isMapLoaded(map?: google.maps.Map | null): boolean {
    return !!map?.getBounds();
  }

  /** Runs the function now when the map has bounds, else at its next rest. */
  execute(map: google.maps.Map, run: () => void): void {
    if (this.isMapLoaded(map)) run();
    else this.executeOnLoad(map, run);
  }

  executeOnLoad(map: google.maps.Map, run: () => void): void {
    google.maps.event.addListenerOnce(map, 'idle', run);
  }
}

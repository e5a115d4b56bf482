/*
 * Keeps up to five markers per layer around a room and remembers which layers are switched on. The
 * markers of a layer have fixed ids, so replace can clear the former ones and toggle can show or
 * hide them without a list of what was drawn. Hidden layers get their markers too, which lets
 * toggle show them without a new request.
 */
import { signal } from '@angular/core';
import type { GoogleMapBaseComponent } from '@app/shared/map/google-map-base.component';

export type Layer = 'bus' | 'convini' | 'super';
type Point = Record<'lat' | 'lon', string>;

const folder = 'assets/common/img/common-parts/bukken-list/';
const icons: Record<Layer, string> = {
  bus: `${folder}icon_bus_stop.svg`,
  convini: `${folder}icon_convenience_store.svg`,
  super: `${folder}icon_super_market.svg`,
};
const most = 5;
/**
 * For 'bus' these are bus0 to bus4, the same ids that replace gives by rank.
 */
const idsOf = (layer: Layer) => Array.from({ length: most }, (_, rank) => `${layer}${rank}`);
const toLatLng = ({ lat, lon }: Point) => new google.maps.LatLng(Number(lat), Number(lon));

/** Shops and bus stops around a room. What the user has switched on stays on from room to room. */
export class NearbyPlaces {
  readonly shown = signal<ReadonlySet<Layer>>(new Set());

  toggle(map: GoogleMapBaseComponent, layer: Layer): void {
    // A copy, because a signal takes the same Set object for no change. delete gives false when
    // the layer was off, and then it is added.
    const shown = new Set(this.shown());
    if (!shown.delete(layer)) shown.add(layer);
    this.shown.set(shown);
    idsOf(layer).forEach((id) =>
      shown.has(layer) ? map.markers.showMarker(id) : map.markers.clearMarker(id),
    );
  }

  /** Puts the nearest of the places in place of those that were there. */
  replace(map: GoogleMapBaseComponent, layer: Layer, places: readonly Point[], room: Point): void {
    // Comes before the check for an empty list, so a room with nothing around it does not keep the
    // markers of the last one.
    map.markers.clearPartSecondaryMarkers(idsOf(layer));
    if (!places.length) return;
    map.execute(() => {
      const { computeDistanceBetween } = google.maps.geometry.spherical;
      const start = toLatLng(room);
      places
        .map((place) => ({ place, distance: computeDistanceBetween(start, toLatLng(place)) }))
        .sort((one, other) => one.distance - other.distance)
        .slice(0, most)
        .forEach(({ place: { lat: latitude, lon: longitude } }, rank) =>
          map.markers.addSecondaryMarker({
            id: `${layer}${rank}`,
            latitude,
            longitude,
            zIndex: rank,
            icon: icons[layer],
            clickable: false,
            visible: this.shown().has(layer),
          }),
        );
    });
  }
}

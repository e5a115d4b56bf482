/*
 * Draws routes on the map, each with a popup. A route comes either from findRoute, drawn by a
 * DirectionsRenderer, or as ready GeoJSON, drawn by the map's data layer; both ways end in
 * showPopup. What was drawn is kept in three lists, so that removeAllRoute can take it off again
 * and zoom changes can hide or show the popups.
 */
import { findRoute } from './find-route';
import type { GoogleMapBaseComponent } from './google-map-base.component';
import { MapPopupOverlay } from './map-popup-overlay';
import { createBox, type MapText } from './map-text';

/** Below this zoom the popups of a route would cover it. */
const leastPopupZoom = 10;

interface RouteShape {
  type: string;
  /**
   * GeoJSON puts longitude before latitude, so a point's index 1 is its lat.
   */
  features: { geometry: { coordinates: [lng: number, lat: number][] } }[];
}

/** What the app's own route service answers: GeoJSON as text, and the time as text. */
export interface RouteReply {
  SHAPE: string;
  TIME: string;
}

/** Routes with a popup on each. */
export class MapRoutes {
  /**
   * The slot is the caller's popupIndex, so there may be gaps; filter and forEach pass over them.
   */
  private routePopup: MapPopupOverlay[] = [];
  private directionsRendererArray: google.maps.DirectionsRenderer[] = [];
  private features: google.maps.Data.Feature[][] = [];
  /** Counts removals: an answer that was asked for before one comes too late. */
  private removals = 0;

  constructor(private readonly base: GoogleMapBaseComponent) {
    base.execute((map) => map.addListener('zoom_changed', () => this.toggleRoutePopup()));
  }

  /** Draws the way that the map service finds. False when there is none, or it isn't wanted any more. */
  setRoute(
    origin: google.maps.LatLngLiteral,
    destination: google.maps.LatLngLiteral,
    travelMode: google.maps.TravelMode,
    popupIndex = 0,
    strokeColor?: string,
    strokeWeight?: number,
    formatter?: (duration: string, distance: string, bounds: google.maps.LatLngBounds) => MapText,
  ): Promise<boolean> {
    // Taken before any waiting: if removeAllRoute raises the count from 0 to 1 while the answer is
    // under way, the two differ and nothing is drawn.
    const { removals } = this;
    const draw = async () => {
      const route = await findRoute(origin, destination, travelMode);
      if (!route || removals !== this.removals) return false;
      const { directions, duration, distance, bounds, middle } = route;
      this.base.inZone(() => {
        const text = formatter?.(duration, `約${distance}`, bounds) ?? duration;
        const renderer = new google.maps.DirectionsRenderer({
          map: this.base.map,
          directions,
          suppressMarkers: true,
          preserveViewport: true,
          polylineOptions: { strokeColor, strokeWeight },
        });
        this.directionsRendererArray.push(renderer);
        this.showPopup(popupIndex, middle, text);
      });
      return true;
    };
    return new Promise((resolve) => this.base.execute(() => resolve(draw())));
  }

  /** Draws a way that the app's own route service has found. */
  naviTimeSetRoute(
    route: RouteReply,
    fallback: google.maps.LatLngLiteral,
    popupIndex = 0,
    strokeColor?: string,
    strokeWeight?: number,
    formatter?: (bounds: google.maps.LatLngBounds) => MapText,
  ): void {
    // Parsed before the wait for the map, so malformed text throws straight to the caller.
    const shape = JSON.parse(route.SHAPE) as RouteShape;
    this.base.execute((map) => {
      const features = map.data.addGeoJson(shape);
      const bounds = new google.maps.LatLngBounds();
      for (const feature of features) {
        // The data layer has one style for all its features, so each feature carries its own
        // colour and weight for the style function to read.
        feature.setProperty('strokeColor', strokeColor);
        feature.setProperty('strokeWeight', strokeWeight);
        feature.getGeometry()?.forEachLatLng((position) => bounds.extend(position));
      }
      this.features.push(features);
      map.data.setStyle((feature) => ({
        strokeColor: feature.getProperty('strokeColor') as string,
        strokeWeight: feature.getProperty('strokeWeight') as number,
      }));
      // The middle is counted in points, not in distance; with no features or no points the popup
      // goes to the fallback.
      const line = middleOf(shape.features)?.geometry.coordinates;
      const point = line && middleOf(line);
      const anchor = new google.maps.LatLng(point ? { lat: point[1], lng: point[0] } : fallback);
      this.showPopup(popupIndex, anchor, formatter?.(bounds) ?? route.TIME);
    });
  }

  removeAllRoute(): void {
    // Counted at once, outside execute, so that a removal outdates pending answers even before the
    // map is there.
    this.removals++;
    this.base.execute((map) => {
      this.directionsRendererArray.forEach((renderer) => renderer.setMap(null));
      this.features.flat().forEach((feature) => map.data.remove(feature));
      this.routePopup.forEach((popup) => popup.setMap(null));
      this.directionsRendererArray = [];
      this.features = [];
      this.routePopup = [];
      map.data.setStyle({});
    });
  }

  private toggleRoutePopup(): void {
    const isNear = this.base.map.getZoom()! >= leastPopupZoom;
    // Touches only popups whose state has to change: at zoom 9 those on the map come off, at 10
    // those off it return.
    this.routePopup
      .filter((popup) => !!popup.getMap() !== isNear)
      .forEach((popup) => popup.setMap(isNear ? this.base.map : null));
  }

  private showPopup(index: number, position: google.maps.LatLng, text: MapText): void {
    const popup = new MapPopupOverlay(position, createBox(text));
    this.routePopup[index] = popup;
    popup.setMap(this.base.map);
  }
}

/**
 * Of five entries it takes index 2, of four also index 2; an empty list gives undefined.
 */
const middleOf = <T>(list: T[]): T | undefined => list[Math.floor(list.length / 2)];

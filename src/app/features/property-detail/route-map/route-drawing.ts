/*
 * Draws a route on a map and takes it off again, either as directions from Google or as a GeoJSON
 * shape from the app's own service. Each change runs inside `execute` of the map component. What
 * is drawn is remembered here, so `remove` must come before the next route; the pins belong to the
 * caller and stay.
 */
import type { RouteInfo } from '@app/core/model/surroundings';
import type { FoundRoute } from '@app/shared/map/find-route';
import type { GoogleMapBaseComponent } from '@app/shared/map/google-map-base.component';

const strokeColor = '#ff0000';
/** Room for the buttons, the pins and the window at the start. */
const margins = { top: 156, right: 48, bottom: 48, left: 48 };

const createLabel = (text: string): HTMLElement => {
  const label = document.createElement('div');
  Object.assign(label.style, { height: '30px', lineHeight: '30px', whiteSpace: 'nowrap' });
  // Set as text, so signs such as "<" show as they are and are not read as markup.
  label.textContent = text;
  return label;
};

/** One way at a time on a map, whichever service has found it. */
export class RouteDrawing {
  private features: google.maps.Data.Feature[] = [];
  private renderer?: google.maps.DirectionsRenderer;

  constructor(private readonly base: GoogleMapBaseComponent) {}

  fit(...points: google.maps.LatLngLiteral[]): void {
    this.base.execute(() => {
      const bounds = new google.maps.LatLngBounds();
      points.forEach((point) => bounds.extend(point));
      this.base.view.setFitBound(bounds, margins);
    });
  }

  /** Opens a window above the marker. */
  label(text: string, markerId: string): void {
    this.base.execute(() => {
      const record = this.base.markers.getMarker(markerId);
      // Without a marker of that id no window opens, so the pins must be added first.
      if (record) this.base.markers.showInfo(createLabel(text), record.marker);
    });
  }

  drawDirections({ directions, bounds }: FoundRoute): void {
    this.base.execute((map) => {
      // The page has its own pins, and the view is set below with margins that the renderer would
      // not keep.
      this.renderer = new google.maps.DirectionsRenderer({
        map,
        directions,
        suppressMarkers: true,
        preserveViewport: true,
        polylineOptions: { strokeColor },
      });
      this.base.view.setFitBound(bounds, margins);
    });
  }

  drawShape({ SHAPE }: RouteInfo): void {
    // Parsed before the map is touched: text that is not JSON throws here and leaves the map as it
    // was.
    const shape = JSON.parse(SHAPE) as object;
    this.base.execute(({ data }) => {
      data.setStyle({ strokeColor });
      // Kept because the data layer removes features one by one, by reference.
      this.features = data.addGeoJson(shape);
    });
  }

  /**
   * Clears both kinds of route and the window, whichever was drawn. Calling it with nothing drawn
   * is fine, as on the first drawing.
   */
  remove(): void {
    this.base.execute(({ data }) => {
      this.base.markers.hideInfo();
      this.renderer?.setMap(null);
      this.renderer = undefined;
      this.features.forEach((feature) => data.remove(feature));
      this.features = [];
    });
  }
}

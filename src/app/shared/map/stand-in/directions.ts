/*
 * Makes up routes between two positions without asking a server, and draws a route on a map. The
 * service lays a path of street-like steps, derives length, time and bounds from it, and hands the
 * result to ask as a promise that is already resolved. The renderer keeps its options between
 * calls and redraws its one line from them at every change.
 */
import { computeDistanceBetween, LatLng, LatLngBounds, toLatLng } from './geometry';
import { MVCObject } from './mvc';
import { ask } from './service';
import { Polyline } from './shapes';

/** The two travel modes that the app asks for. */
export const travelModes = {
  DRIVING: 'DRIVING' as google.maps.TravelMode.DRIVING,
  WALKING: 'WALKING' as google.maps.TravelMode.WALKING,
};

/**
 * 80 m a minute is 4.8 km/h. A mode that is missing here goes at walking speed in findRoute.
 */
const metresPerMinute: Partial<Record<string, number>> = { DRIVING: 400, WALKING: 80 };
const longestRoute = 2_000_000;

const distanceText = (metres: number) =>
  metres < 1000 ? `${Math.round(metres)} m` : `${(metres / 1000).toFixed(1)} km`;

const durationText = (minutes: number) =>
  minutes < 60 ? `${minutes} 分` : `${Math.floor(minutes / 60)} 時間 ${minutes % 60} 分`;

/** Goes by streets that run east and north: in up to eight steps, each with one corner. */
const findPath = (from: LatLng, to: LatLng): LatLng[] => {
  // One step for each started 100 m, so 250 m gives 3. The lower limit of 1 keeps the division in
  // at from being by zero when both ends are the same.
  const steps = Math.min(Math.max(Math.ceil(computeDistanceBetween(from, to) / 100), 1), 8);
  const at = (start: number, end: number, step: number) => start + ((end - start) * step) / steps;
  const path = [from];
  for (let step = 1; step <= steps; step++) {
    const lng = at(from.lng(), to.lng(), step);
    // East first on the old latitude, then north, so the path has 2 * steps + 1 points.
    path.push(
      new LatLng(at(from.lat(), to.lat(), step - 1), lng),
      new LatLng(at(from.lat(), to.lat(), step), lng),
    );
  }
  return path;
};

const findRoute = ({ origin, destination, travelMode }: google.maps.DirectionsRequest) => {
  const path = findPath(toLatLng(origin as LatLng), toLatLng(destination as LatLng));
  // Without its first point the list is shifted by one: path[index] is the point before.
  const length = path
    .slice(1)
    .reduce((sum, point, index) => sum + computeDistanceBetween(path[index], point), 0);
  if (length > longestRoute) return undefined;
  // Rounded up: 1000 m on foot take 12.5, so 13 minutes, and the value below is 780 seconds.
  const minutes = Math.ceil(length / (metresPerMinute[travelMode] ?? 80));
  const bounds = new LatLngBounds();
  path.forEach((point) => bounds.extend(point));
  const leg = {
    distance: { text: distanceText(length), value: Math.round(length) },
    duration: { text: durationText(minutes), value: minutes * 60 },
  };
  const route = { legs: [leg], overview_path: path, bounds };
  return { routes: [route] } as unknown as google.maps.DirectionsResult;
};

export class DirectionsService {
  route(
    request: google.maps.DirectionsRequest,
    callback?: (
      result: google.maps.DirectionsResult | null,
      status: google.maps.DirectionsStatusString,
    ) => void,
  ): Promise<google.maps.DirectionsResult> {
    return ask(Promise.resolve(findRoute(request)), (result, status) => callback?.(result, status));
  }
}

/** Draws a route as a line, and fits the view to it unless told not to. */
export class DirectionsRenderer extends MVCObject {
  private readonly line = new Polyline({ strokeColor: '#4285f4', strokeWeight: 5 });
  private readonly options: google.maps.DirectionsRendererOptions = {};

  constructor(options?: google.maps.DirectionsRendererOptions | null) {
    super();
    this.setOptions(options ?? null);
  }

  setOptions(options: google.maps.DirectionsRendererOptions | null): void {
    // Merges, so setMap and setDirections leave the other options as they were; null changes
    // nothing and only redraws.
    Object.assign(this.options, options);
    const { map, directions, polylineOptions, preserveViewport } = this.options;
    const route = directions?.routes[0];
    // The map comes after the spread, so polylineOptions cannot put the line elsewhere.
    this.line.setOptions({ ...polylineOptions, map: map ?? null });
    this.line.setPath(route?.overview_path ?? []);
    if (map && route && !preserveViewport) map.fitBounds(route.bounds);
  }

  setMap(map: google.maps.Map | null): void {
    this.setOptions({ map });
  }

  setDirections(directions: google.maps.DirectionsResult | null): void {
    this.setOptions({ directions });
  }
}

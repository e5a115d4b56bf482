export interface FoundRoute {
  /** For a `DirectionsRenderer`, which draws the way. */
  directions: google.maps.DirectionsResult;
  /** Such as "14 分" and "1.1 km". */
  duration: string;
  distance: string;
  bounds: google.maps.LatLngBounds;
  /** About halfway. */
  middle: google.maps.LatLng;
}

/** The one place that asks the map service for a way. Nothing when there is none. */
export const findRoute = async (
  origin: google.maps.LatLngLiteral,
  destination: google.maps.LatLngLiteral,
  travelMode: google.maps.TravelMode,
): Promise<FoundRoute | undefined> => {
  try {
    const service = new google.maps.DirectionsService();
    const directions = await service.route({ origin, destination, travelMode });
    const [{ legs, bounds, overview_path: path }] = directions.routes;
    return {
      directions,
      duration: legs[0].duration?.text ?? '',
      distance: legs[0].distance?.text ?? '',
      bounds,
      middle: path[Math.min(Math.round(path.length / 2), path.length - 1)],
    };
  } catch {
    return undefined;
  }
};

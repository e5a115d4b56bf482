type Degrees = string | number | null | undefined;

/** Where a record lies; nothing when it doesn't tell. Japan is far from where the lines of 0 degrees meet. */
export const positionOf = (lat: Degrees, lng: Degrees): google.maps.LatLngLiteral | null =>
  Number(lat) && Number(lng) ? { lat: Number(lat), lng: Number(lng) } : null;

/** A position as requests take it. */
export const textOfPosition = ({ lat, lng }: google.maps.LatLngLiteral): string => `${lat},${lng}`;

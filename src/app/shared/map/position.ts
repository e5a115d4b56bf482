type Degrees = string | number | null | undefined;

/** Where a record lies; nothing when it doesn't tell, which would read as a place in the sea. */
export const positionOf = (lat: Degrees, lng: Degrees): google.maps.LatLngLiteral | null =>
  Number(lat) && Number(lng) ? { lat: Number(lat), lng: Number(lng) } : null;

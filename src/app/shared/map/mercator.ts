/** A place on the flat world map, which is 256 pixels wide and high at zoom 0. */
export interface WorldPoint {
  x: number;
  y: number;
}

export const worldSize = 256;

/** Web Mercator, the projection of the map service and of its stand-in. */
export const toWorld = (lat: number, lng: number): WorldPoint => {
  const sine = Math.min(Math.max(Math.sin((lat * Math.PI) / 180), -0.9999), 0.9999);
  return {
    x: worldSize * (0.5 + lng / 360),
    y: worldSize * (0.5 - Math.log((1 + sine) / (1 - sine)) / (4 * Math.PI)),
  };
};

/** Rounded to a tenth of a millimetre, so that a position comes back as the number it was. */
const round = (degrees: number) => Math.round(degrees * 1e9) / 1e9;

export const fromWorld = ({ x, y }: WorldPoint): google.maps.LatLngLiteral => ({
  lat: round((Math.atan(Math.sinh(Math.PI * (1 - (2 * y) / worldSize))) * 180) / Math.PI),
  lng: round((x / worldSize - 0.5) * 360),
});

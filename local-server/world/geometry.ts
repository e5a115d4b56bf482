import type { Position } from './world';

/** The earth as the sample world knows it: flat within a town. */
const metresPerDegree = 111_111;

const metresPerDegreeEast = (lat: number) => metresPerDegree * Math.cos((lat * Math.PI) / 180);

const round = (degrees: number) => Number(degrees.toFixed(6));

export const at = (lat: number, lon: number): Position => ({ lat: round(lat), lon: round(lon) });

export const moved = ({ lat, lon }: Position, north: number, east: number): Position =>
  at(lat + north / metresPerDegree, lon + east / metresPerDegreeEast(lat));

/** Whole metres, so that equal ways stay equal whatever the rounding of degrees. */
export const metres = (from: Position, to: Position): number =>
  Math.round(
    Math.hypot(
      (to.lat - from.lat) * metresPerDegree,
      (to.lon - from.lon) * metresPerDegreeEast((from.lat + to.lat) / 2),
    ),
  );

/** Nearest first; equally near ones keep their order. */
export const byDistance = <T extends Position>(places: readonly T[], from: Position): T[] =>
  places
    .map((place) => ({ place, way: metres(from, place) }))
    .sort((one, other) => one.way - other.way)
    .map(({ place }) => place);

export const circle = (centre: Position, radius: number, points: number): Position[] =>
  Array.from({ length: points }, (_, index) => {
    const angle = (2 * Math.PI * index) / points;
    return moved(centre, radius * Math.cos(angle), radius * Math.sin(angle));
  });

/** Counts the sides that a line from the point to the east crosses. */
export const isInside = ({ lat, lon }: Position, outline: readonly Position[]): boolean =>
  outline.filter((one, index) => {
    const other = outline[(index + 1) % outline.length];
    return (
      one.lat > lat !== other.lat > lat &&
      lon < one.lon + ((lat - one.lat) / (other.lat - one.lat)) * (other.lon - one.lon)
    );
  }).length %
    2 ===
  1;

export const boxOf =
  (latMin: number, latMax: number, lonMin: number, lonMax: number) =>
  ({ lat, lon }: Position): boolean =>
    lat >= latMin && lat <= latMax && lon >= lonMin && lon <= lonMax;

/** A position as requests write it: latitude and longitude, parted by a comma or a blank. */
export const readPosition = (text: string): Position => {
  const [lat, lon] = text.trim().split(/[, ]/).map(Number);
  return { lat, lon };
};

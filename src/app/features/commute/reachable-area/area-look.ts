import type { Point } from '../repeat-place/repeat-place.service';

const stroke = { strokeOpacity: 0.5, strokeWeight: 2, fillOpacity: 0.5 };

/** The reach of the first and of the second goal. */
export const areaColors = [
  { ...stroke, strokeColor: '#1A446E', fillColor: '#59C4C4' },
  { ...stroke, strokeColor: '#3D7207', fillColor: '#A3E27F' },
];

/** Degrees around the points, lest a single one show but its own street. */
const surroundings = 0.005;

/** A view of all the points. */
export const boundsOf = (points: readonly Point[]): google.maps.LatLngBoundsLiteral => {
  const latitudes = points.map(({ latitude }) => Number(latitude));
  const longitudes = points.map(({ longitude }) => Number(longitude));
  return {
    north: Math.max(...latitudes) + surroundings,
    south: Math.min(...latitudes) - surroundings,
    east: Math.max(...longitudes) + surroundings,
    west: Math.min(...longitudes) - surroundings,
  };
};

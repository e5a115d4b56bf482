import type { Point } from '../repeat-place/repeat-place.service';

const stroke = { strokeOpacity: 0.5, strokeWeight: 2, fillOpacity: 0.5 };

/** The reach of the first and of the second goal. */
export const areaColors = [
  { ...stroke, strokeColor: '#1A446E', fillColor: '#59C4C4' },
  { ...stroke, strokeColor: '#3D7207', fillColor: '#A3E27F' },
];

export const boundsOf = (points: readonly Point[]): google.maps.LatLngBoundsLiteral => {
  const latitudes = points.map(({ latitude }) => Number(latitude));
  const longitudes = points.map(({ longitude }) => Number(longitude));
  return {
    north: Math.max(...latitudes),
    south: Math.min(...latitudes),
    east: Math.max(...longitudes),
    west: Math.min(...longitudes),
  };
};

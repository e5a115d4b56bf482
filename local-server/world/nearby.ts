import type { Property } from './world';

/** The places near a flat that its detail names, at distances that agree with its preferences. */
export const nearbyPlaces = ({ room: { preferences, pictures } }: Property) => {
  const supermarket = preferences.has('O39') ? 350 : preferences.has('O41') ? 700 : 1200;
  const convenienceStore = preferences.has('O40') ? 250 : 600;
  return [
    { name: '見本スーパー', distance: supermarket },
    { name: '見本コンビニ', distance: convenienceStore },
    { name: '見本公園', distance: 450 },
  ].map((place, index) => ({ ...place, url: pictures ? `/images/place/${index + 1}` : '' }));
};

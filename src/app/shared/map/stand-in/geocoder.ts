/*
 * Turns a position into an address, or an address into a position, from the loaded names and the
 * outlines of the prefectures. Both ways end in at most one place, which geocode wraps as a list
 * of one result and hands to ask. A search that finds nothing resolves to undefined, and the
 * callback then gets an empty list.
 */
import { LatLng, LatLngBounds, toLatLng } from './geometry';
import type { MapParts } from './index';
import { loadNames, nearest, prefectureAt, prefectures } from './places';
import { ask } from './service';

interface Place {
  address: string;
  position: google.maps.LatLngLiteral;
}

/** Spots with an answer of their own, for what is hard to meet by chance. */
const testSpots: (google.maps.LatLngLiteral & { address?: string })[] = [
  { lat: 35.64, lng: 139.68, address: 'Unnamed Road' },
  { lat: 35.639, lng: 139.68 },
  // An address that also holds the name of another prefecture.
  { lat: 34.693, lng: 135.472, address: '日本、大阪府大阪市福島区見本町1丁目' },
];

const describe = async (position: google.maps.LatLngLiteral): Promise<Place | undefined> => {
  const spot = testSpots.find((entry) => toLatLng(entry).equals(position));
  // A test spot without an address counts as not found, even though it lies on land that has
  // names.
  if (spot) return spot.address ? { address: spot.address, position } : undefined;
  const { cities } = await loadNames();
  const prefecture = prefectureAt(position, cities);
  if (!prefecture) return undefined;
  // Only cities of the same prefecture, or a closer one across the border would give an address
  // that contradicts itself.
  const neighbours = cities.filter(({ ken }) => ken === prefecture.code);
  const city = nearest(neighbours, position, 30_000)?.name ?? '';
  return { address: `日本、${prefecture.name}${city}`, position };
};

const find = async (address: string): Promise<Place | undefined> => {
  const { cities, stations } = await loadNames();
  // The longest name in the address wins, as a short one may be part of it. At equal length cities
  // come before stations, because the sort is stable.
  const [place] = [...cities, ...stations]
    .filter(({ name }) => address.includes(name))
    .sort((a, b) => b.name.length - a.name.length);
  if (place) return { address, position: { lat: place.lat, lng: place.lng } };
  const prefecture = prefectures.find(({ name }) => address.includes(name));
  if (!prefecture) return undefined;
  const bounds = new LatLngBounds();
  // Outlines hold longitude first. The answer is the middle of the box around the first ring,
  // which need not lie inside the outline.
  prefecture.rings[0].forEach(([lng, lat]) => bounds.extend({ lat, lng }));
  return { address, position: bounds.getCenter().toJSON() };
};

export class Geocoder {
  geocode(
    { location, address }: google.maps.GeocoderRequest,
    callback?:
      | ((
          results: google.maps.GeocoderResult[] | null,
          status: google.maps.GeocoderStatusString,
        ) => void)
      | null,
  ): Promise<google.maps.GeocoderResponse> {
    // A location wins over an address if both are given.
    const place = location ? describe(toLatLng(location).toJSON()) : find(address ?? '');
    const response = place.then((found) => {
      if (!found) return undefined;
      const geometry: MapParts['GeocoderGeometry'] = { location: new LatLng(found.position) };
      const result: MapParts['GeocoderResult'] = {
        formatted_address: found.address,
        geometry: geometry as google.maps.GeocoderGeometry,
      };
      return { results: [result as google.maps.GeocoderResult] };
    });
    return ask(response, (reply, status) => callback?.(reply?.results ?? [], status));
  }
}

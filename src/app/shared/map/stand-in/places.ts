import { computeDistanceBetween, isInRing } from './geometry';
import japan from './japan.json';

export interface City {
  name: string;
  /** Code of the prefecture. */
  ken: string;
  lat: number;
  lng: number;
}

/** What the local server knows by name: the places and lines of its sample world. */
export interface MapNames {
  cities: City[];
  stations: { name: string; lat: number; lng: number }[];
  lines: { name: string; colour: string; path: [lat: number, lng: number][] }[];
}

export interface Prefecture {
  code: string;
  name: string;
  /** Outlines as longitude and latitude, the largest first. */
  rings: [lng: number, lat: number][][];
}

/** A ring is written in thousandths of a degree: the first point, then the steps between points. */
const readRing = (steps: number[]): [number, number][] => {
  let [x, y] = [0, 0];
  return Array.from({ length: steps.length / 2 }, (_, index) => {
    x += steps[2 * index];
    y += steps[2 * index + 1];
    return [x / 1000, y / 1000];
  });
};

export const prefectures: Prefecture[] = japan.map(({ code, name, rings }) => ({
  code,
  name,
  rings: rings.map(readRing).sort((a, b) => b.length - a.length),
}));

const noNames: MapNames = { cities: [], stations: [], lines: [] };
let source = '';
let names: Promise<MapNames> | undefined;

export const setNamesSource = (address: string): void => {
  source = address;
  names = undefined;
};

/** Without an answer there are the prefectures alone, and the next map asks again. */
export const loadNames = (): Promise<MapNames> =>
  (names ??= source
    ? fetch(source)
        .then((reply) => (reply.ok ? (reply.json() as Promise<MapNames>) : Promise.reject(reply)))
        .catch(() => {
          names = undefined;
          return noNames;
        })
    : Promise.resolve(noNames));

/** The nearest of some places that lies within so many metres. */
export const nearest = <P extends google.maps.LatLngLiteral>(
  places: P[],
  position: google.maps.LatLngLiteral,
  within: number,
): P | undefined =>
  places
    .map((place) => ({ place, distance: computeDistanceBetween(place, position) }))
    .filter(({ distance }) => distance <= within)
    .sort((a, b) => a.distance - b.distance)[0]?.place;

/** The outlines follow the coast only roughly: off shore the nearest city tells the prefecture. */
export const prefectureAt = (
  position: google.maps.LatLngLiteral,
  cities: City[],
): Prefecture | undefined => {
  const ken = nearest(cities, position, 10_000)?.ken;
  return (
    prefectures.find(({ rings }) =>
      rings.some((ring) => isInRing(position.lng, position.lat, ring)),
    ) ?? prefectures.find(({ code }) => code === ken)
  );
};

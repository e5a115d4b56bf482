import { type Handler, json } from './http';
import type { Context } from './service';

/** What the app's own map draws and names; it knows only the shapes of the prefectures itself. */
export const mapNames =
  ({ world }: Context): Handler =>
  ({ path }) => {
    if (path !== '/map/names') return undefined;
    const { cities, places, lines } = world;
    const byCode = new Map(places.map((place) => [place.code, place]));
    return json({
      cities: cities.map(({ name, code, lat, lon }) => ({
        name,
        ken: code.slice(0, 2),
        lat,
        lng: lon,
      })),
      stations: places.map(({ name, lat, lon }) => ({ name, lat, lng: lon })),
      lines: lines.map(({ name, colour, stops }) => ({
        name,
        colour,
        path: stops.map((code) => byCode.get(code)!).map(({ lat, lon }) => [lat, lon]),
      })),
    });
  };

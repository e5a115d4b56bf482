import type { Context, Services } from '../service';
import { metres } from '../world/geometry';
import type { Spot } from '../world/world';

const placesPerPage = 20;

/** Typed text arrives with full-width signs in it, so both sides are brought to one form. */
export const containsWord = (texts: string[], word: string): boolean =>
  texts.some((text) => text.normalize('NFKC').includes(word.normalize('NFKC')));

const spotRecord = (context: Context) => (spot: Spot) => ({
  NAME: spot.name,
  ICON_TYPE: spot.kind,
  ADDRESS: spot.address,
  KEN: spot.prefecture,
  KEN_NM: context.world.prefectures.find(({ code }) => code === spot.prefecture)!.name,
  LAT: String(spot.lat),
  LON: String(spot.lon),
});

/** The next page's number and word, in signs that a request body leaves alone. */
const pageToken = (page: number, word: string) =>
  Buffer.from(JSON.stringify([page, word])).toString('base64url');

const readPageToken = (token: string): [page: number, word: string] =>
  JSON.parse(Buffer.from(token, 'base64url').toString());

export const placeServices: Services = {
  getPlacesInfoService: (call, context) => {
    const reply = (spots: Spot[], NEXT_PAGE_TOKEN: string) => ({
      DATA: { MAIN: { MENU: { NEXT_PAGE_TOKEN, PLACE_LIST: spots.map(spotRecord(context)) } } },
    });
    const token = call.get('PAGETOKEN');
    // The app searches again after the last page and appends what it gets.
    if (call.has('PAGETOKEN') && !token) return reply([], '');
    const [page, word] = token ? readPageToken(token) : [1, call.get('QUERY')];
    const centre = { lat: Number(call.get('LAT')), lon: Number(call.get('LON')) };
    const radius = call.has('LAT') ? Number(call.get('RADIUS') || 1000) : Infinity;
    const found = context.world.spots.filter(
      (spot) =>
        containsWord([spot.name, spot.address], word) &&
        (radius === Infinity || metres(spot, centre) <= radius),
    );
    const end = page * placesPerPage;
    return reply(
      found.slice(end - placesPerPage, end),
      found.length > end ? pageToken(page + 1, word) : '',
    );
  },
};

/*
 * Builds the sample world in one go: the fixed geography and the buildings, then the rooms that
 * fill them, gathered as the ground. join turns each room into its offers, one Property for each
 * listing, with building, city, place, stations and shop attached. From these come the two views
 * that the world adds to the ground, a list by room and a map by listing number.
 */
import { buildBuildings } from './buildings';
import { busLines, cities, lines, places, prefectureAreas, spots } from './geography';
import { buildRooms } from './rooms';
import { schools } from './schools';
import { shops } from './shops';
import type { Line, Property, Room, World } from './world';

type Ground = Omit<World, 'properties' | 'byNumber'>;

const byCode = <T extends { code: string }>(list: T[]) =>
  new Map(list.map((entry) => [entry.code, entry]));

/** The stop beside a place on one of its lines. */
const nextStop = ({ stops }: Line, place: string): string => {
  const position = stops.indexOf(place);
  // The last stop has no next one, so the stop before it is taken.
  return stops[position + 1] ?? stops[position - 1];
};

/** The place itself on its first line, then its neighbours on the other line and on the same. */
const stationsAround = (ground: Ground, place: string): { line: Line; place: string }[] => {
  // The order of the lines decides: place 22001 lies on 1301, 1311 and 1321, and the first two are
  // used. A place on a single line uses that line twice.
  const [first, second = first] = ground.lines.filter(({ stops }) => stops.includes(place));
  return [
    { line: first, place },
    { line: second, place: nextStop(second, place) },
    { line: first, place: nextStop(first, place) },
  ];
};

/** Looks everything up once, so that searches and texts need no further look-ups. */
const join = (ground: Ground): Property[][] => {
  const buildings = new Map(ground.buildings.map((building) => [building.id, building]));
  const cityByCode = byCode(ground.cities);
  const placeByCode = byCode(ground.places);
  const shopByCode = byCode(ground.shops);
  // Worked out once for each place; all properties there share the same array, so it must not be
  // changed in place.
  const stationsByPlace = new Map(
    ground.places.map(({ code }) => [
      code,
      stationsAround(ground, code).map(({ line, place }) => ({
        line: line.name,
        place: placeByCode.get(place)!,
      })),
    ]),
  );
  const offers = (room: Room): Property[] => {
    const building = buildings.get(room.building)!;
    // A contact set on the room overrules the shop both ways: "telephone" also turns mail off,
    // even if the shop takes mail.
    const { busFirst, unmapped, contact } = room.special;
    return room.listings.map((listing) => {
      const shop = shopByCode.get(listing.shop)!;
      return {
        no: listing.no,
        room,
        building,
        city: cityByCode.get(building.city)!,
        place: placeByCode.get(building.place)!,
        stations: stationsByPlace.get(building.place)!,
        shop,
        byBus: building.byBus || !!busFirst,
        mapped: building.mapped && !unmapped,
        telephone: contact ? contact === 'telephone' : shop.phone !== null,
        mail: contact ? contact === 'mail' : shop.mail,
      };
    });
  };
  return ground.rooms.map(offers);
};

export const buildWorld = (): World => {
  const buildings = buildBuildings();
  const ground: Ground = {
    prefectures: prefectureAreas,
    cities,
    places,
    lines,
    busLines,
    buildings,
    rooms: buildRooms(buildings),
    shops,
    schools,
    spots,
  };
  const offers = join(ground);
  // Searches run over the first listing of each room, so a room is found once, while byNumber
  // knows its other listings too. Every room therefore needs at least one listing.
  return {
    ...ground,
    properties: offers.map(([first]) => first),
    byNumber: new Map(offers.flat().map((property) => [property.no, property])),
  };
};

/*
 * Derives all buildings from a small table of sites, keyed by city code. For each site
 * buildBuildings walks through the room counts, asks the site's position function where each
 * building stands, and takes the nearest station as its place. The other traits follow from the
 * building's index, so every run gives the same buildings.
 */
import { shumokuCodes, tatekouzouCodes } from '../../src/app/core/constants/condition-codes';
import { addressIn, cities, grid, places } from './geography';
import { at, byDistance, moved } from './geometry';
import type { Building, Position } from './world';

const times = (count: number, rooms: number): number[] => Array(count).fill(rooms);

/** Round the stations of a row in turn: first north of each, then east, then south. */
const alongRow =
  (row: number) =>
  (index: number): Position => {
    // Index 9 is the second station of the row, 100 m to the east. There are three offsets for
    // eight stations, so a row has room for 24 buildings; index 24 would throw.
    const [north, east] = [
      [60, 0],
      [0, 100],
      [-100, 0],
    ][Math.floor(index / 8)];
    return moved(grid[row][index % 8], north, east);
  };

/**
 * The first 36 buildings form a square of six by six, 0.003 degrees apart; the one after them
 * stands alone further north.
 */
const newTown = (index: number): Position =>
  index < 36
    ? at(35.705 + 0.003 * Math.floor(index / 6), 139.78 + 0.003 * (index % 6))
    : at(35.73, 139.79);

interface Site {
  /** Rooms of each building. */
  rooms: number[];
  position: (index: number) => Position;
  byBus?: boolean;
  unmapped?: boolean;
}

/** The counts are chosen for what they show: full and short pages, clusters of every size. */
const sites: Record<string, Site> = {
  '13101': { rooms: times(9, 5), position: alongRow(0) },
  '13102': { rooms: times(4, 5), position: alongRow(1) },
  '13103': { rooms: [2], position: alongRow(2) },
  '13104': { rooms: [1], position: alongRow(3) },
  '13105': { rooms: times(7, 3), position: alongRow(4) },
  '13106': { rooms: times(6, 10), position: alongRow(5) },
  '13107': { rooms: times(20, 4), position: alongRow(6) },
  '13108': {
    rooms: times(4, 60),
    position: (index) => at(35.66 + 0.003 * index, 139.77),
    byBus: true,
  },
  // The last building's two listings have ended before the start.
  '13109': { rooms: times(21, 2), position: (index) => at(35.705, 139.7 + 0.003 * index) },
  '13110': { rooms: [5], position: () => at(35.71, 139.7), byBus: true, unmapped: true },
  '13111': { rooms: [...times(36, 260), 1040], position: newTown, byBus: true },
  '14101': { rooms: [5], position: () => cityCentre('14101') },
  '27101': { rooms: [3], position: () => cityCentre('27101') },
};

/**
 * The sites call this inside arrow functions because this constant is not yet set while their
 * table is being built; a direct call there would throw.
 */
const cityCentre = (code: string) =>
  moved(
    cities.find((city) => city.code === code)!,
    60,
    0,
  );

const nameKinds = ['メゾン', 'コーポ', 'ハイツ', 'レジデンス'];

/** How many rooms share a floor of a building. */
export const roomsPerFloor = (rooms: number) => Math.floor(Math.sqrt(rooms));

export const buildBuildings = (): Building[] => {
  const namesakes = new Map<string, number>();
  // Kind and station repeat within a city, so later namesakes get a number: the first and ninth
  // buildings of 13101 become メゾン青葉台 and メゾン青葉台2.
  const numbered = (name: string) => {
    const count = (namesakes.get(name) ?? 0) + 1;
    namesakes.set(name, count);
    return count === 1 ? name : name + count;
  };
  return Object.entries(sites).flatMap(([city, { rooms, position, byBus, unmapped }]) =>
    rooms.map((units, index) => {
      const number = index + 1;
      const site = position(index);
      const [place] = byDistance(places, site);
      // Building 1 of city 13101 gets the id T1301001, and buildRoom cuts "1301" out of it for the
      // room ids, so the format must stay. The walk runs from 1 to 20 minutes. Five units make two
      // rooms a floor and so three floors, which agrees with the floors that buildRoom counts.
      return {
        id: `T${city.slice(0, 2)}${city.slice(3)}${String(number).padStart(3, '0')}`,
        name: numbered(nameKinds[index % nameKinds.length] + place.name),
        city,
        address: addressIn(city, number),
        ...site,
        place: place.code,
        byBus: !!byBus,
        walk: 1 + ((3 * number) % 20),
        floors: Math.ceil(units / roomsPerFloor(units)),
        units,
        years: Math.min(index, 45),
        kind: shumokuCodes[index % shumokuCodes.length].code,
        structure: tatekouzouCodes[index % tatekouzouCodes.length].code,
        mapped: !unmapped,
      };
    }),
  );
};

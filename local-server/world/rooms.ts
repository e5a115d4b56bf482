import { kodawariList, madoriCodes } from '../../src/app/core/constants/condition-codes';
import { roomsPerFloor } from './buildings';
import { specialRooms } from './special-rooms';
import type { Building, Room } from './world';

/** These cities show all floor plans; elsewhere a new plan of any mode finds every room. */
const citiesOfAllLayouts = ['13106', '13107'];
const shopsInTurn = ['900001', '900005', '900006'];
const directions = ['東', '西', '北', '南'];

const inTurn = <T>(list: readonly T[], number: number): T => list[(number - 1) % list.length];

const preferencesOf = (number: number, floor: number, direction: string): Set<string> => {
  // A new user answers with many wishes, and should find rooms all the same.
  const meetsAll = number % 5 === 0;
  const met = new Set<string>(
    kodawariList
      .map(({ code }) => code)
      .filter((_, index) => meetsAll || (number + index + 1) % 3 !== 0),
  );
  const decide = (code: string, holds: boolean) => (holds ? met.add(code) : met.delete(code));
  decide('P02', floor >= 2);
  decide('D14', direction === '南');
  // A shop within 400 m is within 800 m too.
  if (met.has('O39')) met.add('O41');
  return met;
};

/** Room `number` of its city, `position` within its building; both count from 1 and from 0. */
const buildRoom = (building: Building, number: number, position: number): Room => {
  const perFloor = roomsPerFloor(building.units);
  const floor = Math.floor(position / perFloor) + 1;
  const direction = inTurn(directions, number);
  const id = building.id.slice(1, 5) + String(number).padStart(5, '0');
  const { pictures, shops, ...special } = specialRooms[`R${id}`] ?? {};
  const layouts = citiesOfAllLayouts.includes(building.city)
    ? madoriCodes
    : madoriCodes.slice(0, 3);
  return {
    id: `R${id}`,
    building: building.id,
    floor,
    door: `${floor}${String((position % perFloor) + 1).padStart(2, '0')}`,
    layout: inTurn(layouts, number).code,
    area: 15 + (number % 66),
    rent: 45_000 + 2_500 * (number % 31),
    fee: inTurn([0, 3_000, 5_000], number),
    deposit: inTurn([1, 0, 2], number),
    keyMoney: inTurn([0, 1], number),
    direction,
    listedDaysAgo: number % 30,
    preferences: preferencesOf(number, floor, direction),
    pictures: pictures ?? 2 + (number % 14),
    listings: (shops ?? [inTurn(shopsInTurn, number)]).map((shop, index) => ({
      no: `${id}${index}`,
      shop,
    })),
    special,
  };
};

export const buildRooms = (buildings: readonly Building[]): Room[] => {
  const counts = new Map<string, number>();
  return buildings.flatMap((building) => {
    const before = counts.get(building.city) ?? 0;
    counts.set(building.city, before + building.units);
    return Array.from({ length: building.units }, (_, position) =>
      buildRoom(building, before + position + 1, position),
    );
  });
};

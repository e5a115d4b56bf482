/*
 * Makes the schools of the sample world, placing each campus 200 m north and 200 m east of a
 * station in the grid and linking it to the lines that stop there.
 */
import { addressIn, grid, lines } from './geography';
import { moved } from './geometry';
import { stationCode } from './trains';
import type { Campus, Place, School } from './world';

/**
 * The city follows from the station's row: 22009 is in row 1, so the address lies in 13102. This
 * holds for places of the grid only. The id also serves as the block number, so it must be
 * numeric.
 */
const campus = (id: string, name: string, place: Place, page = false): Campus => ({
  id,
  name,
  address: addressIn(String(13101 + Math.floor((Number(place.code) - 22001) / 8)), Number(id)),
  ...moved(place, 200, 200),
  stations: lines
    .filter(({ stops }) => stops.includes(place.code))
    .map((line) => stationCode(line, place.code)),
  page,
});

/**
 * Flattened row by row, so index 8 is the first station of the second row, 22009.
 */
const places = grid.flat();

export const schools: School[] = [
  {
    id: '1001',
    name: '見本大学',
    campuses: [
      campus('01', '青葉キャンパス', places[0], true),
      campus('02', '若葉キャンパス', places[8], true),
      campus('03', '緑丘キャンパス', places[16]),
    ],
  },
  ...Array.from({ length: 42 }, (_, index) => ({
    id: String(1002 + index),
    name: `見本第${index + 2}大学`,
    campuses: [campus('01', '本部キャンパス', places[index + 1], index === 0)],
  })),
  // Found by a word of its own: no campus name, and no station near it.
  {
    id: '1044',
    name: '単独専門学校',
    campuses: [{ ...campus('01', '', places[0]), stations: [] }],
  },
];

/*
 * Checks which rows `createRouteRows` plans for a room, depending on the goals and on whether they
 * have a place. Each case gives the goals and, for each expected row, its id, name, directions and
 * mode.
 */
import type { GoalSetting, PlaceRecord, TransportType } from '@app/core/model/search-plan';
import { createRouteRows } from './route-rows';

const station = { name: '桜橋', line: '青葉線', lat: '35.6', lon: '139.7' };
/**
 * A goal without a place gets no row, yet the one after it keeps its own position, so its id is 1
 * and not 0.
 */
const goal = (type: TransportType, hasPlace = true) => {
  const place = { NAME: `to ${type}`, LAT: '35.7', LON: '139.8' } as PlaceRecord;
  return { type, place: hasPlace ? place : null } as GoalSetting;
};

it.each<[string, GoalSetting[], (string | number | null)[][]]>([
  ['no goal', [], [[0, '桜橋駅', '徒歩', 'WALKING']]],
  ['two by train', [goal('eki'), goal('eki')], [[0, '桜橋駅', '徒歩', 'WALKING']]],
  ['the second only', [goal('car', false), goal('walk')], [[1, 'to walk', '徒歩', 'WALKING']]],
  [
    'train and moped',
    [goal('eki'), goal('moped')],
    [
      [0, '桜橋駅', '徒歩', 'WALKING'],
      [1, 'to moped', '原付', 'moped'],
    ],
  ],
  [
    'car and bicycle',
    [goal('car'), goal('bicycle')],
    [
      [0, 'to car', 'バイク・自動車', 'DRIVING'],
      [1, 'to bicycle', '自転車', 'bicycling'],
    ],
  ],
])('plans the routes of a room for %s', (_, goals, expected) => {
  const rows = createRouteRows({ station }, goals);
  // A row has one of the two modes and null for the other, so a single column can show both.
  expect(
    rows.map(({ id, name, directions, travelMode, requestMode }) => [
      id,
      name,
      directions,
      travelMode ?? requestMode,
    ]),
  ).toEqual(expected);
});

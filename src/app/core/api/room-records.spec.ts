/*
 * Fixes when a counted but empty page fails: with 10 of 20 buildings before it, not with 20.
 */
import { readBuildings } from './room-records';

it('misses buildings as long as the pages before don’t make up the count', () => {
  const lostList = { ROOM_COUNT: ['80'], TATEMONO_COUNT: ['20'] };
  expect(() => readBuildings(lostList, 10)).toThrow();
  expect(readBuildings(lostList, 20).ROOM_COUNT).toEqual(['80']);
});

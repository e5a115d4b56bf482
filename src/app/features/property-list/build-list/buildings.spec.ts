/*
 * Gives one building with three rooms to `listBuildings`, along with the ids of rooms kept, seen
 * and asked about, and expects the matching flags on each room.
 */
import type { BuildMenu, BuildMenuRoom } from '@app/core/model/rooms';
import type { SearchPlan } from '@app/core/model/search-plan';
import { listBuildings } from './buildings';

const room = (CD: string, ROOM_ID: string) => ({ CD: [CD], ROOM_ID: [ROOM_ID] }) as BuildMenuRoom;

it('knows the rooms that the user has kept, seen and asked about', () => {
  // Two groups of rooms, which are expected back as one row in the order 1, 2, 3.
  const building = {
    NAYOSE_ID: ['T'],
    BUKKEN_LIST: [{ BUKKEN: [room('1', 'R1'), room('2', 'R2')] }, { BUKKEN: [room('3', 'R3')] }],
  };
  const menu = { TATEMONO_LIST: [{ RTNCOUNT: null, TATEMONO: [building] }] } as Partial<BuildMenu>;
  const plan = {
    // The first under another company's number, the second under its own.
    favId: [
      { bukkenId: '9', roomId: 'R1', tatemonoId: 'T' },
      { bukkenId: '2', roomId: null, tatemonoId: null },
    ],
    visitedId: [
      { bukkenId: '2', roomId: 'R2', tatemonoId: 'T' },
      { bukkenId: '9', roomId: 'R3', tatemonoId: 'T' },
    ],
  };
  const [{ properties }] = listBuildings(menu as BuildMenu, plan as unknown as SearchPlan, [
    { bukkenId: '3' },
  ]);
  // `toMatchObject` ignores properties that are not named, so the false flags are spelled out to
  // be checked as well.
  const none = { isFav: false, isVisited: false, isInquired: false };
  // A visit is expected to count by `bukkenId` alone: the one under 9 names R3 in T, yet room 3
  // stays unseen.
  expect(properties).toMatchObject([
    { ...none, isFav: true },
    { ...none, isFav: true, isVisited: true },
    { ...none, isInquired: true, key: { bukkenId: '3', roomId: 'R3', tatemonoId: 'T' } },
  ]);
});

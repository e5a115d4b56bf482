/*
 * Checks RoomMarks against fixed selector values: a room is matched by its own number or by
 * building and room together, but for inquiries by number alone.
 */
import { TestBed } from '@angular/core/testing';
import { provideMockStore } from '@ngrx/store/testing';
import type { SearchPlan } from '@app/core/model/search-plan';
import { AppSelectors } from '@app/state/app/app.selectors';
import { AppSearchSelectors } from '@app/state/app-search/app-search.selectors';
import { RoomMarks } from './room-marks.service';

const room = (bukkenId: string, roomId: string) => ({ bukkenId, roomId, tatemonoId: 'T' });

it('knows the rooms that the user has kept, seen and asked about', () => {
  const plan = {
    // The first under another company's number, the second by an early version of the app.
    favId: [room('9', 'R1'), { bukkenId: '2', roomId: null, tatemonoId: null }],
    visitedId: [room('2', 'R2'), { ...room('8', 'R3'), tatemonoId: 'U' }],
  } as unknown as SearchPlan;
  TestBed.configureTestingModule({
    providers: [
      provideMockStore({
        selectors: [
          { selector: AppSearchSelectors.getPlan, value: plan },
          { selector: AppSelectors.getInquiryIds, value: [{ bukkenId: '3' }] },
        ],
      }),
    ],
  });
  const marks = TestBed.inject(RoomMarks);
  // In the order kept, visited, inquired.
  const marksOf = (key: ReturnType<typeof room>) => [
    marks.isFavourite(key),
    marks.isVisited(key),
    marks.isInquired(key),
  ];
  // Number 1 isn't in the list, but "T R1" is also what entry 9 yields.
  expect(marksOf(room('1', 'R1'))).toEqual([true, false, false]);
  // The old entry has only its number to match by.
  expect(marksOf(room('2', 'R2'))).toEqual([true, true, false]);
  // R3 was visited in building U, so "U R3" doesn't match "T R3".
  expect(marksOf(room('3', 'R3'))).toEqual([false, false, true]);
});

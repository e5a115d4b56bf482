/*
 * Runs the store, reducer, effects and selector of the map list together against fake services, to
 * check late replies and the merging of match degrees. Each fake request is a `Subject` that a
 * test answers when it likes: rooms are held under the icon id, degrees under the joined room ids.
 * Replies pass through synchronously, so a test can look at the result in the next line.
 */
import { ErrorHandler } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideEffects } from '@ngrx/effects';
import { type Action, provideStore, Store } from '@ngrx/store';
import { Subject } from 'rxjs';
import {
  GetRoomAggregateMapListService,
  MapIconListService,
} from '@app/core/api/map-rooms.service';
import { GetConcordanceRateService } from '@app/core/api/match.service';
import type { RequestInputs } from '@app/core/model/request-inputs';
import type { ConcordanceRateEntry, RoomAggregateMap } from '@app/core/model/rooms';
import { CreateApiModelService } from '@app/state/plan/create-api-model.service';
import {
  ClearBukkenListMap,
  GetedConcordanceRate,
  GetRoomAggregateMapList,
} from './app-map-list.actions';
import { AppMapListEffects } from './app-map-list.effects';
import { AppMapListReducer } from './app-map-list.reducer';
import { getTappedRooms } from './app-map-list.selectors';

let rooms: Record<string, Subject<RoomAggregateMap>>;
let rates: Record<string, Subject<ConcordanceRateEntry[]>>;

/**
 * The assignment also returns the new `Subject`. A second request under the same key would replace
 * the first.
 */
const requestsOf = <Reply>(requests: Record<string, Subject<Reply>>, key: string) =>
  (requests[key] = new Subject<Reply>());
const list = (...numbers: string[]) =>
  ({
    bukken_list: { bukken: numbers.map((cd) => ({ cd, price: '', img: {} })) },
  }) as RoomAggregateMap;
const rate = (bukkenNo: string, exists: string, own: string, partner = '') => ({
  bukkenNo,
  exists,
  concordanceRate: own,
  partnerConcordanceRate: partner,
});

const dispatch = (action: Action) => TestBed.inject(Store).dispatch(action);
/**
 * Clears first, so that the rooms of the tap before are gone at once. The empty `shikuInput` is
 * still truthy, so the effects go on to make their requests.
 */
const tap = (mapiconId: string) => {
  dispatch(ClearBukkenListMap());
  const payload = { shikuInput: {}, mapiconId, uuid: 'me' } as unknown as RequestInputs;
  dispatch(GetRoomAggregateMapList({ payload: payload as never }));
};
/**
 * Undefined while no rooms are held, but an empty array when the tapped icon has none.
 */
const shown = () =>
  TestBed.inject(Store)
    .selectSignal(getTappedRooms)()
    ?.map(({ key, rate, partnerRate }) => [key.bukkenId, rate, partnerRate]);

beforeEach(() => {
  rooms = {};
  rates = {};
  TestBed.configureTestingModule({
    providers: [
      provideStore({ appMapList: AppMapListReducer }),
      provideEffects(AppMapListEffects),
      { provide: ErrorHandler, useValue: { handleError: vi.fn() } },
      { provide: MapIconListService, useValue: {} },
      {
        provide: CreateApiModelService,
        useValue: { returnUseInput: ({ shikuInput }: RequestInputs) => shikuInput },
      },
      {
        provide: GetRoomAggregateMapListService,
        useValue: { getRoomAggregateMapList: (_: unknown, id: string) => requestsOf(rooms, id) },
      },
      {
        provide: GetConcordanceRateService,
        useValue: {
          getConcordanceRate: (_: unknown, { bukkenId }: { bukkenId: string }) =>
            requestsOf(rates, bukkenId),
        },
      },
    ],
  });
  // Builds the injector, and so starts the effects, before a test dispatches.
  TestBed.inject(Store);
});

it('shows the rooms of the last tap, whichever reply comes last', () => {
  tap('A');
  tap('B');
  // This reply also makes the effects ask for the degree of 'b1', which is why `rates['b1']`
  // exists further down.
  rooms['B'].next(list('b1'));
  // The second tap ended this request, so nobody listens to the reply any more.
  rooms['A'].next(list('a1'));
  expect(shown()).toEqual([['b1', undefined, undefined]]);

  tap('C');
  expect(shown()).toBeUndefined();
  rates['b1'].next([rate('b1', '1', '80')]);
  // Goes past the effects, to check that the reducer too ignores degrees while no rooms are held.
  dispatch(GetedConcordanceRate({ payload: { concordanceRates: [rate('b1', '1', '80')] } }));
  expect(shown()).toBeUndefined();
  rooms['C'].next(list());
  expect(shown()).toEqual([]);
});

it('gives each room the first match degree that the server knows of', () => {
  tap('A');
  rooms['A'].next(list('1', '2', '3'));
  rates['1,2,3'].next([
    rate('1', '0', '10'),
    rate('1', '1', '70', '65'),
    rate('1', '1', '20'),
    rate('2', '1', '50', '0'),
  ]);
  // Room 1 skips the entry with '0' and takes the first with '1', so 70 and not 20. The partner's
  // '0' of room 2 turns into null, and room 3 has no entry at all.
  expect(shown()).toEqual([
    ['1', '70', '65'],
    ['2', '50', null],
    ['3', undefined, undefined],
  ]);
});

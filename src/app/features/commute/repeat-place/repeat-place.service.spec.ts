/*
 * Checks how goals become room counts, shared stations, merged lines and map points. The service
 * runs with a real store and the real builder of requests; just the two server calls are mocks,
 * which answer at once. A test can therefore read from the recorded call what the goals were
 * turned into.
 */
import { TestBed } from '@angular/core/testing';
import { provideStore } from '@ngrx/store';
import { of } from 'rxjs';
import { RangeSearchService } from '@app/core/api/commute.service';
import { GetAveragePriceService } from '@app/core/api/plan-rooms.service';
import type { ReachableLine, ReachableStation } from '@app/core/model/commute';
import type { GoalEki, GoalSetting, PlaceRecord } from '@app/core/model/search-plan';
import { AppSearchReducer } from '@app/state/app-search/app-search.reducer';
import { RepeatPlaceService } from './repeat-place.service';

/**
 * The count is a number here, while `getRoomCount` returns text, hence the '7' expected below.
 */
const getAvg = vi.fn((_input: { REQUIRED_TIME_TO_DESTINATION: string }) => of({ ROOM_COUNT: 7 }));
/**
 * Echoes the goal's type, so the result itself shows which goals were asked for.
 */
const rangeSearch = vi.fn(({ type }: GoalSetting) => of([type]));

const place = { KEN: '13', LAT: '35.5', LON: '139.5' } as PlaceRecord;
/**
 * The same `ekiCd` on another line differs in `ensenCd` alone, which the case of different lines
 * relies on.
 */
const station = (ekiCd: string, ensenCd = '1'): GoalEki => ({
  valkenCd: `v${ekiCd}`,
  ekiCd,
  ekiName: ekiCd,
  ensenCd,
  ensenNm: '青葉線',
});
/**
 * With a null type, each `type &&` yields null too, so `goal(null)` is a goal that isn't set: it
 * has no term and no place.
 */
const goal = (type: GoalSetting['type'], ...ekiList: GoalEki[]): GoalSetting => ({
  place: type && place,
  term: type && 30,
  type,
  time: type && '30',
  rideChangeCount: null,
  ekiList,
  scale: type && 16,
});
/**
 * Builds new records on each call, which matters because `getEnsenList` writes into the ones it is
 * given.
 */
const line = (CODE: string, ...stations: string[]): ReachableLine => ({
  CODE,
  NAME: '青葉線',
  COLOR_CD: '',
  EKI: stations.map((eki) => ({ CODE: eki, NAME: eki, VALKEN_CD: `v${eki}` }) as ReachableStation),
});

let service: RepeatPlaceService;
beforeEach(() => {
  vi.stubGlobal('appType', 'couple');
  // The mocks outlive a test, so without this the calls of earlier rows would be counted too.
  // Their answers stay.
  vi.clearAllMocks();
  TestBed.configureTestingModule({
    providers: [
      provideStore({ appSearch: AppSearchReducer }),
      { provide: GetAveragePriceService, useValue: { getAvg } },
      { provide: RangeSearchService, useValue: { getService: rangeSearch } },
    ],
  });
  service = TestBed.inject(RepeatPlaceService);
});
afterEach(() => vi.unstubAllGlobals());

describe('a room count', () => {
  // The third column is the station argument: undefined takes the stations from the goals, while
  // an empty list means none is ticked. That gives '0' without a call for a train goal, but has no
  // effect on a walk.
  it.each([
    ['without a goal', [goal(null), goal(null)], undefined, ' - ', 0],
    ['by train with no station ticked', [goal('eki', station('A'))], [], '0', 0],
    ['by train', [goal('eki', station('A'))], undefined, '7', 1],
    ['on foot, whatever the stations', [goal('walk')], [], '7', 1],
  ])('%s', async (_, goals, stations, expected, calls) => {
    expect(await service.getRoomCount(goals, stations)).toBe(expected);
    expect(getAvg).toHaveBeenCalledTimes(calls);
  });

  it('of two train goals looks around the stations that both reach', async () => {
    const [a, b, c] = [station('A'), station('B'), station('C')];
    // The goals have A, B and B, C. Only B is met twice, and it replaces the station list of both
    // goals.
    await service.getRoomCount([goal('eki', a, b), goal('eki', b, c)]);
    const { DESTINATION_LIST } = JSON.parse(getAvg.mock.lastCall![0].REQUIRED_TIME_TO_DESTINATION);
    expect(DESTINATION_LIST).toHaveLength(2);
    for (const { STATION_SEARCH } of DESTINATION_LIST) {
      expect(STATION_SEARCH).toEqual({ STATION_LIST: [{ EKI: 'B', ENSEN: '1' }] });
    }
  });
});

// A single train goal keeps its list as it is, duplicates included. With two, a station must match
// in line and code, so "1 A" and "2 A" aren't shared. A walking goal doesn't count as the second
// one.
it.each([
  ['one goal, a station twice', [goal('eki', station('A'), station('A'))], ['A', 'A']],
  ['one of two goals without stations', [goal('eki', station('A')), goal('eki')], []],
  [
    'the same station on different lines',
    [goal('eki', station('A', '1')), goal('eki', station('A', '2'))],
    [],
  ],
  ['a train and a walk', [goal('eki', station('A')), goal('walk', station('B'))], ['A']],
])('offers stations: %s', (_, goals, expected) => {
  expect(service.getSelectableEkiList(goals).map(({ ekiCd }) => ekiCd)).toEqual(expected);
});

it('merges what the stations of a goal reach', () => {
  const merged = service.getEnsenList([
    [line('1', 'A', 'B')],
    [line('2', 'A'), line('1', 'B', 'C')],
  ]);
  expect(
    merged.map(({ CODE, EKI }) => [CODE, EKI.map((eki) => [eki.CODE, eki.GoalNoList])]),
  ).toEqual([
    [
      '1',
      [
        ['A', [0]],
        ['B', [0, 1]],
        ['C', [1]],
      ],
    ],
    ['2', [['A', [1]]]],
  ]);
});

it('asks what is reachable for goals without a train only', async () => {
  expect(await service.getRangeList([goal('eki'), goal(null), goal('walk')])).toEqual([['walk']]);
});

it('reads points from goals, areas and lines', () => {
  const point = { latitude: 35.5, longitude: 139.5 };
  expect(service.getLocationList([goal('walk'), goal(null)])).toEqual([point]);
  expect(
    service.getLocationList([{ ITEMS: [{ COORD: [{ LAT: ['35.5'], LON: ['139.5'] }] }] }] as never),
  ).toEqual([point]);
  const reached = line('1', 'A');
  // `line` leaves the coordinates out, so they are added here.
  Object.assign(reached.EKI[0], { VAL_AVERAGE_LAT: '35.5', VAL_AVERAGE_LON: '139.5' });
  expect(service.getLocationList([reached])).toEqual([point]);
  expect(service.getAvgLocation([point, { latitude: 36.5, longitude: 140.5 }])).toEqual({
    latitude: 36,
    longitude: 140,
  });
});

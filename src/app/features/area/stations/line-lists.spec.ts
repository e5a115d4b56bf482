/*
 * Puts the list and map slices of the store through their real reducers and effects, while the
 * services behind them only note each request under a text key. A test dispatches an action,
 * answers or fails the request with that key, and reads the slice through its selector. As the
 * keys are built from the arguments, a test can let replies arrive late or in another order. The
 * grouped tests run once for each slice; the two at the end concern one slice each.
 */
import { TestBed } from '@angular/core/testing';
import { provideEffects } from '@ngrx/effects';
import { provideStore, Store } from '@ngrx/store';
import { readStationList } from '@app/core/api/area-records';
import { SearchEnsenService, StationListService } from '@app/core/api/areas.service';
import { GetAveragePriceService } from '@app/core/api/plan-rooms.service';
import type { StationCondition } from '@app/core/model/areas';
import type { EkiInput } from '@app/core/model/request-inputs';
import { answer, dispatch, fail, request, requests } from '@app/state/requests.fixture';
import * as EkiRosen from '../eki-rosen/eki-rosen.actions';
import { CoupleEkiRosenEffects } from '../eki-rosen/eki-rosen.effects';
import { CoupleEkiRosenReducer } from '../eki-rosen/eki-rosen.reducer';
import { getCoupleEkiRosen } from '../eki-rosen/eki-rosen.selectors';
import * as EkiMap from '../eki-rosen-map/eki-rosen-map.actions';
import { CoupleEkiRosenMapEffects } from '../eki-rosen-map/eki-rosen-map.effects';
import { CoupleEkiRosenMapReducer } from '../eki-rosen-map/eki-rosen-map.reducer';
import { getCoupleEkiRosenMap } from '../eki-rosen-map/eki-rosen-map.selectors';

/**
 * May stay empty, as the stubbed station service builds its key from the line and prefecture codes
 * alone.
 */
const model = {} as StationCondition;
const lines = [{ ENSEN: { CD: 'L', NAME: 'L線', COLOR_CD: '#000' } }];
/**
 * One station of line L, whose code tells one reply from another. The line code has to match the
 * one in `lines`, since addEkiData keeps only the stations of the line that was asked for.
 */
const stations = (CODE: string) => {
  const EKI_LIST = { EKI: { CODE, NAME: 'a' } };
  return readStationList({ ENSEN_LIST: { ENSEN: { CODE: 'L', NAME: 'L線', EKI_LIST } } });
};

beforeEach(() => {
  // Shared by all tests of the module, so keys of an earlier test would otherwise still be there.
  requests.clear();
  TestBed.configureTestingModule({
    providers: [
      provideStore({
        coupleEkiRosen: CoupleEkiRosenReducer,
        coupleEkiRosenMap: CoupleEkiRosenMapReducer,
      }),
      provideEffects(CoupleEkiRosenEffects, CoupleEkiRosenMapEffects),
      { provide: SearchEnsenService, useValue: { getEnsen: request } },
      {
        provide: StationListService,
        useValue: {
          // The line comes first, then the prefecture: 'L 13' and 'L 14' are separate requests for
          // the same line.
          getEki: (asked: Record<string, string>) =>
            request(`${asked['ensen_cd']} ${asked['ken_cd']}`),
        },
      },
      {
        provide: GetAveragePriceService,
        useValue: { getAvg: ({ STATION_SEARCH }: EkiInput) => request(STATION_SEARCH) },
      },
    ],
  });
});

// The actions differ in name but take the same payloads, so one set of tests serves both slices.
describe.each([
  { name: 'list', load: EkiRosen.GetEnsen, open: EkiRosen.GetEki, slice: getCoupleEkiRosen },
  { name: 'map', load: EkiMap.LoadEnsen, open: EkiMap.LoadListEki, slice: getCoupleEkiRosenMap },
])('the lines of the $name', ({ load, open, slice }) => {
  const show = (kenCd: string) => {
    dispatch(load({ payload: { kenCd } }));
    answer(kenCd, lines);
  };
  // Without isRecount a line is asked for only while it has no stations.
  const openLine = (kenCd: string, isRecount?: boolean, EnsenCd = 'L') =>
    dispatch(open({ payload: { kenCd, EnsenCd, model, isRecount } }));
  const line = () => TestBed.inject(Store).selectSignal(slice)().ensenList[0];

  it('take no stations of another prefecture that a line runs through, too', () => {
    show('13');
    openLine('13');
    show('14');
    // Arrives after the lines of 14 have replaced those of 13. Line L is in both, so a match by
    // line code alone would give it station a here.
    answer('L 13', stations('a'));
    expect(line().EKI).toBeNull();
    openLine('14');
    answer('L 14', stations('b'));
    expect(line().EKI?.map(({ CODE }) => CODE)).toEqual(['b']);
  });

  it('wait for the server at the same time, lest a silent one keep the user for each', () => {
    show('13');
    openLine('13');
    // M is not among the loaded lines, yet it is asked for: loadStations holds back only when it
    // finds the line with stations.
    openLine('13', false, 'M');
    expect([...requests.keys()]).toEqual(expect.arrayContaining(['L 13', 'M 13']));
  });

  it('ask again for stations that could not be loaded, and never twice for others', () => {
    show('13');
    openLine('13');
    fail('L 13');
    expect(line().hasFailed).toBe(true);
    // Asking again takes the mark away at once, before any reply.
    openLine('13');
    expect(line().hasFailed).toBe(false);
    answer('L 13', stations('a'));
    // Leaves the size to count only what is asked from here on.
    requests.clear();
    openLine('13');
    expect([line().EKI?.length, requests.size]).toEqual([1, 0]);
    // A recount asks although the stations are there, and they stay in view until the reply comes:
    // still 1 station, now 1 request.
    openLine('13', true);
    expect([line().EKI?.length, requests.size]).toEqual([1, 1]);
  });
});

it('gives up chosen lines and stations that are gone, which nobody could take back', () => {
  const entry = (ensenCd: string, ...codes: string[]) => ({
    ensenCd,
    ensenNm: '',
    selectEki: codes.map((ekiCd) => ({ ekiCd, ekiNm: '' })),
  });
  const selection = () =>
    TestBed.inject(Store).selectSignal(getCoupleEkiRosen)().beforeSavingSelectEnsen;
  // One entry for a line that the reply lacks, and one for a line that stays but has a station
  // that does not.
  const planEkiRosen = [entry('gone', 'a'), entry('L', 'a', 'gone')];
  dispatch(EkiRosen.LoadEnsen({ payload: { planEkiRosen } }));
  dispatch(EkiRosen.GetEnsen({ payload: { kenCd: '13' } }));
  answer('13', lines);
  // The lines alone say nothing about stations, so the missing one of L stays until the stations
  // of L arrive.
  expect(selection()).toEqual([entry('L', 'a', 'gone')]);
  dispatch(EkiRosen.GetEki({ payload: { kenCd: '13', EnsenCd: 'L', model } }));
  answer('L 13', stations('a'));
  expect(selection()).toEqual([entry('L', 'a')]);
});

it('counts the rooms of the newest choice, which may be empty', () => {
  const roomCount = () => TestBed.inject(Store).selectSignal(getCoupleEkiRosenMap)().room_count;
  // Null stands for a choice without stations, a text for the stations to count.
  const count = (STATION_SEARCH: string | null) => {
    const input = STATION_SEARCH === null ? null : ({ STATION_SEARCH } as EkiInput);
    dispatch(EkiMap.LoadSelectEkiBukkenNum({ payload: { input } }));
  };
  count('a');
  count('ab');
  answer('ab', { ROOM_COUNT: '7' });
  // The older reply comes last and must not replace the 7 of the newer choice.
  answer('a', { ROOM_COUNT: '3' });
  expect(roomCount()).toBe('7');
  count('a');
  // The old number goes as soon as a new count starts, so it never stands beside a choice it does
  // not belong to.
  expect(roomCount()).toBeNull();
  count(null);
  // The empty choice has overtaken this request: the result stays 0 rather than 3.
  answer('a', { ROOM_COUNT: '3' });
  expect(roomCount()).toBe(0);
  count('b');
  fail('b');
  // A failed count is unknown, which is null and not 0.
  expect(roomCount()).toBeNull();
});

/*
 * Checks how a search plan becomes the request for the server, with the database of drawn outlines
 * as the only mock. The helpers lay single changes over the default plan of a mode. The first
 * group of tests covers the area: which one of the inputs is filled, and with what. The second
 * covers the codes of the conditions, including a plan that has none.
 */
import { TestBed } from '@angular/core/testing';
import { type AppMode, AppType } from '@app/core/model/app-type';
import type { GoalSetting, PlaceRecord, SearchPlan } from '@app/core/model/search-plan';
import { AppDatabase } from '../storage/app-database';
import { CreateApiModelService } from './create-api-model.service';
import { DefaultSearchPlan } from './default-search-plan';

const place: PlaceRecord = {
  NAME: '青葉台駅',
  ADDRESS: '東京都青葉区',
  KEN: '13',
  LAT: '35.66',
  LON: '139.7',
};
/**
 * Differs from `place` in prefecture and latitude, so a request shows which of the two it was made
 * from.
 */
const otherPlace = { ...place, KEN: '14', LAT: '35.5' };

const station = (ensenCd: string, ekiCd: string, valkenCd = '') => ({
  ensenCd,
  ekiCd,
  valkenCd,
  ekiName: '',
  ensenNm: '',
  ekiLat: null,
  ekiLon: null,
});

/**
 * By default a walk from `place`; a test names only what differs.
 */
const goal = (changes: Partial<GoalSetting>): GoalSetting => ({
  place,
  term: 15,
  type: 'walk',
  time: '15',
  rideChangeCount: null,
  ekiList: [],
  scale: 16,
  ...changes,
});
/**
 * A goal that was never filled in. It keeps its position in the list, so the other goal can be
 * tested as first or second.
 */
const noGoal = goal({ place: null, term: null, type: null, time: null, scale: null });

/**
 * The id refers to an outline kept in the database; null means that none was drawn. The bounds and
 * the zoom reappear in the request as `box`.
 */
const freeWord = (TRACE_ID: number | null): Partial<SearchPlan> => ({
  planFreeWord: {
    inputWord: '青葉台',
    selectPlace: { ...place, TRACE_ID },
    zoom: 15,
    latMax: 36,
    lonMax: 140,
    latMin: 35,
    lonMin: 139,
    centerLat: 35.5,
    centerLon: 139.5,
  },
});

const commute = (...goalSettings: GoalSetting[]): Partial<SearchPlan> => ({
  planRepeatPlace: { goalSettings },
});

const getMapTrace = vi.fn<AppDatabase['getMapTrace']>();
let service: CreateApiModelService;

/**
 * The mode must be set before the plan is created, because the default plan depends on the global
 * `appType`. The changes replace whole top-level fields; they aren't merged into them.
 */
const plan = (mode: AppMode, changes: Partial<SearchPlan> = {}): SearchPlan => {
  vi.stubGlobal('appType', mode);
  return { ...new DefaultSearchPlan().defaultSearch, ...changes };
};

beforeEach(() => {
  // Drops the resolved outline too, not only the counted calls, so that no case gets the outline
  // of another.
  getMapTrace.mockReset();
  TestBed.configureTestingModule({
    providers: [{ provide: AppDatabase, useValue: { getMapTrace } }],
  });
  service = TestBed.inject(CreateApiModelService);
});
afterEach(() => vi.unstubAllGlobals());

describe('the area of a request', () => {
  const { Student, Society, Couple } = AppType;

  const stations = {
    planEkiRosen: {
      kenCd: '13',
      type: 'list' as const,
      selectEnsen: [
        {
          ensenCd: '1301',
          ensenNm: '',
          selectEki: [
            { ekiCd: 'a', ekiNm: '' },
            { ekiCd: 'b', ekiNm: '' },
          ],
        },
        { ensenCd: '1302', ensenNm: '', selectEki: [{ ekiCd: 'a', ekiNm: '' }] },
      ],
    },
  };
  const city = { kenCd: '13', shikuNm: '', lat: '', lon: '', selectTown: [] };
  const cities = {
    planShiku: {
      kenCd: '13',
      selectShiku: [
        { ...city, shikuCd: '13101' },
        { ...city, shikuCd: '14101' },
      ],
    },
  };
  // Carries two station lists, as the modes use different ones: `ekiList` goes into the
  // destination of a commute, `goalEkiList` into a student's train request. The latter holds 22001
  // twice, and the request is expected to give '22001,22002'.
  const trainGoal = goal({
    place: otherPlace,
    type: 'eki',
    ekiList: [station('1301', '130101'), station('1302', '130201')],
    goalEkiList: [station('', '', '22001'), station('', '', '22001'), station('', '', '22002')],
  });
  // The request holds JSON as text and is compared as text, so the order of keys matters: here
  // `EKI` comes before `ENSEN`, in the station search of an area it is the other way round.
  const trainDestination =
    '{"TRANSPORTATION":"eki","STATION_SEARCH":{"STATION_LIST":' +
    '[{"EKI":"130101","ENSEN":"1301"},{"EKI":"130201","ENSEN":"1302"}]}}';
  // Made from the default goal: `START` joins the latitude and longitude of `place`, `TERM` is
  // text, and `SCALE` stays a number.
  const walkDestination =
    '{"TRANSPORTATION":"walk","REACHABLE_RANGE_SEARCH":' +
    '{"START":"35.66,139.7","TERM":"15","PARTITION_COUNT":36,"SCALE":16}}';
  const box = { LATMAX: 36, LATMIN: 35, LONMAX: 140, LONMIN: 139, ZOOM: 15 };

  // Each row gives the mode, the changes to the plan, the one input that must be filled, the
  // result of `checkDown`, and part of that input. `KEN` shows whose place counts: with two goals
  // the first one's, '13'; with the second alone '14'; for a walk to school that of the school,
  // although the goal lies in '14'. A student's train ride fills `commutingInput` instead, and a
  // `rideChangeCount` of null is expected to give 3.
  it.each([
    ['nothing', Society, {}, null, null, {}],
    [
      'stations, each once',
      Society,
      stations,
      'ekiInput',
      2,
      {
        KEN: '13',
        TYPE: 'eki',
        STATION_SEARCH: '{"STATION_LIST":[{"ENSEN":"1301","EKI":"a"},{"ENSEN":"1301","EKI":"b"}]}',
      },
    ],
    [
      'cities',
      Couple,
      cities,
      'shikuInput',
      1,
      { KEN: '13', TYPE: 'town', SHIKU: '13101,14101', CHOSON: null },
    ],
    [
      'a place',
      Couple,
      freeWord(null),
      'traceInput',
      6,
      { KEN: '13', TYPE: 'keyword', START: '35.66,139.7', ...box, TRACE_RANGE: null },
    ],
    [
      'two goals',
      Society,
      commute(goal({}), trainGoal),
      'repeatInput',
      18,
      {
        KEN: '13',
        TYPE: 'repeat',
        REQUIRED_TIME_TO_DESTINATION: `{"DESTINATION_LIST":[${walkDestination},${trainDestination}]}`,
      },
    ],
    [
      'the second goal alone',
      Couple,
      commute(noGoal, trainGoal),
      'repeatInput',
      18,
      { KEN: '14', REQUIRED_TIME_TO_DESTINATION: `{"DESTINATION_LIST":[${trainDestination}]}` },
    ],
    [
      'a walk to school, wherever the goal lies',
      Student,
      { ...commute(goal({ place: otherPlace }), noGoal), schoolInfo: { place } },
      'repeatInput',
      3,
      { KEN: '13', REQUIRED_TIME_TO_DESTINATION: `{"DESTINATION_LIST":[${walkDestination}]}` },
    ],
    [
      'a train to school',
      Student,
      commute(trainGoal, goal({})),
      'commutingInput',
      3,
      {
        KEN: '14',
        TYPE: 'eki',
        SHOYOU_EKI_NM1: '22001,22002',
        SHOYOU_JIKAN1: '15',
        SHOYOU_KAISUU1: 3,
        SHOYOU_KITEN: '0',
        SHOYOU_KEN_CD: '1',
      },
    ],
  ] as const)('names %s', async (_, mode, area, kind, down, expected) => {
    const search = plan(mode, area as Partial<SearchPlan>);
    const inputs = await service.createApiModelBySearch(search, '57');
    // Inputs that don't apply are null, so what remains shows that no second kind of area was
    // filled by mistake.
    const set = Object.entries(inputs).filter(([, input]) => input);
    expect(set.map(([name]) => name)).toEqual(kind ? [kind] : []);
    expect(service.checkDown(search)).toBe(down);
    const input = service.returnUseInput(inputs);
    // The sort order '57' has to arrive in whichever input is filled. A plan without an area has
    // no input to use, hence null.
    if (kind) expect(input).toMatchObject({ ...expected, SORT: '57' });
    else expect(input).toBeNull();
  });

  // A point is written as latitude, space, longitude, and the points of an outline are joined by
  // commas. Each outline becomes a `LOCATION` of its own, and an empty one is left out. If the
  // database no longer has the outline, the request still names the bounds, with `TRACE_RANGE`
  // null.
  it.each([
    [
      'both outlines',
      {
        latLng1: [
          { lat: 35.66, lng: 139.7 },
          { lat: 35.67, lng: 139.71 },
        ],
        latLng2: [{ lat: 1, lng: 2.5 }],
      },
      '{"TRACE_RANGE_LIST":[{"LOCATION_LIST":' +
        '[{"LOCATION":"35.66 139.7,35.67 139.71"},{"LOCATION":"1 2.5"}]}]}',
    ],
    [
      'the second outline',
      { latLng1: [], latLng2: [{ lat: 1, lng: 2.5 }] },
      '{"TRACE_RANGE_LIST":[{"LOCATION_LIST":[{"LOCATION":"1 2.5"}]}]}',
    ],
    ['no outline that was lost', undefined, null],
  ])('names %s drawn around a place', async (_, trace, expected) => {
    getMapTrace.mockResolvedValue(trace);
    const input = await service.createTraceModelBySearch(plan('couple', freeWord(7)));
    expect(getMapTrace).toHaveBeenCalledWith(7);
    expect(input).toMatchObject({ ...box, TRACE_RANGE: expected });
  });
});

describe('the conditions of a request', () => {
  it('are the codes of what is selected', () => {
    const search = plan('student', { priceFrom: 150_000, priceTo: 150_000 });
    // Two conditions get different `SELECTED` values, so one has to end up in `KODAWARI_MUST` and
    // the other in `KODAWARI_POSSIBLE`.
    search.joken![1][0].SELECTED = 2;
    search.joken![1][1].SELECTED = 1;
    const { KIHON, KODAWARI } = service.createJokenModel(search);
    expect(KIHON).toEqual({
      MADORI: 'km002,km003,km004',
      EKITOHO: 'ke001',
      CHIKUNENSU: 'kn001',
      MENSEKIFROM: 'kt040',
      MENSEKITO: 'kt087',
      SHUMOKU: '',
      TATEKOUZOU: '',
      // Students have no upper limit of 150,000 yen to choose, so it counts as none.
      PRICEFROM: 'kc026',
      PRICETO: 'kc138',
      PRICEOPT: 'kc201',
    });
    expect(KODAWARI).toMatchObject({ KODAWARI_MUST: 'O39', KODAWARI_POSSIBLE: 'O40' });
    expect(KODAWARI.KODAWARI.split(',')).toHaveLength(25);
  });

  it('read the same from a list and from a record', () => {
    const search = plan('society');
    // Spreading the array gives an object with the keys 0 and 1 but without array methods, so the
    // service has to reach the groups by index. The groups themselves are still arrays.
    const asRecord = { ...search, joken: { ...search.joken } } as unknown as SearchPlan;
    expect(service.createJokenModel(asRecord)).toEqual(service.createJokenModel(search));
  });

  it('are spelt out where nothing is selected', async () => {
    const search = plan('couple', { ...freeWord(null) });
    const { CHIKUNENSU } = service.createKihonnInput(search);
    const inputs = await service.createApiModelBySearch(search);
    // Blanks a condition by hand, as if nothing were selected. The expected value is the one that
    // `createKihonnInput` makes from the same plan, so the gap must be filled from there.
    inputs.traceInput!.KIHON.CHIKUNENSU = '';
    const { traceInput, ekiInput } = await service.retAddSpaceKihonData(inputs, search);
    // Only an input that exists is completed; the others stay null.
    expect(ekiInput).toBeNull();
    expect(traceInput!.KIHON).toMatchObject({
      MADORI: expect.stringMatching(/^km002,.*,km021$/),
      SHUMOKU: 'kb001,kb002,kb003',
      TATEKOUZOU: 'kh003,kh002,kh001,kh004',
      CHIKUNENSU,
    });
  });

  it('are missing before a mode is known, and nothing breaks', async () => {
    // An empty mode gives a plan whose `joken` and prices are null.
    vi.stubGlobal('appType', '');
    const search = new DefaultSearchPlan().defaultSearch;
    expect(search).toMatchObject({ joken: null, priceFrom: null, priceTo: null });
    expect(service.returnUseInput(await service.createApiModelBySearch(search))).toBeNull();
    // Missing prices still get codes: 'kc138' is the same code that stands for no upper limit in
    // the student's request above.
    expect(service.createKihonnInput(search)).toMatchObject({
      MADORI: '',
      PRICEFROM: 'kc001',
      PRICETO: 'kc138',
    });
  });
});

/*
 * Tests actions, effects, reducer and selectors of the detail pages together on a real store.
 * Stubs replace the server calls and register each request under a key such as "detail 1" or
 * "A:goal"; a test dispatches an action, answers the key and looks at what the selectors give.
 * Answers have to follow the order of the chain, since a later request exists only once the answer
 * before it has come.
 */
import { ErrorHandler } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Actions, ofType, provideEffects } from '@ngrx/effects';
import { type Action, provideStore, Store } from '@ngrx/store';
import {
  GetBukkenImageInfoAllService,
  PropertyDetailAppService,
} from '@app/core/api/property.service';
import { readPropertyDetail } from '@app/core/api/property-records';
import {
  GetRouteInfoService,
  GetStationRouteInfoService,
} from '@app/core/api/surroundings.service';
import type { BukkenDetailSearchPrm } from '@app/core/model/properties';
import { answer, dispatch, fail, request, requests } from '@app/state/requests.fixture';
import type { DestinationAccess } from '../access/destination-access';
import * as Detail from './bukken-detail.actions';
import { BukkenDetailEffects } from './bukken-detail.effects';
import { BukkenDetailReducer } from './bukken-detail.reducer';
import { BukkenDetailSelectors } from './bukken-detail.selectors';

const { getBukkenDetailInfo, imagesLoaded, getDestinationAccess } = BukkenDetailSelectors;
/**
 * Reads the store anew at each call, so it gives the state of that moment, and null for a page
 * without an entry.
 */
const shown = (id: string) => TestBed.inject(Store).selectSignal(getBukkenDetailInfo({ id }))();
/**
 * Captions stand for the pictures; "own" marks one without a caption, as is the picture that comes
 * with the property itself.
 */
const pictures = (id: string) => shown(id)?.imgAll.map(({ imgCaption: text }) => text ?? 'own');
const isComplete = (id: string) => TestBed.inject(Store).selectSignal(imagesLoaded({ id }))();
const ways = (id: string) => TestBed.inject(Store).selectSignal(getDestinationAccess({ id }))();
/**
 * The action types in the order they were sent. All tests share the list, so it is emptied before
 * each.
 */
const types: string[] = [];

/**
 * The stub reads nothing but `bukken_no`, which is why the cast can leave out the other search
 * fields.
 */
const load = (stackId: string, bukken_no = '1') =>
  dispatch(
    Detail.LoadBukkenDetail({
      payload: { stackId, searchPrm: { bukken_no } as BukkenDetailSearchPrm },
    }),
  );
/**
 * `IMG_URL` is empty, so a place has no picture until the full list brings one.
 */
const place = (INSTITUTION_NAME: string) => ({
  CIRCUMFERENCE_INSTITUTION: { INSTITUTION_NAME, DISTANCE: '1', IMG_URL: '' },
});
/**
 * Goes through the app's own reader, so that the effects get the shape they expect. The order of
 * the two places matters, as pictures without a caption take their names in turn.
 */
const reply = readPropertyDetail({
  BUKKEN_CD: '1',
  TITLE: '見本ハイツ',
  IMG: { SHASHIN: 'a.jpg' },
  CIRCUMFERENCE_INSTITUTION_LIST: [place('スーパー'), place('病院')],
});
const image = (CAPTION: string, CATEGORY = '') => ({ URL: '/a.jpg', CATEGORY, CAPTION });

beforeEach(() => {
  // The requests live outside the TestBed, so those of the test before would still be there.
  requests.clear();
  TestBed.configureTestingModule({
    providers: [
      provideStore({ bukkenDetail: BukkenDetailReducer }),
      provideEffects(BukkenDetailEffects),
      { provide: ErrorHandler, useValue: { handleError: vi.fn() } },
      {
        provide: PropertyDetailAppService,
        useValue: {
          // Two pages of one property share a key, while another property gets its own.
          callPropertyDetailAppService: (prm: BukkenDetailSearchPrm) =>
            request(`detail ${prm.bukken_no}`),
        },
      },
      { provide: GetBukkenImageInfoAllService, useValue: { do: () => request('images') } },
      {
        provide: GetStationRouteInfoService,
        useValue: {
          callGetStationRouteInfoService: ({ viaList }: { viaList: string }) => request(viaList),
        },
      },
      {
        provide: GetRouteInfoService,
        useValue: {
          // The start alone makes the key: the goal's station for a walk, the property's position
          // for other ways.
          callGetRouteInfoService: ({ start }: { start: string }) => request(`from ${start}`),
          convertMode: () => 'walking',
        },
      },
    ],
  });
  types.length = 0;
  TestBed.inject(Actions).subscribe(({ type }: Action) => types.push(type));
});

// Nothing shows while the list is awaited. Then a category goes before its caption, as in "室内:居室",
// and the two pictures without a caption are named after the places in their order, first スーパー,
// then 病院.
it('holds pictures back until all are known, and names those of nearby places by them', () => {
  load('page');
  answer('detail 1', reply);
  expect(shown('page')?.title).toBe('見本ハイツ');
  expect(pictures('page')).toEqual([]);
  answer('images', [image('外観'), image('居室', '室内'), image('', '周辺'), image('')]);
  expect(pictures('page')).toEqual(['外観', '室内:居室', '周辺:スーパー', '病院']);
});

// A failure leaves the property's own picture, an empty list removes it. In the third case the
// picture without a URL is dropped but still uses up the first place, so the next one is called 病院
// and not スーパー.
it.each<[string, () => void, string[]]>([
  ['that fails', () => fail('images'), ['own']],
  ['without any', () => answer('images', []), []],
  [
    'with a place that has none',
    () => answer('images', [image('外観'), { ...image(''), URL: '' }, image('')]),
    ['外観', '病院'],
  ],
])('takes a list of pictures %s for an end of the wait', (_, end, left) => {
  load('page');
  answer('detail 1', reply);
  end();
  expect(isComplete('page')).toBe(true);
  expect(pictures('page')).toEqual(left);
});

it('keeps two pages of one property apart, and forgets what comes after a page has closed', () => {
  load('lower');
  answer('detail 1', reply);
  answer('images', []);
  load('upper');
  // Held before the page closes, so that the test can ask afterwards whether anyone still listens.
  const late = requests.get('detail 1')!;
  dispatch(Detail.DeleteBukkenDetail({ payload: { stackId: 'upper' } }));
  // Shows that the request itself was given up, and not merely its answer ignored.
  expect(late.observed).toBe(false);
  expect(shown('upper')).toBeNull();
  expect(shown('lower')?.title).toBe('見本ハイツ');
});

// An empty answer counts as an unknown property, a failed request doesn't; in neither case does an
// entry appear.
it.each([
  ['a property that the server does not know', () => answer('detail x', ''), true],
  ['a server that fails', () => fail('detail x'), false],
])('tells the page of %s', (_, reply, isUnknown) => {
  const failed: unknown[] = [];
  TestBed.inject(Actions)
    .pipe(ofType(Detail.LoadedFailedBukkenDetail))
    .subscribe(({ payload }) => failed.push(payload));
  load('page', 'x');
  reply();
  expect(failed).toEqual([{ stackId: 'page', isUnknown }]);
  expect(shown('page')).toBeNull();
});

describe('the way to a goal', () => {
  // A train ride to the station "goal" at 3, 4, hence the key "from 3,4" for the walk. With null
  // as walking time the effects ask for that walk; a number ends the chain after the ride.
  const wayFrom = (valCd: string, walkingTimeDestination: number | null): DestinationAccess =>
    ({
      userSelectType: 'eki',
      destination: { name: '大学', lat: 1, lon: 2 },
      train: {
        bukkenNearestStation: { valCd },
        destinationNearestStation: { valCd: 'goal', lat: '3', lon: '4' },
        walkingTimeDestination,
      },
    }) as DestinationAccess;
  // Asks for goal 1 rather than 0, so that a mix-up of slots would show.
  const ask = (valCd: string, walk: number | null = null) =>
    dispatch(
      Detail.CreateAccessTrain({
        payload: {
          stackId: 'page',
          destinationIndex: 1,
          destinationAccess: wayFrom(valCd, walk),
        },
      }),
    );
  // Text and numbers are mixed, and have to add up as 10 + 2 + 3 = 15.
  const ride = { course: [{ route: { timeOnBoard: '10', timeOther: 2, timeWalk: '3' } }] };

  // Ways are dropped for a page without an entry, so the property has to be there first.
  beforeEach(() => {
    load('page');
    answer('detail 1', reply);
  });

  it('adds the walk from the goal’s station to the ride', () => {
    ask('A');
    answer('A:goal', ride);
    answer('from 3,4', { TIME: '8分' });
    expect(ways('page')?.[1]?.train).toMatchObject({ rideTime: 15, walkingTimeDestination: 8 });
    // Storing a way at index 1 leaves slot 0 as a gap.
    expect(ways('page')?.[0]).toBeUndefined();
  });

  // A route without its times sums up to NaN, an empty `course` fails before the sum, and "不明"
  // gives no minutes. The last case fails in the second step, when the ride is already known.
  it.each([
    ['a ride', () => answer('A:goal', { course: [{ route: {} }] })],
    ['no ride', () => answer('A:goal', { course: [] })],
    ['a walk', () => [answer('A:goal', ride), answer('from 3,4', { TIME: '不明' })]],
  ])('is not shown with a time that cannot be read: %s', (_, reply) => {
    ask('A');
    reply();
    expect(types.at(-1)).toBe(Detail.CreateAccessTrainFailed.type);
    // Not even the ride that was found may be stored alone.
    expect(ways('page')).toEqual([]);
  });

  it('begins at the address of a property whose position is unknown', async () => {
    load('page of an address', '2');
    answer('detail 2', { ...reply, SHOZAI: '東京都北峰区' });
    const destinationAccess = { ...wayFrom('', null), train: null };
    const payload = { stackId: 'page of an address', destinationIndex: 0, destinationAccess };
    dispatch(Detail.CreateAccessOthers({ payload }));
    // Finding the position takes a while, so the request isn't there right after the dispatch. Its
    // key is looked for by its beginning, as the exact position comes from the lookup.
    const start = await vi.waitUntil(() =>
      [...requests.keys()].find((request) => request.startsWith('from 35.')),
    );
    answer(start, { TIME: '8分', DISTANCE: '2km' });
    expect(ways(payload.stackId)?.[0]?.others).toMatchObject({ travelTime: 8, distance: '2km' });
  });

  it('is the one that was chosen last, however slow the one before', () => {
    ask('A');
    answer('A:goal', ride);
    // The first way has got as far as its walk, the last request before it would be stored.
    const slow = requests.get('from 3,4')!;
    // The walk of 5 is given, so this way is complete as soon as its ride is answered.
    ask('B', 5);
    answer('B:goal', ride);
    // The choice of B has ended this request, so its late answer must not bring A back.
    slow.next({ TIME: '8分' });
    expect(ways('page')?.[1]?.train?.bukkenNearestStation.valCd).toBe('B');
  });
});

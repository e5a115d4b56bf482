/*
 * Drives ConsiderBoxLoader against the real reducers, effects and database, with the API services
 * faked. Requests wait under a name made of their kind and the codes, such as "table a,b", until a
 * test answers or fails them, so each test decides the order of arrival. A test selects a plan,
 * starts the loader, answers what it asks for, and then reads the outcome from the store or the
 * loader.
 */
import { ErrorHandler } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideEffects } from '@ngrx/effects';
import { provideStore, Store } from '@ngrx/store';
import { firstValueFrom } from 'rxjs';
import {
  FavoriteBukkenListAppService,
  GetFavoriteBukkenComparisonAppService,
} from '@app/core/api/favourites.service';
import { GetConcordanceRateService } from '@app/core/api/match.service';
import type { PropertyIds } from '@app/core/model/properties';
import type { SearchPlan } from '@app/core/model/search-plan';
import { AppReducer } from '@app/state/app/app.reducer';
import { UpdatedFav, UpdateFirstFlg } from '@app/state/app-search/app-search.actions';
import { AppSearchReducer } from '@app/state/app-search/app-search.reducer';
import { getAppSearch } from '@app/state/app-search/app-search.selectors';
import { CouplingReducer } from '@app/state/coupling/coupling.reducer';
import { DefaultSearchPlan } from '@app/state/plan/default-search-plan';
import { answer, dispatch, fail, request, requests } from '@app/state/requests.fixture';
import { AppDatabase } from '@app/state/storage/app-database';
import { PushService } from '@app/state/tracking/push.service';
import { CoupleConsiderBoxEffects } from './consider-box.effects';
import { CoupleConsiderBoxReducer } from './consider-box.reducer';
import { getCoupleConsiderBox } from './consider-box.selectors';
import { ConsiderBoxLoader } from './consider-box-loader.service';

/**
 * Each code becomes a favourite, and its position the column order, counted from 1.
 */
const planOf = (id: string, ...codes: string[]): SearchPlan => ({
  ...new DefaultSearchPlan().defaultSearch,
  id,
  planShiku: { kenCd: '13', selectShiku: [] },
  favId: codes.map((bukkenId, index) => ({
    bukkenId,
    roomId: 'R',
    tatemonoId: 'T',
    type: 'town',
    comparsionOrder: index + 1,
    dropFlg: false,
    updateTime: Date.now(),
  })),
});
const select = (searchIndex: number, ...searchArray: SearchPlan[]) =>
  dispatch(UpdateFirstFlg({ payload: { firstFlg: false, searchArray, searchIndex } }));

/**
 * Reads the store anew at each call, so it can be polled in waitFor.
 */
const box = () => TestBed.inject(Store).selectSignal(getCoupleConsiderBox)();
const columns = () => box().comparisonFavList.map(({ BUKKEN_NO }) => BUKKEN_NO);
const cards = () => box().favList.map(({ cd }) => cd);

/**
 * The name must match exactly, the order of the codes included; the wait gives up after three
 * seconds.
 */
const asked = (name: string) => vi.waitFor(() => expect(requests.has(name)).toBe(true), 3000);
/**
 * listed is what the server returns of the codes asked for, and count the total it claims. With
 * "a,b", ['a'] and 2 it claims two but lists one, which makes the list incomplete.
 */
const answerList = async (codes: string, listed = codes.split(','), count = listed.length) => {
  await asked(`list ${codes}`);
  const bukken = listed.map((cd) => ({ cd }));
  answer(`list ${codes}`, { bukken_count: `${count}`, bukken_list: { bukken } });
};
const answerTable = async (codes: string) => {
  await asked(`table ${codes}`);
  const rows = codes.split(',').map((BUKKEN_NO) => ({ BUKKEN_NO, BSC_COND: {}, DTL_COND: {} }));
  answer(`table ${codes}`, rows);
};

let loader: ConsiderBoxLoader;
const start = () => {
  loader = TestBed.inject(ConsiderBoxLoader);
  loader.start();
};

beforeEach(async () => {
  globalThis.appType = 'couple';
  // The requests outlive a test, so one left over would let asked pass too early.
  requests.clear();
  const service = (name: string) => ({
    getFav: (_: unknown, { bukkenId }: PropertyIds) => request(`${name} ${bukkenId}`),
  });
  TestBed.configureTestingModule({
    providers: [
      ConsiderBoxLoader,
      provideStore(
        {
          app: AppReducer,
          appSearch: AppSearchReducer,
          coupling: CouplingReducer,
          coupleConsiderBox: CoupleConsiderBoxReducer,
        },
        { runtimeChecks: { strictStateImmutability: false, strictActionImmutability: false } },
      ),
      provideEffects(CoupleConsiderBoxEffects),
      { provide: ErrorHandler, useValue: { handleError: vi.fn() } },
      { provide: PushService, useValue: { setFavCnt: vi.fn() } },
      { provide: FavoriteBukkenListAppService, useValue: service('list') },
      { provide: GetFavoriteBukkenComparisonAppService, useValue: service('table') },
      {
        provide: GetConcordanceRateService,
        useValue: {
          getConcordanceRate: (_: unknown, ids: PropertyIds) => request(`rates ${ids.bukkenId}`),
        },
      },
    ],
  });
  // The tests share plan ids, and one of them stores an entry, so the database has to start empty.
  await TestBed.inject(AppDatabase).AllDelete();
});

it('shows a late list to nobody when another plan was selected meanwhile', async () => {
  const [first, second] = [planOf('first', 'a', 'b'), planOf('second', 'c')];
  select(0, first, second);
  start();
  // The request has to be under way before the plan changes, or there would be no late answer.
  await asked('list a,b');
  select(1, first, second);
  // By its count this list is complete without b, so taking it in would mark b as ended.
  await answerList('a,b', ['a']);
  // Nothing signals that an answer was ignored, so a wrong mark gets time to appear.
  await new Promise((resolve) => setTimeout(resolve, 50));
  const { searchArray } = TestBed.inject(Store).selectSignal(getAppSearch)();
  const marks = searchArray.map(({ favId }) => favId.map((each) => [each.bukkenId, each.dropFlg]));
  expect(marks).toEqual([
    [
      ['a', false],
      ['b', false],
    ],
    [['c', false]],
  ]);
});

it.each([
  ['a complete list', true, 1],
  ['an incomplete list', false, 2],
])('what %s leaves out counts as ended: %s', async (_, isEnded, count) => {
  select(0, planOf('plan', 'a', 'b'));
  start();
  // Subscribes before the answer is given, so that the signal can't pass unseen.
  const loaded = firstValueFrom(loader.listLoaded$);
  await answerList('a,b', ['a'], count);
  await loaded;
  expect(loader.favourites().map(({ dropFlg }) => dropFlg)).toEqual([false, isEnded]);
});

it('gives a new favourite the last column, and takes a removed one out without a request', async () => {
  select(0, planOf('plan', 'a', 'b', 'c'));
  start();
  await answerTable('a,b,c');
  await vi.waitFor(() => expect(columns()).toEqual(['a', 'b', 'c']));
  // Only b has degrees; the numbers reach the column as strings.
  answer('rates a,b,c', [{ bukkenNo: 'b', concordanceRate: 80, partnerConcordanceRate: 70 }]);
  expect(box().comparisonFavList[1]).toMatchObject({ match_rate: '80', match_rate_partner: '70' });

  // Moved, and not saved yet.
  loader.showColumns([...box().comparisonFavList].reverse());
  dispatch(UpdatedFav({ payload: { searchArray: [planOf('plan', 'a', 'b', 'c', 'd')] } }));
  await answerList('a,b,c,d');
  await answerTable('a,b,c,d');
  await asked('rates a,b,c,d');
  answer('rates a,b,c,d', []);
  await vi.waitFor(() => expect(columns()).toEqual(['c', 'b', 'a', 'd']));
  expect(loader.comparisonLoading()).toBe(false);

  // From here on only new requests are held, and there must be none when a favourite is just
  // removed.
  requests.clear();
  dispatch(UpdatedFav({ payload: { searchArray: [planOf('plan', 'a', 'c', 'd')] } }));
  await vi.waitFor(() => expect(columns()).toEqual(['c', 'a', 'd']), 3000);
  expect(cards()).toEqual(['a', 'c', 'd']);
  expect([...requests]).toEqual([]);

  // One comes and one goes while another page covers the favourites.
  dispatch(UpdatedFav({ payload: { searchArray: [planOf('plan', 'a', 'd', 'e')] } }));
  await answerList('a,d,e');
  // c is gone already, while e gets no column as long as its table request is unanswered.
  expect(columns()).toEqual(['a', 'd']);
  await vi.waitFor(() => expect(cards()).toEqual(['a', 'd', 'e']));
});

it('drops match degrees that come after newer ones', async () => {
  const rates = (concordanceRate: number) => [
    { bukkenNo: 'a', concordanceRate, partnerConcordanceRate: null },
  ];
  select(0, planOf('plan', 'a'));
  start();
  await answerList('a');
  await asked('rates a');
  // Keeps hold of the first answer: the repeated request has the same name, so the requests must
  // be cleared for asked to wait for the second.
  const late = requests.get('rates a')!;
  requests.clear();
  loader.changeSort('7');
  await answerList('a');
  await asked('rates a');
  // The newer answer comes first; the older 10 must not replace its 80.
  answer('rates a', rates(80));
  late.next(rates(10));
  expect(box().favList[0].concordanceRate).toBe('80');
});

it('shows the table without match degrees when they fail', async () => {
  select(0, planOf('plan', 'a', 'b'));
  start();
  await answerTable('a,b');
  await asked('rates a,b');
  // The rates only add to the columns, so their failure must neither hold the table back nor leave
  // it loading.
  fail('rates a,b');
  await vi.waitFor(() => expect(columns()).toEqual(['a', 'b']));
  expect(loader.comparisonLoading()).toBe(false);
});

it('ends to load when the comparison fails, and takes no listing for ended', async () => {
  select(0, planOf('plan', 'a', 'b'));
  // One of the two is already stored, yet the failure must leave no half table.
  await TestBed.inject(AppDatabase).favItemRegist('plan', { cd: 'a' }, { BUKKEN_NO: 'a' });
  start();
  await asked('table a,b');
  fail('table a,b');
  await vi.waitFor(() => expect(loader.comparisonFailed()).toBe(true));
  expect(loader.comparisonLoading()).toBe(false);
  expect(columns()).toEqual([]);
});

it('leaves columns where the user put them while more arrive', async () => {
  const codes = Array.from({ length: 25 }, (_, index) => `${index}`);
  select(0, planOf('plan', ...codes));
  start();
  await answerTable(codes.join());
  await asked(`rates ${codes}`);
  answer(`rates ${codes}`, []);
  // Polls every 5 ms to catch the moment when only the first batch of five is there.
  await vi.waitFor(() => expect(columns()).toHaveLength(5), { interval: 5 });
  loader.showColumns([...box().comparisonFavList].reverse());
  await vi.waitFor(() => expect(columns()).toHaveLength(25));
  // Codes 4 to 0 as the user left them, then 5 to 24 in the plan's order.
  expect(columns()).toEqual([...codes.slice(0, 5).reverse(), ...codes.slice(5)]);

  // Columns that left and came back would count as new ones, in nobody's order.
  const counts = new Set<number>();
  const store = TestBed.inject(Store).select(getCoupleConsiderBox);
  // The store hands over its present state on subscribing, so 25 is counted first; any dip, say to
  // 5, would add a third number.
  store.subscribe(({ comparisonFavList }) => counts.add(comparisonFavList.length));
  dispatch(UpdatedFav({ payload: { searchArray: [planOf('plan', ...codes, '25')] } }));
  await answerTable(`${codes},25`);
  await vi.waitFor(() => expect(columns()).toHaveLength(26));
  expect([...counts]).toEqual([25, 26]);
});

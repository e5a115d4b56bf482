/*
 * Renders the plan page from a real store and reads its rows as columns, the user's own texts and
 * the partner's. `createPlan` builds a plan with chosen marks, `open` stores it and creates the
 * page, and `pair` reports a pairing state. No effects run, so the partner's plan arrives only
 * when a test dispatches it.
 */
import { TestBed } from '@angular/core/testing';
import { ActionsSubject, provideStore, Store } from '@ngrx/store';
import { type AppMode, AppType } from '@app/core/model/app-type';
import { type CouplingState, CouplingStatus } from '@app/core/model/coupling';
import type { SearchPlan } from '@app/core/model/search-plan';
import { PageParams } from '@app/navigation/page-params';
import { PageStack } from '@app/navigation/page-stack.component';
import { UpdateUserAppType } from '@app/state/app/app.actions';
import { AppReducer } from '@app/state/app/app.reducer';
import {
  GetPartnerSearch,
  SucceedGetPartnerSearch,
  UpdateFirstFlg,
} from '@app/state/app-search/app-search.actions';
import { AppSearchReducer } from '@app/state/app-search/app-search.reducer';
import { GetCouplingStateSuccessAction } from '@app/state/coupling/coupling.actions';
import { CouplingReducer } from '@app/state/coupling/coupling.reducer';
import { DefaultSearchPlan } from '@app/state/plan/default-search-plan';
import { PlanInfoComponent } from './plan-info.page';

let store: Store;
let page: HTMLElement;

/** A new plan of the mode in use with exactly these floor plans, and these preferences. */
const createPlan = (madori: string[] = [], preferences: Record<string, number> = {}) => {
  const plan = new DefaultSearchPlan().defaultSearch;
  plan.joken![0][0].ITEM_LIST[0].ITEM.forEach((item) => {
    item.SELECTED = [madori.includes(item.CD[0]) ? 1 : 0];
  });
  // A preference holds its level as a plain number, unlike the basic items above with their
  // arrays; those not named get 0.
  plan.joken![1].forEach((item) => (item.SELECTED = preferences[item.CD[0]] ?? 0));
  return plan;
};

const open = (appType: AppMode, plan?: SearchPlan) => {
  // Comes before createPlan below, but after a plan passed as an argument has been built. Tests
  // that pass one therefore set the mode themselves first.
  vi.stubGlobal('appType', appType);
  store.dispatch(UpdateUserAppType({ payload: { initFlg: true, appType } }));
  const searchArray = [plan ?? createPlan()];
  store.dispatch(UpdateFirstFlg({ payload: { firstFlg: false, searchArray, searchIndex: 0 } }));
  page = TestBed.createComponent(PlanInfoComponent).nativeElement;
  TestBed.tick();
};

const pair = (status: CouplingStatus, further: Omit<CouplingState, 'appType'> = {}) => {
  store.dispatch(
    GetCouplingStateSuccessAction({ payload: { appType: AppType.Couple, status, ...further } }),
  );
  TestBed.tick();
};

/** The texts of a column: 0 is the user's own, 1 the partner's. */
const column = (index: number) =>
  [...page.querySelectorAll('plan-info-row')].map(
    (row) => row.querySelectorAll('.value')[index]?.textContent,
  );

beforeEach(() => {
  TestBed.configureTestingModule({
    providers: [
      provideStore({ app: AppReducer, appSearch: AppSearchReducer, coupling: CouplingReducer }),
      { provide: PageStack, useValue: { topPage: {}, pages: [] } },
      { provide: PageParams, useValue: { data: {} } },
    ],
  });
  store = TestBed.inject(Store);
});

const others = 'km008 km009 km010 km013 km014 km015 km018 km019 km021'.split(' ');

// "その他" appears only if every floor plan without a name of its own is chosen, so a student's km008
// alone adds nothing to 1K. Couples have no such word, and km018 alone leaves their row
// unspecified.
it.each([
  { mode: 'couple', madori: ['km002', 'km015'], text: 'ワンルーム,3LDK以上' },
  { mode: 'couple', madori: ['km018'], text: '指定なし' },
  { mode: 'student', madori: ['km003', 'km004', ...others], text: '1K,1DK,その他' },
  { mode: 'student', madori: ['km003', 'km008'], text: '1K' },
] as const)('names the floor plans of a $mode: $text', ({ mode, madori, text }) => {
  vi.stubGlobal('appType', mode);
  open(mode, createPlan([...madori]));
  // Two rows precede the conditions, which puts the floor plans at 2 and the supermarket at 8. The
  // names are joined with a break tag after the comma, which textContent leaves out.
  expect(column(0)[2]).toBe(text);
});

// 800m is checked first and so wins when both are needed. Level 1 is less than a need and counts
// as no preference here.
it.each([
  [{ O39: 2, O41: 2 }, '近隣にある（800m以内）'],
  [{ O39: 2 }, '近隣にある（400m以内）'],
  [{ O39: 1 }, 'こだわらない'],
])('names the distance to a supermarket: %o', (preferences, text) => {
  vi.stubGlobal('appType', AppType.Society);
  open(AppType.Society, createPlan([], preferences));
  expect(column(0)[8]).toBe(text);
  // A mode without partners renders a single value in each row, so there is no second one to read.
  expect(column(1)[8]).toBeUndefined();
});

it("shows the partner's plan from the pairing on, and no longer than that", () => {
  open(AppType.Couple);
  const asked: unknown[] = [];
  TestBed.inject(ActionsSubject).subscribe((action) => {
    if (action.type === GetPartnerSearch.type) asked.push(action);
  });
  const isEmpty = () => column(1).every((text) => text === '- -');
  expect(isEmpty()).toBe(true);

  const self = { uid: 'me', name: 'ゆき' };
  const partner = { name: 'はな' };
  pair(CouplingStatus.PAIRED, { id: 'couple', self, partner });
  // The same pairing reported again must not ask for the partner's plan a second time.
  pair(CouplingStatus.PAIRED, { id: 'couple', self, partner });
  expect(asked).toEqual([GetPartnerSearch({ payload: { uid: 'me', coupleId: 'couple' } })]);
  expect(page.querySelector('.people')!.textContent).toMatch(/ゆき.*はな/s);
  // Being paired is not enough: the column stays empty until the plan has arrived.
  expect(isEmpty()).toBe(true);

  store.dispatch(
    SucceedGetPartnerSearch({ payload: { partnerSearch: createPlan(['km003'], { B01: 1 }) } }),
  );
  TestBed.tick();
  expect(column(1).slice(0, 3)).toEqual(['- -', '下限なし〜上限なし', '1K']);
  // Row 10 is the first preference after the two shop rows; level 1 reads "できれば".
  expect(column(1)[10]).toBe('できれば');

  // A partner's plan may lack all conditions. The rows must then show their texts for no wish
  // instead of failing.
  const partnerSearch = { ...createPlan(), joken: [[], []] as unknown as SearchPlan['joken'] };
  store.dispatch(SucceedGetPartnerSearch({ payload: { partnerSearch } }));
  TestBed.tick();
  expect(column(1).slice(1, 3)).toEqual(['下限なし〜上限なし', '指定なし']);

  pair(CouplingStatus.UNPAIRED);
  // The partner's plan was loaded before, yet nothing of it may remain on the page once the
  // pairing has ended.
  expect(isEmpty()).toBe(true);
});

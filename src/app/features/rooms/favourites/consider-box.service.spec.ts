/*
 * Checks how snapshots of favourites are taken and removed, and how they fill in for listings that
 * have ended. The store, the reducers and the database are real, while the two server calls are
 * replaced by subjects, so that a test decides when each reply comes. The service works through
 * its queue one step at a time, which is why tests hold the promise of the last step and answer
 * the requests in between.
 */
import { ErrorHandler } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideStore, Store } from '@ngrx/store';
import { Subject } from 'rxjs';
import {
  FavoriteBukkenListAppService,
  GetFavoriteBukkenComparisonAppService,
} from '@app/core/api/favourites.service';
import type { FavoriteBukkenItem } from '@app/core/model/favourites';
import type { PropertyIds } from '@app/core/model/properties';
import type { FavoriteEntry } from '@app/core/model/search-plan';
import { AppReducer } from '@app/state/app/app.reducer';
import { UpdateFirstFlg } from '@app/state/app-search/app-search.actions';
import { AppSearchReducer } from '@app/state/app-search/app-search.reducer';
import { AppSearchSelectors } from '@app/state/app-search/app-search.selectors';
import { DefaultSearchPlan } from '@app/state/plan/default-search-plan';
import { AppDatabase } from '@app/state/storage/app-database';
import { CommonBukkenFavService } from './common-bukken-fav.service';
import { ConsiderBoxService } from './consider-box.service';

const days = 86_400_000;
const planId = 'plan';

/** The requests that wait for their replies: cards and comparison rows by property. */
let cards: Map<string, Subject<unknown>>;
let rows: Map<string, Subject<unknown>>;
/**
 * Takes a function instead of the map, since beforeEach puts new maps in place for each test.
 */
const requestIn = (requests: () => Map<string, Subject<unknown>>) => ({
  getFav: (_: unknown, { bukkenId }: PropertyIds) => {
    const reply = new Subject();
    requests().set(bukkenId, reply);
    return reply;
  },
});
/**
 * The service asks for the card just before the row, so once the row's request is there, both are.
 * It goes on only when both have been answered.
 */
const answer = async (cd: string) => {
  await vi.waitFor(() => expect(rows.has(cd)).toBe(true));
  cards.get(cd)!.next({ bukken_list: { bukken: [card(cd)] } });
  rows.get(cd)!.next([{ BUKKEN_NO: cd }]);
};

const card = (cd: string) => ({ cd }) as FavoriteBukkenItem;
const favourite = (bukkenId: string, changes: Partial<FavoriteEntry> = {}): FavoriteEntry => ({
  bukkenId,
  roomId: 'R',
  tatemonoId: 'T',
  type: 'town',
  comparsionOrder: 0,
  dropFlg: false,
  updateTime: Date.now(),
  ...changes,
});

let service: ConsiderBoxService;
const snapshotOf = (cd: string) => TestBed.inject(AppDatabase).findFavBukkenCd(cd, planId);
const selectedPlan = () => TestBed.inject(Store).selectSignal(AppSearchSelectors.getPlan)();
/**
 * Makes a plan with these favourites the only and selected one.
 */
const hold = (...favId: FavoriteEntry[]) => {
  const plan = new DefaultSearchPlan().defaultSearch;
  const planShiku = { kenCd: '13', selectShiku: [] };
  const searchArray = [{ ...plan, id: planId, planShiku, favId }];
  TestBed.inject(Store).dispatch(
    UpdateFirstFlg({ payload: { firstFlg: false, searchArray, searchIndex: 0 } }),
  );
};

beforeEach(async () => {
  // A snapshot is saved only if this global is the same before and after the requests.
  globalThis.appType = 'couple';
  cards = new Map();
  rows = new Map();
  TestBed.configureTestingModule({
    providers: [
      provideStore(
        { app: AppReducer, appSearch: AppSearchReducer },
        { runtimeChecks: { strictStateImmutability: false, strictActionImmutability: false } },
      ),
      { provide: ErrorHandler, useValue: { handleError: vi.fn() } },
      { provide: FavoriteBukkenListAppService, useValue: requestIn(() => cards) },
      { provide: GetFavoriteBukkenComparisonAppService, useValue: requestIn(() => rows) },
    ],
  });
  // Snapshots of an earlier test would otherwise be found again under the same plan and numbers.
  await TestBed.inject(AppDatabase).AllDelete();
  service = TestBed.inject(ConsiderBoxService);
  // Without a plan in the store, taking a snapshot ends before any request, and answer would wait
  // in vain.
  hold();
});

describe('snapshots', () => {
  it('takes one of each new favourite, however fast they follow one another', async () => {
    void service.coupleAddLocalDB('1', planId);
    const last = service.coupleAddLocalDB('2', planId);
    // The second request isn't made until the first snapshot is saved, so the replies must be
    // given in this order.
    await answer('1');
    await answer('2');
    await last;
    expect(await snapshotOf('1')).toMatchObject({ favItem: card('1'), appType: 'couple' });
    expect(await snapshotOf('2')).toMatchObject({ favComparison: { BUKKEN_NO: '2' } });
  });

  it('keeps none of a favourite that is removed before its snapshot is there', async () => {
    void service.coupleAddLocalDB('1', planId);
    // Queued while the snapshot still waits for its replies, so the removal runs after the saving
    // and has the last word.
    const last = service.coupleDelLocalDB('1', planId);
    await answer('1');
    await last;
    expect(await snapshotOf('1')).toBeUndefined();
  });

  it('goes on after one that failed', async () => {
    void service.coupleAddLocalDB('1', planId);
    const last = service.coupleAddLocalDB('2', planId);
    await vi.waitFor(() => expect(rows.has('1')).toBe(true));
    // The error ends the first step and goes to the stubbed ErrorHandler. The queue then continues
    // with the second favourite.
    cards.get('1')!.error({ code: 'E001' });
    rows.get('1')!.next([]);
    await answer('2');
    await last;
    expect(await snapshotOf('1')).toBeUndefined();
    expect(await snapshotOf('2')).toBeDefined();
  });
});

describe('favourites whose listing has ended', () => {
  const marks = () => selectedPlan().favId.map(({ bukkenId, dropFlg }) => [bukkenId, dropFlg]);
  // Asks for three fixed numbers whatever the plan holds, so a favourite with another number isn't
  // judged.
  const load = (...listed: string[]) =>
    service.addDrop(listed.map(card), { id: planId }, ['1', '2', '3']);

  it('stay for two weeks, as they looked when they were added', async () => {
    // As earlier versions kept it.
    await TestBed.inject(AppDatabase).favItemRegist(planId, { cd: '2', name: {}, img: null });
    // One day more than a favourite is kept. It counts only for the one already marked: 3 goes,
    // while 2 is marked just now and its two weeks begin.
    const longAgo = Date.now() - 15 * days;
    hold(
      favourite('1'),
      favourite('2', { updateTime: longAgo }),
      favourite('3', { dropFlg: true, updateTime: longAgo }),
    );
    const img = { shashin: '', mdr: '' };
    expect(await load('1')).toMatchObject([card('1'), { cd: '2', drop_flg: true, name: '', img }]);
    expect(marks()).toEqual([
      ['1', false],
      ['2', true],
    ]);
  });

  it('lose their mark when they are listed again', async () => {
    hold(favourite('1'), favourite('2', { dropFlg: true }));
    // Both cards come from the server, so nothing is added from the database.
    expect(await load('1', '2')).toHaveLength(2);
    expect(marks()).toEqual([
      ['1', false],
      ['2', false],
    ]);
  });

  it('are not judged by a list that did not ask for them, or that belongs to another plan', async () => {
    hold(favourite('1'), favourite('new'));
    const before = selectedPlan().favId;
    await load('1');
    await service.addDrop([], { id: 'other' }, ['1', 'new']);
    // The very same array shows that neither call wrote to the plan: the first didn't ask for the
    // missing favourite, the second names a different plan.
    expect(selectedPlan().favId).toBe(before);
  });
});

it('orders the comparison by its columns, and shows ended favourites without an offer', async () => {
  await TestBed.inject(AppDatabase).favItemRegist(
    planId,
    { cd: 'C' },
    { BUKKEN_NO: 'C', MDR: 'x', TATEMONO_NM: null },
  );
  // A to E get the columns 3, 1, 99, 2 and 0, where 0 means none and sorts as 99. C and E
  // therefore tie, and keep the order they have here.
  const favourites = [3, 1, 99, 2, 0].map((comparsionOrder, index) =>
    favourite('ABCDE'[index], { comparsionOrder }),
  );
  // C is left out, so its row must come from the snapshot. F is listed but no favourite, so it
  // must not appear.
  const listed = ['A', 'B', 'D', 'E', 'F'].map((BUKKEN_NO) => ({ BUKKEN_NO }) as never);
  const table = await TestBed.inject(CommonBukkenFavService).addDropBukkenComparision(
    listed,
    planId,
    favourites,
  );
  expect(table.map(({ BUKKEN_NO }) => BUKKEN_NO).join('')).toBe('BDACE');
  expect(table[3]).toMatchObject({ drop_flg: true, MDR: '', CHINRYO: '-----', TATEMONO_NM: '' });
});

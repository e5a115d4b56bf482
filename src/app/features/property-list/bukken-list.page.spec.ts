/*
 * Tests when the room list page asks for rooms, against a real store but without effects, so that
 * a request is only an action in the record of `dispatch`. `open` fills the store and creates the
 * page, `select` changes the plan, and `answer` plays the server. `requests` then tells in short
 * texts what was asked since the last look. The page has no template here, so the tests call its
 * members themselves.
 */
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { type Action, provideStore, Store } from '@ngrx/store';
import { createDefaultUser } from '@app/core/constants/app-types';
import { AppType } from '@app/core/model/app-type';
import { type CouplingState, CouplingStatus } from '@app/core/model/coupling';
import type { PageElement } from '@app/core/model/page';
import type { RoomAggregateItem } from '@app/core/model/rooms';
import type { SearchPlan } from '@app/core/model/search-plan';
import { PageParams } from '@app/navigation/page-params';
import { PageStack } from '@app/navigation/page-stack.component';
import { UpdatedAppFlg, UpdateUserAppType, UpdateUserInfo } from '@app/state/app/app.actions';
import { AppReducer } from '@app/state/app/app.reducer';
import { FlagService } from '@app/state/app/flag.service';
import {
  ChangePlan,
  GetPartnerSearch,
  UpdateFirstFlg,
} from '@app/state/app-search/app-search.actions';
import { AppSearchReducer } from '@app/state/app-search/app-search.reducer';
import { DefaultSearchPlan } from '@app/state/plan/default-search-plan';
import { BukkenListComponent } from './bukken-list.page';
import * as RoomList from './room-list/room-list.actions';
import { CoupleRoomListReducer } from './room-list/room-list.reducer';
import { getCoupleRoomList } from './room-list/room-list.selectors';

/**
 * `kenCd` comes back as `KEN` in the request, so '13' reads as 'first page of 13'.
 */
const cities = (kenCd: string): SearchPlan => ({
  ...new DefaultSearchPlan().defaultSearch,
  planShiku: { kenCd, selectShiku: [] },
});
/**
 * A plan without an area, for which no request is expected.
 */
const noArea = () => new DefaultSearchPlan().defaultSearch;

const store = () => TestBed.inject(Store);
/** The requests for rooms and for the partner's plan since the last look. */
const requests = async () => {
  // A timer fires after pending promise callbacks, so requests that wait for one are seen too.
  await new Promise((resolve) => setTimeout(resolve));
  // `splice(0)` also empties the record, so that each look begins at nothing.
  const actions = vi
    .mocked(store().dispatch)
    .mock.calls.splice(0)
    .map(([action]) => action);
  // A text is kept as one entry, while an empty array drops the action from the result.
  return (actions as unknown as Action[]).flatMap((action) => {
    if (action.type === GetPartnerSearch.type) return 'partner';
    if (action.type !== RoomList.GetRoomList.type) return [];
    const { payload } = action as ReturnType<typeof RoomList.GetRoomList>;
    return `${payload.newFlg ? 'first' : 'next'} page of ${payload.shikuInput?.KEN}`;
  });
};
/**
 * One object serves for all rooms, as the tests only count them.
 */
const sample = { roomInfo: { price: '', img: {} }, tatemonoInfo: { img: {} } };
/** Brings a page of rooms into the list. */
const answer = (length: number) => {
  const roomList = Array.from({ length }, () => sample as RoomAggregateItem);
  // The total stays 45 whatever the length, so an empty page can come before the total is reached.
  const roomMain = { page: '1', room_count: '45', roomList };
  const payload = { roomMain } as Parameters<typeof RoomList.GetedRoomList>[0]['payload'];
  store().dispatch(RoomList.GetedRoomList({ payload }));
  // Ends the second step of the page as well, without any match degrees.
  store().dispatch(RoomList.GetedFailConcordanceRate());
};

let fixture: ComponentFixture<BukkenListComponent>;

/** `pages` are the others of the stack. */
const open = (
  plans: SearchPlan[],
  coupling: CouplingState = {},
  pages: Partial<PageElement>[] = [],
) => {
  TestBed.configureTestingModule({
    providers: [
      provideStore({
        app: AppReducer,
        appSearch: AppSearchReducer,
        coupleRoomList: CoupleRoomListReducer,
        kivoraInfo: () => ({}),
        // The reducer ignores actions, so the pairing stays as the test gave it.
        coupling: () => ({ couplings: { couple: coupling } }),
      }),
      { provide: PageStack, useValue: { pages, topPage: {} } },
      { provide: PageParams, useValue: { data: {} } },
    ],
  });
  // Without a template nothing on screen asks for the next page, and the tests decide when that
  // happens.
  TestBed.overrideComponent(BukkenListComponent, { set: { template: '', imports: [] } });
  store().dispatch(UpdateUserAppType({ payload: { appType: AppType.Couple, initFlg: true } }));
  const payload = { firstFlg: false, searchArray: plans, searchIndex: 0 };
  // The plans have to be in the store before the page is created, as it asks for its first page
  // without further prompting.
  store().dispatch(UpdateFirstFlg({ payload }));
  // The spy still passes actions on to the store. Set up only now, it leaves the actions above out
  // of the record.
  vi.spyOn(store(), 'dispatch');
  fixture = TestBed.createComponent(BukkenListComponent);
  // The last test puts another page with this same id on the stack.
  fixture.nativeElement.__kvPageId = 'BukkenListComponent';
  return fixture.componentInstance;
};
const select = (selectIndex: number) =>
  store().dispatch(ChangePlan({ payload: { user: createDefaultUser(), selectIndex } }));

beforeEach(() => vi.stubGlobal('appType', AppType.Couple));

it('asks for each page once, and for none after a page without rooms', async () => {
  const page = open([cities('13')]);
  expect(await requests()).toEqual(['first page of 13']);
  answer(20);
  page['loader'].loadBukken({ newFlg: false });
  // The request of the call before has no answer yet, so this call adds none.
  page['loader'].loadBukken({ newFlg: false });
  expect(await requests()).toEqual(['next page of 13']);
  // A page without rooms ends the list, even with only 20 of 45 rooms there.
  answer(0);
  page['loader'].loadBukken({ newFlg: false });
  expect(await requests()).toEqual([]);
});

it.each<[string, CouplingState]>([
  ['is known', { status: CouplingStatus.PAIRED, id: 'c' }],
  ['has yet to be read', { status: CouplingStatus.UNPAIRED }],
])(
  "asks for the partner's plan with each page and waits for none, when the pairing %s",
  async (_, coupling) => {
    const page = open([cities('13')], coupling);
    const user = createDefaultUser();
    // In the second case the coupling state has no id, so the couple is known from the user alone.
    user.COUPLE_ID.couple = 'c';
    store().dispatch(UpdateUserInfo({ payload: { user } }));
    // Both requests are out before any answer, so the rooms do not wait for the partner's plan.
    expect(await requests()).toEqual(['partner', 'first page of 13']);
    answer(20);
    page['loader'].loadBukken({ newFlg: false });
    expect(await requests()).toEqual(['partner', 'next page of 13']);
  },
);

it('asks only for the rooms of the plan chosen last', async () => {
  open([cities('13'), cities('14'), noArea()]);
  // The choice comes before the first plan's request has gone out, so only 14 is asked for.
  select(1);
  expect(await requests()).toEqual(['first page of 14']);
  select(0);
  // Plan 0 is left again at once for the one without an area, so neither leads to a request.
  select(2);
  expect(await requests()).toEqual([]);
});

it('begins anew when another plan takes the place of the first, and with each choice of an order', async () => {
  const page = open([cities('13')]);
  await requests();
  const searchArray = [cities('14')];
  // The index is still 0: the plan in that place has changed, and that alone starts the list
  // again.
  store().dispatch(UpdateFirstFlg({ payload: { firstFlg: false, searchArray, searchIndex: 0 } }));
  expect(await requests()).toEqual(['first page of 14']);
  const flag = TestBed.inject(FlagService).createFlg();
  flag.common.bukkenListSort = 'newDesc';
  store().dispatch(UpdatedAppFlg({ payload: { flag } }));
  expect(await requests()).toEqual(['first page of 14']);
  // The order is 'newDesc' already, but choosing it again still loads the first page.
  page['setSort']('newDesc');
  expect(await requests()).toEqual(['first page of 14']);
});

it('gives a covered page no new rooms, and none of the plan before', async () => {
  const page = open([cities('13'), cities('14')]);
  page['onShowEvent']();
  answer(20);
  page['onHideEvent']();
  // This answer comes while the page is hidden, so its rooms stay at 20 and do not grow to 40.
  answer(20);
  expect(page['deck'].rooms()).toHaveLength(20);
  select(1);
  await requests();
  // The old rooms are gone with the change of plan, and the five new ones wait until the page
  // shows again.
  answer(5);
  expect(page['deck'].rooms()).toEqual([]);
  page['onShowEvent']();
  expect(page['deck'].rooms()).toHaveLength(5);
});

it('counts a look at the list with what it has found', () => {
  const page = open([cities('13')]);
  const count = vi.spyOn(page['listGa'], 'setCustomDimension');
  page['onShowEvent']();
  // Nothing is counted before the answer, because the event carries the total that the answer
  // brings.
  expect(count).not.toHaveBeenCalled();
  answer(20);
  expect(count).toHaveBeenCalledExactlyOnceWith(undefined, '45', expect.anything());
});

it.each([
  ['empties the list when it closes', [], 0],
  ['leaves the list to a page that took its place', [{ __kvPageId: 'BukkenListComponent' }], 20],
])('%s', (_, pages, left) => {
  open([cities('13')], {}, pages);
  answer(20);
  fixture.destroy();
  // Without another page of the same id the list is emptied; with one, the 20 rooms remain for it.
  expect(store().selectSignal(getCoupleRoomList)().roomMain.roomList).toHaveLength(left);
});

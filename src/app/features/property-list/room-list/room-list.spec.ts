/*
 * Runs the room list's reducer, effects and selector in a real store, while stubbed services turn
 * each call into a request with a name. A test dispatches actions, settles requests by name with
 * `answer` or `fail`, and reads the outcome through `state()` or `shown()`. A page of rooms has to
 * be answered first, because the requests for match degrees and for the comparison are named after
 * the rooms on it. Photos go their own way, with one request for the images and one for the
 * building's details. The `requests` are shared by the tests, so they are emptied before each one.
 */
import { ErrorHandler } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideEffects } from '@ngrx/effects';
import { provideStore, Store } from '@ngrx/store';
import {
  GetConcordanceRateService,
  GetConditionComparisonListService,
} from '@app/core/api/match.service';
import { GetRoomAggregateListService } from '@app/core/api/plan-rooms.service';
import {
  GetBukkenImageInfoAllService,
  PropertyDetailAppService,
} from '@app/core/api/property.service';
import { readPropertyDetail } from '@app/core/api/property-records';
import { PlanConditionConstants } from '@app/core/constants/plan-condition';
import type { BukkenDetailSearchPrm, PropertyIds } from '@app/core/model/properties';
import type { RequestInput, ShikuInput } from '@app/core/model/request-inputs';
import type { ConcordanceRateEntry, RoomAggregateItem, RoomMain } from '@app/core/model/rooms';
import {
  GetPartnerSearch,
  SucceedGetPartnerSearch,
} from '@app/state/app-search/app-search.actions';
import { AppSearchReducer } from '@app/state/app-search/app-search.reducer';
import { DefaultSearchPlan } from '@app/state/plan/default-search-plan';
import { answer, dispatch, fail, request, requests } from '@app/state/requests.fixture';
import * as RoomList from './room-list.actions';
import { CoupleRoomListEffects } from './room-list.effects';
import { CoupleRoomListReducer } from './room-list.reducer';
import { getCoupleRoomList } from './room-list.selectors';

/**
 * Selects anew at each call, so an expectation sees the state after the latest dispatch or reply.
 */
const state = () => TestBed.inject(Store).selectSignal(getCoupleRoomList)();
const shown = () => state().roomMain.roomList.map(({ roomInfo }) => roomInfo.cd);

/**
 * The total is independent of the rooms given: `rooms('3', 'a', 'b')` is a page of two with a
 * third room still to come.
 */
const rooms = (total: string, ...numbers: string[]): RoomMain => ({
  page: '1',
  room_count: total,
  roomList: numbers.map((cd) => ({ roomId: cd, roomInfo: { cd } }) as RoomAggregateItem),
});
/**
 * `more` is spread last and so wins over the defaults, as with an empty `exists`.
 */
const rate = (bukkenNo: string, concordanceRate: string, more = {}): ConcordanceRateEntry => ({
  bukkenNo,
  exists: '1',
  concordanceRate,
  partnerConcordanceRate: '',
  ...more,
});
/** `KEN` names the requests of the list. */
const ask = (KEN: string, newFlg = true, hasPartner = false) => {
  // The place is the only input that can be set. With an empty `KEN` even that is null, and the
  // list is expected to end at once with nothing loading.
  const none = { traceInput: null, ekiInput: null, repeatInput: null, commutingInput: null };
  const search = new DefaultSearchPlan().defaultSearch;
  return RoomList.GetRoomList({
    payload: {
      ...none,
      shikuInput: KEN ? ({ KEN } as ShikuInput) : null,
      newFlg,
      uuid: 'user',
      search,
      hasPartner,
    },
  });
};
const compared = { comparisonList: [] };

beforeEach(() => {
  vi.stubGlobal('appType', 'student');
  requests.clear();
  TestBed.configureTestingModule({
    providers: [
      provideStore({ appSearch: AppSearchReducer, coupleRoomList: CoupleRoomListReducer }),
      provideEffects(CoupleRoomListEffects),
      { provide: ErrorHandler, useValue: { handleError: vi.fn() } },
      {
        provide: GetRoomAggregateListService,
        useValue: {
          // The page number is part of the name, so `list2` can only be the second page of `list`.
          getRoomList: ({ KEN }: RequestInput, page: number) => request(`${KEN}${page}`),
        },
      },
      {
        provide: GetConcordanceRateService,
        useValue: {
          // Rooms of one page share a request, and their numbers are joined by commas, as in
          // `rates a,b`.
          getConcordanceRate: (_: unknown, ids: PropertyIds) => request(`rates ${ids.bukkenId}`),
        },
      },
      {
        provide: GetConditionComparisonListService,
        useValue: {
          getComparison: (_: unknown, ids: PropertyIds) => request(`compare ${ids.bukkenId}`),
        },
      },
      {
        provide: GetBukkenImageInfoAllService,
        useValue: { do: (bukkenNo: string) => request(`images ${bukkenNo}`) },
      },
      {
        provide: PropertyDetailAppService,
        useValue: {
          callPropertyDetailAppService: (prm: BukkenDetailSearchPrm) =>
            request(`detail ${prm.bukken_no}`),
        },
      },
    ],
  });
  // Creating the store here also sets up the effects, so they listen before a test dispatches its
  // first action.
  TestBed.inject(Store);
});

it('joins the pages, and completes their rooms when the match degrees come', () => {
  dispatch(ask('list'));
  answer('list1', rooms('3', 'a', 'b'));
  expect(shown()).toEqual(['a', 'b']);
  expect(state().loadingRoomFlg).toBe(false);
  // Room b has a rate of 90 in the reply, but with an empty `exists` both its rates become null.
  // The '0' of room a stays the number 0 and is not taken for a missing rate.
  const ended = { exists: '' };
  answer('rates a,b', [rate('a', '0', { partnerConcordanceRate: '80' }), rate('b', '90', ended)]);
  answer('compare a,b', compared);
  expect(state().roomMain).toMatchObject({
    room_count: '3',
    roomList: [
      { concordanceRate: 0, partnerConcordanceRate: 80 },
      { concordanceRate: null, partnerConcordanceRate: null },
    ],
  });

  // Without `newFlg` the next page is added to the list. It reports 4 rooms, yet the 3 of the
  // first page stays, and so do the rates that a and b already have.
  dispatch(ask('list', false));
  answer('list2', rooms('4', 'c'));
  expect(shown()).toEqual(['a', 'b', 'c']);
  answer('rates c', [rate('c', '50')]);
  expect(state().roomMain).toMatchObject({
    room_count: '3',
    roomList: [{ concordanceRate: 0 }, { concordanceRate: null }, { concordanceRate: 50 }],
  });
});

// Each row stops the old list at another point: it gives the steps up to there, the request that
// is still open, and the reply that will come too late.
it.each([
  ['the list', () => undefined, 'old1', rooms('1', 'old')],
  ['the match degrees', () => answer('old1', rooms('1', 'old')), 'rates old', []],
  [
    'the comparison',
    () => {
      answer('old1', rooms('1', 'old'));
      answer('rates old', []);
    },
    'compare old',
    compared,
  ],
])('shows no room of the former list when %s comes late', (_, before, late, reply) => {
  dispatch(ask('old'));
  before();
  // A reset ends the loading at once, although the reply is still to come.
  dispatch(RoomList.ResetRoomList());
  expect(state().loadingRoomFlg).toBe(false);
  answer(late, reply);
  expect(shown()).toEqual([]);

  // The same delay again, but with a new list in place of the reset. The old reply arrives before
  // the new page and must not leave its room in the new list.
  dispatch(ask('old'));
  before();
  dispatch(ask('new'));
  answer(late, reply);
  answer('new1', rooms('1', 'new'));
  answer('rates new', []);
  answer('compare new', compared);
  expect(shown()).toEqual(['new']);
});

it('compares with the partner’s plan when it comes, and with the user’s own meanwhile', () => {
  // Gives the results for S01, the user's first. The partner's is undefined as long as the room
  // has no comparison for the partner.
  const compared = () => {
    const [{ comparison, partnerComparison }] = state().roomMain.roomList;
    return [comparison?.['S01'].comparisonResult, partnerComparison?.['S01'].comparisonResult];
  };
  const { needExist, either } = PlanConditionConstants.comparisonRollNo;
  // Only the partner's plan marks S01 as needed, which is what sets the two results apart.
  const partnerSearch = new DefaultSearchPlan().defaultSearch;
  partnerSearch.joken = [
    [],
    [{ CD: ['S01'], NAME: [''], SELECTED: PlanConditionConstants.need }],
  ] as never;
  // The partner's plan is asked for before the list and stays on its way until its success is
  // dispatched below.
  dispatch(
    GetPartnerSearch({ payload: { uid: 'user', coupleId: 'couple' } }),
    ask('list', true, true),
  );
  answer('list1', rooms('1', 'a'));
  // Both sides get the same table, so a difference between the results can only come from the
  // plans.
  const table = [{ jokenCode: 'S01', jokenTagName: '', comparisonResult: 'true' }];
  answer('compare a', {
    comparisonList: [{ bukkenNo: 'a', comparisonTable: table, partnerComparisonTable: table }],
  });
  expect(compared()).toEqual([either, undefined]);
  // No second comparison is answered here: the reply already held is weighed again, and S01,
  // needed and met, becomes `needExist`.
  dispatch(SucceedGetPartnerSearch({ payload: { partnerSearch } }));
  expect(compared()).toEqual([either, needExist]);
});

it('keeps what it has when a page fails, and asks for that page again', () => {
  dispatch(ask(''));
  expect(state()).toMatchObject({ loadingRoomFlg: false, roomMain: { room_count: '0' } });
  dispatch(ask('list'));
  fail('list1');
  expect(state()).toMatchObject({ loadingRoomFlg: false, roomMain: { room_count: '0' } });

  dispatch(ask('list'));
  answer('list1', rooms('3', 'a'));
  fail('rates a');
  expect(shown()).toEqual(['a']);
  // The request that could not be put together.
  dispatch(RoomList.GetedFailRoomList());
  // The failed second page doesn't count, so the next request is for `list2` again and not for a
  // third page.
  dispatch(ask('list', false));
  fail('list2');
  expect(shown()).toEqual(['a']);
  dispatch(ask('list', false));
  answer('list2', rooms('3', 'b'));
  answer('rates b', [rate('b', '70')]);
  // A reply that can't be read counts as failed.
  answer('compare b', {});
  // Room a has no rate because `rates a` failed, while b keeps its 70 although its comparison
  // could not be read.
  expect(state().roomMain.roomList.map((room) => room.concordanceRate)).toEqual([undefined, 70]);
  expect(state().loadingRoomFlg).toBe(false);
});

it('names the photos, the last ones after the places they show', () => {
  const { defaultSearch: search } = new DefaultSearchPlan();
  const look = (bukkenId: string) => RoomList.GetAllImage({ payload: { bukkenId, search } });
  // Reads the last entry, which is the building whose requests were settled last: a stands there
  // after its replies, though it was asked for before b and c.
  const captions = () =>
    state()
      .roomImgList.at(-1)!
      .imgAll.map(({ imgCaption }) => imgCaption);
  // Category and caption are joined by a colon, and an empty caption leaves the category alone, as
  // with the second photo.
  const photos = [
    { URL: '/1', CATEGORY: '外観', CAPTION: '南側' },
    { URL: '/2', CATEGORY: '間取り', CAPTION: '' },
    { URL: '/3', CATEGORY: '周辺', CAPTION: '写真' },
  ];
  const places = (bukkenNo: string, ...names: string[]) =>
    readPropertyDetail({
      BUKKEN_CD: bukkenNo,
      CIRCUMFERENCE_INSTITUTION_LIST: names.map((INSTITUTION_NAME) => ({
        CIRCUMFERENCE_INSTITUTION: { INSTITUTION_NAME },
      })),
    });
  dispatch(look('a'), look('b'), look('c'));
  fail('images c');
  // Failed photos end the waiting for c alone: its entry counts as loaded with no images, while a
  // and b still wait.
  const waiting = { imgAll: [], imagesLoaded: false, failed: false };
  expect(state().roomImgList).toEqual([
    { ...waiting, bukkenNo: 'a' },
    { ...waiting, bukkenNo: 'b' },
    { ...waiting, bukkenNo: 'c', imagesLoaded: true },
  ]);

  answer('images a', photos);
  // Without the details the photos keep their own captions. Asking for a again brings both
  // replies, and its one place then replaces the caption of the last photo.
  fail('detail a');
  expect(captions()).toEqual(['外観:南側', '間取り', '周辺:写真']);
  dispatch(look('a'));
  answer('images a', photos);
  answer('detail a', places('a', '見本公園'));
  expect(captions()).toEqual(['外観:南側', '間取り', '周辺:見本公園']);

  answer('images b', photos);
  // Four places meet three photos: the first three are used in their order, and the fourth is left
  // out.
  answer('detail b', places('b', '見本公園', 'スーパー', '駅', '学校'));
  expect(captions()).toEqual(['外観:見本公園', '間取り:スーパー', '周辺:駅']);
});

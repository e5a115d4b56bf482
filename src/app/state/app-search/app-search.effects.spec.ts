import { ErrorHandler } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideEffects } from '@ngrx/effects';
import { type Action, provideStore, Store } from '@ngrx/store';
import { type Observable, of, Subject, throwError } from 'rxjs';
import {
  DelFavoriteBukkenStudentService,
  SetFavoriteBukkenStudentService,
} from '@app/core/api/favourites.service';
import { GetAveragePriceService } from '@app/core/api/plan-rooms.service';
import { createDefaultUser } from '@app/core/constants/app-types';
import { NetworkService } from '@app/core/device/network.service';
import type { RequestInputs } from '@app/core/model/request-inputs';
import type { FavoriteEntry, PlanSchoolInfo, SearchPlan } from '@app/core/model/search-plan';
import { UpdateUserInfo } from '../app/app.actions';
import { AppReducer } from '../app/app.reducer';
import { AppSelectors } from '../app/app.selectors';
import { DefaultSearchPlan } from '../plan/default-search-plan';
import { GetPlanDataForCoupleService } from '../plan/get-plan-data-for-couple.service';
import { SetPlanDataService } from '../plan/set-plan-data.service';
import { LocalStorageService } from '../storage/local-storage.service';
import { PushService } from '../tracking/push.service';
import * as AppSearch from './app-search.actions';
import { AppSearchEffects } from './app-search.effects';
import { AppSearchReducer } from './app-search.reducer';
import { getAppSearch } from './app-search.selectors';
import { FavouriteSnapshots } from './favourite-snapshots';

/**
 * The mocks here have no behaviour of their own after a reset. A test that needs a return value,
 * such as stored plans or the position of a deleted plan, sets it before it dispatches.
 */
const storage = {
  getAppSearch: vi.fn<() => SearchPlan[] | null>(),
  // Gives the position back unchanged, so the index in a test's user is directly an index into its
  // stored plans.
  findPlan: (storedPosition: number) => storedPosition,
  deletePlan: vi.fn(),
  setAppSearch: vi.fn(),
  setUser: vi.fn(),
  getApptypeWithPlan: () => ['student'],
};
const snapshots = { coupleAddLocalDB: vi.fn(), coupleDelLocalDB: vi.fn() };
const getAvg =
  vi.fn<(input: unknown, johokokaiCd?: string) => Observable<{ ROOM_COUNT: string }>>();
const getPartnerPlanDataService = vi.fn<() => Observable<SearchPlan | null>>();
const network = { isOnline: true };
const handleError = vi.fn();
/** The requests that wait for their reply, by what they ask. */
const requests = new Map<string, Subject<{ RETURN: string }>>();

/**
 * The stubbed service and the test reach the same subject through its name, whichever of them asks
 * first. Two open requests with the same name share one reply, so an unwanted second request would
 * show up as a second change.
 */
const request = (name: string) => {
  const reply = requests.get(name) ?? new Subject();
  requests.set(name, reply);
  return reply;
};
const answer = (name: string, RETURN = '1') => {
  const reply = request(name);
  // The entry goes before the reply is sent, so the next request of this name gets a fresh
  // subject. A completed one would end at once without a value.
  requests.delete(name);
  reply.next({ RETURN });
  reply.complete();
};

const user = { ...createDefaultUser(), UUID: 'user' };
const plan = (changes: Partial<SearchPlan> = {}): SearchPlan => ({
  ...new DefaultSearchPlan().defaultSearch,
  ...changes,
});
/**
 * Enough of an area for a plan to count as complete in these tests.
 */
const planShiku = { kenCd: '13', selectShiku: [] };
/**
 * The room follows from the property number unless given: property 1 has room R1. The removal
 * tests use this to match a favourite by room.
 */
const favourite = (bukkenId: string, room = bukkenId): FavoriteEntry => ({
  bukkenId,
  roomId: `R${room}`,
  tatemonoId: 'T',
  type: 'town',
  comparsionOrder: 1,
  dropFlg: false,
  updateTime: 0,
});

/**
 * Dispatches one action after the other. The replaced services answer synchronously or when told
 * to, so the results can be checked straight after the call.
 */
const dispatch = (...actions: Action[]) =>
  actions.forEach((action) => TestBed.inject(Store).dispatch(action));
const state = () => TestBed.inject(Store).selectSignal(getAppSearch)();
/**
 * The property numbers of the favourites, one list for each plan in the order of the slice.
 */
const favourites = () => state().searchArray.map(({ favId }) => favId.map((each) => each.bukkenId));

/** Puts plans into the store. */
const hold = (searchArray: SearchPlan[], searchIndex = 0) =>
  dispatch(AppSearch.UpdateFirstFlg({ payload: { firstFlg: false, searchArray, searchIndex } }));

// Resetting drops recorded calls as well as return values, including values queued with
// mockReturnValueOnce that a test did not use up.
beforeEach(() => {
  vi.stubGlobal('appType', 'student');
  vi.resetAllMocks();
  requests.clear();
  network.isOnline = true;
  // The two immutability checks are switched off here, so the store does not freeze the plans that
  // tests put in and compare with later.
  TestBed.configureTestingModule({
    providers: [
      provideStore(
        { app: AppReducer, appSearch: AppSearchReducer },
        { runtimeChecks: { strictStateImmutability: false, strictActionImmutability: false } },
      ),
      provideEffects(AppSearchEffects),
      { provide: ErrorHandler, useValue: { handleError } },
      { provide: NetworkService, useValue: network },
      { provide: LocalStorageService, useValue: storage },
      { provide: PushService, useValue: { setAppTypeExperience: vi.fn() } },
      { provide: FavouriteSnapshots, useValue: snapshots },
      { provide: GetAveragePriceService, useValue: { getAvg } },
      { provide: GetPlanDataForCoupleService, useValue: { getPartnerPlanDataService } },
      {
        provide: SetFavoriteBukkenStudentService,
        useValue: {
          // The request is named after the property alone. User and plan play no part in the name.
          setFavoriteBukken: (_: string, __: string, id: string) => request(`add ${id}`),
        },
      },
      {
        provide: DelFavoriteBukkenStudentService,
        useValue: {
          // The numbers arrive joined with commas, so removing two entries of property 1 is the
          // request "del 1,1".
          delFavoriteBukken: (_: string, __: string, ids: string) => request(`del ${ids}`),
        },
      },
      {
        provide: SetPlanDataService,
        useValue: { deletePlanData: ({ planId }: { planId: string }) => request(planId) },
      },
    ],
  });
  // The first injection builds the environment and starts the effects, after the global mode and
  // the mocks have been set.
  TestBed.inject(Store);
});
// Takes away the stubbed mode, which the effects read as a global and which some tests change
// halfway.
afterEach(() => {
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

// A tap is the same action for adding and removing; which of the two happens depends on the
// favourites that the plan holds at that moment.
describe('favourites', () => {
  const tap = (bukkenId: string, changes = {}) =>
    dispatch(
      AppSearch.UpdateFav({
        payload: {
          uuid: 'user',
          planId: 'plan',
          bukkenId,
          roomId: `R${bukkenId}`,
          tatemonoId: 'T',
          registCheckType: 'room',
          ...changes,
        },
      }),
    );

  // Covers three things at once: separate properties may overlap, the plan named in the action
  // gets the change even when another is selected, and a tap during an open request for the same
  // property is ignored.
  it('keep changes that overlap, and take a double tap for one', () => {
    hold([plan({ id: 'plan', planShiku }), plan()]);
    tap('1');
    // Without the lock on a property, this tap would wait for the same reply as the first and the
    // plan would end up with property 1 twice.
    tap('1');
    tap('2');
    dispatch(AppSearch.ChangePlan({ payload: { user, selectIndex: 1 } }));
    // The replies come in the reverse order of the taps, so 2 is stored before 1. The second reply
    // must build on the list that the first one left.
    answer('add 2');
    answer('add 1');
    expect(favourites()).toEqual([['2', '1'], []]);
    // Property 1 joins a list that already has one entry, so its order is 1 + 1 = 2. The type
    // comes from the plan's area.
    expect(state().searchArray[0].favId[1]).toMatchObject({ type: 'town', comparsionOrder: 2 });
    expect(storage.setAppSearch).toHaveBeenLastCalledWith(state().searchArray);
    expect(snapshots.coupleAddLocalDB).toHaveBeenLastCalledWith('1', 'plan');
    // The first request is finished by now, so this tap counts again; the property is a favourite,
    // so it is removed.
    tap('1');
    answer('del 1');
    expect(favourites()).toEqual([['2'], []]);
    expect(snapshots.coupleDelLocalDB).toHaveBeenCalledWith('1', 'plan');
  });

  // Each row gives the tapped property, what differs in the tap, the request expected from it and
  // the favourites that remain. A tap on property 9 with room R1 removes property 1, because the
  // room matches although the property number does not. An unknown room falls back to the property
  // number, and a check for the property alone ignores the room.
  it.each([
    ['the same room', '9', { roomId: 'R1' }, 'del 1,1', ['2', '3']],
    ['the same property, its room unknown', '2', { roomId: 'R8' }, 'del 2', ['1', '1', '3']],
    [
      'the property alone',
      '3',
      { roomId: 'R1', registCheckType: 'bukken' },
      'del 3',
      ['1', '1', '2'],
    ],
  ])('are removed by %s', (_, bukkenId, changes, name, left) => {
    // Property 1 is held twice, so both of its entries have to go together.
    hold([plan({ id: 'plan', favId: ['1', '1', '2', '3'].map((id) => favourite(id)) })]);
    tap(bukkenId, changes);
    answer(name);
    expect(favourites()).toEqual([left]);
  });

  // Four ways in which a reply must leave no trace: a refusal, an error, a reply for a mode that
  // the user has left, and one for a plan that no longer exists.
  it.each([
    ['the server refuses', () => answer('add 1', '0')],
    [
      'the call fails',
      () => {
        // An error ends the subject for good, so the map is emptied. Otherwise the second tap
        // would get the same subject and fail at once.
        request('add 1').error({ code: 'E', msg: '' });
        requests.clear();
      },
    ],
    [
      'the mode has changed',
      () => {
        // The mode changes while the request is open. The server says yes, but the plans in the
        // slice may now belong to another mode.
        vi.stubGlobal('appType', 'couple');
        answer('add 1');
      },
    ],
    [
      'the plan is gone',
      () => {
        // The plan named in the tap is replaced by one with another id before the reply.
        hold([plan()]);
        answer('add 1');
      },
    ],
  ])('stay as they are when %s', (_, reply) => {
    hold([plan({ id: 'plan' })]);
    tap('1');
    reply();
    // One plan without favourites in each case, also where the plan was replaced.
    expect(favourites()).toEqual([[]]);
    expect(storage.setAppSearch).not.toHaveBeenCalled();
    // The property can be tapped again.
    vi.stubGlobal('appType', 'student');
    // Puts the plan back for the case that took it away. The tap that follows shows that the
    // failed request no longer blocks the property.
    hold([plan({ id: 'plan' })]);
    tap('1');
    answer('add 1');
    expect(favourites()).toEqual([['1']]);
  });

  // The list names 3 and then 1, so they get the orders 1 and 2. Property 2 is not in it and gets
  // 99. The favourites themselves keep their places, which gives 2, 99, 1.
  it('are numbered as in the comparison table', () => {
    hold([plan({ favId: [favourite('1'), favourite('2'), favourite('3')] })]);
    const payload = { saveBukkenList: ['3', '1'], saveCodeList: ['MADORI'] };
    dispatch(AppSearch.AddFavSaveInfo({ payload }));
    const [{ favId, comparisonConf }] = state().searchArray;
    expect(favId.map((each) => each.comparsionOrder)).toEqual([2, 99, 1]);
    expect(comparisonConf).toEqual({ NO_DISPLAY_CODE: ['MADORI'] });
  });
});

const visit = (number: number, roomId = '') =>
  dispatch(
    AppSearch.UpdateVisitId({ payload: { bukkenId: String(number), roomId, tatemonoId: 'T' } }),
  );

// Visits are kept from the oldest to the newest. Number 52 pushes out number 1, which leaves 2 to
// 52. The second visit to 2 adds no entry: it stays in front and takes the new room.
it('remembers the last 51 visited properties, each once', () => {
  hold([plan()]);
  for (let number = 1; number <= 52; number++) visit(number);
  visit(2, 'R2');
  const [{ visitedId }] = state().searchArray;
  expect(visitedId).toHaveLength(51);
  expect(visitedId[0]).toEqual({ bukkenId: '2', roomId: 'R2', tatemonoId: 'T' });
  expect(visitedId[50].bukkenId).toBe('52');
});

// Starts from the reducer's initial state instead of held plans, because firstFlg has to be true
// here.
it('saves a visit under the first plan only when that is complete', () => {
  dispatch(AppSearch.SyncPlanShiku({ payload: { ...planShiku, updateFlag: false } }));
  visit(1);
  // The visit is in the slice already, but storage must not get a plan that is still being set up.
  expect(storage.setAppSearch).not.toHaveBeenCalled();
  expect(state()).toMatchObject({ planUpdateFlg: false, firstFlg: true });
  dispatch(
    AppSearch.SyncPlanShiku({ payload: { ...planShiku, updateFlag: true } }),
    AppSearch.UpdateLocalStrageSearch(),
  );
  // The visit made before the plan was complete is saved along with it.
  const saved = [{ planShiku, visitedId: [{ bukkenId: '1' }] }];
  expect(storage.setAppSearch.mock.lastCall![0]).toMatchObject(saved);
});

// Counts come as text from the server and stand as numbers in the slice, which is why the tests
// answer '7' and expect 7.
describe('room counts', () => {
  // A partial object is enough here, as the counting service is replaced.
  const inputs = (input: object | null) => ({ shikuInput: input }) as unknown as RequestInputs;
  const load = (input: object | null = {}) => AppSearch.LoadAvg({ payload: inputs(input) });
  const loadNew = () =>
    AppSearch.GetNewRoomCount({ payload: { model: inputs({}), johokokaiCd: 'kj004' } });

  it.each([
    ['rooms', load, () => state().avgRoomCount],
    ['new rooms', loadNew, () => state().newRoomCount],
  ])('show the newest request for %s, not the latest reply', (_, action, count) => {
    // The first request stays open while the second answers at once with 7. The late 99 belongs to
    // a request that has been dropped, so it must change nothing.
    const first = new Subject<{ ROOM_COUNT: string }>();
    getAvg.mockReturnValueOnce(first).mockReturnValueOnce(of({ ROOM_COUNT: '7' }));
    dispatch(action(), action());
    first.next({ ROOM_COUNT: '99' });
    expect(count()).toBe(7);
  });

  // A count of 7 is loaded first, so the test can tell a cleared value from one that was never
  // set.
  it('of new rooms are unknown after a failure, not 0', () => {
    getAvg.mockReturnValueOnce(of({ ROOM_COUNT: '7' }));
    dispatch(loadNew());
    getAvg.mockReturnValueOnce(throwError(() => ({ code: 'E', msg: '' })));
    dispatch(loadNew());
    expect(state().newRoomCount).toBeUndefined();
  });

  it('go on after any number of failures and exceptions', () => {
    // An error object with a code is an ordinary failed call: loading ends, and the error handler
    // hears nothing of it.
    getAvg.mockReturnValueOnce(throwError(() => ({ code: 'E', msg: '' })));
    dispatch(load());
    expect(state().avgPriceLoading).toBe(false);
    expect(handleError).not.toHaveBeenCalled();
    getAvg.mockImplementation(() => {
      throw new Error('bug');
    });
    // NgRx by default resubscribes to a failing effect ten times and then gives up. Twelve
    // exceptions in a row show that each one is caught for its own action and the effect itself
    // keeps running.
    for (let time = 0; time < 12; time++) dispatch(load());
    expect(handleError).toHaveBeenCalledTimes(12);
    getAvg.mockReturnValue(of({ ROOM_COUNT: '3' }));
    dispatch(load());
    expect(state().avgRoomCount).toBe(3);
  });

  // The same change is dispatched twice: online it raises the flag for a new count, offline it
  // clears that flag and leaves nothing loading.
  it('are asked for again after a condition changed, unless the phone is offline', () => {
    hold([plan()]);
    const change = AppSearch.UpdateSelectSearchBasic({ payload: { jokenIndex: 1, itemIndex: 1 } });
    dispatch(change);
    expect(state().startUpdateAvgFlg).toBe(true);
    network.isOnline = false;
    dispatch(change);
    expect(state()).toMatchObject({ startUpdateAvgFlg: false, avgPriceLoading: false });
  });
});

describe("the partner's plan", () => {
  const load = AppSearch.GetPartnerSearch({ payload: { uid: 'user', coupleId: 'couple' } });

  // No plan and a refused call must look the same to those who wait: null, with loading ended.
  it.each([
    ['missing', () => of(null)],
    ['refused', () => throwError(() => ({ code: 'E001', msg: '' }))],
  ])('counts as none when it is %s', (_, reply) => {
    getPartnerPlanDataService.mockImplementation(reply);
    dispatch(load);
    expect(state()).toMatchObject({ partnerSearch: null, partnerSearchLoading: false });
  });

  // Both requests are open when the first plan arrives. It is dropped and loading goes on, until
  // the second one answers.
  it('is that of the partner who was asked for last', () => {
    const [first, second] = [new Subject<SearchPlan>(), new Subject<SearchPlan>()];
    getPartnerPlanDataService.mockReturnValueOnce(first).mockReturnValueOnce(second);
    dispatch(load, load);
    first.next(plan({ id: 'first' }));
    expect(state().partnerSearchLoading).toBe(true);
    second.next(plan({ id: 'second' }));
    expect(state().partnerSearch?.id).toBe('second');
  });
});

describe('stored plans', () => {
  const schoolInfo = {} as PlanSchoolInfo;
  // The first plan has a school but no area, the second has neither, and the third has both. The
  // third is the one that makes firstFlg false.
  const [a, unfinished, b] = [plan({ schoolInfo }), plan(), plan({ schoolInfo, planShiku })];
  const start = (index: number) =>
    AppSearch.GetFirstFlg({ payload: { user: { ...user, PLAN_SELECT_INDEX: index } } });

  // Each row gives the mode, the stored plans, the stored index, the plans shown and the new
  // index. For a student the middle plan is left out, so index 2 becomes 1, and index 1, which
  // pointed at the plan left out, becomes 0. A lone unfinished plan stays. For a couple nothing is
  // left out, and index 5, past the end, becomes the last one, 1.
  it.each([
    ['student', [a, unfinished, b], 2, [a, b], 1],
    ['student', [a, unfinished, b], 1, [a, b], 0],
    ['student', [unfinished], 0, [unfinished], 0],
    ['couple', [unfinished, b], 5, [unfinished, b], 1],
  ])('of %s appear without those that were given up', (mode, stored, index, shown, selected) => {
    vi.stubGlobal('appType', mode);
    storage.getAppSearch.mockReturnValue(stored);
    dispatch(start(index));
    expect(state()).toMatchObject({
      searchArray: shown,
      selectSearchIndex: selected,
      firstFlg: !shown.includes(b),
    });
  });

  // An exception from storage is reported once and counts as no plans at all, so loading ends and
  // the mode starts as new.
  it('that cannot be read do not keep a mode from starting', () => {
    storage.getAppSearch.mockImplementation(() => {
      throw new Error('damaged');
    });
    dispatch(start(0));
    expect(state()).toMatchObject({ firstFlgLoading: false, firstFlg: true });
    expect(handleError).toHaveBeenCalledOnce();
  });

  // A plan being added is visible as a gap between the two indexes: the selected one is 2, the new
  // plan, while the current one stays 1.
  it('do not get a plan that is being added before it is done', () => {
    const [first, second] = [plan({ id: 'a', planShiku }), plan({ id: 'b', planShiku })];
    const [save, add] = [AppSearch.UpdateLocalStrageSearch(), AppSearch.AddPlan()];
    hold([first, second], 1);
    dispatch(add, save);
    // The slice holds three plans here, but storage gets the two finished ones.
    expect(storage.setAppSearch).toHaveBeenLastCalledWith([first, second]);
    expect(state()).toMatchObject({ selectSearchIndex: 2, currentSearchIndex: 1 });

    // One that was given up makes room for the next.
    dispatch(add, AppSearch.ResetSelectSearchIndex());
    expect(state()).toMatchObject({ searchArray: [first, second], selectSearchIndex: 1 });

    // With an area set and updateFlag true the added plan is finished: it is saved as the third,
    // and both indexes meet at 2.
    dispatch(add, AppSearch.SyncPlanShiku({ payload: { ...planShiku, updateFlag: true } }), save);
    expect(storage.setAppSearch.mock.lastCall![0]).toMatchObject([{}, {}, { planShiku }]);
    expect(state()).toMatchObject({ selectSearchIndex: 2, currentSearchIndex: 2 });
  });

  // Deletions are asked for by index but carried out by id, since every finished one shifts those
  // behind it.
  it('go once the server has deleted its copy, each the one that was meant', () => {
    const plans = ['a', 'b', 'c'].map((id) => plan({ id }));
    hold(plans, 2);
    const remove = (selectIndex: number) =>
      dispatch(AppSearch.DeletePlan({ payload: { user, selectIndex } }));
    remove(0);
    // Plan b is at index 1 now. Once a has gone it is at index 0, and index 1 belongs to c, which
    // must survive.
    remove(1);
    // What becomes known of the user meanwhile stays.
    const paired = { ...user, COUPLE_ID: { ...user.COUPLE_ID, student: 'pair' } };
    dispatch(UpdateUserInfo({ payload: { user: paired } }));
    answer('a');
    expect(storage.setUser).toHaveBeenLastCalledWith(paired);
    answer('b');
    // Only c is left, at index 0. The server refuses with '0', so it stays in the slice and in
    // storage.
    remove(0);
    answer('c', '0');
    expect(state()).toMatchObject({ searchArray: [{ id: 'c' }], selectSearchIndex: 0 });
    expect(storage.setAppSearch).toHaveBeenLastCalledWith([plans[2]]);
  });

  // The reply arrives when the slice holds the plans of another mode, so the deletion has to be
  // made in the stored plans of the first mode.
  it('go from the mode that the user has left meanwhile, and another one stays selected', () => {
    hold([plan({ id: 'a' }), plan({ id: 'b' })], 1);
    dispatch(
      UpdateUserInfo({ payload: { user: { ...user, PLAN_SELECT_INDEX: 1 } } }),
      AppSearch.DeletePlan({ payload: { user, selectIndex: 0 } }),
    );
    vi.stubGlobal('appType', 'couple');
    hold([plan({ id: 'of two' })]);
    // Storage reports that the deleted plan was at position 0. The selected plan at 1 moves up, so
    // the user's index becomes 0.
    storage.deletePlan.mockReturnValue(0);
    answer('a');
    expect(storage.deletePlan).toHaveBeenCalledExactlyOnceWith('student', 'a');
    expect(TestBed.inject(Store).selectSignal(AppSelectors.getUser)().PLAN_SELECT_INDEX).toBe(0);
    expect(state().searchArray).toMatchObject([{ id: 'of two' }]);
  });
});

/*
 * Runs the effects, the reducer and the selectors together in a real store. The server services
 * are replaced by functions that open a request under a name, and a test answers or fails it by
 * that name. So each test decides the order of replies, and then checks the loading state and what
 * was stored.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { ErrorHandler } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideEffects } from '@ngrx/effects';
import { provideStore, Store } from '@ngrx/store';
import {
  GetDestinationStationListService,
  GetSchoolTravelTimeStationService,
  GetStationWithinTimeService,
} from '@app/core/api/commute.service';
import { GetAveragePriceService } from '@app/core/api/plan-rooms.service';
import type { ReachableLine } from '@app/core/model/commute';
import type { RepeatInput } from '@app/core/model/request-inputs';
import type { GoalSetting, PlaceRecord } from '@app/core/model/search-plan';
import { answer, dispatch, fail, request, requests } from '@app/state/requests.fixture';
import * as RepeatPlace from './repeat-place.actions';
import { CoupleRepeatPlaceEffects } from './repeat-place.effects';
import { CoupleRepeatPlaceReducer } from './repeat-place.reducer';
import { CoupleRepeatPlaceSelectors, getCoupleRepeatPlace } from './repeat-place.selectors';
import { RepeatPlaceService } from './repeat-place.service';

/**
 * Looks the store up on each call, as every test gets a new one.
 */
const state = () => TestBed.inject(Store).selectSignal(getCoupleRepeatPlace)();
const isLoading = () => TestBed.inject(Store).selectSignal(CoupleRepeatPlaceSelectors.getLoading)();

const goal = {} as GoalSetting;
/**
 * The mocked `getAvg` uses `KEN` as the name of the request, so a test can tell several counts
 * apart.
 */
const input = (name: string) => ({ KEN: name }) as RepeatInput;
const count = (index: number, name = 'count') =>
  RepeatPlace.GetAveragePriceRepeatPlaceService({ payload: { repeatInput: input(name), index } });
/**
 * These requests all share one name. That works because the effect sends the next one after the
 * last has ended, so `answer('reach', …)` means the one that is open.
 */
const reach = (index: number) =>
  RepeatPlace.GetStationWithinTime({
    payload: { valkenCd: 'reach', goalSettings: goal, repeatInput: input(''), index },
  });
/**
 * The effects don't dispatch the merge, so the tests do. Without codes the list is empty, which
 * ends the goal's loading.
 */
const merged = (index: number, ...codes: string[]) =>
  RepeatPlace.SetStationWithinTimeMerge({
    payload: { ensenList: codes.map((CODE) => ({ CODE }) as ReachableLine), index },
  });
/**
 * The request is named after `ekiCd`, while the reducer recognizes a known station by `valkenCd`.
 * Two codes with one `valkenCd` are therefore one station on two lines.
 */
const walk = (ekiCd: string, valkenCd: string, index: number) => {
  const ekiInfo = { valkenCd, ekiCd, ekiName: '青葉台', ensenCd: '1', ensenNm: '青葉線' };
  return RepeatPlace.GetSchoolTravelTimeStation({
    payload: { lat: '35', lon: '139', mode: 'walking', ekiInfo, index },
  });
};
const near = (name: string) =>
  RepeatPlace.GetDestinationStationList({ payload: { userPlace: { NAME: name } as PlaceRecord } });

beforeEach(() => {
  // The map of requests is shared by the tests, so those left open by the last one must go.
  requests.clear();
  // `getStationList` doesn't use `this`, so the real method can be borrowed without building the
  // service and what it injects.
  TestBed.configureTestingModule({
    providers: [
      provideStore({ coupleRepeatPlace: CoupleRepeatPlaceReducer }),
      provideEffects(CoupleRepeatPlaceEffects),
      { provide: ErrorHandler, useValue: { handleError: vi.fn() } },
      {
        provide: RepeatPlaceService,
        useValue: { getStationList: RepeatPlaceService.prototype.getStationList },
      },
      {
        provide: GetAveragePriceService,
        useValue: { getAvg: ({ KEN }: RepeatInput) => request(KEN!) },
      },
      {
        provide: GetDestinationStationListService,
        useValue: { getDestinationStationList: ({ NAME }: PlaceRecord) => request(NAME) },
      },
      {
        provide: GetSchoolTravelTimeStationService,
        useValue: { getService: (_: string, __: string, ___: string, eki: string) => request(eki) },
      },
      {
        provide: GetStationWithinTimeService,
        useValue: { getService: (valkenCd: string) => request(valkenCd) },
      },
    ],
  });
  // TestBed builds its module at the first inject. Doing it here has the effects listening before
  // a test dispatches.
  TestBed.inject(Store);
});

describe('the list of goals', () => {
  // Each row is a request and the event that must end its loading. Loading is also checked in
  // between, so a request that never set a marker can't pass.
  it.each([
    ['a goal is counted', count(0), () => answer('count', { ROOM_COUNT: '1' })],
    ['the count of a goal fails', count(0), () => fail('count')],
    ['the count of all goals fails', count(2), () => fail('count')],
    ['a walking time is there', walk('e1', 'v1', 1), () => answer('e1', '5分')],
    ['a walking time fails', walk('e1', 'v1', 1), () => fail('e1')],
    ['the reachable stations fail', reach(1), () => fail('reach')],
    [
      'the goal is cleared meanwhile',
      reach(1),
      () => {
        // Takes the goal's marker out at once. The request itself goes on, and its reply must not
        // bring the loading back.
        dispatch(RepeatPlace.InitApiCallInfo({ payload: { index: 1 } }));
        answer('reach', [{ CODE: '1' }]);
      },
    ],
    [
      'no line is reachable',
      reach(1),
      () => {
        // A reply alone doesn't end the loading, not even an empty one; the merge that follows
        // does.
        answer('reach', []);
        expect(isLoading()).toBe(true);
        dispatch(merged(1));
      },
    ],
  ])('no longer loads once %s', (_, action, reply) => {
    dispatch(action);
    expect(isLoading()).toBe(true);
    reply();
    expect(isLoading()).toBe(false);
  });

  it('loads until the rooms around all stations of a train goal are counted', () => {
    // Puts the markers 10, 10, 0, 0 into `loading`: 10 for the first goal's lines, 0 for walking
    // times.
    dispatch(reach(0), reach(0), walk('e1', 'v1', 0), walk('e2', 'v2', 0));
    answer('e1', '5分');
    answer('reach', [{ CODE: '1' }]);
    answer('reach', [{ CODE: '2' }]);
    expect(state().firstEnsenList).toEqual([[{ CODE: '1' }], [{ CODE: '2' }]]);
    // Each walking time takes out one 0, so 10, 10 are left.
    answer('e2', '5分');
    dispatch(merged(0, '1', '2'));
    expect(isLoading()).toBe(true);
    // Adds a third 10. The answer to the count then removes all three at once, which is why one
    // count ends what two line requests began.
    dispatch(count(0));
    answer('count', { ROOM_COUNT: '12' });
    expect(isLoading()).toBe(false);
  });

  it('shows each goal with its own replies', () => {
    const none = { place: null, term: null, type: null, time: null, rideChangeCount: null };
    const goalSettingsList = [
      { ...none, ekiList: [], scale: null },
      { ...none, place: { NAME: '駅前' } as PlaceRecord, type: 'eki', ekiList: [], scale: 16 },
    ] as GoalSetting[];
    dispatch(RepeatPlace.SetGoalSettingsList({ payload: { goalSettingsList } }));
    // Everything is asked for the second goal, so the first must show its defaults: no stations
    // and '0' rooms.
    dispatch(count(1), walk('e1', 'v1', 1), walk('e2', 'v1', 1), merged(1, '1'));
    answer('count', { ROOM_COUNT: '12' });
    // Two lines stop at the one station.
    answer('e1', '5分');
    // `e2` has the same `valkenCd` as `e1`, so it isn't added and the station that was answered
    // first stays.
    answer('e2', '5分');
    const views = TestBed.inject(Store).selectSignal(
      CoupleRepeatPlaceSelectors.getVGoalSettingsList,
    );
    expect(views()).toMatchObject([
      {
        place: {},
        typeName: '指定なし',
        rideChangeCountName: null,
        goalStationList: [],
        roomCount: '0',
      },
      {
        place: { NAME: '駅前' },
        typeName: '電車',
        rideChangeCountName: '指定なし',
        goalStationList: [{ KEN_ENSENEKI_CD: 'e1', WALK_TIME: '5分' }],
        roomCount: '12',
      },
    ]);
    // Clears the replies of the second goal but not the goal itself, so its view remains, with no
    // stations and '0' rooms.
    dispatch(RepeatPlace.InitApiCallInfo({ payload: { index: 1 } }));
    expect(views()[1]).toMatchObject({ goalStationList: [], roomCount: '0' });
  });

  it('begins anew without what was asked before', () => {
    // Three requests are open after this: one for lines, one walking time and the count 'first'.
    // The other two wait in their queues.
    dispatch(reach(0), reach(0), walk('e1', 'v1', 0), count(0, 'first'), count(0, 'second'));
    // Keeps the open requests at hand, so that they can still reply after the restart.
    const late = [...requests.values()];
    dispatch(RepeatPlace.InitApiCallInfo({ payload: { index: 2 } }));
    expect(isLoading()).toBe(false);
    dispatch(count(0, 'new'));
    // Nobody listens to these any more. Were they still heard, they would fill the lists and the
    // average that were just emptied.
    late.forEach((reply) => reply.next([]));
    expect(state()).toMatchObject({ firstEnsenList: [], firstStationList: [], firstAvg: null });
    answer('new', { ROOM_COUNT: '3' });
    expect(state()).toMatchObject({ firstAvg: { ROOM_COUNT: '3' }, hasFailed: false });
    // It was still queued at the restart and so was never sent.
    expect(requests.has('second')).toBe(false);
  });

  it('asks for one count at a time, and goes on after a failure', () => {
    dispatch(count(0, 'first'), count(1, 'second'));
    expect([...requests.keys()]).toEqual(['first']);
    // Fails the first goal alone and lets the queue go on, which sends 'second'. Its success
    // doesn't take `hasFailed` back.
    fail('first');
    answer('second', { ROOM_COUNT: '2' });
    expect(state()).toMatchObject({
      firstAvg: null,
      secondAvg: { ROOM_COUNT: '2' },
      hasFailed: true,
    });
  });

  it('waits for a silent server once, not once for each count', () => {
    dispatch(count(0, 'first'), count(1, 'second'), reach(1));
    // Status 0 means no answer at all, unlike `fail` above, so the effect gives up on everything.
    requests.get('first')!.error(new HttpErrorResponse({ status: 0 }));
    // The marker of the line request is gone as well, although that request sits in another queue.
    expect([isLoading(), state().hasFailed, requests.has('second')]).toEqual([false, true, false]);
    // The restart also clears `hasFailed`, and the queue takes new counts again.
    dispatch(RepeatPlace.InitApiCallInfo({ payload: { index: 2 } }), count(0, 'again'));
    answer('again', { ROOM_COUNT: '1' });
    expect(state()).toMatchObject({ firstAvg: { ROOM_COUNT: '1' }, hasFailed: false });
  });
});

it('never offers the stations near one goal for the next', () => {
  dispatch(near('school'));
  answer('school', [{ EKI_NM: '青葉台' }]);
  expect(state().stationList).toHaveLength(1);
  dispatch(near('office'));
  // The old stations go with the request, not with its reply, so they aren't shown while it is
  // open.
  expect(state().stationList).toBeNull();
  const late = requests.get('office')!;
  dispatch(near('gym'));
  // Asking for 'gym' has replaced the request for 'office', so this reply is ignored. The failure
  // after it leaves the list null.
  late.next([{ EKI_NM: '桜橋' }]);
  fail('gym');
  expect(state().stationList).toBeNull();
});

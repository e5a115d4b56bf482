/*
 * Tests the reducer and the effects of the building list together in a real store, with both
 * server services replaced by requests that a test answers by name. A list request is called after
 * `KEN` and its page, such as 'list2', and a request for match degrees after the room numbers it
 * asks about, such as 'rates a,b,c'. Each test dispatches actions, answers or fails the named
 * requests in the order that matters, and reads the state through the selector.
 */
import { ErrorHandler } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideEffects } from '@ngrx/effects';
import { provideStore, Store } from '@ngrx/store';
import { GetConcordanceRateService } from '@app/core/api/match.service';
import { GetTatemonoBukkenListAppService } from '@app/core/api/plan-rooms.service';
import type { PropertyIds } from '@app/core/model/properties';
import type { RequestInput, ShikuInput } from '@app/core/model/request-inputs';
import type { BuildMenu } from '@app/core/model/rooms';
import { answer, dispatch, fail, request, requests } from '@app/state/requests.fixture';
import { GetBuildList, ResetBuildList } from './build-list.actions';
import { CoupleBuildListEffects } from './build-list.effects';
import { CoupleBuildListInitialState, CoupleBuildListReducer } from './build-list.reducer';
import { getCoupleBuildList } from './build-list.selectors';

/**
 * The number of buildings already listed comes as a third argument. The name leaves it out, but
 * the mock records it for the check of the second page.
 */
const getBuildList = vi.fn(({ KEN }: RequestInput, page: number) => request(`${KEN}${page}`));
const state = () => TestBed.inject(Store).selectSignal(getCoupleBuildList)();
const rooms = () =>
  state().buildMenu.TATEMONO_LIST[0].TATEMONO.flatMap((each) => each.BUKKEN_LIST[0].BUKKEN);
const shown = () => rooms().map(({ CD }) => CD[0]);

/** A page with one building for each list of rooms. */
const page = (total: string, ...buildings: string[][]): BuildMenu => ({
  ...CoupleBuildListInitialState.buildMenu,
  ROOM_COUNT: [total],
  TATEMONO_LIST: [
    {
      TATEMONO: buildings.map(
        (numbers) => ({ BUKKEN_LIST: [{ BUKKEN: numbers.map((CD) => ({ CD: [CD] })) }] }) as never,
      ),
    },
  ],
});
/** `KEN` names the requests of the list. */
const ask = (KEN: string, newFlg = true) => {
  // With the other inputs null, `shikuInput` is the one left for the real `CreateApiModelService`
  // to choose, which brings `KEN` into the request's name.
  const none = { traceInput: null, ekiInput: null, repeatInput: null, commutingInput: null };
  const shikuInput = { KEN } as ShikuInput;
  return GetBuildList({ payload: { ...none, shikuInput, newFlg, uuid: 'user' } });
};

beforeEach(() => {
  // The requests are shared by all tests, so those of the test before have to go.
  requests.clear();
  TestBed.configureTestingModule({
    providers: [
      provideStore({ coupleBuildList: CoupleBuildListReducer }),
      provideEffects(CoupleBuildListEffects),
      { provide: ErrorHandler, useValue: { handleError: vi.fn() } },
      {
        provide: GetTatemonoBukkenListAppService,
        useValue: { getBuildList },
      },
      {
        provide: GetConcordanceRateService,
        useValue: {
          getConcordanceRate: (_: unknown, ids: PropertyIds) => request(`rates ${ids.bukkenId}`),
        },
      },
    ],
  });
  dispatch(ResetBuildList());
});

it('joins the pages, each with its match degrees', () => {
  dispatch(ask('list'));
  // Two buildings with three rooms: a and b in the first, c in the second.
  answer('list1', page('4', ['a', 'b'], ['c']));
  expect(state().buildMenu.ROOM_COUNT).toEqual(['4']);
  expect(shown()).toEqual(['a', 'b', 'c']);
  expect(state().loadingBuildFlg).toBe(false);
  // Three cases: a has no partner's degree, so the empty text becomes null; b does not count as
  // existing, so its 80 is dropped; c gets both degrees.
  answer('rates a,b,c', [
    { bukkenNo: 'a', exists: '1', concordanceRate: '90', partnerConcordanceRate: '' },
    { bukkenNo: 'b', exists: '', concordanceRate: '80', partnerConcordanceRate: '' },
    { bukkenNo: 'c', exists: '1', concordanceRate: '70', partnerConcordanceRate: '60' },
  ]);
  // This asks for page 2 and reports 2 buildings as listed, not the 3 rooms in them.
  dispatch(ask('list', false));
  // The server may have listed more than ten.
  expect(getBuildList).toHaveBeenLastCalledWith(expect.anything(), 2, 2);
  // The total follows the newest page, from 4 to 5.
  answer('list2', page('5', ['d']));
  answer('rates d', []);
  expect(shown()).toEqual(['a', 'b', 'c', 'd']);
  expect(
    rooms().map(({ concordanceRate, partnerConcordanceRate }) => [
      concordanceRate,
      partnerConcordanceRate,
    ]),
  ).toEqual([
    ['90', null],
    [undefined, undefined],
    ['70', '60'],
    [undefined, undefined],
  ]);

  dispatch(ask('list', false));
  // An empty page that counts 0 must not replace the total while buildings show, so 5 stays.
  answer('list3', page('0'));
  expect(state().buildMenu.ROOM_COUNT).toEqual(['5']);
});

it.each(['list', 'rates'])('takes no late answer of the former list: %s', (step) => {
  dispatch(ask('old'));
  // The old request is held here so that it can still answer after the new list has begun.
  const oldList = requests.get('old1')!;
  if (step === 'rates') oldList.next(page('9', ['x']));
  const late = step === 'rates' ? requests.get('rates x')! : oldList;
  dispatch(ResetBuildList(), ask('new'));
  answer('new1', page('1', ['a']));
  // The new page shows by now. If the late page were taken, x would follow a and the total would
  // become 9.
  late.next(step === 'rates' ? [] : page('9', ['x']));
  answer('rates a', []);
  expect(shown()).toEqual(['a']);
  expect(state().buildMenu.ROOM_COUNT).toEqual(['1']);
});

it('asks again for a page that failed, and keeps the others', () => {
  dispatch(ask('list'));
  answer('list1', page('3', ['a']));
  answer('rates a', []);
  dispatch(ask('list', false));
  // The failure sets the page number back from 2 to 1, so the next request is named 'list2' again
  // and not 'list3'.
  fail('list2');
  expect(state()).toMatchObject({ loadingBuildFlg: false, failedBuildFlg: true });
  dispatch(ask('list', false));
  answer('list2', page('3', ['b']));
  // Without match degrees the page is there all the same.
  fail('rates b');
  expect(shown()).toEqual(['a', 'b']);
  expect(state().failedBuildFlg).toBe(false);
});

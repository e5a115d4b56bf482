/*
 * Runs search actions through `AppSearchReducer` and checks the state that comes out. The helpers
 * build a fresh plan and a fresh state, then fold one or more actions over it. Many handlers
 * change the selected plan in place, so several tests throw the returned state away and look at
 * the plan they started with. For the same reason a state must not be shared between tests. The
 * first group covers edits of one plan, the second the list of plans and its two indexes, and the
 * last test the room count.
 */
import type { Action } from '@ngrx/store';
import type { PlanFreeWord, PlanSchoolInfo, SearchPlan } from '@app/core/model/search-plan';
import { DefaultSearchPlan } from '../plan/default-search-plan';
import * as AppSearch from './app-search.actions';
import { AppSearchReducer, type AppSearchState, createAppSearchState } from './app-search.reducer';

const plan = (changes: Partial<SearchPlan> = {}): SearchPlan => ({
  ...new DefaultSearchPlan().defaultSearch,
  ...changes,
});

/**
 * Both indexes are 0, `firstFlg` is true and `editedPlan` is null unless a test says otherwise, so
 * edits reach the plan in `searchArray` itself.
 */
const state = (changes: Partial<AppSearchState> = {}): AppSearchState => ({
  ...createAppSearchState(),
  searchArray: [plan()],
  ...changes,
});

/**
 * Applies the actions from left to right, each to the state the one before returned.
 */
const reduce = (start: AppSearchState, ...actions: Action[]) =>
  actions.reduce(AppSearchReducer, start);

beforeEach(() => vi.stubGlobal('appType', 'student'));
afterEach(() => vi.unstubAllGlobals());

describe('edits of the selected plan', () => {
  const place = { NAME: '', ADDRESS: '', KEN: '13', LAT: '', LON: '' };
  const region = { kenCd: '13', areaCd: '0' };
  const view = { zoom: 15, centerLat: 1, centerLon: 2 };
  const planRepeatPlace = { goalSettings: [] };
  const updateFlag = true;

  it('give it one kind of area and keep the record', () => {
    const areas: [Action, Partial<SearchPlan>][] = [
      [
        AppSearch.SyncPlanShiku({ payload: { ...region, selectShiku: [], updateFlag } }),
        { planShiku: { ...region, selectShiku: [] } },
      ],
      [
        AppSearch.UpdateEki({ payload: { ...region, type: 'map', selectEnsen: [], updateFlag } }),
        { planEkiRosen: { ...region, type: 'map', selectEnsen: [] } },
      ],
      [
        AppSearch.SavePlaceTrace({
          payload: {
            reqParam: { place, latmax: 4, latmin: 3, lonmax: 6, lonmin: 5, ...view },
            updateFlag,
          },
        }),
        {
          planFreeWord: {
            inputWord: null,
            selectPlace: place,
            latMax: 4,
            latMin: 3,
            lonMax: 6,
            lonMin: 5,
            ...view,
          },
        },
      ],
      [
        AppSearch.SaveRepeatPlaceLocalStorage({ payload: { planRepeatPlace, updateFlag } }),
        { planRepeatPlace },
      ],
    ];
    // Spread before the expected area below, so the area's own field wins and the other three must
    // be null.
    const none = { planShiku: null, planEkiRosen: null, planFreeWord: null, planRepeatPlace: null };
    let current = state();
    const { searchArray } = current;
    // The first action runs again at the end, because on its first run no other test step had set
    // an area. The second time it has to clear `planRepeatPlace`.
    for (const [action, area] of [...areas, areas[0]]) {
      // The flag is lowered before each action, otherwise a true left by the previous one would
      // satisfy the check.
      current = reduce({ ...current, planUpdateFlg: false }, action);
      expect(current.planUpdateFlg).toBe(true);
      expect(current.searchArray).toBe(searchArray);
      // Reads the array taken before the loop, which proves that the record was changed and not
      // replaced.
      expect(searchArray[0]).toMatchObject({ ...none, ...area });
    }
  });

  it('keep the word that found a place', () => {
    const planFreeWord = { inputWord: '青葉台' } as PlanFreeWord;
    const start = state({ searchArray: [plan({ planFreeWord })] });
    const reqParam = { place, latmax: 4, latmin: 3, lonmax: 6, lonmin: 5, ...view };
    reduce(start, AppSearch.SavePlaceTrace({ payload: { reqParam, updateFlag } }));
    expect(start.searchArray[0].planFreeWord).toMatchObject({ inputWord: '青葉台', latMax: 4 });
  });

  // A student's plan starts with the first three floor plans selected.
  it.each([
    ['select', 1, ['km002', 'km003', 'km004', 'km009']],
    ['take out', 0, ['km003', 'km004']],
    ['turn over', undefined, ['km003', 'km004', 'km009']],
  ])('%s basic items', (_, all, expected) => {
    const start = state();
    // By default `km002` is selected and `km009` is not. With `all` at 1 both end up selected,
    // with 0 neither, and without a value each flips: `km002` goes out and `km009` comes in. The 0
    // counts as a value because the reducer falls back with `??`.
    const payload = { index: 0, cds: ['km002', 'km009'], all };
    reduce(start, AppSearch.UpdateCheckSearchBasic({ payload }));
    const [floorPlans] = start.searchArray[0].joken![0];
    const selected = floorPlans.ITEM_LIST[0].ITEM.filter((item) => item.SELECTED[0] === 1);
    expect(selected.map((item) => item.CD[0])).toEqual(expected);
  });

  it('choose one item of a group, and the weight of a preference', () => {
    const start = state();
    reduce(
      start,
      AppSearch.UpdateSelectSearchBasic({ payload: { jokenIndex: 1, itemIndex: 3 } }),
      AppSearch.UpdateSelectSearchKodawari({ payload: { index: 24, select: 2 } }),
    );
    const [kihon, kodawari] = start.searchArray[0].joken!;
    const marks = kihon[1].ITEM_LIST[0].ITEM.map((item) => item.SELECTED[0]);
    // Choosing index 3 writes every item of the group, so whatever was selected before is cleared.
    expect(marks).toEqual([0, 0, 0, 1, 0, 0, 0]);
    expect(kodawari[24]).toMatchObject({ CD: ['O41'], SELECTED: 2 });
    // Neither another plan nor the tables share these records.
    expect(plan().joken![1][24].SELECTED).toBe(0);
  });
});

describe('the list of plans', () => {
  it('begins anew after a reset, without what was edited before', () => {
    const schoolInfo = { schoolId: '1001' } as PlanSchoolInfo;
    const edited = AppSearchReducer(undefined, AppSearch.AddSchool({ payload: { schoolInfo } }));
    expect(edited.searchArray[0].schoolInfo).toEqual(schoolInfo);
    // An undefined state makes the reducer build a new one, and no handler answers to `reset`. A
    // single initial state shared by both calls would still carry the school, since `AddSchool`
    // writes into the plan.
    const [first] = AppSearchReducer(undefined, { type: 'reset' }).searchArray;
    expect(first.schoolInfo).toBeNull();
  });

  it.each([
    [[1, 3], 2],
    [[2], 1],
    [[1, 2, 3, 4], 5],
  ])('with the numbers %j gives a new plan number %i', (numbers, expected) => {
    const searchArray = numbers.map((planNumber) => plan({ planNumber }));
    // `firstFlg` must be false here, or `AddPlan` would drop the existing plans. The new plan
    // carries a 1 until it is numbered: 1, 3, 1 holds two of them, so 1 counts as taken and 2 is
    // free, while in 2, 1 the only 1 is its own and stays free.
    const { searchArray: plans, ...added } = reduce(
      state({ searchArray, firstFlg: false }),
      AppSearch.AddPlan(),
      AppSearch.CreatedPlanInit(),
    );
    // The new plan is selected but not yet current; this difference between the indexes marks it
    // as being added.
    expect(added).toMatchObject({ selectSearchIndex: numbers.length, currentSearchIndex: 0 });
    expect(plans.at(-1)).toMatchObject({
      planNumber: expected,
      planName: `新規プラン${expected}`,
      priceTo: 340_000,
    });
  });

  it.each([
    ['before', 0, [1, 1], [0, 0]],
    ['after', 2, [1, 1], [1, 1]],
    ['at', 1, [1, 1], [0, 0]],
    // The last one is still being added.
    ['before', 0, [2, 1], [1, 0]],
    ['at', 1, [2, 1], [1, 0]],
    ['of', 2, [2, 1], [1, 1]],
  ])('selects the right plan after a deletion %s the selected one', (_, deletedIndex, was, is) => {
    const searchArray = [plan(), plan(), plan()];
    const payload = { user: {} as never, deletedIndex };
    // Unequal indexes mean that plan 2 is being added while plan 1 is current. Deleting index 1
    // then moves the selection from 2 to 1 and sends the current index to 0; deleting index 2
    // itself hands the selection back to the current plan, 1.
    const [selectSearchIndex, currentSearchIndex] = was;
    expect(
      reduce(
        state({ searchArray, selectSearchIndex, currentSearchIndex }),
        AppSearch.SucceedDeletePlan({ payload }),
      ),
    ).toMatchObject({
      searchArray: searchArray.filter((each) => each !== searchArray[deletedIndex]),
      selectSearchIndex: is[0],
      currentSearchIndex: is[1],
      planUpdateFlg: true,
    });
  });

  it('always holds a plan, even when nothing is stored', () => {
    const start = state();
    const checked = reduce(
      start,
      AppSearch.UpdateFirstFlg({ payload: { firstFlg: true, searchArray: [], searchIndex: 0 } }),
    );
    expect(checked).toMatchObject({ searchArray: start.searchArray, firstFlgLoading: false });
  });

  it('replaces all plans when their favourites change', () => {
    const start = state();
    const { searchArray } = reduce(start, AppSearch.UpdatedFav({ payload: start }));
    expect(searchArray).toEqual(start.searchArray);
    // Equal content in new records, checked at two depths, shows a deep copy. Selectors that
    // compare by identity notice the change only because of it.
    expect(searchArray[0]).not.toBe(start.searchArray[0]);
    expect(searchArray[0].joken![0]).not.toBe(start.searchArray[0].joken![0]);
  });
});

it('reads room counts as numbers, and forgets the old one only on failure', () => {
  const counted = reduce(
    state(),
    AppSearch.LoadAvgSuccess({ payload: { avg: { ROOM_COUNT: '123' } } }),
  );
  expect(counted.avgRoomCount).toBe(123);
  const again = reduce(counted, AppSearch.LoadAvg({ payload: {} as never }));
  // The old count stays while the new one is loading, though the price is cleared at once.
  expect(again).toMatchObject({ avgRoomCount: 123, avgPrice: null, avgPriceLoading: true });
  const failed = reduce(again, AppSearch.LoadAvgFail());
  expect(failed.avgPriceLoading).toBe(false);
  expect(failed.avgRoomCount).toBeUndefined();
});

import { type ActionReducer, createReducer, on } from '@ngrx/store';
import type { AveragePrice } from '@app/core/model/rooms';
import type { SearchPlan } from '@app/core/model/search-plan';
import { basicItems } from '../plan/basic-items';
import { DefaultSearchPlan } from '../plan/default-search-plan';
import { maxPlans } from '../plan/plan-lists';
import * as AppSearch from './app-search.actions';
import { editedPlan, isNewPlan, savedPlans } from './plan-being-made';

export interface AppSearchState {
  /** The plans of the mode in use. */
  searchArray: SearchPlan[];
  selectSearchIndex: number;
  /**
   * A copy of the selected plan for the pages that edit it. Null while a new plan is being made,
   * which is edited itself: its steps build on each other.
   */
  editedPlan: SearchPlan | null;
  /** The plans have changed and wait to be saved and uploaded. */
  planUpdateFlg: boolean;
  avgPrice: AveragePrice | null;
  /** The rooms in the area of the selected plan; absent until they are counted. */
  avgRoomCount?: number;
  avgPriceLoading: boolean;
  /** A condition has changed, so the rooms are to be counted again. */
  startUpdateAvgFlg: boolean;
  /** The mode still needs its first setting: no stored plan has an area. */
  firstFlg: boolean;
  firstFlgLoading: boolean;
  partnerSearch: SearchPlan | null;
  partnerSearchLoading: boolean;
  /** Unknown until the server tells. */
  newRoomCount?: number;
  /** The plan last chosen or saved. It differs from the selected one while a plan is being made. */
  currentSearchIndex: number;
}

/** Made anew for each start, since the plan in it is edited in place. */
export const createAppSearchState = (): AppSearchState => ({
  searchArray: [new DefaultSearchPlan().defaultSearch],
  selectSearchIndex: 0,
  editedPlan: null,
  planUpdateFlg: false,
  avgPrice: null,
  avgRoomCount: undefined,
  avgPriceLoading: false,
  startUpdateAvgFlg: false,
  firstFlg: true,
  firstFlgLoading: true,
  partnerSearch: null,
  partnerSearchLoading: false,
  currentSearchIndex: 0,
});

/**
 * Changes the selected plan in place. Screens hold the record itself and tell by its identity
 * whether another plan took its place, so a change must not replace it.
 */
const changePlan = (
  state: AppSearchState,
  change: (plan: SearchPlan) => void,
  changes: Partial<AppSearchState> = {},
): AppSearchState => {
  change(state.searchArray[state.selectSearchIndex]);
  return { ...state, ...changes };
};

/** What the user has confirmed is saved. A new plan is one of the user's plans from then on. */
const saving = (state: AppSearchState, isConfirmed: boolean): Partial<AppSearchState> => ({
  planUpdateFlg: isConfirmed,
  ...(isConfirmed && { currentSearchIndex: state.selectSearchIndex }),
});

/** Changes the plan as the user edits it, in place too. */
const editPlan = (state: AppSearchState, edit: (plan: SearchPlan) => void): AppSearchState => {
  edit(editedPlan(state));
  return { ...state };
};

type PlanAreaFields = Pick<
  SearchPlan,
  'planEkiRosen' | 'planShiku' | 'planFreeWord' | 'planRepeatPlace'
>;

/** Gives a plan one kind of area, in records of its own, and takes the others away. */
const setArea = (plan: SearchPlan, area: Partial<PlanAreaFields>): void => {
  Object.assign(plan, {
    planEkiRosen: null,
    planShiku: null,
    planFreeWord: null,
    planRepeatPlace: null,
    ...structuredClone(area),
  });
};

/** The smallest number that no other plan has; a new plan itself carries a 1. */
const freePlanNumber = (plans: SearchPlan[]): number => {
  const used = plans.map((plan) => plan.planNumber);
  if (used.filter((number) => number === 1).length === 1) used.splice(used.indexOf(1), 1);
  const free = Array.from({ length: maxPlans }, (_, index) => index + 1);
  return free.find((number) => !used.includes(number)) ?? 1;
};

/** Where a plan lies after a deletion; the first takes the place of the deleted one. */
export const indexAfterDeletion = (index: number, deleted: number): number => {
  if (index === deleted) return 0;
  return deleted < index ? index - 1 : index;
};

/** The only plan of a mode, by default a fresh one. */
const firstPlan = (searchArray: SearchPlan[] = []): Partial<AppSearchState> => ({
  searchArray: searchArray.length ? searchArray : [new DefaultSearchPlan().defaultSearch],
  selectSearchIndex: 0,
  currentSearchIndex: 0,
});

const reducer = createReducer<AppSearchState>(
  createAppSearchState(),

  on(AppSearch.SyncPlanShiku, (state, { payload }) => {
    const { kenCd, areaCd, selectShiku, updateFlag } = payload;
    return changePlan(
      state,
      (plan) => setArea(plan, { planShiku: { kenCd, areaCd, selectShiku } }),
      saving(state, updateFlag),
    );
  }),
  on(AppSearch.UpdateEki, (state, { payload }) => {
    const { kenCd, areaCd, type, selectEnsen, updateFlag } = payload;
    return changePlan(
      state,
      (plan) => setArea(plan, { planEkiRosen: { kenCd, areaCd, type, selectEnsen } }),
      saving(state, updateFlag),
    );
  }),
  on(AppSearch.SavePlaceTrace, (state, { payload: { reqParam, updateFlag } }) =>
    changePlan(
      state,
      (plan) => {
        const planFreeWord = Object.assign(plan.planFreeWord ?? { inputWord: null }, {
          selectPlace: reqParam.place,
          latMax: reqParam.latmax,
          latMin: reqParam.latmin,
          lonMax: reqParam.lonmax,
          lonMin: reqParam.lonmin,
          zoom: reqParam.zoom,
          centerLat: reqParam.centerLat,
          centerLon: reqParam.centerLon,
        });
        setArea(plan, { planFreeWord });
      },
      saving(state, updateFlag),
    ),
  ),
  on(AppSearch.SaveRepeatPlaceLocalStorage, (state, { payload }) =>
    changePlan(
      state,
      (plan) => setArea(plan, { planRepeatPlace: payload.planRepeatPlace }),
      saving(state, payload.updateFlag),
    ),
  ),
  on(AppSearch.AddSchool, (state, { payload }) =>
    changePlan(state, (plan) => (plan.schoolInfo = structuredClone(payload.schoolInfo))),
  ),

  on(AppSearch.UpdatePlanName, (state, { payload }) =>
    changePlan(
      state,
      (plan) => (plan.planName = payload.search.planName),
      saving(state, payload.updateFlg),
    ),
  ),
  on(AppSearch.UpdatePrice, (state, { payload }) =>
    changePlan(
      state,
      (plan) => {
        plan.priceFrom = payload.min;
        plan.priceTo = payload.max;
        plan.priceOpt.kanrihi = payload.kanrihi;
      },
      saving(state, payload.updateFlag),
    ),
  ),
  on(AppSearch.UpdateJoken, (state, { payload }) =>
    changePlan(
      state,
      (plan) => (plan.joken = structuredClone(payload.joken)),
      saving(state, payload.updateFlag),
    ),
  ),

  on(AppSearch.EditPlan, (state) => ({
    ...state,
    editedPlan: isNewPlan(state)
      ? null
      : structuredClone(state.searchArray[state.selectSearchIndex]),
  })),
  on(AppSearch.UpdateCheckSearchBasic, (state, { payload: { index, cds, all } }) =>
    editPlan(state, (plan) => {
      for (const item of basicItems(plan, index)) {
        if (cds.includes(item.CD[0])) item.SELECTED[0] = all ?? (item.SELECTED[0] === 1 ? 0 : 1);
      }
    }),
  ),
  on(AppSearch.UpdateSelectSearchBasic, (state, { payload: { jokenIndex, itemIndex } }) =>
    editPlan(state, (plan) =>
      basicItems(plan, jokenIndex).forEach((item, index) => {
        item.SELECTED[0] = index === itemIndex ? 1 : 0;
      }),
    ),
  ),
  on(AppSearch.UpdateSelectSearchKodawari, (state, { payload: { index, select } }) =>
    editPlan(state, (plan) => {
      if (plan.joken) plan.joken[1][index].SELECTED = select;
    }),
  ),

  on(AppSearch.LoadAvg, (state) => ({
    ...state,
    avgPrice: null,
    avgPriceLoading: true,
    startUpdateAvgFlg: false,
  })),
  on(AppSearch.LoadAvgSuccess, (state, { payload: { avg } }) => ({
    ...state,
    avgPrice: avg,
    avgRoomCount: Number(avg.ROOM_COUNT),
    avgPriceLoading: false,
    startUpdateAvgFlg: false,
  })),
  on(AppSearch.LoadAvgFail, (state) => ({
    ...state,
    avgPrice: null,
    avgRoomCount: undefined,
    avgPriceLoading: false,
    startUpdateAvgFlg: false,
  })),
  on(AppSearch.UpdateLoadAvgFlg, (state) => ({ ...state, startUpdateAvgFlg: true })),
  on(AppSearch.SucceedGetNewRoomCount, (state, { payload }) => ({
    ...state,
    newRoomCount: Number(payload.roomCount),
  })),
  on(AppSearch.FailedGetNewRoomCount, (state) => ({ ...state, newRoomCount: undefined })),

  on(AppSearch.UpdatedFav, AppSearch.UpdatedVisitId, (state, { type, payload }) => ({
    ...state,
    searchArray: structuredClone(payload.searchArray),
    // A look at a room leaves the mode's first plan as unfinished as it is.
    planUpdateFlg: type === AppSearch.UpdatedFav.type || !state.firstFlg,
  })),
  on(AppSearch.OverwriteFav, (state, { payload: { bukkenFavArray, planId } }) => {
    const selected = state.searchArray[state.selectSearchIndex];
    const plan = planId ? state.searchArray.find(({ id }) => id === planId) : selected;
    if (!plan) return state;
    plan.favId = bukkenFavArray;
    return { ...state, planUpdateFlg: true };
  }),
  on(AppSearch.AddedFavSaveInfo, (state, { payload }) => ({
    ...state,
    searchArray: payload.search,
  })),

  on(AppSearch.AddPlan, (state) => {
    // The mode's first plan begins anew.
    const plans = state.firstFlg ? [] : savedPlans(state);
    return {
      ...state,
      searchArray: [...plans, new DefaultSearchPlan().defaultSearch],
      selectSearchIndex: plans.length,
    };
  }),
  on(AppSearch.CreatedPlanInit, (state) =>
    changePlan(state, (plan) => {
      plan.planNumber = freePlanNumber(state.searchArray);
      plan.planName = `新規プラン${plan.planNumber}`;
    }),
  ),
  on(AppSearch.ChangePlan, (state, { payload: { selectIndex } }) => ({
    ...state,
    searchArray: savedPlans(state),
    selectSearchIndex: selectIndex,
    currentSearchIndex: selectIndex,
    planUpdateFlg: true,
  })),
  on(AppSearch.SucceedDeletePlan, (state, { payload: { deletedIndex } }) => {
    const { searchArray: plans, selectSearchIndex: selected } = state;
    const searchArray = plans.filter((_, position) => position !== deletedIndex);
    if (savedPlans(state).every((plan) => plan === plans[deletedIndex])) {
      // The mode's first plan is to be made again, and one that was being added becomes it.
      return { ...state, ...firstPlan(searchArray), firstFlg: true };
    }
    const currentSearchIndex = indexAfterDeletion(state.currentSearchIndex, deletedIndex);
    return {
      ...state,
      searchArray,
      // A plan that is being added stays selected.
      selectSearchIndex:
        selected === deletedIndex ? currentSearchIndex : indexAfterDeletion(selected, deletedIndex),
      currentSearchIndex,
      planUpdateFlg: true,
    };
  }),
  on(AppSearch.ResetSelectSearchIndex, (state) => ({
    ...state,
    searchArray: savedPlans(state),
    selectSearchIndex: state.currentSearchIndex,
  })),
  on(AppSearch.UpdateDefaultSearch, (state) => ({ ...state, ...firstPlan(), firstFlg: true })),

  on(AppSearch.UpdateLocalStrageSearch, (state) => ({ ...state, planUpdateFlg: false })),
  on(AppSearch.GetFirstFlg, (state) => ({ ...state, firstFlgLoading: true })),
  on(AppSearch.UpdateFirstFlg, (state, { payload }) => ({
    ...state,
    firstFlg: payload.firstFlg,
    firstFlgLoading: false,
    // There is always a plan to show: with nothing stored the current ones stay.
    searchArray: payload.searchArray?.length ? payload.searchArray : state.searchArray,
    selectSearchIndex: payload.searchIndex,
    currentSearchIndex: payload.searchIndex,
  })),

  on(AppSearch.GetPartnerSearch, (state) => ({
    ...state,
    partnerSearch: null,
    partnerSearchLoading: true,
  })),
  on(AppSearch.SucceedGetPartnerSearch, (state, { payload }) => ({
    ...state,
    partnerSearch: payload.partnerSearch,
    partnerSearchLoading: false,
  })),
);

export const AppSearchReducer: ActionReducer<AppSearchState> = (
  state = createAppSearchState(),
  action,
) => reducer(state, action);

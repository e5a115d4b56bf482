import { createFeatureSelector, createSelector } from '@ngrx/store';
import type { AppSearchState } from './app-search.reducer';
import { addedPlan, editedPlan, isNewPlan } from './plan-being-made';

export const getAppSearch = createFeatureSelector<AppSearchState>('appSearch');
const getField = <K extends keyof AppSearchState>(field: K) =>
  createSelector(getAppSearch, (state) => state[field]);
const getSearchArray = getField('searchArray');
const getSelectIndex = getField('selectSearchIndex');

/**
 * The selected plan is edited in place, so `getPlan` gives a new value only when another record
 * took its place.
 */
const getPlan = createSelector(
  getSearchArray,
  getSelectIndex,
  (searchArray, index) => searchArray[index],
);

/** The plan that the user has; the selected one differs from it while a student adds another. */
const getSavedPlan = createSelector(
  getSearchArray,
  getField('currentSearchIndex'),
  (searchArray, index) => searchArray[index],
);

export const AppSearchSelectors = {
  /** A single field, for those that have no selector of their own. */
  getField,
  getSearchArray,
  getSelectIndex,
  getPlan,
  getSavedPlan,
  /** For the pages that edit the selected plan; see `PlanEditingPage`. */
  getEditedPlan: createSelector(getAppSearch, editedPlan),
  // Read from the state, not from the plan: a school is set without a new plan record.
  getSchool: createSelector(
    getAppSearch,
    (state) => state.searchArray[state.currentSearchIndex]?.schoolInfo ?? null,
  ),
  getAvgRoomCount: getField('avgRoomCount'),
  /** The plan that a student is adding. */
  getAddedPlan: createSelector(getAppSearch, addedPlan),
  /** Whether the selected plan is still being made: the mode's first, or one more. */
  getNewPlanFlg: createSelector(getAppSearch, isNewPlan),
  getFirstFlg: getField('firstFlg'),
  getAvgPriceLoading: getField('avgPriceLoading'),
  getNewRoomCount: getField('newRoomCount'),
  getPlanUpdateFlg: getField('planUpdateFlg'),
};

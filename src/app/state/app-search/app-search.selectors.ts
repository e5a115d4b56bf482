import { createFeatureSelector, createSelector } from '@ngrx/store';
import type { AppSearchState } from './app-search.reducer';

const getState = createFeatureSelector<AppSearchState>('appSearch');
const getSearchArray = createSelector(getState, (state) => state.searchArray);
const getSelectIndex = createSelector(getState, (state) => state.selectSearchIndex);

/**
 * The selected plan is edited in place, so `getPlan` gives a new value only when another record
 * took its place.
 */
const getPlan = createSelector(
  getSearchArray,
  getSelectIndex,
  (searchArray, index) => searchArray[index],
);

export const AppSearchSelectors = {
  getSearchArray,
  getSelectIndex,
  getPlan,
  // Read from the state, not from the plan: a school is set without a new plan record.
  getSchool: createSelector(
    getState,
    (state) => state.searchArray[state.selectSearchIndex]?.schoolInfo ?? null,
  ),
  getAvgRoomCount: createSelector(getState, (state) => state.avgRoomCount),
  getFirstFlg: createSelector(getState, (state) => state.firstFlg),
  getAvgPriceLoading: createSelector(getState, (state) => state.avgPriceLoading),
  getNewRoomCount: createSelector(getState, (state) => state.newRoomCount),
  getPlanUpdateFlg: createSelector(getState, (state) => state.planUpdateFlg),
};

import { AppSearchSelectors, getAppSearch } from '@app/state/app-search/app-search.selectors';
import { createFeatureSelector, createSelector } from '@ngrx/store';
import type { CoupleConsiderBoxState } from './consider-box.reducer';

export const getCoupleConsiderBox =
  createFeatureSelector<CoupleConsiderBoxState>('coupleConsiderBox');

/** Reads the whole slice: favourites are also marked in place, without a new plan record. */
export const getFavourites = createSelector(
  getAppSearch,
  ({ searchArray, selectSearchIndex }) => searchArray[selectSearchIndex]?.favId ?? [],
);

export const getPlanId = createSelector(AppSearchSelectors.getPlan, (plan) => plan?.id);

import { createFeatureSelector, createSelector } from '@ngrx/store';
import type { FavoriteEntry } from '@app/core/model/search-plan';
import { AppSearchSelectors, getAppSearch } from '@app/state/app-search/app-search.selectors';
import type { CoupleConsiderBoxState } from './consider-box.reducer';

export const getCoupleConsiderBox =
  createFeatureSelector<CoupleConsiderBoxState>('coupleConsiderBox');

export const getPlanId = createSelector(AppSearchSelectors.getPlan, (plan) => plan?.id);

const none: FavoriteEntry[] = [];

/** Reads the whole slice: favourites are also marked in place, without a new plan record. */
export const selectFavourites = (planId?: string) =>
  createSelector(
    getAppSearch,
    ({ searchArray }) => searchArray.find(({ id }) => id === planId)?.favId ?? none,
  );

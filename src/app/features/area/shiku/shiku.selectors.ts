/*
 * Reads the list, the ongoing choice and the loading flag from the slice registered as
 * coupleShiku, which the effects read whole.
 */
import { createFeatureSelector, createSelector } from '@ngrx/store';
import type { CoupleShikuState } from './shiku.reducer';

export const getCoupleShiku = createFeatureSelector<CoupleShikuState>('coupleShiku');

export const CoupleShikuSelectors = {
  getShikuList: createSelector(getCoupleShiku, (state) => state.shikuList),
  getSelectingShiku: createSelector(getCoupleShiku, (state) => state.selectingShiku),
  getShikuLoading: createSelector(getCoupleShiku, (state) => state.shikuLoading),
};

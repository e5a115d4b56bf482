import { createFeatureSelector, createSelector } from '@ngrx/store';
import { selectedCodes } from '../stations/lines';
import type { CoupleEkiRosenMapState } from './eki-rosen-map.reducer';

export const getCoupleEkiRosenMap =
  createFeatureSelector<CoupleEkiRosenMapState>('coupleEkiRosenMap');

const getSelection = createSelector(getCoupleEkiRosenMap, (state) => state.beforeSavingSelectEnsen);

export const CoupleEkiRosenMapSelectors = {
  getSelection,
  /** The codes of the chosen stations, which the limit counts. */
  getEkiList: createSelector(getSelection, selectedCodes),
  getDisplayEki: createSelector(getCoupleEkiRosenMap, (state) => state.mapEkiList),
};

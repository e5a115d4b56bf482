/*
 * Reads the map page's state by its feature key, which has to equal the one that the reducer is
 * registered under. The chosen places are worked out again only when the selection changes.
 */
import { createFeatureSelector, createSelector } from '@ngrx/store';
import { selectedPlaces } from '../stations/lines';
import type { CoupleEkiRosenMapState } from './eki-rosen-map.reducer';

export const getCoupleEkiRosenMap =
  createFeatureSelector<CoupleEkiRosenMapState>('coupleEkiRosenMap');

const getSelection = createSelector(getCoupleEkiRosenMap, (state) => state.beforeSavingSelectEnsen);

export const CoupleEkiRosenMapSelectors = {
  getSelection,
  /** The chosen places, which the limit counts. */
  getEkiList: createSelector(getSelection, selectedPlaces),
  getDisplayEki: createSelector(getCoupleEkiRosenMap, (state) => state.mapEkiList),
};

/*
 * Gives the page's code memoized access to the three fields of the bus state.
 */
import { createFeatureSelector, createSelector } from '@ngrx/store';
import type { DetailMapState } from './detail-map.reducer';

/**
 * The reducer must be registered under this same key, or the selectors get undefined.
 */
const getState = createFeatureSelector<DetailMapState>('detailMap');

export const DetailMapSelectors = {
  getBusStop: createSelector(getState, ({ busStop }) => busStop),
  getBusLinkInfo: createSelector(getState, ({ busLinkInfo }) => busLinkInfo),
  getTimeBetweenBusStop: createSelector(getState, (state) => state.timeBetweenBusStop),
};

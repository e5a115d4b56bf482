import { createFeatureSelector, createSelector } from '@ngrx/store';
import type { CoupleFreeWordState } from './free-word.reducer';

export const getCoupleFreeWord = createFeatureSelector<CoupleFreeWordState>('coupleFreeWord');

export const CoupleFreeWordSelectors = {
  getPlaceLoading: createSelector(getCoupleFreeWord, (state) => state.placeLoading),
  getUserPlace: createSelector(getCoupleFreeWord, (state) => state.userPlace),
  getFirstFlg: createSelector(getCoupleFreeWord, (state) => state.firstFlg),
  getAggregateMapList: createSelector(getCoupleFreeWord, (state) => state.aggregateMapList),
};

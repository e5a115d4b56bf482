/*
 * Gives pages read access to the chosen place, the guide's mark and the rooms.
 */
import { createFeatureSelector, createSelector } from '@ngrx/store';
import type { CoupleFreeWordState } from './free-word.reducer';

/**
 * The reducer must be registered under this very name.
 */
const getCoupleFreeWord = createFeatureSelector<CoupleFreeWordState>('coupleFreeWord');

export const CoupleFreeWordSelectors = {
  getUserPlace: createSelector(getCoupleFreeWord, (state) => state.userPlace),
  getFirstFlg: createSelector(getCoupleFreeWord, (state) => state.firstFlg),
  getAggregateMapList: createSelector(getCoupleFreeWord, (state) => state.aggregateMapList),
};

/*
 * Defines a store slice of two lists, both empty at first, which its reducer returns unchanged.
 */
import { createReducer } from '@ngrx/store';

export interface CommonFavState {
  favList: unknown[];
  /** Records for the comparison table. */
  comparisonFavList: unknown[];
}

export const CommonFavInitialState: CommonFavState = { favList: [], comparisonFavList: [] };

export const CommonFavReducer = createReducer(CommonFavInitialState);

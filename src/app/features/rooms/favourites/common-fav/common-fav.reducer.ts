import type { FavoriteBukkenItem, FavoriteComparisonRow } from '@app/core/model/favourites';
import { createReducer, on } from '@ngrx/store';
import { GetedFavData, GetedFavDataComparison, InitFavData } from './common-fav.actions';

/** What the server says about a property that has just become a favourite. */
export interface CommonFavState {
  favList: FavoriteBukkenItem[];
  /** Records for the comparison table. */
  comparisonFavList: FavoriteComparisonRow[];
}

export const CommonFavInitialState: CommonFavState = { favList: [], comparisonFavList: [] };

export const CommonFavReducer = createReducer(
  CommonFavInitialState,
  on(InitFavData, () => CommonFavInitialState),
  on(GetedFavData, (state, { payload: { favList = [] } }) => ({ ...state, favList })),
  on(GetedFavDataComparison, (state, { payload: { favList: comparisonFavList = [] } }) => ({
    ...state,
    comparisonFavList,
  })),
);

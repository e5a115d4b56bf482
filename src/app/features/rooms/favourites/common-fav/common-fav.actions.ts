/*
 * Carries the loading of favourites' cards and comparison rows between whoever asks, the effects
 * and the reducer. Each of the two requests is answered by its own Geted action or its own
 * failure, so one list can arrive while the other fails. The reducer replaces a list when it
 * arrives and empties both on InitFavData.
 */
import type { FavoriteBukkenItem, FavoriteComparisonRow } from '@app/core/model/favourites';
import type { PropertyIds } from '@app/core/model/properties';
import type { RequestInputs } from '@app/core/model/request-inputs';
import { createAction, props } from '@ngrx/store';

export enum CommonFavActionTypes {
  InitFavData = '[CommonFav] Init Fav Data',
  GetFavData = '[CommonFav] Get Fav Data',
  GetedFavData = '[CommonFav] Geted Fav Data',
  GetedFailedFavData = '[CommonFav] Geted Failed Fav Data',
  GetFavDataComparison = '[CommonFav] Get Fav Data Comparison',
  GetedFavDataComparison = '[CommonFav] Geted Fav Data Comparison',
  GetedFailedFavDataComparison = '[CommonFav] Geted Failed Fav Data Comparison',
}

/** The plan that favourites belong to, and which of them are asked for. */
export type FavouritesQuery = RequestInputs & PropertyIds;

export const InitFavData = createAction(CommonFavActionTypes.InitFavData);

export const GetFavData = createAction(
  CommonFavActionTypes.GetFavData,
  props<{ payload: FavouritesQuery }>(),
);
/**
 * Without favList the reducer stores an empty list, so the old cards don't stay.
 */
export const GetedFavData = createAction(
  CommonFavActionTypes.GetedFavData,
  props<{ payload: { favList?: FavoriteBukkenItem[] } }>(),
);
export const GetedFailedFavData = createAction(CommonFavActionTypes.GetedFailedFavData);

export const GetFavDataComparison = createAction(
  CommonFavActionTypes.GetFavDataComparison,
  props<{ payload: FavouritesQuery }>(),
);
export const GetedFavDataComparison = createAction(
  CommonFavActionTypes.GetedFavDataComparison,
  props<{ payload: { favList?: FavoriteComparisonRow[] } }>(),
);
/**
 * The reducer has no case for either failure, so the lists loaded before remain.
 */
export const GetedFailedFavDataComparison = createAction(
  CommonFavActionTypes.GetedFailedFavDataComparison,
);

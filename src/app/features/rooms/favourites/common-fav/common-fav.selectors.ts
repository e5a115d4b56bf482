/*
 * Reads the state that the store keeps under CommonFav.
 */
import { createFeatureSelector } from '@ngrx/store';
import type { CommonFavState } from './common-fav.reducer';

export const getCommonFav = createFeatureSelector<CommonFavState>('CommonFav');

/*
 * Reads the building list's state, which must be registered in the store under this same key.
 */
import { createFeatureSelector } from '@ngrx/store';
import type { CoupleBuildListState } from './build-list.reducer';

export const getCoupleBuildList = createFeatureSelector<CoupleBuildListState>('coupleBuildList');

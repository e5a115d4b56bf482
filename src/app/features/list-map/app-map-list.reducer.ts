import { createReducer } from '@ngrx/store';

/** The plan's rooms on the map. */
export interface AppMapListState {
  /** Map icons with their room counts. */
  mapiconMenu: unknown;
  mapBukkenList: unknown;
  ekiLatLng: unknown;
  aggregateMapList: unknown;
}

export const AppMapListInitialState: AppMapListState = {
  mapiconMenu: null,
  mapBukkenList: null,
  ekiLatLng: null,
  aggregateMapList: null,
};

export const AppMapListReducer = createReducer(AppMapListInitialState);

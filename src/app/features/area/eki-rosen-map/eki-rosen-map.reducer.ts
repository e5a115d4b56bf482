import { createReducer } from '@ngrx/store';
import type { SelectedEnsen } from '@app/core/model/search-plan';

/** The choice of stations on a map of one prefecture. */
export interface CoupleEkiRosenMapState {
  areaId: string | null;
  kenCd: string | null;
  selectEnsen: SelectedEnsen[];
  /** The choice being edited: one entry for each ticked station. */
  beforeSavingSelectEnsen: SelectedEnsen[];
  ensenList: unknown[];
  ensenLoading: 'none' | 'ensen' | 'done';
  /** The stations inside the map's bounds. */
  mapEkiList: unknown[];
  /** Rooms that the edited choice matches. */
  room_count: string | number;
  /** Lines that serve a selected station, by their code. */
  lightEnsenList: Record<string, true>;
}

export const CoupleEkiRosenMapInitialState: CoupleEkiRosenMapState = {
  areaId: null,
  kenCd: null,
  selectEnsen: [],
  beforeSavingSelectEnsen: [],
  ensenList: [],
  ensenLoading: 'none',
  mapEkiList: [],
  room_count: 0,
  lightEnsenList: {},
};

export const CoupleEkiRosenMapReducer = createReducer(CoupleEkiRosenMapInitialState);

import { createReducer } from '@ngrx/store';
import type { SelectedEnsen } from '@app/core/model/search-plan';

/** The choice of lines and stations from lists. */
export interface CoupleEkiRosenState {
  areaId: string | null;
  kenCd: string | null;
  selectEnsen: SelectedEnsen[];
  /** The choice being edited. */
  beforeSavingSelectEnsen: SelectedEnsen[];
  ensenList: unknown[];
  /** What is being loaded: lines, or the stations of one. */
  ensenLoading: 'none' | 'ensen' | 'eki' | 'done';
  /** The stations of the stored choice's lines, and how many of those loads have arrived. */
  firstEkiData: unknown[];
  firstEkiLoadNumber: number;
}

export const CoupleEkiRosenInitialState: CoupleEkiRosenState = {
  areaId: null,
  kenCd: null,
  selectEnsen: [],
  beforeSavingSelectEnsen: [],
  ensenList: [],
  ensenLoading: 'none',
  firstEkiData: [],
  firstEkiLoadNumber: 0,
};

export const CoupleEkiRosenReducer = createReducer(CoupleEkiRosenInitialState);

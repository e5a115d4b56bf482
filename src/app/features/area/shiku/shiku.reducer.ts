import { createReducer } from '@ngrx/store';
import type { SelectedShiku } from '@app/core/model/search-plan';

/** The choice of cities. */
export interface CoupleShikuState {
  areaId: string | null;
  kenCd: string | null;
  selectShiku: SelectedShiku[];
  /** The cities being chosen. */
  selectingShiku: SelectedShiku[];
  /** Prefectures with their cities. */
  shikuList: unknown[];
  shikuLoading: boolean;
  /** City loads that have ended. */
  shikuLoadCount: number;
}

export const CoupleShikuInitialState: CoupleShikuState = {
  areaId: null,
  kenCd: null,
  selectShiku: [],
  selectingShiku: [],
  shikuList: [],
  shikuLoading: false,
  shikuLoadCount: 0,
};

export const CoupleShikuReducer = createReducer(CoupleShikuInitialState);

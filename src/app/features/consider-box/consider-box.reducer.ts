import { createReducer } from '@ngrx/store';

/** The favourites of the selected plan and their comparison. */
export interface CoupleConsiderBoxState {
  favLoading: boolean;
  favList: unknown[];
  comparisonFavList: unknown[];
  /** Number of favourites; -1 after a failed load. */
  count: number;
  /** Comparison records with their match degrees. */
  tempComparisonList: unknown[];
  /** Comparison records whose match degrees have not arrived yet. */
  yetComparisonList: unknown[];
}

export const CoupleConsiderBoxInitialState: CoupleConsiderBoxState = {
  favLoading: false,
  favList: [],
  comparisonFavList: [],
  count: 0,
  tempComparisonList: [],
  yetComparisonList: [],
};

export const CoupleConsiderBoxReducer = createReducer(CoupleConsiderBoxInitialState);

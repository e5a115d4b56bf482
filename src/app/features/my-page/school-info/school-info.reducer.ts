import { createReducer } from '@ngrx/store';
import type { ApiFailure } from '@app/core/model/coupling';

/** The schools that have pages of their own, and the school and campus opened last. */
export interface SchoolInfoState {
  schoolInfoList: unknown[];
  schoolInfo?: unknown;
  campusInfo?: unknown;
  loading: boolean;
  error: Partial<ApiFailure>;
}

export const SchoolInfoInitialState: SchoolInfoState = {
  schoolInfoList: [],
  loading: false,
  error: {},
};

export const SchoolInfoReducer = createReducer(SchoolInfoInitialState);

/*
 * Keeps the list of schools together with a flag that is up from the request until its success or
 * error.
 */
import { createReducer, on } from '@ngrx/store';
import type { SchoolInfoListItem } from '@app/core/model/schools';
import * as SchoolInfo from './school-info.actions';

/** The schools that have pages of their own. */
export interface SchoolInfoState {
  schoolInfoList: SchoolInfoListItem[];
  loading: boolean;
}

export const SchoolInfoInitialState: SchoolInfoState = { schoolInfoList: [], loading: false };

/**
 * An error keeps the list loaded before. A success builds the state without the old one, so it has
 * to name each field.
 */
export const SchoolInfoReducer = createReducer(
  SchoolInfoInitialState,
  on(SchoolInfo.GetSchoolInfoList, (state) => ({ ...state, loading: true })),
  on(SchoolInfo.GetSchoolInfoListSuccess, (_, { payload: { schoolInfoList } }) => ({
    schoolInfoList,
    loading: false,
  })),
  on(SchoolInfo.GetSchoolInfoListError, (state) => ({ ...state, loading: false })),
);

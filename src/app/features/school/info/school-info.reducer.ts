import type { ApiFailure } from '@app/core/model/coupling';
import type { CampusInfoModel, SchoolInfoListItem, SchoolInfoModel } from '@app/core/model/schools';
import { createReducer, on } from '@ngrx/store';
import * as SchoolInfo from './school-info.actions';

/** The schools that have pages of their own, and the school and campus loaded last. */
export interface SchoolInfoState {
  schoolInfoList: SchoolInfoListItem[];
  schoolInfo?: SchoolInfoModel;
  campusInfo?: CampusInfoModel;
  loading: boolean;
  error: Partial<ApiFailure>;
}

export const SchoolInfoInitialState: SchoolInfoState = {
  schoolInfoList: [],
  loading: false,
  error: {},
};

const loaded = { loading: false, error: {} };

export const SchoolInfoReducer = createReducer(
  SchoolInfoInitialState,

  on(SchoolInfo.GetSchoolInfoList, SchoolInfo.GetSchoolInfo, SchoolInfo.GetCampusInfo, (state) => ({
    ...state,
    loading: true,
  })),
  on(SchoolInfo.GetSchoolInfoListSuccess, (state, { payload: { schoolInfoList } }) => ({
    ...state,
    ...loaded,
    schoolInfoList,
  })),
  on(SchoolInfo.GetSchoolInfoSuccess, (state, { payload: { schoolInfo } }) => ({
    ...state,
    ...loaded,
    schoolInfo,
  })),
  on(SchoolInfo.GetCampusInfoSuccess, (state, { payload: { campusInfo } }) => ({
    ...state,
    ...loaded,
    campusInfo,
  })),
  on(
    SchoolInfo.GetSchoolInfoListError,
    SchoolInfo.GetSchoolInfoError,
    SchoolInfo.GetCampusInfoError,
    (state, { payload: { code, msg } }) => ({ ...state, loading: false, error: { code, msg } }),
  ),
);

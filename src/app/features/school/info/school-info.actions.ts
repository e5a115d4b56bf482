import { MessageConstants } from '@app/core/constants/messages';
import type { CampusInfoModel, SchoolInfoListItem, SchoolInfoModel } from '@app/core/model/schools';
import { createAction, props } from '@ngrx/store';

/** "Shool" stands in most of the names. */
export enum SchoolInfoActionTypes {
  GetSchoolInfoListAction = '[ShoolInfoList] Get ShoolInfoList',
  GetSchoolInfoListSuccessAction = '[ShoolInfoList] Get ShoolInfoList Success',
  GetSchoolInfoListErrorAction = '[ShoolInfoList] Get ShoolInfoList Error',
  GetSchoolInfoAction = '[ShoolInfo] Get ShoolInfo',
  GetSchoolInfoSuccessAction = '[ShoolInfo] Get SchoolInfo Success',
  GetSchoolInfoErrorAction = '[ShoolInfo] Get SchoolInfo Error',
  GetCampusInfoAction = '[CampusInfo] Update',
  GetCampusInfoSuccessAction = '[CampusInfo] Update Success',
  GetCampusInfoErrorAction = '[CampusInfo] Update Error',
}

/** Every answer names what was asked for: pages of several schools may wait at once. */
export interface SchoolKey {
  academicId: string;
}
export interface CampusKey extends SchoolKey {
  campusId: string;
}

const { errorCd: code, message: msg } = MessageConstants.MSG_COMMON_0001;
const failure = <Key extends object>(key: Key) => ({ payload: { code, msg, ...key } });

export const GetSchoolInfoList = createAction(SchoolInfoActionTypes.GetSchoolInfoListAction);
export const GetSchoolInfoListSuccess = createAction(
  SchoolInfoActionTypes.GetSchoolInfoListSuccessAction,
  props<{ payload: { schoolInfoList: SchoolInfoListItem[] } }>(),
);
export const GetSchoolInfoListError = createAction(
  SchoolInfoActionTypes.GetSchoolInfoListErrorAction,
  () => failure({}),
);

export const GetSchoolInfo = createAction(
  SchoolInfoActionTypes.GetSchoolInfoAction,
  props<{ payload: SchoolKey }>(),
);
export const GetSchoolInfoSuccess = createAction(
  SchoolInfoActionTypes.GetSchoolInfoSuccessAction,
  props<{ payload: SchoolKey & { schoolInfo: SchoolInfoModel } }>(),
);
export const GetSchoolInfoError = createAction(
  SchoolInfoActionTypes.GetSchoolInfoErrorAction,
  (key: SchoolKey) => failure(key),
);

export const GetCampusInfo = createAction(
  SchoolInfoActionTypes.GetCampusInfoAction,
  props<{ payload: CampusKey }>(),
);
export const GetCampusInfoSuccess = createAction(
  SchoolInfoActionTypes.GetCampusInfoSuccessAction,
  props<{ payload: CampusKey & { campusInfo: CampusInfoModel } }>(),
);
export const GetCampusInfoError = createAction(
  SchoolInfoActionTypes.GetCampusInfoErrorAction,
  (key: CampusKey) => failure(key),
);

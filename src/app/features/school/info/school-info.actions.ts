/*
 * Defines the actions for loading the list of schools: a request without a payload, answered by a
 * success with the list or by an error without details.
 */
import { createAction, props } from '@ngrx/store';
import type { SchoolInfoListItem } from '@app/core/model/schools';

/** "Shool" stands in most of the names. */
export enum SchoolInfoActionTypes {
  GetSchoolInfoListAction = '[ShoolInfoList] Get ShoolInfoList',
  GetSchoolInfoListSuccessAction = '[ShoolInfoList] Get ShoolInfoList Success',
  GetSchoolInfoListErrorAction = '[ShoolInfoList] Get ShoolInfoList Error',
}

export const GetSchoolInfoList = createAction(SchoolInfoActionTypes.GetSchoolInfoListAction);
/**
 * Carries the complete list, which takes the place of the stored one.
 */
export const GetSchoolInfoListSuccess = createAction(
  SchoolInfoActionTypes.GetSchoolInfoListSuccessAction,
  props<{ payload: { schoolInfoList: SchoolInfoListItem[] } }>(),
);
export const GetSchoolInfoListError = createAction(
  SchoolInfoActionTypes.GetSchoolInfoListErrorAction,
);

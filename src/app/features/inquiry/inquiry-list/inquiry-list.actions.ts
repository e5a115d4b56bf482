/*
 * Names the request for the listed properties and its two outcomes, which the effect dispatches
 * and the reducer turns into the loading and failure flags.
 */
import { createAction, props } from '@ngrx/store';
import type { InquiryPropertyList } from '@app/core/model/inquiry';

export enum InquiryListActionTypes {
  GetInquiryBukkenList = '[InquiryList] Get Bukken List',
  SucceedGetInquiryBukkenList = '[InquiryList] Succeed Get Bukken List',
  FailedGetInquiryBukkenList = '[InquiryList] Falied Get Bukken List',
}

/** Loads the properties for the list; whoever opens it names them. */
export const GetInquiryBukkenList = createAction(
  InquiryListActionTypes.GetInquiryBukkenList,
  props<{ payload: { bukkenNumbers: string[] } }>(),
);
export const SucceedGetInquiryBukkenList = createAction(
  InquiryListActionTypes.SucceedGetInquiryBukkenList,
  props<{ payload: { propertyList: InquiryPropertyList } }>(),
);
/**
 * Carries nothing: the reducer empties the list and sets the failure flag, which keeps the page
 * from showing any property as ended.
 */
export const FailedGetInquiryBukkenList = createAction(
  InquiryListActionTypes.FailedGetInquiryBukkenList,
);

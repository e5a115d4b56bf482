import { createAction, props } from '@ngrx/store';

export enum InquiryListActionTypes {
  GetInquiryBukkenList = '[InquiryList] Get Bukken List',
}

/** Loads the properties for the list; whoever opens it names them. */
export const GetInquiryBukkenList = createAction(
  InquiryListActionTypes.GetInquiryBukkenList,
  props<{ payload: { bukkenNumbers: string[] } }>(),
);

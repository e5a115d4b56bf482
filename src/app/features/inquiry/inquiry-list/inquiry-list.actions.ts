import { createAction, props } from '@ngrx/store';
import type { InquiryPropertyList } from '@app/core/model/inquiry';
import type { TalkCheck } from '@app/core/api/talk.service';

export enum InquiryListActionTypes {
  GetInquiryBukkenList = '[InquiryList] Get Bukken List',
  SucceedGetInquiryBukkenList = '[InquiryList] Succeed Get Bukken List',
  FailedGetInquiryBukkenList = '[InquiryList] Falied Get Bukken List',
  CheckTalkProperty = '[InquiryList] Check Talk Property',
  EndCheckTalkProperty = '[InquiryList] End Check Talk Property',
  FailedCheckTalkProperty = '[InquiryList] Failed Check Talk Property',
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
export const FailedGetInquiryBukkenList = createAction(
  InquiryListActionTypes.FailedGetInquiryBukkenList,
);

/** Asks whether the couple has talked about a property. */
export const CheckTalkProperty = createAction(
  InquiryListActionTypes.CheckTalkProperty,
  props<{ payload: { coupleId: string; bukkenCd: string } }>(),
);
export const EndCheckTalkProperty = createAction(
  InquiryListActionTypes.EndCheckTalkProperty,
  props<{ payload: { result: TalkCheck } }>(),
);
export const FailedCheckTalkProperty = createAction(InquiryListActionTypes.FailedCheckTalkProperty);

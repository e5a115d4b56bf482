import { createReducer, on } from '@ngrx/store';
import type {
  BukkenApiToiResult,
  BukkenInquiryRequestParam,
  InquiryPropertyItem,
} from '@app/core/model/inquiry';
import * as Inquiry from './bukken-inquiry.actions';

/** The one mail inquiry about properties that the user is preparing or sending. */
export interface BukkenInquiryState {
  getPropertyListLoading: boolean;
  /** Whether nobody knows which properties are listed; an empty list alone means that none is. */
  getPropertyListFailed: boolean;
  /** Null while it loads, empty after a failure. */
  bukkenPropertyList: InquiryPropertyItem[] | null;
  /** How many property numbers the inquiry was opened for; some may be listed no more. */
  toiBukkenCount: number;
  displayInquiryInfo: Inquiry.BukkenInquiryDisplayInfo | null;
  /** The input, kept for the confirm screen. */
  requestParam: BukkenInquiryRequestParam | null;
  bukkenApiToiResult: BukkenApiToiResult | null;
  sendEndPagLoading: boolean;
  /** Whether the inquiry has been accepted, at least in part. */
  completeFlag: boolean;
}

export const BukkenInquiryInitialState: BukkenInquiryState = {
  getPropertyListLoading: false,
  getPropertyListFailed: false,
  bukkenPropertyList: null,
  toiBukkenCount: 0,
  displayInquiryInfo: null,
  requestParam: null,
  bukkenApiToiResult: null,
  sendEndPagLoading: false,
  completeFlag: false,
};

export const BukkenInquiryReducer = createReducer(
  BukkenInquiryInitialState,
  on(Inquiry.GetPropertyList, (state, { payload }) => ({
    ...state,
    getPropertyListLoading: true,
    getPropertyListFailed: false,
    bukkenPropertyList: null,
    toiBukkenCount: payload.bukkenNumbers.length,
    completeFlag: false,
  })),
  on(Inquiry.SuccessGetPropertyList, (state, { payload: { propertyList } }) => ({
    ...state,
    getPropertyListLoading: false,
    bukkenPropertyList: propertyList.bukken_list.bukken,
  })),
  on(Inquiry.FailedGetPropertyList, (state) => ({
    ...state,
    getPropertyListLoading: false,
    getPropertyListFailed: true,
    bukkenPropertyList: [],
  })),
  on(Inquiry.ClearPropertyList, (state) => ({ ...state, bukkenPropertyList: [] })),
  on(Inquiry.RemovePropertyList, (state, { payload: { cds } }) => ({
    ...state,
    bukkenPropertyList: state.bukkenPropertyList?.filter(({ cd }) => !cds.includes(cd)) ?? null,
  })),

  on(Inquiry.BukkenInquirySaveInputInquiry, (state, { payload }) => ({
    ...state,
    requestParam: payload.requestParam,
  })),
  on(Inquiry.BukkenInquirySetDisplayInquiryInfo, (state, { payload }) => ({
    ...state,
    displayInquiryInfo: payload.displayParam,
  })),

  on(Inquiry.BukkenInquiryGetToiNo, (state) => ({ ...state, sendEndPagLoading: true })),
  // With a number the inquiry follows.
  on(Inquiry.BukkenInquirySuccessGetToiNo, (state, { payload: { getToiNoResult } }) => ({
    ...state,
    sendEndPagLoading: !!getToiNoResult.REQUEST_NO,
  })),
  on(Inquiry.BukkenInquiryFailedGetToiNo, (state) => ({ ...state, sendEndPagLoading: false })),
  on(Inquiry.BukkenApiToi, (state) => ({
    ...state,
    completeFlag: false,
    bukkenApiToiResult: null,
    sendEndPagLoading: true,
  })),
  on(Inquiry.SuccessBukkenApiToi, (state, { payload: { result } }) => ({
    ...state,
    completeFlag: ['000', '200'].includes(result.TOTAL_RESULT_CODE),
    bukkenApiToiResult: result,
    sendEndPagLoading: false,
  })),
  on(Inquiry.FailedBukkenApiToi, (state) => ({ ...state, sendEndPagLoading: false })),
);

import { createReducer, on } from '@ngrx/store';
import type {
  BukkenApiToiResult,
  BukkenInquiryRequestParam,
  InquiryPropertyItem,
  ToiNoResult,
  ToiValidationResult,
} from '@app/core/model/inquiry';
import { withReadableMessage } from '../validation-message';
import * as Inquiry from './bukken-inquiry.actions';

/** The one mail inquiry about properties that the user is preparing or sending. */
export interface BukkenInquiryState {
  validationLoading: boolean;
  validationResult: ToiValidationResult | null;
  getPropertyListLoading: boolean;
  /** Whether nobody knows which properties are listed; an empty list alone means that none is. */
  getPropertyListFailed: boolean;
  /** Null while it loads, empty after a failure. */
  bukkenPropertyList: InquiryPropertyItem[] | null;
  bukkenPropertyListCount: number;
  /** How many property numbers the inquiry was opened for; some may be listed no more. */
  toiBukkenCount: number;
  displayInquiryInfo: Inquiry.BukkenInquiryDisplayInfo | null;
  /** The input, kept for the confirm screen. */
  requestParam: BukkenInquiryRequestParam | null;
  getToiNoResult: ToiNoResult | null;
  bukkenApiToiResult: BukkenApiToiResult | null;
  sendEndPagLoading: boolean;
  /** Whether the inquiry has been accepted, at least in part. */
  completeFlag: boolean;
}

export const BukkenInquiryInitialState: BukkenInquiryState = {
  validationLoading: false,
  validationResult: null,
  getPropertyListLoading: false,
  getPropertyListFailed: false,
  bukkenPropertyList: null,
  bukkenPropertyListCount: 0,
  toiBukkenCount: 0,
  displayInquiryInfo: null,
  requestParam: null,
  getToiNoResult: null,
  bukkenApiToiResult: null,
  sendEndPagLoading: false,
  completeFlag: false,
};

/** What the server calls the texts of the form. */
const labels = { お名前: 'お名前', 備考欄: 'その他のご要望' };

export const BukkenInquiryReducer = createReducer(
  BukkenInquiryInitialState,
  on(Inquiry.BukkenToiValidation, (state) => ({
    ...state,
    validationLoading: true,
    validationResult: null,
  })),
  on(Inquiry.EndBukkenToiValidation, (state, { payload }) => ({
    ...state,
    validationLoading: false,
    validationResult: withReadableMessage(payload.validationResult, labels),
  })),
  on(Inquiry.FailedBukkenToiValidation, (state) => ({ ...state, validationLoading: false })),

  on(Inquiry.GetPropertyList, (state, { payload }) => ({
    ...state,
    getPropertyListLoading: true,
    getPropertyListFailed: false,
    bukkenPropertyList: null,
    bukkenPropertyListCount: 0,
    toiBukkenCount: payload.bukkenNumbers.length,
    completeFlag: false,
  })),
  on(Inquiry.SuccessGetPropertyList, (state, { payload: { propertyList } }) => ({
    ...state,
    getPropertyListLoading: false,
    bukkenPropertyList: propertyList?.bukken_list?.bukken ?? [],
    bukkenPropertyListCount: propertyList?.bukken_count ?? 0,
  })),
  on(Inquiry.FailedGetPropertyList, (state) => ({
    ...state,
    getPropertyListLoading: false,
    getPropertyListFailed: true,
    bukkenPropertyList: [],
  })),
  on(Inquiry.ClearPropertyList, (state) => ({
    ...state,
    bukkenPropertyList: [],
    bukkenPropertyListCount: 0,
  })),
  on(Inquiry.RemovePropertyList, (state, { payload: { cds } }) => {
    const rest = state.bukkenPropertyList?.filter(({ cd }) => !cds.includes(cd)) ?? null;
    return { ...state, bukkenPropertyList: rest, bukkenPropertyListCount: rest?.length ?? 0 };
  }),

  on(Inquiry.BukkenInquirySaveInputInquiry, (state, { payload }) => ({
    ...state,
    requestParam: payload.requestParam,
  })),
  on(Inquiry.BukkenInquirySetDisplayInquiryInfo, (state, { payload }) => ({
    ...state,
    displayInquiryInfo: payload.displayParam,
  })),

  on(Inquiry.BukkenInquiryGetToiNo, (state) => ({
    ...state,
    getToiNoResult: null,
    sendEndPagLoading: true,
  })),
  on(Inquiry.BukkenInquirySuccessGetToiNo, (state, { payload }) => ({
    ...state,
    getToiNoResult: payload.getToiNoResult,
  })),
  on(Inquiry.BukkenInquiryFailedGetToiNo, (state, { payload }) => ({
    ...state,
    getToiNoResult: payload.getToiNoResult,
    sendEndPagLoading: false,
  })),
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

import { createReducer, on } from '@ngrx/store';
import type {
  MemberApiToiResult,
  MemberInquiryRequestParam,
  ToiNoResult,
  ToiValidationResult,
} from '@app/core/model/inquiry';
import { withReadableMessage } from '../validation-message';
import * as Inquiry from './member-inquiry.actions';

/** The one mail inquiry to an agent's shop that the user is preparing or sending. */
export interface MemberInquiryState {
  validationResult: ToiValidationResult | null;
  validationLoading: boolean;
  displayParam: Inquiry.MemberInquiryDisplayParam | null;
  /** The input with its request number, kept for the confirm screen. */
  requestParam: MemberInquiryRequestParam | null;
  getToiNoResult: ToiNoResult | null;
  getToiNoLoading: boolean;
  memberApiToiResult: MemberApiToiResult | null;
  sendEndPagLoading: boolean;
}

export const MemberInquiryInitialState: MemberInquiryState = {
  validationResult: null,
  validationLoading: false,
  displayParam: null,
  requestParam: null,
  getToiNoResult: null,
  getToiNoLoading: false,
  memberApiToiResult: null,
  sendEndPagLoading: false,
};

/** What the server calls the texts of the form. */
const labels = {
  お名前: 'お名前',
  ご相談内容: '詳しい内容',
  'ご連絡可能な曜日・時間帯': 'ご連絡可能な曜日・時間帯',
};

export const MemberInquiryReducer = createReducer(
  MemberInquiryInitialState,
  on(Inquiry.MemberToiValidation, (state) => ({
    ...state,
    validationResult: null,
    validationLoading: true,
  })),
  on(Inquiry.EndMemberToiValidation, (state, { payload }) => ({
    ...state,
    validationResult: withReadableMessage(payload.validationResult, labels),
    validationLoading: false,
  })),
  on(Inquiry.FailedMemberToiValidation, (state) => ({ ...state, validationLoading: false })),

  on(Inquiry.MemberInquiryGetToiNo, (state) => ({
    ...state,
    getToiNoResult: null,
    getToiNoLoading: true,
  })),
  on(Inquiry.MemberInquirySuccessGetToiNo, (state, { payload }) => ({
    ...state,
    getToiNoResult: payload.getToiNoResult,
    getToiNoLoading: false,
  })),
  on(Inquiry.MemberInquiryFailedGetToiNo, (state) => ({ ...state, getToiNoLoading: false })),

  on(Inquiry.MemberInquirySetDisplayInquiryInfo, (state, { payload }) => ({
    ...state,
    displayParam: payload.displayParam,
  })),
  on(Inquiry.MemberInquirySaveInputInquiry, (state, { payload }) => ({
    ...state,
    requestParam: payload.requestParam,
  })),

  on(Inquiry.MemberApiToi, (state) => ({
    ...state,
    memberApiToiResult: null,
    sendEndPagLoading: true,
  })),
  on(Inquiry.SuccessMemberApiToi, (state, { payload }) => ({
    ...state,
    memberApiToiResult: payload.result,
    sendEndPagLoading: false,
  })),
  on(Inquiry.FailedMemberApiToi, (state) => ({ ...state, sendEndPagLoading: false })),

  on(Inquiry.ClearMemberInquiry, () => MemberInquiryInitialState),
);

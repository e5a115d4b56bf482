import { createReducer, on } from '@ngrx/store';
import type { MemberInquiryRequestParam } from '@app/core/model/inquiry';
import * as Inquiry from './member-inquiry.actions';

/** The one mail inquiry to an agent's shop that the user is preparing or sending. */
export interface MemberInquiryState {
  displayParam: Inquiry.MemberInquiryDisplayParam | null;
  /** The input with its request number, kept for the confirm screen. */
  requestParam: MemberInquiryRequestParam | null;
  sendEndPagLoading: boolean;
}

export const MemberInquiryInitialState: MemberInquiryState = {
  displayParam: null,
  requestParam: null,
  sendEndPagLoading: false,
};

export const MemberInquiryReducer = createReducer(
  MemberInquiryInitialState,
  on(Inquiry.MemberInquirySetDisplayInquiryInfo, (state, { payload }) => ({
    ...state,
    displayParam: payload.displayParam,
  })),
  on(Inquiry.MemberInquirySaveInputInquiry, (state, { payload }) => ({
    ...state,
    requestParam: payload.requestParam,
  })),
  on(Inquiry.MemberApiToi, (state) => ({ ...state, sendEndPagLoading: true })),
  on(Inquiry.SuccessMemberApiToi, Inquiry.FailedMemberApiToi, (state) => ({
    ...state,
    sendEndPagLoading: false,
  })),

  on(Inquiry.ClearMemberInquiry, () => MemberInquiryInitialState),
);

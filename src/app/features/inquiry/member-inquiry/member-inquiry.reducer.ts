import { createReducer } from '@ngrx/store';

/** A mail inquiry to an agent's shop. */
export interface MemberInquiryState {
  validationResult: unknown;
  validationLoading: boolean;
  displayParam: unknown;
  /** The input, kept for the confirm screen. */
  requestParam: unknown;
  getToiNoResult: unknown;
  memberApiToiResult: unknown;
  sendEndPagLoading: boolean;
}

export const MemberInquiryInitialState: MemberInquiryState = {
  validationResult: null,
  validationLoading: false,
  displayParam: null,
  requestParam: null,
  getToiNoResult: null,
  memberApiToiResult: null,
  sendEndPagLoading: false,
};

export const MemberInquiryReducer = createReducer(MemberInquiryInitialState);

import { createReducer } from '@ngrx/store';

/** A mail inquiry about properties. */
export interface BukkenInquiryState {
  validationLoading: boolean;
  validationResult: unknown;
  getPropertyListLoading: boolean;
  bukkenPropertyList: unknown[] | null;
  bukkenPropertyListCount: number;
  /** How many property numbers the inquiry was opened for. */
  toiBukkenCount: number;
  displayInquiryInfo: unknown;
  /** The input, kept for the confirm screen. */
  requestParam: unknown;
  getToiNoResult: unknown;
  bukkenApiToiResult: unknown;
  sendEndPagLoading: boolean;
  completeFlag: boolean;
}

export const BukkenInquiryInitialState: BukkenInquiryState = {
  validationLoading: false,
  validationResult: null,
  getPropertyListLoading: false,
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

export const BukkenInquiryReducer = createReducer(BukkenInquiryInitialState);

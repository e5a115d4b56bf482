import { createReducer, on } from '@ngrx/store';
import type { InquiryPropertyItem } from '@app/core/model/inquiry';
import * as InquiryList from './inquiry-list.actions';

/** What the server says now about the properties that the user has inquired about. */
export interface InquiryListState {
  /** How many of them are still listed. */
  bukkenCount: number;
  bukkenList: InquiryPropertyItem[];
  getBukkenListLoading: boolean;
  /** Whether nobody knows which of them are listed. */
  getBukkenListFailed: boolean;
  /** The numbers that the server has been asked about. It has said nothing about any other. */
  askedNumbers: readonly string[];
}

export const InquiryListInitialState: InquiryListState = {
  bukkenCount: 0,
  bukkenList: [],
  getBukkenListLoading: false,
  getBukkenListFailed: false,
  askedNumbers: [],
};

export const InquiryListReducer = createReducer(
  InquiryListInitialState,
  on(InquiryList.GetInquiryBukkenList, (state, { payload }) => ({
    ...state,
    getBukkenListLoading: true,
    getBukkenListFailed: false,
    askedNumbers: payload.bukkenNumbers,
  })),
  on(InquiryList.SucceedGetInquiryBukkenList, (state, { payload: { propertyList } }) => ({
    ...state,
    getBukkenListLoading: false,
    bukkenList: propertyList.bukken_list.bukken,
    bukkenCount: propertyList.bukken_count,
  })),
  on(InquiryList.FailedGetInquiryBukkenList, (state) => ({
    ...state,
    getBukkenListLoading: false,
    getBukkenListFailed: true,
    bukkenList: [],
    bukkenCount: 0,
  })),
);

import { createReducer } from '@ngrx/store';

/** The properties that the user has inquired about. */
export interface InquiryListState {
  bukkenCount: number;
  bukkenList: unknown[];
  getBukkenListLoading: boolean;
  /** Tells whether a property has a talk. */
  talkedPropertyInfo: unknown;
  checkTalkedPropertyLoading: boolean;
}

export const InquiryListInitialState: InquiryListState = {
  bukkenCount: 0,
  bukkenList: [],
  getBukkenListLoading: false,
  talkedPropertyInfo: null,
  checkTalkedPropertyLoading: false,
};

export const InquiryListReducer = createReducer(InquiryListInitialState);

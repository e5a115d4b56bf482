/*
 * Reads the state that the reducer must be registered under as 'inquiryList'.
 */
import { createFeatureSelector } from '@ngrx/store';
import type { InquiryListState } from './inquiry-list.reducer';

export const getInquiryList = createFeatureSelector<InquiryListState>('inquiryList');

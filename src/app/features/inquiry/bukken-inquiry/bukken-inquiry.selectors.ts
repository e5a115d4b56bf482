/*
 * Reads the property inquiry's whole state from the store's 'bukkenInquiry' slice.
 */
import { createFeatureSelector } from '@ngrx/store';
import type { BukkenInquiryState } from './bukken-inquiry.reducer';

export const getBukkenInquiry = createFeatureSelector<BukkenInquiryState>('bukkenInquiry');

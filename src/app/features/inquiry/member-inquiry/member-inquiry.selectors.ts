/*
 * Reads the mail inquiry's state from the store slice named `memberInquiry`.
 */
import { createFeatureSelector } from '@ngrx/store';
import type { MemberInquiryState } from './member-inquiry.reducer';

export const getMemberInquiry = createFeatureSelector<MemberInquiryState>('memberInquiry');

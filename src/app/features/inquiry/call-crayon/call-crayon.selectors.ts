/*
 * Reads the whole call state from the store's 'callCrayon' slice.
 */
import { createFeatureSelector } from '@ngrx/store';
import type { CallCrayonState } from './call-crayon.reducer';

export const getCallCrayon = createFeatureSelector<CallCrayonState>('callCrayon');

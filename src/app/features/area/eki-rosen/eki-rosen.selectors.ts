/*
 * Reads the store slice registered under the key coupleEkiRosen.
 */
import { createFeatureSelector } from '@ngrx/store';
import type { CoupleEkiRosenState } from './eki-rosen.reducer';

export const getCoupleEkiRosen = createFeatureSelector<CoupleEkiRosenState>('coupleEkiRosen');

/*
 * Selects the search state, whose reducer must be registered as 'school'.
 */
import { createFeatureSelector } from '@ngrx/store';
import type { SchoolState } from './school.reducer';

export const getSchoolSearch = createFeatureSelector<SchoolState>('school');

import { createFeatureSelector, createSelector } from '@ngrx/store';
import type { PlanCheckState } from './plan-check.reducer';

const getState = createFeatureSelector<PlanCheckState>('planCheck');

export const PlanCheckSelectors = {
  /** The answers; they stay until the questionnaire starts anew. */
  getPlanningCheck: createSelector(getState, (state) => state.planningCheck),
};

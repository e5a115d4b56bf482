import type { SearchPlan } from '@app/core/model/search-plan';
import type { AppSearchState } from './app-search.reducer';

/** Whether the user is adding one more plan: it lies last in the list until it is done. */
const isAddingPlan = ({ selectSearchIndex, currentSearchIndex }: AppSearchState): boolean =>
  selectSearchIndex !== currentSearchIndex;

export const addedPlan = (state: AppSearchState): SearchPlan | null =>
  isAddingPlan(state) ? state.searchArray[state.selectSearchIndex] : null;

/** Whether the selected plan is still being made: the mode's first, or one more. */
export const isNewPlan = (state: AppSearchState): boolean => state.firstFlg || isAddingPlan(state);

/** The given plans, by default those of the slice, without one that is being added. */
export const savedPlans = (state: AppSearchState, plans = state.searchArray): SearchPlan[] =>
  isAddingPlan(state) ? plans.filter((_, index) => index !== state.selectSearchIndex) : plans;

/** The selected plan with what the user has changed but not confirmed. */
export const editedPlan = (state: AppSearchState): SearchPlan =>
  state.editedPlan ?? state.searchArray[state.selectSearchIndex];

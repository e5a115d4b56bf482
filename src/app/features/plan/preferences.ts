import type { SearchPlan } from '@app/core/model/search-plan';
import { type Preference, preferences, preferenceSections } from '@app/features/rooms/preferences';
import { UpdateSelectSearchKodawari } from '@app/state/app-search/app-search.actions';

export interface PreferenceGroup {
  readonly title: string;
  readonly preferences: readonly Preference[];
}

/** What a user rates by how much it matters. The distances to shops are chosen in another way. */
export const preferenceGroups: readonly PreferenceGroup[] = Object.entries(preferenceSections).map(
  ([section, title]) => ({
    title,
    preferences: preferences.filter((one) => one.section === section),
  }),
);

/** How much a preference matters in a plan. */
export const preferenceLevel = (plan: SearchPlan, code: string): number =>
  plan.joken?.[1].find(({ CD }) => CD[0] === code)?.SELECTED ?? 0;

/** The action that gives a preference another level. */
export const selectPreference = (plan: SearchPlan, code: string, select: number) => {
  const index = plan.joken![1].findIndex(({ CD }) => CD[0] === code);
  return UpdateSelectSearchKodawari({ payload: { index, select } });
};

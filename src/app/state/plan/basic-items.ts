import type { KihonJokenItem, SearchPlan } from '@app/core/model/search-plan';

/**
 * The choices of a basic condition; none in the plan that exists before a mode is known, nor in one
 * that came without conditions.
 */
export const basicItems = (plan: SearchPlan, group: number): KihonJokenItem[] =>
  plan.joken?.[0][group]?.ITEM_LIST[0].ITEM ?? [];

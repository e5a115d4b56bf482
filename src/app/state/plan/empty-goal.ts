import type { GoalSetting } from '@app/core/model/search-plan';

/** A commute goal of which nothing is known yet. */
export const emptyGoal = (): GoalSetting => ({
  place: null,
  term: null,
  type: null,
  time: null,
  rideChangeCount: null,
  ekiList: [],
  scale: null,
});

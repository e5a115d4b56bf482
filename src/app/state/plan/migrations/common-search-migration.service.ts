/*
 * Marks line searches with the type 'list' and tidies train goals: the number of changes becomes a
 * number or null, and station names lose their suffix. Plans and goals are copied along the way,
 * so the stored objects stay as they were.
 */
import { Injectable } from '@angular/core';
import type { GoalEki, GoalSetting, SearchPlan } from '@app/core/model/search-plan';
import { listOf, recordsOf } from '../../storage/stored-form';

/** The step from the third to the fourth form of stored plans that all modes share. */
@Injectable({ providedIn: 'root' })
export class CommonSearchMigrationService {
  v3ToV4Migration(plans: SearchPlan[]): SearchPlan[] {
    return plans.map((plan) => ({
      ...plan,
      planEkiRosen: plan.planEkiRosen ? { ...plan.planEkiRosen, type: 'list' } : null,
      planRepeatPlace: this.fixRepeatSearch(plan.planRepeatPlace),
    }));
  }

  fixRepeatSearch(commute: SearchPlan['planRepeatPlace']): SearchPlan['planRepeatPlace'] {
    // Goals of other types pass through unchanged, and so do empty slots.
    if (!commute) return null;
    return {
      ...commute,
      goalSettings: listOf<GoalSetting>(commute.goalSettings).map((goal) =>
        goal?.type === 'eki' ? convertTrainGoal(goal) : goal,
      ),
    };
  }
}

const convertTrainGoal = (goal: GoalSetting): GoalSetting => ({
  ...goal,
  rideChangeCount: rideChangeCount(goal.rideChangeCount),
  ekiList: recordsOf<GoalEki>(goal.ekiList).map(withoutSuffix),
  goalEkiList: recordsOf<GoalEki>(goal.goalEkiList).map(withoutSuffix),
});

/** Text in old records; more than two changes meant "any number". */
const rideChangeCount = (stored: number | string | null): number | null => {
  if (typeof stored !== 'string') return stored;
  const count = parseInt(stored, 10);
  // Text without a number parses to NaN, which fails the comparison and gives null as well: "1"
  // becomes 1, "3" and "" become null.
  return count <= 2 ? count : null;
};

/**
 * Only a suffix at the very end goes, so 駅前駅 becomes 駅前. A missing name becomes an empty string.
 */
const withoutSuffix = (station: GoalEki): GoalEki => ({
  ...station,
  ekiName: String(station.ekiName ?? '').replace(/駅$/, ''),
});

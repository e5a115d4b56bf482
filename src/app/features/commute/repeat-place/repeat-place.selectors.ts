import { createFeatureSelector, createSelector } from '@ngrx/store';
import { GoalSettingNames, type GoalSettingView } from './goal-setting-view';
import type { CoupleRepeatPlaceState } from './repeat-place.reducer';

export const getCoupleRepeatPlace =
  createFeatureSelector<CoupleRepeatPlaceState>('coupleRepeatPlace');

export const CoupleRepeatPlaceSelectors = {
  /** The place that the user sets a goal at; null until it is known. */
  getUserPlace: createSelector(getCoupleRepeatPlace, (state) => state.userPlace),
  getVGoalSettingsList: createSelector(getCoupleRepeatPlace, (state): GoalSettingView[] =>
    state.goalSettingsList.map((goal, index) => ({
      place: { ...goal.place },
      term: goal.term,
      type: goal.type,
      typeName: GoalSettingNames.typeName(goal.type),
      time: goal.time,
      rideChangeCount: goal.rideChangeCount,
      rideChangeCountName: goal.place && GoalSettingNames.rideChangeCountName(goal.rideChangeCount),
      goalStationList: index === 0 ? state.firstStationList : state.secondStationList,
      roomCount: String((index === 0 ? state.firstAvg : state.secondAvg)?.ROOM_COUNT || '0'),
    })),
  ),
  /** Whether the list of goals still waits for a reply. */
  getLoading: createSelector(getCoupleRepeatPlace, (state) => state.loading.length > 0),
};

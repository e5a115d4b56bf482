import type { GoalSetting, PlaceRecord } from '@app/core/model/search-plan';
import type { CoupleRepeatPlaceState } from '../repeat-place/repeat-place.reducer';

/** The goal that the travel-time pages edit; undefined until the slice knows it. */
export const editedGoal = ({
  goalSettingsList,
  goalSettingsNo,
}: CoupleRepeatPlaceState): GoalSetting | undefined => goalSettingsList[Number(goalSettingsNo)];

/** The goals with new conditions for the edited one. Stations found for the old ones are void. */
export const withGoal = (
  { goalSettingsList, goalSettingsNo, userPlace }: CoupleRepeatPlaceState,
  conditions: Pick<GoalSetting, 'type' | 'rideChangeCount' | 'goalEkiList'> & { term: number },
): GoalSetting[] =>
  goalSettingsList.map((goal, index) => ({
    ...goal,
    ekiList: [],
    ...(index === Number(goalSettingsNo) && {
      ...conditions,
      place: userPlace as PlaceRecord,
      time: `${conditions.term}`,
      scale: 16,
    }),
  }));

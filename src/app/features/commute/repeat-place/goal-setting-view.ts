import { ConductorTypeConstants } from '@app/core/constants/common';
import type { WalkedStation } from '@app/core/model/commute';
import type { GoalSetting, PlaceRecord } from '@app/core/model/search-plan';

/** A goal as the list of goals shows it. */
export interface GoalSettingView extends Pick<
  GoalSetting,
  'term' | 'type' | 'time' | 'rideChangeCount'
> {
  /** Empty for a goal that isn't set. */
  place: Partial<PlaceRecord>;
  typeName: string;
  rideChangeCountName: string | null;
  goalStationList: WalkedStation[];
  roomCount: string;
}

const notSet = '指定なし';

const rideChangeCountNames: Record<number, string> = { 0: '0回', 1: '1回まで', 2: '2回まで' };

/** The conditions of a goal in words. */
export const GoalSettingNames = {
  typeName: (type: GoalSetting['type']): string =>
    type ? ConductorTypeConstants.conductorType[type] : notSet,
  rideChangeCountName: (count: GoalSetting['rideChangeCount']): string =>
    (count !== null && rideChangeCountNames[count]) || notSet,
};

import type { GoalEki } from './search-plan';

/** A station near a commute goal, once for each of its lines. */
export type GoalStation = Record<
  'VALKEN_CD' | 'KEN_ENSENEKI_CD' | 'EKI_NM' | 'ENSEN_CD' | 'ENSEN_NM' | 'LAT' | 'LON',
  string
>;

/** A station that the user chose near a goal, with the walk between the two. */
export interface WalkedStation {
  KEN_CD: null;
  ENSEN_CD: GoalEki['ensenCd'];
  ENSEN_NM: string;
  /** The station as one place, whatever the line. */
  VALKEN_CD: GoalEki['valkenCd'];
  KEN_ENSENEKI_CD: string;
  EKI_NM: string;
  /** Such as "12分" or "1時間5分"; empty when it isn't known. */
  WALK_TIME: string;
  CHECKED: true;
}

/** The outline of what can be reached; only the first record counts. */
export type ReachableArea = { ITEMS: { COORD: { LAT: string[]; LON: string[] }[] }[] }[];

/** A line with the stations that can be reached in time. The screens add the marks at the end. */
export interface ReachableLine {
  CODE: string;
  NAME: string;
  COLOR_CD: string;
  EKI: ReachableStation[];
  /** None of its stations can be chosen. */
  DISABLE?: boolean;
  CHECKED?: boolean;
  SELECTED?: boolean;
}

export interface ReachableStation extends Record<
  | 'CODE'
  | 'NAME'
  | 'VALKEN_CD'
  | 'ENSEN_CD'
  | 'VAL_AVERAGE_LAT'
  | 'VAL_AVERAGE_LON'
  | 'LAT'
  | 'LON'
  | 'ROOM_COUNT',
  string
> {
  HIDDEN?: boolean;
  /** Out of reach of the other goal. */
  DISABLE?: boolean;
  /** Which of the goal's own stations lead here, by their position. */
  GoalNoList?: number[];
  CHECKED?: boolean;
  DISTANCE?: number;
}

/** A station near a commute goal, once for each of its lines. */
export type GoalStation = Record<
  'VALKEN_CD' | 'KEN_ENSENEKI_CD' | 'EKI_NM' | 'ENSEN_CD' | 'ENSEN_NM' | 'LAT' | 'LON',
  string
>;

/** The outline of what can be reached; only the first record counts. */
export type ReachableArea = { ITEMS: { COORD: { LAT: string[]; LON: string[] }[] }[] }[];

/** A line with the stations that can be reached in time. */
export interface ReachableLine {
  CODE: string;
  NAME: string;
  COLOR_CD: string;
  EKI: ReachableStation[];
}

export type ReachableStation = Record<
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
>;

import { createReducer, on } from '@ngrx/store';
import type { GoalStation, ReachableLine, WalkedStation } from '@app/core/model/commute';
import type { AveragePrice } from '@app/core/model/rooms';
import type { GoalSetting, PlaceRecord, TransportType } from '@app/core/model/search-plan';
import * as RepeatPlace from './repeat-place.actions';

/** The commute goals being edited, and what the server says about them. */
export interface CoupleRepeatPlaceState {
  /** A marker for each request that the list of goals waits for. */
  loading: number[];
  /** Whether a count, or the stations for it, could not be loaded. */
  hasFailed: boolean;
  /** The goal being edited: its number as text. */
  goalSettingsNo: '0' | '1' | null;
  goalSettingsList: GoalSetting[];
  userPlace: PlaceRecord | null;
  transportation: TransportType | null;
  /** The stations near `userPlace`; null while they aren't known. */
  stationList: GoalStation[] | null;
  hasStationListFailed: boolean;
  /** Each goal's ticked stations with their walking time. */
  firstStationList: WalkedStation[];
  secondStationList: WalkedStation[];
  /** Each goal's reachable stations: one reply for each ticked station, then merged. */
  firstEnsenList: ReachableLine[][];
  secondEnsenList: ReachableLine[][];
  firstMergeEnsenList: ReachableLine[];
  secondMergeEnsenList: ReachableLine[];
  /** The reachable stations of both goals together. */
  ensenList: ReachableLine[];
  firstAvg: AveragePrice | null;
  secondAvg: AveragePrice | null;
  unionAvg: AveragePrice | null;
  roomCount: string | null;
}

export const CoupleRepeatPlaceInitialState: CoupleRepeatPlaceState = {
  loading: [],
  hasFailed: false,
  goalSettingsNo: null,
  goalSettingsList: [],
  userPlace: null,
  transportation: null,
  stationList: null,
  hasStationListFailed: false,
  firstStationList: [],
  secondStationList: [],
  firstEnsenList: [],
  secondEnsenList: [],
  firstMergeEnsenList: [],
  secondMergeEnsenList: [],
  ensenList: [],
  firstAvg: null,
  secondAvg: null,
  unionAvg: null,
  roomCount: null,
};

/** Walking times, and the count for both goals together. */
const sharedMarker = 0;
/** What is asked for one goal. */
const markerOf = (index: number): number => (index < 2 ? 10 + index : sharedMarker);

const without = (loading: number[], marker: number): number[] =>
  loading.filter((each) => each !== marker);
const withoutOne = (loading: number[], marker: number): number[] =>
  loading.filter((_, position) => position !== loading.indexOf(marker));

const noReplies = {
  first: { firstStationList: [], firstEnsenList: [], firstMergeEnsenList: [], firstAvg: null },
  second: { secondStationList: [], secondEnsenList: [], secondMergeEnsenList: [], secondAvg: null },
};

/** A station that several lines serve is listed once. */
const addStation = (stations: WalkedStation[], station: WalkedStation): WalkedStation[] =>
  stations.some(({ VALKEN_CD }) => VALKEN_CD === station.VALKEN_CD)
    ? stations
    : [...stations, station];

export const CoupleRepeatPlaceReducer = createReducer(
  CoupleRepeatPlaceInitialState,

  on(
    RepeatPlace.SetGoalSettingsNo,
    RepeatPlace.SetUserPlace,
    RepeatPlace.SetTransportation,
    RepeatPlace.GetDestinationStationListSuccess,
    RepeatPlace.SetStationWithinTime,
    RepeatPlace.SetRoomCount,
    (state, { payload }) => ({ ...state, ...payload }),
  ),

  // The goals may come from a plan, which must not change with them.
  on(RepeatPlace.SetGoalSettingsList, (state, { payload }) => ({
    ...state,
    ...structuredClone(payload),
  })),

  // The stations of one goal must not be offered for the next.
  on(RepeatPlace.GetDestinationStationList, (state) => ({
    ...state,
    stationList: null,
    hasStationListFailed: false,
  })),
  on(RepeatPlace.GetDestinationStationListFail, (state) => ({
    ...state,
    hasStationListFailed: true,
  })),

  on(RepeatPlace.GetSchoolTravelTimeStation, (state) => ({
    ...state,
    loading: [...state.loading, sharedMarker],
  })),
  on(
    RepeatPlace.GetSchoolTravelTimeStationSuccess,
    (state, { payload: { stationList: station, index } }) => ({
      ...state,
      loading: withoutOne(state.loading, sharedMarker),
      ...(index === 0
        ? { firstStationList: addStation(state.firstStationList, station) }
        : { secondStationList: addStation(state.secondStationList, station) }),
    }),
  ),
  on(RepeatPlace.GetSchoolTravelTimeStationFail, (state) => ({
    ...state,
    loading: withoutOne(state.loading, sharedMarker),
  })),

  on(
    RepeatPlace.GetStationWithinTime,
    RepeatPlace.GetAveragePriceRepeatPlaceService,
    (state, { payload: { index } }) => ({
      ...state,
      loading: [...state.loading, markerOf(index)],
    }),
  ),
  // The goal goes on loading: its replies are still to be merged and its rooms to be counted.
  on(
    RepeatPlace.GetStationWithinTimeSuccess,
    (state, { payload: { ensenList: reply, index } }) => ({
      ...state,
      ...(index === 0
        ? { firstEnsenList: [...state.firstEnsenList, reply] }
        : { secondEnsenList: [...state.secondEnsenList, reply] }),
    }),
  ),
  on(RepeatPlace.SetStationWithinTimeMerge, (state, { payload: { ensenList, index } }) => ({
    ...state,
    // Without a line there is nothing to count, so no reply would end the loading.
    loading: ensenList.length ? state.loading : without(state.loading, markerOf(index)),
    ...(index === 0
      ? { firstMergeEnsenList: [...ensenList] }
      : { secondMergeEnsenList: [...ensenList] }),
  })),
  on(
    RepeatPlace.GetStationWithinTimeFail,
    RepeatPlace.GetAveragePriceRepeatPlaceServiceFail,
    (state, { payload: { index } }) => ({
      ...state,
      loading: without(state.loading, markerOf(index)),
      hasFailed: true,
    }),
  ),
  on(RepeatPlace.GiveUp, (state) => ({ ...state, loading: [], hasFailed: true })),
  on(
    RepeatPlace.GetAveragePriceRepeatPlaceServiceSuccess,
    (state, { payload: { avg, index } }) => ({
      ...state,
      loading: without(state.loading, markerOf(index)),
      [(['firstAvg', 'secondAvg', 'unionAvg'] as const)[index]]: avg,
    }),
  ),

  on(RepeatPlace.InitApiCallInfo, (state, { payload: { index } }) => ({
    ...state,
    ...(index !== 1 && noReplies.first),
    ...(index !== 0 && noReplies.second),
    // Nothing is merged or counted any more for a goal that was cleared while it loaded.
    loading: without(state.loading, markerOf(index)),
    // What was still asked for is given up.
    ...(index === 2 && { unionAvg: null, loading: [], hasFailed: false }),
  })),
  on(RepeatPlace.ResetRepeatPlaceStore, () => ({ ...CoupleRepeatPlaceInitialState })),
);

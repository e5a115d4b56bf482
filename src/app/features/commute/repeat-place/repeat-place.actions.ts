/*
 * Declares the NgRx actions through which the goals of a commute, the stations near them, the
 * lines in reach and the room counts are requested and stored. Requests come as a group of three:
 * the question, a success with the data and a failure without any reason. Where several goals can
 * be asked about at once, the payload carries an index that ties a reply to its goal. Stations in
 * reach pass through three stages: a reply for one station, one list for a goal, and one list for
 * all goals.
 */
import { createAction, props } from '@ngrx/store';
import type { GoalStation, ReachableLine, WalkedStation } from '@app/core/model/commute';
import type { RepeatInput } from '@app/core/model/request-inputs';
import type { AveragePrice } from '@app/core/model/rooms';
import type { GoalEki, GoalSetting, PlaceRecord, TransportType } from '@app/core/model/search-plan';

/**
 * NgRx tells actions apart by these strings alone, so each must be unique: with two equal ones, a
 * reducer or effect for the one would also run for the other.
 */
export enum CoupleRepeatPlaceActionTypes {
  SetGoalSettingsNo = '[CoupleRepeatPlace] Set GoalSettings No',
  SetUserPlace = '[CoupleRepeatPlace] Set Place',
  SetTransportation = '[CoupleRepeatPlace] Set Transportation',
  GetDestinationStationList = '[CoupleRepeatPlace] Get Destination Station List',
  GetDestinationStationListSuccess = '[CoupleRepeatPlace] Get Success Destination Station List',
  GetDestinationStationListFail = '[CoupleRepeatPlace] Get Fail Destination Station List',
  GetSchoolTravelTimeStation = '[CoupleRepeatPlace] Get School Travel Time Station',
  GetSchoolTravelTimeStationSuccess = '[CoupleRepeatPlace] Get School Travel Time Statione Success',
  GetSchoolTravelTimeStationFail = '[CoupleRepeatPlace] Get School Travel Time Station Fail',
  SetGoalSettingsList = '[CoupleRepeatPlace] Set Goal Settings List',
  GetStationWithinTime = '[CoupleRepeatPlace] GetStationWithinTime Get Station With Time',
  GetStationWithinTimeSuccess = '[CoupleRepeatPlace] GetStationWithinTime Get Station With Time Success',
  GetStationWithinTimeFail = '[CoupleRepeatPlace] GetStationWithinTime Get Station With Time Fail',
  // The gaps after "Set" are ideographic spaces (U+3000).
  SetStationWithinTimeMerge = '[CoupleRepeatPlace] Set\u3000Station\u3000Within\u3000Time\u3000Merge',
  SetStationWithinTime = '[CoupleRepeatPlace] SET Station With Time',
  GetAveragePriceRepeatPlaceService = '[CoupleRepeatPlace] Get Average Price Repeat Place Service',
  GetAveragePriceRepeatPlaceServiceSuccess = '[CoupleRepeatPlace] Get Average Price Repeat Place Service Success',
  GetAveragePriceRepeatPlaceServiceFail = '[CoupleRepeatPlace] Get Average Price Repeat Place Service Fail',
  SetRoomCount = '[CoupleRepeatPlace] Set Room Count',
  InitApiCallInfo = '[CoupleRepeatPlace] Init Api Call Info',
  GiveUp = '[CoupleRepeatPlace] Give Up',
  ResetRepeatPlaceStore = '[CoupleRepeatPlace] Reset Repeat Place Store',
}

/** Which goal a request is for: 0 or 1, or 2 for both together. */
interface GoalIndex {
  /**
   * Sits inside the payload, next to the data. Success and failure have to repeat the index of
   * their request, because nothing else in them names the goal.
   */
  index: number;
}

// The goal being edited.

export const SetGoalSettingsNo = createAction(
  CoupleRepeatPlaceActionTypes.SetGoalSettingsNo,
  props<{ payload: { goalSettingsNo: '0' | '1' } }>(),
);
/**
 * Carries the full place record, not just a code or a position.
 */
export const SetUserPlace = createAction(
  CoupleRepeatPlaceActionTypes.SetUserPlace,
  props<{ payload: { userPlace: PlaceRecord } }>(),
);
export const SetTransportation = createAction(
  CoupleRepeatPlaceActionTypes.SetTransportation,
  props<{ payload: { transportation: TransportType } }>(),
);
/** All goals, edited; the plan keeps its own until the user confirms. */
export const SetGoalSettingsList = createAction(
  CoupleRepeatPlaceActionTypes.SetGoalSettingsList,
  props<{ payload: { goalSettingsList: GoalSetting[] } }>(),
);

// The stations near a goal.

export const GetDestinationStationList = createAction(
  CoupleRepeatPlaceActionTypes.GetDestinationStationList,
  props<{ payload: { userPlace: PlaceRecord } }>(),
);
/**
 * Unlike the replies further down, this one has no index, and neither has its request: nothing in
 * them tells which goal the list belongs to.
 */
export const GetDestinationStationListSuccess = createAction(
  CoupleRepeatPlaceActionTypes.GetDestinationStationListSuccess,
  props<{ payload: { stationList: GoalStation[] } }>(),
);
/**
 * Has no payload, so a listener learns only that the request failed.
 */
export const GetDestinationStationListFail = createAction(
  CoupleRepeatPlaceActionTypes.GetDestinationStationListFail,
);
/** Asks for the way from a goal to one of its stations. */
export const GetSchoolTravelTimeStation = createAction(
  CoupleRepeatPlaceActionTypes.GetSchoolTravelTimeStation,
  props<{ payload: { lat: string; lon: string; mode: string; ekiInfo: GoalEki } & GoalIndex }>(),
);
/**
 * Despite its plural name, `stationList` holds a single station with its way, as one request asks
 * about one station.
 */
export const GetSchoolTravelTimeStationSuccess = createAction(
  CoupleRepeatPlaceActionTypes.GetSchoolTravelTimeStationSuccess,
  props<{ payload: { stationList: WalkedStation } & GoalIndex }>(),
);
/**
 * Names the goal but not the station. With several requests under way for one goal, the action
 * alone doesn't tell which of them failed.
 */
export const GetSchoolTravelTimeStationFail = createAction(
  CoupleRepeatPlaceActionTypes.GetSchoolTravelTimeStationFail,
  props<{ payload: GoalIndex }>(),
);

// What can be reached in time.

/** Asks for the stations within reach of one of the goal's own stations. */
export const GetStationWithinTime = createAction(
  CoupleRepeatPlaceActionTypes.GetStationWithinTime,
  props<{
    /**
     * `valkenCd` is the one station to start from, while `goalSettings` is the whole goal. A goal
     * with three stations thus takes three of these actions, all with the same index.
     */
    payload: { valkenCd: string; goalSettings: GoalSetting; repeatInput: RepeatInput } & GoalIndex;
  }>(),
);
/**
 * Holds the lines for one request only. Replies with the same index are parts of one result, which
 * `SetStationWithinTimeMerge` then carries as a whole.
 */
export const GetStationWithinTimeSuccess = createAction(
  CoupleRepeatPlaceActionTypes.GetStationWithinTimeSuccess,
  props<{ payload: { ensenList: ReachableLine[] } & GoalIndex }>(),
);
/**
 * Concerns one request, so other stations of the same goal may still be answered.
 */
export const GetStationWithinTimeFail = createAction(
  CoupleRepeatPlaceActionTypes.GetStationWithinTimeFail,
  props<{ payload: GoalIndex }>(),
);
/** One list of lines from all replies for a goal. */
export const SetStationWithinTimeMerge = createAction(
  CoupleRepeatPlaceActionTypes.SetStationWithinTimeMerge,
  props<{ payload: { ensenList: ReachableLine[] } & GoalIndex }>(),
);
/** One list of lines for all goals. */
export const SetStationWithinTime = createAction(
  CoupleRepeatPlaceActionTypes.SetStationWithinTime,
  props<{ payload: { ensenList: ReachableLine[] } }>(),
);

// Room counts.

export const GetAveragePriceRepeatPlaceService = createAction(
  CoupleRepeatPlaceActionTypes.GetAveragePriceRepeatPlaceService,
  props<{ payload: { repeatInput: RepeatInput } & GoalIndex }>(),
);
/**
 * The index may also be 2 here, for a reply that covers both goals together, which is not the sum
 * of replies 0 and 1: a room can suit both.
 */
export const GetAveragePriceRepeatPlaceServiceSuccess = createAction(
  CoupleRepeatPlaceActionTypes.GetAveragePriceRepeatPlaceServiceSuccess,
  props<{ payload: { avg: AveragePrice } & GoalIndex }>(),
);
/**
 * Gives back just the index, so a failed count for one goal can be told from one for both.
 */
export const GetAveragePriceRepeatPlaceServiceFail = createAction(
  CoupleRepeatPlaceActionTypes.GetAveragePriceRepeatPlaceServiceFail,
  props<{ payload: GoalIndex }>(),
);
/**
 * The count is text: '0' means that there are no rooms and is truthy, unlike the number 0, while
 * null means that there is no count. Compare with '0' rather than testing for truth.
 */
export const SetRoomCount = createAction(
  CoupleRepeatPlaceActionTypes.SetRoomCount,
  props<{ payload: { roomCount: string | null } }>(),
);

/** Nobody has answered, and nobody would answer the questions that still wait. */
export const GiveUp = createAction(CoupleRepeatPlaceActionTypes.GiveUp);

/** Forgets what was asked for one goal, or for all. */
export const InitApiCallInfo = createAction(
  CoupleRepeatPlaceActionTypes.InitApiCallInfo,
  props<{ payload: GoalIndex }>(),
);
/**
 * Takes no index, unlike `InitApiCallInfo`, so it can't be confined to one goal.
 */
export const ResetRepeatPlaceStore = createAction(
  CoupleRepeatPlaceActionTypes.ResetRepeatPlaceStore,
);

/*
 * Defines the messages about the chosen place, its drawn areas and the rooms around it. Pages
 * dispatch them, the reducer keeps their payloads, and the effect answers a request for rooms with
 * success or failure.
 */
import { createAction, props } from '@ngrx/store';
import type { TraceInput } from '@app/core/model/request-inputs';
import type { RoomAggregateMap } from '@app/core/model/rooms';
import type { PlaceRecord } from '@app/core/model/search-plan';

/**
 * Reducer and effects tell actions apart by these strings, so each must be unique in the whole
 * store.
 */
export enum CoupleFreewordActionTypes {
  SetUserPlace = '[CoupleFreeword] Set Place',
  UpdateFirstFlg = '[CoupleTraceMap] Update FirstFlg',
  GetRoomAggregateMapList = '[CoupleTraceMap] get Room Aggregate Map List',
  SuccessGetRoomAggregateMapList = '[CoupleTraceMap] Success get Room Aggregate Map List',
  FailGetRoomAggregateMapList = '[CoupleTraceMap] Fail get Room Aggregate Map List',
  UpdateTraceInfo = '[AreaSetting] Updated Trace Info',
}

export const SetUserPlace = createAction(
  CoupleFreewordActionTypes.SetUserPlace,
  props<{ payload: { userPlace: PlaceRecord } }>(),
);
/** The map has explained itself. */
export const UpdateFirstFlg = createAction(CoupleFreewordActionTypes.UpdateFirstFlg);
/**
 * Empties the list in the state at once, so old rooms never pass for the new answer.
 */
export const GetRoomAggregateMapList = createAction(
  CoupleFreewordActionTypes.GetRoomAggregateMapList,
  props<{ payload: { traceInput: TraceInput } }>(),
);
/**
 * The reducer spreads this payload into its state, so the key must stay the same as the state's
 * field.
 */
export const SuccessGetRoomAggregateMapList = createAction(
  CoupleFreewordActionTypes.SuccessGetRoomAggregateMapList,
  props<{ payload: { aggregateMapList: RoomAggregateMap } }>(),
);
export const FailGetRoomAggregateMapList = createAction(
  CoupleFreewordActionTypes.FailGetRoomAggregateMapList,
);
/** The areas of the chosen place are stored under this id; null when it has none. */
export const UpdateTraceInfo = createAction(
  CoupleFreewordActionTypes.UpdateTraceInfo,
  props<{ payload: { traceId: number | null } }>(),
);

/*
 * Defines the actions by which the map list asks for its icons, for the rooms behind tapped icons
 * and for their match degrees. Each request ends in one action for the reply or another for the
 * failure. The match degrees have no request action, since the reply with the rooms sets them off.
 * The effects turn requests into replies, and the reducer keeps what the replies bring.
 */
import { createAction, props } from '@ngrx/store';
import type { RequestInputs } from '@app/core/model/request-inputs';
import type { ConcordanceRateEntry, MapIconMenu, RoomAggregateMap } from '@app/core/model/rooms';

/**
 * NgRx tells actions apart by these strings, so each has to be unique in the whole store.
 */
export enum AppMapListActionTypes {
  GetMarkerBukkenList = '[AppMapList] Get Marker Bukken List',
  GetedMarkerBukkenList = '[AppMapList] Geted Marker Bukken List',
  GetedFailMarkerBukkenList = '[AppMapList] Geted Fail Marker Bukken List',
  // Two blanks after the bracket in these three.
  GetRoomAggregateMapList = '[AppMapList]  GetRoomAggregateMapList',
  GetedRoomAggregateMapList = '[AppMapList]  GetedRoomAggregateMapList',
  GetedFailRoomAggregateMapList = '[AppMapList]  GetedFailRoomAggregateMapList',
  GetedConcordanceRate = '[AppMapList] Geted Concordance Rate',
  // And none in this one.
  GetedFailConcordanceRate = '[AppMapList]Geted Fail Concordance Rate',
  ClearBukkenListMap = '[AppMapList] Clear List Map',
  ClearMapIcon = '[AppMapList] Clear Map Icon',
}

/** The rooms behind one icon or several. */
export interface MapRoomsQuery extends RequestInputs {
  /** The ids of the icons, joined by ",". */
  mapiconId: string;
  uuid: string;
  coupleId?: string | null;
}

export const GetMarkerBukkenList = createAction(
  AppMapListActionTypes.GetMarkerBukkenList,
  props<{ payload: RequestInputs }>(),
);
export const GetedMarkerBukkenList = createAction(
  AppMapListActionTypes.GetedMarkerBukkenList,
  props<{ payload: { mapiconMenu: MapIconMenu } }>(),
);
export const GetedFailMarkerBukkenList = createAction(
  AppMapListActionTypes.GetedFailMarkerBukkenList,
);

export const GetRoomAggregateMapList = createAction(
  AppMapListActionTypes.GetRoomAggregateMapList,
  props<{ payload: MapRoomsQuery }>(),
);
/**
 * Carries the query on without the icon ids, because `loadRates$` needs the inputs, `uuid` and
 * `coupleId` for the second request.
 */
export const GetedRoomAggregateMapList = createAction(
  AppMapListActionTypes.GetedRoomAggregateMapList,
  props<{ payload: Omit<MapRoomsQuery, 'mapiconId'> & { aggregateMapList: RoomAggregateMap } }>(),
);
export const GetedFailRoomAggregateMapList = createAction(
  AppMapListActionTypes.GetedFailRoomAggregateMapList,
);
export const GetedConcordanceRate = createAction(
  AppMapListActionTypes.GetedConcordanceRate,
  props<{ payload: { concordanceRates: ConcordanceRateEntry[] } }>(),
);
/**
 * `AppMapListReducer` has no case for it, so the rooms stay on show without their match degrees.
 */
export const GetedFailConcordanceRate = createAction(
  AppMapListActionTypes.GetedFailConcordanceRate,
);

/** Drops all that is held, and gives up the rooms that are still on their way. */
export const ClearBukkenListMap = createAction(AppMapListActionTypes.ClearBukkenListMap);
/**
 * Drops the icons and ends their request, but leaves the tapped rooms and whatever is still on its
 * way for them.
 */
export const ClearMapIcon = createAction(AppMapListActionTypes.ClearMapIcon);

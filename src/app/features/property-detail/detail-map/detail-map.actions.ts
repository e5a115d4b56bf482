/*
 * Declares the NgRx actions for looking up bus stops around a point, the stops of a line and the
 * ride between two of them. Each lookup has the same cycle: a request with its parameters, then
 * either a result or a failure, and a reset. The actions only carry data; they start no request by
 * themselves.
 */
import type { BusRide, BusStop, LocatedBusStop } from '@app/core/model/surroundings';
import { createAction, props } from '@ngrx/store';

/**
 * NgRx tells actions apart by these texts alone, so each has to be unique. Two equal ones would
 * set off the same reducers and effects.
 */
export enum DetailMapActionTypes {
  GetBusStopLocate = '[DetailMap] Get Bus Stop Locate',
  GetedBusStopLocate = '[DetailMap] Geted Bus Stop Locate',
  GetedFailedBusStopLocate = '[DetailMap] Geted Failed Bus Stop Locate',
  ResetBusStopLocate = '[DetailMap] Reset Bus Stop Locate',
  GetBusStopLinkInfo = '[DetailMap] Get Bus Stop Link Info',
  GetedBusStopLinkInfo = '[DetailMap] Geted Bus Stop Link Info',
  GetedFailedBusStopLinkInfo = '[DetailMap] Geted Failed Bus Stop Link Info',
  ResetBusStopLinkInfo = '[DetailMap] Reset Bus Stop Link Info',
  GetTimeBetweenBusStop = '[DetailMap] Get Time Between Bus Stop',
  GetedTimeBetweenBusStop = '[DetailMap] Geted Time Between Bus Stop',
  GetedFailedTimeBetweenBusStop = '[DetailMap] Geted Failed Time Between Bus Stop',
  ResetTimeBetweenBusStop = '[DetailMap] Reset Time Between Bus Stop',
}

// The stops around a point. `coord` joins latitude and longitude by ",".

export const GetBusStopLocate = createAction(
  DetailMapActionTypes.GetBusStopLocate,
  props<{ payload: { model: { coord: string; zoom: string } } }>(),
);
/**
 * These stops are of the located type, unlike those of a line, which are plain `BusStop` entries.
 */
export const GetedBusStopLocate = createAction(
  DetailMapActionTypes.GetedBusStopLocate,
  props<{ payload: { aryBusStopPos: LocatedBusStop[] } }>(),
);
/**
 * The flag parts a server that couldn't be reached from other failures, so that a receiver can
 * treat the two differently.
 */
export const GetedFailedBusStopLocate = createAction(
  DetailMapActionTypes.GetedFailedBusStopLocate,
  props<{ payload: { isUnreachable: boolean } }>(),
);
/**
 * Carries no payload, so it can't be limited to one point.
 */
export const ResetBusStopLocate = createAction(DetailMapActionTypes.ResetBusStopLocate);

// The stops of one line.

export const GetBusStopLinkInfo = createAction(
  DetailMapActionTypes.GetBusStopLinkInfo,
  props<{ payload: { linkId: string } }>(),
);
/**
 * Doesn't repeat the `linkId` of the request. A receiver that has asked for two lines in a row
 * can't tell from the action which one the stops belong to.
 */
export const GetedBusStopLinkInfo = createAction(
  DetailMapActionTypes.GetedBusStopLinkInfo,
  props<{ payload: { linkInfo: BusStop[] } }>(),
);
/**
 * The flag has the same form as in the failure of the search around a point, so both can be
 * handled alike.
 */
export const GetedFailedBusStopLinkInfo = createAction(
  DetailMapActionTypes.GetedFailedBusStopLinkInfo,
  props<{ payload: { isUnreachable: boolean } }>(),
);
export const ResetBusStopLinkInfo = createAction(DetailMapActionTypes.ResetBusStopLinkInfo);

// The ride between two stops of a line.

export const GetTimeBetweenBusStop = createAction(
  DetailMapActionTypes.GetTimeBetweenBusStop,
  props<{
    /**
     * All three ids are plain strings, so the compiler doesn't notice when start and goal are
     * swapped or a line's id is put in place of a stop's.
     */
    payload: { getTimeBetweenPrm: { start_id: string; goal_id: string; link_id: string } };
  }>(),
);
export const GetedTimeBetweenBusStop = createAction(
  DetailMapActionTypes.GetedTimeBetweenBusStop,
  props<{ payload: { timeBetweenBusStop: BusRide } }>(),
);
/**
 * Unlike the other two failures it has no payload, so a receiver learns only that the ride is
 * unknown, not why.
 */
export const GetedFailedTimeBetweenBusStop = createAction(
  DetailMapActionTypes.GetedFailedTimeBetweenBusStop,
);
/**
 * Concerns the ride alone; the stops of the line have a reset of their own.
 */
export const ResetTimeBetweenBusStop = createAction(DetailMapActionTypes.ResetTimeBetweenBusStop);

import type { BusRide, BusStop, LocatedBusStop } from '@app/core/model/surroundings';
import { createReducer, on } from '@ngrx/store';
import * as DetailMap from './detail-map.actions';

/**
 * The buses around a place, for the map page on top. What is empty or null hasn't been asked for, or
 * is still on its way; a list that could not be had holds one entry that tells why.
 */
export interface DetailMapState {
  busStop: LocatedBusStop[];
  /** The stops of one line, in its order. */
  busLinkInfo: BusStop[];
  /** Empty texts when nobody can tell. */
  timeBetweenBusStop: BusRide | null;
}

export const DetailMapInitialState: DetailMapState = {
  busStop: [],
  busLinkInfo: [],
  timeBetweenBusStop: null,
};

const notFound = { BUSSTOP_ID: 'None' } as LocatedBusStop;
const unreachable = { BUSSTOP_ID: 'Unreachable' } as LocatedBusStop;

/** Whether the server has none. When it was out of reach, the user has had an alert. */
export const isNotFound = ([first]: readonly BusStop[]): boolean =>
  first?.BUSSTOP_ID === notFound.BUSSTOP_ID;
export const isMissing = (stops: readonly BusStop[]): boolean =>
  isNotFound(stops) || stops[0]?.BUSSTOP_ID === unreachable.BUSSTOP_ID;

export const DetailMapReducer = createReducer(
  DetailMapInitialState,

  on(DetailMap.GetedBusStopLocate, (state, { payload }) => ({
    ...state,
    busStop: payload.aryBusStopPos,
  })),
  on(DetailMap.GetedFailedBusStopLocate, (state, { payload }) => ({
    ...state,
    busStop: [payload.isUnreachable ? unreachable : notFound],
  })),
  on(DetailMap.ResetBusStopLocate, (state) => ({ ...state, busStop: [] })),

  on(DetailMap.GetedBusStopLinkInfo, (state, { payload }) => ({
    ...state,
    busLinkInfo: payload.linkInfo,
  })),
  on(DetailMap.GetedFailedBusStopLinkInfo, (state, { payload }) => ({
    ...state,
    busLinkInfo: [payload.isUnreachable ? unreachable : notFound],
  })),
  on(DetailMap.ResetBusStopLinkInfo, (state) => ({ ...state, busLinkInfo: [] })),

  on(DetailMap.GetedTimeBetweenBusStop, (state, { payload }) => ({
    ...state,
    timeBetweenBusStop: payload.timeBetweenBusStop,
  })),
  on(DetailMap.GetedFailedTimeBetweenBusStop, (state) => ({
    ...state,
    timeBetweenBusStop: { TIME: '', DISTANCE: '' },
  })),
  on(DetailMap.ResetTimeBetweenBusStop, (state) => ({ ...state, timeBetweenBusStop: null })),
);

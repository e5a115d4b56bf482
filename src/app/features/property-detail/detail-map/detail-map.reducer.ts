import type { BusRide, BusStop, LocatedBusStop } from '@app/core/model/surroundings';
import { createReducer, on } from '@ngrx/store';
import * as DetailMap from './detail-map.actions';

/**
 * The buses around a place, for the map page on top. What is empty or null hasn't been asked for, or
 * is still on its way; a list that could not be had holds `notFound`.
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
export const isNotFound = ([first]: readonly BusStop[]): boolean =>
  first?.BUSSTOP_ID === notFound.BUSSTOP_ID;

export const DetailMapReducer = createReducer(
  DetailMapInitialState,

  on(DetailMap.GetedBusStopLocate, (state, { payload }) => ({
    ...state,
    busStop: payload.aryBusStopPos,
  })),
  on(DetailMap.GetedFailedBusStopLocate, (state) => ({ ...state, busStop: [notFound] })),
  on(DetailMap.ResetBusStopLocate, (state) => ({ ...state, busStop: [] })),

  on(DetailMap.GetedBusStopLinkInfo, (state, { payload }) => ({
    ...state,
    busLinkInfo: payload.linkInfo,
  })),
  on(DetailMap.GetedFailedBusStopLinkInfo, (state) => ({ ...state, busLinkInfo: [notFound] })),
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

import type { RouteInfo } from '@app/core/model/surroundings';
import { createFeatureSelector, createReducer, on } from '@ngrx/store';
import { GetRouteInfo, SucceedGetRouteInfo } from './route-map.actions';

/** The way that was asked for last. What an earlier request has brought stays until the next answer. */
export interface RouteMapState {
  getRouteInfoData: RouteInfo | null;
  /** Stays true after a failure. */
  getRouteInfoLoading: boolean;
}

export const RouteMapInitialState: RouteMapState = {
  getRouteInfoData: null,
  getRouteInfoLoading: false,
};

export const getRouteMapState = createFeatureSelector<RouteMapState>('routeMap');

export const RouteMapReducer = createReducer(
  RouteMapInitialState,
  on(GetRouteInfo, (state) => ({ ...state, getRouteInfoLoading: true })),
  on(SucceedGetRouteInfo, (state, { payload }) => ({
    ...state,
    getRouteInfoData: payload.response,
    getRouteInfoLoading: false,
  })),
);

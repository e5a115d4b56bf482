import { createReducer } from '@ngrx/store';

export interface RouteMapState {
  getRouteInfoData: unknown;
  getRouteInfoLoading: boolean;
}

export const RouteMapInitialState: RouteMapState = {
  getRouteInfoData: null,
  getRouteInfoLoading: false,
};

export const RouteMapReducer = createReducer(RouteMapInitialState);

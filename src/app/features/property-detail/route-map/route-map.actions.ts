/*
 * Defines the request for a route and the answer to it as store actions; `RouteMapEffects` turns
 * the one into the other.
 */
import type { RouteMode } from '@app/core/api/surroundings.service';
import type { RouteInfo } from '@app/core/model/surroundings';
import { createAction, props } from '@ngrx/store';

/**
 * The store tells actions apart by these texts, so each must be unique in the app.
 */
export enum RouteMapActionTypes {
  // No blank after the bracket.
  GetRouteInfo = '[RouteMap]Get Route Info',
  SucceedGetRouteInfo = '[RouteMap]Succeed Get Route Info',
}

/** Both points join latitude and longitude by ",". */
export const GetRouteInfo = createAction(
  RouteMapActionTypes.GetRouteInfo,
  props<{ payload: { requestParam: { start: string; goal: string; mode: RouteMode } } }>(),
);
/**
 * Carries the answer just as the service gave it.
 */
export const SucceedGetRouteInfo = createAction(
  RouteMapActionTypes.SucceedGetRouteInfo,
  props<{ payload: { response: RouteInfo } }>(),
);

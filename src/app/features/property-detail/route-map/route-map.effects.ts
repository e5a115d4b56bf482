/*
 * Answers each `GetRouteInfo` with a call to the service and passes its result on as
 * `SucceedGetRouteInfo`.
 */
import { inject, Injectable } from '@angular/core';
import { GetRouteInfoService } from '@app/core/api/surroundings.service';
import { injectEffectOf } from '@app/state/effects';
import { map, switchMap } from 'rxjs';
import { GetRouteInfo, SucceedGetRouteInfo } from './route-map.actions';

@Injectable()
export class RouteMapEffects {
  private readonly effectOf = injectEffectOf();
  /**
   * A new request unsubscribes from the running call through `switchMap`, so a late answer cannot
   * replace a newer one.
   */
  private readonly routes = inject(GetRouteInfoService);

  /** Only the way that was asked for last counts. */
  readonly $getRouteInfo = this.effectOf(
    GetRouteInfo,
    ({ payload }) =>
      this.routes
        .callGetRouteInfoService(payload.requestParam)
        .pipe(map((response) => SucceedGetRouteInfo({ payload: { response } }))),
    undefined,
    switchMap,
  );
}

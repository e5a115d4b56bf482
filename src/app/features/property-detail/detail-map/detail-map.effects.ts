/*
 * Turns three kinds of map requests into calls to the surroundings services: stops near a place,
 * the stops of a line, and the time of a ride. Each effect maps the answer to a result action,
 * which the reducer stores for the page, and an error to a failure action. The reset actions serve
 * twice: the reducer empties its field on them, and here they end the call under way.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import {
  GetBusStopLinkInfoService,
  GetBusStopLocationService,
  GetTimeBetweenBusStopService,
} from '@app/core/api/surroundings.service';
import { injectEffectOf } from '@app/state/effects';
import { Actions, ofType } from '@ngrx/effects';
import type { ActionCreator } from '@ngrx/store';
import { map, switchMap, takeUntil, type MonoTypeOperatorFunction } from 'rxjs';
import * as DetailMap from './detail-map.actions';

/**
 * Angular reports a failed request as HttpErrorResponse, and that includes error statuses such as
 * 500. The reducer then stores the 'Unreachable' entry; any other error gives false and ends up as
 * 'None'.
 */
const reasonOf = (error: unknown) => ({
  payload: { isUnreachable: error instanceof HttpErrorResponse },
});

/** Asks for the buses around a place. A new question, or a reset, gives up the one before. */
@Injectable()
export class DetailMapEffects {
  private readonly actions$ = inject(Actions);
  private readonly effectOf = injectEffectOf();
  private readonly stops = inject(GetBusStopLocationService);
  private readonly lines = inject(GetBusStopLinkInfoService);
  private readonly rides = inject(GetTimeBetweenBusStopService);

  readonly getBusStop$ = this.effectOf(
    DetailMap.GetBusStopLocate,
    ({ payload }) =>
      this.stops.getLocateInfo(payload.model).pipe(
        map((aryBusStopPos) => DetailMap.GetedBusStopLocate({ payload: { aryBusStopPos } })),
        this.until(DetailMap.ResetBusStopLocate),
      ),
    (error) => DetailMap.GetedFailedBusStopLocate(reasonOf(error)),
    switchMap,
  );

  readonly getBusStopLinkInfo = this.effectOf(
    DetailMap.GetBusStopLinkInfo,
    ({ payload }) =>
      this.lines.getLinkInfo(payload.linkId).pipe(
        map((linkInfo) => DetailMap.GetedBusStopLinkInfo({ payload: { linkInfo } })),
        this.until(DetailMap.ResetBusStopLinkInfo),
      ),
    (error) => DetailMap.GetedFailedBusStopLinkInfo(reasonOf(error)),
    switchMap,
  );

  /**
   * The failure action carries no reason here: whatever the error, the reducer stores a ride with
   * empty TIME and DISTANCE.
   */
  readonly getTimeBetWeenBusStop = this.effectOf(
    DetailMap.GetTimeBetweenBusStop,
    ({ payload }) =>
      this.rides.getTime(payload.getTimeBetweenPrm).pipe(
        map((ride) => DetailMap.GetedTimeBetweenBusStop({ payload: { timeBetweenBusStop: ride } })),
        this.until(DetailMap.ResetTimeBetweenBusStop),
      ),
    () => DetailMap.GetedFailedTimeBetweenBusStop(),
    switchMap,
  );

  /**
   * Completes the call without emitting, so neither a result nor a failure follows from a call
   * that was reset. Each effect names its own reset, and the other two lookups go on.
   */
  private until<Value>(reset: ActionCreator): MonoTypeOperatorFunction<Value> {
    return takeUntil(this.actions$.pipe(ofType(reset)));
  }
}

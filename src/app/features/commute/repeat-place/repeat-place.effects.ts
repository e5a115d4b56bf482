/*
 * Calls the server for the commute goals being edited and hands the replies on as success or
 * failure actions for the reducer. Each effect gives `effectOf` the action to listen for, the
 * call, the failure action and the way to treat overlapping requests. The three effects whose
 * actions carry an index also share `restart$`, which drops their open and queued requests when
 * both goals start over, the store is reset or the server stays silent. Clearing a single goal
 * doesn't stop them.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Actions, ofType } from '@ngrx/effects';
import { concatMap, filter, map, mergeMap, switchMap } from 'rxjs';
import {
  GetDestinationStationListService,
  GetSchoolTravelTimeStationService,
  GetStationWithinTimeService,
} from '@app/core/api/commute.service';
import { GetAveragePriceService } from '@app/core/api/plan-rooms.service';
import { injectEffectOf, untilRestart } from '@app/state/effects';
import * as RepeatPlace from './repeat-place.actions';
import { RepeatPlaceService } from './repeat-place.service';

/** After half a minute, or without a connection. */
const isUnanswered = (error: unknown): boolean =>
  error instanceof HttpErrorResponse && error.status === 0;

/**
 * The index of a request goes unchanged into its own success or failure action, because the
 * reducer picks the goal's fields and loading marker by it: 0 and 1 are the two goals, 2 is both
 * together.
 */
@Injectable()
export class CoupleRepeatPlaceEffects {
  private readonly destinationStations = inject(GetDestinationStationListService);
  private readonly travelTime = inject(GetSchoolTravelTimeStationService);
  private readonly stationsWithinTime = inject(GetStationWithinTimeService);
  private readonly averagePrice = inject(GetAveragePriceService);
  private readonly repeatPlace = inject(RepeatPlaceService);
  /**
   * Field initializers run from top to bottom, so this and `restart$` must stay above the effects
   * that use them.
   */
  private readonly effectOf = injectEffectOf();
  /** All goals are asked for anew, or not any more. */
  private readonly restart$ = inject(Actions).pipe(
    ofType(RepeatPlace.InitApiCallInfo, RepeatPlace.ResetRepeatPlaceStore, RepeatPlace.GiveUp),
    filter((action) => !('payload' in action) || action.payload.index === 2),
  );

  // Only the stations of the place that was asked for last are of interest.
  readonly getDestinationStationList$ = this.effectOf(
    RepeatPlace.GetDestinationStationList,
    ({ payload: { userPlace } }) =>
      this.destinationStations
        .getDestinationStationList(userPlace)
        .pipe(
          map((stationList) =>
            RepeatPlace.GetDestinationStationListSuccess({ payload: { stationList } }),
          ),
        ),
    () => RepeatPlace.GetDestinationStationListFail(),
    switchMap,
  );

  /**
   * Walking times are asked for side by side and so are stored in order of arrival. The reply is
   * just the time; its station comes from the action.
   */
  readonly getSchoolTravelTimeStation$ = this.effectOf(
    RepeatPlace.GetSchoolTravelTimeStation,
    ({ payload: { lat, lon, mode, ekiInfo, index } }) =>
      this.travelTime.getService(lat, lon, mode, ekiInfo.ekiCd).pipe(
        map((walkTime) =>
          RepeatPlace.GetSchoolTravelTimeStationSuccess({
            payload: { stationList: this.repeatPlace.getStationList(walkTime, ekiInfo), index },
          }),
        ),
      ),
    (_, { payload: { index } }) =>
      RepeatPlace.GetSchoolTravelTimeStationFail({ payload: { index } }),
    untilRestart(this.restart$, mergeMap),
  );

  // These two ask much of the server, so each sends one request at a time.

  readonly getStationWithinTime$ = this.effectOf(
    RepeatPlace.GetStationWithinTime,
    ({ payload: { valkenCd, goalSettings, repeatInput, index } }) =>
      this.stationsWithinTime
        .getService(valkenCd, goalSettings, repeatInput)
        .pipe(
          map((ensenList) =>
            RepeatPlace.GetStationWithinTimeSuccess({ payload: { ensenList, index } }),
          ),
        ),
    (error, { payload: { index } }) =>
      isUnanswered(error)
        ? RepeatPlace.GiveUp()
        : RepeatPlace.GetStationWithinTimeFail({ payload: { index } }),
    untilRestart(this.restart$, concatMap),
  );

  /**
   * An ordinary error fails one index, and the next count is sent. Status 0 leads to `GiveUp`,
   * which also fires `restart$`: with counts for 0, 1 and 2 queued and the first unanswered, the
   * other two are never sent.
   */
  readonly getAveragePriceRepeatPlace$ = this.effectOf(
    RepeatPlace.GetAveragePriceRepeatPlaceService,
    ({ payload: { repeatInput, index } }) =>
      this.averagePrice
        .getAvg(repeatInput)
        .pipe(
          map((avg) =>
            RepeatPlace.GetAveragePriceRepeatPlaceServiceSuccess({ payload: { avg, index } }),
          ),
        ),
    (error, { payload: { index } }) =>
      isUnanswered(error)
        ? RepeatPlace.GiveUp()
        : RepeatPlace.GetAveragePriceRepeatPlaceServiceFail({ payload: { index } }),
    untilRestart(this.restart$, concatMap),
  );
}

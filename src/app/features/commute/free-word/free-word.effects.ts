/*
 * Sends each request for the rooms on the map to the service and turns the outcome into an action,
 * from which the reducer fills the list.
 */
import { inject, Injectable } from '@angular/core';
import { map, switchMap } from 'rxjs';
import { GetRoomAggregateMapListService } from '@app/core/api/map-rooms.service';
import { injectEffectOf } from '@app/state/effects';
import * as FreeWord from './free-word.actions';

/** Only the newest question counts: a slow reply must not replace a newer one. */
@Injectable()
export class CoupleFreeWordEffects {
  private readonly rooms = inject(GetRoomAggregateMapListService);
  private readonly effectOf = injectEffectOf();

  /**
   * The last two arguments are the action for a failed call and the operator that gives up a
   * running call when a new request comes.
   */
  readonly getRoomAggregateMapList$ = this.effectOf(
    FreeWord.GetRoomAggregateMapList,
    ({ payload: { traceInput } }) =>
      this.rooms
        .getTraceInputRoomAggregateMapListService(traceInput)
        .pipe(
          map((aggregateMapList) =>
            FreeWord.SuccessGetRoomAggregateMapList({ payload: { aggregateMapList } }),
          ),
        ),
    () => FreeWord.FailGetRoomAggregateMapList(),
    switchMap,
  );
}

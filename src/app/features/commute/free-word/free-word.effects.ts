import { inject, Injectable } from '@angular/core';
import { GetPlacesInfoService } from '@app/core/api/areas.service';
import { GetRoomAggregateMapListService } from '@app/core/api/map-rooms.service';
import { injectEffectOf } from '@app/state/effects';
import { map, switchMap } from 'rxjs';
import * as FreeWord from './free-word.actions';

/** Only the newest question of each kind counts: a slow reply must not replace a newer one. */
@Injectable()
export class CoupleFreeWordEffects {
  private readonly places = inject(GetPlacesInfoService);
  private readonly rooms = inject(GetRoomAggregateMapListService);
  private readonly effectOf = injectEffectOf();

  readonly placesCouple$ = this.effectOf(
    FreeWord.GetPlacesList,
    ({ payload: { cnd } }) =>
      this.places
        .getPlacesInfo(cnd)
        .pipe(map((places) => FreeWord.GetPlacesListSuccess({ payload: { places } }))),
    () => FreeWord.GetPlacesListFail(),
    switchMap,
  );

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

import { createReducer, on } from '@ngrx/store';
import type { RoomAggregateMap } from '@app/core/model/rooms';
import type { PlaceRecord } from '@app/core/model/search-plan';
import * as FreeWord from './free-word.actions';

/** The place that the user has chosen, and the areas drawn around it. */
export interface CoupleFreeWordState {
  /** The very record of the list that it was chosen from; it also takes the id of its areas. */
  userPlace: PlaceRecord | null;
  /** Whether the drawing map has still to explain itself. */
  firstFlg: boolean;
  /** What there is to pin on the drawing map; null while it is asked for. */
  aggregateMapList: RoomAggregateMap | null;
}

export const CoupleFreeWordInitialState: CoupleFreeWordState = {
  userPlace: null,
  firstFlg: true,
  aggregateMapList: null,
};

export const CoupleFreeWordReducer = createReducer(
  CoupleFreeWordInitialState,

  on(FreeWord.SetUserPlace, (state, { payload: { userPlace } }) => ({ ...state, userPlace })),
  on(FreeWord.UpdateFirstFlg, (state) => ({ ...state, firstFlg: false })),
  on(FreeWord.GetRoomAggregateMapList, (state) => ({ ...state, aggregateMapList: null })),
  on(FreeWord.SuccessGetRoomAggregateMapList, (state, { payload }) => ({ ...state, ...payload })),
  on(FreeWord.UpdateTraceInfo, (state, { payload: { traceId } }) => {
    // In the record itself: chosen from the list again, the place still has its areas.
    if (state.userPlace) state.userPlace.TRACE_ID = traceId;
    return { ...state };
  }),
);

import type { PlaceSearchResult } from '@app/core/model/areas';
import type { RoomAggregateMap } from '@app/core/model/rooms';
import type { PlaceRecord } from '@app/core/model/search-plan';
import { createReducer, on } from '@ngrx/store';
import * as FreeWord from './free-word.actions';

/** The search for a place, and the areas drawn around it. */
export interface CoupleFreeWordState {
  placeLoading: boolean;
  /** Leads to the next page: empty on the last one, null until a search has succeeded. */
  nextPageToken: string | null;
  /** The last page; the search screens keep those before. */
  places: PlaceSearchResult;
  /** The very record of the list that it was chosen from; it also takes the id of its areas. */
  userPlace: PlaceRecord | null;
  /** Whether the drawing map has still to explain itself. */
  firstFlg: boolean;
  /** What there is to pin on the drawing map; null while it is asked for. */
  aggregateMapList: RoomAggregateMap | null;
}

const noPlaces = {
  placeLoading: false,
  nextPageToken: null,
  places: { NEXT_PAGE_TOKEN: null, PLACE_LIST: [] },
};

export const CoupleFreeWordInitialState: CoupleFreeWordState = {
  ...noPlaces,
  userPlace: null,
  firstFlg: true,
  aggregateMapList: null,
};

export const CoupleFreeWordReducer = createReducer(
  CoupleFreeWordInitialState,

  on(FreeWord.GetPlacesList, (state) => ({ ...state, ...noPlaces, placeLoading: true })),
  on(FreeWord.GetPlacesListSuccess, (state, { payload: { places } }) => ({
    ...state,
    placeLoading: false,
    nextPageToken: places.NEXT_PAGE_TOKEN ?? '',
    places,
  })),
  on(FreeWord.GetPlacesListFail, (state) => ({ ...state, placeLoading: false })),
  on(FreeWord.ClearPlaceList, (state) => ({ ...state, ...noPlaces })),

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

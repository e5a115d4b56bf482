import { createReducer } from '@ngrx/store';
import type { PlaceRecord } from '@app/core/model/search-plan';

/** The search for a place, and the areas drawn around it. */
export interface CoupleFreeWordState {
  placeLoading: boolean;
  nextPageToken: string | null;
  places: { NEXT_PAGE_TOKEN: string | null; PLACE_LIST: PlaceRecord[] };
  /** The chosen place; it also takes the id of the drawn areas. */
  userPlace: PlaceRecord | null;
  selectedLocation: { locationName: string; location: { lat: number; lng: number } } | null;
  traceRangeList: unknown[];
  /** Whether the drawing map is shown for the first time. */
  firstFlg: boolean;
  aggregateMapList: unknown;
}

export const CoupleFreeWordInitialState: CoupleFreeWordState = {
  placeLoading: false,
  nextPageToken: null,
  places: { NEXT_PAGE_TOKEN: null, PLACE_LIST: [] },
  userPlace: null,
  selectedLocation: null,
  traceRangeList: [],
  firstFlg: true,
  aggregateMapList: null,
};

export const CoupleFreeWordReducer = createReducer(CoupleFreeWordInitialState);

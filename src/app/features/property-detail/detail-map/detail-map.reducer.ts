import { createReducer } from '@ngrx/store';

/** The bus stops around a property. */
export interface DetailMapState {
  busStop: unknown[];
  busLinkInfo: unknown[];
  timeBetweenBusStop: unknown;
}

export const DetailMapInitialState: DetailMapState = {
  busStop: [],
  busLinkInfo: [],
  timeBetweenBusStop: null,
};

export const DetailMapReducer = createReducer(DetailMapInitialState);

import { createReducer } from '@ngrx/store';

/** What the open detail pages have loaded, one entry for each page of the stack. */
export interface BukkenDetailState {
  bukkenDetailInfoList: unknown[];
}

export const BukkenDetailInitialState: BukkenDetailState = { bukkenDetailInfoList: [] };

export const BukkenDetailReducer = createReducer(BukkenDetailInitialState);

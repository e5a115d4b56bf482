import { createReducer, on } from '@ngrx/store';
import * as CallCrayon from './call-crayon.actions';

/** The telephone number under which an agent is called, made anew for each call. */
export interface CallCrayonState {
  callApiLoading: boolean;
  /** The number to dial: null until it is known, empty when there is none. */
  callcrayonNo: string | null;
}

export const CallCrayonInitialState: CallCrayonState = {
  callApiLoading: false,
  callcrayonNo: null,
};

export const CallCrayonReducer = createReducer(
  CallCrayonInitialState,
  on(CallCrayon.KaiinCallcrayonApiAction, CallCrayon.BukkenInquiryCallcrayonApiAction, (state) => ({
    ...state,
    callApiLoading: true,
    callcrayonNo: null,
  })),
  on(CallCrayon.CalledCallcrayonApiAction, (state, { payload }) => ({
    ...state,
    callApiLoading: false,
    callcrayonNo: payload.result.TELNO[0],
  })),
  on(CallCrayon.CalledFaildCallcrayonApiAction, (state) => ({
    ...state,
    callApiLoading: false,
    callcrayonNo: '',
  })),
);

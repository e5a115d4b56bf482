import { createReducer, on } from '@ngrx/store';
import type { FreeDial } from '@app/core/api/agents.service';
import * as CallCrayon from './call-crayon.actions';

/** The telephone number under which an agent is called, made anew for each call. */
export interface CallCrayonState {
  callApiLoading: boolean;
  callcrayonInfo: FreeDial | null;
  /** The number to dial: null until it is known, empty when there is none. */
  callcrayonNo: string | null;
  kaiinNm: string | null;
}

export const CallCrayonInitialState: CallCrayonState = {
  callApiLoading: false,
  callcrayonInfo: null,
  callcrayonNo: null,
  kaiinNm: null,
};

export const CallCrayonReducer = createReducer(
  CallCrayonInitialState,
  on(CallCrayon.KaiinCallcrayonApiAction, CallCrayon.BukkenInquiryCallcrayonApiAction, (state) => ({
    ...state,
    callApiLoading: true,
    callcrayonNo: null,
    kaiinNm: null,
  })),
  on(CallCrayon.CalledCallcrayonApiAction, (state, { payload }) => ({
    ...state,
    callApiLoading: false,
    callcrayonInfo: payload.result,
    callcrayonNo: payload.result.TELNO[0],
    kaiinNm: payload.kaiinNm,
  })),
  on(CallCrayon.CalledFaildCallcrayonApiAction, (state) => ({
    ...state,
    callApiLoading: false,
    callcrayonNo: '',
  })),
);

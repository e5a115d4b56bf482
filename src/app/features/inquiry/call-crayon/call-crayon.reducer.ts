import { createReducer } from '@ngrx/store';

/** The telephone number under which an agent is called. */
export interface CallCrayonState {
  callApiLoading: boolean;
  callcrayonInfo: unknown;
  /** The number to dial. */
  callcrayonNo: string | null;
  kaiinNm: string | null;
}

export const CallCrayonInitialState: CallCrayonState = {
  callApiLoading: false,
  callcrayonInfo: null,
  callcrayonNo: null,
  kaiinNm: null,
};

export const CallCrayonReducer = createReducer(CallCrayonInitialState);

/*
 * Defines the messages by which a telephone number is asked for and delivered. Either of two
 * requests starts the lookup, and one of two outcomes ends it, whichever request it was.
 */
import { createAction, props } from '@ngrx/store';
import type { FreeDial } from '@app/core/api/agents.service';
import type { CallcrayonParam, MemberCallcrayonParam } from '@app/core/model/agents';

/**
 * The store tells actions apart by these texts alone, so each must stay unique.
 */
export enum CallCrayonActionTypes {
  KaiinCallcrayonApiAction = '[CallCrayon] Kaiin Callcrayon Api',
  BukkenInquiryCallcrayonApiAction = '[CallCrayon] Bukken Inquiry Callcrayon Api',
  CalledCallcrayonApiAction = '[CallCrayon] Called Callcrayon Api',
  CalledFaildCallcrayonApiAction = '[CallCrayon] Called Faild Callcrayon Api',
}

/** Asks for the number of a shop. */
export const KaiinCallcrayonApiAction = createAction(
  CallCrayonActionTypes.KaiinCallcrayonApiAction,
  props<{ payload: { params: MemberCallcrayonParam } }>(),
);
/** Asks for the number of the agent who offers a property. */
export const BukkenInquiryCallcrayonApiAction = createAction(
  CallCrayonActionTypes.BukkenInquiryCallcrayonApiAction,
  props<{ payload: { params: CallcrayonParam } }>(),
);
/**
 * The reducer takes the first entry of TELNO as the number to dial.
 */
export const CalledCallcrayonApiAction = createAction(
  CallCrayonActionTypes.CalledCallcrayonApiAction,
  props<{ payload: { result: FreeDial } }>(),
);
/**
 * Makes the number empty instead of null, which ends the loading.
 */
export const CalledFaildCallcrayonApiAction = createAction(
  CallCrayonActionTypes.CalledFaildCallcrayonApiAction,
);

/*
 * Names the steps of a mail inquiry to a shop: checking the form, getting a number, storing the
 * inquiry, sending it and clearing it. Each of the three requests has a start, an answer and a
 * failure; the pages dispatch the start and wait for one of the other two. The failures carry no
 * payload, so they tell nothing about the cause. The two storing actions hand the inquiry from the
 * input page to the confirm page.
 */
import { createAction, props } from '@ngrx/store';
import type { MemberInquiryConstants } from '@app/core/constants/inquiry';
import type {
  MemberApiToiResult,
  MemberInquiryRequestParam,
  MemberInquiryValidateParam,
  ToiNoResult,
  ToiValidationResult,
} from '@app/core/model/inquiry';
import type { InquirySender } from '../form/contact-form';

/**
 * Reducers and effects respond to these strings, not to the names of the constants, so each has to
 * stay unique in the whole app.
 */
export enum MemberInquiryActionTypes {
  MemberToiValidation = '[MemberInquiry] Member Toi Validation',
  EndMemberToiValidation = '[MemberInquiry] End Member Toi Validation',
  FailedMemberToiValidation = '[MemberInquiry] Failed Member Toi Validation',
  GetToiNo = '[MemberInquiry] Get Toi No',
  SuccessGetToiNo = '[MemberInquiry] Success Get Toi No',
  FailedGetToiNo = '[MemberInquiry] Failed Get Toi No',
  SetDisplayInquiryInfo = '[Member] Set Display Inquiry Info',
  SaveInputInquiry = '[MemberInquiry] Save Input Inquiry',
  MemberApiToi = '[MemberInquiry] Member Api Toi',
  SuccessMemberApiToi = '[MemberInquiry] Success Member Api Toi',
  FailedMemberApiToi = '[MemberInquiry] Failed Member Api Toi',
  ClearMemberInquiry = '[MemberInquriy] Clear Member Inquiry',
}

/** The entered form as the confirm page shows it. */
export interface MemberInquiryDisplayParam extends InquirySender {
  /** The free text, with its line breaks as "<br>". */
  detailContents: string;
  /**
   * As typed, without any conversion of line breaks.
   */
  contactTime: string;
  /**
   * The type follows the list of choices, so a new choice needs no change here.
   */
  inquiryContents: (typeof MemberInquiryConstants.memberinquiryContents)[number][];
}

export const MemberToiValidation = createAction(
  MemberInquiryActionTypes.MemberToiValidation,
  props<{ payload: { inputParam: MemberInquiryValidateParam } }>(),
);
/**
 * Brings back the result of the check; the input page goes on only if its own check of the outcome
 * succeeds.
 */
export const EndMemberToiValidation = createAction(
  MemberInquiryActionTypes.EndMemberToiValidation,
  props<{ payload: { validationResult: ToiValidationResult } }>(),
);
export const FailedMemberToiValidation = createAction(
  MemberInquiryActionTypes.FailedMemberToiValidation,
);

export const MemberInquiryGetToiNo = createAction(MemberInquiryActionTypes.GetToiNo);
/**
 * The result holds the request number, timestamp and token without which the request isn't
 * complete.
 */
export const MemberInquirySuccessGetToiNo = createAction(
  MemberInquiryActionTypes.SuccessGetToiNo,
  props<{ payload: { getToiNoResult: ToiNoResult } }>(),
);
export const MemberInquiryFailedGetToiNo = createAction(MemberInquiryActionTypes.FailedGetToiNo);

/**
 * Kept apart from the request because its free text holds "<br>", while the request keeps the text
 * as typed.
 */
export const MemberInquirySetDisplayInquiryInfo = createAction(
  MemberInquiryActionTypes.SetDisplayInquiryInfo,
  props<{ payload: { displayParam: MemberInquiryDisplayParam } }>(),
);
/**
 * Has to be dispatched before the confirm page sends, which does nothing without these parameters.
 */
export const MemberInquirySaveInputInquiry = createAction(
  MemberInquiryActionTypes.SaveInputInquiry,
  props<{ payload: { requestParam: MemberInquiryRequestParam } }>(),
);

export const MemberApiToi = createAction(
  MemberInquiryActionTypes.MemberApiToi,
  props<{ payload: { requestParam: MemberInquiryRequestParam } }>(),
);
/**
 * Says that the server answered, not that it accepted: the confirm page finds refusals such as
 * '220' in this result, and takes just '000' as sent.
 */
export const SuccessMemberApiToi = createAction(
  MemberInquiryActionTypes.SuccessMemberApiToi,
  props<{ payload: { result: MemberApiToiResult } }>(),
);
/** Nobody knows whether the inquiry has arrived. */
export const FailedMemberApiToi = createAction(MemberInquiryActionTypes.FailedMemberApiToi);

export const ClearMemberInquiry = createAction(MemberInquiryActionTypes.ClearMemberInquiry);

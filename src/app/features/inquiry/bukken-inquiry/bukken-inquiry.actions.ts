/*
 * Names the steps of a property inquiry and the data that each carries: loading the properties,
 * checking the form, keeping it for the confirm page, getting a number, sending, and telling the
 * partner. A call to the server has one action to start it and, except for the notice, one each
 * for an answer and for a failure. The failures carry no data. The inquirer travels from the send
 * through its success to the notice, so the later steps needn't look it up.
 */
import { createAction, props } from '@ngrx/store';
import type { AppType } from '@app/core/model/app-type';
import type {
  BukkenApiToiParam,
  BukkenApiToiResult,
  BukkenInquiryRequestParam,
  BukkenToiValidateParam,
  InquiryPropertyList,
  ToiNoResult,
  ToiValidationResult,
} from '@app/core/model/inquiry';
import type { InquirySender } from '../form/contact-form';

/**
 * NgRx tells actions apart by these strings, so each has to be unique. Two equal ones would set
 * off each other's reducers and effects.
 */
export enum BukkenInquiryActionTypes {
  BukkenToiValidation = '[BukkenInquiry] Bukken Toi Validation',
  EndBukkenToiValidation = '[BukkenInquiry] End Bukken Toi Validation',
  FailedBukkenToiValidation = '[BukkenInquiry] Failed Bukken Toi Validation',
  GetPropertyList = '[BukkenInquiry] Get Property List',
  SuccessGetPropertyList = '[BukkenInquiry] Success Get Property List',
  FailedGetPropertyList = '[BukkenInquiry] Falided Get Property List',
  ClearPropertyList = '[BukkenInquiry] Clear Bukken Info',
  RemovePropertyList = '[BukkenInquiry] Remove Property List',
  SaveInputInquiry = '[BukkenInquiry] Save Input Inquiry',
  SetDisplayInquiryInfo = '[BukkenInquiry] Set Display Inquiry Info',
  GetToiNo = '[BukkenInquiry] Get Toi No',
  SuccessGetToiNo = '[BukkenInquiry] Success Get Toi No',
  FailedGetToiNo = '[BukkenInquiry] Failed Get Toi No',
  BukkenApiToi = '[BukkenInquiry] Bukken Api Toi',
  SuccessBukkenApiToi = '[BukkenInquiry] Success Bukken Api Toi',
  FailedBukkenApiToi = '[BukkenInquiry] Failed Bukken Api Toi',
  NotifyToi = '[BukkenInquiry] Notify Toi',
}

/** The entered form as the confirm page shows it. */
export interface BukkenInquiryDisplayInfo extends InquirySender {
  /** The values of the chosen contents, joined by ",". */
  contents: string;
  /** When the user wants to move in; empty without a choice. */
  hopeInto: string;
  /** The free text, with its line breaks as "<br>". */
  requestText: string;
  checkDMText: string;
}

/** Who inquires, so that the partner can be told. */
export interface Inquirer {
  uuid: string;
  appType: AppType;
}

export const BukkenToiValidation = createAction(
  BukkenInquiryActionTypes.BukkenToiValidation,
  props<{ payload: { inputParam: BukkenToiValidateParam } }>(),
);
/**
 * Comes with any verdict of the server, a refusal included; the result's CODE tells which. The
 * failure below is for a check that brought no verdict.
 */
export const EndBukkenToiValidation = createAction(
  BukkenInquiryActionTypes.EndBukkenToiValidation,
  props<{ payload: { validationResult: ToiValidationResult } }>(),
);
export const FailedBukkenToiValidation = createAction(
  BukkenInquiryActionTypes.FailedBukkenToiValidation,
);

/** Starts an inquiry. */
export const GetPropertyList = createAction(
  BukkenInquiryActionTypes.GetPropertyList,
  props<{ payload: { bukkenNumbers: string[] } }>(),
);
/**
 * The list may be shorter than what was asked for, or empty. The input page compares the numbers
 * and tells the user.
 */
export const SuccessGetPropertyList = createAction(
  BukkenInquiryActionTypes.SuccessGetPropertyList,
  props<{ payload: { propertyList: InquiryPropertyList } }>(),
);
export const FailedGetPropertyList = createAction(BukkenInquiryActionTypes.FailedGetPropertyList);
/**
 * Ends an inquiry: the end page dispatches it on closing, the input page when none of the
 * properties is listed any more.
 */
export const ClearPropertyList = createAction(BukkenInquiryActionTypes.ClearPropertyList);
export const RemovePropertyList = createAction(
  BukkenInquiryActionTypes.RemovePropertyList,
  props<{ payload: { cds: string[] } }>(),
);

/**
 * The input page dispatches this after the check has passed, so the store holds a request that the
 * server has accepted as a form.
 */
export const BukkenInquirySaveInputInquiry = createAction(
  BukkenInquiryActionTypes.SaveInputInquiry,
  props<{ payload: { requestParam: BukkenInquiryRequestParam } }>(),
);
export const BukkenInquirySetDisplayInquiryInfo = createAction(
  BukkenInquiryActionTypes.SetDisplayInquiryInfo,
  props<{ payload: { displayParam: BukkenInquiryDisplayInfo } }>(),
);

/**
 * Comes before the send, whose parameters include the result as `toiNoResult`.
 */
export const BukkenInquiryGetToiNo = createAction(BukkenInquiryActionTypes.GetToiNo);
/** The answer may lack its number. */
export const BukkenInquirySuccessGetToiNo = createAction(
  BukkenInquiryActionTypes.SuccessGetToiNo,
  props<{ payload: { getToiNoResult: ToiNoResult } }>(),
);
export const BukkenInquiryFailedGetToiNo = createAction(BukkenInquiryActionTypes.FailedGetToiNo);

/**
 * The request itself doesn't use the inquirer, who is here to be passed on to the success action.
 */
export const BukkenApiToi = createAction(
  BukkenInquiryActionTypes.BukkenApiToi,
  props<{ payload: { bukkenApiToiParam: BukkenApiToiParam } & Inquirer }>(),
);
/**
 * Says that there is a result, not that each property was accepted. The total code is "000" for
 * all and "200" for a part, and each item has its own ERROR_CODE.
 */
export const SuccessBukkenApiToi = createAction(
  BukkenInquiryActionTypes.SuccessBukkenApiToi,
  props<{ payload: { result: BukkenApiToiResult } & Inquirer }>(),
);
/** Nobody knows whether the inquiry has arrived. */
export const FailedBukkenApiToi = createAction(BukkenInquiryActionTypes.FailedBukkenApiToi);
/**
 * Holds the numbers of the accepted properties. The list may be empty, and then no notice goes
 * out.
 */
export const NotifyToi = createAction(
  BukkenInquiryActionTypes.NotifyToi,
  props<{ payload: { properties: string[] } & Inquirer }>(),
);

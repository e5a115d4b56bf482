/*
 * Breaks the loading of an agent's shop into NgRx actions, in two requests that follow one
 * another. GetMemberDetail starts with a kailinkNo, its success carries the shop, and the effects
 * take the CODE of that shop to ask for the pictures. The reducer turns these steps into loading
 * flags and data. Neither failure has a payload, so a listener learns that a request failed but
 * not why.
 */
import { createAction, props } from '@ngrx/store';
import type { EstateImageInfo, MemberDetailModel } from '@app/core/model/agents';

/**
 * NgRx tells actions apart by these strings alone; two equal ones would set off each other's
 * reducers and effects.
 */
export enum MemberDetailActionTypes {
  GetMemberDetail = '[MemberDetail] Get MemberDetail',
  SucceedGetMemberDetail = '[MemberDetail] Succeed Get MemberDetail',
  FailedGetMemberDetail = '[MemberDetail] Failed Get MemberDetails',
  GetEstateImages = '[MemberDetail] Get Estate Images',
  SucceedGetEstateImages = '[MemberDetail] Succeed Get Estate Images',
  FailedGetEstateImages = '[MemberDetail] Failed Get Estate Images',
}

/** Loads an agent's shop, which every screen then sees. */
export const GetMemberDetail = createAction(
  MemberDetailActionTypes.GetMemberDetail,
  props<{ payload: { kailinkNo: string } }>(),
);
export const SucceedGetMemberDetail = createAction(
  MemberDetailActionTypes.SucceedGetMemberDetail,
  props<{ payload: { memberDetailInfo: MemberDetailModel } }>(),
);
export const FailedGetMemberDetail = createAction(MemberDetailActionTypes.FailedGetMemberDetail);

/** Loads the shop's pictures, as soon as the shop is known. */
export const GetEstateImages = createAction(
  MemberDetailActionTypes.GetEstateImages,
  props<{ payload: { sixDigitsCode?: string } }>(),
);
export const SucceedGetEstateImages = createAction(
  MemberDetailActionTypes.SucceedGetEstateImages,
  props<{ payload: { estateImageInfo: EstateImageInfo[] } }>(),
);
/**
 * Leaves the loaded shop in the store and empties just the picture list.
 */
export const FailedGetEstateImages = createAction(MemberDetailActionTypes.FailedGetEstateImages);

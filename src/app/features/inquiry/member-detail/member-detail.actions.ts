import { createAction, props } from '@ngrx/store';

export enum MemberDetailActionTypes {
  GetMemberDetail = '[MemberDetail] Get MemberDetail',
}

/** Loads an agent's shop, which every screen then sees. */
export const GetMemberDetail = createAction(
  MemberDetailActionTypes.GetMemberDetail,
  props<{ payload: { kailinkNo: string } }>(),
);

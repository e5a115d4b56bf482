/*
 * Defines the messages by which the app asks for pairings to be read, made, accepted, renamed or
 * ended, and by which the outcome reaches the store. A call typically has one action that starts
 * it, and a success and an error action that end it. Payloads name the mode, since a user can have
 * a separate pairing in each one. An invitation in the making travels through the temporary
 * actions, apart from the pairings themselves. The reducer stores the outcomes, so the payload of
 * a success is also the shape of what ends up in the state.
 */
import { createAction, props } from '@ngrx/store';
import type { AppMode, AppType } from '@app/core/model/app-type';
import type { ApiFailure, CouplingPerson, CouplingState } from '@app/core/model/coupling';

/**
 * NgRx matches actions to reducers and effects by these strings alone, so each must stay unique.
 * The effects spec compares some of them literally and breaks when their text changes.
 */
export enum CouplingActionTypes {
  RequestCouplingInitAction = '[Coupling] Request Init',
  RequestCouplingAction = '[Coupling] Request',
  RequestCouplingSuccessAction = '[Coupling] Request Success',
  RequestCouplingErrorAction = '[Coupling] Request Error',
  GetCouplingStateAction = '[Coupling] Get State',
  GetTemporaryCouplingStateAction = '[Coupling] Get Temporary State',
  GetTemporaryCouplingStateSuccessAction = '[Coupling] Get Temporary State Success',
  ClearTemporaryCouplingStateAction = '[Coupling] Clear Temporary State',
  GetCouplingStateSuccessAction = '[Coupling] Get State Success',
  GetCouplingStateErrorAction = '[Coupling] Get State Error',
  UpdateCouplingAction = '[Coupling] Update',
  CompleteCouplingAction = '[Coupling] Complete',
  UpdateCouplingSuccessAction = '[Coupling] Update Success',
  UpdateCouplingErrorAction = '[Coupling] Update Error',
  DeleteCouplingAction = '[Coupling] Delete',
  DeleteCouplingSuccessAction = '[Coupling] Delete Success',
  DeleteCouplingErrorAction = '[Coupling] Delete Error',
  SetMaintenanceModeAction = '[Coupling] Set Maintenance Mode',
  GetServiceStatusAction = '[Coupling] Get Service Status',
  RetrieveUnknownCouplingAction = '[Coupling] Retrieve Unknown Coupling',
  GetUnknownCouplingAction = '[Coupling] Get Unknown Coupling',
  GetUnknownCouplingErrorAction = '[Coupling] Get Unknown Coupling Error',
  GetUnknownCouplingSuccessAction = '[Coupling] Get Unknown Coupling Success',
}

export interface OfMode {
  appType: AppMode;
}
/** A pairing record together with the mode it belongs to. */
export type CouplingOfMode = CouplingState & OfMode;
/** A refused call; reading ones name their mode. */
export type CouplingFailure = ApiFailure & { appType?: AppType };

/** The nickname that the user entered for the invitation. */
export const RequestCouplingInitAction = createAction(
  CouplingActionTypes.RequestCouplingInitAction,
  props<{ payload: OfMode & { name: string } }>(),
);
export const RequestCouplingAction = createAction(
  CouplingActionTypes.RequestCouplingAction,
  props<{ payload: CouplingOfMode }>(),
);
/**
 * Whatever status the payload carries, the reducer stores it as PENDING, and it puts everything
 * but the other modes' pairings back to the initial state.
 */
export const RequestCouplingSuccessAction = createAction(
  CouplingActionTypes.RequestCouplingSuccessAction,
  props<{ payload: CouplingOfMode }>(),
);
/**
 * Lands in `errors.update`, the same slot as a refused update, so the later of the two replaces
 * the earlier.
 */
export const RequestCouplingErrorAction = createAction(
  CouplingActionTypes.RequestCouplingErrorAction,
  props<{ payload: CouplingFailure }>(),
);

/**
 * With a list of modes the answers are held back until the last one is in, then told in the order
 * of the list.
 */
export const GetCouplingStateAction = createAction(
  CouplingActionTypes.GetCouplingStateAction,
  props<{ payload: { appType: AppMode | AppMode[] } }>(),
);
/** `coupleId`: the id in the invitation link. */
export const GetTemporaryCouplingStateAction = createAction(
  CouplingActionTypes.GetTemporaryCouplingStateAction,
  props<{ payload: OfMode & { coupleId: string } }>(),
);
/**
 * Fills `temporaryCoupling` and leaves the mode's own pairing as it is, so a user who is paired
 * stays so while looking at an invitation.
 */
export const GetTemporaryCouplingStateSuccessAction = createAction(
  CouplingActionTypes.GetTemporaryCouplingStateSuccessAction,
  props<{ payload: CouplingOfMode }>(),
);
export const ClearTemporaryCouplingStateAction = createAction(
  CouplingActionTypes.ClearTemporaryCouplingStateAction,
  props<{ payload: OfMode }>(),
);
/**
 * Replaces the mode's whole record rather than merging into it, so a field absent from the payload
 * is gone afterwards.
 */
export const GetCouplingStateSuccessAction = createAction(
  CouplingActionTypes.GetCouplingStateSuccessAction,
  props<{ payload: CouplingOfMode }>(),
);
export const GetCouplingStateErrorAction = createAction(
  CouplingActionTypes.GetCouplingStateErrorAction,
  props<{ payload: CouplingFailure }>(),
);

/** `self`: the mode's own side with the new nickname. */
export const UpdateCouplingAction = createAction(
  CouplingActionTypes.UpdateCouplingAction,
  props<{ payload: OfMode & { self: CouplingPerson } }>(),
);
/** `name`: the nickname of whoever accepts the invitation. */
export const CompleteCouplingAction = createAction(
  CouplingActionTypes.CompleteCouplingAction,
  props<{ payload: OfMode & { name: string } }>(),
);
export const UpdateCouplingSuccessAction = createAction(
  CouplingActionTypes.UpdateCouplingSuccessAction,
  props<{ payload: CouplingOfMode }>(),
);
export const UpdateCouplingErrorAction = createAction(
  CouplingActionTypes.UpdateCouplingErrorAction,
  props<{ payload: CouplingFailure }>(),
);

/**
 * Clears the errors at once; the pairing itself stays in the store until the success action.
 */
export const DeleteCouplingAction = createAction(
  CouplingActionTypes.DeleteCouplingAction,
  props<{ payload: OfMode }>(),
);
/**
 * Needs the mode only, because the reducer puts the initial unpaired record back.
 */
export const DeleteCouplingSuccessAction = createAction(
  CouplingActionTypes.DeleteCouplingSuccessAction,
  props<{ payload: OfMode }>(),
);
export const DeleteCouplingErrorAction = createAction(
  CouplingActionTypes.DeleteCouplingErrorAction,
  props<{ payload: CouplingFailure }>(),
);

export const SetMaintenanceModeAction = createAction(
  CouplingActionTypes.SetMaintenanceModeAction,
  props<{ payload: { maintenanceMode: boolean } }>(),
);
export const GetServiceStatusAction = createAction(CouplingActionTypes.GetServiceStatusAction);

/**
 * Moves the mode's `unknownCouplingId` into the user's record as its couple id and clears the
 * mark.
 */
export const RetrieveUnknownCouplingAction = createAction(
  CouplingActionTypes.RetrieveUnknownCouplingAction,
  props<{ payload: OfMode }>(),
);
export const GetUnknownCouplingAction = createAction(
  CouplingActionTypes.GetUnknownCouplingAction,
  props<{ payload: { appType: AppMode | AppMode[]; uuid: string } }>(),
);
export const GetUnknownCouplingErrorAction = createAction(
  CouplingActionTypes.GetUnknownCouplingErrorAction,
  props<{ payload: OfMode }>(),
);
/** Without `couplingId` the lost pairing counts as dealt with. */
export const GetUnknownCouplingSuccessAction = createAction(
  CouplingActionTypes.GetUnknownCouplingSuccessAction,
  props<{ payload: OfMode & { couplingId?: string } }>(),
);

/*
 * Holds the pairing of each mode, one temporary invitation, the last failures and the maintenance
 * flag, and derives the next state from the outcome of the calls. Starting a deletion only clears
 * the errors; the pairing itself changes when the success arrives. An outcome for one mode leaves
 * the pairings of the others alone.
 */
import { createReducer, on } from '@ngrx/store';
import { type AppMode, AppType } from '@app/core/model/app-type';
import { type CouplingState, CouplingStatus } from '@app/core/model/coupling';
import * as CouplingActions from './coupling.actions';

/** Whether this phone is paired with a partner's, for each mode. */
export interface CouplingStoreState {
  /**
   * Each mode has a record from the start, so an unpaired mode shows by its status and not by a
   * missing entry.
   */
  couplings: Record<AppMode, CouplingState>;
  /** The invitation that is being made or accepted. */
  temporaryCoupling?: CouplingState;
  /** The last failure of each kind of call. */
  errors: {
    get?: CouplingActions.CouplingFailure;
    /**
     * Refused requests and updates share this slot, so the later failure replaces the earlier.
     */
    update?: CouplingActions.CouplingFailure;
    delete?: CouplingActions.CouplingFailure;
  };
  /** Whether pairing and talk are closed for maintenance. */
  maintenanceMode: boolean;
}

/**
 * A new invitation falls back to this state and a deletion takes its unpaired record from here, so
 * a changed default shows up there too.
 */
export const CouplingInitialState: CouplingStoreState = {
  couplings: {
    [AppType.Student]: { status: CouplingStatus.UNPAIRED },
    [AppType.Couple]: { status: CouplingStatus.UNPAIRED },
    [AppType.Society]: { status: CouplingStatus.UNPAIRED },
  },
  errors: {},
  maintenanceMode: false,
};

/**
 * Swaps in one mode's record whole, without merging. It returns only `couplings`, so callers must
 * spread it after the base state, or the old pairings would win.
 */
const withCoupling = (
  { couplings }: CouplingStoreState,
  appType: AppMode,
  coupling: CouplingState,
): Pick<CouplingStoreState, 'couplings'> => ({ couplings: { ...couplings, [appType]: coupling } });

/**
 * A successful read or update clears errors of all kinds, while a successful deletion keeps them.
 * A lost pairing is merged into the existing record, so the mode's status and id survive the mark.
 */
export const CouplingReducer = createReducer(
  CouplingInitialState,
  // A new invitation starts from a clean slate: older errors and invitations are void with it.
  on(CouplingActions.RequestCouplingSuccessAction, (state, { payload }) => ({
    ...CouplingInitialState,
    ...withCoupling(state, payload.appType, { ...payload, status: CouplingStatus.PENDING }),
  })),
  on(
    CouplingActions.RequestCouplingErrorAction,
    CouplingActions.UpdateCouplingErrorAction,
    (state, { payload }) => ({ ...state, errors: { ...state.errors, update: payload } }),
  ),
  on(CouplingActions.GetTemporaryCouplingStateSuccessAction, (state, { payload }) => ({
    ...state,
    temporaryCoupling: { ...payload, loaded: true },
    errors: {},
  })),
  on(CouplingActions.ClearTemporaryCouplingStateAction, (state) => ({
    ...state,
    temporaryCoupling: undefined,
    errors: {},
  })),
  on(
    CouplingActions.GetCouplingStateSuccessAction,
    CouplingActions.UpdateCouplingSuccessAction,
    (state, { payload }) => ({
      ...state,
      ...withCoupling(state, payload.appType, { ...payload, loaded: true }),
      errors: {},
    }),
  ),
  on(CouplingActions.GetCouplingStateErrorAction, (state, { payload }) => ({
    ...state,
    errors: { ...state.errors, get: payload },
  })),
  on(CouplingActions.DeleteCouplingAction, (state) => ({ ...state, errors: {} })),
  on(CouplingActions.DeleteCouplingSuccessAction, (state, { payload: { appType } }) => ({
    ...state,
    ...withCoupling(state, appType, CouplingInitialState.couplings[appType]),
  })),
  on(CouplingActions.DeleteCouplingErrorAction, (state, { payload }) => ({
    ...state,
    errors: { ...state.errors, delete: payload },
  })),
  on(CouplingActions.SetMaintenanceModeAction, (state, { payload }) => ({
    ...state,
    maintenanceMode: payload.maintenanceMode,
  })),
  on(
    CouplingActions.GetUnknownCouplingSuccessAction,
    (state, { payload: { appType, couplingId } }) => ({
      ...state,
      ...withCoupling(state, appType, {
        ...state.couplings[appType],
        unknownCouplingId: couplingId,
      }),
    }),
  ),
);

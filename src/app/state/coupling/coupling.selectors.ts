import { createFeatureSelector, createSelector } from '@ngrx/store';
import type { AppMode, AppType } from '@app/core/model/app-type';
import { type CouplingState, CouplingStatus } from '@app/core/model/coupling';
import { AppSelectors } from '../app/app.selectors';
import type { CouplingStoreState } from './coupling.reducer';

interface ModeProps {
  appType: AppType;
}

const getState = createFeatureSelector<CouplingStoreState>('coupling');
const getCouplings = createSelector(getState, (state) => state.couplings);
const getCouplingData = ({ appType }: ModeProps) =>
  createSelector(getCouplings, (couplings) => couplings[appType as AppMode] ?? undefined);

/** Whether the user's record names a pairing of which the server has yet to tell. */
const isAwaited = ({ appType }: ModeProps) =>
  createSelector(
    AppSelectors.getUser,
    getCouplingData({ appType }),
    ({ COUPLE_ID }, coupling) => !!COUPLE_ID[appType as AppMode] && !coupling?.id,
  );

/** The pairing of the mode in use; nothing in modes without one, and while it's awaited. */
const getCurrentCoupling = createSelector(
  getState,
  AppSelectors.getAppType,
  AppSelectors.getUser,
  ({ couplings }, appType, { COUPLE_ID }): CouplingState | undefined => {
    const coupling = couplings[appType as AppMode];
    return coupling?.id || !COUPLE_ID[appType as AppMode] ? coupling : undefined;
  },
);

/** Selectors of one mode are functions: `select(CouplingSelectors.getCouplingId({ appType }))`. */
export const CouplingSelectors = {
  getCouplingData,
  getCouplings,
  isAwaited,
  getCurrentCoupling,
  /** Whether somebody has accepted in the mode in use. */
  isPaired: createSelector(
    getCurrentCoupling,
    (coupling) => coupling?.status === CouplingStatus.PAIRED,
  ),
  /**
   * What requests name the couple by. The user's record tells it from the start on, when the server
   * has yet to tell of the pairing itself.
   */
  getCurrentCoupleId: createSelector(
    getCouplings,
    AppSelectors.getAppType,
    AppSelectors.getUser,
    (couplings, appType, { COUPLE_ID }): string | null =>
      couplings[appType as AppMode]?.id ?? COUPLE_ID[appType as AppMode] ?? null,
  ),
  getCouplingId: (props: ModeProps) =>
    createSelector(getCouplingData(props), (coupling) => coupling?.id),
  getCouplingStatus: (props: ModeProps) =>
    createSelector(getCouplingData(props), (coupling) => coupling?.status),
  /** Nothing while the mode is unpaired. */
  getCouplingPartners: (props: ModeProps) =>
    createSelector(getCouplingData(props), (coupling) =>
      coupling && coupling.status !== CouplingStatus.UNPAIRED
        ? { self: coupling.self, partner: coupling.partner }
        : undefined,
    ),
  getTemporaryCoupling: createSelector(getState, (state) => state.temporaryCoupling),
  getMaintenanceMode: createSelector(getState, (state) => state.maintenanceMode),
  /** Only of an invitation that waits for its answer. */
  getCouplingRequestLimitDate: (props: ModeProps) =>
    createSelector(getCouplingData(props), (coupling) =>
      coupling?.status === CouplingStatus.PENDING ? coupling.limitDate : undefined,
    ),
  getErrors: createSelector(getState, (state) => state.errors),
};

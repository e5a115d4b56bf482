import { createFeatureSelector, createSelector } from '@ngrx/store';
import type { AppMode, AppType } from '@app/core/model/app-type';
import { CouplingStatus, type CouplingState } from '@app/core/model/coupling';
import { AppSelectors } from '../app/app.selectors';
import type { CouplingStoreState } from './coupling.reducer';

interface ModeProps {
  appType: AppType;
}

const getState = createFeatureSelector<CouplingStoreState>('coupling');
const getCouplings = createSelector(getState, (state) => state.couplings);
const getCouplingData = ({ appType }: ModeProps) =>
  createSelector(getCouplings, (couplings) => couplings[appType as AppMode] ?? undefined);

/** Selectors of one mode are functions: `select(CouplingSelectors.getCouplingId({ appType }))`. */
export const CouplingSelectors = {
  getCouplingData,
  getCouplings,
  /** The pairing of the mode in use; nothing in modes without one. */
  getCurrentCoupling: createSelector(
    getCouplings,
    AppSelectors.getAppType,
    (couplings, appType): CouplingState | undefined => couplings[appType as AppMode],
  ),
  getCouplingId: (props: ModeProps) =>
    createSelector(getCouplingData(props), (coupling) => coupling?.id),
  getCouplingTemporaryId: (props: ModeProps) =>
    createSelector(getCouplingData(props), (coupling) => coupling?.temporaryId),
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

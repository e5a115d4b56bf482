import { createSelector } from '@ngrx/store';
import type { AppMode } from '@app/core/model/app-type';
import type { CouplingState } from '@app/core/model/coupling';
import { AppSelectors } from '@app/state/app/app.selectors';
import type { CouplingFailure } from '@app/state/coupling/coupling.actions';
import { CouplingSelectors } from '@app/state/coupling/coupling.selectors';

/** All that decides about an invitation which the user has opened. */
export interface InvitationSituation {
  invitation: CouplingState | undefined;
  /** The user's own pairing in the same mode, as far as it's known. */
  own: CouplingState;
  /** Whether there is one that the server can tell about. */
  hasCoupleId: boolean;
  isMaintained: boolean;
  readFailure: CouplingFailure | undefined;
  updateFailure: CouplingFailure | undefined;
}

/** Failures of other modes say nothing about this one's invitation. */
export const getInvitationSituation = (appType: AppMode) =>
  createSelector(
    CouplingSelectors.getTemporaryCoupling,
    CouplingSelectors.getCouplingData({ appType }),
    CouplingSelectors.getErrors,
    CouplingSelectors.getMaintenanceMode,
    AppSelectors.getUser,
    (invitation, own, errors, isMaintained, user): InvitationSituation => {
      const ofMode = (failure?: CouplingFailure) =>
        failure?.appType === appType ? failure : undefined;
      return {
        invitation,
        own: own ?? {},
        hasCoupleId: !!user.COUPLE_ID[appType],
        isMaintained,
        readFailure: ofMode(errors.get),
        updateFailure: ofMode(errors.update),
      };
    },
  );

import { createSelector } from '@ngrx/store';
import type { AppType } from '@app/core/model/app-type';
import { CouplingSelectors } from '@app/state/coupling/coupling.selectors';

/** Somebody who talks. */
export interface TalkProfile {
  id: string;
  name: string;
}

/** The user and the partner; nobody while the mode is unpaired. */
export const getTalkProfiles = (props: { appType: AppType }) =>
  createSelector(CouplingSelectors.getCouplingPartners(props), (partners): TalkProfile[] =>
    partners
      ? [partners.self, partners.partner].map((person) => ({
          id: person?.uid ?? '',
          name: person?.name ?? '',
        }))
      : [],
  );

import { type AppMode, AppType } from '../src/app/core/model/app-type';
import { CouplingStatus } from '../src/app/core/model/coupling';
import { isExpired, isPending, unpaired } from './pairings';
import type { State } from './state';
import { compactTime } from './time';

/** Somebody to pair with where there is only one phone; the test switches speak for her. */
export const hana = { uid: '00000000-0000-4000-8000-00000000000a', name: 'はな' };
/** An invitation from her that every device can accept, one after another. */
export const openLink = 't-hana';

const dayMs = 24 * 60 * 60 * 1000;
/** The modes in which people pair. */
const modes: readonly AppMode[] = [AppType.Student, AppType.Couple];

const invitation = (
  state: State,
  mode: AppMode,
  link: string,
  status: CouplingStatus,
  at: number,
) =>
  state.pairings.push({
    mode,
    record: unpaired({
      COUPLING_STATUS: status,
      COUPLE_ID: `c-${crypto.randomUUID()}`,
      TEMPORARY_COUPLE_ID: link,
      REQUEST_DATE: compactTime(at),
      FROM_UUID: hana.uid,
      FROM_NICK_NAME: hana.name,
    }),
    deadLinks: [],
  });

/** Her invitations that are over already. */
export const seedInvitations = (state: State): void => {
  for (const mode of modes) {
    invitation(state, mode, 't-expired', CouplingStatus.PENDING, Date.now() - 2 * dayMs);
    invitation(state, mode, 't-used', CouplingStatus.UNPAIRED, Date.now());
  }
};

/** Puts a new invitation behind the open link when the last one was accepted or has expired. */
export const keepInvitationOpen = (state: State, mode: AppMode): void => {
  const isOpen = state.pairings.some(
    (each) =>
      each.mode === mode &&
      each.record.TEMPORARY_COUPLE_ID === openLink &&
      isPending(each) &&
      !isExpired(each),
  );
  if (!isOpen && modes.includes(mode)) {
    invitation(state, mode, openLink, CouplingStatus.PENDING, Date.now());
  }
};

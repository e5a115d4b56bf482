/*
 * Carries out a single order for the simulated partner device against the state in the context. An
 * invitation address and an acceptance need no earlier pairing, so both are handled first and
 * return early. The remaining orders look up her pairing in the mode and work on its couple id. An
 * order that finds no invitation or no pairing ends in a Refusal.
 */
import { InfoClass } from '../src/app/core/constants/notices';
import { TalkMessageType } from '../src/app/core/constants/talk';
import type { AppMode } from '../src/app/core/model/app-type';
import { notify } from './notices';
import { pairDevices } from './pair-devices';
import { currentOf, end, isExpired, isPaired, isPending, partnerOf } from './pairings';
import { hana, openLink } from './partner-device';
import { Refusal } from './replies';
import type { Context } from './service';
import { markRead, type Messenger, say } from './talks';

export type PartnerOrder = 'accept' | 'invite' | 'read' | 'end' | 'inquire' | 'say';

/** Lets the partner device act; what it answers goes back to whoever gave the order. */
export const obeyPartnerOrder = (
  context: Context,
  messenger: Messenger,
  order: PartnerOrder,
  mode: AppMode,
  propertyNo = '1301000010',
  text = 'この部屋、いいね！',
): object => {
  const { state } = context;
  if (order === 'invite') {
    return { address: `${context.origin}/pairing/${mode}.html?${mode}Id=${openLink}` };
  }
  if (order === 'accept') {
    // New pairings are pushed at the end, so the search from the back finds the one added last.
    // Her own invitations are skipped because nobody can accept their own.
    const invitation = state.pairings.findLast(
      (each) =>
        each.mode === mode &&
        each.record.FROM_UUID !== hana.uid &&
        isPending(each) &&
        !isExpired(each),
    );
    if (!invitation) throw new Refusal('', `There is no open invitation in mode "${mode}".`);
    pairDevices(context, mode, invitation.record.TEMPORARY_COUPLE_ID, hana.uid, hana.name);
    return {};
  }

  const pairing = currentOf(state, mode, hana.uid);
  // currentOf falls back to a pending invitation, which has no partner yet, so being paired is
  // checked separately.
  if (!pairing || !isPaired(pairing)) {
    throw new Refusal('', `The partner device is not paired in mode "${mode}".`);
  }
  const coupleId = pairing.record.COUPLE_ID;
  switch (order) {
    case 'say':
      say(state, messenger, coupleId, propertyNo, hana.uid, TalkMessageType.MESSAGE, text);
      break;
    case 'read':
      for (const room of state.talks.filter((each) => each.coupleId === coupleId)) {
        // Her own messages are passed over, since only what the partner wrote can be read by her.
        const last = room.messages.findLast(({ sender }) => sender !== hana.uid);
        if (last && !last.read) markRead(state, messenger, coupleId, room.propertyNo, last.id);
      }
      break;
    case 'end':
      // This also removes the couple's talk rooms from the state.
      end(state, mode, coupleId);
      break;
    case 'inquire':
      notify(state, partnerOf(pairing.record, hana.uid), InfoClass.InquiryCompleted);
      break;
  }
  return {};
};

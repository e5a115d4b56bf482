/*
 * Lets two devices read, build and end their pairing. The services only choose the operation from
 * the parameters present or from CHK_MODE; the pairing modules change the shared state and return
 * the record for the reply. Reading and writing the record both pass the token check first.
 */
import { pairDevices } from '../pair-devices';
import * as pairings from '../pairings';
import { keepInvitationOpen } from '../partner-device';
import { dataReply, Refusal } from '../replies';
import type { Call, Context, Services } from '../service';
import type { PairingRecord } from '../state';
import { checkToken } from './tokens';

/**
 * The order of the checks matters when several keys are sent: COUPLE_ID wins over UUID, and the
 * link is used only without both. Reading by UUID goes through reserve, not through a mere lookup.
 */
const read = (call: Call, { state }: Context): PairingRecord => {
  const { mode } = call;
  if (call.has('COUPLE_ID')) return pairings.readByCouple(state, mode, call.get('COUPLE_ID'));
  if (call.has('UUID')) return pairings.reserve(state, mode, call.get('UUID'));
  // This comes before the lookup, so the record is read after the invitation has been dealt with.
  keepInvitationOpen(state, mode);
  return pairings.readByLink(state, mode, call.get('TEMPORARY_COUPLE_ID'));
};

const write = (call: Call, context: Context): PairingRecord => {
  const { state } = context;
  const coupleId = call.get('COUPLE_ID');
  switch (call.get('CHK_MODE')) {
    case '1':
      return pairings.invite(state, call.mode, coupleId, call.get('FROM_NICK_NAME'));
    case '2':
      return pairDevices(
        context,
        call.mode,
        call.get('TEMPORARY_COUPLE_ID'),
        call.get('TO_UUID'),
        call.get('TO_NICK_NAME'),
      );
    case '3':
      return pairings.end(state, call.mode, coupleId);
    case '4': {
      // One call renames one side. If both names are sent, FROM_NICK_NAME wins and the other is
      // ignored.
      const side = call.has('FROM_NICK_NAME') ? 'FROM_NICK_NAME' : 'TO_NICK_NAME';
      return pairings.rename(state, call.mode, coupleId, { [side]: call.get(side) });
    }
    default:
      throw new Refusal('AP_0001E', 'CHK_MODE が正しくありません。');
  }
};

export const pairingServices: Services = {
  getCouplingInfoService: (call, context) => {
    checkToken(call, context);
    return { DATA: { RET: '', MSG: '', MAIN: read(call, context) } };
  },

  setCouplingInfoService: (call, context) => {
    checkToken(call, context);
    return dataReply(write(call, context), '200');
  },

  getCoupleIdService: (call, { state }) => {
    // Without a current pairing this is undefined, which the reply turns into an empty text.
    const couple_id = pairings.currentOf(state, call.mode, call.get('UUID'))?.record.COUPLE_ID;
    return dataReply({ couple_id: couple_id ?? '' }, '200');
  },
};

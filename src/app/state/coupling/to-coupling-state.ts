import type { CouplingInfo, CouplingState } from '@app/core/model/coupling';
import { readDate } from '@app/core/read-date';

/** How long an invitation can be accepted: 10 hours. */
export const invitationTime = 36_000_000;

/** A pairing as the server tells it, seen from the side of the given user. */
export function toCouplingState(ownId: string, info: CouplingInfo): CouplingState {
  const inviting = { isRequester: true, uid: info.FROM_UUID, name: info.FROM_NICK_NAME };
  const invited = { isRequester: false, uid: info.TO_UUID, name: info.TO_NICK_NAME };
  const requested = readDate(info.REQUEST_DATE).getTime();
  const [self, partner] = ownId === info.FROM_UUID ? [inviting, invited] : [invited, inviting];
  return {
    status: info.COUPLING_STATUS,
    id: info.COUPLE_ID,
    temporaryId: info.TEMPORARY_COUPLE_ID,
    limitDate: requested && requested + invitationTime,
    self,
    partner,
  };
}

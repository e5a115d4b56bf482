import { randomUUID } from 'node:crypto';
import type { AppMode } from '../src/app/core/model/app-type';
import { CouplingStatus } from '../src/app/core/model/coupling';
import { Refusal } from './replies';
import type { Pairing, PairingRecord, State } from './state';
import { compactTime, readCompactTime } from './time';

const invitationLastsMs = 10 * 60 * 60 * 1000;

const unknownInvitation = () => new Refusal('AP_0001E', '招待が見つかりません。');
const usedInvitation = () => new Refusal('AP_0089E', '招待URLは使用済みです。');
const expiredInvitation = () => new Refusal('AP_0088E', '招待の有効期限が切れています。');

export const isPending = ({ record }: Pairing) => record.COUPLING_STATUS === CouplingStatus.PENDING;
export const isPaired = ({ record }: Pairing) => record.COUPLING_STATUS === CouplingStatus.PAIRED;
export const isExpired = (pairing: Pairing) =>
  isPending(pairing) &&
  Date.now() - readCompactTime(pairing.record.REQUEST_DATE) >= invitationLastsMs;
/** Whether a device takes part; the empty place in an invitation is nobody's. */
const includes = ({ record }: Pairing, uid: string) =>
  uid !== '' && (record.FROM_UUID === uid || record.TO_UUID === uid);

/** What is said of an id that nobody knows. The app reads the date before the status. */
export const unpaired = (own: Partial<PairingRecord> = {}): PairingRecord => ({
  COUPLING_STATUS: CouplingStatus.UNPAIRED,
  COUPLE_ID: '',
  TEMPORARY_COUPLE_ID: '',
  REQUEST_DATE: compactTime(Date.now()),
  FROM_UUID: '',
  FROM_NICK_NAME: '',
  TO_UUID: '',
  TO_NICK_NAME: '',
  ...own,
});

const byCouple = (state: State, mode: AppMode, coupleId: string) =>
  state.pairings.find((each) => each.mode === mode && each.record.COUPLE_ID === coupleId);

export const partnerOf = (record: PairingRecord, uid: string): string =>
  record.FROM_UUID === uid ? record.TO_UUID : record.FROM_UUID;

/** The pairing, or the invitation in hand, to which a couple id and a member of it belong. */
export const membership = (state: State, coupleId: string, uid: string): Pairing | undefined =>
  state.pairings.find(
    (each) =>
      each.record.COUPLE_ID === coupleId &&
      includes(each, uid) &&
      (isPaired(each) || isPending(each)),
  );

/** The device's pairing in a mode, else its own invitation. */
export const currentOf = (state: State, mode: AppMode, uid: string): Pairing | undefined => {
  const own = state.pairings.filter((each) => each.mode === mode && includes(each, uid));
  return own.find(isPaired) ?? own.find(isPending);
};

/**
 * The first step of an invitation: the device's own open one, or a new couple id. The next step
 * names only that id, so it is noted here for whom it was made.
 */
export const reserve = (state: State, mode: AppMode, uid: string): PairingRecord => {
  const known = state.pairings.find(
    (each) =>
      each.mode === mode &&
      (each.reservedFor === uid || (isPending(each) && each.record.FROM_UUID === uid)),
  );
  if (known?.reservedFor) known.record.REQUEST_DATE = compactTime(Date.now());
  if (known) return known.record;
  const record = unpaired({ COUPLE_ID: `c-${randomUUID()}`, FROM_UUID: uid });
  state.pairings.push({ mode, record, reservedFor: uid, deadLinks: [] });
  return record;
};

export const readByCouple = (state: State, mode: AppMode, coupleId: string): PairingRecord => {
  const pairing = byCouple(state, mode, coupleId);
  if (pairing && isExpired(pairing)) throw expiredInvitation();
  return pairing?.record ?? unpaired();
};

const openInvitation = (state: State, mode: AppMode, link: string): Pairing => {
  const ofMode = state.pairings.filter((each) => each.mode === mode && link);
  // The newest one holds: the partner device's link opens again after every use.
  const pairing = ofMode.findLast((each) => each.record.TEMPORARY_COUPLE_ID === link);
  if (!pairing) {
    throw ofMode.some((each) => each.deadLinks.includes(link))
      ? usedInvitation()
      : unknownInvitation();
  }
  if (!isPending(pairing)) throw usedInvitation();
  if (isExpired(pairing)) throw expiredInvitation();
  return pairing;
};

export const readByLink = (state: State, mode: AppMode, link: string): PairingRecord =>
  openInvitation(state, mode, link).record;

/** Makes an invitation, or renews it; a link that was sent before is dead from now on. */
export const invite = (
  state: State,
  mode: AppMode,
  coupleId: string,
  name: string,
): PairingRecord => {
  const pairing = byCouple(state, mode, coupleId);
  if (!pairing || !(pairing.reservedFor || isPending(pairing))) throw unknownInvitation();
  if (pairing.record.TEMPORARY_COUPLE_ID) {
    pairing.deadLinks.push(pairing.record.TEMPORARY_COUPLE_ID);
  }
  delete pairing.reservedFor;
  return Object.assign(pairing.record, {
    COUPLING_STATUS: CouplingStatus.PENDING,
    TEMPORARY_COUPLE_ID: `t-${randomUUID()}`,
    REQUEST_DATE: compactTime(Date.now()),
    FROM_NICK_NAME: name,
  });
};

const dissolve = (state: State, pairing: Pairing): void => {
  pairing.record.COUPLING_STATUS = CouplingStatus.UNPAIRED;
  state.talks = state.talks.filter((room) => room.coupleId !== pairing.record.COUPLE_ID);
};

/** Pairs two devices. Each has one partner per mode, so this ends what either had before. */
export const accept = (
  state: State,
  mode: AppMode,
  link: string,
  uid: string,
  name: string,
): PairingRecord => {
  const pairing = openInvitation(state, mode, link);
  const inviter = pairing.record.FROM_UUID;
  if (!uid || uid === inviter) throw unknownInvitation();
  state.pairings
    .filter((each) => each.mode === mode && isPaired(each))
    .filter((each) => includes(each, uid) || includes(each, inviter))
    .forEach((each) => dissolve(state, each));
  return Object.assign(pairing.record, {
    COUPLING_STATUS: CouplingStatus.PAIRED,
    TO_UUID: uid,
    TO_NICK_NAME: name,
  });
};

/** Cancels an invitation or ends a pairing; one that is over already stays so. */
export const end = (state: State, mode: AppMode, coupleId: string): PairingRecord => {
  const pairing = byCouple(state, mode, coupleId);
  if (pairing) dissolve(state, pairing);
  return pairing?.record ?? unpaired({ COUPLE_ID: coupleId });
};

export const rename = (
  state: State,
  mode: AppMode,
  coupleId: string,
  names: Partial<Pick<PairingRecord, 'FROM_NICK_NAME' | 'TO_NICK_NAME'>>,
): PairingRecord => {
  const pairing = byCouple(state, mode, coupleId);
  if (!pairing || !(isPaired(pairing) || isPending(pairing))) throw unknownInvitation();
  return Object.assign(pairing.record, names);
};

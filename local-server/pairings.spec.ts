/*
 * Plays both devices of a pairing against a test server that is restarted before each test. The
 * helpers wrap the reading and the writing service, and invite and accept build on them, so that a
 * test reads as a course of events. Covered are a pairing from invitation to end, expired and used
 * links, tokens, and the maintenance switch.
 */
import { afterAll, beforeAll, beforeEach, describe, expect, it } from 'vitest';
import { startTestServer } from './testing';

let server: Awaited<ReturnType<typeof startTestServer>>;
beforeAll(async () => (server = await startTestServer()));
beforeEach(() => server.restart());
afterAll(() => server.stop());

/**
 * The reading service answers in capitals (DATA, MAIN, RET) and the writing one in small letters
 * (data, main, ret), so results of the two helpers are unpacked differently.
 */
const read = async (selector: object) =>
  (await server.askWithToken('getCouplingInfoService', selector)).DATA;
const write = async (parameters: object) =>
  (await server.askWithToken('setCouplingInfoService', parameters)).data;

/**
 * Takes two steps: reading by UUID yields the prepared record with its COUPLE_ID, and writing with
 * CHK_MODE '1' then puts the name on it and makes it an open invitation, status '0'.
 */
const invite = async (uid: string, name = '太郎') => {
  const { COUPLE_ID } = (await read({ UUID: uid })).MAIN;
  return (await write({ COUPLE_ID, FROM_NICK_NAME: name, CHK_MODE: '1', COUPLING_STATUS: '0' }))
    .main;
};
/**
 * Returns the whole answer and not just main, because the tests of refused pairings look at ret.
 */
const accept = (invitation: { COUPLE_ID: string; TEMPORARY_COUPLE_ID: string }, uid: string) =>
  write({
    TO_UUID: uid,
    TO_NICK_NAME: '花子',
    COUPLE_ID: invitation.COUPLE_ID,
    TEMPORARY_COUPLE_ID: invitation.TEMPORARY_COUPLE_ID,
    CHK_MODE: '2',
    COUPLING_STATUS: '1',
  });

describe('a pairing', () => {
  it('runs from the invitation to its end', async () => {
    const invitation = await invite('a');
    expect(invitation).toMatchObject({
      COUPLING_STATUS: '0',
      FROM_UUID: 'a',
      FROM_NICK_NAME: '太郎',
      REQUEST_DATE: expect.stringMatching(/^\d{14}$/),
    });
    const link = { TEMPORARY_COUPLE_ID: invitation.TEMPORARY_COUPLE_ID };
    // Until somebody accepts, the link leads to the very record that the inviter was given.
    expect((await read(link)).MAIN).toEqual(invitation);

    expect((await accept(invitation, 'b')).main).toMatchObject({
      COUPLING_STATUS: '1',
      FROM_UUID: 'a',
      TO_UUID: 'b',
      TO_NICK_NAME: '花子',
    });
    // Acceptance uses up the link, while the COUPLE_ID goes on working, as the steps below rely
    // on.
    expect((await read(link)).RET).toBe('AP_0089E');
    for (const UUID of ['a', 'b']) {
      const { main } = (await server.ask('getCoupleIdService', { UUID })).data;
      expect(main.couple_id).toBe(invitation.COUPLE_ID);
    }

    const { COUPLE_ID } = invitation;
    await write({ COUPLE_ID, CHK_MODE: '4', TO_NICK_NAME: 'はなこ' });
    expect((await read({ COUPLE_ID })).MAIN.TO_NICK_NAME).toBe('はなこ');

    // Mode '3' with status '9' ends the pairing. The record can still be read by its COUPLE_ID
    // afterwards, but a device that asks with its UUID is no longer given a couple.
    await write({
      COUPLE_ID,
      TEMPORARY_COUPLE_ID: COUPLE_ID,
      CHK_MODE: '3',
      COUPLING_STATUS: '9',
    });
    expect((await read({ COUPLE_ID })).MAIN.COUPLING_STATUS).toBe('9');
    expect((await server.ask('getCoupleIdService', { UUID: 'b' })).data.main.couple_id).toBe('');
  });

  it('ends what either device had before', async () => {
    const old = await invite('a');
    await accept(old, 'b');
    // Device b moves on to c, and the earlier pairing with a must end through that alone, with
    // nobody writing to it.
    await accept(await invite('c'), 'b');
    expect((await read({ COUPLE_ID: old.COUPLE_ID })).MAIN.COUPLING_STATUS).toBe('9');
  });

  it('is never found for a device without an id, though open invitations lack one too', async () => {
    await invite('a');
    const { main } = (await server.ask('getCoupleIdService', { UUID: '' })).data;
    expect(main.couple_id).toBe('');
  });

  it('never joins a device with itself', async () => {
    expect((await accept(await invite('a'), 'a')).ret).toBe('AP_0001E');
  });
});

describe('an invitation', () => {
  it('that was prepared long ago is dated when it is asked for again', async () => {
    // The record has only been prepared here, not sent. Aged by ten hours, it must come back under
    // the same COUPLE_ID with a date no older than before; fourteen digits from year to second
    // compare correctly as numbers.
    const { COUPLE_ID, REQUEST_DATE } = (await read({ UUID: 'a' })).MAIN;
    await server.control({ shiftInvitation: -36_000 });
    const { MAIN } = await read({ UUID: 'a' });
    expect(MAIN.COUPLE_ID).toBe(COUPLE_ID);
    expect(Number(MAIN.REQUEST_DATE)).toBeGreaterThanOrEqual(Number(REQUEST_DATE));
  });

  it('expires after ten hours, and can then be made anew with another link', async () => {
    const invitation = await invite('a');
    const { COUPLE_ID, TEMPORARY_COUPLE_ID } = invitation;
    // 36,000 seconds are exactly ten hours, so the limit itself already counts as expired.
    await server.control({ shiftInvitation: -36_000 });
    expect((await read({ COUPLE_ID })).RET).toBe('AP_0088E');
    expect((await read({ TEMPORARY_COUPLE_ID })).RET).toBe('AP_0088E');
    expect((await accept(invitation, 'b')).ret).toBe('AP_0088E');
    // The inviter, asking by UUID, isn't told of the expiry but gets the same COUPLE_ID back as
    // open, which lets the invitation be renewed.
    expect((await read({ UUID: 'a' })).MAIN).toMatchObject({ COUPLE_ID, COUPLING_STATUS: '0' });

    const renewed = await invite('a');
    // Once renewed, the old link answers as used and no longer as expired.
    expect((await read({ TEMPORARY_COUPLE_ID })).RET).toBe('AP_0089E');
    expect((await accept(renewed, 'b')).ret).toBe('200');
  });

  // No test step creates these links: the first two have to be there from the start, and the last
  // one belongs to nobody.
  it.each([
    ['t-expired', 'AP_0088E'],
    ['t-used', 'AP_0089E'],
    ['t-nobody', 'AP_0001E'],
  ])('%s answers %s', async (TEMPORARY_COUPLE_ID, code) => {
    expect((await read({ TEMPORARY_COUPLE_ID })).RET).toBe(code);
  });

  it('of the partner device stays open for the next one', async () => {
    const open = { TEMPORARY_COUPLE_ID: 't-hana' };
    for (const uid of ['a', 'b']) {
      // Reads the invitation anew for each device, since the first acceptance must not use up the
      // link as it does with ordinary invitations.
      expect((await accept((await read(open)).MAIN, uid)).main.FROM_NICK_NAME).toBe('はな');
    }
  });
});

describe('a token', () => {
  it('is taken once', async () => {
    const TOKEN = await server.token();
    const ask = () => server.ask('getCouplingInfoService', { UUID: 'a', TOKEN });
    // An empty RET is this service's success, where the writing service says '200'.
    expect((await ask()).DATA.RET).toBe('');
    expect((await ask()).DATA.RET).toBe('TK_0002E');
  });
});

describe('the maintenance', () => {
  it('stops pairing and talk, and leaves tokens alone', async () => {
    await server.control({ maintenance: true });
    for (const service of [
      'getCouplingInfoService',
      'setCouplingInfoService',
      'getCoupleIdService',
      'getTalkMessageService',
      'getTalkShareListService',
      'checkTalkPropertyService',
    ]) {
      // The services are asked without any parameters, so the maintenance answer has to come
      // before those are missed. It arrives in data.ret even from getCouplingInfoService, which
      // otherwise answers in DATA.RET.
      expect((await server.ask(service)).data.ret).toBe('TK_0001I');
    }
    // The status service goes on answering '200', and tells of the maintenance by its status '0'.
    expect((await server.ask('getTalkStatusService')).data).toMatchObject({
      ret: '200',
      main: { status: '0' },
    });
    expect(await server.token()).toBeTruthy();
  });
});

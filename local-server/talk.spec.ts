/*
 * Tests the talk through a real server and real sockets. One server serves the whole file, but its
 * state is reset and device 'a' is paired with hana before each test, so every test begins with a
 * couple and the seeded talks. Received frames queue up per device and are taken in order of
 * arrival, so an expectation also shows that nothing unexpected came before it.
 */
import { once } from 'node:events';
import { connect } from 'node:net';
import { afterAll, beforeAll, beforeEach, describe, expect, it } from 'vitest';
import { SocketAction } from '../src/app/core/constants/talk';
import { hana } from './partner-device';
import { announcement } from './talks';
import { startTestServer } from './testing';

let server: Awaited<ReturnType<typeof startTestServer>>;
beforeAll(async () => (server = await startTestServer()));
afterAll(() => server.stop());

const propertyNo = '1301000030';
let coupleId: string;

beforeEach(async () => {
  // Has to come before the pairing, which a reset would wipe out. It also switches signature
  // checks off, as the test requests carry none.
  await server.restart();
  const open = { TEMPORARY_COUPLE_ID: 't-hana' };
  const { MAIN } = (await server.askWithToken('getCouplingInfoService', open)).DATA;
  coupleId = MAIN.COUPLE_ID;
  // Completes the pairing with the couple id that the first call returned.
  await server.askWithToken('setCouplingInfoService', {
    ...open,
    TO_UUID: 'a',
    TO_NICK_NAME: '太郎',
    COUPLE_ID: coupleId,
    CHK_MODE: '2',
  });
});

/**
 * Classes of the unread private notices, in the order in which the service lists them.
 */
const classesOf = async (UID: string) =>
  (await server.ask('getAppInfoService', { UID })).data.main.infoPrivate
    .filter(({ infoRead }: { infoRead: boolean }) => !infoRead)
    .map(({ infoClass }: { infoClass: string }) => infoClass);

describe('the talk socket', () => {
  it('brings every message to both partners, and its read mark back', async () => {
    // Both sockets must be open before the first frame is sent, because a message reaches only
    // those listening at that moment.
    const [taro, partner] = await Promise.all([
      server.openTalk(coupleId, 'a'),
      server.openTalk(coupleId, hana.uid),
    ]);
    expect(taro.socket.protocol).toBe('kvprotocol');

    await taro.send(SocketAction.CREATE_ROOM, { propertyNo, uid: 'a' });
    const opening = (await taro.next()).data;
    expect(opening).toMatchObject({ propertyNo, type: '03', message: announcement });
    expect(opening.createDatetime % 1000).toBe(0);
    expect((await partner.next()).data).toEqual(opening);

    // A second start of the same talk tells nobody, so the next frame is the message.
    await taro.send(SocketAction.CREATE_ROOM, { propertyNo, uid: 'a' });
    await taro.send(SocketAction.SEND_MESSAGE, { propertyNo, type: '01', message: 'ここ良さそう' });
    const sent = (await partner.next()).data;
    expect(sent).toMatchObject({ message: 'ここ良さそう', senderUid: 'a', read: false });
    expect((await taro.next()).data).toEqual(sent);

    // Nothing is said about who wrote the message; the server finds it by its id and sends it to
    // both sockets again, now marked read.
    await partner.send(SocketAction.UPDATE_MESSAGE, { propertyNo, id: sent.id, read: true });
    expect((await taro.next()).data).toEqual({ ...sent, read: true });
    const room = { COUPLE_ID: coupleId, BUKKEN_NO: propertyNo, LIMIT: '50' };
    const { main } = (await server.ask('getTalkMessageService', room)).data;
    // Two messages are read although only the second was marked: the announcement is earlier and
    // has the same sender, 'a'.
    expect(main.message_list.map(({ status }: { status: string }) => status)).toEqual(['1', '1']);
  });

  it('takes no frame with a used token', async () => {
    const taro = await server.openTalk(coupleId, 'a');
    const used = await server.token();
    // Spends the token on an ordinary service call, so that the frame below arrives with a used
    // one.
    await server.ask('getCouplingInfoService', { UUID: 'x', TOKEN: used });
    await taro.send(SocketAction.CREATE_ROOM, { propertyNo }, { token: used });
    // Acts as a marker: had the frame before it been accepted, its talk about 1301000030 would be
    // announced first. This shows the silence without waiting for a timeout.
    await taro.send(SocketAction.CREATE_ROOM, { propertyNo: '1301000040' });
    expect((await taro.next()).data.propertyNo).toBe('1301000040');
  });

  it('lets in nobody else, and a user with two tabs into both', async () => {
    await expect(server.openTalk(coupleId, 'stranger')).rejects.toThrow('403');
    const [first, second] = [
      await server.openTalk(coupleId, 'a'),
      await server.openTalk(coupleId, 'a'),
    ];
    // No room was created beforehand, so sending a message starts the talk itself, and the first
    // frame in both tabs is the announcement.
    await first.send(SocketAction.SEND_MESSAGE, { propertyNo, type: '01', message: 'やあ' });
    const opening = (await first.next()).data;
    expect((await second.next()).data).toEqual(opening);
  });

  it('outlives a caller who hangs up while being refused', async () => {
    const caller = connect(Number(new URL(server.address).port), '127.0.0.1');
    const request =
      'GET /api HTTP/1.1\r\nHost: x\r\nConnection: Upgrade\r\nUpgrade: websocket\r\n\r\n';
    // Resets the connection instead of ending it, so the server meets a socket error while it
    // deals with the refused upgrade.
    caller.write(request, () => caller.resetAndDestroy());
    await once(caller, 'close');
    // Opening a talk succeeds only if the server process has survived the reset.
    await server.openTalk(coupleId, 'a');
  });

  it('tells of the maintenance, then closes', async () => {
    const taro = await server.openTalk(coupleId, 'a');
    await server.control({ maintenance: true });
    expect(await taro.next()).toEqual({ status: 501 });
    // This client does not react to the notice, so the close comes from the server, about a second
    // later.
    await once(taro.socket, 'close');
  });

  it('knows the pairing again after the server was away', async () => {
    const taro = await server.openTalk(coupleId, 'a');
    await server.control({ away: 200 });
    await once(taro.socket, 'close');
    // Must run within the 200 ms of absence, during which upgrades are refused even for a paired
    // user.
    await expect(server.openTalk(coupleId, 'a')).rejects.toThrow();
    expect((await server.post('getTalkStatusService', {}, 'couple')).status).toBe(503);
    // 250 ms outlast the absence of 200 ms. The pairing is not made again, so the last opening
    // works only if the state was kept.
    await new Promise((resolve) => setTimeout(resolve, 250));
    await server.openTalk(coupleId, 'a');
  });

  it('leaves a notice for a partner who is away', async () => {
    const before = await classesOf('a');
    // The test opens no socket for 'a', so the message has to leave a notice. The talk about this
    // property is already seeded, hence one new notice and not a second one for a newly shared
    // property.
    await server.control({ partner: 'say', propertyNo: '1301000010', text: 'やあ' });
    expect(await classesOf('a')).toEqual(['06', ...before]);
  });
});

describe('the seeded talks', () => {
  it('are listed by their newest message', async () => {
    const asked = { COUPLE_ID: coupleId, UUID: 'a' };
    const { bukken_list } = (await server.ask('getTalkShareListService', asked)).data.main;
    const rooms = bukken_list.map(({ bukken }: { bukken: Record<string, string> }) => bukken);
    expect(rooms).toMatchObject([
      { cd: '1301000010', art: '01', item: 'kr', talk_unread_count: '2' },
      { cd: '1301000020', talk_msg_latest: announcement },
      { cd: '1309000410' },
    ]);
    // toMatchObject ignores surplus fields, so the absence of one needs a check of its own.
    expect(rooms[2]).not.toHaveProperty('art');
  });

  it('come in pages of fifty, each oldest first', async () => {
    const room = { COUPLE_ID: coupleId, BUKKEN_NO: '1301000010', LIMIT: '50' };
    const ids: number[] = [];
    // The 120 seeded messages fill two pages of 50 and a last one of 20.
    for (const length of [50, 50, 20]) {
      // The first request has no offset and gets the newest page; later ones pass the oldest id
      // seen so far to get what came before it.
      const asked = ids.length ? { ...room, OFFSET: String(ids[0]) } : room;
      const { main } = (await server.ask('getTalkMessageService', asked)).data;
      expect(main.message_count).toBe(120);
      expect(main.message_list).toHaveLength(length);
      // Older pages go in front, so the ids end up ascending only if the pages and their contents
      // are both in order.
      ids.unshift(
        ...main.message_list.map(({ message_id }: { message_id: string }) => Number(message_id)),
      );
    }
    expect(ids).toEqual(ids.toSorted((a, b) => a - b));
  });
});

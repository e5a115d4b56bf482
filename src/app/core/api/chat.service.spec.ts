/*
 * Tests the chat service against a socket and a token source that the tests control. Timers are
 * faked, so reconnecting pauses of many seconds pass at once, and `settle` lets time and pending
 * promises move on. The sockets that the service creates collect in one shared array, where the
 * newest is the last; a test opens or closes them by hand and then looks at what was sent.
 * Counters for tokens and failures are set back before each test.
 */
import { TestBed } from '@angular/core/testing';
import { defer, of, throwError } from 'rxjs';
import { AppType } from '@app/core/model/app-type';
import { type ChatFrame, ChatService } from './chat.service';
import { GetCsrfTokenService } from './pairing.service';
import { silently } from './parameters';

/** Opens and closes when a test says so. */
class FakeSocket extends EventTarget {
  /**
   * The stub replaces the global `WebSocket`, so a comparison with `WebSocket.OPEN` finds its
   * constant here.
   */
  static readonly OPEN = 1;
  static all: FakeSocket[] = [];
  readyState = 0;
  sent: { action: string; data: Record<string, unknown> }[] = [];

  constructor(
    readonly url: string,
    readonly protocols: string[],
  ) {
    super();
    FakeSocket.all.push(this);
  }
  open() {
    this.readyState = FakeSocket.OPEN;
    this.dispatchEvent(new Event('open'));
  }
  close() {
    this.readyState = 3;
    this.dispatchEvent(new Event('close'));
  }
  send(text: string) {
    // Parsing at once keeps a copy of the frame as it was when sent, whatever happens to the
    // object later.
    this.sent.push(JSON.parse(text));
  }
}

/**
 * The same array that the constructor fills, so it may be emptied but not replaced.
 */
const sockets = FakeSocket.all;
const { Couple, Student } = AppType;
const message = (text: string) => ({ propertyNo: '1', uid: 'me', type: '01', message: text });
/**
 * Even with 0 milliseconds it runs the timers that are due and lets promises resolve.
 */
const settle = (milliseconds = 0) => vi.advanceTimersByTimeAsync(milliseconds);

let chat: ChatService;
let tokens: number;
let brokenTokens: number;
/** For each request for a token, whether its failure shows an alert. */
let alerts: boolean[];
let received: ChatFrame[];

beforeEach(() => {
  vi.useFakeTimers();
  vi.stubGlobal('WebSocket', FakeSocket);
  // Setting the length to 0 empties the shared array in place, so `sockets` and `FakeSocket.all`
  // stay one.
  sockets.length = tokens = brokenTokens = 0;
  alerts = [];
  // `alerts` grows when `getToken` is called, but a token is made or refused only on subscription,
  // because of `defer`.
  const getToken = (_mode: string, further: object) => {
    alerts.push(further !== silently);
    // A failure uses up no token number: with `brokenTokens` at 1 the first subscription fails and
    // the second gets "t1". Below zero the counter still means success.
    return defer(() => (brokenTokens-- > 0 ? throwError(() => new Error()) : of(`t${++tokens}`)));
  };
  TestBed.configureTestingModule({
    providers: [{ provide: GetCsrfTokenService, useValue: { getToken } }],
  });
  chat = TestBed.inject(ChatService);
  received = [];
  chat.getObservable().subscribe((frame) => received.push(frame));
});
afterEach(() => {
  vi.unstubAllGlobals();
  vi.useRealTimers();
});

it('sends what was written before the socket opened, once and in order', async () => {
  chat.sendMessage(Couple, message('a'));
  chat.openRoom(Couple, 'c-1', 'me');
  chat.sendMessage(Couple, message('b'));
  await settle();
  // No token is asked for while the socket is still closed, though two messages wait.
  expect(tokens).toBe(0);
  sockets[0].open();
  await settle();
  // One character over the limit, and with a token of its own: the message must arrive cut to 500
  // characters and with "t3" in place of "mine".
  chat.sendMessage(Couple, Object.assign(message('c'.repeat(501)), { token: 'mine' }));
  await settle();
  expect(sockets[0].protocols).toEqual(['kvprotocol', 'c-1', 'me']);
  expect(sockets[0].sent.map(({ data }) => [data['message'], data['token']])).toEqual([
    ['a', 't1'],
    ['b', 't2'],
    ['c'.repeat(500), 't3'],
  ]);
  expect(sockets[0].sent[0].data).toMatchObject({ version: '1', siteCd: '00634' });
});

it('keeps what was written while the server was away, but not for another partner', async () => {
  chat.openRoom(Couple, 'c-1', 'me');
  sockets[0].open();
  sockets[0].close();
  chat.sendMessage(Couple, message('kept'));
  await settle(1000);
  sockets[1].open();
  await settle();
  expect(sockets[1].sent).toHaveLength(1);

  chat.clear(Couple);
  // Written after the first pair's socket was closed, so the socket for "c-2" must not carry it.
  chat.sendMessage(Couple, message('secret'));
  chat.openRoom(Couple, 'c-2', 'me');
  sockets[2].open();
  await settle();
  expect(sockets[2].sent).toEqual([]);
});

it('sends a lost message again before what was written after it, and nothing that arrived', async () => {
  chat.openRoom(Couple, 'c-1', 'me');
  sockets[0].open();
  // The returned frame is kept, because `confirm` takes it to tell which message has arrived.
  const arrived = chat.sendMessage(Couple, message('arrived'));
  chat.sendMessage(Couple, message('lost'));
  await settle();
  // 30 seconds is the longest pause between attempts, so each round finds a new socket to close.
  for (let failure = 0; failure < 8; failure += 1) {
    sockets.at(-1)?.close();
    await settle(30_000);
  }
  chat.sendMessage(Couple, message('later'));
  const socket = sockets.at(-1)!;
  socket.open();
  await settle();
  // Nobody knows yet which of the two sent messages arrived, so even "later" has to wait until the
  // room is settled.
  expect(socket.sent).toEqual([]);
  expect(chat.roomsOfLost(Couple)).toEqual(['1']);
  // Confirming comes first: it takes "arrived" out, so that `sendAgain` repeats just "lost" and
  // then lets "later" follow.
  chat.confirm(Couple, arrived);
  chat.sendAgain(Couple, '1');
  await settle();
  expect(socket.sent.map(({ data }) => data['message'])).toEqual(['lost', 'later']);
});

it('tries again when there was no token, and holds back the frames behind', async () => {
  chat.openRoom(Couple, 'c-1', 'me');
  sockets[0].open();
  brokenTokens = 1;
  chat.sendMessage(Couple, message('a'));
  await settle();
  expect(sockets[0].sent).toEqual([]);
  // Long enough for the second attempt, which gets a token.
  await settle(2000);
  chat.sendMessage(Couple, message('b'));
  await settle();
  expect(sockets[0].sent.map(({ data }) => data['message'])).toEqual(['a', 'b']);
});

describe('rooms', () => {
  const rooms = (socket: FakeSocket) => socket.sent.map(({ data }) => data['propertyNo']);

  it('are asked for once in a row, for each mode', async () => {
    for (const mode of [Couple, Student]) chat.openRoom(mode, `c-${mode}`, 'me');
    sockets.forEach((socket) => socket.open());
    // Only a direct repetition is dropped: A, A, B, A goes out as A, B, A. The other mode's "A" is
    // counted separately.
    for (const number of ['A', 'A', 'B', 'A']) chat.createRoom(Couple, number, 'me');
    chat.createRoom(Student, 'A', 'me');
    await settle();
    expect(sockets.map(rooms)).toEqual([['A', 'B', 'A'], ['A']]);
  });

  it('can be asked for again after a token failed', async () => {
    chat.openRoom(Couple, 'c-1', 'me');
    sockets[0].open();
    brokenTokens = 1;
    chat.createRoom(Couple, 'A', 'me');
    await settle();
    // The failed request must not count as the last one asked for, or this one would be dropped as
    // a repetition.
    chat.createRoom(Couple, 'A', 'me');
    await settle();
    expect(rooms(sockets[0])).toEqual(['A']);
  });
});

it('passes on only what has a status, and opens again after what is no JSON', async () => {
  chat.openRoom(Couple, 'c-1', 'me');
  sockets[0].open();
  // In turn: no status, no object, a proper frame, and text that can't be parsed.
  for (const data of ['{"data":{}}', 'null', '{"status":501}', '<"{']) {
    sockets[0].dispatchEvent(new MessageEvent('message', { data }));
  }
  expect(received).toEqual([{ appType: Couple, message: { status: 501 } }]);
  // 3 is what `close()` sets, so the service has closed the socket itself.
  expect(sockets[0].readyState).toBe(3);
  await settle(1000);
  expect(sockets).toHaveLength(2);
});

it('shows one alert for a message, however often it has to be tried', async () => {
  chat.openRoom(Couple, 'c-1', 'me');
  sockets[0].open();
  brokenTokens = 8;
  chat.sendMessage(Couple, message('a'));
  await settle(200_000);
  expect(sockets[0].sent).toHaveLength(1);
  // Eight failures and then a success make nine requests: the first may show an alert, the other
  // eight are silent.
  expect(alerts).toEqual([true, ...Array(8).fill(false)]);
});

// The second column is how long a socket stays open in milliseconds, `undefined` meaning that it
// never opens. The third lists the expected pauses in seconds: five of 1, then doubling from 2 to
// 16, and 30 as the limit. A connection that held for 6 seconds starts the pauses afresh.
it.each([
  ['is refused', undefined, [1, 1, 1, 1, 1, 2, 4, 8, 16, 30, 30]],
  ['breaks whenever it opens', 0, [1, 1, 1, 1, 1, 2, 4, 8, 16, 30, 30]],
  ['has held for a while', 6000, Array(11).fill(1)],
])('tries on, less and less often, while a connection %s', async (_, holds, pauses) => {
  chat.openRoom(Couple, 'c-1', 'me');
  for (const seconds of pauses) {
    const socket = sockets.at(-1)!;
    if (holds !== undefined) socket.open();
    await settle(holds);
    socket.close();
    const { length } = sockets;
    // Stops one millisecond short, so that the pause is proved neither shorter nor longer.
    await settle(seconds * 1000 - 1);
    expect(sockets).toHaveLength(length);
    await settle(1);
    expect(sockets).toHaveLength(length + 1);
  }
  chat.reset();
  // Twice the longest pause: after `reset` no attempt may still be pending.
  await settle(60_000);
  expect(sockets).toHaveLength(pauses.length + 1);
});

it('tries again at once for a message, and after a silence', async () => {
  chat.openRoom(Couple, 'c-1', 'me');
  for (let failure = 0; failure < 9; failure += 1) {
    sockets.at(-1)!.close();
    await settle(20_000);
  }
  const { length } = sockets;
  // The ninth pause is 16 seconds, so a new socket is already there but has not opened. The
  // message must not wait for it.
  chat.sendMessage(Couple, message('a'));
  expect(sockets).toHaveLength(length + 1);
  // A socket that neither opens nor closes is given up too, and the message goes out on its
  // successor.
  await settle(31_000);
  expect(sockets).toHaveLength(length + 2);
  sockets.at(-1)!.open();
  await settle();
  expect(sockets.at(-1)?.sent).toHaveLength(1);
});

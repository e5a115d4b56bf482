import { firstValueFrom, Observable, retry, type Subscription, timer } from 'rxjs';
import { facadeConstant } from '@app/core/constants/facade-constant';
import { SocketAction } from '@app/core/constants/talk';
import type { Environment } from '@app/core/environment';
import type { AppType } from '@app/core/model/app-type';
import type { GetCsrfTokenService } from './pairing.service';
import { silently } from './parameters';

export interface OutgoingFrame {
  action: SocketAction;
  data: { propertyNo: string; [field: string]: unknown };
  /** The connection over which it left; nothing while it waits. */
  sentOver?: WebSocket | 'earlier run';
}

export interface TalkLineListener {
  opened(): void;
  received(frame: unknown): void;
}

/** Pauses between tries double, but nobody waits longer for what is written. */
export const longestPause = 30_000;

/** The server opens a room only once. A second wish for it, as of a double tap, is left out. */
const repeats = (frame: OutgoingFrame, previous: OutgoingFrame | null): boolean =>
  frame.action === SocketAction.CREATE_ROOM &&
  previous?.action === SocketAction.CREATE_ROOM &&
  previous.data.propertyNo === frame.data.propertyNo;

/**
 * One mode's connection to the talk server. Frames wait here until the socket is open and a token
 * for them has come, and leave in the order in which they were posted.
 */
export class TalkLine {
  private waiting: OutgoingFrame[] = [];
  /** Messages that have left. Of those over an earlier connection nobody knows what became. */
  private unconfirmed: OutgoingFrame[] = [];
  /** The couple id and the user's own id in it. */
  private pair?: [coupleId: string, uid: string];
  private connection?: Subscription;
  private failures = 0;
  private socket?: WebSocket;
  /** The frame sent last over the open socket. */
  private previous: OutgoingFrame | null = null;
  private sending = false;
  private failedTokens = 0;
  private nextTry?: ReturnType<typeof setTimeout>;
  /** The user knows that it can't be sent for now. */
  private reported?: OutgoingFrame;

  constructor(
    private readonly mode: AppType,
    private readonly chat: Environment['chat'],
    private readonly tokens: GetCsrfTokenService,
    private readonly listener: TalkLineListener,
  ) {}

  open(coupleId: string, uid: string): void {
    this.close();
    // What was written to one partner must not reach the next.
    if (this.pair && this.pair[0] !== coupleId) {
      this.waiting = [];
      this.unconfirmed = [];
    }
    this.pair = [coupleId, uid];
    this.failures = 0;
    this.connection = this.connect(['kvprotocol', coupleId, uid])
      .pipe(retry({ delay: () => this.pauseAfterFailure() }))
      .subscribe((frame) => this.listener.received(frame));
  }

  close(): void {
    this.connection?.unsubscribe();
    this.connection = undefined;
  }

  post(frame: OutgoingFrame): void {
    this.waiting.push(frame);
    this.failedTokens = 0;
    // A line that tries but seldom begins anew.
    if (this.connection && this.pair && this.failures > this.chat.retry.max && !this.isOpen()) {
      this.open(...this.pair);
    }
    void this.send();
  }

  /** Takes up a message that was on its way when the app ended. */
  resume(coupleId: string, frame: OutgoingFrame): void {
    this.pair ??= [coupleId, ''];
    if (this.pair[0] !== coupleId) return;
    frame.sentOver = 'earlier run';
    this.unconfirmed.push(frame);
    // Whoever looks after lost messages does so when the line opens.
    if (this.isOpen()) this.listener.opened();
  }

  /** To be called when a message has arrived. */
  confirm(frame: OutgoingFrame): void {
    this.unconfirmed = this.unconfirmed.filter((other) => other !== frame);
    void this.send();
  }

  /**
   * The properties of messages that a lost connection has taken along. What is written about them later
   * waits until these have been confirmed or sent again.
   */
  roomsOfLost(): string[] {
    return [...new Set(this.lost().map(({ data }) => data.propertyNo))];
  }

  sendAgain(propertyNo: string): void {
    const lost = this.lost().filter(({ data }) => data.propertyNo === propertyNo);
    this.unconfirmed = this.unconfirmed.filter((frame) => !lost.includes(frame));
    lost.forEach((frame) => delete frame.sentOver);
    this.waiting.unshift(...lost);
    void this.send();
  }

  private lost(): OutgoingFrame[] {
    return this.unconfirmed.filter(({ sentOver }) => sentOver !== this.socket || !this.isOpen());
  }

  /** Yields what the server sends. Every end but the subscriber's own is a failure. */
  private connect(protocols: string[]): Observable<unknown> {
    return new Observable((subscriber) => {
      const socket = new WebSocket(this.chat.endpoint, protocols);
      const { max, delay } = this.chat.retry;
      // A server may also take the wish for a connection and stay silent.
      let patience = setTimeout(() => socket.close(), longestPause);
      socket.addEventListener('open', () => {
        this.socket = socket;
        this.previous = null;
        this.failedTokens = 0;
        this.listener.opened();
        // A connection that outlasts all tries has held. Those that break at once still count as failures.
        clearTimeout(patience);
        patience = setTimeout(() => (this.failures = 0), max * delay);
        void this.send();
      });
      socket.addEventListener('message', ({ data }) => {
        try {
          subscriber.next(JSON.parse(data));
        } catch (error) {
          subscriber.error(error);
        }
      });
      socket.addEventListener('close', () =>
        subscriber.error(new Error('The talk socket was closed.')),
      );
      return () => {
        clearTimeout(patience);
        socket.close();
      };
    });
  }

  /** Whoever looks at a talk expects to hear the partner, so the line never gives up. */
  private pauseAfterFailure(): Observable<unknown> {
    const { max, delay } = this.chat.retry;
    this.failures += 1;
    return timer(Math.min(delay * 2 ** Math.max(0, this.failures - max), longestPause));
  }

  /** A socket that is closing takes frames and loses them. */
  private isOpen(): boolean {
    return this.socket?.readyState === WebSocket.OPEN;
  }

  private async send(): Promise<void> {
    if (this.sending) return;
    this.sending = true;
    for (let frame = this.next(); frame; frame = this.next()) {
      if (!repeats(frame, this.previous)) {
        const token = await this.fetchToken(frame);
        if (token === null) {
          this.tryLater();
          break;
        }
        // Meanwhile the socket may have closed, or the partner may have changed.
        if (this.next() !== frame) continue;
        this.socket?.send(this.textOf(frame, token));
        frame.sentOver = this.socket;
        this.previous = frame;
        if (frame.action === SocketAction.SEND_MESSAGE) this.unconfirmed.push(frame);
      }
      this.waiting.splice(this.waiting.indexOf(frame), 1);
    }
    this.sending = false;
  }

  private next(): OutgoingFrame | undefined {
    if (!this.isOpen()) return undefined;
    const heldBack = this.roomsOfLost();
    return this.waiting.find(({ data }) => !heldBack.includes(data.propertyNo));
  }

  /** Failures show an alert: one for each frame, and none for what the user hasn't asked for. */
  private async fetchToken(frame: OutgoingFrame): Promise<string | null> {
    const isKnown = this.reported === frame || frame.action === SocketAction.UPDATE_MESSAGE;
    const token$ = this.tokens.getToken(this.mode, isKnown ? silently : {});
    try {
      return await firstValueFrom(token$);
    } catch {
      this.reported = frame;
      return null;
    }
  }

  private tryLater(): void {
    this.failedTokens += 1;
    const pause = Math.min(this.chat.retry.delay * 2 ** this.failedTokens, longestPause);
    clearTimeout(this.nextTry);
    this.nextTry = setTimeout(() => void this.send(), pause);
  }

  private textOf({ action, data }: OutgoingFrame, token: string): string {
    const { facade, talkVersion } = facadeConstant;
    const { siteCd } = facade[this.mode];
    return JSON.stringify({ action, data: { ...data, token, version: talkVersion, siteCd } });
  }
}

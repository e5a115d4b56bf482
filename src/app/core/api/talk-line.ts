import { facadeConstant } from '@app/core/constants/facade-constant';
import { SocketAction } from '@app/core/constants/talk';
import type { Environment } from '@app/core/environment';
import type { AppType } from '@app/core/model/app-type';
import { firstValueFrom, Observable, retry, type Subscription } from 'rxjs';
import type { GetCsrfTokenService } from './pairing.service';

export interface OutgoingFrame {
  action: SocketAction;
  data: { propertyNo: string; [field: string]: unknown };
}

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
  private coupleId: string | null = null;
  private connection?: Subscription;
  private socket?: WebSocket;
  /** The frame sent last over the open socket. */
  private previous: OutgoingFrame | null = null;
  private sending = false;
  private failedTokens = 0;

  constructor(
    private readonly mode: AppType,
    private readonly chat: Environment['chat'],
    private readonly tokens: GetCsrfTokenService,
    private readonly receive: (frame: unknown) => void,
  ) {}

  open(coupleId: string, uid: string): void {
    this.close();
    // What was written to one partner must not reach the next.
    if (this.coupleId !== null && this.coupleId !== coupleId) this.waiting = [];
    this.coupleId = coupleId;
    const { max: count, delay } = this.chat.retry;
    this.connection = this.connect(['kvprotocol', coupleId, uid])
      .pipe(retry({ count, delay }))
      // Whoever needs the line after its last failure opens it again.
      .subscribe({ next: this.receive, error: () => undefined });
  }

  close(): void {
    this.connection?.unsubscribe();
  }

  post(frame: OutgoingFrame): void {
    this.waiting.push(frame);
    this.failedTokens = 0;
    void this.send();
  }

  /** Yields what the server sends. Every end but the subscriber's own is a failure. */
  private connect(protocols: string[]): Observable<unknown> {
    return new Observable((subscriber) => {
      const socket = new WebSocket(this.chat.endpoint, protocols);
      socket.onopen = () => {
        this.socket = socket;
        this.previous = null;
        this.failedTokens = 0;
        void this.send();
      };
      socket.onmessage = ({ data }) => {
        try {
          subscriber.next(JSON.parse(data));
        } catch (error) {
          subscriber.error(error);
        }
      };
      socket.onclose = () => subscriber.error(new Error('The talk socket was closed.'));
      return () => socket.close();
    });
  }

  /** A socket that is closing takes frames and loses them. */
  private isOpen(): boolean {
    return this.socket?.readyState === WebSocket.OPEN;
  }

  private async send(): Promise<void> {
    if (this.sending) return;
    this.sending = true;
    while (this.isOpen() && this.waiting.length > 0) {
      const [frame] = this.waiting;
      if (!repeats(frame, this.previous)) {
        const token = await firstValueFrom(this.tokens.getToken(this.mode)).catch(() => null);
        if (token === null) {
          this.tryLater();
          break;
        }
        // Meanwhile the socket may have closed, or the partner may have changed.
        if (!this.isOpen() || this.waiting[0] !== frame) continue;
        this.socket?.send(this.textOf(frame, token));
        this.previous = frame;
      }
      this.waiting.shift();
    }
    this.sending = false;
  }

  /** Each failure shows the user an alert, so the pauses grow, and soon only a new event helps. */
  private tryLater(): void {
    this.failedTokens += 1;
    if (this.failedTokens > this.chat.retry.max) return;
    setTimeout(() => void this.send(), this.chat.retry.delay * 2 ** this.failedTokens);
  }

  private textOf({ action, data }: OutgoingFrame, token: string): string {
    const { facade, talkVersion } = facadeConstant;
    const { siteCd } = facade[this.mode];
    return JSON.stringify({ action, data: { ...data, token, version: talkVersion, siteCd } });
  }
}

import { inject, Injectable } from '@angular/core';
import { type Observable, Subject } from 'rxjs';
import { SocketAction } from '@app/core/constants/talk';
import { ENVIRONMENT } from '@app/core/environment';
import type { AppMode } from '@app/core/model/app-type';
import type {
  TalkWsFrame,
  TalkWsRequest,
  TalkWsResponse,
  TalkWsUpdateRequest,
} from '@app/core/model/talk';
import { GetCsrfTokenService } from './pairing.service';
import { flag, number, optional, record, texts } from './readers';
import { type OutgoingFrame, TalkLine } from './talk-line';

/** A frame from the talk server, with the mode whose partners it is for. */
export interface ChatFrame {
  appType: AppMode;
  message: TalkWsFrame;
}

const longestMessage = 500;

const readFrame = record<TalkWsFrame>({
  status: number,
  data: optional(
    record<TalkWsResponse>({
      ...texts('id', 'propertyNo', 'message', 'type', 'senderUid'),
      // A message that comes over the line without a date is a new one.
      createDatetime: (value) => number(value) || Math.floor(Date.now() / 1000) * 1000,
      read: flag,
    }),
  ),
});

/** The live talk between paired partners, over one socket for each mode. */
@Injectable({ providedIn: 'root' })
export class ChatService {
  private readonly environment = inject(ENVIRONMENT);
  private readonly tokens = inject(GetCsrfTokenService);
  private readonly lines = new Map<AppMode, TalkLine>();
  private readonly frames = new Subject<ChatFrame>();
  private readonly opened = new Subject<{ appType: AppMode }>();

  /** Each opening of a socket. The app has missed what the server sent before. */
  readonly opened$ = this.opened.asObservable();

  /** Opens a mode's socket anew, whether or not it was open. */
  openRoom(type: AppMode, coupleId: string, uid: string): void {
    this.line(type).open(coupleId, uid);
  }

  /** A sent message shows up only when the server sends it back. */
  sendMessage(type: AppMode, data: TalkWsRequest): OutgoingFrame {
    const message = data.message.slice(0, longestMessage);
    const frame = { action: SocketAction.SEND_MESSAGE, data: { ...data, message } };
    this.line(type).post(frame);
    return frame;
  }

  /** Takes up a message that was on its way when the app ended. */
  resume(type: AppMode, coupleId: string, frame: OutgoingFrame): void {
    this.line(type).resume(coupleId, frame);
  }

  /** To be called when the server has sent a message back. */
  confirm(type: AppMode, frame: OutgoingFrame): void {
    this.line(type).confirm(frame);
  }

  /** The properties with messages of which nobody knows whether the server got them. */
  roomsOfLost(type: AppMode): string[] {
    return this.line(type).roomsOfLost();
  }

  /** To be called when what the server got of a property's messages has been confirmed. */
  sendAgain(type: AppMode, propertyNo: string): void {
    this.line(type).sendAgain(propertyNo);
  }

  createRoom(type: AppMode, propertyNo: string, uid: string): void {
    const data = { propertyNo, uid };
    this.line(type).post({ action: SocketAction.CREATE_ROOM, data });
  }

  setReadStatus(type: AppMode, data: TalkWsUpdateRequest): void {
    this.line(type).post({ action: SocketAction.UPDATE_MESSAGE, data: { ...data, read: true } });
  }

  /** Closes a mode's socket. What still waits to be sent goes on waiting. */
  clear(type: AppMode): void {
    this.lines.get(type)?.close();
  }

  reset(): void {
    this.lines.forEach((line) => line.close());
  }

  getObservable(): Observable<ChatFrame> {
    return this.frames;
  }

  private line(appType: AppMode): TalkLine {
    let line = this.lines.get(appType);
    if (!line) {
      line = new TalkLine(appType, this.environment.chat, this.tokens, {
        opened: () => this.opened.next({ appType }),
        received: (frame) => {
          const message = readFrame(frame);
          if (message.status) this.frames.next({ appType, message });
        },
      });
      this.lines.set(appType, line);
    }
    return line;
  }
}

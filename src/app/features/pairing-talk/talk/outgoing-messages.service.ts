import { inject, Injectable, signal } from '@angular/core';
import { ChatService } from '@app/core/api/chat.service';
import type { OutgoingFrame } from '@app/core/api/talk-line';
import type { AppMode } from '@app/core/model/app-type';
import type { TalkMessage } from '@app/core/model/talk';
import type { MessageToSend, OfRoom } from './talk.actions';
import { TalkState } from './talk-state.service';

export interface OutgoingMessage extends OfRoom {
  coupleId?: string;
  message: MessageToSend;
  frame: OutgoingFrame;
  /** What the room held before. */
  known: readonly TalkMessage[];
}

/** The user's messages on their way. One has arrived when the server has sent it back. */
@Injectable({ providedIn: 'root' })
export class OutgoingMessages {
  private readonly chat = inject(ChatService);
  private readonly state = inject(TalkState);
  private readonly all = signal<readonly OutgoingMessage[]>([]);

  /** Those of a room, in the order in which they were written. */
  of(appType: AppMode, roomId: string): OutgoingMessage[] {
    // What was written to an earlier partner is not for this one.
    const coupleId = this.state.coupling(appType)?.id;
    return this.all().filter(
      (one) => one.appType === appType && one.roomId === roomId && one.coupleId === coupleId,
    );
  }

  send({ appType, roomId }: OfRoom, message: MessageToSend): void {
    const frame = this.chat.sendMessage(appType, {
      ...{ propertyNo: roomId, uid: this.state.selfId },
      ...{ type: message.type, message: message.data },
    });
    const coupleId = this.state.coupling(appType).id;
    const known = this.state.room(appType, roomId)?.messages ?? [];
    this.all.update((all) => [
      ...all.filter((one) => one.appType !== appType || one.coupleId === coupleId),
      { appType, roomId, coupleId, message, frame, known },
    ]);
  }

  /**
   * Drops those that the room holds by now. They come back in their order, but the server may have
   * changed their texts.
   */
  settle({ appType, roomId }: OfRoom): void {
    const waiting = this.of(appType, roomId);
    if (!waiting.length) return;
    const messages = this.state.room(appType, roomId)?.messages ?? [];
    const arrived = new Set<TalkMessage>();
    const hasArrived = ({ frame, message: { type }, known }: OutgoingMessage): boolean => {
      const since = known.at(-1)?.date ?? 0;
      const found = messages.find(
        (one) =>
          one.sender === this.state.selfId &&
          one.type === type &&
          one.date >= since &&
          !arrived.has(one) &&
          !known.some(({ id }) => id === one.id),
      );
      if (!frame.sentOver || !found) return false;
      arrived.add(found);
      return true;
    };
    const settled = waiting.filter(hasArrived);
    settled.forEach(({ frame }) => this.chat.confirm(appType, frame));
    this.all.update((all) =>
      all
        .filter((one) => !settled.includes(one))
        .map((one) => (waiting.includes(one) ? { ...one, known: messages } : one)),
    );
  }
}

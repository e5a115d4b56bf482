import { inject, Injectable, signal } from '@angular/core';
import { ChatService } from '@app/core/api/chat.service';
import type { OutgoingFrame } from '@app/core/api/talk-line';
import type { AppMode } from '@app/core/model/app-type';
import type { TalkMessage } from '@app/core/model/talk';
import { LocalStorageService } from '@app/state/storage/local-storage.service';
import { parseRecord, writeRecord } from '@app/state/storage/stored-record';
import type { MessageToSend, OfRoom } from './talk.actions';
import { TalkState } from './talk-state.service';

export interface OutgoingMessage extends OfRoom {
  coupleId: string;
  message: MessageToSend;
  frame: OutgoingFrame;
  /** When the last message before it was sent. */
  since: number;
  /** The messages from that moment on that are others. */
  known: readonly string[];
}

const ownKey = 'OutgoingTalk';

/** Whether no other tab has the lock. Then this one holds it for as long as it's open. */
const holdLock = (name: string): Promise<boolean> =>
  new Promise((resolve) => {
    const { locks }: Partial<Navigator> = navigator;
    if (!locks) return resolve(true);
    const hold = (lock: Lock | null) => {
      resolve(!!lock);
      return lock && new Promise(() => {});
    };
    locks.request(name, { ifAvailable: true }, hold).catch(() => resolve(true));
  });

/**
 * The user's messages on their way. One has arrived when the server has sent it back; until then it
 * also outlives the app.
 */
@Injectable({ providedIn: 'root' })
export class OutgoingMessages {
  private readonly chat = inject(ChatService);
  private readonly state = inject(TalkState);
  private readonly storage = inject(LocalStorageService);
  private readonly all = signal<readonly OutgoingMessage[]>([]);
  /** Whether it's this tab that keeps them. Sent from two, a message would arrive twice. */
  private isKeeper = false;

  constructor() {
    this.takeUpOwn();
    void this.takeUp();
    // The tab that kept them may have been closed.
    this.chat.opened$.subscribe(() => void this.takeUp());
  }

  /** Those of a room, in the order in which they were written. */
  of(appType: AppMode, roomId: string): OutgoingMessage[] {
    // What was written to an earlier partner is not for this one.
    const coupleId = this.state.coupleId(appType);
    return this.all().filter(
      (one) => one.appType === appType && one.roomId === roomId && one.coupleId === coupleId,
    );
  }

  send({ appType, roomId }: OfRoom, message: MessageToSend): void {
    const frame = this.chat.sendMessage(appType, {
      propertyNo: roomId,
      uid: this.state.selfId,
      type: message.type,
      message: message.data,
    });
    const coupleId = this.state.coupleId(appType)!;
    const held = this.state.room(appType, roomId)?.messages ?? [];
    // When the server lists messages, it counts in seconds.
    const since = Math.floor((held.at(-1)?.date ?? 0) / 1000) * 1000;
    const known = held.filter(({ date }) => date >= since).map(({ id }) => id);
    this.keep([
      ...this.all().filter((one) => one.appType !== appType || one.coupleId === coupleId),
      { appType, roomId, coupleId, message, frame, since, known },
    ]);
    void this.takeUp();
  }

  /**
   * Drops those that the room holds by now. The server may have changed their texts: what reads like
   * none of them is the first one that waits.
   */
  settle({ appType, roomId }: OfRoom): void {
    const waiting = this.of(appType, roomId);
    if (!waiting.length) return;
    const messages = this.state.room(appType, roomId)?.messages ?? [];
    const arrived: TalkMessage[] = [];
    const texts = new Set(waiting.map(({ message }) => message.data));
    const hasArrived = ({ frame, message, since, known }: OutgoingMessage): boolean => {
      const found = messages.find(
        (one) =>
          one.sender === this.state.selfId &&
          one.type === message.type &&
          (one.data === message.data || !texts.has(one.data)) &&
          one.date >= since &&
          !arrived.includes(one) &&
          !known.includes(one.id),
      );
      if (!frame.sentOver || !found) return false;
      arrived.push(found);
      return true;
    };
    const settled = waiting.filter(hasArrived);
    if (!settled.length) return;
    settled.forEach(({ frame }) => this.chat.confirm(appType, frame));
    const ids = arrived.map(({ id }) => id);
    this.keep(
      this.all()
        .filter((one) => !settled.includes(one))
        .map((one) => (waiting.includes(one) ? { ...one, known: [...one.known, ...ids] } : one)),
    );
  }

  /**
   * Goes on with what this tab has written while another one was the keeper. That is noted only when the
   * page ends: a duplicate of an open tab gets a copy of its notes, and would send them as well.
   */
  private takeUpOwn(): void {
    const { data } = parseRecord<OutgoingMessage[]>(ownKey, sessionStorage.getItem(ownKey));
    sessionStorage.removeItem(ownKey);
    const own = this.readable(data);
    this.all.set(own);
    own.forEach(({ appType, coupleId, frame }) => this.chat.resume(appType, coupleId, frame));
    addEventListener('pagehide', () => {
      const left = this.isKeeper ? [] : this.toStored();
      sessionStorage.setItem(ownKey, writeRecord('V1', left));
    });
  }

  /** Goes on with what was on its way when the app ended. */
  private async takeUp(): Promise<void> {
    if (!(await holdLock('OutgoingTalk')) || this.isKeeper) return;
    this.isKeeper = true;
    const kept = this.readable(this.storage.getOutgoingTalk<OutgoingMessage>());
    // What was written meanwhile is kept from now on, too.
    const all = [...kept, ...this.all()];
    if (all.length) this.keep(all);
    kept.forEach(({ appType, coupleId, frame }) => this.chat.resume(appType, coupleId, frame));
  }

  /** A record that is no list of messages would else keep the app from starting. */
  private readable(kept: readonly OutgoingMessage[] | null): readonly OutgoingMessage[] {
    if (!Array.isArray(kept)) return [];
    const whole = kept.filter((one) => one?.message && one.frame?.data && Array.isArray(one.known));
    // West of Japan an earlier version noted a time to come, before which nothing would arrive.
    return whole.map((one) => ({ ...one, since: Math.min(one.since, Date.now()) }));
  }

  private keep(all: readonly OutgoingMessage[]): void {
    this.all.set(all);
    if (this.isKeeper) this.storage.setOutgoingTalk(this.toStored());
  }

  private toStored(): object[] {
    return this.all().map(({ frame: { action, data }, ...one }) => ({
      ...one,
      frame: { action, data },
    }));
  }
}

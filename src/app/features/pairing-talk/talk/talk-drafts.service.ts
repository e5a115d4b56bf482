import { inject, Injectable, signal } from '@angular/core';
import type { OfRoom } from './talk.actions';
import { TalkState } from './talk-state.service';

/** What the user has begun to write in each talk, wherever they look before it's sent. */
@Injectable({ providedIn: 'root' })
export class TalkDrafts {
  private readonly state = inject(TalkState);
  private readonly texts = signal<Readonly<Record<string, string>>>({});

  get(room: OfRoom): string {
    return this.texts()[this.keyOf(room)] ?? '';
  }

  set(room: OfRoom, text: string): void {
    this.texts.update((texts) => ({ ...texts, [this.keyOf(room)]: text }));
  }

  /** What was meant for an earlier partner is not for this one. */
  private keyOf({ appType, roomId }: OfRoom): string {
    return `${this.state.coupleId(appType)} ${roomId}`;
  }
}

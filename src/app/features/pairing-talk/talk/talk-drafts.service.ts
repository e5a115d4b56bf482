import { inject, Injectable, signal } from '@angular/core';
import { CommonConstants } from '@app/core/constants/common';
import type { AppMode } from '@app/core/model/app-type';
import { LocalStorageService } from '@app/state/storage/local-storage.service';
import type { OfRoom } from './talk.actions';
import { TalkState } from './talk-state.service';

interface TalkDraft extends OfRoom {
  coupleId?: string;
  text: string;
}

/**
 * What the user has begun to write in each talk, wherever they look before it's sent. It outlives the
 * app.
 */
@Injectable({ providedIn: 'root' })
export class TalkDrafts {
  private readonly state = inject(TalkState);
  private readonly storage = inject(LocalStorageService);
  private readonly stored = () => this.storage.getTalkDrafts<TalkDraft>();
  private readonly drafts = signal(this.stored());

  constructor() {
    // What another tab has sent would still stand here, and could go out twice.
    addEventListener('storage', ({ key }) => {
      if (key === CommonConstants.LocalStragekey.TalkDrafts) this.drafts.set(this.stored());
    });
  }

  get({ appType, roomId }: OfRoom): string {
    const coupleId = this.state.coupleId(appType);
    const isMeant = (draft: TalkDraft) => draft.coupleId === coupleId && draft.roomId === roomId;
    return this.drafts().find(isMeant)?.text ?? '';
  }

  set({ appType, roomId }: OfRoom, text: string): void {
    const coupleId = this.state.coupleId(appType);
    const others = this.stored().filter(
      (draft) => draft.coupleId !== coupleId || draft.roomId !== roomId,
    );
    this.keep(text ? [...others, { appType, roomId, coupleId, text }] : others);
  }

  /** What was meant for an earlier partner is not for the next one. */
  forget(appType: AppMode): void {
    const others = this.stored().filter((draft) => draft.appType !== appType);
    if (others.length < this.stored().length) this.keep(others);
  }

  private keep(drafts: TalkDraft[]): void {
    this.drafts.set(drafts);
    this.storage.setTalkDrafts(drafts);
  }
}

import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import type { AppMode } from '@app/core/model/app-type';
import type { CouplingState } from '@app/core/model/coupling';
import type { TalkRoom } from '@app/core/model/talk';
import { AppSelectors } from '@app/state/app/app.selectors';
import { CouplingSelectors } from '@app/state/coupling/coupling.selectors';
import { roomsOf, TalkSelectors } from './talk.selectors';

/** What the effects of the talk ask the store, at the moment when they need it. */
@Injectable({ providedIn: 'root' })
export class TalkState {
  private readonly store = inject(Store);
  private readonly user = this.store.selectSignal(AppSelectors.getUser);
  private readonly couplings = this.store.selectSignal(CouplingSelectors.getCouplings);
  private readonly talk = this.store.selectSignal(TalkSelectors.getState);

  get selfId(): string {
    return this.user().UUID;
  }

  coupling(appType: AppMode): CouplingState {
    return this.couplings()[appType];
  }

  /** Under which the server keeps the talks of a mode, also while an invitation waits. */
  coupleId(appType: AppMode): string | undefined {
    return this.couplings()[appType]?.id;
  }

  rooms(appType: AppMode): TalkRoom[] {
    return roomsOf(this.talk(), appType);
  }

  room(appType: AppMode, roomId: string): TalkRoom | undefined {
    return this.rooms(appType).find(({ id }) => id === roomId);
  }
}

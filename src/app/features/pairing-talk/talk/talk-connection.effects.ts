/*
 * Turns the state of the app into open or closed talk connections. The watcher combines whether
 * the app can connect, whether there is maintenance and which couplings exist, and dispatches
 * either a subscription or the end of the connections. A subscription is split by mode: those with
 * a couple id go on to open their sockets and load their rooms, the others are reset. Changes in
 * the couplings count only when one of their ids differs.
 */
import { inject, Injectable } from '@angular/core';
import { createEffect } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { combineLatest, distinctUntilChanged, EMPTY, map } from 'rxjs';
import { ChatService } from '@app/core/api/chat.service';
import { ForegroundService } from '@app/core/device/foreground.service';
import type { AppMode } from '@app/core/model/app-type';
import { CouplingSelectors } from '@app/state/coupling/coupling.selectors';
import { injectEffectOf } from '@app/state/effects';
import * as TalkActions from './talk.actions';
import { TalkState } from './talk-state.service';

/** Opens a socket for each pairing while the app can use it, and closes it otherwise. */
@Injectable()
export class TalkConnectionEffects {
  private readonly effectOf = injectEffectOf();
  private readonly store = inject(Store);
  private readonly chat = inject(ChatService);
  private readonly foreground = inject(ForegroundService);
  private readonly state = inject(TalkState);

  /**
   * With two modes of which only the first is coupled, this gives a reset for the second, then the
   * success and the request for rooms with the first alone. The success stands before the request,
   * so opening the socket is begun before the list is asked for.
   */
  readonly subscribe$ = this.effectOf(
    TalkActions.SubscribeRoomNotificationsAction,
    ({ payload }) => {
      const appTypes = payload.appTypes.filter((mode) => this.state.coupleId(mode));
      return [
        ...payload.appTypes
          .filter((mode) => !appTypes.includes(mode))
          .map((appType) => TalkActions.ResetAction({ payload: { appType } })),
        TalkActions.SubscribeRoomNotificationsSuccessAction({ payload: { appTypes } }),
        TalkActions.GetRoomsAction({ payload: { appTypes } }),
      ];
    },
  );

  readonly open$ = this.effectOf(
    TalkActions.SubscribeRoomNotificationsSuccessAction,
    ({ payload }) => {
      for (const mode of payload.appTypes) {
        // Read again from the state instead of the payload, so a mode without an id is passed
        // over. An empty uid falls back to the user's own id, like a missing one.
        const { id, self } = this.state.coupling(mode);
        if (id) this.chat.openRoom(mode, id, self?.uid || this.state.selfId);
      }
      return EMPTY;
    },
  );

  /**
   * Clears one mode and leaves the others connected, unlike the end of the connection below, which
   * names no mode.
   */
  readonly reset$ = this.effectOf(TalkActions.ResetAction, ({ payload }) => {
    this.chat.clear(payload.appType);
    return EMPTY;
  });

  readonly killConnection$ = this.effectOf(TalkActions.KillConnectionAction, () => {
    this.chat.reset();
    return EMPTY;
  });

  /**
   * The service repeats itself at each return to the app, which is a reason to connect anew. Stands
   * last, because it speaks at once, and the others have to listen by then.
   */
  readonly watch$ = createEffect(() =>
    combineLatest([
      this.foreground.isConnectable(),
      this.store.select(CouplingSelectors.getMaintenanceMode),
      this.store.select(CouplingSelectors.getCouplings).pipe(
        distinctUntilChanged((before, now) =>
          Object.entries(now).every(([mode, { id }]) => before[mode as AppMode]?.id === id),
        ),
        map((couplings) => Object.keys(couplings) as AppMode[]),
      ),
    ]).pipe(
      map(([isConnectable, isMaintained, appTypes]) =>
        isConnectable && !isMaintained
          ? TalkActions.SubscribeRoomNotificationsAction({ payload: { appTypes } })
          : TalkActions.KillConnectionAction(),
      ),
    ),
  );
}

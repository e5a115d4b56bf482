/*
 * Moves messages between the server and the store. Loaded pages are merged with what the room
 * holds and put into the store as a whole, while frames of the live connection become one action
 * each, which is then completed with the change of the unread count. Both ways end in `settle$`,
 * which takes messages that have come back off the list of those on their way. After a
 * reconnection the newest page is loaded first, so that this list is up to date before anything is
 * sent again.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import type { Action } from '@ngrx/store';
import {
  concat,
  defer,
  EMPTY,
  filter,
  from,
  groupBy,
  map,
  mergeMap,
  type Observable,
  of,
  retry,
  switchMap,
  takeUntil,
  tap,
  throwError,
  timer,
} from 'rxjs';
import { ChatService } from '@app/core/api/chat.service';
import { silently } from '@app/core/api/parameters';
import { GetTalkMessageService } from '@app/core/api/talk.service';
import { longestPause } from '@app/core/api/talk-line';
import { urlSchemes } from '@app/core/constants/app-info';
import { CouplingStatus } from '@app/core/model/coupling';
import {
  NotificationService,
  NotificationType,
} from '@app/shared/notification/notification.service';
import {
  DeleteCouplingSuccessAction,
  GetCouplingStateAction,
} from '@app/state/coupling/coupling.actions';
import { injectEffectOf, injectGuarded } from '@app/state/effects';
import { getCountChange, mergeMessages, mergeNewest } from './merge-talk';
import { OutgoingMessages } from './outgoing-messages.service';
import * as TalkActions from './talk.actions';
import { TalkDrafts } from './talk-drafts.service';
import {
  apiResponseToTalkMessage,
  toWSUpdateRequest,
  wsResponseToTalkMessage,
} from './talk-records';
import { TalkState } from './talk-state.service';

/**
 * Also the mark of a full page: when a reply has this many messages, there may be others between
 * it and those held, and `mergeNewest` is told so.
 */
const pageLength = 50;

/**
 * Keeps mode and room beside the error, so that a failure can be assigned to its talk.
 */
const toFailure = (error: unknown, room: TalkActions.OfRoom) =>
  TalkActions.GetMessagesErrorAction({ payload: { ...room, error } });

/**
 * The messages of the talk. What the user sends changes the store only when the server sends it
 * back. In a mode without a pairing nothing happens.
 */
@Injectable()
export class TalkEffects {
  /**
   * The injected fields have to stay above the effects: initialisers run from top to bottom, and
   * those below use `effectOf`, `guarded` and `actions$` at once.
   */
  private readonly actions$ = inject(Actions);
  private readonly effectOf = injectEffectOf();
  private readonly guarded = injectGuarded();
  private readonly state = inject(TalkState);
  private readonly outgoing = inject(OutgoingMessages);
  private readonly drafts = inject(TalkDrafts);
  private readonly chat = inject(ChatService);
  private readonly messages = inject(GetTalkMessageService);
  private readonly notifications = inject(NotificationService);

  readonly getMessages$ = this.loadOn(TalkActions.GetMessagesAction);
  readonly getPreviousMessages$ = this.loadOn(TalkActions.GetPreviousMessagesAction, true);

  readonly createRoom$ = this.effectOf(
    TalkActions.CreateRoomAction,
    ({ payload: { appType, propertyId } }) => {
      if (this.state.coupleId(appType))
        this.chat.createRoom(appType, propertyId, this.state.selfId);
      return EMPTY;
    },
  );

  /**
   * Dispatches nothing. Until the server's copy arrives, the text is held by `OutgoingMessages`
   * and not by the room.
   */
  readonly sendMessage$ = this.effectOf(TalkActions.SendMessageAction, ({ payload }) => {
    if (this.state.coupleId(payload.appType)) this.outgoing.send(payload, payload.message);
    return EMPTY;
  });

  /**
   * Drafts belong to the partner they were written for, so they go when the coupling is deleted.
   */
  readonly forgetDrafts$ = this.effectOf(DeleteCouplingSuccessAction, ({ payload }) => {
    this.drafts.forget(payload.appType);
    return EMPTY;
  });

  /**
   * The messages are not marked here. That happens in the reducer, when a message comes in as
   * read.
   */
  readonly setMessagesRead$ = this.effectOf(
    TalkActions.SetMessagesReadAction,
    ({ payload: { appType, roomId, message } }) => {
      if (this.state.coupleId(appType)) {
        const request = toWSUpdateRequest(roomId, message, this.state.selfId);
        this.chat.setReadStatus(appType, request);
      }
      return EMPTY;
    },
  );

  readonly readFrames$ = createEffect(() =>
    this.chat.getObservable().pipe(
      map(({ appType, message: { data } }) => ({ appType, data })),
      mergeMap(({ appType, data }) => {
        // A frame without a message id or a property number can't be assigned to a room; the empty
        // list makes `mergeMap` emit nothing for it.
        if (!data?.id || !data.propertyNo) return [];
        const message = wsResponseToTalkMessage(data);
        const payload = { appType, roomId: data.propertyNo, message };
        return [TalkActions.NewRoomNotificationAction({ payload })];
      }),
    ),
  );

  readonly notification$ = this.effectOf(
    TalkActions.NewRoomNotificationAction,
    ({ payload }): Action[] => {
      const { appType, roomId, message } = payload;
      if (!this.state.coupleId(appType)) return [];
      const { selfId } = this.state;
      // Rooms of which the server has yet to tell count as missing here, even if the store holds a
      // placeholder with messages. So each further message in such a room asks for the list again.
      const room = this.state.room(appType, roomId);
      // Has to be worked out before the success action: once the reducer has merged the message, a
      // new one could no longer be told from a known one.
      const increaseCount = getCountChange(room, message, selfId);
      const received = { ...payload, selfId, increaseCount };
      // The list is asked for first, then the message is stored, if need be in a placeholder. A
      // message without data is not stored, but can still make an unknown room load.
      return [
        ...(room ? [] : [TalkActions.GetRoomsAction({ payload: { appTypes: [appType] } })]),
        ...(message.data
          ? [TalkActions.NewRoomNotificationSuccessAction({ payload: received })]
          : []),
      ];
    },
  );

  /** A read message is an old one, of which the server tells that it has been read. */
  readonly notificationLink$ = this.effectOf(
    TalkActions.NewRoomNotificationSuccessAction,
    ({ payload: { appType, roomId, message, selfId } }): Action[] => {
      const { status, partner } = this.state.coupling(appType);
      // The user's own messages come back over the same connection, and so do old ones whose read
      // mark has changed. Neither shall notify.
      const isNews = message.sender !== selfId && !message.read;
      // Whoever writes has accepted the invitation.
      if (isNews && status === CouplingStatus.PENDING) {
        // Returns before the notification, so the first message of such a partner refreshes the
        // pairing and shows nothing.
        return [GetCouplingStateAction({ payload: { appType } })];
      }
      if (isNews && status !== CouplingStatus.UNPAIRED) {
        this.notifications.notify({
          type: NotificationType.TALK,
          message: `${partner?.name ?? ''}さんから、メッセージが届いています。`,
          targetId: roomId,
          appType,
          link: `${urlSchemes[appType]}://talks`,
        });
      }
      return [];
    },
  );

  /**
   * Effects run after the reducer, so the room already holds the messages when `settle` is called.
   * Without `dispatch: false` the same actions would be dispatched again without end.
   */
  readonly settle$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(TalkActions.NewRoomNotificationSuccessAction, TalkActions.GetMessagesSuccessAction),
        tap(({ payload }) => this.outgoing.settle(payload)),
      ),
    { dispatch: false },
  );

  /** What a lost connection took along is sent again, unless the server has got it after all. */
  readonly sendAgain$ = createEffect(() =>
    this.chat.opened$.pipe(
      mergeMap(({ appType }) =>
        from(this.chat.roomsOfLost(appType).map((roomId) => ({ appType, roomId }))),
      ),
      mergeMap(
        this.guarded(
          (room: TalkActions.OfRoom) =>
            // Nobody else tries again while the new connection holds.
            defer(() => this.load(room)).pipe(
              retry({ delay: (_, tries) => timer(Math.min(tries * 2000, longestPause)) }),
              // Without a pairing, as while the mode changes, nothing has been loaded.
              mergeMap((loaded) =>
                concat(
                  of(loaded),
                  defer(() => {
                    // `concat` and `defer` hold this back until the loaded page has been emitted
                    // and thus settled. Called earlier, it would also send what the server already
                    // has.
                    this.chat.sendAgain(room.appType, room.roomId);
                    return EMPTY;
                  }),
                ),
              ),
              takeUntil(this.chat.opened$.pipe(filter(({ appType }) => appType === room.appType))),
            ),
          toFailure,
        ),
      ),
    ),
  );

  /** Talks don't disturb each other: a question ends only an earlier one about the same room. */
  private loadOn(
    trigger: typeof TalkActions.GetMessagesAction | typeof TalkActions.GetPreviousMessagesAction,
    isPrevious = false,
  ) {
    // Each room gets a stream of its own, in which `switchMap` drops the earlier request. A single
    // `switchMap` for all would let a question about p-2 cancel the one about p-1. As every call
    // of `loadOn` groups for itself, newest and previous pages don't cancel each other either.
    return createEffect(() =>
      this.actions$.pipe(
        ofType(trigger),
        map(({ payload }): TalkActions.OfRoom => payload),
        groupBy(({ appType, roomId }) => `${appType} ${roomId}`),
        mergeMap((ofRoom$) =>
          ofRoom$.pipe(switchMap(this.guarded((room) => this.load(room, isPrevious), toFailure))),
        ),
      ),
    );
  }

  /** The newest messages, or those before the oldest one held. */
  private load({ appType, roomId }: TalkActions.OfRoom, isPrevious = false): Observable<Action> {
    const COUPLE_ID = this.state.coupleId(appType);
    if (!COUPLE_ID) return EMPTY;
    // A function, because messages may arrive while the request is running. Merging with a list
    // read beforehand would lose them.
    const held = () => this.state.room(appType, roomId)?.messages ?? [];
    const room = this.state.room(appType, roomId);
    // Fails instead of ending silently, so that `getMessages$` reports an error and `sendAgain$`
    // tries once more, by when the list of rooms may have come.
    if (!room) return throwError(() => ({ code: '', msg: `There is no talk about ${roomId}.` }));
    // With messages 71 to 120 held, this is the id 71. An empty room has no oldest message, so the
    // newest page is asked for instead.
    const OFFSET = isPrevious ? room.messages[0]?.id : undefined;
    const parameters = { COUPLE_ID, BUKKEN_NO: room.propertyId, LIMIT: pageLength, ...silently };
    return this.messages.getMessages({ ...parameters, ...(OFFSET && { OFFSET }) }, appType).pipe(
      map(({ message_count, message_list }) => {
        const fresh = message_list.map(apiResponseToTalkMessage);
        const messages = OFFSET
          ? mergeMessages(fresh, held())
          : mergeNewest(held(), fresh, fresh.length >= pageLength);
        // The server may count messages that it doesn't give: before the first one there are none.
        const count = OFFSET && !fresh.length ? messages.length : Number(message_count);
        // If 2 messages are held and an earlier page comes back empty, `count` is 2 even when the
        // server says 12. Otherwise a screen comparing both numbers would go on expecting more.
        return TalkActions.GetMessagesSuccessAction({
          payload: { appType, roomId, count, messages },
        });
      }),
    );
  }
}

import { inject, Injectable } from '@angular/core';
import { createEffect } from '@ngrx/effects';
import { type Action, Store } from '@ngrx/store';
import {
  catchError,
  EMPTY,
  filter,
  forkJoin,
  map,
  mergeMap,
  type Observable,
  of,
  switchMap,
  timer,
} from 'rxjs';
import { ChatService } from '@app/core/api/chat.service';
import { silently } from '@app/core/api/parameters';
import { GetTalkShareListService } from '@app/core/api/talk.service';
import { longestPause } from '@app/core/api/talk-line';
import { ENVIRONMENT } from '@app/core/environment';
import { type AppMode, appModes } from '@app/core/model/app-type';
import type { TalkRoom } from '@app/core/model/talk';
import { UpdateBukkenToiIds } from '@app/state/app/app.actions';
import { injectEffectOf, injectGuarded } from '@app/state/effects';
import { AppDatabase } from '@app/state/storage/app-database';
import { LocalStorageService } from '@app/state/storage/local-storage.service';
import { complete } from '@app/state/storage/stored-form';
import { PushService } from '@app/state/tracking/push.service';
import { mergeRooms } from './merge-talk';
import { GetRoomsAction, GetRoomsErrorAction, GetRoomsSuccessAction } from './talk.actions';
import { TalkSelectors } from './talk.selectors';
import { apiResponseToTalkRoom } from './talk-records';
import { TalkState } from './talk-state.service';

interface ModeRooms {
  appType: AppMode;
  fresh: TalkRoom[];
  /** Those held when the server was asked. */
  asked: TalkRoom[];
}

/** Loads what the partners have talked about, and keeps what ended listings looked like. */
@Injectable()
export class TalkRoomsEffects {
  private readonly effectOf = injectEffectOf();
  private readonly guarded = injectGuarded();
  private readonly state = inject(TalkState);
  private readonly chat = inject(ChatService);
  private readonly shares = inject(GetTalkShareListService);
  private readonly database = inject(AppDatabase);
  private readonly storage = inject(LocalStorageService);
  private readonly push = inject(PushService);
  private readonly imageHost = inject(ENVIRONMENT).marvoHost;

  private readonly isOnline = inject(Store).selectSignal(TalkSelectors.isOnline);

  private readonly asked = new Set<AppMode>();
  /** Those of them that have got a connection since. */
  private readonly connected = new Set<AppMode>();

  /** A new question ends the one before it, and asks for the modes of that one too. */
  readonly getRooms$ = this.effectOf(
    GetRoomsAction,
    ({ payload }) => {
      payload.appTypes.forEach((mode) => this.asked.add(mode));
      const modes = [...this.asked].filter((mode) => this.state.coupleId(mode));
      if (!modes.length) return EMPTY;
      this.push.setCouplingExperienceDetail(modes);
      return forkJoin(modes.map((mode) => this.load(mode))).pipe(
        mergeMap((answers) => this.tell(answers)),
      );
    },
    undefined,
    switchMap,
  );

  /**
   * What was said before the connection was there, the server has kept from the app. A list that is on
   * its way needn't wait for that.
   */
  readonly catchUp$ = createEffect(() =>
    this.chat.opened$.pipe(
      mergeMap(({ appType }) => {
        if (!this.asked.has(appType)) return [GetRoomsAction({ payload: { appTypes: [appType] } })];
        this.connected.add(appType);
        return [];
      }),
    ),
  );

  /**
   * What comes over the connection shows all the same, and nobody would see that the rest is missing.
   * A lost connection brings the next question with it.
   */
  readonly askAgain$ = this.effectOf(
    GetRoomsErrorAction,
    () =>
      timer(longestPause).pipe(
        filter(() => this.isOnline()),
        map(() => GetRoomsAction({ payload: { appTypes: [...appModes] } })),
      ),
    undefined,
    switchMap,
  );

  private load(appType: AppMode): Observable<ModeRooms | Action> {
    const COUPLE_ID = this.state.coupleId(appType)!;
    const asked = this.state.rooms(appType);
    const ask = this.guarded(
      () =>
        this.shares.getMessages({ COUPLE_ID, UUID: this.state.selfId, ...silently }, appType).pipe(
          map(({ bukken_list: list }) =>
            list.map(({ bukken }) => apiResponseToTalkRoom(bukken, this.imageHost)),
          ),
          switchMap((rooms) => this.talkRoomCache(rooms)),
          map((fresh) => ({ appType, fresh, asked })),
        ),
      (error) => GetRoomsErrorAction({ payload: { appType, error } }),
    );
    return ask(undefined);
  }

  /**
   * What has come over the socket while the modes answered is part of the rooms by now. Whether it's
   * part of their unread counts only another question can tell. That one comes last: it ends this one.
   */
  private tell(answers: (ModeRooms | Action)[]): Action[] {
    this.asked.clear();
    const loaded = answers.filter((answer) => 'fresh' in answer);
    const withRooms = loaded.filter(({ fresh }) => fresh.length);
    this.push.setTalkExperienceDetail(withRooms.map(({ appType }) => appType));
    const outdated: AppMode[] = [];
    const results = answers.map((answer) => {
      if (!('fresh' in answer)) return answer;
      const { appType, fresh, asked } = answer;
      const held = this.state.rooms(appType);
      const changed = held.filter((room) => !asked.includes(room));
      if (this.connected.delete(appType) || changed.length) outdated.push(appType);
      const rooms = mergeRooms(held, fresh, changed);
      return GetRoomsSuccessAction({ payload: { appType, rooms } });
    });
    return [
      ...results,
      ...this.completeInquiries(withRooms),
      ...(outdated.length ? [GetRoomsAction({ payload: { appTypes: outdated } })] : []),
    ];
  }

  /** Old inquiries don't know their mode, but the talk about their property does. */
  private completeInquiries(talks: ModeRooms[]): Action[] {
    const unknown = (this.storage.getInquiryList() ?? []).filter(({ appType }) => !appType);
    if (!talks.length || !unknown.length) return [];
    const allBukkenIds = unknown.flatMap((inquiry) => {
      const talk = talks.find(({ fresh }) =>
        fresh.some(({ propertyId }) => propertyId === inquiry.bukkenId),
      );
      return talk ? [{ ...inquiry, appType: talk.appType }] : [];
    });
    return [UpdateBukkenToiIds({ payload: { allBukkenIds } })];
  }

  /** The server tells little of a listing that has ended; the phone knows for a while what it was. */
  private talkRoomCache(rooms: TalkRoom[]): Observable<TalkRoom[]> {
    return rooms.length ? forkJoin(rooms.map((room) => this.keepOrRecall(room))) : of([]);
  }

  private keepOrRecall(room: TalkRoom): Observable<TalkRoom> {
    if (room.propertyExists) {
      this.database
        .talkRoomRegist({ ...room, messages: [] })
        .catch((error) => console.warn('A talk room could not be kept.', error));
      return of(room);
    }
    return this.database.findTalkRoom(room.propertyId).pipe(
      map((kept) => {
        if (!kept) return room;
        const { charges, superficy, floor, layout, name, rent, layoutImg, photoImg, showRent } =
          complete(kept, room);
        return {
          ...room,
          charges,
          superficy,
          floor,
          layout,
          name,
          rent,
          layoutImg,
          photoImg,
          showRent,
        };
      }),
      // The talk matters more than what the property looked like.
      catchError((error) => {
        console.warn('A talk room could not be recalled.', error);
        return of(room);
      }),
    );
  }
}

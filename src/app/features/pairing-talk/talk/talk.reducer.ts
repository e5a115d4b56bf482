import { createReducer, on } from '@ngrx/store';
import { type AppMode, AppType } from '@app/core/model/app-type';
import type { TalkMessage, TalkRoom } from '@app/core/model/talk';
import { mergeMessages } from './merge-talk';
import * as TalkActions from './talk.actions';

/** What the app knows of the partners' talk. */
export interface TalkStoreState {
  /** Whether the live connection is subscribed. */
  online: boolean;
  /** One room for each property that a partner has shared. */
  rooms: Record<AppMode, TalkRoom[]>;
  /** The modes of whose rooms the server has told. */
  loaded: readonly AppMode[];
}

export const TalkInitialState: TalkStoreState = {
  online: false,
  rooms: { [AppType.Couple]: [], [AppType.Student]: [], [AppType.Society]: [] },
  loaded: [],
};

/** Holds the messages of a room of which the server has yet to tell. Screens don't see it. */
const placeholder = (id: string, starterId: string): TalkRoom => ({
  id,
  propertyId: id,
  starterId,
  creationDate: 0,
  unreadCount: 0,
  count: 0,
  messages: [],
});

/** A read message tells that its sender's earlier ones have been read too. */
const markRead = (messages: TalkMessage[], last: TalkMessage, selfId: string): TalkMessage[] => {
  const isOwn = last.sender === selfId;
  const end = messages.indexOf(last);
  return messages.map((message, place) =>
    !message.read && (message.sender === selfId) === isOwn && place < end
      ? { ...message, read: true }
      : message,
  );
};

const receive = (
  room: TalkRoom,
  message: TalkMessage,
  selfId: string,
  increaseCount: number,
): TalkRoom => {
  const held = room.messages;
  const messages = mergeMessages(held, [message]);
  return {
    ...room,
    unreadCount: Math.max(0, room.unreadCount + increaseCount),
    count: Math.max(room.count, held.length) + messages.length - held.length,
    messages: message.read ? markRead(messages, message, selfId) : messages,
  };
};

const withRooms = (state: TalkStoreState, appType: AppMode, rooms: TalkRoom[]): TalkStoreState => ({
  ...state,
  rooms: { ...state.rooms, [appType]: rooms },
});

const without = (modes: readonly AppMode[], appType: AppMode) =>
  modes.filter((mode) => mode !== appType);

/** The room in which something has happened comes first. */
const withFirst = (state: TalkStoreState, appType: AppMode, room: TalkRoom): TalkStoreState =>
  withRooms(state, appType, [room, ...state.rooms[appType].filter(({ id }) => id !== room.id)]);

export const TalkReducer = createReducer(
  TalkInitialState,
  on(TalkActions.GetRoomsSuccessAction, (state, { payload: { appType, rooms } }) => ({
    ...withRooms(state, appType, rooms),
    loaded: [...without(state.loaded, appType), appType],
  })),
  on(
    TalkActions.GetMessagesSuccessAction,
    (state, { payload: { appType, roomId, count, messages } }) => {
      const room = state.rooms[appType].find(({ id }) => id === roomId);
      return room ? withFirst(state, appType, { ...room, count, messages }) : state;
    },
  ),
  on(
    TalkActions.NewRoomNotificationSuccessAction,
    (state, { payload: { appType, roomId, message, selfId, increaseCount } }) => {
      const held = state.rooms[appType].find(({ id }) => id === roomId);
      const room = held ?? placeholder(roomId, message.sender);
      return withFirst(state, appType, receive(room, message, selfId, increaseCount));
    },
  ),
  on(TalkActions.SubscribeRoomNotificationsSuccessAction, (state) => ({ ...state, online: true })),
  on(TalkActions.KillConnectionAction, (state) => ({ ...state, online: false })),
  on(TalkActions.ResetAction, (state, { payload: { appType } }) => ({
    ...withRooms(state, appType, TalkInitialState.rooms[appType]),
    loaded: without(state.loaded, appType),
  })),
);

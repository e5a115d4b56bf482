/*
 * Creates the NgRx actions of the talk, whose payloads name the mode and, where it matters, the
 * room. Requests such as the one for messages leave the state as it is; an effect answers them,
 * and the reducer takes the result from a success action. A message from the live connection
 * passes through two actions, since an effect first works out the change of the unread count.
 */
import { createAction, props } from '@ngrx/store';
import type { AppMode } from '@app/core/model/app-type';
import type { TalkMessage, TalkRoom } from '@app/core/model/talk';

/**
 * NgRx tells actions apart by these strings alone, so two equal ones would set off each other's
 * reducers and effects.
 */
export enum TalkActionTypes {
  SendMessageAction = '[Talk] Send Message',
  GetRoomsAction = '[Talk] Get Rooms',
  GetRoomsSuccessAction = '[Talk] Get Rooms Success',
  GetRoomsErrorAction = '[Talk] Get Rooms Error',
  CreateRoomAction = '[Talk] Create Room',
  GetMessagesAction = '[Talk] Get Messages',
  GetMessagesSuccessAction = '[Talk] Get Messages Success',
  GetPreviousMessagesAction = '[Talk] Get Previous Messages',
  GetMessagesErrorAction = '[Talk] Get Messages Error',
  SubscribeRoomNotificationsAction = '[Talk] Subscribe Room Notification',
  SubscribeRoomNotificationsSuccessAction = '[Talk] Subscribe Room Notification Success',
  NewRoomNotificationAction = '[Talk] New Room Notification',
  NewRoomNotificationSuccessAction = '[Talk] New Room Notification Success',
  SetMessagesReadAction = '[Talk] Set Messages Read',
  ResetAction = '[Talk] Reset',
  KillConnectionAction = '[Talk] Kill Connection',
}

interface OfMode {
  appType: AppMode;
}
interface OfModes {
  appTypes: readonly AppMode[];
}
export interface OfRoom extends OfMode {
  /** The property's number. */
  roomId: string;
}
interface MessageOfRoom extends OfRoom {
  message: TalkMessage;
}
/**
 * The rest, such as id, sender and date, is known once the server sends the message back.
 */
export type MessageToSend = Pick<TalkMessage, 'type' | 'data'>;

export const SendMessageAction = createAction(
  TalkActionTypes.SendMessageAction,
  props<{ payload: OfRoom & { message: MessageToSend } }>(),
);
export const CreateRoomAction = createAction(
  TalkActionTypes.CreateRoomAction,
  props<{ payload: OfMode & { propertyId: string } }>(),
);
/** `message`: the partner's newest one; those before it have been read too. */
export const SetMessagesReadAction = createAction(
  TalkActionTypes.SetMessagesReadAction,
  props<{ payload: MessageOfRoom }>(),
);

export const GetRoomsAction = createAction(
  TalkActionTypes.GetRoomsAction,
  props<{ payload: OfModes }>(),
);
/**
 * `rooms` takes the place of the mode's whole list, so it has to carry along the messages already
 * held. An empty list still marks the mode as loaded.
 */
export const GetRoomsSuccessAction = createAction(
  TalkActionTypes.GetRoomsSuccessAction,
  props<{ payload: OfMode & { rooms: TalkRoom[] } }>(),
);
export const GetRoomsErrorAction = createAction(
  TalkActionTypes.GetRoomsErrorAction,
  props<{ payload: OfMode & { error: unknown } }>(),
);

export const GetMessagesAction = createAction(
  TalkActionTypes.GetMessagesAction,
  props<{ payload: OfRoom }>(),
);
export const GetPreviousMessagesAction = createAction(
  TalkActionTypes.GetPreviousMessagesAction,
  props<{ payload: OfRoom }>(),
);
/**
 * `messages` are all that the room shall hold, not just the page that came: the reducer replaces
 * the old ones with them.
 */
export const GetMessagesSuccessAction = createAction(
  TalkActionTypes.GetMessagesSuccessAction,
  props<{ payload: OfRoom & Pick<TalkRoom, 'count' | 'messages'> }>(),
);
export const GetMessagesErrorAction = createAction(
  TalkActionTypes.GetMessagesErrorAction,
  props<{ payload: OfRoom & { error: unknown } }>(),
);

export const SubscribeRoomNotificationsAction = createAction(
  TalkActionTypes.SubscribeRoomNotificationsAction,
  props<{ payload: OfModes }>(),
);
export const SubscribeRoomNotificationsSuccessAction = createAction(
  TalkActionTypes.SubscribeRoomNotificationsSuccessAction,
  props<{ payload: OfModes }>(),
);
/**
 * The reducer ignores this one, so an effect that handles it still sees the room as it was before
 * the message.
 */
export const NewRoomNotificationAction = createAction(
  TalkActionTypes.NewRoomNotificationAction,
  props<{ payload: MessageOfRoom }>(),
);
/** `increaseCount`: by how much the partner's unread messages become more, or fewer. */
export const NewRoomNotificationSuccessAction = createAction(
  TalkActionTypes.NewRoomNotificationSuccessAction,
  props<{ payload: MessageOfRoom & { selfId: string; increaseCount: number } }>(),
);

/** A mode without a partner has no talk. */
export const ResetAction = createAction(TalkActionTypes.ResetAction, props<{ payload: OfMode }>());
/**
 * Has no payload, because a single `online` flag stands for the connection of all modes.
 */
export const KillConnectionAction = createAction(TalkActionTypes.KillConnectionAction);

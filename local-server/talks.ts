import { InfoClass } from '../src/app/core/constants/notices';
import { TalkMessageType } from '../src/app/core/constants/talk';
import { notify } from './notices';
import { isPaired, membership, partnerOf } from './pairings';
import type { State, TalkMessage, TalkRoom } from './state';
import { currentSecond } from './time';

/** Opens every talk. The app puts in the names, with the title of the property. */
export const announcement = '{sender}が「{title}」を{receiver}に共有しました。';

/** Tells both partners of a message; also knows who of them would hear it. */
export interface Messenger {
  send(room: TalkRoom, message: TalkMessage): void;
  isListening(coupleId: string, uid: string): boolean;
}

export const findRoom = (state: State, coupleId: string, propertyNo: string) =>
  state.talks.find((room) => room.coupleId === coupleId && room.propertyNo === propertyNo);

export const makeMessage = (
  state: State,
  sender: string,
  type: TalkMessageType,
  text: string,
  at = currentSecond(),
): TalkMessage => ({ id: String(++state.lastId), sender, type, text, at, read: false });

/** A talk about a property, begun with its announcement in the very second of its creation. */
export const makeRoom = (
  state: State,
  coupleId: string,
  propertyNo: string,
  creator: string,
  at = currentSecond(),
): TalkRoom => {
  const opening = makeMessage(state, creator, TalkMessageType.ANNOUNCE, announcement, at);
  const room = { coupleId, propertyNo, creator, at, messages: [opening] };
  state.talks.push(room);
  return room;
};

const partnerIn = (state: State, coupleId: string, uid: string): string => {
  const pairing = membership(state, coupleId, uid);
  return pairing && isPaired(pairing) ? partnerOf(pairing.record, uid) : '';
};

/** Starts the talk about a property; one that runs already stays as it is, and nobody is told. */
export const startTalk = (
  state: State,
  messenger: Messenger,
  coupleId: string,
  propertyNo: string,
  uid: string,
): TalkRoom | undefined => {
  const known = findRoom(state, coupleId, propertyNo);
  const partner = partnerIn(state, coupleId, uid);
  if (known || !partner) return known;
  const room = makeRoom(state, coupleId, propertyNo, uid);
  messenger.send(room, room.messages[0]);
  notify(state, partner, InfoClass.SharedProperty);
  return room;
};

export const say = (
  state: State,
  messenger: Messenger,
  coupleId: string,
  propertyNo: string,
  uid: string,
  type: TalkMessageType,
  text: string,
): void => {
  const room = startTalk(state, messenger, coupleId, propertyNo, uid);
  if (!room) return;
  const message = makeMessage(state, uid, type, text);
  room.messages.push(message);
  messenger.send(room, message);
  const partner = partnerIn(state, coupleId, uid);
  if (!messenger.isListening(coupleId, partner)) notify(state, partner, InfoClass.UnreadTalk);
};

/** Marks a message read, and with it all earlier ones of its sender. */
export const markRead = (
  state: State,
  messenger: Messenger,
  coupleId: string,
  propertyNo: string,
  id: string,
): void => {
  const room = findRoom(state, coupleId, propertyNo);
  const position = room?.messages.findIndex((message) => message.id === id) ?? -1;
  if (!room || position < 0) return;
  const last = room.messages[position];
  room.messages
    .slice(0, position + 1)
    .filter((message) => message.sender === last.sender)
    .forEach((message) => (message.read = true));
  messenger.send(room, last);
};

import type { TalkMessage, TalkRoom } from '@app/core/model/talk';

/**
 * Oldest first. The server counts in seconds, and within one its order holds: what both lists have keeps
 * its place among its neighbours. Lists that don't meet follow each other. A held message without an id
 * makes room for the others, among which it comes again.
 */
export const mergeMessages = (
  held: readonly TalkMessage[],
  later: readonly TalkMessage[],
): TalkMessage[] => {
  const earlier = held.filter(({ id }) => id);
  const places = new Map(earlier.map(({ id }, place) => [id, place]));
  const laterIds = new Set(later.map(({ id }) => id));
  const othersIn = (from: number, to?: number) =>
    earlier.slice(from, to).filter(({ id }) => !laterIds.has(id));
  const merged: TalkMessage[] = [];
  let next = 0;
  if (!later.some(({ id }) => places.has(id))) next = merged.push(...earlier);
  for (const message of later) {
    const place = places.get(message.id) ?? -1;
    if (place >= next) {
      merged.push(...othersIn(next, place));
      next = place + 1;
    }
    // An answer may be older than the news that a message has been read.
    const isRead = !message.read && earlier[place]?.read;
    merged.push(isRead ? { ...message, read: true } : message);
  }
  return [...merged, ...othersIn(next)].sort((a, b) => a.date - b.date);
};

const mergeRoom = (
  held: TalkRoom | undefined,
  fresh: TalkRoom,
  changed: TalkRoom | undefined,
): TalkRoom => {
  const messages = mergeMessages(held?.messages ?? [], fresh.messages);
  // The list of rooms doesn't tell how many messages there are; without them nobody could reach
  // the older ones.
  const count = Math.max(fresh.count, held?.count ?? 0, messages.length);
  const { unreadCount } = changed ?? fresh;
  return { ...fresh, messages, count, unreadCount };
};

const findIn = (rooms: readonly TalkRoom[], { id }: TalkRoom) =>
  rooms.find((room) => room.id === id);

/**
 * The rooms that the server has told of, with the messages held of each. In those of `changed` something
 * has happened since it was asked: nobody knows whether its number of unread messages is newer.
 */
export const mergeRooms = (
  held: readonly TalkRoom[],
  fresh: readonly TalkRoom[],
  changed: readonly TalkRoom[],
): TalkRoom[] => fresh.map((room) => mergeRoom(findIn(held, room), room, findIn(changed, room)));

/**
 * The newest messages with those held before. When so many have come that the two may not meet, the
 * older ones go: scrolling back loads them again, without a hole.
 */
export const mergeNewest = (
  held: readonly TalkMessage[],
  newest: readonly TalkMessage[],
  isFullPage: boolean,
): TalkMessage[] => {
  const [first] = mergeMessages([], newest);
  const meets = !isFullPage || held.some(({ id }) => id === first.id);
  return mergeMessages(meets ? held : held.filter(({ date }) => date >= first.date), newest);
};

/** By how much a message changes the number of the partner's unread ones. */
export const getCountChange = (
  room: TalkRoom | undefined,
  message: TalkMessage,
  selfId: string,
): number => {
  if (message.sender === selfId) return 0;
  const held = room?.messages.find(({ id }) => id === message.id);
  if (!room || !held) return message.read ? 0 : 1;
  if (held.read === message.read) return 0;
  if (!message.read) return 1;
  const later = room.messages
    .slice(room.messages.indexOf(held))
    .filter(({ id, sender, read }) => id !== message.id && sender !== selfId && !read);
  return later.length - room.unreadCount;
};

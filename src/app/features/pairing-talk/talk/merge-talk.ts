import type { TalkMessage, TalkRoom } from '@app/core/model/talk';

/**
 * Oldest first. The server counts in seconds: within one, `earlier` messages stay before `later` ones,
 * which also take the place of those with the same id.
 */
export const mergeMessages = (
  earlier: readonly TalkMessage[],
  later: readonly TalkMessage[],
): TalkMessage[] => {
  const laterIds = new Set(later.map(({ id }) => id));
  const others = earlier.filter(({ id }) => !laterIds.has(id));
  return [...others, ...later].sort((a, b) => a.date - b.date);
};

const mergeRoom = (held: TalkRoom | undefined, fresh: TalkRoom): TalkRoom => {
  const messages = mergeMessages(held?.messages ?? [], fresh.messages);
  // The list of rooms doesn't tell how many messages there are; without them nobody could reach
  // the older ones.
  return { ...fresh, messages, count: Math.max(fresh.count, held?.count ?? 0, messages.length) };
};

/** The rooms that the server has told of, with the messages held of each. */
export const mergeRooms = (held: readonly TalkRoom[], fresh: readonly TalkRoom[]): TalkRoom[] =>
  fresh.map((room) =>
    mergeRoom(
      held.find(({ id }) => id === room.id),
      room,
    ),
  );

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
  const later = room.messages.filter(
    ({ sender, read, date }) => sender !== selfId && !read && date > message.date,
  );
  return later.length - room.unreadCount;
};

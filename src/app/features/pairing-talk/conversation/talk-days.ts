import type { TalkMessage } from '@app/core/model/talk';

/** What was said on one day, oldest first. */
export interface TalkDay {
  key: string;
  date: number;
  messages: TalkMessage[];
}

/** In the phone's time zone. */
export const groupByDay = (messages: readonly TalkMessage[]): TalkDay[] => {
  const days = new Map<string, TalkDay>();
  for (const message of messages) {
    const key = new Date(message.date).toDateString();
    const day = days.get(key);
    if (day) day.messages.push(message);
    else days.set(key, { key, date: message.date, messages: [message] });
  }
  return [...days.values()];
};

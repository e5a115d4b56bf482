/*
 * Reads the raw lists of talks and of messages into typed records. Small readers are put together
 * into larger ones, and the two exported functions run them and then compare the stated count with
 * the list by way of `countOf`. They treat its result differently: the list of talks takes it
 * over, the list of messages keeps the count it was read with.
 */
import type {
  TalkMessageEntry,
  TalkMessageList,
  TalkPicture,
  TalkShareItem,
  TalkShareList,
} from '@app/core/model/talk';
import {
  answer,
  countOf,
  list,
  number,
  optional,
  type Reader,
  record,
  text,
  texts,
} from './readers';

const pictureOf = optional(record<TalkPicture>(texts('url', 'caption')));
/**
 * A picture without an address can't be shown, so it counts as none, even if it has a caption.
 */
const picture: Reader<TalkPicture | undefined> = (value) => {
  const found = pictureOf(value);
  return found?.url ? found : undefined;
};

/**
 * Each entry of the list wraps its property in `bukken`, which is why the key `cd` is taken from
 * inside it.
 */
const talk = record({
  bukken: record<TalkShareItem>({
    ...texts('cd', 'art', 'item', 'name', 'price', 'kanrihi', 'kakaku_hihyo_fl', 'tate_ms'),
    ...texts('kai', 'madori', 'create_room_datetime', 'create_room_uuid', 'talk_unread_count'),
    ...texts('talk_msg_latest', 'talk_msg_latest_id', 'talk_msg_latest_type'),
    ...texts('talk_senddatetime', 'talk_msg_unread_flg', 'sender_uuid'),
    img: record({ mdr: picture, shashin: picture }),
  }),
});
const talks = record<TalkShareList>({
  bukken_count: text,
  bukken_list: answer(list(talk, ({ bukken }) => bukken.cd)),
});

/**
 * Copies the record and replaces only its count.
 */
export const readTalks: Reader<TalkShareList> = (value) => {
  const found = talks(value);
  return { ...found, bukken_count: countOf(found.bukken_count, found.bukken_list) };
};

const messages = record<TalkMessageList>({
  message_count: number,
  message_list: answer(
    list(
      record<TalkMessageEntry>(
        texts('message_id', 'send_date', 'sender_uuid', 'message_type', 'status', 'message'),
      ),
      ({ message_id }) => message_id,
    ),
  ),
});

/** The count stays the same when there is nothing before the oldest message that is known. */
export const readMessages = (value: unknown, isFirst: boolean): TalkMessageList => {
  const found = messages(value);
  // `countOf` takes the count as text, hence the conversion. Its result is dropped on purpose of
  // the rule above: the record returned still has the number that was read.
  countOf(String(found.message_count), found.message_list, isFirst);
  return found;
};

import type {
  TalkMessageEntry,
  TalkMessageList,
  TalkPicture,
  TalkShareItem,
  TalkShareList,
} from '@app/core/model/talk';
import { list, number, optional, type Reader, record, required, text, texts } from './readers';
import { failure } from './selectors';

const pictureOf = optional(record<TalkPicture>(texts('url', 'caption')));
const picture: Reader<TalkPicture | undefined> = (value) => {
  const found = pictureOf(value);
  return found?.url ? found : undefined;
};

const talks = record<TalkShareList>({
  bukken_count: text,
  bukken_list: list(
    record({
      bukken: record<TalkShareItem>({
        ...texts('cd', 'art', 'item', 'name', 'price', 'kanrihi', 'kakaku_hihyo_fl', 'tate_ms'),
        ...texts('kai', 'madori', 'create_room_datetime', 'create_room_uuid', 'talk_unread_count'),
        ...texts('talk_msg_latest', 'talk_msg_latest_id', 'talk_msg_latest_type'),
        ...texts('talk_senddatetime', 'talk_msg_unread_flg', 'sender_uuid'),
        img: record({ mdr: picture, shashin: picture }),
      }),
    }),
    ({ bukken }) => bukken.cd,
  ),
});

/** Talks that are counted and don't come must not seem to be gone. */
export const readTalks: Reader<TalkShareList> = (value) => {
  const found = talks(value);
  if (!found.bukken_list.length && found.bukken_count !== '0') {
    throw failure('', 'The reply lacks its talks.');
  }
  return found;
};

export const readMessages = record<TalkMessageList>({
  message_count: number,
  message_list: required(
    list(
      record<TalkMessageEntry>(
        texts('message_id', 'send_date', 'sender_uuid', 'message_type', 'status', 'message'),
      ),
      ({ message_id }) => message_id,
    ),
  ),
});

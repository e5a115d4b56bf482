/*
 * Translates between the server's records and the app's rooms and messages. Messages reach the app
 * in three shapes: as the latest one inside a room's item, as an entry of a message list and over
 * the socket. They all become the same type, so that they can be merged by id and sorted by date.
 * One function goes the other way and builds the update request for the socket.
 */
import type {
  TalkImage,
  TalkMessage,
  TalkMessageEntry,
  TalkPicture,
  TalkRoom,
  TalkShareItem,
  TalkWsResponse,
  TalkWsUpdateRequest,
} from '@app/core/model/talk';

/**
 * Exactly fourteen digits: 20240131093000 is read as 2024-01-31T09:30:00+09:00, which is
 * 1706661000000 in milliseconds. Text with separators or without seconds doesn't match and gives
 * 0.
 */
const digits = /^(\d{4})(\d\d)(\d\d)(\d\d)(\d\d)(\d\d)$/;
/** The server lists talks in Japan's time, wherever the phone is. What can't be read stands for no date. */
const readTime = (text: string): number =>
  (digits.test(text) && Date.parse(text.replace(digits, '$1-$2-$3T$4:$5:$6+09:00'))) || 0;

/**
 * Begins with a slash because it's appended to the image host as it is.
 */
const noPicture =
  '/image_files/path/no_image_duruz_madori?width=266&height=266&margin=true&no_image_design=duruz_madori';

/**
 * Either a text or an id is enough for a message; with neither, the list is empty. The flag tells
 * what is unread, so '0' means read.
 */
const latestMessage = (item: TalkShareItem): TalkMessage[] =>
  item.talk_msg_latest || item.talk_msg_latest_id
    ? [
        {
          id: item.talk_msg_latest_id,
          type: item.talk_msg_latest_type,
          data: item.talk_msg_latest,
          date: readTime(item.talk_senddatetime),
          sender: item.sender_uuid,
          read: item.talk_msg_unread_flg === '0',
          sent: true,
        },
      ]
    : [];

/** @param imageHost has the picture for properties without any */
export const apiResponseToTalkRoom = (item: TalkShareItem, imageHost: string): TalkRoom => {
  const toImage = (picture: TalkPicture | undefined): TalkImage =>
    picture
      ? { src: picture.url, caption: picture.caption }
      : { src: imageHost + noPicture, caption: '' };
  // The count of 0 is a placeholder that merging raises to the larger of the held count and the
  // number of messages. An unread count that isn't a number becomes 0, and the rent shows unless
  // the flag is '1'.
  return {
    id: item.cd,
    propertyId: item.cd,
    // A room without any date counts as one that the server has not told of yet.
    creationDate: readTime(item.create_room_datetime) || readTime(item.talk_senddatetime) || 1,
    starterId: item.create_room_uuid,
    unreadCount: Number(item.talk_unread_count) || 0,
    propertyExists: !!item.art && !!item.item,
    charges: item.kanrihi,
    superficy: item.tate_ms,
    floor: item.kai,
    layout: item.madori || 'ー',
    name: item.name,
    rent: item.price,
    layoutImg: toImage(item.img.mdr),
    photoImg: toImage(item.img.shashin),
    showRent: item.kakaku_hihyo_fl !== '1',
    count: 0,
    messages: latestMessage(item),
  };
};

/**
 * Here '1' means read, the reverse of the flag in a room's item.
 */
export const apiResponseToTalkMessage = (entry: TalkMessageEntry): TalkMessage => ({
  id: entry.message_id,
  date: readTime(entry.send_date),
  sender: entry.sender_uuid,
  type: entry.message_type,
  read: entry.status === '1',
  data: entry.message,
  sent: true,
});

/**
 * The date is taken over without parsing, so it has to be in milliseconds like the parsed ones, or
 * sorting them together would fail.
 */
export const wsResponseToTalkMessage = (response: TalkWsResponse): TalkMessage => ({
  id: response.id,
  date: response.createDatetime,
  sender: response.senderUid,
  type: response.type,
  read: response.read,
  data: response.message,
  sent: true,
});

/**
 * The user's own id and the sender's travel separately, since the message may be the partner's.
 */
export const toWSUpdateRequest = (
  propertyNo: string,
  { id, sender, type, data, date }: TalkMessage,
  uUid: string,
): TalkWsUpdateRequest => ({
  id,
  uUid,
  senderUuid: sender,
  type,
  message: data,
  propertyNo,
  createDatetime: date,
});

/*
 * Serves the talks that a couple holds about properties: whether the service is up, the list of
 * talks, the messages of one talk, and whether a talk exists. The handlers read the talks from the
 * shared state and change nothing in it. The list joins the facts of a property with the latest
 * message of its talk, and both message handlers rely on messages being stored oldest first.
 */
import { dataReply } from '../replies';
import type { Context, Services } from '../service';
import type { TalkRoom } from '../state';
import { findRoom } from '../talks';
import { japaneseTime } from '../time';
import { listPictures } from '../world/pictures';
import { isListed } from '../world/search';
import { textsOf } from '../world/texts';

/**
 * Applies when `LIMIT` is empty, zero or not a number.
 */
const pageLength = 50;

/** What the talk list tells of a property; `art` and `item` only while it is listed. */
const property = (context: Context, no: string): object => {
  const found = context.world.byNumber.get(no);
  // A talk outlives its property: an unknown number still gives an entry, with an empty `img` that
  // can be read without a test.
  if (!found) return { cd: no, img: {} };
  const texts = textsOf(found);
  const { front, plan } = listPictures(found, context.origin);
  return {
    cd: no,
    ...(isListed(context, found) && { art: '01', item: 'kr' }),
    name: texts.title,
    price: texts.rent,
    kanrihi: texts.fee,
    kakaku_hihyo_fl: found.room.special.moneyWithheld ? '1' : '0',
    tate_ms: texts.area,
    kai: texts.floor,
    madori: texts.layout,
    img: {
      ...(plan && { mdr: { url: plan, caption: '間取り' } }),
      ...(front && { shashin: { url: front, caption: '外観' } }),
    },
  };
};

/**
 * The room must hold at least one message. The unread count leaves out the reader's own messages,
 * while `talk_msg_unread_flg` follows the last message, whoever sent it.
 */
const latest = (room: TalkRoom, reader: string) => {
  const last = room.messages[room.messages.length - 1];
  const unread = room.messages.filter(({ sender, read }) => sender !== reader && !read).length;
  return {
    create_room_datetime: japaneseTime(room.at),
    create_room_uuid: room.creator,
    talk_unread_count: String(unread),
    talk_msg_latest: last.text,
    talk_msg_latest_id: last.id,
    talk_msg_latest_type: last.type,
    talk_senddatetime: japaneseTime(last.at),
    talk_msg_unread_flg: last.read ? '0' : '1',
    sender_uuid: last.sender,
  };
};

export const talkServices: Services = {
  getTalkStatusService: (_call, { state }) =>
    dataReply({ status: state.maintenance ? '0' : '1' }, '200'),

  getTalkShareListService: (call, context) => {
    const lastId = ({ messages }: TalkRoom) => Number(messages[messages.length - 1].id);
    const lastAt = ({ messages }: TalkRoom) => messages[messages.length - 1].at;
    // Newest talk first; equal times are settled by the higher message id, compared as a number so
    // that 10 comes after 9. `filter` makes a new array, so the sort does not reorder the state.
    const rooms = context.state.talks
      .filter(({ coupleId }) => coupleId === call.get('COUPLE_ID'))
      .sort((a, b) => lastAt(b) - lastAt(a) || lastId(b) - lastId(a));
    const bukken_list = rooms.map((room) => ({
      bukken: { ...property(context, room.propertyNo), ...latest(room, call.get('UUID')) },
    }));
    return dataReply({ bukken_count: String(rooms.length), bukken_list }, '200');
  },

  getTalkMessageService: (call, { state }) => {
    const messages = findRoom(state, call.get('COUPLE_ID'), call.get('BUKKEN_NO'))?.messages ?? [];
    // An empty or unknown id gives -1, which means starting from the newest message.
    const offset = messages.findIndex(({ id }) => id === call.get('OFFSET'));
    const before = offset < 0 ? messages : messages.slice(0, offset);
    // Takes the last messages before the offset, still oldest first. With 120 messages, an offset
    // at index 70 and no limit, these are the indexes 20 to 69. An offset at the first message
    // leaves an empty list, while `message_count` remains the total.
    const message_list = before
      .slice(-(Number(call.get('LIMIT')) || pageLength))
      .map((message) => ({
        message_id: message.id,
        send_date: japaneseTime(message.at),
        sender_uuid: message.sender,
        message_type: message.type,
        status: message.read ? '1' : '0',
        message: message.text,
      }));
    return dataReply({ message_count: messages.length, message_list }, '200');
  },

  checkTalkPropertyService: (call, { state }) => {
    // The answer lies in the length of the list: one element if the talk exists, none if not.
    const room = findRoom(state, call.get('COUPLE_ID'), call.get('BUKKEN_NO'));
    return dataReply({ resultList: room ? [{ result: true }] : [] }, '200');
  },
};

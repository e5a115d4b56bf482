/** The partners' talk about one property. `id` and `propertyId` are its number. */
export interface TalkRoom {
  id: string;
  propertyId: string;
  /** Milliseconds; 0 until the server has told of the room. */
  creationDate: number;
  starterId: string;
  /** Messages of the partner that the user has not read. */
  unreadCount: number;
  propertyExists?: boolean;
  charges?: string;
  superficy?: string;
  floor?: string;
  layout?: string;
  name?: string;
  rent?: string;
  layoutImg?: TalkImage;
  photoImg?: TalkImage;
  /** Whether the rent may be shown. */
  showRent?: boolean;
  /** All messages of the room, held or not. */
  count: number;
  /** The held ones, oldest first. */
  messages: TalkMessage[];
}

export interface TalkImage {
  src: string;
  caption: string;
}

export interface TalkMessage {
  id: string;
  /** Milliseconds. */
  date: number;
  sender: string;
  /** "01" text, "02" picture, "03" announcement. */
  type: string;
  sent: boolean;
  /** Whether the receiver has read it. */
  read: boolean;
  data: string;
}

/** What the partners have talked about. */
export interface TalkShareList {
  bukken_count: string;
  bukken_list: { bukken: TalkShareItem }[];
}

/** A property with its latest message. Of listings that have ended `art` and `item` are empty. */
export interface TalkShareItem extends Record<
  | 'cd'
  | 'art'
  | 'item'
  | 'name'
  | 'price'
  | 'kanrihi'
  | 'kakaku_hihyo_fl'
  | 'tate_ms'
  | 'kai'
  | 'madori'
  | 'create_room_datetime'
  | 'create_room_uuid'
  | 'talk_unread_count'
  | 'talk_msg_latest'
  | 'talk_msg_latest_id'
  | 'talk_msg_latest_type'
  | 'talk_senddatetime'
  | 'talk_msg_unread_flg'
  | 'sender_uuid',
  string
> {
  img: { mdr?: TalkPicture; shashin?: TalkPicture };
}

export interface TalkPicture {
  url: string;
  caption: string;
}

export interface TalkMessageList {
  /** All messages of the room, held or not. */
  message_count: number;
  message_list: TalkMessageEntry[];
}

/** `status` "1" means that the receiver has read it. */
export type TalkMessageEntry = Record<
  'message_id' | 'send_date' | 'sender_uuid' | 'message_type' | 'status' | 'message',
  string
>;

/** What the talk server sends. Anything but 200 in `status` speaks of the talk as a whole. */
export interface TalkWsFrame {
  status: number;
  data?: TalkWsResponse;
}

export interface TalkWsResponse {
  id: string;
  propertyNo: string;
  message: string;
  /** Milliseconds. */
  createDatetime: number;
  read: boolean;
  /** "01" text, "02" picture, "03" announcement. */
  type: string;
  senderUid: string;
}

/** A message of the user's own. */
export interface TalkWsRequest {
  propertyNo: string;
  uid: string;
  type: string;
  message: string;
}

/** A message that the user has read. */
export interface TalkWsUpdateRequest {
  id: string;
  /** The reader. */
  uUid: string;
  senderUuid: string;
  type: string;
  message: string;
  propertyNo: string;
  createDatetime: number;
}

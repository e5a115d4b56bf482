import type { TalkRoom } from '@app/core/model/talk';
import type { RoomSummary } from '@app/features/rooms/room-summary';

export type TalkRoomSummary = Pick<
  RoomSummary,
  'name' | 'photo' | 'price' | 'kanrihi' | 'madori' | 'tateMs' | 'floor'
>;

/** What the talk knows of its property; of an ended listing it may be little. */
export const fromTalkRoom = (room: TalkRoom): TalkRoomSummary => ({
  name: room.name ?? '',
  photo: room.photoImg?.src ?? '',
  price: room.showRent === false ? '要確認' : (room.rent ?? ''),
  kanrihi: room.charges ?? '',
  madori: room.layout ?? '',
  tateMs: room.superficy ?? '',
  floor: room.floor ?? '',
});

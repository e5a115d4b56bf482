import type { FavoriteBukkenItem } from '@app/core/model/favourites';
import { fromFavourite, type RoomSummary } from '@app/features/rooms/room-summary';

/** A favourite as the list shows it. */
export interface FavouriteCard extends RoomSummary {
  /** The listing has ended; what is left is what the phone remembers. */
  isEnded: boolean;
  /** Whether the plan gives no match degree, as far as is known. */
  isUnrated: boolean;
  staffName: string;
  staffPicture: string;
  canCall: boolean;
  canMail: boolean;
  /** What has changed about the listing, and when it closes. */
  notices: readonly string[];
}

/** What the flags of a changed listing stand for. */
const changes = [
  ['koutu_flag', '交通'],
  ['chinryo_kakaku_flag', '賃料'],
  ['kanrihi_flag', '管理費'],
  ['siki_flag', '敷金'],
  ['rei_flag', '礼金'],
  ['mdr_flag', '間取り'],
  ['ms_kenchiku_ms_flag', '専有面積'],
  ['chiku_nen_flag', '築年数'],
  ['syz_flag', '所在地'],
] as const;

const namesOfChanges = (room: FavoriteBukkenItem): string =>
  changes
    .filter(([flag]) => room[flag] === '1')
    .map(([, name]) => name)
    .join('、');

const ended: Partial<FavouriteCard> = {
  photo: '',
  floorPlan: '',
  price: '-----',
  kanrihi: '-',
  rate: null,
  partnerRate: null,
  isNew: false,
  appeals: [],
  notices: [],
};

export const createFavouriteCard = (room: FavoriteBukkenItem): FavouriteCard => ({
  ...fromFavourite(room),
  price: room.price,
  isEnded: !!room.drop_flg,
  isUnrated: !!room.drop_flg || room.concordanceRate === null,
  staffName: room.staff_name,
  staffPicture: room.staff_img,
  canCall: room.freedialFlg === '1',
  canMail: !!room.ryutsuToiawaseUrl,
  notices: [
    ...(room.update_flg === '1' ? [`${namesOfChanges(room)}が更新されました。`] : []),
    ...(room.manryo_flg === '1' ? [`受付終了予定日：${room.manryo_date}`] : []),
  ],
  ...(room.drop_flg && ended),
});

import type { BusAccess, DetailImage, PropertyDetailReply } from '@app/core/model/properties';
import type { BusInfo, NearbyPlace, TenpoInfo } from '@app/core/model/property-detail';

/** Stands where the agent says nothing. */
export const noText = '－';

const lineBreak = ' <br />';

/** The texts that say something, one below the other, as rich text. */
export const joinLines = (...lines: string[]): string => lines.filter(Boolean).join(lineBreak);

export const processPrice = (reply: PropertyDetailReply, key: keyof PropertyDetailReply): string =>
  reply.KAKAKU_HIHYO_FL === '1' ? '要確認' : String(reply[key] || noText);

/** The ways to the stations. A bus that follows the station has a line of its own. */
export const processAccess = (...accesses: string[]): string =>
  joinLines(
    ...accesses.map((access) => {
      const bus = access.indexOf('バス');
      return bus < 2 ? access : access.slice(0, bus - 1) + lineBreak + access.slice(bus - 1);
    }),
  );

export const processBus = (bus: BusAccess | undefined): BusInfo | null =>
  bus ? { busRideTime: bus.BUS_RIDE_TIME, walkingTime: bus.WALKING_TIME } : null;

export const processNotes = (
  { BIKO }: PropertyDetailReply['BIKO_LIST'],
  furtherNote: string,
): string[] => {
  const list = [...BIKO, furtherNote].filter(Boolean);
  return list.length ? list : [noText];
};

const photo = (number: number | '') => [`SHASHIN${number}`, `SHASHIN_SETUMEI${number}`];
/** Each picture with its words: the front first, then the floor plan, then the other photos. */
const pictures = [
  photo(''),
  ['MDR', 'MDR_SETUMEI'],
  ...Array.from({ length: 14 }, (_, index) => photo(index + 2)),
];

export const processImg = (images: PropertyDetailReply['IMG']): DetailImage[] =>
  pictures.flatMap(([url, description]) =>
    images[url] ? [{ imgUrl: images[url], imgDescription: images[description] ?? '' }] : [],
  );

export const processNearbyPlace = (
  places: PropertyDetailReply['CIRCUMFERENCE_INSTITUTION_LIST'],
): NearbyPlace[] =>
  places.map(({ CIRCUMFERENCE_INSTITUTION: place }) => ({
    circumferenceInstitution: {
      institutionName: place.INSTITUTION_NAME,
      distance: place.DISTANCE,
      imgUrl: place.IMG_URL,
    },
  }));

/** Works on the building. */
export const processRecords = (records: string[]): string[] =>
  records.length ? records : [noText];

export const processTenpo = (shop: PropertyDetailReply['TENPO']): TenpoInfo => ({
  tenpoCode: shop.TENPO_CODE,
  tenpoKaiNo: shop.TENPO_KAI_NO,
  tenpoName: shop.TENPO_NAME,
  tenpoTel: shop.TENPO_TEL,
  tenpoMenkyo: shop.TENPO_MENKYO,
  tenpoShozai: shop.TENPO_SHOZAI,
  tenpoKoutuu: shop.TENPO_KOUTUU,
  tempoKoukai: shop.TEMPO_KOUKAI,
  ryutsuToiawaseUrl: shop.RYUTSU_TOIAWASE_URL,
  torihikitaiyou: shop.TORIHIKITAIYOU,
  syozkNm: shop.SYOZK_NM,
  freedialFlg: shop.FREEDIAL_FLG,
  teikyubiAll: joinLines(shop.TEIKYUBI, shop.TEIKYUBI2),
  eigyoTimeAll: joinLines(shop.EIGYO_TIME, shop.EIGYO_TIME2),
});

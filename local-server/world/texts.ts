/*
 * Puts the facts of a property into the Japanese words that screens show. `textsOf` gathers them
 * in one object, with help from small formatters and the code lists of the app, while
 * `preferenceText` answers for a single preference code. All of it is worked out from the property
 * alone.
 */
import {
  type CodedChoice,
  madoriCodes,
  shumokuCodes,
  tatekouzouCodes,
} from '../../src/app/core/constants/condition-codes';
import { accessesOf, wayOf } from './access';
import type { Property } from './world';

/**
 * The code must be in the list; an unknown one throws here.
 */
const nameOf = (choices: readonly CodedChoice[], code: string) =>
  choices.find((choice) => choice.code === code)!.name;

const thousands = new Intl.NumberFormat('ja-JP');
/**
 * Zero reads as "none" instead of an amount: 5000 gives 5,000円, 0 gives なし.
 */
const fee = (yen: number) => (yen ? `${thousands.format(yen)}円` : 'なし');
const months = (count: number) => (count ? `${count}ヶ月` : 'なし');

const appealsOf = ({ room, building, byBus }: Property): string[] => {
  const appeals = [
    !byBus && building.walk <= 5 ? '駅近です' : '',
    room.direction === '南' ? '日当たり良好' : '',
    building.years === 0 ? '新築です' : '',
  ].filter(Boolean);
  // The list is never empty: a flat without any of the three merits gets a general one.
  return appeals.length ? appeals : ['おすすめです'];
};

/** The facts of a flat as every screen reads them; services only give them their own names. */
export const textsOf = (property: Property) => {
  const { room, building } = property;
  // Only the first access is told. With a ride, `walk` gives the whole way, since the minutes on
  // foot alone would mislead.
  const [access] = accessesOf(property);
  return {
    title: `${building.name} ${room.door}`,
    rent: `${room.rent / 10_000}万円`,
    fee: fee(room.fee),
    deposit: months(room.deposit),
    keyMoney: months(room.keyMoney),
    layout: nameOf(madoriCodes, room.layout),
    area: `${room.area}㎡`,
    floor: `${room.floor}階`,
    storeys: `${building.floors}階建`,
    age: building.years ? `築${building.years}年` : '新築',
    access: `${access.line}/${access.place.name}駅 ${wayOf(access)}`,
    walk: access.ride ? wayOf(access) : `${access.walk}分`,
    kind: nameOf(shumokuCodes, building.kind),
    structure: nameOf(tatekouzouCodes, building.structure),
    isNew: room.listedDaysAgo <= 3 ? '1' : '0',
    appeals: appealsOf(property),
  };
};

const nearby = ['O39', 'O40', 'O41'];
const negotiable = ['C08', 'C09', 'C32'];

/** What a flat has to say to a preference, whether it meets it or not. */
export const preferenceText = ({ room }: Property, code: string): string => {
  // P02 and D14 are answered with the floor or direction itself, so `isMet` counts only for the
  // codes after them.
  const isMet = room.preferences.has(code);
  if (code === 'P02') return `${room.floor}階`;
  if (code === 'D14') return room.direction;
  if (nearby.includes(code)) return isMet ? '近隣にある' : '近隣にない';
  if (negotiable.includes(code)) return isMet ? '可能' : '不可';
  return isMet ? 'あり' : 'なし';
};

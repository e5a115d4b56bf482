import { feeIncludedCode, kodawariList, type PreferenceCode } from './condition-codes';

/** A row of the table that compares favourites; `cd` is what the user hides it by. */
export interface ComparisonRow {
  readonly id: number;
  readonly cd: string;
  readonly name: string;
}

const row = (id: number, cd: string, name: string): ComparisonRow => ({ id, cd, name });

const need = 2;
const possible = 1;
const either = 0;

export const PlanConditionConstants = {
  /** How much a preference matters: required, if possible, not at all. */
  need,
  possible,
  either,
  /** The choices that a preference offers. */
  modifiers: [
    { value: need, label: '必要' },
    { value: possible, label: 'できれば' },
    { value: either, label: 'こだわらない' },
  ],
  /** How far the next supermarket may be, in metres. Each distance is a preference of its own. */
  supermarketData: [
    { value: 400, name: '近隣にある（400m以内）' },
    { value: 800, name: '近隣にある（800m以内）' },
    { value: null, name: 'こだわらない' },
  ],
  convenienceData: [
    { value: 400, name: '近隣にある（400m以内）' },
    { value: null, name: 'こだわらない' },
  ],
  /** What a property makes of a preference. */
  comparisonRollNo: {
    either: 0,
    needExist: 1,
    needNon: 2,
    possibleExist: 3,
    possibleNon: 4,
  },
  /** The two limits of the floor area share a number and a label. */
  requestKensakuList: [
    row(1, 'MADORI', '間取り'),
    row(2, 'EKITOHO', '駅徒歩'),
    row(3, 'CHIKUNENSU', '築年数'),
    row(4, 'MENSEKIFROM', '建物面積'),
    row(4, 'MENSEKITO', '建物面積'),
    row(5, 'SHUMOKU', '建物種別'),
    row(6, 'TATEKOUZOU', '構造'),
    row(7, feeIncludedCode, '管理費等含む'),
  ],
  /** The distance to a shop is left out of the label. */
  requestKodawariList: kodawariList.map(({ code, name }, index) =>
    row(index + 1, code, name.replace(/\(\d+m以内\)$/, '')),
  ),
} as const;

/** Names for the codes of preferences. */
export const KodawariCodes = {
  SUPERMARK_400: 'O39',
  SUPERMARK_800: 'O41',
  CONVENIENCE_STORE_400: 'O40',
  BATHROOM_AND_TOILET: 'B01',
  BIDET_TOILET: 'B06',
  WASHSTAND: 'B15',
  WASHING_MACHINE_AREA: 'E23',
  BATHROOM_DRYER: 'B03',
  TWO_GAS_STOVE: 'K18',
  ABOVE_SECOND_FLOOR: 'P02',
  AUTOMATIC_LOCK: 'S01',
  MONITOR_INTERCOM: 'S02',
  CITY_GAS: 'O25',
  WOODEN_FLOOR: 'O03',
  AIR_CONDITIONING: 'A01',
  STORAGE_SPACE_ALL: 'I14',
  INTERNET: 'T11',
  DELIVERY_BOX: 'S03',
  HOUSE_FACING_SOUTH: 'D14',
  PET_NEGOTIABLE: 'C08',
  MUSICAL_INSTRUMENT_NEGOTIABLE: 'C09',
  THROW_GARBAGES_ANYTIME: 'C32',
  BICYCLE_PARKING: 'O23',
  MOTORCYCLE_PARKING: 'O51',
  PARKING_LOT: 'O20',
} as const satisfies Record<string, PreferenceCode>;

/** The words and icons with which a property's detail answers the plan's preferences. */
export const ComparisonConstants = {
  IS_AROUND_HERE: '近隣にある',
  IS_NOT_AROUND_HERE: '近隣にない',
  AVAILABLE: 'あり',
  NOT_AVAILABLE: 'なし',
  POSSIBILITY: '可能',
  IMPOSSIBILITY: '不可',
  /** Has what the plan asks or wishes for. */
  RESULT_ICON_CIRCLE: '1',
  /** Lacks what the plan wishes for. */
  RESULT_ICON_TRIANGLE: '2',
  /** Lacks what the plan asks for. */
  RESULT_ICON_CROSS: '3',
  /** The plan has no preference. */
  RESULT_ICON_HYPHEN: '4',
} as const;

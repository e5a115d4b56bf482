import {
  kodawariList,
  type PreferenceCode,
  type PreferenceRowCode,
} from '@app/core/constants/condition-codes';
import type { IconName } from '@app/shared/ui/icons/icons';

/** The sections of the plan's condition screen, under which the other screens list them too. */
export const preferenceSections = {
  bath: 'バス・トイレ・キッチン',
  security: 'セキュリティ',
  equipment: '設備・機能',
  character: '特徴',
} as const;

interface PreferenceFacts {
  /** Where it stands on the screens. The distances to shops stand apart from the others. */
  section: 'shops' | keyof typeof preferenceSections;
  /** On narrow screens each part has a line. */
  title: readonly string[];
  /** The same in the small tiles of a room's comparison. */
  tile: readonly string[];
  /** Whether a tile is too narrow for it in letters of the usual size. */
  hasSmallTile: boolean;
  icon: IconName;
  /** How a property's page says whether it has this. */
  answer: 'near' | 'presence' | 'negotiable' | 'floor' | 'direction';
  /** Under what the web analytics count how much it matters. Shops have two of their own. */
  dimension: `dimension${number}` | null;
}

/** All that is particular to one preference, but for its explanation (`plan-help.ts`). */
const facts: Readonly<Record<PreferenceRowCode, PreferenceFacts>> = {
  O39: {
    section: 'shops',
    title: ['スーパーから', 'の近さ'],
    tile: ['スーパー', 'からの近さ'],
    hasSmallTile: true,
    icon: 'cart',
    answer: 'near',
    dimension: null,
  },
  O40: {
    section: 'shops',
    title: ['コンビニから', 'の近さ'],
    tile: ['コンビニ', 'からの近さ'],
    hasSmallTile: true,
    icon: 'storefront',
    answer: 'near',
    dimension: null,
  },
  B01: {
    section: 'bath',
    title: ['バス・トイレ別'],
    tile: ['バス・', 'トイレ別'],
    hasSmallTile: true,
    icon: 'bath',
    answer: 'presence',
    dimension: 'dimension19',
  },
  B06: {
    section: 'bath',
    title: ['温水洗浄', '便座'],
    tile: ['温水洗浄', '便座'],
    hasSmallTile: true,
    icon: 'toilet',
    answer: 'presence',
    dimension: 'dimension30',
  },
  B15: {
    section: 'bath',
    title: ['洗面所独立'],
    tile: ['洗面所独立'],
    hasSmallTile: true,
    icon: 'faucet',
    answer: 'presence',
    dimension: 'dimension26',
  },
  E23: {
    section: 'bath',
    title: ['室内洗濯機', '置き場'],
    tile: ['室内洗濯機', '置き場'],
    hasSmallTile: true,
    icon: 'water',
    answer: 'presence',
    dimension: 'dimension21',
  },
  B03: {
    section: 'bath',
    title: ['浴室乾燥機'],
    tile: ['浴室乾燥機'],
    hasSmallTile: true,
    icon: 'wind',
    answer: 'presence',
    dimension: 'dimension31',
  },
  K18: {
    section: 'bath',
    title: ['2口以上', 'コンロ'],
    tile: ['2口以上', 'コンロ'],
    hasSmallTile: true,
    icon: 'stove',
    answer: 'presence',
    dimension: 'dimension27',
  },
  P02: {
    section: 'security',
    title: ['2階以上'],
    tile: ['2階以上'],
    hasSmallTile: true,
    icon: 'building',
    answer: 'floor',
    dimension: 'dimension20',
  },
  S01: {
    section: 'security',
    title: ['オートロック'],
    tile: ['オート', 'ロック'],
    hasSmallTile: true,
    icon: 'lock',
    answer: 'presence',
    dimension: 'dimension24',
  },
  S02: {
    section: 'security',
    title: ['モニタ付', 'インターホン'],
    tile: ['モニタ付イ', 'ンターホン'],
    hasSmallTile: true,
    icon: 'intercom',
    answer: 'presence',
    dimension: 'dimension25',
  },
  O25: {
    section: 'equipment',
    title: ['都市ガス'],
    tile: ['都市ガス'],
    hasSmallTile: false,
    icon: 'flame',
    answer: 'presence',
    dimension: 'dimension54',
  },
  O03: {
    section: 'equipment',
    title: ['フローリング'],
    tile: ['フローリ', 'ング'],
    hasSmallTile: true,
    icon: 'boards',
    answer: 'presence',
    dimension: 'dimension23',
  },
  A01: {
    section: 'equipment',
    title: ['エアコン'],
    tile: ['エアコン'],
    hasSmallTile: false,
    icon: 'snow',
    answer: 'presence',
    dimension: 'dimension34',
  },
  I14: {
    section: 'equipment',
    title: ['収納スペース'],
    tile: ['収納スペー', 'ス'],
    hasSmallTile: true,
    icon: 'storage',
    answer: 'presence',
    dimension: 'dimension22',
  },
  T11: {
    section: 'equipment',
    title: ['インターネット', '無料'],
    tile: ['インター', 'ネット無料'],
    hasSmallTile: true,
    icon: 'wifi',
    answer: 'presence',
    dimension: 'dimension28',
  },
  S03: {
    section: 'equipment',
    title: ['宅配ボックス'],
    tile: ['宅配ボック', 'ス'],
    hasSmallTile: true,
    icon: 'parcel',
    answer: 'presence',
    dimension: 'dimension35',
  },
  D14: {
    section: 'character',
    title: ['南向き'],
    tile: ['南向き'],
    hasSmallTile: false,
    icon: 'sun',
    answer: 'direction',
    dimension: 'dimension29',
  },
  C08: {
    section: 'character',
    title: ['ペット相談'],
    tile: ['ペット相談'],
    hasSmallTile: true,
    icon: 'paw',
    answer: 'negotiable',
    dimension: 'dimension55',
  },
  C09: {
    section: 'character',
    title: ['楽器相談'],
    tile: ['楽器相談'],
    hasSmallTile: false,
    icon: 'note',
    answer: 'negotiable',
    dimension: 'dimension36',
  },
  C32: {
    section: 'character',
    title: ['常時ゴミ出し', '可能'],
    tile: ['常時ゴミ', '出し可能'],
    hasSmallTile: true,
    icon: 'bin',
    answer: 'negotiable',
    dimension: 'dimension56',
  },
  O23: {
    section: 'character',
    title: ['駐輪場'],
    tile: ['駐輪場'],
    hasSmallTile: false,
    icon: 'bicycle',
    answer: 'presence',
    dimension: 'dimension32',
  },
  O51: {
    section: 'character',
    title: ['バイク置き場'],
    tile: ['バイク', '置き場'],
    hasSmallTile: true,
    icon: 'motorcycle',
    answer: 'presence',
    dimension: 'dimension33',
  },
  O20: {
    section: 'character',
    title: ['駐車場', '（近隣含む）'],
    tile: ['駐車場', '（近隣含む）'],
    hasSmallTile: true,
    icon: 'car',
    answer: 'presence',
    dimension: 'dimension57',
  },
};

export interface Preference extends PreferenceFacts {
  readonly code: PreferenceRowCode;
}

const hasRow = (code: PreferenceCode): code is PreferenceRowCode => code in facts;

/** What users say about a room beyond the basic conditions, in the order of every screen. */
export const preferences: readonly Preference[] = kodawariList
  .map(({ code }) => code)
  .filter(hasRow)
  .map((code) => ({ code, ...facts[code] }));

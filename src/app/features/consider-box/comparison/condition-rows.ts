import { KodawariCodes as kodawari } from '@app/core/constants/plan-condition';

export type ConditionBlockKind = 'base' | 'kodawari';

/** A row of the table: how a favourite meets one condition of the plan. */
export interface ConditionRow {
  /** What the row is hidden by. */
  code: string;
  /** Each part has a line of its own. */
  label: readonly string[];
  /** The favourite's entry for it. */
  entry: string;
}

export interface ConditionGroup {
  title?: readonly string[];
  rows: readonly ConditionRow[];
}

export interface ConditionBlock {
  kind: ConditionBlockKind;
  title: string;
  groups: readonly ConditionGroup[];
}

const basic = (code: string, label: string, entry = code): ConditionRow => ({
  code,
  label: [label],
  entry,
});
const preference = (code: string, ...label: string[]): ConditionRow => ({
  code,
  label,
  entry: code,
});

export const conditionBlocks: readonly ConditionBlock[] = [
  {
    kind: 'base',
    title: '基本条件',
    groups: [
      {
        rows: [
          basic('MADORI', '間取り'),
          basic('EKITOHO', '駅徒歩'),
          basic('CHIKUNENSU', '築年数'),
          basic('MENSEKIFROM', '部屋の広さ', 'MENSEKI'),
          basic('SHUMOKU', '建物種別'),
          basic('TATEKOUZOU', '構造', 'STRUCTURE'),
        ],
      },
    ],
  },
  {
    kind: 'kodawari',
    title: '詳細条件',
    groups: [
      {
        rows: [
          preference(kodawari.SUPERMARK_400, 'スーパーから', 'の近さ'),
          preference(kodawari.CONVENIENCE_STORE_400, 'コンビニから', 'の近さ'),
        ],
      },
      {
        title: ['バス・トイレ・', 'キッチン'],
        rows: [
          preference(kodawari.BATHROOM_AND_TOILET, 'バス・トイレ別'),
          preference(kodawari.BIDET_TOILET, '温水洗浄便座'),
          preference(kodawari.WASHSTAND, '洗面所独立'),
          preference(kodawari.WASHING_MACHINE_AREA, '室内洗濯機置き場'),
          preference(kodawari.BATHROOM_DRYER, '浴室乾燥機'),
          preference(kodawari.TWO_GAS_STOVE, '2口以上コンロ'),
        ],
      },
      {
        title: ['セキュリティ'],
        rows: [
          preference(kodawari.ABOVE_SECOND_FLOOR, '2階以上'),
          preference(kodawari.AUTOMATIC_LOCK, 'オートロック'),
          preference(kodawari.MONITOR_INTERCOM, 'モニタ付インターホン'),
        ],
      },
      {
        title: ['設備・機能'],
        rows: [
          preference(kodawari.CITY_GAS, '都市ガス'),
          preference(kodawari.WOODEN_FLOOR, 'フローリング'),
          preference(kodawari.AIR_CONDITIONING, 'エアコン'),
          preference(kodawari.STORAGE_SPACE_ALL, '収納スペース'),
          preference(kodawari.INTERNET, 'インターネット無料'),
          preference(kodawari.DELIVERY_BOX, '宅配ボックス'),
        ],
      },
      {
        title: ['特徴'],
        rows: [
          preference(kodawari.HOUSE_FACING_SOUTH, '南向き'),
          preference(kodawari.PET_NEGOTIABLE, 'ペット相談'),
          preference(kodawari.MUSICAL_INSTRUMENT_NEGOTIABLE, '楽器相談'),
          preference(kodawari.THROW_GARBAGES_ANYTIME, '常時ゴミ出し', '可能'),
          preference(kodawari.BICYCLE_PARKING, '駐輪場'),
          preference(kodawari.MOTORCYCLE_PARKING, 'バイク置き場'),
          preference(kodawari.PARKING_LOT, '駐車場', '（近隣含む）'),
        ],
      },
    ],
  },
];

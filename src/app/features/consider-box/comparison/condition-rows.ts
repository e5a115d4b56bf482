import { preferenceGroups } from '@app/features/plan/preferences';
import { type Preference, preferences } from '@app/features/rooms/preferences';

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
  title?: string;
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
const preference = ({ code, title }: Preference): ConditionRow => ({
  code,
  label: title,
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
        rows: preferences.filter(({ section }) => section === 'shops').map(preference),
      },
      ...preferenceGroups.map(({ title, preferences }) => ({
        title,
        rows: preferences.map(preference),
      })),
    ],
  },
];

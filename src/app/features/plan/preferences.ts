import type { SearchPlan } from '@app/core/model/search-plan';
import { UpdateSelectSearchKodawari } from '@app/state/app-search/app-search.actions';

/** One of the preferences that a user rates by how much it matters. */
export interface Preference {
  readonly code: string;
  /** Groups its choices on screen. */
  readonly name: string;
  /** On narrow screens each part has a line. */
  readonly title: readonly string[];
}

export interface PreferenceGroup {
  readonly title: string;
  readonly preferences: readonly Preference[];
}

const preference = (code: string, name: string, ...title: string[]): Preference => ({
  code,
  name,
  title,
});

/** In the order of the plan's own list, which starts with the distances to shops. */
export const preferenceGroups: readonly PreferenceGroup[] = [
  {
    title: 'バス・トイレ・キッチン',
    preferences: [
      preference('B01', 'bath', 'バス・トイレ別'),
      preference('B06', 'washlet', '温水洗浄', '便座'),
      preference('B15', 'washBasin', '洗面所独立'),
      preference('E23', 'indoorWashingMachine', '室内洗濯機', '置き場'),
      preference('B03', 'dry', '浴室乾燥機'),
      preference('K18', 'stove', '2口以上', 'コンロ'),
    ],
  },
  {
    title: 'セキュリティ',
    preferences: [
      preference('P02', 'floor', '2階以上'),
      preference('S01', 'lock', 'オートロック'),
      preference('S02', 'monitor', 'モニタ付', 'インターホン'),
    ],
  },
  {
    title: '設備・機能',
    preferences: [
      preference('O25', 'gas', '都市ガス'),
      preference('O03', 'flooring', 'フローリング'),
      preference('A01', 'air', 'エアコン'),
      preference('I14', 'storageSpace', '収納スペース'),
      preference('T11', 'internet', 'インターネット', '無料'),
      preference('S03', 'box', '宅配ボックス'),
    ],
  },
  {
    title: '特徴',
    preferences: [
      preference('D14', 'south', '南向き'),
      preference('C08', 'pet', 'ペット相談'),
      preference('C09', 'music', '楽器相談'),
      preference('C32', 'trash', '常時ゴミ出し', '可能'),
      preference('O23', 'bicycle', '駐輪場'),
      preference('O51', 'bike', 'バイク置き場'),
      preference('O20', 'car', '駐車場', '（近隣含む）'),
    ],
  },
];

/** How much a preference matters in a plan. */
export const preferenceLevel = (plan: SearchPlan, code: string): number =>
  plan.joken?.[1].find(({ CD }) => CD[0] === code)?.SELECTED ?? 0;

/** The action that gives a preference another level. */
export const selectPreference = (plan: SearchPlan, code: string, select: number) => {
  const index = plan.joken![1].findIndex(({ CD }) => CD[0] === code);
  return UpdateSelectSearchKodawari({ payload: { index, select } });
};

/** One of the preferences that a user rates by how much it matters. */
export interface Preference {
  readonly code: string;
  /** Where there is little room, it breaks between its parts. */
  readonly title: readonly string[];
}

export interface PreferenceGroup {
  readonly title: string;
  readonly preferences: readonly Preference[];
}

const preference = (code: string, ...title: string[]): Preference => ({ code, title });

/** In the order of the plan's own list, which starts with the distances to shops. */
export const preferenceGroups: readonly PreferenceGroup[] = [
  {
    title: 'バス・トイレ・キッチン',
    preferences: [
      preference('B01', 'バス・トイレ別'),
      preference('B06', '温水洗浄', '便座'),
      preference('B15', '洗面所独立'),
      preference('E23', '室内洗濯機', '置き場'),
      preference('B03', '浴室乾燥機'),
      preference('K18', '2口以上', 'コンロ'),
    ],
  },
  {
    title: 'セキュリティ',
    preferences: [
      preference('P02', '2階以上'),
      preference('S01', 'オートロック'),
      preference('S02', 'モニタ付インターホン'),
    ],
  },
  {
    title: '設備・機能',
    preferences: [
      preference('O25', '都市ガス'),
      preference('O03', 'フローリング'),
      preference('A01', 'エアコン'),
      preference('I14', '収納スペース'),
      preference('T11', 'インターネット無料'),
      preference('S03', '宅配ボックス'),
    ],
  },
  {
    title: '特徴',
    preferences: [
      preference('D14', '南向き'),
      preference('C08', 'ペット相談'),
      preference('C09', '楽器相談'),
      preference('C32', '常時ゴミ出し可能'),
      preference('O23', '駐輪場'),
      preference('O51', 'バイク置き場'),
      preference('O20', '駐車場（近隣含む）'),
    ],
  },
];

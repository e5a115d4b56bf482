import { KodawariCodes as kodawari } from '@app/core/constants/plan-condition';

/** A condition as its tile shows it: each part of the label has a line of its own. */
export interface ComparisonTile {
  code: string;
  label: readonly string[];
  isSmall: boolean;
}

const large = (code: string, label: string): ComparisonTile => ({
  code,
  label: [label],
  isSmall: false,
});
const small = (code: string, ...label: string[]): ComparisonTile => ({
  code,
  label,
  isSmall: true,
});

export const comparisonTiles: readonly ComparisonTile[] = [
  large('MADORI', '間取り'),
  large('EKITOHO', '駅徒歩'),
  large('CHIKUNENSU', '築年数'),
  small('MENSEKI', '部屋', 'の広さ'),
  large('SHUMOKU', '建物種別'),
  large('TATEKOUZOU', '構造'),
  small(kodawari.SUPERMARK_400, 'スーパー', 'からの近さ'),
  small(kodawari.CONVENIENCE_STORE_400, 'コンビニ', 'からの近さ'),
  small(kodawari.BATHROOM_AND_TOILET, 'バス・', 'トイレ別'),
  small(kodawari.BIDET_TOILET, '温水洗浄', '便座'),
  small(kodawari.WASHSTAND, '洗面所独立'),
  small(kodawari.WASHING_MACHINE_AREA, '室内洗濯機', '置き場'),
  small(kodawari.BATHROOM_DRYER, '浴室乾燥機'),
  small(kodawari.TWO_GAS_STOVE, '2口以上', 'コンロ'),
  small(kodawari.ABOVE_SECOND_FLOOR, '2階以上'),
  small(kodawari.AUTOMATIC_LOCK, 'オート', 'ロック'),
  small(kodawari.MONITOR_INTERCOM, 'モニタ付イ', 'ンターホン'),
  large(kodawari.CITY_GAS, '都市ガス'),
  small(kodawari.WOODEN_FLOOR, 'フローリ', 'ング'),
  large(kodawari.AIR_CONDITIONING, 'エアコン'),
  small(kodawari.STORAGE_SPACE_ALL, '収納スペー', 'ス'),
  small(kodawari.INTERNET, 'インター', 'ネット無料'),
  small(kodawari.DELIVERY_BOX, '宅配ボック', 'ス'),
  large(kodawari.HOUSE_FACING_SOUTH, '南向き'),
  small(kodawari.PET_NEGOTIABLE, 'ペット相談'),
  large(kodawari.MUSICAL_INSTRUMENT_NEGOTIABLE, '楽器相談'),
  small(kodawari.THROW_GARBAGES_ANYTIME, '常時ゴミ', '出し可能'),
  large(kodawari.BICYCLE_PARKING, '駐輪場'),
  small(kodawari.MOTORCYCLE_PARKING, 'バイク', '置き場'),
  small(kodawari.PARKING_LOT, '駐車場', '（近隣含む）'),
];

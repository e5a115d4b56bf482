import { preferences } from '../preferences';

/** A condition as its tile shows it: each part of the label has a line of its own. */
export interface ComparisonTile {
  code: string;
  label: readonly string[];
  isSmall: boolean;
}

const basic = (code: string, ...label: string[]): ComparisonTile => ({
  code,
  label,
  isSmall: label.length > 1,
});

export const comparisonTiles: readonly ComparisonTile[] = [
  basic('MADORI', '間取り'),
  basic('EKITOHO', '駅徒歩'),
  basic('CHIKUNENSU', '築年数'),
  basic('MENSEKI', '部屋', 'の広さ'),
  basic('SHUMOKU', '建物種別'),
  basic('TATEKOUZOU', '構造'),
  ...preferences.map(({ code, tile, hasSmallTile }) => ({
    code,
    label: tile,
    isSmall: hasSmallTile,
  })),
];

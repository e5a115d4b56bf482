import type { FavoriteComparisonRow } from '@app/core/model/favourites';

/** The rows above the conditions: what the server tells of each property. */
export const facts = [
  { kind: 'tick', name: 'チェックした物件を\nまとめて問い合わせ\nできるよ！' },
  { kind: 'building', name: '建物名・\n部屋番号' },
  { kind: 'pictures', name: '画像' },
  { kind: 'rates', name: 'こだわり合致度' },
  { kind: 'address', name: '所在地' },
  { kind: 'access', name: '交通' },
  { kind: 'rent', name: '賃料\n管理費等' },
  { kind: 'deposit', name: '敷金／礼金' },
] as const;

/**
 * The building with the number on the door, which some names hold already. It says nothing once the
 * listing has ended.
 */
export const nameOf = ({
  TATEMONO_NM: building,
  HEYA_NO,
  drop_flg: hasEnded,
}: Pick<FavoriteComparisonRow, 'TATEMONO_NM' | 'HEYA_NO' | 'drop_flg'>): string => {
  const door = HEYA_NO ?? '';
  if (hasEnded) return building.replace(door, () => '').replace(/ {2,}/, ' ');
  return building.endsWith(door) ? building : `${building} ${door}`;
};

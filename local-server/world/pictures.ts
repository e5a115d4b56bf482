import type { Property } from './world';

export interface Picture {
  url: string;
  category: string;
}

const insides =
  '居室 キッチン 浴室 トイレ 洗面所 収納 玄関 バルコニー 眺望 設備 エントランス 駐車場 共用部 周辺環境'.split(
    ' ',
  );

/** Paths of the flat's pictures: the front, the floor plan, then the photos. */
export const picturesOf = ({ no, room }: Property): Picture[] => {
  if (!room.pictures) return [];
  return [
    { url: `/images/${no}/1`, category: '外観' },
    { url: `/images/${no}/plan`, category: '間取り' },
    ...insides.slice(0, room.pictures - 1).map((category, index) => ({
      url: `/images/${no}/${index + 2}`,
      category,
    })),
  ];
};

/** Full addresses for lists; empty texts for a flat without pictures. */
export const listPictures = (property: Property, origin: string) => {
  const [front, plan] = picturesOf(property).map(({ url }) => origin + url);
  return { front: front ?? '', plan: plan ?? '' };
};

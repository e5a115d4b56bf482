/** A drawing on a ground of 400 × 300; its subject stays within the middle 300, which a square shows. */
export type Scene = (hue: number, seed: number) => string;

/**
 * Counts from 0 to count - 1.
 */
const range = (count: number) => Array.from({ length: count }, (_, index) => index);
const box = (x: number, y: number, width: number, height: number, fill: string, round = 0) =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${round}" fill="${fill}"/>`;
const disc = (x: number, y: number, radius: number, fill: string) =>
  `<circle cx="${x}" cy="${y}" r="${radius}" fill="${fill}"/>`;
const shape = (path: string, fill: string) => `<path d="${path}" fill="${fill}"/>`;

/**
 * The sky covers the whole ground, so it has to come first in a scene; later elements are painted
 * over earlier ones.
 */
const sky = box(0, 0, 400, 300, '#dcecf5') + disc(330, 55, 18, '#fff6d8');
const ground = (fill: string) => box(0, 250, 400, 50, fill);
/**
 * The y is the top of the trunk, and the crown is centred a quarter of the size above it. With y
 * 170 and size 60 the trunk ends at 230 and the crown's centre lies at 155.
 */
const tree = (x: number, y: number, size: number) =>
  box(x - 3, y, 6, size, '#8d7560', 2) + disc(x, y - size / 4, size * 0.62, '#8fb98b');
const tone = (hue: number, saturation: number, lightness: number) =>
  `hsl(${hue} ${saturation}% ${lightness}%)`;

/** A block of flats whose height, width and windows differ from building to building. */
export const front: Scene = (hue, seed) => {
  // The seed gives 3 to 5 floors and 3 or 4 columns; a seed of 5 makes 5 floors and 4 columns.
  const floors = 3 + (seed % 3);
  const columns = 3 + (seed % 2);
  // A column is a window of 36 and a gap of 16, and the extra 16 closes the other edge. Four
  // columns make 224, which stays within the middle 300.
  const width = columns * 52 + 16;
  const left = 200 - width / 2;
  // Floors are 40 high with 14 left under the roof, so 5 floors begin at 36 and still fit on the
  // ground.
  const top = 250 - floors * 40 - 14;
  const windows = range(floors * columns).map((index) => {
    // The index runs through the windows row by row from the top left.
    const x = left + 16 + (index % columns) * 52;
    const y = top + 14 + Math.floor(index / columns) * 40;
    // One window in five is lit, and the seed shifts which: with seed 0 these are 0, 5, 10 and so
    // on.
    const lit = (index * 7 + seed) % 5 === 0 ? '#fff0c2' : '#f4fafc';
    return box(x, y, 36, 22, lit, 2) + box(x - 3, y + 17, 42, 9, tone(hue, 22, 88), 2);
  });
  // The door must follow the windows. With three columns the middle window of the lowest floor
  // spans 182 to 218 and reaches down to 232, where the door covers part of it.
  return [
    sky,
    ground('#cfd8c8'),
    tree(left - 26, 210, 42),
    tree(left + width + 28, 218, 34),
    box(left - 5, top - 7, width + 10, 9, tone(hue, 24, 44), 2),
    box(left, top, width, 250 - top, tone(hue, 34, 68)),
    ...windows,
    box(200 - 15, 222, 30, 28, tone(hue, 28, 36), 2),
  ].join('');
};

export const livingRoom: Scene = (hue, seed) => {
  // An odd seed puts the sofa on the left at 70 and the plant at 270; an even one puts them at 200
  // and 140, so they swap sides.
  const sofa = seed % 2 ? 70 : 200;
  return [
    box(0, 0, 400, 300, tone(hue, 26, 92)),
    box(0, 205, 400, 95, '#d9bf9f'),
    box(0, 201, 400, 5, '#fff'),
    box(140, 45, 120, 110, '#fff', 3),
    box(147, 52, 50, 96, '#cfe7f2') + box(203, 52, 50, 96, '#cfe7f2'),
    box(122, 38, 26, 130, tone(hue, 38, 76), 4) + box(252, 38, 26, 130, tone(hue, 38, 76), 4),
    `<ellipse cx="200" cy="258" rx="120" ry="18" fill="${tone(hue, 30, 82)}"/>`,
    box(sofa, 168, 130, 50, tone(hue, 34, 56), 12),
    box(sofa - 8, 190, 146, 40, tone(hue, 34, 64), 10),
    box(sofa ? 340 - sofa : 0, 195, 20, 28, '#c98d63', 4) + disc(350 - sofa, 178, 22, '#8fb98b'),
  ].join('');
};

/**
 * The seed is not used, so kitchens differ only in hue. The cupboard doors are 94 wide at steps of
 * 98, which leaves gaps of 4 under a worktop from 50 to 350.
 */
export const kitchen: Scene = (hue) =>
  [
    box(0, 0, 400, 300, '#f4f1ec'),
    box(0, 240, 400, 60, '#d9bf9f'),
    box(60, 35, 90, 60, tone(hue, 28, 72), 3) + box(250, 35, 90, 60, tone(hue, 28, 72), 3),
    shape('M165 35h70l14 50h-98z', '#b9c2c7'),
    box(50, 155, 300, 12, '#8b969c', 2),
    ...range(3).map((index) => box(54 + index * 98, 169, 94, 74, tone(hue, 30, 64), 3)),
    ...range(2).map((index) => box(172 + index * 32, 149, 24, 6, '#4a5358', 2)),
    box(272, 120, 5, 36, '#8b969c', 2) + box(258, 118, 19, 5, '#8b969c', 2),
  ].join('');

/**
 * Tile lines run every 50 and include both edges, hence 9 across and 7 down. They come before the
 * bath, shower and mirror, which hide them.
 */
export const bathroom: Scene = (hue) =>
  [
    box(0, 0, 400, 300, tone(hue, 30, 90)),
    ...range(9).map((index) => box(index * 50, 0, 1, 300, '#fff')),
    ...range(7).map((index) => box(0, index * 50, 400, 1, '#fff')),
    box(70, 185, 210, 75, '#fff', 22) + box(84, 192, 182, 14, '#bfe0ea', 7),
    box(310, 60, 5, 130, '#8b969c', 2) + box(285, 56, 30, 9, '#8b969c', 4),
    box(110, 55, 100, 75, '#f7fbfc', 6) + box(118, 63, 84, 59, '#d6eaf0', 3),
  ].join('');

/**
 * The floor narrows from the full width at the bottom to 180 at a height of 220, exactly where the
 * door ends, and this gives the hallway its depth.
 */
export const hallway: Scene = (hue) =>
  [
    box(0, 0, 400, 300, '#f1ede6'),
    shape('M0 300 110 220H290L400 300Z', '#d9bf9f'),
    box(150, 70, 100, 150, tone(hue, 30, 52), 3) + box(160, 82, 80, 60, tone(hue, 30, 60), 2),
    disc(238, 152, 5, '#e9d9a8'),
    box(62, 130, 50, 110, tone(hue, 24, 76), 3) + box(86, 180, 3, 16, '#8b969c'),
    disc(330, 90, 18, '#fff2cc') + box(300, 200, 60, 40, tone(hue, 24, 76), 3),
  ].join('');

/**
 * The railing is painted last, in front of trees and houses, so the view is that from a balcony.
 */
export const outside: Scene = (hue, seed) =>
  [
    sky,
    ...range(7).map((index) => {
      // Heights range from 40 to 109. They are subtracted from 215 below, so the houses share one
      // base line whatever the seed.
      const height = 40 + ((index * 37 + seed * 13) % 70);
      return box(index * 60 - 8, 215 - height, 52, height, tone(hue + index * 9, 18, 76), 2);
    }),
    box(0, 215, 400, 85, '#b9cfae'),
    ...range(4).map((index) => tree(50 + index * 100, 210, 30)),
    box(0, 238, 400, 7, '#7c8a91') +
      range(14)
        .map((index) => box(index * 30, 238, 4, 62, '#7c8a91'))
        .join(''),
  ].join('');

/**
 * Ten awning stripes of 26 add up to the shop front's width of 260; changing one number means
 * changing the other.
 */
export const shop: Scene = (hue) =>
  [
    sky,
    ground('#d8d4cc'),
    box(70, 80, 260, 170, '#faf7f2', 4),
    box(70, 80, 260, 34, tone(hue, 48, 52), 4),
    ...range(10).map((index) =>
      box(70 + index * 26, 114, 26, 20, index % 2 ? '#fff' : tone(hue, 44, 66)),
    ),
    box(90, 150, 110, 78, '#cfe7f2', 3) + box(225, 150, 80, 100, tone(hue, 24, 46), 3),
    box(235, 160, 60, 60, '#cfe7f2', 2),
  ].join('');

/**
 * Neither hue nor seed is used, so the park looks the same wherever it appears.
 */
export const park: Scene = () =>
  [
    sky,
    box(0, 190, 400, 110, '#a9cb9d'),
    `<ellipse cx="200" cy="262" rx="110" ry="20" fill="#bfe0ea"/>`,
    tree(90, 170, 60) + tree(160, 180, 44) + tree(320, 165, 66),
    box(215, 205, 70, 6, '#9b7550', 2) +
      box(222, 211, 5, 14, '#7d6046') +
      box(273, 211, 5, 14, '#7d6046'),
  ].join('');

/**
 * Two rows of seven window places lie across the wings and the tower in the middle.
 */
export const school: Scene = (hue) =>
  [
    sky,
    ground('#d9d3c2'),
    box(50, 130, 300, 120, tone(hue, 24, 82)),
    box(165, 85, 70, 165, tone(hue, 26, 72)) +
      disc(200, 112, 15, '#fff') +
      box(199, 102, 2, 11, '#4a5358'),
    ...range(14).map((index) => {
      // The fourth column would fall on the tower, at 182 to 206, so it stays empty in both rows.
      const column = index % 7;
      return column === 3
        ? ''
        : box(62 + column * 40, 148 + Math.floor(index / 7) * 42, 24, 24, '#f4fafc', 2);
    }),
    box(185, 205, 30, 45, tone(hue, 28, 40), 2) + tree(40, 205, 46) + tree(362, 205, 46),
  ].join('');

/**
 * The hue tints the background and the clothes only. The hair comes after the head because it
 * overlaps it.
 */
export const person: Scene = (hue) =>
  [
    box(0, 0, 400, 300, tone(hue, 36, 88)),
    shape('M90 300c0-80 50-110 110-110s110 30 110 110z', tone(hue, 34, 46)),
    box(180, 165, 40, 45, '#f0c9a8', 16) + disc(200, 125, 52, '#f6d5b8'),
    shape(
      'M146 128c-6-60 30-82 56-82 30 0 60 20 53 84-12-26-30-38-54-40-20 4-42 12-55 38z',
      '#5b4636',
    ),
  ].join('');

/**
 * The three rays are one bar turned by -28, 0 and 28 degrees around the centre of the ground.
 */
export const news: Scene = (hue) =>
  [
    box(0, 0, 400, 300, tone(hue, 46, 86)),
    shape(
      'M135 125h45l90-45v140l-90-45h-45a12 12 0 0 1-12-12v-26a12 12 0 0 1 12-12z',
      tone(hue, 44, 48),
    ),
    shape('M150 178h26l12 48h-26z', tone(hue, 44, 38)),
    ...range(3).map(
      (index) =>
        `<g transform="rotate(${index * 28 - 28} 200 150)">${box(292, 147, 26, 7, tone(hue, 44, 62), 3)}</g>`,
    ),
  ].join('');

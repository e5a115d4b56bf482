/**
 * Composes a floor plan as SVG elements on a ground of 400 by 300. The flat takes 240 by 240 of
 * it, starting at 80 across and 30 down.
 */
const wall = '#4a5358';

const room = (x: number, y: number, width: number, height: number, fill: string, name: string) =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" fill="${fill}" stroke="${wall}" stroke-width="3"/>` +
  `<text x="${x + width / 2}" y="${y + height / 2 + 5}" font-size="14" text-anchor="middle" fill="${wall}">${name}</text>`;

/** A flat of the given layout ("1K", "3LDK"): its rooms above, kitchen, bath and door below. */
export const floorPlan = (layout: string, hue: number): string => {
  // "3LDK" gives 3 rooms of width 80. A name without a leading digit gives 1, and more than 4
  // rooms are drawn as 4.
  const count = Math.min(Number(layout[0]) || 1, 4);
  const kitchen = layout.replace(/^\d/, '').replace('以上', '');
  const tint = `hsl(${hue} 40% 90%)`;
  // A living area needs a taller lower part: "3LDK" splits the height into 110 and 130, "1K" into
  // 140 and 100.
  const upper = kitchen.includes('L') ? 110 : 140;
  const top = 30 + upper;
  const lower = 240 - upper;
  const width = 240 / count;
  const rooms = Array.from({ length: count }, (_, index) =>
    room(80 + index * width, 30, width, upper, tint, '洋室'),
  );
  return [
    '<rect width="400" height="300" fill="#fff"/>',
    ...rooms,
    room(80, top, 130, lower, '#fbf3e4', kitchen === 'R' ? '玄関' : kitchen),
    room(210, top, 62, lower * 0.6, '#e3f2f7', '浴室'),
    room(272, top, 48, lower * 0.6, '#eef3f5', 'WC'),
    room(210, top + lower * 0.6, 110, lower * 0.4, '#f1ede6', '収納'),
    `<path d="M120 270h40" stroke="#fff" stroke-width="5"/>`,
    `<path d="M120 270a40 40 0 0 1 40-40v40" fill="none" stroke="${wall}"/>`,
  ].join('');
};

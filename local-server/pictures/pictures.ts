/*
 * Answers image requests with SVG that is drawn on demand. The path selects a scene and a label,
 * either by a kind such as shop or school or by a property number, and render fits the scene into
 * the size that the query asks for. A path that matches nothing gets a placeholder through the
 * same rendering. Colours and variations are derived from ids, so a repeated request yields the
 * same drawing.
 */
import { madoriCodes } from '../../src/app/core/constants/condition-codes';
import { escapeMarkup } from '../../src/app/shared/ui/dialog/escape-markup';
import { parseQuery } from '../facade';
import type { Handler } from '../http';
import type { Context } from '../service';
import { picturesOf } from '../world/pictures';
import { floorPlan } from './floor-plan';
import * as scenes from './scenes';

interface Picture {
  /**
   * SVG elements without a root; render supplies the surrounding svg and its viewBox.
   */
  scene: string;
  label: string;
  /** Twice as wide as high, for the panorama viewer. */
  wide?: boolean;
}

/**
 * A category without an entry here is drawn as a hallway.
 */
const rooms: Record<string, scenes.Scene> = {
  外観: scenes.front,
  居室: scenes.livingRoom,
  キッチン: scenes.kitchen,
  浴室: scenes.bathroom,
  トイレ: scenes.bathroom,
  洗面所: scenes.bathroom,
  バルコニー: scenes.outside,
  眺望: scenes.outside,
  駐車場: scenes.outside,
  周辺環境: scenes.park,
};

/** Neighbours among the numbers get colours that are easily told apart. */
const hueOf = (number: number) => (number * 47) % 360;

/**
 * Two rooms stand side by side as squares of 400, which makes the 800 by 400 that render expects
 * of a wide picture. Each square shows the middle 300 of its scene.
 */
const panorama = (hue: number, label: string): Picture => ({
  label,
  wide: true,
  scene: [scenes.livingRoom, scenes.kitchen]
    .map(
      (scene, index) =>
        `<svg x="${index * 400}" width="400" height="400" viewBox="50 0 300 300">${scene(hue, 1)}</svg>`,
    )
    .join(''),
});

const ofProperty = ({ world }: Context, no: string, name: string): Picture | undefined => {
  const property = world.byNumber.get(no);
  if (!property) return undefined;
  // The hue comes from the building, not the room, so flats in the same house share their colours.
  const hue = hueOf(Number(property.building.id.slice(1)));
  if (name === 'panorama') return panorama(hue, `パノラマ ${no}`);
  // A name counts only if the property lists that picture. The panorama is answered before this
  // check.
  const picture = picturesOf(property).find(({ url }) => url === `/images/${no}/${name}`);
  if (!picture) return undefined;
  const label = `${picture.category} ${no}`;
  if (name === 'plan') {
    // Each layout code in the world needs an entry in madoriCodes, or reading the name throws.
    const layout = madoriCodes.find(({ code }) => code === property.room.layout)!.name;
    return { scene: floorPlan(layout, hue), label: `${layout} ${no}` };
  }
  const draw = rooms[picture.category] ?? scenes.hallway;
  // Adding the picture's number to the building's gives pictures of the same category different
  // seeds.
  return { scene: draw(hue, Number(property.building.id.slice(-3)) + Number(name)), label };
};

/** Everything that is no property, by the first piece of its path. */
const others: Record<string, (id: string, number: string) => Picture> = {
  shop: (id, serial) =>
    serial === '7'
      ? panorama(hueOf(Number(id)), `店内 ${id}`)
      : { scene: scenes.shop(hueOf(Number(id)), 0), label: `店舗 ${id}-${serial}` },
  place: (number) => ({
    scene: number === '3' ? scenes.park(0, 0) : scenes.shop(hueOf(Number(number) * 3), 0),
    label: '周辺施設',
  }),
  school: (id, number) => ({
    scene: (Number(number) % 2 ? scenes.school : scenes.outside)(hueOf(Number(id)), Number(number)),
    label: `学校 ${id}-${number}`,
  }),
  staff: (number) => ({ scene: scenes.person(hueOf(Number(number) + 3), 0), label: '' }),
  notice: (number) => ({ scene: scenes.news(hueOf(Number(number) + 4), 0), label: '' }),
};

/**
 * The floor plan design has only the text, centred at 150; other designs put it at 245 beneath a
 * house. The staff design is a neutral person without text.
 */
const missing = (design: string): Picture => ({
  scene:
    design === 'duruz_staff'
      ? scenes.person(200, 0)
      : `<rect width="400" height="300" fill="#e6eaec"/>${design === 'duruz_madori' ? '' : '<path d="M200 75l75 60v75H125v-75z" fill="#cfd6da"/>'}
         <text x="200" y="${design === 'duruz_madori' ? 150 : 245}" font-size="24" text-anchor="middle" fill="#7c8a91">NO IMAGE</text>`,
  label: '',
});

/**
 * Draws in the asked size: cut to fill it, or whole within a border. Who wants the width filled gets
 * no border at the sides.
 */
const render = ({ scene, label, wide }: Picture, query: Map<string, string>): string => {
  // A missing, zero or non-numeric size becomes 640, and the rest is held between 1 and 4096, so
  // "9000" gives 4096 and "-5" gives 1.
  const side = (name: string) => Math.min(Math.max(Number(query.get(name)) || 640, 1), 4096);
  const [width, height] = wide ? [1600, 800] : [side('width'), side('height')];
  // Only a frame wider than 4:3 would get borders at the sides. At 800 by 300 the drawing is
  // therefore cut above and below instead.
  const fillsWidth = query.get('crop') === 'fill_width' && width / height > 4 / 3;
  const fit = query.get('margin') === 'true' && !fillsWidth ? 'meet' : 'slice';
  // Without a colour the split yields one empty string, so green and blue are undefined, fail the
  // comparison below and leave the border white.
  const [red, green, blue] = (query.get('color') ?? '').split(',').map(Number);
  const border = [red, green, blue].every((part) => part >= 0)
    ? `rgb(${red},${green},${blue})`
    : '#fff';
  // The caption follows the shorter side: 640 gives about 24.6, and below 286 the minimum of 11
  // applies.
  const size = Math.max(11, Math.min(width, height) / 26);
  // Labels hold pieces of the address.
  const caption = label && escapeMarkup(`${label}　${width}×${height}`);
  // The inner svg scales the scene by its own viewBox, while the caption is placed in output
  // pixels. An empty label leaves the caption out.
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}" font-family="sans-serif">
<rect width="100%" height="100%" fill="${border}"/>
<svg width="${width}" height="${height}" viewBox="0 0 ${wide ? '800 400' : '400 300'}" preserveAspectRatio="xMidYMid ${fit}">${scene}</svg>
${caption && `<text x="${size * 0.7}" y="${height - size * 0.7}" font-size="${size}" fill="#2b3338" fill-opacity=".65">${caption}</text>`}
</svg>`;
};

/** All pictures of the sample world. An unknown one shows that there is none, as a photo server does. */
export const pictures =
  (context: Context): Handler =>
  ({ path, query: text }) => {
    // The path begins with a slash, so the first piece is empty and skipped.
    const [, folder, kind, id = '', number = ''] = path.split('/');
    if (folder !== 'images' && folder !== 'image_files') return undefined;
    const query = parseQuery(text);
    // A path that ends in "madori" decides the placeholder before the query does.
    const design = path.endsWith('madori') ? 'duruz_madori' : (query.get('no_image_design') ?? '');
    // A kind that is not in the table is tried as a property number, with the next piece as the
    // picture's name. The image_files folder always leads to the placeholder.
    const picture =
      folder === 'images'
        ? (others[kind]?.(id, number) ?? ofProperty(context, kind, id))
        : undefined;
    return {
      type: 'image/svg+xml; charset=utf-8',
      body: render(picture ?? missing(design), query),
      headers: { 'Cache-Control': 'public, max-age=3600' },
    };
  };

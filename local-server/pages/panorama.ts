import { escapeMarkup } from '../../src/app/shared/ui/dialog/escape-markup';
import { type Handler, html } from '../http';
import type { Context } from '../service';
import { page } from './layout';

const viewer = (image: string): string => `<style>
  .view { height: min(100vh, 480px); overflow: hidden; cursor: grab; touch-action: pan-y; }
  .view img { height: 100%; max-width: none; border-radius: 0; user-select: none; }
</style>
<div class="view"><img src="${escapeMarkup(image)}" alt="パノラマ" draggable="false"></div>`;

const dragging = `
  const view = document.querySelector('.view');
  view.querySelector('img').onload = () => { view.scrollLeft = (view.scrollWidth - view.clientWidth) / 2; };
  view.onpointerdown = (event) => view.setPointerCapture(event.pointerId);
  view.onpointermove = (event) => { if (event.buttons) view.scrollLeft -= event.movementX; };`;

/** The viewer that the app shows in a frame, and the pages that a property's tour leads to. */
export const panoramas =
  ({ origin }: Context): Handler =>
  ({ path, query }) => {
    if (path.endsWith('/vrview-gh-pages/index.html')) {
      // The picture's address is not encoded, and may hold any sign that a query can.
      const image = /(?:^|&)image=(.*?)(?:&is_stereo=|$)/s.exec(query)?.[1] ?? '';
      if (!/^https?:\/\//.test(image)) return undefined;
      return html(
        `<!doctype html><meta charset="utf-8"><title>パノラマ</title><style>body{margin:0}</style>${viewer(image)}`,
        dragging,
      );
    }
    const [, kind, no] = /^\/(pano|vr)\/(\d+)$/.exec(path) ?? [];
    if (!no) return undefined;
    const title = `${kind === 'vr' ? 'ＶＲ' : 'パノラマ'} ${no}`;
    return html(page(title, viewer(`${origin}/images/${no}/panorama`)), dragging);
  };

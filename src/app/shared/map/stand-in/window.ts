import { fromWorld } from '../mercator';
import type { Camera, Pixel } from './camera';
import type { LatLng } from './geometry';
import { MVCArray } from './mvc';
import { css } from './style';

type Panes = Record<keyof google.maps.MapPanes, HTMLElement>;

/** Lowest first. */
const paneNames = [
  'mapPane',
  'overlayLayer',
  'markerLayer',
  'overlayMouseTarget',
  'floatPane',
] as const satisfies (keyof Panes)[];

/** Only the corner that the app uses. */
export const controlPositions = { RIGHT_TOP: 7 as google.maps.ControlPosition.RIGHT_TOP };

/** The page has one style sheet for all its maps. */
const addStyles = () => {
  if (document.getElementById('map-stand-in')) return;
  const style = document.createElement('style');
  style.id = 'map-stand-in';
  style.textContent = css;
  document.head.append(style);
};

/** Metres of the whole world's circumference, on which the scale bar rests. */
const circumference = 40_075_017;

/** Makes the elements of one map. Nothing in here knows what they show. */
export const createWindow = (parent: HTMLElement) => {
  addStyles();
  const root = document.createElement('div');
  root.className = 'map-view';
  root.innerHTML = `
    <canvas></canvas>
    <div class="map-panes">${paneNames.map((name) => `<div class="map-${name}"></div>`).join('')}</div>
    <div class="map-controls"></div>
    <div class="map-footer">
      <div class="map-scale" hidden><span></span><i></i></div>
      <a href="https://www.naturalearthdata.com/">Natural Earth</a>
      <a href="https://www.naturalearthdata.com/about/terms-of-use/">利用規約</a>
    </div>`;
  parent.append(root);

  const find = (selector: string) => root.querySelector<HTMLElement>(selector)!;
  const panes = Object.fromEntries(paneNames.map((name) => [name, find(`.map-${name}`)])) as Panes;
  const scale = find('.map-scale');
  const corner = find('.map-controls');
  const atCorner = new MVCArray<HTMLElement>();
  atCorner.addListener('insert_at', (index: number) => corner.append(atCorner.getAt(index)));
  // What is tapped outside the map's own picture is no tap on the map.
  for (const part of [corner, find('.map-footer')]) {
    part.addEventListener('click', (click) => click.stopPropagation());
  }
  let idleCount = 0;

  return {
    root,
    panes,
    scale,
    canvas: root.querySelector('canvas')!,
    controls: { [controlPositions.RIGHT_TOP]: atCorner },

    /** Unit tests draw and lay out nothing: there every map has the size of a phone. */
    size: () =>
      typeof Path2D === 'undefined'
        ? { width: 390, height: 600 }
        : { width: root.clientWidth, height: root.clientHeight },

    shiftPanes({ x, y }: Pixel): void {
      find('.map-panes').style.transform = `translate(${x}px, ${y}px)`;
    },

    tint({ ground, text }: { ground: string; text: string }): void {
      root.style.setProperty('--map-ground', ground);
      root.style.setProperty('--map-text', text);
    },

    /** Browser tests wait for the next idle here, then look. */
    writeState(centre: LatLng, zoom: number): void {
      const { lat, lng } = centre.toJSON();
      Object.assign(root.dataset, { zoom, lat, lng, idle: ++idleCount });
    },

    /** A bar of a round length that is at most 90 px wide. */
    drawScale(camera: Camera): void {
      if (scale.hidden) return;
      const latitude = (fromWorld(camera.centre).lat * Math.PI) / 180;
      const metresPerPixel = (circumference * Math.cos(latitude)) / (256 * camera.scale);
      const power = 10 ** Math.floor(Math.log10(90 * metresPerPixel));
      const length = [5, 2, 1]
        .map((step) => step * power)
        .find((metres) => metres <= 90 * metresPerPixel)!;
      scale.querySelector('span')!.textContent =
        length < 1000 ? `${length} m` : `${length / 1000} km`;
      scale.querySelector('i')!.style.width = `${length / metresPerPixel}px`;
    },
  };
};

export type MapWindow = ReturnType<typeof createWindow>;

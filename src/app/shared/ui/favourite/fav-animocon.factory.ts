/*
 * Works out the movements of the burst and hands them to an Animocon as one list of paused
 * animations. The factory looks up the measures of the size, puts an empty layer on the icon's
 * centre, and has the particles and both rings drawn into it, while the icon itself is scaled.
 * Each of these goes through the same tween helper, so none runs before it's played. The layer is
 * placed once, when the burst is built.
 */
import { Injectable } from '@angular/core';
import { Animocon } from './animocon';

export const FavAnimationSize = { large: 'large', normal: 'normal', small: 'small' } as const;
export type FavAnimationSize = (typeof FavAnimationSize)[keyof typeof FavAnimationSize];

type Range = readonly [from: number, to: number];

/** Radii and widths in px. */
interface BurstSize {
  /**
   * Distance from the centre at which a particle sets out, and the one at which it ends.
   */
  burst: Range;
  count: number;
  /** Each particle starts at random between the two, and shrinks to nothing. */
  particle: Range;
  swirl: number;
  /**
   * The radius is that of the line's middle; the stroke is its width at the start, which falls to
   * 0.
   */
  rings: readonly [{ radius: Range; stroke: number }, { radius: Range; stroke: number }];
}

const normal: BurstSize = {
  burst: [20, 30],
  count: 16,
  particle: [3, 7],
  swirl: 10,
  rings: [
    { radius: [0, 25], stroke: 15 },
    { radius: [0, 15], stroke: 5 },
  ],
};

const sizes: Record<FavAnimationSize, BurstSize> = {
  small: {
    burst: [15, 25],
    count: 16,
    particle: [1, 5],
    swirl: 10,
    rings: [
      { radius: [0, 20], stroke: 15 },
      { radius: [0, 10], stroke: 5 },
    ],
  },
  normal,
  large: {
    burst: [30, 60],
    count: 18,
    particle: [4, 15],
    swirl: 15,
    rings: [
      { radius: [10, 40], stroke: 20 },
      { radius: [10, 20], stroke: 10 },
    ],
  },
};

const particleColors = ['#FFCDD2', '#FFF9C4', '#C5CAE9'];
const swirlDirections = [1, 1, -1, -1, 1, 1, -1, -1, -1];
const easing = 'cubic-bezier(0.1, 1, 0.3, 1)';
/**
 * From 0 by twelfths to 1: the browser goes straight from frame to frame, so the particles' sine
 * path needs points in between.
 */
const steps = Array.from({ length: 13 }, (_, step) => step / 12);

/** Builds the burst by which a room becomes a favourite: particles, two rings, and the icon anew. */
@Injectable({ providedIn: 'root' })
export class FavAnimoconFactory {
  /** @param parent holds the icon; the burst is drawn in it, centred on the icon */
  createFavAnimocon(parent: HTMLElement, icon: HTMLElement, size: FavAnimationSize): Animocon {
    const { count, rings, ...particles } = sizes[size] ?? normal;
    const layer = createLayer(parent, icon);
    return new Animocon(icon, [
      ...Array.from({ length: count }, (_, index) => particle(layer, particles, index, count)),
      ring(layer, rings[0], { opacity: 0.6, duration: 1500 }),
      ring(layer, rings[1], { opacity: 0.3, duration: 1600, delay: 320 }),
      springBack(icon),
    ]);
  }
}

/** A point of no size on the icon's centre. */
function createLayer(parent: HTMLElement, icon: HTMLElement): HTMLElement {
  const layer = document.createElement('span');
  layer.style.cssText = 'position:absolute;top:0;left:0;pointer-events:none';
  parent.append(layer);
  // The layer must be in the document to be measured. With the layer at 100 and an icon 24 wide at
  // 110, left becomes 110 + 12 - 100 = 22px.
  const from = layer.getBoundingClientRect();
  const to = icon.getBoundingClientRect();
  layer.style.left = `${to.left + to.width / 2 - from.left}px`;
  layer.style.top = `${to.top + to.height / 2 - from.top}px`;
  return layer;
}

/** Seen only while its tween runs. */
function circle(layer: HTMLElement, css: string): HTMLElement {
  const element = document.createElement('span');
  element.style.cssText = `position:absolute;box-sizing:border-box;border-radius:50%;opacity:0;${css}`;
  layer.append(element);
  return element;
}

function tween(element: Element, frames: Keyframe[], timing: KeyframeAnimationOptions): Animation {
  // An animation starts by itself, hence the pause. The timing comes last so that it can replace
  // the easing.
  const animation = element.animate(frames, { easing, ...timing });
  animation.pause();
  return animation;
}

const between = ([from, to]: Range, progress: number) => from + (to - from) * progress;

function particle(
  layer: HTMLElement,
  { burst, particle: radii, swirl }: Pick<BurstSize, 'burst' | 'particle' | 'swirl'>,
  index: number,
  count: number,
): Animation {
  const radius = between(radii, Math.random());
  const element = circle(
    layer,
    `width:${2 * radius}px;height:${2 * radius}px;margin:${-radius}px;` +
      `background:${particleColors[index % particleColors.length]}`,
  );
  // The first particle goes straight up and the others follow clockwise: of 16, index 4 gets 90 -
  // 90 = 0 degrees, to the right.
  const turn = (360 / count) * index - 90;
  const sideways = swirl * swirlDirections[index % swirlDirections.length];
  // Turned first, so that x points outwards. Halfway, a normal particle is 25px out, about 10px
  // aside and at half its size.
  const frames = steps.map((progress) => ({
    opacity: 0.6,
    transform:
      `rotate(${turn}deg) translate(${between(burst, progress)}px, ` +
      `${sideways * Math.sin(3 * progress)}px) scale(${1 - progress})`,
  }));
  return tween(element, frames, { duration: 1200, delay: 200 });
}

function ring(
  layer: HTMLElement,
  { radius, stroke }: BurstSize['rings'][number],
  { opacity, ...timing }: { opacity: number; duration: number; delay?: number },
): Animation {
  const element = circle(layer, `border:0 solid #988ADE;translate:-50% -50%`);
  // Halfway through a ring with radius 0 to 25 and stroke 15, the border is 7.5px and the box 25 +
  // 7.5 = 32.5px, border included.
  const frame = (progress: number) => {
    const width = stroke * (1 - progress);
    const size = `${2 * between(radius, progress) + width}px`;
    return { opacity, width: size, height: size, borderWidth: `${width}px` };
  };
  return tween(element, [frame(0), frame(1)], timing);
}

/** The icon vanishes, and comes back with a bounce. */
function springBack(icon: HTMLElement): Animation {
  // The scale stays 0 up to a progress of 0.3, passed at step 12 or 0.2 s; what remains is
  // stretched to run from 0 to 1.
  const frames = Array.from({ length: 61 }, (_, step) => {
    const progress = Math.sin(((step / 60) * Math.PI) / 2);
    return { scale: String(progress > 0.3 ? elasticOut(1.43 * progress - 0.43) : 0) };
  });
  // Linear, since the frames hold the curve already.
  return tween(icon, frames, { duration: 1000, easing: 'linear' });
}

/**
 * Reaches 1 at 0.1, stands at 1.25 at 0.2, and swings ever less around 1 until the end.
 */
const elasticOut = (progress: number) =>
  progress <= 0 ? 0 : 2 ** (-10 * progress) * Math.sin(((progress - 0.1) * 2 * Math.PI) / 0.4) + 1;

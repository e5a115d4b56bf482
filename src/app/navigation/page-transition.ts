import { type Animation, createAnimation } from '@ionic/core/components';

const duration = 350;
const easing = 'cubic-bezier(0.32, 0.72, 0, 1)';

/** Moves `upper` in over `lower`, or out again with direction "reverse". */
type Transition = (upper: HTMLElement, lower: HTMLElement | undefined) => Animation[];

const slide: Transition = (upper, lower) => [
  createAnimation().addElement(upper).fromTo('transform', 'translateX(100%)', 'translateX(0)'),
  // The covered page follows slowly, which makes the new one seem to lie above it.
  ...(lower
    ? [
        createAnimation()
          .addElement(lower)
          .fromTo('transform', 'translateX(0)', 'translateX(-30%)')
          .fromTo('opacity', '1', '0.8'),
      ]
    : []),
];

const lift: Transition = (upper) => [
  createAnimation().addElement(upper).fromTo('transform', 'translateY(100%)', 'translateY(0)'),
];

export async function playTransition(
  name: string,
  direction: 'normal' | 'reverse',
  upper: HTMLElement,
  lower: HTMLElement | undefined,
): Promise<void> {
  // In the background no frames come, and the animation would never end.
  if (name === 'none' || document.hidden) {
    return;
  }
  const animation = createAnimation()
    .duration(duration)
    .easing(easing)
    .direction(direction)
    .addAnimation((name === 'lift' ? lift : slide)(upper, lower));
  await animation.play();
  animation.destroy();
}

/** Lets a new page be drawn once, so that its first frame doesn't cost the animation's start. */
export function firstFrame(): Promise<void> {
  return new Promise((resolve) => {
    const late = setTimeout(resolve, 100);
    requestAnimationFrame(() => {
      clearTimeout(late);
      resolve();
    });
  });
}

/**
 * Fades elements in and out, with `hidden` as the lasting state: fading in clears it at once,
 * fading out sets it when the animation finishes.
 */
const fadeMilliseconds = 100;

/** Shows an element that carries the attribute `hidden`. */
export const fadeIn = (element: HTMLElement | null): void => {
  if (!element) return;
  // A fade-out still running would hide the element again at its end; once cancelled, it never
  // finishes.
  element.getAnimations().forEach((animation) => animation.cancel());
  element.hidden = false;
  element.animate({ opacity: [0, 1] }, fadeMilliseconds);
};

export const fadeOut = (element: HTMLElement | null): void => {
  if (!element || element.hidden) return;
  element.animate({ opacity: [1, 0] }, fadeMilliseconds).onfinish = () => {
    element.hidden = true;
  };
};

import type { SwiperOptions } from 'swiper/types';

/** For all carousels, so that a swipe moves them wherever it begins. */
export const easySwipes = {
  // A busy phone takes the quickest finger for a slow one, which else has to go half the way.
  longSwipesRatio: 0.2,
  // The buttons on the pictures, too: a thumb begins just there.
  touchEventsTarget: 'container',
  // The library's own, without buttons: it keeps still under a finger on the one that has the focus,
  // such as that of the card which the user has just looked at.
  focusableElements: 'input, select, option, textarea, video, label',
} satisfies SwiperOptions;

import type { SwiperOptions } from 'swiper/types';

/** A busy phone takes the quickest finger for a slow one, which else has to go half the way. */
export const easySwipes = { longSwipesRatio: 0.2 } satisfies SwiperOptions;

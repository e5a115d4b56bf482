import { afterRenderEffect, computed, inject, NgZone, type Signal, signal } from '@angular/core';

/**
 * What to draw of a long list: as many items at once as fill the screen, then a few more with each
 * frame, so that the phone goes on answering meanwhile. This doesn't wait until the phone is idle, or
 * who scrolls fast would stand at the end of the list. The component that draws the list calls it:
 *
 *     protected readonly drawn = drawGradually(this.rooms);
 *
 * Items that join a list come in the same way, and an emptied list begins anew.
 */
export const drawGradually = <Item>(
  items: Signal<readonly Item[]>,
  { first = 4, perFrame = 2 } = {},
): Signal<readonly Item[]> => {
  const zone = inject(NgZone);
  const count = signal(first);
  const length = computed(() => items().length);
  afterRenderEffect((onCleanup) => {
    if (!length()) count.set(first);
    if (count() >= length()) return;
    const drawMore = () => count.update((drawn) => Math.min(drawn + perFrame, length()));
    // Only what shows the list needs to be looked at again.
    const frame = zone.runOutsideAngular(() => requestAnimationFrame(drawMore));
    onCleanup(() => cancelAnimationFrame(frame));
  });
  return computed(() => items().slice(0, count()));
};

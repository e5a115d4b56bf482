import type { Locator, Page } from '@playwright/test';

export interface Spot {
  x: number;
  y: number;
}

/**
 * Real fingers, sent by the browser's own protocol. Mouse events would not show what goes wrong
 * between a page that scrolls and a map that pans.
 */
export const touch = async (page: Page) => {
  const browser = await page.context().newCDPSession(page);
  const send = (type: 'touchStart' | 'touchMove' | 'touchEnd', touchPoints: Spot[]) =>
    browser.send('Input.dispatchTouchEvent', { type, touchPoints });

  /** Each finger follows its own path, one spot at a time; all paths are of one length. */
  const move = async (...fingers: Spot[][]) => {
    for (const step of fingers[0].keys()) {
      await send(
        step ? 'touchMove' : 'touchStart',
        fingers.map((path) => path[step]),
      );
    }
    await send('touchEnd', []);
  };

  /** Acts while all animations run so many times as fast. */
  const atSpeed = async (playbackRate: number, act: () => Promise<unknown>) => {
    await browser.send('Animation.enable');
    await browser.send('Animation.setPlaybackRate', { playbackRate });
    await act();
    await browser.send('Animation.setPlaybackRate', { playbackRate: 1 });
  };

  /** Acts while a page still comes in, however slow the machine is: it stops on its way meanwhile. */
  const duringTransition = (act: () => Promise<unknown>) => atSpeed(0.01, act);

  /**
   * Taps a second time where the button was, as soon as the page with `next` takes taps. What lasts a
   * second there is longer meanwhile, for slow machines.
   */
  const tapTwice = async (button: Locator, next: Locator) => {
    await button.tap({ trial: true });
    const { x, y, width, height } = (await button.boundingBox())!;
    const spot = { x: x + width / 2, y: y + height / 2 };
    await atSpeed(0.3, async () => {
      await button.tap();
      await next.tap({ trial: true });
      await move([spot]);
    });
  };

  return { move, tap: (spot: Spot) => move([spot]), tapTwice, atSpeed, duringTransition };
};

/** Spots on a straight line, both ends included. */
export const line = (from: Spot, to: Spot, steps = 10): Spot[] =>
  Array.from({ length: steps + 1 }, (_, step) => ({
    x: from.x + ((to.x - from.x) * step) / steps,
    y: from.y + ((to.y - from.y) * step) / steps,
  }));

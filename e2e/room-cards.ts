import type { SearchPlan } from '../src/app/core/model/search-plan';
import { expect, type Page } from './fixtures';
import { createPlan, returnWith } from './records';
import { line, touch } from './touch';

/** A plan for one city of the sample world. */
export const planOf = (shikuCd: string, shikuNm: string): SearchPlan => {
  const city = { kenCd: '13', shikuCd, shikuNm, lat: 35.66, lon: 139.72, selectTown: [] };
  return createPlan('society', { planShiku: { kenCd: '13', areaCd: '0', selectShiku: [city] } });
};

export const openRooms = async (page: Page, ...plans: SearchPlan[]) => {
  await returnWith(page, 'society', plans);
  await page.getByRole('navigation').getByText('プランの物件').tap();
};

/** The card in front, in the display that shows. */
export const card = (page: Page) => page.locator('.swiper-slide-active').filter({ visible: true });

/** Swipes until the card at the position is in front. */
export const swipeTo = async (page: Page, position: number) => {
  const { move, atSpeed } = await touch(page);
  const width = page.viewportSize()!.width;
  const index = async () => Number(await card(page).getAttribute('data-swiper-slide-index'));
  // A finger that comes before the last card rests only helps that one on, so they have to hurry.
  await atSpeed(30, async () => {
    while ((await index()) < position) {
      await move(line({ x: width * 0.8, y: 250 }, { x: width * 0.3, y: 250 }, 2));
    }
  });
};

/** Closes the hint at the button that changes the display, which lies above all others. */
export const closeGuide = async (page: Page): Promise<void> => {
  const guide = page.locator('display-guide');
  await guide.tap();
  await expect(guide).toBeHidden();
};

/*
 * Takes screenshots of an inquiry introduction, a member detail page and what a tap there brings
 * up, once in light colours at a width of 390 and once in dark at 320. It compares no picture, so
 * a run fails through a step that cannot be done, such as a tap on missing text.
 */
import { test } from './fixtures';
import { createPlan, openPage, returnWith } from './records';
import { dispatch } from './store-tools';

for (const [dark, width] of [[false, 390], [true, 320]] as const)
  test(`look ${dark}`, async ({ page }) => {
    test.setTimeout(200_000);
    await page.emulateMedia({ colorScheme: dark ? 'dark' : 'light' });
    await page.setViewportSize({ width, height: 844 });
    const shot = async (name: string, selector: string) => {
      await page.waitForTimeout(2000);
      const height = await page.evaluate(async (selector) => {
        const c = document.querySelector(selector + ' ion-content') as any;
        return c ? (await c.getScrollElement()).scrollHeight + 200 : 844;
      }, selector);
      // The content scrolls inside itself, so the viewport grows until it fits: a scroll height of
      // 1500 gives 1700, one of 2900 is cut from 3100 to 3000.
      await page.setViewportSize({ width, height: Math.min(3000, height) });
      await page.waitForTimeout(400);
      await page.screenshot({ path: `/tmp/shots/lead-${name}-${dark}.png`, scale: 'css' });
      await page.setViewportSize({ width, height: 844 });
    };
    await returnWith(page, 'society', [createPlan('society')]);
    await openPage(page, 'InquiryListComponent');
    await shot('intro', 'app-inquiry-introduction');
    await page.screenshot({ path: `/tmp/shots/lead-intro-${dark}.png`, scale: 'css' });
    const rooms = await page.evaluate(() => 0);
    void rooms;
    await dispatch(page, { type: '[MemberDetail] Get MemberDetail', payload: { kailinkNo: '900001' } });
    await openPage(page, 'MemberDetailComponent');
    await shot('agent', '[app-member-detail], .ion-page:last-child');
    await page.getByText('電話問い合わせ').last().tap();
    await page.waitForTimeout(1500);
    await page.screenshot({ path: `/tmp/shots/lead-tel-${dark}.png`, scale: 'css' });
  });

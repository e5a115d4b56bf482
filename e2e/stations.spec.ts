import { expect, test, type Page } from './fixtures';
import { createPlan, returnWith } from './records';

const top = (page: Page) => page.locator('app-navigator .ion-page:not(.ion-page-hidden)').last();
const shot = async (page: Page, name: string) => {
  if (!process.env['SHOTS']) return;
  await page.waitForTimeout(900);
  await page.screenshot({
    path: `/tmp/shots/sta-${process.env['SHOTS']}-${name}.png`,
    scale: 'css',
  });
};
const station = (page: Page, name: string) =>
  top(page).locator('ion-checkbox', { hasText: name }).first();

test('stations are ticked by their lines and on the map, and found again', async ({ page }) => {
  if (process.env['SHOTS'] === 'd') {
    await page.setViewportSize({ width: 320, height: 640 });
    await page.emulateMedia({ colorScheme: 'dark' });
  }
  await returnWith(page, 'couple', [createPlan('couple')]);
  await page.locator('my-page').getByLabel('エリアを変更').tap();
  await page.getByRole('button', { name: '駅から探す', exact: true }).tap();
  await top(page).getByRole('button', { name: '関東' }).tap();
  await top(page).getByRole('button', { name: '東京都' }).tap();
  await top(page).getByText('青葉線').tap();
  await station(page, '青葉台').tap();
  await shot(page, 'map');
  const decide = top(page).locator('ion-footer ion-button');
  await expect(decide).toContainText(/物件数：[1-9]\d*件/);
  const box = top(page).locator('.map-station-check', { hasText: '桜橋駅' });
  await box.locator('.map-station-check__icon').tap();
  await shot(page, 'map2');
  await expect(top(page).locator('.map-station-check input:checked')).toHaveCount(2);
  await decide.tap();
  // The former one leaves when the new one covers it.
  await expect(page.locator('my-page')).toHaveCount(1);
  await expect(page.locator('my-page').getByText('青葉台、')).toBeVisible();

  await page.locator('my-page').getByLabel('エリアを変更').tap();
  await page.getByRole('button', { name: '駅から探す', exact: true }).tap();
  await top(page).getByRole('button', { name: '関東' }).tap();
  await top(page).getByRole('button', { name: '東京都' }).tap();
  await expect(top(page).locator('.map-station-check input:checked')).toHaveCount(2);
});

import { expect, test, type Page } from './fixtures';
import { createPlan, returnWith, topPage } from './records';

const station = (page: Page, name: string) =>
  topPage(page).locator('ion-checkbox', { hasText: name }).first();

test('stations are ticked by their lines and on the map, and found again', async ({ page }) => {
  await returnWith(page, 'couple', [createPlan('couple')]);
  await page.locator('my-page').getByLabel('エリアを変更').tap();
  await page.getByRole('button', { name: '駅から探す', exact: true }).tap();
  await topPage(page).getByRole('button', { name: '関東' }).tap();
  await topPage(page).getByRole('button', { name: '東京都' }).tap();
  await topPage(page).getByText('青葉線').tap();
  await station(page, '青葉台').tap();
  const decide = topPage(page).locator('ion-footer ion-button');
  await expect(decide).toContainText(/物件数：[1-9]\d*件/);
  const box = topPage(page).locator('.map-station-check', { hasText: '桜橋駅' });
  const countOfOne = await decide.innerText();
  await box.locator('.map-station-check__icon').tap();
  await expect(decide).not.toHaveText(countOfOne);
  await expect(topPage(page).locator('.map-station-check input:checked')).toHaveCount(2);
  await decide.tap();
  // The former one leaves when the new one covers it.
  await expect(page.locator('my-page')).toHaveCount(1);
  await expect(page.locator('my-page').getByText('青葉台、')).toBeVisible();

  await page.locator('my-page').getByLabel('エリアを変更').tap();
  await page.getByRole('button', { name: '駅から探す', exact: true }).tap();
  await topPage(page).getByRole('button', { name: '関東' }).tap();
  await topPage(page).getByRole('button', { name: '東京都' }).tap();
  await expect(topPage(page).locator('.map-station-check input:checked')).toHaveCount(2);
});

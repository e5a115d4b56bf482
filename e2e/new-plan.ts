import { expect, type Page } from './fixtures';

/** Taps what a text names, on the page or dialog that came last. */
export const tap = (page: Page, text: string) => page.getByText(text, { exact: true }).last().tap();

export const chooseInMenu = async (page: Page, entry: string) => {
  await page.getByLabel('メニュー').tap();
  await tap(page, entry);
};

/** A new user begins the plan of a couple with a city, and comes to the rent. */
export const beginPlan = async (page: Page, city: string) => {
  await page.goto('/');
  await tap(page, '物件探しをスタート！');
  await tap(page, 'カップルふたり暮らし');
  for (const name of ['市区郡', '関東', '東京都']) await page.getByRole('button', { name }).tap();
  await tap(page, city);
  await tap(page, '次へ進む');
};

export const rentBox = (page: Page, rent: string) =>
  page.locator('plan-select-box').getByText(rent, { exact: true });

/** Sets the lower limit of a rent that has none. */
export const pickRent = async (page: Page, rent: string) => {
  await tap(page, '下限なし');
  await page.locator('picker-wheel').first().getByText(rent, { exact: true }).tap();
  await tap(page, '設定する');
  await expect(rentBox(page, rent)).toBeVisible();
};

/** How much an automatic lock matters: 2 demands it, 1 wishes for it. */
export const lock = (page: Page, level: 1 | 2) =>
  page.locator(`label:has([name=S01][value="${level}"])`);

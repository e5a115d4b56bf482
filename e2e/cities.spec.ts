/*
 * Tests how cities are chosen for a plan, in a list and on a map that share one selection, so that
 * a tick in one shows up in the other. The helper row finds a city in the list and box finds it on
 * the map, both by its name. The first test makes a new plan, and the last one restores a plan
 * with ten cities, swaps one of them and reads the result from local storage.
 */
import { expect, type Page, test } from './fixtures';
import { beginPlan, pickRent } from './new-plan';
import { createPlan, openPage, pressBackKey, returnWith, topPage } from './records';

/**
 * The exact match keeps a name from also hitting buttons that merely contain it.
 */
const choose = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).tap();
const row = (page: Page, city: string) => page.locator('ion-checkbox', { hasText: city }).first();
const box = (page: Page, city: string) => page.locator('.map-view label', { hasText: city });

test('a new couple ticks cities in the list and on the map, and goes on to the rent', async ({
  page,
}) => {
  await page.goto('/');
  await page.getByText('物件探しをスタート！').tap();
  await page.getByText('カップルふたり暮らし').tap();
  await expect(page.locator('.breadcrumb-item--active')).toHaveText('エリア');
  await choose(page, '市区郡から探す');
  await choose(page, '地域地図アイコン 関東');
  await choose(page, '都道府県地図アイコン 東京都');

  await row(page, '桜川区').tap();
  await expect(box(page, '桜川区').locator('input')).toBeChecked();
  await box(page, '湊区').tap();
  await expect(row(page, '湊区')).toBeChecked();
  await page.getByText('2市区郡選択中').tap();
  await expect(page.getByText('ご希望の家賃を教えてください。')).toBeVisible();

  // Who comes back finds the rooms for the rent.
  await pickRent(page, '15万円');
  await topPage(page).getByLabel('戻る').tap();
  // The character before the 0 must not be a digit, so 0件 fits while 10件 or 120件 doesn't.
  await expect(page.locator('ion-item', { hasText: '桜川区' })).toContainText(/\D0件/);
  await expect(row(page, '湊区')).toBeChecked();
});

test('a mouse wheel opens the list of cities, and goes on to the last one', async ({ page }) => {
  await beginPlan(page, '桜川区');
  await pressBackKey(page);
  await row(page, '桜川区').hover();
  const last = row(page, '汐風区');
  // Makes sure that the city is out of sight at first, or the check at the end would prove
  // nothing.
  await expect(last).not.toBeInViewport();
  // The first turn of the wheel is spent on opening the sheet. The second one scrolls the list, so
  // it has to wait until the sheet is full.
  await page.mouse.wheel(0, 100);
  await expect(page.locator('.sheet')).toHaveClass(/full/);
  await page.mouse.wheel(0, 1000);
  await expect(last).toBeInViewport();
});

test('a plan keeps its cities when it is opened again, and takes no more than ten', async ({
  page,
  localServer,
}) => {
  // The map is at rest before the cities arrive.
  await localServer.control({ service: 'searchCityListFormJsonService', delay: 2000, times: 5 });
  // All cities of the prefecture but the second and the last.
  const planShiku = {
    kenCd: '13',
    areaCd: '0',
    selectShiku: [1, 3, 4, 5, 6, 7, 8, 9, 10, 11].map((number) => ({
      kenCd: '13',
      shikuCd: String(13100 + number),
      shikuNm: '',
      lat: 35.66,
      lon: 139.72,
      selectTown: [],
    })),
  };
  // The codes are 13100 plus the number, so the plan holds 13101 and 13103 to 13111, which are ten
  // cities and thus the most it can take.
  await returnWith(page, 'couple', [createPlan('couple', { planShiku })]);
  await openPage(page, 'AreaSettingComponent');
  await expect(page.locator('.button-box--selected')).toHaveText('市区郡から探す');
  await choose(page, '市区郡から探す');
  await choose(page, '地域地図アイコン 関東');
  await choose(page, '都道府県地図アイコン 東京都');
  await expect(page.getByText('10市区郡選択中')).toBeVisible();
  await expect(row(page, '桜川区')).toBeChecked();
  await expect(box(page, '桜川区')).toBeVisible();

  // This would be the eleventh city. It is refused with a message, and its tick must not stay.
  await row(page, '若葉区').tap();
  await expect(page.getByText('選択できる市区郡は最大10個までです。')).toBeVisible();
  await choose(page, 'O K');
  await expect(row(page, '若葉区')).not.toBeChecked();

  // The order matters: taking one city away leaves nine and makes room for the other. The other
  // way round, the limit would refuse it again.
  await row(page, '桜川区').tap();
  await row(page, '若葉区').tap();
  await page.getByText('10市区郡選択中').tap();
  await expect(page.locator('my-page').last()).toBeVisible();
  const stored = await page.evaluate(() => localStorage.getItem('COUPLE_SEARCH'));
  // The swap has put 13102 in the place of 13101. The stored value is searched as plain text, so
  // its structure doesn't matter here.
  expect(stored).toContain('13102');
  expect(stored).not.toContain('13101');
});

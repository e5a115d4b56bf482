import { expect, test, type Page } from './fixtures';
import { createPlan, openPage, returnWith } from './records';

const tap = (page: Page, text: string) => page.getByText(text, { exact: true }).last().tap();

test('a couple finds rooms from its cities over the rent to the conditions', async ({
  page,
  localServer,
}) => {
  const count = page.locator('plan-strap .amount').last();
  /** Waits until the count is the number of rooms that the list has for the same plan. */
  const expectRoomsOfList = () =>
    expect(async () => {
      const log = await localServer.log();
      const asked = log.filter(({ service }) => service === 'getAvgPriceService').at(-1)!;
      const { data } = await localServer.ask('getRoomAggregateListService', asked.params);
      await expect(count).toHaveText(`${data.main.room_count}件`, { timeout: 100 });
    }).toPass();
  const expectOtherRooms = async (act: () => Promise<void>) => {
    const before = await count.innerText();
    await act();
    await expect(count).not.toHaveText(before);
    await expectRoomsOfList();
  };

  await page.goto('/');
  await tap(page, 'お部屋探しをはじめる');
  await tap(page, 'カップルふたり暮らし');
  await page.getByRole('button', { name: '市区郡' }).tap();
  await page.getByRole('button', { name: '関東' }).tap();
  await page.getByRole('button', { name: '東京都' }).tap();
  await tap(page, '桜川区');
  await tap(page, '次へ進む');

  await expect(page.getByText('ご希望の家賃を教えてください。')).toBeVisible();
  await expectRoomsOfList();
  await tap(page, '次へ進む');

  await expect(page.getByRole('heading', { name: '基本条件' })).toBeVisible();
  await expectRoomsOfList();
  await expectOtherRooms(() => page.getByLabel('ワンルーム・1Kをまとめて選ぶ').tap());
  await expectOtherRooms(() => page.locator('label:has([name=lock][value="2"])').tap());
  const found = await count.innerText();
  await tap(page, '次へ進む');

  await expect(page.locator('plan-strap')).toHaveCount(0);
  await page.reload();
  await openPage(page, 'PlanInfoComponent');
  await expect(page.getByText('ワンルーム,1K')).toBeVisible();
  await openPage(page, 'BukkenListComponent');
  await expect(page.getByRole('heading', { name: 'プランの物件' })).toContainText(found);

  // The server gets the plan once when it is complete, and once more at every start.
  const uploads = (await localServer.log()).filter(
    ({ service }) => service === 'setPlanDataService',
  );
  expect(uploads.map(({ params }) => params['planId'])).toEqual(
    Array(2).fill(uploads[0].params['planId']),
  );
});

test('back drops what was changed in a saved plan, and the button saves it', async ({ page }) => {
  const pickRent = async () => {
    await tap(page, '下限なし');
    await page.locator('picker-wheel').first().getByText('3万円', { exact: true }).tap();
    await tap(page, '設定する');
    await expect(rentBox('3万円')).toBeVisible();
  };
  const rentBox = (rent: string) =>
    page.locator('plan-select-box').getByText(rent, { exact: true });

  await returnWith(page, 'couple', [createPlan('couple')]);
  for (const back of [
    () => page.getByRole('button', { name: '戻る' }).tap(),
    () => page.evaluate(() => void document.dispatchEvent(new Event('backbutton'))),
  ]) {
    await openPage(page, 'PlanRentSettingComponent');
    await pickRent();
    await back();
    await expect(page.getByText('決定する')).toBeHidden();
  }
  await openPage(page, 'PlanRentSettingComponent');
  await pickRent();
  await tap(page, '決定する');
  await expect(page.getByText('決定する')).toBeHidden();
  await page.reload();
  await openPage(page, 'PlanRentSettingComponent');
  await expect(rentBox('3万円')).toBeVisible();
});

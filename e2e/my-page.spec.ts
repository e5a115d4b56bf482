import { expect, test } from './fixtures';
import { createPlan, createSchool, returnWith } from './records';

test('home tells a student what was found, and keeps a better name for the plan', async ({
  page,
}) => {
  const schoolInfo = createSchool('青空大学');
  await returnWith(page, 'student', [createPlan('student', { schoolInfo })]);
  const home = page.locator('my-page');
  await expect(home.getByText('60件あります！')).toBeVisible();

  const name = page.getByLabel('プラン名', { exact: true });
  await name.fill('　');
  await name.press('Enter');
  await page.locator('modal-alert ion-button').tap();
  await expect(name).toHaveValue('新規プラン1');
  await name.fill(' はじめての部屋 ');
  await name.press('Enter');
  await page.reload();
  await expect(name).toHaveValue('はじめての部屋');

  // The next step follows the user: first to look at rooms, then to keep some.
  await home.getByText('物件が見つかりました').tap();
  await expect(page.getByRole('heading', { name: 'プランの物件' })).toBeVisible();
  await expect(home).toBeHidden();
  await page.reload();
  await expect(home.getByText('ルミナ！に入れると物件の')).toBeVisible();
});

import { expect, test, type Page } from './fixtures';
import { chooseInMenu, tap } from './new-plan';
import { createPlan, createSchool, pressBackKey, returnWith } from './records';

const searchSchool = async (page: Page, name: string) => {
  await tap(page, '大学・短大・専門学校名を入力');
  await page.getByRole('searchbox').fill(name);
};

test('a new student finds the school, or takes a place in its stead', async ({ page }) => {
  await page.goto('/');
  await tap(page, '物件探しをスタート！');
  await tap(page, '学生ひとり暮らし');
  await searchSchool(page, '見本');
  await page.getByText('次の候補を読み込む').tap();
  await expect(page.locator('[school-select] ion-item')).toHaveCount(40);
  await page.getByText('青葉キャンパス').tap();
  await expect(page.getByText('診断スタート')).toBeVisible();

  await page.getByLabel('戻る').last().tap();
  await page.getByRole('searchbox').fill('青葉台駅');
  await tap(page, '青葉台駅');
  await expect(page.getByText('東京都桜川区見本町1丁目')).toBeVisible();
  await tap(page, '学校を設定する');
  await expect(page.getByText('診断スタート')).toBeVisible();
});

test('a plan that was begun is gone when its pages are left', async ({ page }) => {
  const schoolInfo = createSchool('青空大学');
  await returnWith(page, 'student', [createPlan('student', { schoolInfo })]);
  await chooseInMenu(page, 'プランを追加する');
  await searchSchool(page, '見本大学');
  await page.getByText('青葉キャンパス').tap();
  await expect(page.getByText('診断スタート')).toBeVisible();
  for (const left of [3, 2, 1]) {
    await pressBackKey(page);
    await expect(page.locator('app-navigator app-navigator > .ion-page')).toHaveCount(left);
  }
  await expect(page.getByText('青空大学').first()).toBeVisible();
});

test('campus pages lie above one another, each with its own pictures', async ({ page }) => {
  const schoolInfo = {
    ...createSchool('見本大学', '青葉キャンパス'),
    schoolId: '1001',
    campusId: '01',
  };
  await returnWith(page, 'student', [createPlan('student', { schoolInfo })]);
  await page.getByText('学校に通えるお部屋のエリアは？').tap();
  await page.getByAltText('図書館').first().tap();
  await expect(page.getByText('3/12')).toBeVisible();
  await page.getByLabel('閉じる').tap();
  await page.locator('.other').tap();
  await expect(page.getByText('見本大学若葉キャンパス').first()).toBeVisible();
  await pressBackKey(page);
  await expect(page.getByText('見本大学青葉キャンパス').last()).toBeVisible();
  await expect(page.getByText('見本大学若葉キャンパス')).toHaveCount(0);
});

/*
 * Follows a user through the modes of the app: the first choice, switching in the settings,
 * restarts and the reset. Seeded records stand for what an earlier visit left, and a reload stands
 * for a restart, so whatever is seen after one must have come from storage. The test of the reset
 * also searches the phone's storage and the server's plans directly, since the screen can't show
 * what was left behind.
 */
import { writeRecord } from '../src/app/state/storage/stored-record';
import { readDatabases } from './databases';
import { expect, type Page, test } from './fixtures';
import { createPlan, createSchool, pressBackKey, returnWith } from './records';
import { touch } from './touch';

const openSettings = async (page: Page) => {
  await page.getByLabel('メニュー').click();
  await page.getByText('設定・その他').click();
};

/**
 * Returns right after the confirmation, so callers wait for the page of the new mode. The exact
 * text keeps out longer ones that contain it, such as 他のプランに切り替える.
 */
const switchTo = async (page: Page, mode: string) => {
  await openSettings(page);
  await page.getByText('表示切り替え').click();
  await page.getByText(mode).click();
  await page.getByText('切り替える', { exact: true }).click();
};

test('a new user chooses a mode, begins its first setting, and is in it after a restart', async ({
  page,
}) => {
  await page.goto('/');
  const { tapTwice } = await touch(page);
  await tapTwice(page.getByText('物件探しをスタート！'), page.getByText('どの探し方でスタート'));
  await page.getByText('社会人ひとり暮らし').click();
  await expect(page.getByRole('heading', { name: '家賃' }).first()).toBeVisible();

  // The first setting was only begun, yet the restart leads to the home page and not back to the
  // choice of a mode.
  await page.reload();
  await expect(page.getByRole('heading', { name: 'マイページ' })).toBeVisible();
  await page.getByLabel('メニュー').click();
  await expect(page.getByText('もう一度こだわり診断から始める')).toBeVisible();
});

test('the settings lead to another mode, and back to the plans of the first', async ({ page }) => {
  await returnWith(page, 'student', [
    createPlan('student', { schoolInfo: createSchool('見本大学') }),
  ]);
  await switchTo(page, 'カップルふたり暮らし');
  // Whoever has no plan in a mode begins with its first setting, but only once.
  await expect(page.getByText('住みたいエリアを探そう')).toBeVisible();
  await pressBackKey(page);
  await expect(page.getByText('物件探しをスタート！')).toBeVisible();
  // That the first setting was begun once is remembered over a restart, so the start page stays.
  await page.reload();
  await expect(page.getByText('物件探しをスタート！')).toBeVisible();
  await switchTo(page, '学生ひとり暮らし');
  await expect(page.locator('my-page').getByText('プランの物件').first()).toBeVisible();
});

test('a student finds the chosen plan again after a start in another mode', async ({ page }) => {
  const plans = ['青空大学', '若葉大学'].map((school, index) =>
    createPlan('student', { schoolInfo: createSchool(school), planNumber: index + 1 }),
  );
  // The index counts from 0 and planNumber from 1, so this selects the second plan, 若葉大学.
  await returnWith(page, 'student', plans, { PLAN_SELECT_INDEX: 1 });
  await expect(page.locator('my-page')).toContainText('若葉大学');
  // The record is written by the app's own code, which runs in the test; only the finished string
  // goes into the browser. It gives the other mode a plan, so that switching leads to a home page
  // and not to a first setting.
  await page.evaluate(
    (society) => localStorage.setItem('SOCIETY_SEARCH', society),
    writeRecord('V4', [createPlan('society')]),
  );
  await switchTo(page, '社会人ひとり暮らし');
  await expect(page.locator('my-page')).toContainText('桜川区');
  // This start knows only the other mode as the current one. The student's choice has to outlast
  // it.
  await page.reload();
  await expect(page.locator('my-page')).toContainText('桜川区');
  await switchTo(page, '学生ひとり暮らし');
  await expect(page.locator('my-page')).toContainText('若葉大学');
});

test('a reset leaves nothing of the user, neither on the phone nor on the server', async ({
  page,
  localServer,
}) => {
  const plansOnServer = async () => (await localServer.plans()).map(({ uid }) => uid);
  // Searches all storage as one text, so a trace is found however deeply it is nested. A global
  // match without a hit gives null, hence the empty list.
  const traces = async () => {
    const stored = await page.evaluate(() => ({ ...localStorage }) as Record<string, string>);
    const everything = JSON.stringify([stored, await readDatabases(page)]);
    return everything.match(/former-user|former-plan|former-area/g) ?? [];
  };

  await returnWith(page, 'couple', [createPlan('couple', { id: 'former-plan' })], {
    UUID: 'former-user',
  });
  // The plan must have reached the server first, or its absence after the reset would prove
  // nothing.
  await expect.poll(plansOnServer).toContain('former-user');
  await page.evaluate(
    () =>
      new Promise<void>((resolve) => {
        // The upgrade event comes only when the database is new. Had it existed already, nothing
        // would be added here, and the count of three traces below would fail.
        const opening = indexedDB.open('app');
        opening.onupgradeneeded = () =>
          opening.result.createObjectStore('areas').add('former-area', 1);
        // Success follows the end of the upgrade, so the area is stored by now. The connection is
        // closed because an open one would block the deletion of the database.
        opening.onsuccess = () => {
          opening.result.close();
          resolve();
        };
      }),
  );
  // A word may turn up several times, so different ones are counted: user, plan and area must all
  // be there before the reset.
  await expect.poll(async () => new Set(await traces()).size).toBe(3);

  await openSettings(page);
  await page.getByText('データをリセットする').click();
  await page.getByText('リセットする', { exact: true }).click();
  await expect(page.getByText('リセットが完了しました。')).toBeVisible();
  // Read once and without waiting, because the message says that the reset is complete.
  expect(await traces()).toEqual([]);
  expect(await plansOnServer()).not.toContain('former-user');
  // The next user is there at once.
  const keys = await page.evaluate(() => Object.keys(localStorage));
  expect(keys).toEqual(expect.arrayContaining(['User', 'Flag', 'campaignInfo']));
});

test('the settings name the packages in the app with their licences', async ({ page }) => {
  await page.goto('/');
  await openSettings(page);
  await page.getByText('ライセンス情報').click();
  const licences = page.locator('[license-info]');
  await expect(licences.getByRole('heading', { name: '@angular/core' })).toBeVisible();
  // It is enough that the text is in the page, whether or not it can be seen at the moment.
  await expect(licences.getByText('Made with Natural Earth')).toBeAttached();
  await licences.getByLabel('戻る').click();
  await expect(page.getByRole('heading', { name: '設定・その他' })).toBeVisible();
});

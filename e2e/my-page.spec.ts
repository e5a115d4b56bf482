/*
 * Checks what the home page tells about rooms, plans and pairing, and when it asks the server
 * again. Tests seed the phone with returnWith and then let the local server or the storage fail,
 * or move the clock. Events such as online and resume, or a return from another page, prompt home
 * to catch up. Where something isn't known yet, home must show dashes rather than a number.
 */
import { expect, test } from './fixtures';
import {
  createPlan,
  createSchool,
  openPage,
  pair,
  pairOnServer,
  pressBackKey,
  returnWith,
} from './records';

test('home tells a student what was found, and keeps a better name for the plan', async ({
  page,
}) => {
  const schoolInfo = createSchool('青空大学');
  await returnWith(page, 'student', [createPlan('student', { schoolInfo })]);
  const home = page.locator('my-page');
  await expect(home.getByText('60件あります！')).toBeVisible();

  const name = page.getByLabel('プラン名', { exact: true });
  // A full-width space alone is no name: a dialog objects, and the field then shows 新規プラン1.
  await name.fill('　');
  await name.press('Enter');
  await page.locator('modal-alert ion-button').tap();
  await expect(name).toHaveValue('新規プラン1');
  // The spaces around the name are dropped, and the reload shows that the name was stored.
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

test('home counts the rooms as soon as the server can be reached again', async ({
  page,
  localServer,
}) => {
  const service = 'getAvgPriceService';
  await localServer.control({ service, fail: 'http500' });
  // Set up before the app starts, since the failing answer might otherwise pass unnoticed.
  const counted = page.waitForResponse((response) => response.status() === 500);
  await returnWith(page, 'couple', [createPlan('couple')]);
  await counted;
  const home = page.locator('my-page');
  // An unknown number is shown as dashes, and it must not be taken for zero new rooms either.
  await expect(home).toContainText('物件が - - 件あります！');
  await expect(home).not.toContainText('新着物件はまだありません。');
  await localServer.control({ reset: true });
  // The event is sent again until the number appears. The short timeout keeps one fruitless try
  // from using up the time of the others.
  await expect(async () => {
    await page.evaluate(() => dispatchEvent(new Event('online')));
    await expect(home.getByText('105件あります！')).toBeVisible({ timeout: 1000 });
  }).toPass();
});

test('home counts the rooms anew when the user comes back on another day', async ({
  page,
  localServer,
}) => {
  // The signatures are of that day, too.
  await localServer.control({ signature: false });
  await returnWith(page, 'couple', [createPlan('couple')]);
  const home = page.locator('my-page');
  // Counts the requests in the server's log so far. Each counting adds two, so the expected
  // numbers go from 2 to 4 to 6.
  const counts = async () =>
    (await localServer.log()).filter(({ service }) => service === 'getAvgPriceService').length;
  // The days count from the test's own clock, not from the one set in the page. Calling it with 1
  // twice therefore stays on the same day, and 2 is only one day further.
  const returnAfter = async (days: number) => {
    await page.clock.setFixedTime(Date.now() + days * 86_400_000);
    // Some phones say it twice.
    await page.evaluate(() => {
      for (const event of ['resume', 'active']) document.dispatchEvent(new Event(event));
    });
  };
  // All rooms, and the new ones.
  await expect.poll(counts).toBe(2);

  await home.locator('.counter', { hasText: '問い合わせ済' }).tap();
  await expect(home).toBeHidden();
  await returnAfter(1);
  // Home is covered, so a new day alone doesn't make it count; going back to it does.
  expect(await counts()).toBe(2);
  await pressBackKey(page);
  await expect.poll(counts).toBe(4);
  // The same day as before, which must not count again. If it did, the total at the end would be 8
  // and not 6.
  await returnAfter(1);
  await returnAfter(2);
  await expect.poll(counts).toBe(6);
  await expect(home.getByText('105件あります！')).toBeVisible();
  // Checked once more after the number is shown, so that a repeated count caused by the second
  // event would be noticed.
  expect(await counts()).toBe(6);
});

test('home counts the rooms of a drawn area once the phone can read it again', async ({ page }) => {
  // Runs before the app's own scripts, so that its first read already fails. The flag that ends
  // the failure lives on window and would be lost by a reload.
  await page.addInitScript(() => {
    const { get } = IDBObjectStore.prototype;
    // A plain function, because get needs the object store as its this.
    IDBObjectStore.prototype.get = function (key) {
      if (!('isReadable' in window)) throw new DOMException('Connection lost', 'UnknownError');
      return get.call(this, key);
    };
  });
  const selectPlace = { ...createSchool('青葉').place, TRACE_ID: 1 };
  const map = { zoom: 14, centerLat: 35.66, centerLon: 139.72 };
  const range = { latMax: 35.7, latMin: 35.6, lonMax: 139.8, lonMin: 139.7 };
  const planFreeWord = { inputWord: null, selectPlace, ...map, ...range };
  // Listens from before the start. Awaiting it afterwards makes sure that the reading has failed
  // before it is repaired.
  const broken = page.waitForEvent('console', (message) => message.text().includes('システム例外'));
  await returnWith(page, 'couple', [createPlan('couple', { planShiku: null, planFreeWord })]);
  await broken;
  await page.evaluate(() => Object.assign(window, { isReadable: true }));
  // Leaving home and coming back makes it count again without a reload, which would bring the
  // failure back.
  await page.locator('my-page .counter', { hasText: '問い合わせ済' }).tap();
  await expect(page.locator('my-page')).toBeHidden();
  await pressBackKey(page);
  await expect(page.getByText(/\d件あります！/).first()).toBeVisible();
});

test('somebody who was paired before having a plan is told how to begin', async ({
  page,
  localServer,
}) => {
  await returnWith(page, 'couple', []);
  await expect(page.getByText('物件探しをスタート！')).toBeVisible();
  await pair(page, localServer, 'couple', { uid: 'taro', name: 'たろう' });
  await expect(page.getByText('相手とトークできる物件は')).toBeVisible();
  const next = page.getByRole('button', { name: 'O K' });
  await next.tap();
  const end = page.getByText('ひとりでも物件を探せます。');
  await expect(end).toBeVisible();
  // The page of a link covers it, and leads back to it.
  await page.evaluate(() => handleOpenURL('kivoracouple://information_private'));
  await expect(end).toBeHidden();
  await pressBackKey(page);
  await next.tap();
  await expect(next).toHaveCount(0);
});

test('home claims nothing about a pairing that the server has yet to tell of', async ({
  page,
  localServer,
}) => {
  const UUID = crypto.randomUUID();
  const couple = await pairOnServer(localServer, 'couple', { uid: UUID, name: 'たろう' });
  // The order matters: the pairing must be on the server before the maintenance, and the
  // maintenance must begin before the app starts. So the phone knows the id of its pairing, but
  // nothing about it.
  await localServer.control({ maintenance: true });
  const COUPLE_ID = { student: null, society: null, couple };
  await returnWith(page, 'couple', [createPlan('couple')], { UUID, COUPLE_ID });
  const home = page.locator('my-page');
  const talks = home.locator('.counter', { hasText: '相手とトーク' }).first();
  await expect(home.getByText('メンテナンス中です。')).toBeVisible();
  // Dashes and not 0件, as the talks exist but can't be counted yet.
  await expect(talks).toContainText('- -');
  await localServer.control({ maintenance: false });
  await page.evaluate(() => dispatchEvent(new Event('online')));
  await expect(home.getByText('ペアリング中')).toBeVisible();
  await expect(talks).toContainText('3件');
});

test('home leads back to a talk that was left open', async ({ page, localServer }) => {
  const UUID = crypto.randomUUID();
  await returnWith(page, 'couple', [createPlan('couple')], { UUID });
  const talks = page.locator('my-page .counter', { hasText: '相手とトーク' }).first();
  await expect(talks).toBeVisible();
  await pair(page, localServer, 'couple', { uid: UUID, name: 'たろう' });
  await talks.tap();
  await page.getByText('問い合わせてみるね').first().tap();
  // It opens once the page stands.
  await expect(page.getByText('気になる物件をトーク！')).toBeVisible();
  await page.locator('app-dialog').getByRole('button', { name: '閉じる' }).tap();
  // Another property above it doesn't take its place.
  await openPage(page, 'BukkenDetailCommonComponent', { bukkenNo: '1301000230' });
  await pressBackKey(page);
  // Waits until the second property has gone, so that the reload happens with the talk's own page
  // on top.
  await expect(page.locator('bukken-detail-common')).toHaveCount(1);
  await page.reload();
  await page.getByText('トークの続きをしよう').tap();
  await expect(page.locator('.balloon', { hasText: '問い合わせてみるね' }).last()).toBeVisible();
});

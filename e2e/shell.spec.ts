/*
 * Checks the frame around the pages: the update dialog, focus, the menu, the back button of phone
 * and browser, and the question before the app is left. Most tests begin with `returnWith` and an
 * empty list of plans, as they need no more than home and its menu. Many steps aim at the moment
 * in which something still slides, so the order of key, tap and wait is part of what is tested.
 * `pressBackKey` plays the phone's button unless it is told `'browser'`.
 */
import { expect, type Page, test } from './fixtures';
import { beginPlan, tap } from './new-plan';
import { createPlan, openPage, pressBackKey, returnWith, topPage } from './records';
import { line, touch } from './touch';

/**
 * Plays the return of the app to the foreground, upon which it asks for the versions again. `void`
 * drops the result of `dispatchEvent`, which nobody needs.
 */
const comeBack = (page: Page) =>
  page.evaluate(() => void document.dispatchEvent(new Event('resume')));

test('an update is recommended once, and a forced one stays until it is made', async ({
  page,
  context,
  localServer,
}) => {
  const version = (min: string, recommend: string) =>
    localServer.control({ version: { min, recommend } });
  const update = page.getByText('アプリのアップデートを行う');
  const visitStore = async () => {
    // Waits for the new tab from before the click, as it may open at once. The tab is closed again
    // so that the next visit starts from the same state.
    const store = context.waitForEvent('page');
    await update.click();
    await (await store).close();
  };

  // The app is new enough for 1.0.0 but older than 1.1.0, so this pair only recommends the update.
  // Raising `min` to 1.1.0 below turns the same version into one that must be updated.
  await version('1.0.0', '1.1.0');
  await page.goto('/');
  await page.getByText('キャンセル').click();
  await expect(update).toBeHidden();
  // Without waiting for this answer, the dialog would be found hidden simply because the versions
  // had not come yet.
  const checked = page.waitForResponse(/apppush_version/);
  await comeBack(page);
  await checked;
  await expect(update).toBeHidden();

  await version('1.1.0', '1.1.0');
  await comeBack(page);
  await visitStore();
  // Within a second it would be a double tap.
  await page.waitForTimeout(1000);
  await visitStore();
  await pressBackKey(page);
  await expect(update).toBeVisible();
  await expect(page.getByText('キャンセル')).toBeHidden();
});

test('keys follow the user to a page and back, and stay in a dialog that must be answered', async ({
  page,
  localServer,
}) => {
  await returnWith(page, 'society', []);
  const menu = page.getByLabel('メニュー');
  await menu.press('Enter');
  await expect(page.locator('ion-menu')).toBeFocused();
  await page.keyboard.press('Escape');
  await expect(menu).toBeFocused();
  await menu.press('Enter');
  await page.getByText('設定・その他').click();
  await expect(page.getByRole('heading', { name: '設定・その他' })).toBeFocused();
  const licences = page.getByRole('button', { name: 'ライセンス情報' });
  await licences.press('Enter');
  await expect(page.getByRole('heading', { name: 'ライセンス情報' })).toBeFocused();
  const text = page.getByRole('region', { name: 'ライセンス情報の本文' });
  await text.press('PageDown');
  await expect(text.getByRole('heading').first()).not.toBeInViewport();
  await pressBackKey(page);
  await expect(licences).toBeFocused();

  await localServer.control({ version: { min: '1.1.0', recommend: '1.1.0' } });
  await comeBack(page);
  await expect(page.getByRole('dialog')).toBeFocused();
  const reached = new Set<string>();
  // Eight presses are more than the dialog has stops, so the focus goes round and would show any
  // way out into the page behind. The set keeps each kind of element once.
  for (let press = 0; press < 8; press++) {
    await page.keyboard.press('Tab');
    reached.add(await page.evaluate(() => document.activeElement!.tagName));
  }
  // Its only button, and the way around by the page's end.
  expect([...reached].sort()).toEqual(['BODY', 'ION-BUTTON']);
  const button = page.getByRole('dialog').getByRole('button');
  await button.focus();
  await expect(button).toHaveCSS('outline-style', 'solid');
});

test('a dialog that is opened again while it leaves stays, and the page lives on after it', async ({
  page,
}) => {
  await returnWith(page, 'society', []);
  await page.getByLabel('メニュー').click();
  await page.getByText('設定・その他').click();
  const reset = page.getByRole('button', { name: 'データをリセットする' });
  await reset.press('Enter');
  const dialog = page.getByRole('dialog');
  await expect(dialog).toBeFocused();
  const { duringTransition } = await touch(page);
  // Escape starts the dialog's way out and gives the focus back to the button, and Enter opens it
  // again before that way has ended.
  await duringTransition(async () => {
    await page.keyboard.press('Escape');
    await expect(reset).toBeFocused();
    await page.keyboard.press('Enter');
  });
  // By now the first end is over.
  await page.waitForTimeout(500);
  await expect(dialog).toBeFocused();
  await pressBackKey(page);
  await expect(dialog).toBeHidden();
  // Shows that the page takes taps again after the dialog has ended twice.
  await page.getByText('ライセンス情報').tap();
  await expect(page.getByRole('heading', { name: 'ライセンス情報' })).toBeVisible();
});

test('the back button closes what lies on top, and asks before it leaves the app', async ({
  page,
}) => {
  await returnWith(page, 'society', []);
  await page.getByLabel('メニュー').click();
  await page.getByText('設定・その他').click();
  const settings = page.getByRole('heading', { name: '設定・その他' });
  await page.getByText('データをリセットする').click();
  const dialog = page.getByText('下記のデータが削除されます。');
  await expect(dialog).toBeVisible();
  await pressBackKey(page);
  await expect(dialog).toBeHidden();
  await expect(settings).toBeVisible();
  await pressBackKey(page);
  await expect(settings).toBeHidden();

  const menu = page.locator('ion-menu');
  await page.getByLabel('メニュー').click();
  await expect(menu).toBeFocused();
  await pressBackKey(page);
  await expect(menu).toBeHidden();
  const question = page.getByText('本当にアプリを終了しますか？');
  // Checked before the next press: the one that closed the menu must not have asked the question
  // too.
  await expect(question).toBeHidden();
  await pressBackKey(page);
  await expect(question).toBeVisible();
});

test('the button of a browser goes back step by step, and leaves the app from home only', async ({
  page,
}) => {
  await beginPlan(page, '桜川区');
  const pages = page.locator('app-navigator .ion-page');
  // The new plan lies seven pages deep, home included. Each step back takes one, from 6 left down
  // to 1.
  for (let left = 6; left; left--) {
    await pressBackKey(page, 'browser');
    await expect(pages).toHaveCount(left);
  }
  // A reload starts the app anew while the browser keeps its history. Steps back must fit the
  // pages that are open now, not those from before.
  await page.reload();
  await tap(page, '物件探しをスタート！');
  await expect(pages).toHaveCount(2);
  await pressBackKey(page, 'browser');
  await expect(pages).toHaveCount(1);
  await page.reload();
  await expect(page.getByText('物件探しをスタート！')).toBeVisible();
  await pressBackKey(page, 'browser');
  await expect(page.getByText('本当にアプリを終了しますか？')).toBeVisible();
  // With the question open, a second step back leaves for the blank page that came before the app.
  await pressBackKey(page, 'browser');
  await expect(page).toHaveURL('about:blank');
});

// Each entry names a page and a place in it where the finger starts. A strip that scrolls sideways
// is among them because it handles such a swipe itself.
for (const [what, name, place] of [
  ["a room's text", 'BukkenDetailCommonComponent', '.facts td'],
  ['a strip in it that scrolls sideways', 'BukkenDetailCommonComponent', 'photo-strip .strip'],
  ['the list of buildings', 'BukkenListBuildComponent', 'building-room .offer'],
] as const) {
  test(`a wide swipe to the right over ${what} doesn't leave the app`, async ({ page }) => {
    await returnWith(page, 'society', [createPlan('society')]);
    await openPage(page, name, { bukkenNo: '1301000010' });
    const scrolled = topPage(page).locator(place).first();
    await scrolled.evaluate((element) => element.scrollIntoView({ block: 'center' }));
    const { x, y } = (await scrolled.boundingBox())!;
    const { move } = await touch(page);
    // Almost level, 5 pixels down on the whole way, and long enough to be taken for the browser's
    // own gesture for going back.
    await move(line({ x: x + 5, y: y + 30 }, { x: 385, y: y + 35 }, 20));
    // The browser leaves when its own animation has ended.
    await page.waitForTimeout(1000);
    await expect(scrolled).toBeVisible();
  });
}

test('the menu goes away even when an entry is tapped before it stands still', async ({ page }) => {
  await returnWith(page, 'society', []);
  const entry = page.locator('app-menu').getByText('設定・その他');
  // The entry is in the document before the menu opens, so waiting for it to be visible would
  // never end here.
  await entry.waitFor({ state: 'attached' });
  await page.getByLabel('メニュー').click();
  // Sends the click at once, without Playwright's wait for an element at rest, so it comes while
  // the menu still slides in.
  await entry.dispatchEvent('click');
  await expect(page.getByRole('heading', { name: '設定・その他' })).toBeVisible();
  await expect(page.locator('ion-menu')).toBeHidden();
});

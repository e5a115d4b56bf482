/*
 * Tries the parts that pages share, the sheet, the stack of pages with its dialogs, the picker and
 * the text field, each on its own page under `#workbench/`. Fingers are played by `touch` with
 * points in window pixels, so the numbers depend on the size of the window and a smaller y lies
 * higher. Anything that slides has to stand still before it is measured, as the points are worked
 * out beforehand.
 */
import type { Locator } from '@playwright/test';
import { expect, test } from './fixtures';
import { pressBackKey } from './records';
import { line, type Spot, touch } from './touch';

test('the sheet follows the finger to its rests, and scrolls only when full', async ({ page }) => {
  await page.goto('/#workbench/sheet');
  const { move } = await touch(page);
  const sheet = page.locator('.sheet');
  const scrolled = () => page.locator('.content').evaluate((content) => content.scrollTop);
  // Straight up or down at one x: `drag(450, 160)` pulls up by 290 pixels, `drag(150, 820)` down
  // by 670.
  const drag = (from: number, to: number) => move(line({ x: 195, y: from }, { x: 195, y: to }));

  await expect(sheet).toHaveClass(/half/);
  await drag(450, 160);
  await expect(sheet).toHaveClass(/full/);

  await drag(600, 400);
  await expect.poll(scrolled).toBeGreaterThan(100);
  // The content is scrolled by more than 100 pixels, so a pull of 40 down is used up by scrolling
  // back and doesn't move the sheet.
  await drag(300, 340);
  await expect(sheet).toHaveClass(/full/);
  // At its top the content has nothing left to scroll, so the next pull down moves the sheet
  // itself.
  await page.locator('.content').evaluate((content) => (content.scrollTop = 0));

  await drag(150, 820);
  await expect(sheet).toHaveClass(/quarter/);
  // The map fills what the sheet leaves free.
  const map = await page.locator('.map').boundingBox();
  expect(map!.height).toBe((await sheet.boundingBox())!.y);

  await drag(760, 560);
  await expect(sheet).toHaveClass(/half/);
});

test('two quick taps open one page or dialog, and the phone’s button closes a dialog first', async ({
  page,
}) => {
  await page.goto('/#workbench/pages');
  const { tap, duringTransition } = await touch(page);
  const tapTwice = async (target: Locator) => {
    await target.tap({ trial: true }); // It stands still now.
    const { x, y } = (await target.boundingBox())!;
    const spot: Spot = { x: x + 10, y: y + 10 };
    // The spot was measured before, because the target may move once the first tap has landed. The
    // second tap comes in the middle of the transition and must not open another page or dialog.
    await duringTransition(async () => {
      await tap(spot);
      await tap(spot);
    });
  };
  await tapTwice(page.getByText('push, slide'));
  const pages = page.locator('app-navigator > .ion-page');
  const top = pages.last();
  await expect(pages.first()).toBeHidden();
  await expect(top.locator('h1').first()).toContainText('2枚目の画面');

  await tapTwice(top.locator('.mode'));
  await page.getByText('切り替えますか？').tap({ trial: true }); // One that leaves takes no taps.
  await pressBackKey(page);
  await expect(page.locator('app-dialog')).toHaveCount(0);
  // Both pages are still there: the button closed the dialog and took no page with it.
  await expect(pages).toHaveCount(2);
});

test('one wheel of the picker takes the other along', async ({ page }) => {
  await page.goto('/#workbench/dialogs');
  await page.getByText('picker, two wheels').tap();
  await page.getByText('設定する').tap({ trial: true }); // It stands still now.
  const { move } = await touch(page);
  const first = (await page.locator('picker-wheel').first().boundingBox())!;
  const x = first.x + first.width / 2;
  const middle = first.y + first.height / 2;
  // Pulls the first wheel up by 320 pixels, from 150 below its middle to 170 above it.
  await move(line({ x, y: middle + 150 }, { x, y: middle - 170 }, 20));
  // Gives the wheel time to run out before its value is confirmed.
  await page.waitForTimeout(1000);

  await page.getByText('設定する').tap();
  const answer = page.getByText(/^confirmed .*closed$/);
  await expect(answer).toBeVisible();
  // Cuts the text down to its JSON: `confirmed [15,15], closed` becomes `[15,15]`.
  const [from, to] = JSON.parse((await answer.textContent())!.replace(/^confirmed |, closed/g, ''));
  expect(from).toBeGreaterThan(12);
  // No finger touched the second wheel. It came along because the upper limit may not lie below
  // the lower one.
  expect(to).toBe(from);
});

test('keys and a mouse turn the wheels of the picker', async ({ page }) => {
  await page.goto('/#workbench/dialogs');
  await page.getByText('picker, two wheels').click();
  const [from, to] = ['下限', '上限'].map((name) => page.getByRole('listbox', { name }));
  const chosen = (wheel: Locator) => wheel.getByRole('option', { selected: true });
  await page.keyboard.press('Tab');
  await expect(from).toBeFocused();
  await from.press('Home');
  await from.press('ArrowDown');
  await from.press('ArrowDown');
  await from.hover();
  await page.mouse.wheel(0, 100);
  // Home goes to 0, two arrows to 2, and the turn of the mouse wheel adds one more.
  await expect(chosen(from)).toHaveAttribute('id', /-3$/);
  await to.press('Home');
  // The other wheel goes along, as under a finger.
  await expect(chosen(from)).toHaveAttribute('id', /-0$/);
  await to.press('End');
  await to.press('ArrowUp');
  await expect(chosen(to)).toBeInViewport();
  await page.getByText('設定する').click();
  // The lower limit is still the 0 it was pulled to, as moving the upper one to the end doesn't
  // take it back up.
  await expect(page.getByText(/^confirmed \[0,\d\d\], closed$/)).toBeVisible();
});

test('the open keyboard leaves a field and its name in view', async ({ page }) => {
  await page.goto('/#workbench/look');
  const label = page.getByText('プラン名', { exact: true });
  await page.locator('.field input').focus();
  // The phone makes the page smaller, then tells.
  await page.setViewportSize({ width: 390, height: 420 });
  // Undoes any scrolling that came with the focus, so that the position checked below is the
  // answer to the keyboard's event.
  await page
    .locator('ion-content')
    .evaluate((content) => (content as HTMLIonContentElement).scrollToTop());
  await page.evaluate(() => {
    onDeviceReady({} as DeviceSettings);
    dispatchEvent(new Event('keyboardDidShow'));
  });
  const header = (await page.locator('ion-header').boundingBox())!;
  // Polled, since scrolling takes a while. The header begins at the top of the window, so a y
  // beyond its height means the name isn't covered by it.
  await expect.poll(async () => (await label.boundingBox())!.y).toBeGreaterThan(header.height);
  await expect(page.locator('.field input')).toBeInViewport({ ratio: 1 });
  // Icons repeat what stands beside them.
  await expect(page.locator('ion-icon:not([aria-hidden])')).toHaveCount(0);
});

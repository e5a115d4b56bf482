/*
 * Tests the search by areas that a finger draws on the map. A helper finds the foot of a pin,
 * another makes a closed ring of points round a spot, and the touch tools move a finger along it,
 * while the heading over the map gives the number of rooms to check. The first test carries its
 * two areas on to the finished plan and its result map; the second draws one area with taps that
 * go without locators.
 */
import { expect, type Page, test } from './fixtures';
import { createPlan, openPage, pressBackKey, returnWith } from './records';
import { type Spot, touch } from './touch';

/**
 * Gives the middle of the marker's lower edge: a box at x 100, y 50 that is 20 wide and 30 high
 * gives (110, 80). It asks again until the marker has a box.
 */
const footOf = async (page: Page, marker: number): Promise<Spot> => {
  const box = await page.locator('.map-marker').nth(marker).boundingBox();
  // The pins are being drawn anew.
  if (!box) return footOf(page, marker);
  return { x: box.x + box.width / 2, y: box.y + box.height };
};

/**
 * Makes 31 points, 12 degrees apart, of which the last falls on the first, so the line closes.
 * With radius 20 round (100, 100) it starts at (120, 100), is at (80, 100) at step 15 and comes
 * back at step 30.
 */
const ring = ({ x, y }: Spot, radius: number): Spot[] =>
  Array.from({ length: 31 }, (_, step) => ({
    x: x + radius * Math.cos((step / 30) * 2 * Math.PI),
    y: y + radius * Math.sin((step / 30) * 2 * Math.PI),
  }));

test('a plan takes the rooms inside two areas drawn round a place', async ({ page }) => {
  const { move } = await touch(page);
  const title = page.locator('[app-trace-google-map] h1');
  await returnWith(page, 'society', [createPlan('society')]);
  await page.getByRole('button', { name: 'エリアを変更' }).tap();
  await page.getByText('ピンポイント検索').tap();
  await page.getByRole('searchbox').fill('青葉台駅');
  await page.getByText('青葉台駅', { exact: true }).tap();
  // A page that a link opens meanwhile covers the explanation, too.
  const explanation = page.getByText('指ボタンを押すと');
  await expect(explanation).toBeVisible();
  await openPage(page, 'FaqComponent');
  await expect(explanation).toBeHidden();
  await pressBackKey(page);
  await page.getByText('今後は表示しない').tap();
  await page.getByText('O K').tap();
  await expect(title).toHaveText(/10件/);

  await page.getByLabel('希望のエリアを指で囲う').tap();
  const building = await footOf(page, 0);
  await move(ring(building, 20));
  await expect(title).toHaveText(/5件/);
  // This ring begins 90 pixels below the foot of the pin (150 less 60), and the first ends 20
  // below it, so they don't touch. The count stays at 5: the new area adds no rooms, but must not
  // replace the first one either.
  await move(ring({ x: building.x, y: building.y + 150 }, 60));
  await expect(title).toHaveText(/5件/);
  await page.getByText('選択した範囲を確定').tap();
  await page.getByText('次へ進む').tap();

  await expect(page.getByText('青葉台駅周辺')).toHaveCount(1);
  await page.getByRole('button', { name: 'あなたのプランにあった物件が 5件' }).tap();
  await expect(page.locator('h1', { hasText: 'プランの物件' })).toHaveText(/5件/);

  // Their map shows both areas, and not only the best match in one of them.
  await openPage(page, 'BukkenListMapComponent');
  const map = page.locator('bukken-list-map .map-view');
  await expect(map.locator('.map-cluster, .map-marker').filter({ visible: true })).toHaveCount(1);
  // The boxes below are measured once, without retries, so the map has to be at rest by then.
  await page.waitForTimeout(1000);
  const view = (await map.boundingBox())!;
  const areas = await map.locator('path').all();
  // Without this the loop would pass even if no area were drawn.
  expect(areas.length).toBeGreaterThanOrEqual(2);
  for (const area of areas) {
    const { y, height } = (await area.boundingBox())!;
    expect(y).toBeGreaterThan(view.y);
    expect(y + height).toBeLessThan(view.y + view.height);
  }
});

test('a finger draws an area where nothing but the map listens for touches', async ({ page }) => {
  // The first locator would listen on the whole window, which no phone does.
  const tap = async (selector: string, text = '') => {
    // Looks for the last element with exactly this text and returns its centre, or null while it
    // is absent or something else lies on top at that point. The empty default text suits elements
    // without text, such as the search input and the finger button.
    const find = () =>
      page.evaluate(
        ([selector, text]) => {
          const found = [...document.querySelectorAll(selector)]
            .filter(({ textContent }) => textContent.trim() === text)
            .at(-1);
          if (!found) return null;
          const { x, y, width, height } = found.getBoundingClientRect();
          const spot = { x: x + width / 2, y: y + height / 2 };
          return found.contains(document.elementFromPoint(spot.x, spot.y)) ? spot : null;
        },
        [selector, text],
      );
    // Waits until the element can be hit, then asks for its place once more, since the poll does
    // not hand over the spot it found.
    await expect.poll(find).not.toBeNull();
    const { x, y } = (await find())!;
    await page.touchscreen.tap(x, y);
  };
  await returnWith(page, 'society', [createPlan('society')]);
  await tap('*', '変更');
  await tap('*', 'ピンポイント検索');
  await tap('input[type=search]');
  await page.keyboard.insertText('青葉台駅');
  await tap('*', '青葉台駅');
  await tap('*', 'O K');
  await tap('.finger');
  const { move } = await touch(page);
  await move(ring({ x: 150, y: 400 }, 70));
  await expect(page.locator('[app-trace-google-map] h1')).toHaveText(/5件/);
});

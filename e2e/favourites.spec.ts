/*
 * Takes rooms into the favourites and follows them through the two views of the consider box, the
 * list of cards and the comparison table. The first journey collects its rooms by hand, while the
 * others start from plans seeded through favouritesOf, createPlan and returnWith. Faults, delays
 * and ended rooms are switched on the worker's localServer and have to be set before the request
 * that they should meet. Within a journey the order of the steps matters, since later expectations
 * rest on the arrangement, the ticks and the removals of earlier ones.
 */
import { expect, type Page, test } from './fixtures';
import { createPlan, openPage, pressBackKey, returnWith } from './records';
import { card, closeGuide, openRooms, planOf, swipeTo } from './room-cards';
import { dispatch } from './store-tools';

const tab = (page: Page, name: string) =>
  page.getByRole('navigation').filter({ visible: true }).getByText(name).tap();
/**
 * A box covered by another page can stay in the DOM. Through this filter it counts as gone, so a
 * check for leftover boxes has to use the bare locator.
 */
const box = (page: Page) => page.locator('consider-box').filter({ visible: true });
const cards = (page: Page) => box(page).locator('favourite-card');
const openTable = (page: Page) => box(page).getByRole('button', { name: '比較表' }).tap();
/** The doors of the columns, from left to right. */
const doors = (page: Page) => box(page).locator('thead .name + span');

/**
 * The order of the arguments becomes the order of the columns, counted from 1: the second code
 * gets comparsionOrder 2.
 */
const favouritesOf = (...codes: string[]) =>
  codes.map((bukkenId, index) => ({
    bukkenId,
    roomId: null,
    tatemonoId: null,
    type: 'town',
    comparsionOrder: index + 1,
    dropFlg: false,
    updateTime: Date.now(),
  }));

test('what was kept stands side by side, and stays as it was arranged', async ({
  page,
  localServer,
}) => {
  test.slow();
  await openRooms(page, planOf('13101', '桜川区'));
  await closeGuide(page);
  for (const position of [0, 1, 2]) {
    await swipeTo(page, position);
    await card(page).getByRole('button', { name: 'ルミナ！に入れる' }).tap();
    await expect(page.getByText('ルミナ！に入れました')).toBeVisible();
    // The message has to go before the next round, or the one about the former room would satisfy
    // the next check.
    await expect(page.getByText('ルミナ！に入れました')).toBeHidden();
  }

  await tab(page, 'ルミナ！物件');
  await expect(cards(page)).toHaveCount(3);
  await expect(cards(page).first().locator('.rate')).toContainText(/\d+％/);

  await openTable(page);
  await expect(doors(page)).toHaveCount(3);
  // Names are matched exactly, since a longer name could contain a shorter one. The height tells
  // whether a name wraps: one that breaks into two lines is taller than the short 南向き.
  const heightOf = (name: string) =>
    box(page)
      .locator('row-name')
      .getByText(name, { exact: true })
      .evaluate((line: HTMLElement) => line.offsetHeight);
  for (const name of ['インターネット', 'バス・トイレ別'])
    expect(await heightOf(name)).toBe(await heightOf('南向き'));
  // The order is read rather than assumed. Moving the first column to the right turns [first,
  // second, third] into [second, first, third], and this is what gets saved.
  const [first, second, third] = await doors(page).allInnerTexts();
  await box(page).getByRole('button', { name: '右へ移動する' }).first().tap();
  await expect(doors(page)).toHaveText([second, first, third]);
  await box(page).getByRole('button', { name: '間取りを隠す' }).tap();

  // Whoever leaves is asked, and may stay.
  const followLink = async () => {
    // The link asks a question of its own, which O K answers. The one about the unsaved table
    // comes after it.
    await page.evaluate(() => handleOpenURL('kivorastudent://information_private'));
    await page.getByText('O K').tap();
  };
  for (const leave of [() => tab(page, 'マイページ'), followLink]) {
    await leave();
    await expect(page.getByText('比較表の編集結果が保存されていません。')).toBeVisible();
    await page.getByText('キャンセル').last().tap();
    // The next way of leaving must not meet a dialog that is still closing.
    await expect(page.getByText('キャンセル')).toBeHidden();
  }
  await box(page).getByRole('button', { name: '編集する' }).tap();
  await box(page).getByText('編集結果を保存').first().tap();
  await page.getByText('O K').tap();

  // The middle one ends, and another is removed.
  const ended = await box(page).locator('tbody input').nth(1).getAttribute('name');
  await localServer.control({ end: ended });
  await page.reload();
  await tab(page, 'ルミナ！物件');
  await expect(cards(page).getByText('公開終了しました')).toHaveCount(1);

  // A table that fails has that one only, and takes no order from it.
  const service = 'getFavoriteBukkenComparisonAppService';
  // Only one request fails, so the table opened after the reload is incomplete and the later retry
  // gets its answer.
  await localServer.control({ service, fail: 'error', times: 1 });
  await page.reload();
  await tab(page, 'ルミナ！物件');
  await openTable(page);
  await expect(doors(page)).toHaveText([first]);
  // This edits the table while it has a single column. Afterwards the three columns must still
  // stand in the order saved before.
  await box(page).getByRole('button', { name: '駅徒歩を隠す' }).tap();
  await box(page).getByRole('button', { name: '一覧' }).tap();
  await page.getByText('O K').tap();
  await expect(page.getByText('O K')).toBeHidden();
  await openTable(page);
  await box(page).getByText('もう一度読み込む').tap();
  await expect(doors(page)).toHaveText([second, first, third]);
  // The layout row was hidden before saving, so its button must still be missing after two reloads
  // and a failed table.
  await expect(box(page).getByRole('button', { name: '間取りを隠す' })).toBeHidden();
  // As a screen reader does, which must not bring along what waits below the edge.
  const remove = box(page).getByText('削除', { exact: true }).first();
  // scrollIntoView scrolls every ancestor that can scroll, even one that hides its overflow. A
  // scrollTop other than 0 on .views would mean that the view itself had shifted.
  await remove.evaluate((button) => button.scrollIntoView({ block: 'center' }));
  await expect(box(page).locator('.views')).toHaveJSProperty('scrollTop', 0);
  await remove.tap();
  await page.getByText('O K').tap();
  // The leftmost column was second, so first and third remain, and the list loses the same room.
  await expect(doors(page)).toHaveText([first, third]);
  await expect(cards(page)).toHaveCount(2);
});

test('what a key comes to moves out from under the map', async ({ page }) => {
  const favId = favouritesOf('1309000010', '1309000120', '1309000130');
  await returnWith(page, 'couple', [createPlan('couple', { favId })]);
  await tab(page, 'ルミナ！物件');
  const map = page.getByRole('button', { name: '物件の位置を確認' });
  await map.tap();
  // The button moves up as the map opens, so its position is polled until it has passed 500
  // pixels.
  await expect.poll(async () => (await map.boundingBox())!.y).toBeLessThan(500);
  const mail = cards(page).first().getByRole('button', { name: 'メール問い合わせ' });
  await mail.focus();
  // Focus alone has to bring the button into the free area. Scrolling takes time, so both boxes
  // are measured anew until the lower edge of the one is above the upper edge of the other.
  await expect(async () => {
    const [above, below] = [await mail.boundingBox(), await map.boundingBox()];
    expect(above!.y + above!.height).toBeLessThan(below!.y);
  }).toPass();
});

test('a list that fails can be loaded again, and what is ticked in one view is in the other', async ({
  page,
  localServer,
}) => {
  // Set before the app starts, so that the very first request for the list fails.
  await localServer.control({ service: 'favoriteBukkenListAppService', fail: 'http500', times: 1 });
  const ended = '1309000420';
  const favId = favouritesOf('1309000010', '1309000120', '1309000130', ended);
  await returnWith(page, 'couple', [createPlan('couple', { favId })]);
  await tab(page, 'ルミナ！物件');
  await page.locator('modal-alert').getByRole('button').tap();
  await page.getByText('もう一度読み込む').tap();
  // Nothing is remembered of the one that has ended.
  await expect(cards(page)).toHaveCount(4);
  await page.locator(`#bukken-${ended}`).getByRole('button', { name: 'ルミナ！' }).tap();
  await page.getByText('O K').tap();
  await expect(cards(page)).toHaveCount(3);
  await expect(cards(page).nth(1)).toContainText('賃料、専有面積が更新されました。');

  // One room is ticked in the list and another in the table, and the inquiry opens with both views
  // having had their say.
  await cards(page).nth(2).getByRole('checkbox').tap();
  await openTable(page);
  await expect(box(page).locator('tbody input').nth(2)).toBeChecked();
  await box(page).locator('tbody input').first().tap();
  await box(page).locator('.sheet').getByText('メール問い合わせ').tap();
  await expect(page.locator('[app-bukken-inquiry-input]')).toBeVisible();
});

test('keeps those favourites that the server gives only when it is asked again', async ({
  page,
}) => {
  // Index 0 gives 1306000010 and index 39 gives 1306000400. The first is left out below to make
  // room for the ended one, which keeps the total at 40.
  const codes = Array.from({ length: 40 }, (_, index) => `1306${`${index + 1}0`.padStart(6, '0')}`);
  const ended = '1309000420';
  const favId = favouritesOf(ended, ...codes.slice(1));
  await returnWith(page, 'society', [createPlan('society', { favId })]);
  await tab(page, 'ルミナ！物件');
  await expect(cards(page)).toHaveCount(40);
  // The attribute check needs a single match, so it also proves that no other card is marked as
  // ended.
  await expect(cards(page).filter({ hasText: '公開終了しました' })).toHaveAttribute(
    'id',
    `bukken-${ended}`,
  );
});

test('counts the views of the favourites under their own name', async ({ page }) => {
  const favId = favouritesOf('1301000010', '1301000020');
  await returnWith(page, 'society', [createPlan('society', { favId })]);
  // The list comes while the page still slides in.
  await openPage(page, 'ConsiderBoxComponent');
  await expect(cards(page)).toHaveCount(2);
  const views = () =>
    page.evaluate(() => {
      const calls = deviceCalls!.filter(({ to }) => to === 'analytics');
      // A view carries no name itself; it belongs to the last setPage before it. With none before
      // it the name is undefined, and the comparison fails.
      const nameAt = (index: number) =>
        calls.slice(0, index).findLast(({ call }) => call === 'setPage')?.args[0];
      // Only views with dimension4 count here; other page views drop out as empty arrays.
      return calls.flatMap(({ call, args }, index) =>
        call === 'sendPageView' && 'dimension4' in (args[0] as object) ? [nameAt(index)] : [],
      );
    });
  await expect.poll(views).toEqual(['お気に入り_リスト', 'お気に入り_リスト']);
});

test('the favourites are those of the plan in use, whenever it changes', async ({
  page,
  localServer,
}) => {
  const plans = [
    createPlan('society', { favId: favouritesOf('1301000010', '1301000020', '1301000030') }),
    createPlan('society', { planNumber: 2, favId: favouritesOf('1301000040') }),
  ];
  const choose = (selectIndex: number) =>
    dispatch(page, { type: '[AppSearch] Change Plan', payload: { user: {}, selectIndex } });
  // The first list is held back for a second, so the plan can change while it is on its way. A
  // late answer must not bring back the three rooms.
  await localServer.control({ service: 'favoriteBukkenListAppService', delay: 1000, times: 1 });
  await returnWith(page, 'society', plans);
  await tab(page, 'ルミナ！物件');
  await expect(page.getByRole('heading', { name: 'ルミナ！物件 3件' })).toBeVisible();
  await choose(1);
  await expect(cards(page)).toHaveCount(1);

  await openTable(page);
  await box(page).getByRole('button', { name: '詳細', exact: true }).tap();
  await expect(box(page)).toHaveCount(0);
  // The plan changes while the detail page covers the box, so the table has to be up to date on
  // return.
  await choose(0);
  await pressBackKey(page);
  await expect(doors(page)).toHaveCount(3);
  // Without the visibility filter, so a second box left hidden would be found too.
  await expect(page.locator('consider-box')).toHaveCount(1);

  // Whoever would lose an edit can stay with the former plan.
  const [first, second, third] = await doors(page).allInnerTexts();
  await box(page).getByRole('button', { name: '右へ移動する' }).first().tap();
  await expect(doors(page)).toHaveText([second, first, third]);
  // The change is dispatched straight to the store, yet cancelling must keep both the former plan
  // and the unsaved order. Only O K lets the one room of the other plan in.
  await choose(1);
  await page.getByText('キャンセル').tap();
  await expect(page.getByText('キャンセル')).toBeHidden();
  await expect(doors(page)).toHaveText([second, first, third]);
  await choose(1);
  await page.getByText('O K').tap();
  await expect(doors(page)).toHaveCount(1);
});

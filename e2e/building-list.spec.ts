/*
 * Tests the list of buildings: its pages and sorting, its photos, the rooms of one building, and
 * what the user can do while the server fails or is slow. The helper open restores a couple's plan
 * for one city and goes straight to the list, and the city decides how many buildings there are.
 * Tests that need a failure or a delay set it before the page sends the request it is meant for,
 * and "times" limits it to that request, so the next try succeeds.
 */
import type { SearchPlan } from '../src/app/core/model/search-plan';
import { expect, type Page, test } from './fixtures';
import { createPlan, openPage, pressBackKey, returnWith, topPage } from './records';

const service = 'getTatemonoBukkenListAppService';

const cityPlan = (shikuCd: string, shikuNm: string) => {
  const city = { kenCd: '13', shikuCd, shikuNm, lat: '', lon: '', selectTown: [] };
  return { planShiku: { kenCd: '13', selectShiku: [city] } };
};
/** Twenty buildings of four rooms each, which are two pages. */
const tsukimi = cityPlan('13107', '月見区');
/** Four buildings of sixty rooms each. */
const minato = cityPlan('13108', '湊区');

const open = async (page: Page, changes: Partial<SearchPlan> = tsukimi) => {
  await returnWith(page, 'couple', [createPlan('couple', changes)]);
  await openPage(page, 'BukkenListBuildComponent');
};
const buildings = (page: Page) => page.locator('building-card');
/**
 * The list scrolls in an element of its own, so the window has nothing to scroll. The browser
 * stops at the end, as scrollHeight is more than can be scrolled.
 */
const scrollToEnd = (page: Page) =>
  page.locator('.list').evaluate((list) => list.scrollTo(0, list.scrollHeight));
const loaded = (page: Page) => expect(page.locator('part-loading')).toBeHidden();

test('the buildings come page by page as the user scrolls, each page once', async ({
  page,
  localServer,
}) => {
  await open(page);
  // Twenty buildings with four rooms each make 80.
  await expect(page.getByText('プランの物件 80件')).toBeVisible();
  // The server's log gives the page numbers in the order they were asked for, so a page that was
  // fetched twice would appear twice. It is read anew on each call, as the poll below needs.
  const pages = async () =>
    (await localServer.log())
      .filter((request) => request.service === service)
      .map(({ params }) => params['PAGENO']);
  // A page holds ten buildings, so the count goes from 10 to 20. The next scroll waits until
  // loading is over, because it should ask for one further page and not fall into a request that
  // is still running.
  for (const count of [10, 20]) {
    await expect(buildings(page)).toHaveCount(count);
    await loaded(page);
    await scrollToEnd(page);
  }
  // Only the empty page tells that there are no more.
  await expect.poll(pages).toEqual(['1', '2', '3']);

  // A new order starts the list over: the 20 buildings become 10 again, and the list stands at its
  // top.
  await page.getByLabel('並び順').selectOption('賃料が高い順');
  await expect(buildings(page)).toHaveCount(10);
  await expect(page.locator('.list')).toHaveJSProperty('scrollTop', 0);
  const rents = await page.locator('building-card:first-of-type .amount').allInnerTexts();
  expect(parseFloat(rents[0])).toBeGreaterThan(10);
});

test('a photo that could not be loaded comes with the connection', async ({ page, context }) => {
  const photos = /crop=fill_width&width=420/;
  // The photos are blocked before the page opens, so that the first attempt fails.
  await page.route(photos, (route) => route.abort());
  await open(page);
  const building = buildings(page).first();
  await expect(building).toContainText('写真を表示できません');
  // The block goes first, because the photo is loaded again as soon as the connection is back.
  // Going offline and online makes the browser fire the events that tell the app so.
  await page.unroute(photos);
  await context.setOffline(true);
  await context.setOffline(false);
  await expect(building.getByAltText('物件外観写真')).toBeVisible();
});

test.describe('on a tablet, at night', () => {
  test.use({ colorScheme: 'dark', viewport: { width: 768, height: 1024 } });

  test('all rooms of a building: the last one becomes a favourite, is opened, and is removed again', async ({
    page,
  }) => {
    await open(page, minato);
    await buildings(page).first().getByText('全60件を表示する').tap();
    const rooms = page.locator('all-rooms building-room');
    await expect(rooms.first()).toBeVisible();
    // Without a position the tap would go to the middle of the mask, where something else may lie
    // on top of it.
    await page.locator('all-rooms .mask').tap({ position: { x: 10, y: 500 } });
    // They are drawn as the user comes to them.
    await expect(async () => {
      // Each round scrolls to the room that is the last one at that moment, which has further
      // rooms drawn. The short limit of 100 ms lets the next round start quickly until all 60 are
      // there.
      await rooms.last().scrollIntoViewIfNeeded();
      await expect(rooms).toHaveCount(60, { timeout: 100 });
    }).toPass();
    const room = rooms.last();
    const button = room.getByRole('button', { name: 'ルミナ！に入れる' });
    await button.tap();
    await expect(page.getByText('ルミナ！に入れました')).toBeVisible();
    // The name of the button stays the same and only aria-pressed changes, so this locator also
    // finds it for the removal below.
    await expect(button).toHaveAttribute('aria-pressed', 'true');

    await room.locator('.layout').press('Enter');
    await expect(page.locator('room-overview')).toBeVisible();
    await expect(room).toBeHidden();
    // The first detail introduces the talk twice, and the back key closes that before the page.
    for (const introduction of ['気になる物件をトーク！', 'ここからトークができます']) {
      await expect(page.getByText(introduction)).toBeVisible();
      await pressBackKey(page);
    }
    await pressBackKey(page);
    // The second tap on the same button takes the room out again, which also shows that the list
    // kept its state beneath the detail.
    await button.tap();
    await expect(page.getByText('ルミナ！から削除しました')).toBeVisible();
    await expect(button).toHaveAttribute('aria-pressed', 'false');

    await pressBackKey(page);
    await expect(room).toBeHidden();
    await expect(page.getByText('表示切替')).toBeVisible();
  });
});

// Covers both the first page, where nothing is shown yet, and the second one, where ten buildings
// are there already.
test('a page that fails is asked for again, and the others stay', async ({ page, localServer }) => {
  const again = page.getByText('もう一度読み込む');
  await localServer.control({ service, fail: 'error', times: 1 });
  await open(page);
  await again.tap();
  await expect(buildings(page)).toHaveCount(10);
  await loaded(page);

  // This kind of failure brings up a message that has to be closed before the retry can be tapped.
  // The one above needs no such step.
  await localServer.control({ service, fail: 'http500', times: 1 });
  await scrollToEnd(page);
  await page.getByRole('button', { name: '閉じる' }).tap();
  await again.tap();
  // The count of 20 means that the ten from before were kept and that the second page was added
  // once.
  await expect(buildings(page)).toHaveCount(20);
});

test('a list that takes long leaves the way to other pages free', async ({ page, localServer }) => {
  await returnWith(page, 'couple', [createPlan('couple', tsukimi)]);
  for (const [name, slow] of [
    ['BukkenListBuildComponent', service],
    ['BukkenListComponent', 'getRoomAggregateListService'],
  ] as const) {
    // With an answer that takes 20 seconds, the page is surely still loading when the navigation
    // is tapped.
    await localServer.control({ service: slow, delay: 20_000, times: 1 });
    await openPage(page, name);
    await expect(topPage(page).locator('part-loading')).toBeVisible();
    await topPage(page).getByRole('navigation').getByText('マイページ').tap();
    await expect(page.locator('my-page')).toBeVisible();
  }
});

test('the only building can be opened while the server looks for more', async ({
  page,
  localServer,
}) => {
  // The first page comes at once, and the second one never.
  for (const delay of [1, 60_000]) await localServer.control({ service, delay, times: 1 });
  // The wait begins before the page opens, or the request could pass unnoticed. A request without
  // a body has null as its postData, hence the optional call.
  const second = page.waitForRequest((request) => !!request.postData()?.includes('PAGENO=2'));
  await open(page, cityPlan('13104', '松風区'));
  // The building is tapped only when the second page has been asked for, so the tap falls into the
  // time the list is waiting.
  await second;
  await page.locator('building-room .layout').tap();
  await expect(page.locator('room-overview')).toBeVisible();
});

test('a plan that finds nothing leads to its conditions', async ({ page }) => {
  // The city is the one that has 80 rooms elsewhere, so it is the low upper limit for the rent
  // that leaves none.
  await open(page, { ...tsukimi, priceTo: 20_000 });
  const message = page.locator('.state-message');
  await expect(message.getByText('申し訳ございません。')).toBeVisible();
  await message.getByText('あなたのプランを変更する').tap();
  await expect(page.getByText('プラン確認')).toBeVisible();
});

test('the display changes between buildings and photos', async ({ page }) => {
  await open(page);
  const choose = async (display: string) => {
    await page.getByRole('button', { name: '表示切替' }).first().tap();
    await page.getByText(display).tap();
  };
  await choose('画像表示');
  await expect(page.locator('room-card').first()).toBeVisible();
  await choose('物件表示');
  // Coming back from the photos, the list shows its first ten buildings as it did at the start.
  await expect(buildings(page)).toHaveCount(10);
});

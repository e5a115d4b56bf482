/*
 * Opens the detail page of a room and checks what leads on from it: the photos and their viewer,
 * the inquiry to a company, and the maps with buses and routes. The tests start from openRoom,
 * which restores a plan with two goals and goes straight to the room with the given number. Where
 * the order of answers matters, the local server is told beforehand to fail or to answer late.
 */
import type { GoalSetting } from '../src/app/core/model/search-plan';
import { expect, type Page, test } from './fixtures';
import { createPlan, openPage, pressBackKey, returnWith } from './records';
import { line, touch } from './touch';

const goalTo = (type: 'bicycle' | 'walk', LAT: string, LON: string): GoalSetting => ({
  place: { NAME: '勤務先', ADDRESS: '東京都', KEN: '13', LAT, LON },
  type,
  term: 30,
  time: '30',
  rideChangeCount: null,
  scale: 16,
  ekiList: [],
});
const goalSettings = [
  goalTo('bicycle', '35.67', '139.73'),
  goalTo('walk', '35.668', '139.716'),
] as const;

const openRoom = async (page: Page, bukkenNo: string) => {
  // The array is copied because "as const" makes it readonly, while the plan takes one that can be
  // changed.
  const changes = { planShiku: null, planRepeatPlace: { goalSettings: [...goalSettings] } };
  await returnWith(page, 'society', [createPlan('society', changes)]);
  await openPage(page, 'BukkenDetailCommonComponent', { bukkenNo });
};

test('pictures open large, and an inquiry goes to the company that was tapped last', async ({
  page,
  localServer,
}) => {
  // Three companies offer it, and the second can't be written to.
  await openRoom(page, '1309000010');
  // Keys pass the pictures by that are out of sight.
  await page.locator('room-pictures .swiper-slide-active').press('Tab');
  await expect(page.getByRole('button', { name: '次の写真' })).toBeFocused();
  await page.getByRole('button', { name: '写真をもっと見る' }).tap();
  await page.locator('[bukken-detail-img-list]').getByAltText('物件画像').nth(1).tap();
  const viewer = page.locator('modal-image-swiper');
  await expect(viewer.locator('.count')).toHaveText(/^2\//);
  await viewer.getByLabel('閉じる').tap();
  await expect(viewer).toHaveCount(0);
  await pressBackKey(page);

  await page.getByRole('button', { name: '問い合わせをする不動産会社を選ぶ（3社）' }).tap();
  const companies = page.locator('[bukken-detail-member-info]');
  const mail = companies.getByRole('button', { name: 'メール問い合わせ' });
  await expect(mail).toHaveCount(2);
  // Only the next request to this service is held back for 1.5 seconds, so the answer for the
  // company tapped first comes after that for the last one and must not take its place.
  await localServer.control({ service: 'propertyDetailAppService', delay: 1500, times: 1 });
  await mail.first().tap();
  await mail.last().tap();
  await expect(page.getByText('お名前')).toBeVisible();
  await pressBackKey(page);
  await expect(page.getByText('水門エステート').last()).toBeVisible();
});

test('a button that is pressed again before its page has come, and while it slides in, has opened one page', async ({
  page,
}) => {
  await openRoom(page, '1309000010');
  const button = page.getByRole('button', { name: '写真をもっと見る' });
  // The clicks are sent from inside the page, because a tap from the test waits until the button
  // can be hit and would miss the short time before the new page covers it.
  await page.locator('photo-strip ion-button').evaluate(async (button: HTMLElement) => {
    button.click();
    button.click();
    // Looks once per frame for the list of the new page, so the third click falls right after it
    // has entered the document.
    while (!document.querySelector('[bukken-detail-img-list]')) {
      await new Promise(requestAnimationFrame);
    }
    button.click();
  });
  // A single step back must bring the button into view again. A second page on the stack would
  // still cover it.
  await pressBackKey(page);
  await expect(button).toBeVisible();
});

test('the buses around a room tell how long a ride takes, and the ways to the goals are drawn', async ({
  page,
  localServer,
}) => {
  await openRoom(page, '1301000010');
  await page.getByRole('button', { name: '周辺マップを見る' }).tap();
  // The failure is used up by the first tap. After the dialog is closed, the same button must ask
  // again and get the stops.
  await localServer.control({ service: 'getBusStopLocationService', fail: 'http500', times: 1 });
  const showStops = page.getByRole('button', { name: 'バス停を表示' });
  await showStops.tap();
  await expect(page.locator('app-dialog')).toHaveText(/通信/);
  await page.locator('app-dialog').getByRole('button').tap();
  await expect(page.locator('app-dialog')).toHaveCount(0);
  await showStops.tap();
  await page.locator('.map-marker img[src*=busstation]').last().tap();
  const bus = page.getByRole('button', { name: '見本バス' }).first();
  await bus.tap({ trial: true }); // Once the panel stands still.
  await expect(page.getByRole('button', { name: '航空写真' })).toBeHidden();
  // The finger goes 160 px to the right, from x 200 to 360, and almost level, which pushes the
  // panel aside. The button for the list then brings it back.
  await (await touch(page)).move(line({ x: 200, y: 300 }, { x: 360, y: 310 }));
  await page.getByRole('button', { name: '一覧を開く' }).tap();
  await bus.tap();
  const stops = page.locator('side-panel li');
  // The locator is evaluated anew on each use, so it finds the row with the ride whichever stop
  // was tapped.
  const start = stops.filter({ has: page.locator('.ride') });
  const service = 'getTimeBetweenBusStopsService';
  await localServer.control({ service, fail: 'http500', times: 1 });
  await stops.last().tap();
  await page.locator('app-dialog').getByRole('button').tap();
  await expect(page.locator('app-dialog')).toHaveCount(0);
  // A failed request must leave no minutes behind in the row.
  await expect(start).not.toContainText('分');
  await stops.last().tap();
  await expect(start).toContainText(/\d分/);
  // The slow answer belongs to the last stop but one, and the quick one to the first stop, which
  // is tapped right after it.
  await localServer.control({ service, delay: 1500, times: 1 });
  await stops.nth(-2).tap();
  await stops.first().tap();
  const ridden = page.locator('side-panel li.is-ridden-above');
  // Two minutes are expected for each row that is marked as ridden, so 5 rows make 10分.
  const minutes = 2 * (await ridden.count());
  await expect(start).toContainText(`${minutes}分`);
  // The answer for the stop that was tapped first comes too late to count.
  await page.waitForTimeout(1600);
  await expect(start).toContainText(`${minutes}分`);
  await pressBackKey(page);

  // The patterns stand in the order of goalSettings, bicycle before walk, because the index of the
  // pattern also picks the route button.
  const ways = [/^自転車で\d+分（約[\d.]+k?m）$/, /^徒歩で\d+ ?分（約[\d.]+k?m）$/];
  for (const [position, text] of ways.entries()) {
    await page.getByRole('button', { name: 'ルート表示' }).nth(position).tap();
    await expect(page.locator('[route-map]').getByText(text)).toBeVisible();
    await pressBackKey(page);
    // The map has to be gone before the next round, or its text could be taken for that of the
    // next route.
    await expect(page.locator('[route-map]')).toHaveCount(0);
  }
});

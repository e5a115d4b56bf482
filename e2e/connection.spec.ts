/*
 * Tests what the app does when the server is away, stays silent, is slow in single services or no
 * longer has the files of the running app. Each test restores a couple's plan and waits for the
 * button to the rooms before it disturbs anything, so the start page itself loads normally.
 */
import { expect, test } from './fixtures';
import { createPlan, openPage, pair, returnWith, topPage } from './records';

test('a server out of reach raises one alert, and the next try after its return works', async ({
  page,
  localServer,
}) => {
  await returnWith(page, 'couple', [createPlan('couple')]);
  const toTheRooms = page.getByRole('button', { name: 'プランの物件' }).first();
  await toTheRooms.waitFor();

  await localServer.control({ away: 60_000 });
  await toTheRooms.click();
  const tryAgain = page.getByRole('button', { name: 'もう一度読み込む' });
  await expect(tryAgain).toBeVisible();
  // There must be exactly one alert, however many requests of the page fail.
  await expect(page.getByText('通信エラーです。')).toHaveCount(1);
  await page.getByRole('button', { name: '閉じる' }).click();
  await expect(page.getByText('通信エラーです。')).toHaveCount(0);

  // The server would stay away for 60 seconds, and the reset ends that early.
  await localServer.control({ reset: true });
  await tryAgain.click();
  await expect(page.getByText('メゾン青葉台').first()).toBeVisible();
});

test('a server that takes requests and stays silent keeps nobody waiting for ever', async ({
  page,
  localServer,
}) => {
  // The clock has to be replaced before the app loads, because timers that were set earlier would
  // run in real time.
  await page.clock.install();
  await returnWith(page, 'couple', [createPlan('couple')]);
  const toTheRooms = page.getByRole('button', { name: 'プランの物件' }).first();
  await toTheRooms.waitFor();
  const service = 'getRoomAggregateListService';
  await localServer.control({ service, delay: 60_000, times: 1 });
  const asked = page.waitForRequest((request) => !!request.postData()?.includes(service));
  await toTheRooms.click();
  await asked;
  // The jump comes after the request has been sent, since only then is there a timer to fire. The
  // server holds its answer for 60 real seconds, so it is the app itself that gives up here.
  await page.clock.fastForward(30_000);
  await page.getByRole('button', { name: '閉じる' }).click();
  await page.getByRole('button', { name: 'もう一度読み込む' }).click();
  await expect(page.getByText('メゾン青葉台').first()).toBeVisible();
});

test('an open tab starts anew when a deployment has taken its files away', async ({ page }) => {
  await returnWith(page, 'couple', [createPlan('couple')]);
  const toTheRooms = page.getByRole('button', { name: 'プランの物件' }).first();
  await toTheRooms.waitFor();
  await page.route('**/chunk-*.js', (route) => route.abort());
  // The answer names a main script that differs from the running one, which tells the app that it
  // is outdated. The chunks are let through again at this point, so they can be loaded after the
  // restart.
  await page.route('**/index.html', async (route) => {
    await page.unroute('**/chunk-*.js');
    await route.fulfill({ body: 'main-NEWER_01.js' });
  });
  // The wait is set up before the click, because the page may reload before the click has
  // returned.
  const reloaded = page.waitForEvent('load');
  await toTheRooms.click();
  await reloaded;
  // It may know already that the user was on the way to the rooms.
  await expect(page.locator('my-page, room-card').first()).toBeVisible();
});

test('what one service keeps back holds up nothing else, and is added when it comes', async ({
  page,
  localServer,
}) => {
  // The restored data and the pairing need the same id, so it is made here and handed to both.
  const UUID = crypto.randomUUID();
  await returnWith(page, 'couple', [createPlan('couple')], { UUID });
  const toTheRooms = page.getByRole('button', { name: 'プランの物件' }).first();
  await toTheRooms.waitFor();
  await pair(page, localServer, 'couple', { uid: UUID, name: 'たろう' });

  // Well before the app gives up on the server.
  page.setDefaultTimeout(20_000);
  // Covers up to nine requests, so the partner's plan stays away while the rest of the pages must
  // work.
  await localServer.control({ service: 'getPartnerPlanDataService', delay: 30_000, times: 9 });
  await toTheRooms.click();
  await page.locator('room-card').first().waitFor();

  const service = 'getConcordanceRateService';
  await localServer.control({ service, delay: 6000, times: 1 });
  await openPage(page, 'BukkenListBuildComponent');
  const rates = topPage(page).locator('building-room match-rates').first();
  // Dashes stand in for the rate as long as it is missing. The list must have finished loading by
  // then, without waiting for the 6 seconds of this service.
  await expect(rates).toContainText('はな--％');
  await expect(topPage(page).locator('part-loading')).toHaveCount(0);
  await expect(rates).toContainText('はな98％', { timeout: 15_000 });

  await openPage(page, 'BukkenDetailCommonComponent', { bukkenNo: '1301000010' });
  // It is enough that the table is in the document, whether or not it can be seen.
  await page.locator('preference-table table').waitFor({ state: 'attached' });
});

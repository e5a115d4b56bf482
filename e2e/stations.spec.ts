/*
 * Drives the choice of train stations, in the list under each line as well as on the map, and
 * checks what the plan keeps of it. The tests reach the page by different ways: from a saved plan,
 * by opening it directly, or through the steps of a new plan. What they look for is mostly sought
 * in the topmost page, since pages below it can stay in the document. Failures of the local server
 * are set before the tap that sends the request, each for one time, so that the retry gets a real
 * answer.
 */
import { expect, type Page, test } from './fixtures';
import { pickRent, tap } from './new-plan';
import { createPlan, createSchool, openPage, returnWith, topPage } from './records';

/**
 * The name matches as a part of the text, and the first hit wins. A station that stands under two
 * open lines therefore gives the upper checkbox.
 */
const station = (page: Page, name: string) =>
  topPage(page).locator('ion-checkbox', { hasText: name }).first();

test('stations are ticked by their lines and on the map, and found again', async ({
  page,
  localServer,
}) => {
  await returnWith(page, 'couple', [createPlan('couple')]);
  await page.locator('my-page').getByLabel('エリアを変更').tap();
  await page.getByRole('button', { name: '駅から探す', exact: true }).tap();
  await topPage(page).getByRole('button', { name: '関東' }).tap();
  // The first try finds the server away, for the stations in view as well as for the lines.
  const failure = { fail: 'http500', times: 1 };
  await localServer.control({ ...failure, service: 'stationListService' });
  // The delay holds back the answer about the lines, so that the two failures don't come together.
  await localServer.control({ ...failure, service: 'getEnsenService', delay: 2000 });
  await topPage(page).getByRole('button', { name: '東京都' }).tap();
  const retry = topPage(page).getByText('もう一度読み込む');
  await retry.waitFor();
  await page.getByRole('button', { name: '閉じる' }).tap();
  // Both failures are used up by now, so this second request gets through and the map can show its
  // stations.
  await retry.tap();
  await expect(topPage(page).locator('.map-station-check').first()).toBeVisible();

  await topPage(page).getByText('青葉線').tap();
  await station(page, '青葉台').tap();
  const decide = topPage(page).locator('ion-footer ion-button');
  // The first digit has to be 1 to 9, so 12件 passes and 0件 doesn't. The count read further down is
  // thus the one for 青葉台, not a nought from before it was ticked.
  await expect(decide).toContainText(/物件数：[1-9]\d*件/);
  const box = topPage(page).locator('.map-station-check', { hasText: '桜橋駅' });
  const countOfOne = await decide.innerText();
  await box.locator('.map-station-check__icon').tap();
  await expect(decide).not.toHaveText(countOfOne);
  // The station ticked in the list is marked on the map as well: 青葉台 and 桜橋 make two.
  await expect(topPage(page).locator('.map-station-check input:checked')).toHaveCount(2);

  // Another line stops there, too: its stations in all are no second 青葉台.
  await topPage(page).getByText('一号線').tap();
  const otherLine = topPage(page).locator('details', { hasText: '一号線' });
  await expect(otherLine.locator('ion-checkbox', { hasText: '青葉台' })).toBeChecked();
  await otherLine.locator('ion-checkbox', { hasText: 'すべて' }).tap();
  await decide.tap();
  await expect(topPage(page).getByText(/青葉台、(?!.*青葉台)/)).toBeVisible();
  // The former one leaves when the new one covers it.
  await expect(page.locator('my-page')).toHaveCount(1);

  await page.locator('my-page').getByLabel('エリアを変更').tap();
  await page.getByRole('button', { name: '駅から探す', exact: true }).tap();
  await topPage(page).getByRole('button', { name: '関東' }).tap();
  await topPage(page).getByRole('button', { name: '東京都' }).tap();
  // Nothing is ticked on this second way through the pages, so the eight marks come from the plan
  // that was decided above.
  await expect(topPage(page).locator('.map-station-check input:checked')).toHaveCount(8);
});

test('a key that comes to a line below the edge opens the sheet', async ({ page }) => {
  await returnWith(page, 'society', [createPlan('society')]);
  await openPage(page, 'EkiSelectMapComponent', { areaId: '3', kenCd: '13' });
  const lines = topPage(page).locator('summary');
  // The last line has to begin out of view, or the check at the end would pass without any
  // scrolling.
  await expect(lines.last()).not.toBeInViewport();
  // After a key press, browsers treat a focus set by script like one that came by keyboard.
  await lines.first().press('Tab');
  await lines.last().focus();
  await expect(lines.last()).toBeInViewport({ ratio: 1 });
});

test('who comes back to the stations of a new plan finds the rooms for its rent', async ({
  page,
}) => {
  await page.goto('/');
  await tap(page, '物件探しをスタート！');
  await tap(page, 'カップルふたり暮らし');
  for (const name of ['駅から探す', '関東', '東京都'])
    await page.getByRole('button', { name }).tap();
  await topPage(page).getByText('青葉線').tap();
  await station(page, '青葉台').tap();
  await topPage(page).getByText('次へ進む').tap();
  await pickRent(page, '15万円');
  // The rent is asked after the stations, so only the way back shows them with a rent already
  // chosen.
  await topPage(page).getByLabel('戻る').tap();
  const decide = topPage(page).locator('ion-footer ion-button');
  await expect(decide).toContainText('物件数：0件');
  // The sign before the nought must not be a digit, which keeps 10件 or 120件 from passing as none.
  await expect(topPage(page).locator('ion-item', { hasText: '青葉台' })).toContainText(/\D0件/);
});

test('the lines of a plan are open, and a sixth one takes no station', async ({
  page,
  localServer,
}) => {
  // Five lines with one station each. The codes come from the row: the first line gets 1301 and
  // its station 130101, the fifth 1305 and 130501. Five is also the most that a plan takes, so the
  // next line is one too many.
  const selectEnsen = ['青葉線', '若葉線', '緑野線', '松風線', '水門線'].map((ensenNm, row) => ({
    ensenCd: `130${row + 1}`,
    ensenNm,
    selectEki: [{ ekiCd: `130${row + 1}01`, ekiNm: '' }],
  }));
  await returnWith(page, 'student', [
    createPlan('student', {
      schoolInfo: createSchool('見本大学'),
      planShiku: null,
      planEkiRosen: { kenCd: '13', areaCd: '3', type: 'list', selectEnsen },
    }),
  ]);
  await page.locator('my-page').getByLabel('エリアを変更').tap();
  await topPage(page).getByText('電車').tap();
  await topPage(page).getByText('路線・駅から選ぶ').tap();
  // The entry for all stations stands once in each open line, so five of them mean that all five
  // lines are unfolded.
  await expect(topPage(page).getByText('すべて')).toHaveCount(5);
  await expect(station(page, '青葉台')).toBeChecked();
  await expect(station(page, '桜橋')).not.toBeChecked();

  // The first try finds the server away.
  await localServer.control({ service: 'stationListService', fail: 'http500', times: 1 });
  await topPage(page).getByText('白樺線').tap();
  await page.getByRole('button', { name: '閉じる' }).tap();
  await topPage(page).getByText('もう一度読み込む').tap();
  await station(page, '白樺').tap();
  await page.getByText('選択できる沿線は最大5つまでです。').waitFor();
  await page.getByText('O K').tap();
  // The refused tick has to go again, or the box would show a station that the plan doesn't take.
  await expect(station(page, '白樺')).not.toBeChecked();

  // This was the only station ticked on its line, so the line no longer counts. That leaves four,
  // and the same tap on 白樺 succeeds.
  await station(page, '青葉台').tap();
  await station(page, '白樺').tap();
  await topPage(page).getByText('決定する').tap();
  // The comma in front shows that other stations are still listed before the new one.
  await expect(topPage(page).getByText('、白樺')).toBeVisible();
});

/*
 * Tests the search by goals: places with a way of travel and a time, the count of rooms they give,
 * and the map of stations that follows. The first test enters two goals by hand with choosePlace,
 * while openGoals restores a plan that has them already. Further tests let the request for the
 * stations fail or hang, to see when the way to the map opens and whether an error outlives its
 * goal. The last one does the same journey for a student, whose goal is the school.
 */
import type { GoalSetting } from '../src/app/core/model/search-plan';
import { emptyGoal } from '../src/app/state/plan/empty-goal';
import { expect, type Page, test } from './fixtures';
import { createPlan, createSchool, openPage, returnWith, topPage } from './records';
import { dispatch } from './store-tools';
import { line, touch } from './touch';

const next = (page: Page) => topPage(page).getByRole('button', { name: '次へ進む' });
const toMap = (page: Page) => topPage(page).getByRole('button', { name: 'エリアを確認する' });

/** Searches a place, takes the first hit and confirms its pin. */
const choosePlace = async (page: Page, keyword: string) => {
  await topPage(page).getByText('勤務先、よく行く場所を入力').first().tap();
  await topPage(page).locator('input').fill(keyword);
  await topPage(page).locator('ion-item').first().tap();
  await expect(page.getByText('マップを移動すると')).toBeVisible();
  await topPage(page).getByText('目的地として設定する').tap();
  await expect(topPage(page).getByText('目的地まではどうやって行きますか？')).toBeVisible();
};

test('two goals, by bicycle and by train, give the plan the stations that suit both', async ({
  page,
}) => {
  await returnWith(page, 'society', [createPlan('society')]);
  await openPage(page, 'GoalTimeSettingComponent');
  await choosePlace(page, '桜川');
  await topPage(page).getByText('自転車').tap();
  // The browser must not take a quick pull for a scroll, which the next tap would only stop.
  const handle = (await topPage(page).locator('.noUi-handle').boundingBox())!;
  const at = { x: handle.x + handle.width / 2, y: handle.y + handle.height / 2 };
  const { move } = await touch(page);
  // The slider is pulled 60 px to the right and back. The second pull has to start where the first
  // one ended, because the handle has moved there.
  await move(line(at, { x: at.x + 60, y: at.y }, 2));
  await move(line({ x: at.x + 60, y: at.y }, at, 2));
  await next(page).tap();
  await topPage(page).getByText('勤務先・よく行く場所を追加する').tap();
  await choosePlace(page, '若葉');
  await topPage(page).getByText('電車').tap();
  await next(page).tap();
  await expect(topPage(page).getByText('次の画面で駅から絞り込めます。')).toBeVisible();
  await toMap(page).tap();
  await expect(page.getByText(/近い順に\d+駅選択しています/)).toBeVisible();
  const decide = topPage(page).getByText('決定する');
  await expect(decide).toBeEnabled();
  const count = topPage(page).locator('ion-footer');
  // Waits for a real number before the text is kept below. Otherwise a text from the time of
  // loading could be kept, and any number that follows would pass as a change.
  await expect(count).toContainText(/物件数：\d+件/);
  await topPage(page).getByRole('button', { name: '全ての駅を表示' }).tap();
  await expect(topPage(page).getByRole('button', { name: '選択中の駅を表示' })).toBeVisible();
  // How many rooms there are doesn't matter, only that the count changes once a whole group of
  // stations is switched.
  const before = await count.textContent();
  await topPage(page).locator('summary').first().tap();
  await topPage(page).getByText('すべて').first().tap();
  await expect(count).not.toHaveText(before!);
  await decide.tap();
  await expect(page.getByRole('heading', { name: 'マイページ' })).toBeVisible();
});

const station = {
  valkenCd: '22011',
  ekiCd: '130203',
  ekiName: '大学前',
  ensenCd: '1302',
  ensenNm: '若葉線',
};
/**
 * Only a goal by train carries a station. For a walk the list stays empty.
 */
const goalAt = (type: 'walk' | 'eki', LAT: string, LON: string): GoalSetting => ({
  place: { NAME: '見本会社', ADDRESS: '東京都', KEN: '13', LAT, LON },
  type,
  term: 15,
  time: '15',
  rideChangeCount: null,
  scale: 16,
  ekiList: [],
  goalEkiList: type === 'eki' ? [station] : [],
});

/** Opens the goals that a couple's plan has had so far. */
const openGoals = async (page: Page, ...goalSettings: GoalSetting[]) => {
  // Without cities, the goals are what the plan searches by.
  const plan = createPlan('couple', { planShiku: null, planRepeatPlace: { goalSettings } });
  await returnWith(page, 'couple', [plan]);
  await openPage(page, 'GoalTimeSettingComponent');
};

test('two goals that are too far apart lead back to their settings', async ({ page }) => {
  // The places are 0.04° of latitude and 0.06° of longitude apart, about 4.4 km by 5.4 km and so
  // roughly 7 km in a straight line. Two walks of 15 minutes can't meet across that.
  await openGoals(page, goalAt('walk', '35.66', '139.7'), goalAt('walk', '35.7', '139.76'));
  await toMap(page).tap();
  await expect(page.getByText('エリアが重なっていません。')).toBeVisible();
  await expect(page.getByText('決定する')).toBeHidden();
  await page.getByText('再設定する').tap();
  await expect(page.getByText('ふたりの目的地から探す')).toBeVisible();
});

test('the map waits for the stations, which can be asked for again', async ({
  page,
  localServer,
}) => {
  await localServer.control({ service: 'getStationWithinTimeService', fail: 'error', times: 1 });
  // The second goal is empty, so the stations of the first one alone decide about the count.
  await openGoals(page, goalAt('eki', '35.668', '139.716'), emptyGoal());
  await page.getByText('物件数を読み込めませんでした。').waitFor();
  // Without stations there is nothing to show on the map, so the button stays disabled until the
  // retry has brought them.
  await expect(toMap(page)).toBeDisabled();
  await page.getByText('もう一度読み込む').tap();
  await expect(page.getByText(/ただいまの物件数：\d+件/)).toBeVisible();
  await toMap(page).tap();
  await expect(page.getByText(/近い順に10駅選択しています/)).toBeVisible();
});

for (const [state, delay] of [
  ['has failed', 0],
  ['is on its way', 60_000],
] as const) {
  test(`a goal whose count ${state} leaves no error when it is cleared`, async ({
    page,
    localServer,
  }) => {
    const error = page.getByText('物件数を読み込めませんでした。');
    // With a delay of 0 the error is on the page before the goal is cleared. With 60 seconds the
    // request is still open at that time.
    await localServer.control({ service: 'getStationWithinTimeService', fail: 'error', delay });
    await openGoals(page, goalAt('eki', '35.668', '139.716'), goalAt('walk', '35.66', '139.7'));
    if (!delay) await error.waitFor();
    // Clearing the goal must drop the open request, which the browser reports as failed. The wait
    // starts before the key press so as not to miss it. In the other case it is undefined, and
    // awaiting that does nothing.
    const givenUp = delay ? page.waitForEvent('requestfailed') : undefined;
    // Keys get through what dims the page.
    await page.getByRole('button', { name: 'クリア' }).first().press('Enter');
    await page.getByText('はい').tap();
    await givenUp;
    // The goal by train was the first and is gone, so the count now comes from the walk alone.
    await expect(page.getByText(/ただいまの物件数：\d+件/)).toBeVisible();
    await expect(error).toBeHidden();
  });
}

test('a student goes to school by train', async ({ page }) => {
  const schoolInfo = createSchool('見本大学');
  await returnWith(page, 'student', [createPlan('student', { schoolInfo })]);
  await openPage(page, 'TrafficMenuComponent');
  await topPage(page).getByText('電車').tap();
  await topPage(page).getByText('通学時間で選ぶ').tap();
  await expect(next(page)).toBeDisabled();
  // Options count from 0, so this takes the second one. Until a time is chosen, the button to go
  // on stays disabled.
  await topPage(page).getByRole('combobox').selectOption({ index: 1 });
  await next(page).tap();
  await expect(page.getByRole('heading', { name: 'マイページ' })).toBeVisible();
  await openPage(page, 'TrainSelectComponent');
  await expect(page.getByRole('button', { name: '通学時間で選ぶ', pressed: true })).toBeVisible();
  // The pages above it change the plan.
  const payload = { kenCd: '13', areaCd: '0', type: 'map', selectEnsen: [], updateFlag: false };
  await dispatch(page, { type: '[AppSearch] Update Eki', payload });
  // The page was opened with the travel time as its choice and must follow the plan in the store
  // to the other button without being opened again.
  await expect(page.getByRole('button', { name: '路線・駅から選ぶ', pressed: true })).toBeVisible();
});

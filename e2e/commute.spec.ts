import { expect, test, type Page } from './fixtures';
import { createPlan, openPage, returnWith } from './records';

const top = (page: Page) => page.locator('app-navigator .ion-page:not(.ion-page-hidden)').last();
const shot = (page: Page, name: string) =>
  process.env['SHOTS'] &&
  page
    .waitForTimeout(900)
    .then(() =>
      page.screenshot({ path: `/tmp/shots/com-${process.env['SHOTS']}-${name}.png`, scale: 'css' }),
    );

/** Searches a place, takes the first hit and confirms its pin. */
const choosePlace = async (page: Page, keyword: string) => {
  await top(page).getByText('勤務先、よく行く場所を入力').first().tap();
  await top(page).locator('input').fill(keyword);
  await top(page).locator('ion-item').first().tap();
  await expect(page.getByText('マップを移動すると')).toBeVisible();
  await shot(page, 'pin');
  await top(page)
    .locator('ion-footer ion-button, part-goal-location-setting ion-button')
    .last()
    .tap();
  await expect(top(page).getByText('目的地まではどうやって行きますか？')).toBeVisible();
  await shot(page, 'menu');
};

test('two goals, on foot and by train, give the plan the stations that suit both', async ({
  page,
}) => {
  if (process.env['SHOTS'] === 'd') {
    await page.setViewportSize({ width: 320, height: 640 });
    await page.emulateMedia({ colorScheme: 'dark' });
  }
  await returnWith(page, 'society', [createPlan('society')]);
  await openPage(page, 'GoalTimeSettingComponent');
  await shot(page, 'goals0');
  await choosePlace(page, '桜川');
  await top(page).getByText('自転車').tap();
  await shot(page, 'term');
  await top(page).getByText('次へ進む').tap();
  await shot(page, 'goals1');
  await top(page).getByText('勤務先・よく行く場所を追加する').tap();
  await choosePlace(page, '若葉');
  await top(page).getByText('電車').tap();
  await shot(page, 'station');
  await top(page).getByText('次へ進む').tap();
  await expect(top(page).getByText('次の画面で駅から絞り込めます。')).toBeVisible();
  await shot(page, 'goals2');
  await top(page).getByText('エリアを確認する').tap();
  await expect(page.getByText(/近い順に\d+駅選択しています/)).toBeVisible();
  await shot(page, 'map');
  const decide = top(page).getByText('決定する');
  await expect(decide).toBeEnabled();
  const count = top(page).locator('ion-footer');
  await expect(count).toContainText(/物件数：\d+件/);
  const before = await count.textContent();
  await top(page).locator('summary').first().tap();
  await shot(page, 'sheet');
  await top(page).getByText('すべて').first().tap();
  await expect(count).not.toHaveText(before!);
  await decide.tap();
  await expect(page.getByRole('heading', { name: 'マイページ' })).toBeVisible();
});

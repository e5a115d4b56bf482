import { expect, test, type Page } from './fixtures';
import { createPlan, openPage, returnWith, topPage } from './records';

/** Searches a place, takes the first hit and confirms its pin. */
const choosePlace = async (page: Page, keyword: string) => {
  await topPage(page).getByText('勤務先、よく行く場所を入力').first().tap();
  await topPage(page).locator('input').fill(keyword);
  await topPage(page).locator('ion-item').first().tap();
  await expect(topPage(page).getByText('マップを移動すると')).toBeVisible();
  await topPage(page)
    .locator('ion-footer ion-button, part-goal-location-setting ion-button')
    .last()
    .tap();
  await expect(topPage(page).getByText('目的地まではどうやって行きますか？')).toBeVisible();
};

test('two goals, on foot and by train, give the plan the stations that suit both', async ({
  page,
}) => {
  await returnWith(page, 'society', [createPlan('society')]);
  await openPage(page, 'GoalTimeSettingComponent');
  await choosePlace(page, '桜川');
  await topPage(page).getByText('自転車').tap();
  await topPage(page).getByText('次へ進む').tap();
  await topPage(page).getByText('勤務先・よく行く場所を追加する').tap();
  await choosePlace(page, '若葉');
  await topPage(page).getByText('電車').tap();
  await topPage(page).getByText('次へ進む').tap();
  await expect(topPage(page).getByText('次の画面で駅から絞り込めます。')).toBeVisible();
  await topPage(page).getByText('エリアを確認する').tap();
  await expect(page.getByText(/近い順に\d+駅選択しています/)).toBeVisible();
  const decide = topPage(page).getByText('決定する');
  await expect(decide).toBeEnabled();
  const count = topPage(page).locator('ion-footer');
  await expect(count).toContainText(/物件数：\d+件/);
  const before = await count.textContent();
  await topPage(page).locator('summary').first().tap();
  await topPage(page).getByText('すべて').first().tap();
  await expect(count).not.toHaveText(before!);
  await decide.tap();
  await expect(page.getByRole('heading', { name: 'マイページ' })).toBeVisible();
});

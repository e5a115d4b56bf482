/*
 * Answers the whole questionnaire as a working adult living alone, checks that conditions for the
 * plan come out of it, and then goes back out with the back key.
 */
import { expect, test } from './fixtures';
import { pressBackKey } from './records';

test('a working adult finds the answers again in the conditions of a new plan', async ({
  page,
}) => {
  await page.goto('/');
  for (const text of [
    '物件探しをスタート！',
    '社会人ひとり暮らし',
    '次へ進む',
    '質問に答える',
    '友達が家によく遊びに来る',
    '次へ進む',
    '多めだと思う',
    '飼っていない',
    '8畳以上欲しい',
    'あまりしない',
    '部屋の外',
    'そんなに気にしない',
    '築浅がいい',
    '自転車を持っている',
    '次へ進む',
    'お風呂とトイレが',
    '次へ進む',
    '床はフローリングがいい',
    '次へ進む',
  ]) {
    await page.getByText(text, { exact: true }).last().tap();
  }

  // The notice has to be seen first: a check for its absence alone would also pass before it has
  // come up.
  await expect(page.getByText('プラン作成中')).toBeVisible();
  await expect(page.getByText('プラン作成中')).toBeHidden();
  const conditions = page.locator('plan-basic-conditions');
  await expect(conditions.getByText('3年以内')).toBeVisible();
  await expect(conditions.getByText('せっかく住むなら、新しめの建物')).toBeVisible();
  await expect(conditions.getByText('25㎡以上')).toBeVisible();
  await expect(page.locator('plan-strap .amount')).toHaveCount(0);

  await pressBackKey(page);
  // From the last question the key leads out of the questionnaire, not to the one before.
  await pressBackKey(page);
  await expect(page.locator('[planning-select]')).toHaveCount(0);
});

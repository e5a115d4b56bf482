/*
 * Follows the links between the guide and the questions in both directions, and restores a lost
 * pairing from one of the answers. Each journey starts from a seeded plan and goes through the
 * menu.
 */
import { expect, test } from './fixtures';
import { createPlan, pairOnServer, returnWith } from './records';

test('the guide leads to the question that it speaks of, and the question back to the guide', async ({
  page,
}) => {
  await returnWith(page, 'couple', [createPlan('couple')]);
  await page.getByRole('button', { name: 'メニュー' }).click();
  await page.getByText('このアプリの使い方').click();
  const modes = page.getByRole('radio');
  await expect(modes.nth(2)).toBeChecked();
  // The arrow key moves the choice within the radio group, here from the third mode to the second.
  await modes.nth(2).press('ArrowLeft');
  await expect(modes.nth(1)).toBeChecked();
  await expect(page.getByRole('heading', { name: '❺ 物件を問い合わせする' })).toBeVisible();

  await page.getByRole('button', { name: '「こだわり合致度」とは' }).click();
  await expect(page.getByRole('heading', { name: 'よくいただくご質問' })).toBeInViewport();
  await expect(page.getByText('次のページで確認できます')).toBeInViewport();
  // Only the question that the guide speaks of may be unfolded.
  await expect(page.locator('[faq] details[open]')).toHaveCount(1);

  await page.getByText('「学生ひとり暮らし」では、何ができますか？').click();
  await page
    .locator('[faq] p', { hasText: '「学生ひとり暮らし」の詳しい使い方は' })
    .getByRole('button', { name: 'こちら' })
    .click();
  // The way back must not stack a second guide on the first.
  await expect(page.locator('[app-usage]')).toHaveCount(1);
  await expect(modes.nth(0)).toBeChecked();
});

test('a pairing that the phone has lost comes back from the answers', async ({
  page,
  localServer,
}) => {
  // The pairing exists on the server only; the phone starts with the matching UUID and no partner.
  await pairOnServer(localServer, 'couple', { uid: 'yuki', name: 'ゆき' });
  await returnWith(page, 'couple', [createPlan('couple')], { UUID: 'yuki' });
  await page.getByRole('button', { name: 'メニュー' }).click();
  await page.getByText('よくいただくご質問').click();
  await page.getByText('ペアリングしたのに、プランの見比べもトークもできません。').click();
  const again = page.getByRole('button', { name: '「カップルふたり暮らし」版をお使いの方' });
  await again.click();
  await page.getByText('はなさんとペアリングしました！').waitFor();
  await page.getByRole('button', { name: 'O K' }).click();
  // Once paired, the same request can't be made again.
  await expect(again).toBeDisabled();
});

/*
 * Reads notices and changes the settings for push notifications, both reached through the link
 * that opens the list. The first test counts the marks for unread notices after every step and
 * after a restart. The second grants the permission from outside, then delays or refuses the
 * server's answers. Its log shows what each request carried, and the switches show what was made
 * of the answer.
 */
import { expect, type Page, test } from './fixtures';
import { createPlan, returnWith } from './records';

/**
 * Waits for home first, so that the link meets an app that has started.
 */
const openNotices = async (page: Page) => {
  await expect(page.locator('my-page')).toBeVisible();
  await page.evaluate(() => handleOpenURL('kivoracouple://menu?notification_type=kivora_info'));
};
const back = (page: Page) => page.getByRole('button', { name: '戻る' }).last().click();

test('notices are read in their lists and pages, and stay read', async ({ page }) => {
  await returnWith(page, 'couple', [createPlan('couple')]);
  await openNotices(page);
  const tabs = page.getByRole('tab');
  // Labels match in part, and 未読 is also contained in the 未読あり of the tabs, so the search is
  // limited to the content.
  const unread = page.locator('#main ion-content').getByLabel('未読');
  await expect(tabs.getByLabel('未読あり')).toHaveCount(2);
  await expect(unread).toHaveCount(2);

  await page.getByText('お気に入りの物件の情報が更新されました。').click();
  await expect(page.locator('#main').getByText('ルミナ！物件').last()).toBeVisible();
  await back(page);
  await expect(unread).toHaveCount(1);

  await tabs.last().click();
  await page.getByText('新生活応援フェア').click();
  await expect(page.getByText('見学のコツ')).toBeVisible();
  await back(page);
  await expect(unread).toHaveCount(0);

  await page.reload();
  await openNotices(page);
  // One of the two notices in the first list was not opened, so its mark and that of its tab
  // remain; the second tab has lost its own.
  await expect(unread).toHaveCount(1);
  await expect(tabs.getByLabel('未読あり')).toHaveCount(1);
});

test('each kind of push notification is switched by itself, if the server agrees', async ({
  page,
  context,
  localServer,
}) => {
  await returnWith(page, 'couple', [createPlan('couple')]);
  await openNotices(page);
  await page.getByText('通知設定').click();
  const help = page.getByText('設定を確認しない');
  const rooms = page.getByRole('switch', { name: '物件の新着' });
  const updates = page.getByRole('switch', { name: '物件情報の更新' });
  await help.click();
  // Without the permission of the browser there is nothing to switch.
  await expect(rooms).toBeDisabled();

  await context.grantPermissions(['notifications']);
  // The permission changes outside the app, which looks at it again when it resumes.
  await page.evaluate(() => void document.dispatchEvent(new Event('resume')));
  await expect(rooms).toBeEnabled();

  // The second switch is turned while the first one's answer is still on its way.
  await localServer.control({ service: 'setUserNotificationService', delay: 500, times: 1 });
  await rooms.click();
  await updates.click();
  const sent = async () =>
    (await localServer.log())
      .filter(({ service }) => service === 'setUserNotificationService')
      .map(({ params }) => JSON.parse(params['notification']));
  // A request carries all the settings, so the second one must include the first change although
  // its answer is still missing. Otherwise it would turn newArrival on again.
  await expect.poll(sent).toMatchObject([
    { newArrival: false, favUpdate: true, favDrop: true },
    { newArrival: false, favUpdate: false, favDrop: true },
  ]);
  await expect(rooms).not.toBeChecked();
  await expect(updates).not.toBeChecked();

  // The server refuses the third request, so the switch has to stay off. Waiting for the request
  // in the log makes sure that the click was sent.
  await localServer.control({ service: 'setUserNotificationService', fail: 'error', times: 1 });
  await rooms.click();
  await expect.poll(sent).toHaveLength(3);
  await expect(rooms).not.toBeChecked();
});

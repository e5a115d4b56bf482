/*
 * Checks what the call dialog shows for a shop by letting the service for free numbers fail once
 * and then answer.
 */
import { expect, test } from './fixtures';
import { createPlan, openPage, returnWith } from './records';
import { dispatch } from './store-tools';

const number = '0000000001';

test('a shop is called under the number that came last, or under its own while there is none', async ({
  page,
  localServer,
}) => {
  await returnWith(page, 'society', [createPlan('society')]);
  await page.locator('my-page').waitFor();
  await dispatch(page, {
    type: '[MemberDetail] Get MemberDetail',
    payload: { kailinkNo: '900001' },
  });
  await openPage(page, 'MemberDetailComponent');
  const call = page.getByText('電話問い合わせ');
  const dialog = page.locator('app-modal-tel');

  // The rule covers one request, so the first tap meets the failure and the second one gets a
  // number.
  await localServer.control({ service: 'getFreeDialService', fail: 'http500', times: 1 });
  await call.tap();
  await page.locator('modal-alert ion-button').tap();
  await expect(dialog.getByText('無料通話サービスがご利用いただけません')).toBeVisible();
  await dialog.getByLabel('閉じる').tap();
  // Waits until the first dialog has left the page, so that the number is looked for in the one
  // the second tap opens.
  await expect(dialog).toHaveCount(0);

  await call.tap();
  await expect(dialog.getByText(number)).toBeVisible();
});

/*
 * Sends an inquiry to a shop through the form and its confirmation page, and breaks the way by
 * failures, restarts and a change of shop. `inquireAt` opens the form for a shop, and is called
 * again after each reload because a restart ends at home. The form's text decides how the test's
 * server answers: `send200` and `send220` each bring a refusal of their own, while ordinary words
 * go through.
 */
import { expect, type Page, test } from './fixtures';
import { createPlan, openPage, returnWith, topPage } from './records';
import { dispatch } from './store-tools';

/**
 * Waits for a page of the inner navigator first, as after a reload the app has to be up before it
 * can take the action. The shop is asked for before the form opens, since the form shows whichever
 * shop was asked for.
 */
const inquireAt = async (page: Page, kailinkNo: string) => {
  await page.locator('app-navigator app-navigator > .ion-page').last().waitFor();
  await dispatch(page, { type: '[MemberDetail] Get MemberDetail', payload: { kailinkNo } });
  await openPage(page, 'MemberInquiryInputComponent');
};

test('asks a shop for a visit, over a restart, lost answers and a refusal', async ({
  page,
  localServer,
}) => {
  const contact = {
    FIRST_NAME: '山田',
    LAST_NAME: '花子',
    TEL1: '090',
    TEL2: '0000',
    TEL3: '1111',
  };
  await returnWith(page, 'student', [createPlan('student')], contact);
  await inquireAt(page, '900001');
  // Looked up anew at each use, so it is the form's footer in `goOn` and that of the confirmation
  // page in `send`.
  const strap = topPage(page).locator('ion-footer');
  await expect(strap).toContainText('あと 2 個です');
  await topPage(page).getByText('お店に訪問したい').tap();
  await topPage(page).locator('#otherRequest').fill('send200');
  // A message's link leads to another shop.
  await dispatch(page, {
    type: '[MemberDetail] Get MemberDetail',
    payload: { kailinkNo: '900002' },
  });
  await openPage(page, 'MemberDetailComponent');
  await expect(topPage(page)).toContainText('桜橋ホーム');
  await topPage(page).getByRole('button', { name: '戻る' }).tap();
  await expect(topPage(page).locator('inquiry-shop-card')).toContainText('見本不動産');
  await page.reload();
  await inquireAt(page, '900001');

  const goOn = () => strap.getByText('確認画面へ進む').tap();
  const send = () => strap.getByText('この内容で送信する').tap();
  const closeAlert = async (text: string) => {
    const alert = page.locator('app-dialog').filter({ hasText: text });
    await alert.getByRole('button').tap();
    // Waits until the alert has left the document, so it can neither cover the next tap nor be
    // taken for the next alert.
    await expect(alert).toHaveCount(0);
  };
  const failOnce = async (service: string, fail = 'http500') => {
    // One alert tells of all failures within a second and a half.
    await page.waitForTimeout(1500);
    await localServer.control({ service, fail, times: 1 });
  };
  // Each of the two requests behind the button fails once and leaves the form open. The third tap,
  // after the loop, gets through.
  for (const service of ['fudousanToiValidateService', 'getToiNoServiceByJSON']) {
    await failOnce(service);
    await goOn();
    await closeAlert('通信エラー');
  }
  await goOn();
  await send();
  await closeAlert('不動産会社の都合により');
  await page.reload();
  await inquireAt(page, '900001');
  // A refused inquiry isn't finished, so its text outlives the restart.
  await expect(topPage(page).locator('#otherRequest')).toHaveValue('send200');

  // What has never left the phone can't be what the server refuses as sent twice.
  await topPage(page).locator('#otherRequest').fill('send220');
  await goOn();
  await page.waitForTimeout(1500);
  await page.context().setOffline(true);
  await send();
  await closeAlert('通信エラー');
  await page.context().setOffline(false);
  await send();
  await closeAlert('社内問い合わせチェックAPI');

  await topPage(page).getByText('修正する').tap();
  await topPage(page).locator('#otherRequest').fill('土曜日に\n伺いたいです。');
  await goOn();
  // The answer is lost on the way, so the phone can't know whether the inquiry arrived, and the
  // user sends it again.
  await failOnce('fudousanToiService', 'lost');
  await send();
  await closeAlert('通信エラー');
  await send();
  await expect(topPage(page)).toContainText('お問い合わせした不動産会社');
  // An array must match in length as well, so the inquiry sent twice is there once, and the
  // refused ones not at all.
  expect(await localServer.inquiries()).toMatchObject([
    { cp_kai_linkno: '900001', naiyo: '土曜日に\n伺いたいです。', tel2: '0000' },
  ]);
});

test('an inquiry that gives way to one at another shop is over', async ({ page }) => {
  const contact = { FIRST_NAME: '山田', LAST_NAME: '花子', EMAIL: 'hanako@example.jp' };
  await returnWith(page, 'society', [createPlan('society')], contact);
  await inquireAt(page, '900001');
  await topPage(page).getByText('お店に訪問したい').tap();
  await topPage(page).locator('#otherRequest').fill('伺いたいです。');
  await topPage(page).locator('ion-footer').getByText('確認画面へ進む').tap();
  await expect(topPage(page)).toContainText('まだお問い合わせは完了していません。');
  // While it slides in, the page still asks for its own shop.
  await expect(page.locator('app-member-inquiry-input')).toBeHidden();
  await inquireAt(page, '900002');
  await expect(topPage(page)).toContainText('桜橋ホーム');
  // The confirmation for the first shop is taken off the stack, so no step back can lead to it.
  await expect(page.locator('app-member-inquiry-confirm')).toHaveCount(0);
});

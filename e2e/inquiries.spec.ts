/*
 * Takes inquiries from the form over the confirmation to the end page while answers fail, come
 * late or get lost. inquireAbout puts the rooms into the store and opens the form, fillForm enters
 * the sender, and goOn and send tap the strap of the page on top. What the agents really got is
 * read from localServer.inquiries(), and what the phone believes from InquiryList in localStorage;
 * many checks compare the two. A fault set with times: 1 is spent by the next request to its
 * service, so it has to be set just before the step that it is meant for.
 */
import { expect, type Page, test } from './fixtures';
import { createPlan, openPage, returnWith, topPage } from './records';
import { dispatch } from './store-tools';
import { touch } from './touch';

const listed = ['1301000010', '1301000020'];
const ended = '1309000410';
/**
 * The form accepts this room, but an inquiry sent for it together with listed[0] reaches the
 * agents for listed[0] only.
 */
const refused = '1309000170';

const strap = (page: Page) => topPage(page).locator('ion-footer');

/**
 * The store has to know the rooms before the form opens, because the page is opened without any
 * parameters. The first line waits until the inner navigator has a page.
 */
const inquireAbout = async (page: Page, bukkenNumbers: string[]) => {
  await page.locator('app-navigator app-navigator > .ion-page').last().waitFor();
  const endScreen = { inquiryngBukkenNumbers: bukkenNumbers };
  await dispatch(page, { type: '[App] Update EndScreen', payload: { endScreen } });
  await dispatch(page, {
    type: '[BukkenInquiry] Get Property List',
    payload: { bukkenNumbers },
  });
  await openPage(page, 'BukkenInquiryInputComponent');
};

/**
 * Fits alerts with a single button only. Waiting until the alert is gone keeps a later one with
 * the same text from being mistaken for it.
 */
const closeAlert = async (page: Page, text: string | RegExp) => {
  const alert = page.locator('app-dialog').filter({ hasText: text });
  await alert.getByRole('button').tap();
  await expect(alert).toHaveCount(0);
};

const fillForm = async (page: Page) => {
  const form = topPage(page);
  // What goes into #lastName reaches the agent as NAME_MEI, so the ids must not be swapped to suit
  // their English meaning.
  await form.locator('#firstName').fill('山田');
  await form.locator('#lastName').fill('花子');
  // With the blank that a phone's keyboard adds.
  await form.locator('#email').fill('hanako@example.jp ');
  await form.getByText('実際に物件を見たい').tap();
};
const goOn = (page: Page) => strap(page).getByText('確認画面へ進む').tap();
const send = (page: Page) => strap(page).getByText('この内容で送信する').tap();

test('asks about a room once, over a correction, lost answers and a double tap', async ({
  page,
  localServer,
}) => {
  test.slow();
  await returnWith(page, 'society', [createPlan('society')]);
  await inquireAbout(page, [listed[0]]);
  // The four are the two names, the address and the choice, which is just what fillForm supplies.
  // The phone number isn't needed.
  await expect(strap(page)).toContainText('あと 4 個です');
  await fillForm(page);
  await topPage(page).locator('#email').fill('');
  // As the phone itself fills it in.
  await topPage(page)
    .locator('#phoneNumber')
    .evaluate((field: HTMLInputElement) => {
      // No key is pressed, so the form learns of the number from the input event alone. It arrives
      // split up: 090-0000-1111 ends as TEL3 1111.
      field.value = '090-0000-1111';
      field.dispatchEvent(new Event('input', { bubbles: true }));
    });
  await topPage(page).locator('#lastName').focus();
  await goOn(page);
  await closeAlert(page, 'メールアドレスは必須となります。');
  await topPage(page).locator('#email').fill('hanako@example.jp');
  await topPage(page).locator('#lastName').focus();

  // Only the next request fails, so after each alert the same button can be tapped again and gets
  // through.
  const failOnce = async (service: string, fail = 'http500') => {
    // One alert tells of all failures within a second and a half.
    await page.waitForTimeout(1500);
    await localServer.control({ service, fail, times: 1 });
  };
  await failOnce('bukkenToiValidateService');
  await goOn(page);
  await closeAlert(page, '通信エラー');
  await goOn(page);
  await expect(topPage(page)).toContainText('まだお問い合わせは完了していません。');

  await topPage(page).getByText('修正する').tap();
  await topPage(page).locator('#lastName').fill('<b>華子</b>');
  await goOn(page);
  // The text matches only if the tags are shown as typed. Had they been taken as markup, the name
  // would read 山田 華子.
  await expect(topPage(page).getByText('山田 <b>華子</b>')).toBeVisible();

  await failOnce('getToiNoServiceByJSON');
  await send(page);
  await closeAlert(page, '通信エラー');
  // The agent gets it, but the user doesn't hear so.
  await failOnce('bukkenApiToiService', 'lost');
  await send(page);
  await closeAlert(page, '通信エラー');
  const button = strap(page).getByText('この内容で送信する');
  // Both clicks happen in one go, before the page can redraw or disable the button. Two taps by
  // Playwright would leave time in between.
  await button.evaluate((element: HTMLElement) => (element.click(), element.click()));
  await expect(topPage(page)).toContainText('お問い合わせした物件（1件）');
  // An array has to match in length too, so this proves that the lost answer, the repetition and
  // the double click came to a single inquiry.
  expect(await localServer.inquiries()).toMatchObject([
    { BUKKEN_NO: listed[0], NAME_MEI: '<b>華子</b>', EMAIL: 'hanako@example.jp', TEL3: '1111' },
  ]);

  await topPage(page).getByText('閉じる').tap();
  await expect(topPage(page).locator('inquiry-steps')).toHaveCount(0);
  // The phone notes the room only now that the end page has been reached; the inquiry list below
  // relies on it.
  const stored = await page.evaluate(() => localStorage.getItem('InquiryList'));
  expect(stored).toContain(listed[0]);

  // Nobody knows whether it's still listed, so the phone shows what it has kept.
  await failOnce('getPropertyListService');
  await topPage(page).getByText('問い合わせ済').filter({ visible: true }).first().tap();
  await closeAlert(page, '通信エラー');
  const inquired = topPage(page).locator('app-inquiry-list-box');
  await expect(inquired).toHaveCount(1);
  // A failed request doesn't mean that the room has ended, so the kept entry must not be marked
  // so.
  await expect(inquired).not.toContainText('公開終了しました');
  await topPage(page).getByText('もう一度読み込む').tap();
  await expect(topPage(page).locator('failed-state')).toHaveCount(0);
  await expect(inquired).toHaveCount(1);

  // The server has said nothing yet about what is asked from here.
  await inquireAbout(page, [listed[1]]);
  // Only the choice is made anew; the sender is still known from the first inquiry.
  await topPage(page).getByText('実際に物件を見たい').tap();
  await goOn(page);
  await send(page);
  await topPage(page).getByText('閉じる').tap();
  await expect(inquired).toHaveCount(2);
  await expect(topPage(page)).not.toContainText('公開終了しました');
});

test('an impatient second tap neither sends an inquiry unread nor gives it up', async ({
  page,
  localServer,
}) => {
  await returnWith(page, 'society', [createPlan('society')]);
  await inquireAbout(page, [listed[0]]);
  await fillForm(page);
  const { tapTwice } = await touch(page);
  await tapTwice(strap(page).getByText('確認画面へ進む'), page.getByText('まだお問い合わせは完了'));
  const back = topPage(page).getByRole('button', { name: '戻る' });
  // A trial waits until the button is in place and can be tapped, but doesn't tap it. The position
  // read next is then the final one.
  await back.tap({ trial: true });
  const { x, y, width, height } = (await back.boundingBox())!;
  // Each round first checks that the former tap did nothing. The taps fall at about 0, 500 and
  // 2000 milliseconds, and only the last may lead back.
  for (const pause of [0, 500, 1500]) {
    await page.waitForTimeout(pause);
    await expect(page.locator('[app-bukken-inquiry-input]')).toHaveCount(1);
    // Taps the bare coordinates, as a finger would, without waiting for the button to be ready.
    await page.touchscreen.tap(x + width / 2, y + height / 2);
  }
  // By now it's meant.
  await expect(page.locator('[app-bukken-inquiry-input]')).toHaveCount(0);
  expect(await localServer.inquiries()).toEqual([]);
});

test('the field that is typed into stays above the strap, and labels lead to their own form', async ({
  page,
}) => {
  // A low screen, on which the strap and the fields compete for room.
  await page.setViewportSize({ width: 390, height: 480 });
  await returnWith(page, 'society', [createPlan('society')]);
  // Puts another form with the same labels beneath the one under test. A label tied to an id that
  // both share could focus the field of the hidden form.
  await openPage(page, 'MemberInquiryInputComponent');
  await inquireAbout(page, [listed[0]]);
  const form = topPage(page);
  await form.getByText('メールアドレス').tap();
  await expect(form.getByLabel('メールアドレス')).toBeFocused();
  const number = form.getByLabel('電話番号');
  // Moves the field to the lower edge, where the strap would cover it, so the tap has to bring it
  // up in full.
  await number.evaluate((field) => field.scrollIntoView({ block: 'end' }));
  await number.tap();
  await expect(strap(page)).toBeVisible();
  await expect(number).toBeInViewport({ ratio: 1 });
  await form.getByText('その他のご要望などを入力').tap();
  await form.getByText('その他ご要望など').tap();
  await expect(form.getByLabel('その他ご要望など')).toBeFocused();
});

test('sends nothing before it can tell how the send has ended', async ({ page, localServer }) => {
  let isAway = true;
  await page.route('**/chunk-*.js', async (route) => {
    const response = await route.fetch();
    // The names of the chunks don't tell what is in them, so the end page is recognised by its
    // selector in the code.
    const isEndPage = (await response.text()).includes('app-bukken-inquiry-end');
    await (isEndPage && isAway ? route.abort() : route.fulfill({ response }));
  });
  await returnWith(page, 'society', [createPlan('society')]);
  await inquireAbout(page, [listed[0]]);
  await fillForm(page);
  await goOn(page);
  // The failure already shows on the way to the confirmation, before anything could be sent. With
  // the chunk back, the same tap succeeds.
  await closeAlert(page, '通信エラー');
  isAway = false;
  await goOn(page);
  await send(page);
  await expect(topPage(page)).toContainText('お問い合わせした物件（1件）');
  expect(await localServer.inquiries()).toHaveLength(1);
});

test('a link waits until it is known how a send has ended', async ({ page, localServer }) => {
  const followWhileSending = async (bukkenNo: string, link: string, fail?: string) => {
    await inquireAbout(page, [bukkenNo]);
    await fillForm(page);
    await goOn(page);
    // The answer takes three seconds, during which the link is followed. Without fail the key is
    // undefined, JSON leaves it out, and the inquiry succeeds.
    await localServer.control({ service: 'bukkenApiToiService', delay: 3000, fail, times: 1 });
    await send(page);
    await page.evaluate((url) => handleOpenURL(url), link);
  };
  await returnWith(page, 'society', [createPlan('society')]);
  await followWhileSending(listed[0], `kivorasociety://detail?id=${listed[1]}`);
  await expect(topPage(page)).toContainText('メゾン青葉台 102');
  // The room of the link lies on top of the end page, so the outcome is still there beneath it.
  expect(await page.locator('[app-bukken-inquiry-end]').count()).toBe(1);

  // Also one that changes the mode, and a failure is told before that.
  const notices = page.getByRole('heading', { name: 'お知らせ', level: 1 });
  await followWhileSending(listed[1], 'kivoracouple://information_private');
  await page.getByText('O K').tap();
  await expect(notices).toBeVisible();
  // The mode has changed, but the inquiry sent just before must have been noted all the same.
  const sent = await page.evaluate(() => localStorage.getItem('InquiryList'));
  expect(sent).toContain(listed[1]);
  // The app is in the couple mode by now, so this link changes it back. The alert about the
  // failure has to come before the new page.
  await followWhileSending(listed[0], 'kivorasociety://information_private', 'http500');
  await page.getByText('O K').tap();
  await closeAlert(page, '通信エラー');
  await expect(notices).toBeVisible();
});

test('an inquiry that gives way to another one leaves what was typed, until it is given up', async ({
  page,
}) => {
  const inquire = async () => {
    await topPage(page).getByText('メール問い合わせ').tap();
    await expect(topPage(page)).toContainText('お問い合わせする物件（1件）');
  };
  const inquireFromDetail = async (bukkenNo: string) => {
    await openPage(page, 'BukkenDetailCommonComponent', { bukkenNo });
    await inquire();
  };
  // Closing alone asks first; what was typed is dropped only once 終了する is tapped.
  const giveUp = async () => {
    await topPage(page).getByText('閉じる').tap();
    await page.getByText('終了する').tap();
  };
  // A locator is resolved anew at each use, so this one follows whichever form is on top.
  const choice = topPage(page).getByRole('checkbox', { name: '実際に物件を見たい' });
  await returnWith(page, 'society', [createPlan('society')]);
  await inquireFromDetail(listed[0]);
  await fillForm(page);
  await goOn(page);
  await expect(topPage(page)).toContainText('まだお問い合わせは完了していません。');
  // A tap on a message leads to another room.
  await inquireFromDetail(listed[1]);
  // The second room starts with an empty choice, as the kept one belongs to the first room.
  await expect(choice).not.toBeChecked();
  await giveUp();
  await topPage(page).getByRole('button', { name: '閉じる' }).tap();
  await expect(topPage(page)).toContainText('メゾン青葉台 101');
  await inquire();
  // Giving up the second inquiry must not touch what was kept for the first.
  await expect(choice).toBeChecked();
  await giveUp();
  await inquire();
  // This time the first inquiry itself was given up, so nothing of it may return.
  await expect(choice).not.toBeChecked();
});

test('asks about favourites of which some are gone', async ({ page, localServer }) => {
  await returnWith(page, 'couple', [createPlan('couple')]);
  await inquireAbout(page, [listed[0], ended, refused]);
  await closeAlert(page, '一部物件は');
  // Of three rooms two remain when the form opens, and one after sending. Each step tells of it in
  // an alert of its own.
  await expect(topPage(page)).toContainText('お問い合わせする物件（2件）');
  await fillForm(page);
  await goOn(page);
  await closeAlert(page, '一部物件は');
  await send(page);
  await closeAlert(page, '一部物件は');
  await expect(topPage(page)).toContainText('お問い合わせした物件（1件）');
  expect(await localServer.inquiries()).toMatchObject([{ BUKKEN_NO: listed[0] }]);
});

test('promises nothing about each room when the answer about several got lost', async ({
  page,
  localServer,
}) => {
  await returnWith(page, 'society', [createPlan('society')]);
  await inquireAbout(page, [listed[0], refused]);
  await fillForm(page);
  await goOn(page);
  await localServer.control({ service: 'bukkenApiToiService', fail: 'lost', times: 1 });
  await send(page);
  await closeAlert(page, '通信エラー');
  // The agent got the first send although its answer was lost. The repetition must not add an
  // inquiry, and it can't tell which of the two rooms was accepted.
  await send(page);
  await expect(topPage(page)).toContainText('物件ごとの受付結果は確認できませんでした。');
  expect(await localServer.inquiries()).toMatchObject([{ BUKKEN_NO: listed[0] }]);
  // With the result for each room unknown, none may be noted as asked about.
  expect(await page.evaluate(() => localStorage.getItem('InquiryList'))).toBeNull();
});

test('tells what the server refuses, and goes on with the same form after a restart', async ({
  page,
  localServer,
}) => {
  test.slow();
  await returnWith(page, 'student', [createPlan('student')]);
  await inquireAbout(page, [listed[0]]);
  await fillForm(page);
  await topPage(page).getByText('その他のご要望などを入力').tap();
  const wishes = topPage(page).locator('#otherRequest');
  // The server chooses its refusal by the text of the wishes, so each round provokes another
  // message.
  for (const [text, message] of [
    ['send210', '入力内容をご確認ください。'],
    ['send220', '社内問い合わせチェックAPI'],
    ['send900', '成約・中止等の理由による公開終了'],
  ]) {
    await wishes.fill(text);
    await goOn(page);
    await send(page);
    await closeAlert(page, message);
    // After send900 the app returns to the form by itself; after the others the user has to go
    // back from the confirmation.
    if (text !== 'send900') await topPage(page).getByText('修正する').tap();
    await expect(wishes).toBeVisible();
  }

  await wishes.fill('夕方に\n見学したいです。');
  await goOn(page);
  // The app ends when the agent has the inquiry, but the user no answer yet.
  await localServer.control({ service: 'bukkenApiToiService', delay: 30_000, times: 1 });
  await send(page);
  // Reloading earlier could cut off the request before the agent has it, and then there would be
  // nothing to repeat.
  await expect.poll(() => localServer.inquiries()).toHaveLength(1);
  await page.reload();

  await localServer.control({ service: 'getPropertyListService', fail: 'http500', times: 1 });
  await topPage(page).getByText('問い合わせをする').tap();
  await closeAlert(page, '通信エラー');
  await topPage(page).getByText('もう一度読み込む').tap();
  // The wishes survive the restart and the failed loading, line break included.
  await expect(wishes).toHaveValue('夕方に\n見学したいです。');
  await goOn(page);
  await send(page);
  await expect(topPage(page)).toContainText('お問い合わせした物件（1件）');
  // Sent twice, before and after the restart, but it counts as one inquiry.
  expect(await localServer.inquiries()).toHaveLength(1);
});

test('a silent server keeps nobody in the form', async ({ page, localServer }) => {
  // Well before the app gives up on the server.
  page.setDefaultTimeout(20_000);
  const close = () => topPage(page).getByText('閉じる').tap();
  const inquire = topPage(page).getByText('メール問い合わせ');
  await returnWith(page, 'society', [createPlan('society')]);
  await openPage(page, 'BukkenDetailCommonComponent', { bukkenNo: listed[0] });
  // The answer is held for 30 seconds, longer than the 20 that an action may wait here. Closing
  // passes only if it doesn't depend on the answer.
  await localServer.control({ service: 'getPropertyListService', delay: 30_000, times: 1 });
  await inquire.tap();
  await close();
  // The delay is used up by the first request, so opening the form again works at once.
  await inquire.tap();
  await expect(topPage(page)).toContainText('お問い合わせする物件（1件）');
  // Now giving up a loaded form must not wait for this service either.
  await localServer.control({ service: 'getFreeDialService', delay: 30_000, times: 1 });
  await close();
  await page.getByText('終了する').tap();
  await expect(inquire).toBeVisible();
});

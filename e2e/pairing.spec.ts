/*
 * Takes invitations through their whole life: sent, accepted, used, cancelled, expired and
 * refused. An invitation is sent by invite, which returns the text of the message, and the test
 * takes the id for the link from it. The partner is either a second browser context with a storage
 * of its own or played by the local server. A phone learns of the other's doings when it resumes,
 * restarts or asks by itself, so tests call comeBack or reload before they look.
 */
import type { Browser } from '@playwright/test';
import type { AppMode } from '../src/app/core/model/app-type';
import { expect, type LocalServer, type Page, test } from './fixtures';
import { createPlan, openPage, pair, pairOnServer, returnWith, topPage } from './records';

/** Of two pages the browser draws only the one in front without delay. */
const comeBack = async (phone: Page) => {
  await phone.bringToFront();
  await phone.evaluate(() => void document.dispatchEvent(new Event('resume')));
};
/** The dialog before it may still fade. */
const answer = (phone: Page, text: string) =>
  phone.locator('app-dialog').last().getByRole('button', { name: text, exact: true }).click();
const follow = (phone: Page, link: string) => phone.evaluate((url) => handleOpenURL(url), link);
/**
 * Pages below may hold the same field, so only the one on top is searched.
 */
const ownName = (phone: Page) => topPage(phone).getByRole('textbox', { name: 'あなたの名前' });

/**
 * A context of its own has its own storage, so this phone belongs to another user. Both work with
 * the same local server, through which they learn of each other.
 */
const secondPhone = async (browser: Browser, { appUrl }: LocalServer, mode: AppMode) => {
  const context = await browser.newContext({ baseURL: appUrl });
  const phone = await context.newPage();
  await returnWith(phone, mode, [createPlan(mode)]);
  await expect(phone.locator('my-page')).toBeVisible();
  return phone;
};

/** The browser asks whether another app may open, and until then takes no more taps. */
test.beforeEach(({ page }) =>
  page.addInitScript(() => {
    // The original is kept, so that links other than sms: still work. The plain function passes on
    // the link itself as this. It covers only the page fixture; the second phone sends no message.
    const { click } = HTMLAnchorElement.prototype;
    HTMLAnchorElement.prototype.click = function () {
      if (this.protocol !== 'sms:') click.call(this);
    };
  }),
);

/** Invites from the management page, and gives what the message says. */
const invite = async (phone: Page, name: string): Promise<string> => {
  // The terms come before the name and the name before the contact. The heading at the end shows
  // that the invitation stands, so the message can be read from the recorded calls.
  await phone.getByText('SMSで招待する').first().click();
  await phone.getByText('利用規約を確認しました。').click();
  await answer(phone, '同意する');
  await ownName(phone).fill(name);
  await phone.getByText('電話番号を電話帳から選ぶ').click();
  await phone.getByRole('searchbox', { name: '電話帳を検索' }).fill('山田');
  await phone.getByText('0000000103').click();
  await phone.getByText('にSMSを送る').click();
  await expect(phone.getByRole('heading', { name: 'ペアリング招待中' })).toBeVisible();
  // The last call counts, and its second argument is the text of the message.
  return phone.evaluate(
    () => deviceCalls!.findLast(({ call }) => call === 'sendSms')!.args[1] as string,
  );
};

test('two phones pair, rename and part, and each sees what the other does', async ({
  page: hanako,
  browser,
  localServer,
}) => {
  // Triples the timeout, as two phones go through several restarts here.
  test.slow();
  await returnWith(hanako, 'couple', [createPlan('couple')]);
  await openPage(hanako, 'CouplingTopComponent');
  // The spaces around the name must not reach the message, which has to begin with the bare name.
  const message = await invite(hanako, ' 花子 ');
  expect(message).toMatch(/^花子さんから、/);

  const taro = await secondPhone(browser, localServer, 'couple');
  // The id reaches up to the next white space in the message.
  const link = `kivoracouple://coupling?coupleId=${/coupleId=(\S+)/.exec(message)![1]}`;
  await follow(taro, link);
  await expect(taro.getByText('花子さんから招待が届いています。')).toBeVisible();
  await taro.getByText('利用規約を確認しました。').click();
  await answer(taro, '利用規約に同意して進む');
  await ownName(taro).fill('太郎');
  // The server pairs them, but its answer doesn't arrive.
  await localServer.control({ service: 'setCouplingInfoService', fail: 'lost', times: 1 });
  await taro.getByText('ペアリングする', { exact: true }).click();
  await expect(taro.getByText('花子さんとペアリングしました！')).toBeVisible();
  await answer(taro, 'O K');
  await expect(taro.getByRole('heading', { name: 'ペアリング中' })).toBeVisible();

  // Had the app ended before it knew, his phone would be as it was, and he would tap the link again.
  await taro.addInitScript(() => {
    // The script runs at each load, but the session outlasts a reload. The mark limits the
    // forgetting to the first start, or the phone would lose its pairing again later.
    if (sessionStorage.getItem('forgotten')) return;
    sessionStorage.setItem('forgotten', 'true');
    // The record is JSON within JSON, so the quotes have backslashes: \"c-12\" becomes null,
    // together with its quotes.
    localStorage['User'] = localStorage['User'].replace(/\\"c-[^"]+"/, 'null');
  });
  await taro.reload();
  await expect(taro.locator('my-page')).toBeVisible();
  // The invitation is used by now, but by this very user, so he is greeted as paired and not
  // turned away.
  await follow(taro, link);
  await expect(taro.getByText('花子さんとペアリングしました！')).toBeVisible();
  await answer(taro, 'O K');
  await expect(taro.getByRole('heading', { name: 'ペアリング中' })).toBeVisible();

  // Hanako learns of it at the next start, too.
  await hanako.reload();
  await expect(hanako.getByText('太郎さんとペアリングしました！')).toBeVisible();
  await answer(hanako, 'O K');
  await openPage(hanako, 'CouplingTopComponent');
  await ownName(taro).fill('たろ');
  await ownName(taro).press('Enter');
  // The new name may still be on its way to the server, so she comes back repeatedly until it
  // shows.
  await expect(async () => {
    await comeBack(hanako);
    await expect(hanako.getByText('たろさん', { exact: true })).toBeVisible({ timeout: 1000 });
  }).toPass();

  await hanako.getByText('ペアリング機能を解除する').click();
  await answer(hanako, 'はい');
  await expect(hanako.getByText('ペアリング機能を解除しました。')).toBeVisible();
  // Only one of them ended the pairing. The other phone learns of it when it resumes.
  await comeBack(taro);
  await expect(taro.getByText('パートナーをアプリに招待しましょう！')).toBeVisible();

  // The invitation has been used; nothing leads back to it.
  await follow(taro, link);
  await expect(taro.getByText('使用済みURLです。')).toBeVisible();
  await answer(taro, 'はい');
  await expect(taro.locator('my-page').last()).toBeVisible();
  await expect(taro.locator('[app-coupling-permit]')).toHaveCount(0);
});

test('whoever cancels an invitation that was accepted a moment ago stays paired', async ({
  page,
  localServer,
}) => {
  await returnWith(page, 'couple', [createPlan('couple')]);
  await openPage(page, 'CouplingTopComponent');
  // Despite its name, this is the bare id, which the server needs to let a partner accept.
  const link = /coupleId=(\S+)/.exec(await invite(page, '花子'))![1];
  const cancel = async () => {
    await page.getByText('ペアリングの招待を取り消しする').click();
    await answer(page, 'はい');
  };
  // The page still reads the invitation, and would meet the failure itself.
  const service = 'getCouplingInfoService';
  const reads = async () => (await localServer.log()).filter((call) => call.service === service);
  // Waits for a third read before setting the failure, which is meant for the request that the
  // cancelling makes.
  await expect.poll(async () => (await reads()).length).toBeGreaterThan(2);
  await localServer.control({ service, fail: 'http500', times: 1 });
  await cancel();
  // The failed attempt may change nothing: after closing the dialog, the invitation can still be
  // cancelled or accepted.
  await answer(page, '閉じる');

  // Accepted directly on the server, so the phone knows nothing of it when the user cancels. The
  // answer must be the pairing, not the end of the invitation.
  await pairOnServer(localServer, 'couple', { uid: 'taro', name: '太郎' }, link);
  await cancel();
  await expect(page.getByText('太郎さんとペアリングしました！')).toBeVisible();
  await answer(page, 'O K');
  await expect(page.getByRole('heading', { name: 'ペアリング中' })).toBeVisible();
});

test('only whoever accepts a second invitation leaves their partner', async ({
  page,
  localServer,
}) => {
  const self = { uid: 'hanako', name: '花子' };
  // The phone gets the same user id that the pairing on the server is made with.
  await returnWith(page, 'couple', [createPlan('couple')], { UUID: self.uid });
  await pair(page, localServer, 'couple', self);
  // Stops just before sending. Someone already paired has to confirm first, then enters a name;
  // until then the old pairing must stand.
  const open = async () => {
    await follow(page, 'kivoracouple://coupling?coupleId=t-hana');
    await answer(page, 'ペアリングする');
    await ownName(page).fill('花');
  };
  await open();
  await topPage(page).getByRole('button', { name: '閉じる' }).click();
  await expect(topPage(page).getByText('ペアリング中')).toBeVisible();

  await open();
  // This sends the acceptance, and only now the partner changes.
  await topPage(page).locator('ion-footer ion-button').click();
  await expect(page.getByText('はなさんとペアリングしました！')).toBeVisible();
});

test("the end of an own invitation doesn't cover a partner's from another mode", async ({
  page,
  localServer,
}) => {
  await returnWith(page, 'student', [createPlan('student')]);
  await openPage(page, 'CouplingTopComponent');
  await invite(page, '花子');
  // 11 * 60 * 60 = 39600 are eleven hours in seconds. The minus puts the invitation that far back,
  // beyond its end.
  await localServer.control({ shiftInvitation: -11 * 60 * 60 });
  await comeBack(page);
  const expired = page.getByText('招待URLの有効期限が過ぎたため、無効となりました。');
  await expect(expired).toBeVisible();
  await follow(page, 'kivoracouple://coupling?coupleId=t-hana');
  // Agrees to change the mode. The notice of the expiry was left unanswered and has to give way.
  await answer(page, 'O K');
  await expect(page.getByText('はなさんから招待が届いています。')).toBeVisible();
  await expect(expired).toBeHidden();
});

test('an invitation is refused to its sender, expires, and each mode has its own', async ({
  page,
  localServer,
}) => {
  await returnWith(page, 'student', [createPlan('student')]);
  await openPage(page, 'CouplingTopComponent');
  const message = await invite(page, '花子');
  // The message names the id after the mode, studentId here and coupleId for couples. The app's
  // own link calls it coupleId in both.
  const id = /studentId=(\S+)/.exec(message)![1];
  await follow(page, `kivorastudent://coupling?coupleId=${id}`);
  await expect(page.getByText('ご自身からの招待は受け取れません。')).toBeVisible();
  await answer(page, 'はい');

  // The same user pairs in couple mode; the invitation of the student stays as it is.
  await follow(page, 'kivoracouple://coupling?coupleId=t-hana');
  await answer(page, 'O K');
  await page.getByText('利用規約を確認しました。').click();
  await answer(page, '利用規約に同意して進む');
  await ownName(page).fill('花');
  await page.getByText('ペアリングする', { exact: true }).click();
  await answer(page, 'O K');
  await expect(page.getByText('はなさん', { exact: true })).toBeVisible();

  await localServer.control({ shiftInvitation: -11 * 60 * 60 });
  // Back in the student's mode, the invitation sent at the beginning is the one that has expired;
  // the pairing as a couple doesn't replace it.
  await follow(page, 'kivorastudent://couplingTop');
  await answer(page, 'O K');
  await expect(page.getByText('招待URLの有効期限が過ぎたため、無効となりました。')).toBeVisible();
  // Declining leaves no invitation, so the page offers to invite somebody again.
  await answer(page, 'キャンセル');
  await expect(page.getByText('相手をアプリに招待しましょう！')).toBeVisible();

  // While the server is down the app can't judge the invitation, so it says so and offers the way
  // home.
  await localServer.control({ maintenance: true });
  await follow(page, 'kivorastudent://coupling?coupleId=t-hana');
  // The page below tells so too.
  const invitation = page.locator('[app-coupling-permit]');
  await expect(invitation.getByText('ただいまメンテナンス中です')).toBeVisible();
  await answer(page, 'マイページへ戻る');
  await expect(page.locator('my-page').last()).toBeVisible();
});

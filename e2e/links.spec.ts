/*
 * Feeds links to the app, while it runs and at its start, and checks which page ends up on top and
 * what lies beneath it. A test seeds the stored plans with returnWith, or begins as a new user
 * through beginPlan. The links to the running app go through its global handleOpenURL. Headings,
 * dialogs and the way back then show whether a link asked for a change of mode, closed what was
 * open or ended an edit. The order matters in each test, since a later link meets the pages that
 * the earlier ones left.
 */
import { expect, type Page, test } from './fixtures';
import { beginPlan, chooseInMenu, tap } from './new-plan';
import { createPlan, createSchool, openPage, pressBackKey, returnWith } from './records';
import { dispatch } from './store-tools';

/**
 * The callback runs in the browser and sees nothing of the test's variables, so the link goes in
 * as an argument. This waits only for what handleOpenURL returns; callers still wait for the page
 * itself.
 */
const openLink = (page: Page, link: string) => page.evaluate((url) => handleOpenURL(url), link);
/**
 * Level 1 leaves out lower headings with the same words. The name matches as a part of the
 * heading's text.
 */
const title = (page: Page, text: string) => page.getByRole('heading', { name: text, level: 1 });

test('a link into another mode asks first, and changes the mode only after a yes', async ({
  page,
}) => {
  await returnWith(page, 'couple', [createPlan('couple')]);
  await expect(page.locator('my-page')).toBeVisible();
  const link = 'kivorasociety://information_private';
  const question = page.getByText('「社会人ひとり暮らし」に切り替えてお知らせを確認しますか。');
  // The stored text is JSON within JSON, and stringifying it adds one more layer of backslashes.
  // \W+ skips all quotes, backslashes and the colon between key and value, however deep they are
  // nested, so APP_TYPE\":\"couple gives couple. Without a record the result is undefined.
  const mode = () =>
    page.evaluate(
      () => JSON.stringify(localStorage.getItem('User')).match(/APP_TYPE\W+(\w+)/)?.[1],
    );

  await openLink(page, link);
  await expect(question).toBeVisible();
  await page.getByText('キャンセル').click();
  // mode() reads just once, without retrying, so the answer must have taken effect before.
  await expect(question).toBeHidden();
  expect(await mode()).toBe('couple');

  // Its hint goes with it.
  await openPage(page, 'BukkenListMapComponent');
  // The link has to arrive while the hint is open, hence the wait.
  await expect(page.locator('map-guide')).toBeVisible();
  await openLink(page, link);
  await page.getByText('O K').click();
  await expect(title(page, 'お知らせ')).toBeVisible();
  expect(await mode()).toBe('society');
  await pressBackKey(page);
  await expect(page.locator('my-page')).toBeVisible();
  // A restart reads the mode from storage, so this tells a stored change from one that is only on
  // the screen.
  await page.reload();
  await expect(page.locator('[society] my-page')).toBeVisible();
});

test('an open dialog makes way for the page of a link, also of one into another mode', async ({
  page,
}) => {
  await returnWith(page, 'student', [
    createPlan('student', { schoolInfo: createSchool('青空大学') }),
  ]);
  // A link within the mode needs no answer, so its caller passes an empty function; one into
  // another mode has to be confirmed first. The count at the end covers both the dialog of the
  // plans and that question.
  const followFromDialog = async (link: string, answer: () => Promise<void>) => {
    await chooseInMenu(page, '他のプランに切り替える');
    await expect(page.getByText('プラン切替')).toBeVisible();
    await openLink(page, link);
    await answer();
    await expect(title(page, 'お知らせ')).toBeVisible();
    await expect(page.locator('app-dialog.dialog--shown')).toHaveCount(0);
  };
  await followFromDialog('kivorastudent://information_private', async () => {});
  // The second round opens the menu again, so the notices have to be left first.
  await page.getByRole('button', { name: '戻る' }).click();
  await followFromDialog('kivoracouple://information_private', () => page.getByText('O K').click());
});

test('a link about another plan ends the edit of the one before, but keeps the name just typed', async ({
  page,
}) => {
  const home = page.locator('my-page');
  const name = home.getByLabel('プラン名', { exact: true });
  // The school serves as id, name and school of a plan, so one string can both go into the link
  // and be looked for on the home page.
  await returnWith(
    page,
    'student',
    ['青空大学', '若葉大学'].map((school) =>
      createPlan('student', { id: school, schoolInfo: createSchool(school), planName: school }),
    ),
  );
  // Follows a link about a plan and goes back, which must lead to the home page of that plan and
  // not of the one before. The id is encoded because it isn't ASCII.
  const followAndReturn = async (school: string) => {
    await openLink(page, `kivorastudent://list_build?planId=${encodeURIComponent(school)}`);
    await expect(title(page, 'プランの物件')).toBeVisible();
    await page.getByRole('button', { name: '戻る' }).last().tap();
    await expect(home).toBeVisible();
    await expect(home).toContainText(school);
  };
  // No Enter follows, so the link comes while the name is still being typed. The last line of the
  // test finds it again in the first plan.
  await name.fill('通学プラン');
  await followAndReturn('若葉大学');
  await expect(name).toHaveValue('若葉大学');

  // Leaves the second plan in the middle of choosing a station. The link about the first plan must
  // end that edit, so going back shows home and not the stations.
  await home.getByLabel('エリアを変更').tap();
  await page.getByText('電車', { exact: true }).tap();
  await page.getByText('路線・駅から選ぶ').tap();
  await expect(title(page, '駅を選択')).toBeVisible();
  await followAndReturn('青空大学');
  await expect(name).toHaveValue('通学プラン');
});

test('a linked page covers what another page tells, and is not led away from', async ({ page }) => {
  await returnWith(page, 'couple', [createPlan('couple')]);
  await expect(page.locator('my-page')).toBeVisible();
  // Waits for the notice, so that the next link surely meets a page that has already told
  // something.
  const openInvitation = async (id: string, notice: string) => {
    await openLink(page, `kivoracouple://coupling?coupleId=${id}`);
    await expect(page.getByText(notice)).toBeVisible();
  };
  await openInvitation('t-expired', '招待URLの有効期限が過ぎた');
  await openLink(page, 'kivoracouple://talks');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(title(page, '相手とトーク')).toBeVisible();

  // The notice about the used invitation stays unanswered; the next invitation has to take its
  // place.
  await openInvitation('t-used', '使用済みURLです。');
  await openInvitation('t-hana', 'はなさんから招待が届いています。');
  await page.getByText('利用規約を確認しました。').tap();
  await page.getByText('利用規約に同意して進む').last().tap();
  await expect(page.getByRole('textbox', { name: 'あなたの名前' })).toBeVisible();
  // Back from the name leads to the talks, not to the terms that were just accepted.
  await pressBackKey(page);
  await expect(title(page, '相手とトーク')).toBeVisible();

  // The form of a room that has ended tells so, and then leads back.
  const bukkenNumbers = ['1309000410'];
  // The form is opened by its component and not from a room, so the number of the room goes into
  // the store first.
  await dispatch(page, {
    type: '[BukkenInquiry] Get Property List',
    payload: { bukkenNumbers },
  });
  await openPage(page, 'BukkenInquiryInputComponent');
  const notice = page.getByText('成約・中止等の理由による公開終了');
  await expect(notice).toBeVisible();
  await openLink(page, 'kivoracouple://information_private');
  await expect(title(page, 'お知らせ')).toBeVisible();
  await expect(notice).toBeHidden();
  await pressBackKey(page);
  // The notice that the linked page covered is there again, and only its answer leads on to the
  // talks.
  await page.getByRole('button', { name: 'O K' }).tap();
  await expect(title(page, '相手とトーク')).toBeVisible();
});

test('a new user follows links from the first plan on, also after a reset', async ({
  page,
  localServer,
}) => {
  // Waits until the notices have left the page entirely, as the next step belongs to what was
  // below them.
  const openNotices = async () => {
    await openLink(page, 'kivoracouple://information_private');
    await expect(title(page, 'お知らせ')).toBeVisible();
    await pressBackKey(page);
    await expect(title(page, 'お知らせ')).toHaveCount(0);
  };
  await beginPlan(page, '桜川区');
  await expect(page.getByText('ご希望の家賃を教えてください。')).toBeVisible();
  // The link interrupts the first setting at the rent; the next tap shows that the setting goes on
  // from there.
  await openNotices();
  await tap(page, '次へ進む');
  await expect(page.getByRole('heading', { name: '基本条件' })).toBeVisible();
  await tap(page, '次へ進む');
  await expect(page.locator('my-page').last()).toBeVisible();

  await openLink(page, 'kivoracouple://coupling?coupleId=t-hana');
  await page.getByText('利用規約を確認しました。').tap();
  await tap(page, '利用規約に同意して進む');
  await page.getByRole('textbox', { name: 'あなたの名前' }).fill('太郎');
  await tap(page, 'ペアリングする');
  await tap(page, 'O K');
  await expect(page.getByRole('heading', { name: 'ペアリング中' })).toBeVisible();
  // The server speaks for the partner, which needs the pairing completed above.
  await localServer.control({ partner: 'say', text: '見に行こう' });
  await page.getByText('はなさんから、メッセージが届いています。').tap();
  await expect(page.locator('app-talk-list-box').first()).toContainText('見に行こう');

  await page.getByLabel('メニュー').last().tap();
  await tap(page, '設定・その他');
  await tap(page, 'データをリセットする');
  await tap(page, 'リセットする');
  await tap(page, 'O K');
  // Taps its way through instead of calling beginPlan, which would load the app anew. Here the app
  // that did the reset must keep running and still follow links.
  await tap(page, '物件探しをスタート！');
  await tap(page, 'カップルふたり暮らし');
  await expect(page.getByText('住みたいエリアを探そう')).toBeVisible();
  await openNotices();
});

test('a link that starts the app leads to its page, with the first page below', async ({
  page,
}) => {
  await returnWith(page, 'couple', [createPlan('couple')]);
  // The link has a ? and a = of its own, so it is encoded to arrive as one parameter. Loading the
  // address starts the app anew with the plan stored before.
  await page.goto(`/?link=${encodeURIComponent('kivoracouple://information?id=1')}`);
  await expect(page.getByText('見学のコツ')).toBeVisible();
  await page.getByRole('button', { name: '戻る' }).click();
  await expect(page.locator('my-page')).toBeVisible();
});

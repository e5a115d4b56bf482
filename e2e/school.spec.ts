/*
 * Takes a student from the search for a school to a finished plan, and checks what becomes of
 * plans and pages when others are deleted, the way is broken off or the connection fails.
 * `makePlan` walks the whole way and expects the page with the school search to be open already.
 * Pages that lie below stay in the document, which is why many locators take the last match. Tests
 * that reload do so to see what was stored rather than what was still in memory.
 */
import { expect, type Page, test } from './fixtures';
import { chooseInMenu, tap } from './new-plan';
import { createPlan, createSchool, pressBackKey, returnWith } from './records';

const searchSchool = async (page: Page, name: string) => {
  await tap(page, '大学・短大・専門学校名を入力');
  await page.getByRole('searchbox').fill(name);
};

/**
 * Waits for the title of the page on top before it taps. Without that, the tap could still hit the
 * button of the page before, which has the same text.
 */
const nextFrom = async (page: Page, title: string) => {
  await expect(page.locator('h1').last()).toHaveText(title);
  await page.getByText('次へ進む').last().tap();
};

/** From the school's name to the end of a new plan. */
const makePlan = async (page: Page) => {
  await searchSchool(page, '見本大学');
  await page.getByText('青葉キャンパス').tap();
  // In the order of the questions, since each answer has to be on the screen before it can be
  // tapped.
  for (const answer of [
    '診断スタート',
    'そこそこ重視する',
    'たまに自炊する予定',
    '希望なし',
    '重視する',
    'できれば別がいい',
    '宅配ボックス',
    '診断結果をもとにプランを作成する',
  ]) {
    await tap(page, answer);
  }
  await nextFrom(page, '診断結果');
  await tap(page, '徒歩');
  await nextFrom(page, '所要時間を設定');
  // Matches digits only, so it waits until the rooms have been counted.
  await expect(page.getByText(/物件数：\d+件/)).toBeVisible();
  await nextFrom(page, 'エリアを選択');
  await nextFrom(page, '家賃');
};

test('a new student finds the school, answers some questions and has a plan', async ({ page }) => {
  await page.goto('/');
  await tap(page, '物件探しをスタート！');
  await tap(page, '学生ひとり暮らし');
  await makePlan(page);

  const name = page.getByLabel('プラン名', { exact: true }).last();
  await expect(name).toHaveValue('新規プラン1');
  // The name must come back from storage, so the plan was saved and not just shown.
  await page.reload();
  await expect(name).toHaveValue('新規プラン1');
  await expect(page.getByText('見本大学青葉キャンパス').last()).toBeVisible();
});

test('a plan that is begun after all others have been deleted is made to its end', async ({
  page,
  localServer,
}) => {
  await returnWith(
    page,
    'student',
    ['青空大学', '若葉大学'].map((name) =>
      createPlan('student', { schoolInfo: createSchool(name), planName: name }),
    ),
  );
  await chooseInMenu(page, '他のプランに切り替える');
  // With saving delayed, the second plan is deleted while the first deletion may still be under
  // way. That is why the messages are awaited in a loop of their own.
  await localServer.control({ service: 'setPlanDataService', delay: 3000 });
  for (const name of ['青空大学', '若葉大学']) {
    await page.getByLabel(`${name}を削除`).tap();
    await tap(page, '削除');
  }
  for (const name of ['青空大学', '若葉大学']) {
    await page.getByText(`${name}を削除しました。`).waitFor();
    await tap(page, 'O K');
  }
  await page.getByLabel('閉じる').tap();
  await tap(page, '物件探しをスタート！');
  await makePlan(page);
  await expect(page.getByText('見本大学青葉キャンパス').last()).toBeVisible();
  await page.reload();
  await chooseInMenu(page, '他のプランに切り替える');
  const plans = page.locator('modal-plan-switching');
  await expect(plans.getByText('新規プラン1')).toBeVisible();
  // Read after a reload: neither deleted plan has come back, and the new one has not gone with
  // them.
  await expect(plans.getByText(/青空大学|若葉大学/)).toHaveCount(0);
});

test('a student whose school is unknown takes a place in its stead', async ({ page }) => {
  await page.goto('/');
  await tap(page, '物件探しをスタート！');
  await tap(page, '学生ひとり暮らし');
  await searchSchool(page, '青葉台駅');
  await tap(page, '青葉台駅');
  await expect(page.getByText('東京都桜川区見本町1丁目')).toBeVisible();
  await tap(page, '学校を設定する');
  await expect(page.getByText('診断スタート')).toBeVisible();
});

test('a plan that was begun is gone when its pages are left', async ({ page }) => {
  const schoolInfo = createSchool('青空大学');
  await returnWith(page, 'student', [createPlan('student', { schoolInfo })]);
  await chooseInMenu(page, 'プランを追加する');
  await expect(page.getByText('学校名から探す')).toBeVisible();
  // Home stays as it was: it is seen while the pages slide.
  await expect(page.locator('my-page')).toContainText('青空大学');
  await searchSchool(page, '見本大学');
  await page.getByText('青葉キャンパス').tap();
  await expect(page.getByText('診断スタート')).toBeVisible();
  // Four pages lie in the inner navigator by now. Each press must take away exactly one, so 3, 2
  // and 1 are left.
  for (const left of [3, 2, 1]) {
    await pressBackKey(page);
    await expect(page.locator('app-navigator app-navigator > .ion-page')).toHaveCount(left);
  }
  await expect(page.getByText('青空大学').first()).toBeVisible();
});

test('campus pages lie above one another, each with its own pictures', async ({ page }) => {
  const schoolInfo = {
    ...createSchool('見本大学', '青葉キャンパス'),
    schoolId: '1001',
    campusId: '01',
  };
  await returnWith(page, 'student', [createPlan('student', { schoolInfo })]);
  await page.getByText('学校に通えるお部屋のエリアは？').tap();
  await page.getByAltText('図書館').first().tap();
  await expect(page.getByText('3/12')).toBeVisible();
  await page.getByLabel('閉じる').tap();
  await page.locator('.other').tap();
  await expect(page.getByText('見本大学若葉キャンパス').first()).toBeVisible();
  await pressBackKey(page);
  await expect(page.getByText('見本大学青葉キャンパス').last()).toBeVisible();
  // The page that was left is gone from the document, not just covered.
  await expect(page.getByText('見本大学若葉キャンパス')).toHaveCount(0);
});

test('home shows the chosen school also after a start without a connection', async ({ page }) => {
  const schoolInfo = { ...createSchool('見本大学'), schoolId: '1001', campusId: '01' };
  const server = 'http://localhost:8780/**';
  // Set before the app starts, so that its very first request to the server fails.
  await page.route(server, (route) => route.abort());
  // Listens before the start, because the request may fail while `returnWith` is still running.
  // The service is recognised by the body of the request, as elsewhere in these tests.
  const counted = page.waitForEvent('requestfailed', (request) =>
    /getAvgPriceService/.test(request.postData() ?? ''),
  );
  await returnWith(page, 'student', [createPlan('student', { schoolInfo })]);
  await counted;
  // Without a count, dashes stand in its place instead of a wrong number such as 0.
  await expect(page.locator('my-page')).toContainText('物件が - - 件あります！');
  const school = page.getByText('学校に通えるお部屋のエリアは？');
  await expect(school).toBeHidden();
  await page.unroute(server);
  // A single event might come too early to have an effect, so it is sent again until the school
  // shows. The short timeout within lets the next attempt begin soon.
  await expect(async () => {
    await page.evaluate(() => dispatchEvent(new Event('online')));
    await expect(school).toBeVisible({ timeout: 1000 });
  }).toPass();
});

/*
 * Follows a search plan through its life: making it, changing its conditions, saving or dropping
 * the changes, switching, deleting, and comparing it with a partner's. Most tests first put saved
 * plans on the phone and then go in through the menu, as a returning user would. The local server
 * serves as the reference for room counts and keeps the log of requests, and it can be told to
 * fail. Reloads show what was really stored, and not just held in memory.
 */
import { expect, test } from './fixtures';
import { beginPlan, chooseInMenu, lock, pickRent, rentBox, tap } from './new-plan';
import { createPlan, createSchool, pair, pressBackKey, returnWith } from './records';
import { dispatch } from './store-tools';
import { touch } from './touch';

test('a couple finds rooms from its cities over the rent to the conditions', async ({
  page,
  localServer,
}) => {
  const count = page.locator('plan-strap .amount').last();
  /** Waits until the count is the number of rooms that the list has for the same plan. */
  const expectRoomsOfList = () =>
    expect(async () => {
      // Takes the parameters of the latest count request and puts them to the list service, so
      // both numbers rest on the same conditions. The app may send a newer request meanwhile; the
      // short timeout makes the block fail fast and read the log again.
      const log = await localServer.log();
      const asked = log.filter(({ service }) => service === 'getAvgPriceService').at(-1)!;
      const { data } = await localServer.ask('getRoomAggregateListService', asked.params);
      await expect(count).toHaveText(`${data.main.room_count}件`, { timeout: 100 });
    }).toPass();
  const expectOtherRooms = async (act: () => Promise<void>) => {
    // The text has to change first. Right after the tap the old count and the old request still
    // agree, so the comparison alone would pass too early.
    const before = await count.innerText();
    await act();
    await expect(count).not.toHaveText(before);
    await expectRoomsOfList();
  };

  await beginPlan(page, '桜川区');
  await expect(page.getByText('ご希望の家賃を教えてください。')).toBeVisible();
  await expectRoomsOfList();
  const basics = page.getByRole('heading', { name: '基本条件' });
  await (await touch(page)).tapTwice(page.getByText('次へ進む').last(), basics);
  await expectRoomsOfList();
  await expectOtherRooms(() => page.getByLabel('ワンルーム・1Kをまとめて選ぶ').tap());
  await expectOtherRooms(() => lock(page, 2).tap());

  // A new plan keeps what was chosen, on the way back and forth.
  await page.getByRole('button', { name: '戻る' }).tap();
  await expect(basics).toHaveCount(0);
  await tap(page, '次へ進む');
  await expect(page.locator('[name=S01][value="2"]')).toBeChecked();
  await expectRoomsOfList();
  // Kept to compare with the heading of the room list after the reload.
  const found = await count.innerText();
  await tap(page, '次へ進む');

  await expect(page.locator('plan-strap')).toHaveCount(0);
  await page.reload();
  await chooseInMenu(page, 'あなたとパートナーのプランを見比べる');
  await expect(page.getByText('ワンルーム,1K')).toBeVisible();
  await page.getByLabel('閉じる').tap();
  await page.getByRole('navigation').getByText('プランの物件').tap();
  await expect(page.getByRole('heading', { name: 'プランの物件' })).toContainText(found);

  // The server gets the plan once when it is complete, and once more at every start.
  const uploads = (await localServer.log()).filter(
    ({ service }) => service === 'setPlanDataService',
  );
  // Compares the ids with two copies of the first one, which checks two things at once: there were
  // exactly two uploads, and both were for the same plan. A third upload would fail here, and so
  // would a new id after the reload.
  expect(uploads.map(({ params }) => params['planId'])).toEqual(
    Array(2).fill(uploads[0].params['planId']),
  );
});

test('a count that fails leaves its place empty until the next change of the plan', async ({
  page,
  localServer,
}) => {
  const count = page.locator('plan-strap .amount');

  await returnWith(page, 'couple', [createPlan('couple')]);
  await chooseInMenu(page, 'こだわり条件を変更する');
  // The first count must have arrived before the failure is ordered, or that request would use it
  // up instead of the one after the tap.
  await expect(count).toHaveText(/^\d+件$/);
  await localServer.control({ service: 'getAvgPriceService', fail: 'http500', times: 1 });
  await tap(page, 'マンション');
  // Just the unit is left, without a number: neither the old count nor a zero may stand there.
  await expect(count).toHaveText('件');
  await tap(page, 'アパート');
  await expect(count).toHaveText(/^\d+件$/);
});

test('back drops what was changed in a saved plan, and the button saves it', async ({ page }) => {
  const count = page.locator('plan-strap .amount');
  await returnWith(page, 'couple', [createPlan('couple')]);
  // Three ways out of the form, each tried on the same saved plan. If one of them saved the rent,
  // the next round would no longer start from the old one.
  for (const back of [
    () => page.getByRole('button', { name: '戻る' }).tap(),
    () => pressBackKey(page),
    async () => {
      await page.evaluate(() => handleOpenURL('kivoracouple://information?id=1'));
      await expect(page.getByText('見学のコツ')).toBeVisible();
      await page.getByRole('button', { name: '戻る' }).last().tap();
      await expect(page.getByText('見学のコツ')).toHaveCount(0);
      // The page of the link has already cost the unsaved change: the form beneath shows the rent
      // without a lower limit again, and the count is above zero. The pattern accepts 10件 but not
      // 0件.
      await expect(rentBox(page, '下限なし')).toBeVisible();
      await expect(count).toHaveText(/^[1-9]\d*件$/);
      await page.getByRole('button', { name: '戻る' }).tap();
    },
  ]) {
    await chooseInMenu(page, '家賃を変更する');
    await pickRent(page, '15万円');
    // Proves that the new rent took effect in the form, so that there is something to drop.
    await expect(count).toHaveText('0件');
    await back();
    await expect(page.getByText('決定する')).toBeHidden();
  }
  await chooseInMenu(page, '家賃を変更する');
  await pickRent(page, '3万円');
  await tap(page, '決定する');
  await expect(page.getByText('決定する')).toBeHidden();
  // After the reload the rent can no longer come from the memory of the page.
  await page.reload();
  await chooseInMenu(page, '家賃を変更する');
  await expect(rentBox(page, '3万円')).toBeVisible();
});

test('a student switches to another plan, and deletes the one before', async ({ page }) => {
  const dialog = page.locator('modal-plan-switching');
  const rowOf = (school: string) => dialog.getByRole('listitem').filter({ hasText: school });

  await returnWith(page, 'student', [
    createPlan('student', { schoolInfo: createSchool('青空大学'), planName: '通学プラン' }),
    createPlan('student', { schoolInfo: createSchool('若葉大学'), planNumber: 2 }),
  ]);
  await chooseInMenu(page, '他のプランに切り替える');
  await expect(rowOf('青空大学')).toContainText('今の');
  await rowOf('若葉大学').getByText('若葉大学').tap();
  await tap(page, '選択したプランに切り替える');
  await expect(dialog).toHaveCount(0);

  // Shows that the switch itself was saved, before the other plan is deleted.
  await page.reload();
  await chooseInMenu(page, '他のプランに切り替える');
  await expect(rowOf('若葉大学')).toContainText('今の');
  await dialog.getByLabel('通学プランを削除').tap();
  await tap(page, '削除');
  await expect(page.getByText('通学プランを削除しました。')).toBeVisible();
  await expect(rowOf('青空大学')).toHaveCount(0);
  await expect(rowOf('若葉大学')).toContainText('今の');
});

test('a student who leaves a new plan before it is done finds the first one again', async ({
  page,
}) => {
  await returnWith(page, 'student', [
    createPlan('student', { schoolInfo: createSchool('青空大学'), planName: '通学プラン' }),
  ]);
  const navigator = page.locator('app-navigator app-navigator');
  // A page directly in the inner navigator other than my-page, which here is the first step of the
  // new plan. Its count tells whether the plan is being made (1) or has been left (0).
  const firstStep = navigator.locator('> .ion-page:not(my-page)');
  for (const leave of [
    () => page.getByRole('button', { name: '戻る' }).tap(),
    () => pressBackKey(page),
    async () => {
      await page.evaluate(() => handleOpenURL('kivorastudent://information?id=1'));
      await expect(page.getByText('見学のコツ')).toBeVisible();
      await page.getByRole('button', { name: '戻る' }).last().tap();
    },
  ]) {
    await chooseInMenu(page, 'プランを追加する');
    await expect(firstStep).toHaveCount(1);
    await leave();
    await expect(firstStep).toHaveCount(0);
    await chooseInMenu(page, '他のプランに切り替える');
    await expect(page.locator('modal-plan-switching')).toContainText('今の');
    // The dialog has to be gone before the next round, which starts from the menu again.
    await page.keyboard.press('Escape');
    await expect(page.locator('modal-plan-switching')).toHaveCount(0);
  }
});

test("a couple sees the partner's plan beside its own, for as long as it is paired", async ({
  page,
  localServer,
}) => {
  // The same uid is saved as the user's UUID below, so the pairing on the server is for the user
  // that the app knows.
  const self = { uid: 'yuki', name: 'ゆき' };
  const people = page.locator('[app-plan-info] .people');
  const rent = page.locator('plan-info-row').filter({ hasText: '家賃' });

  await returnWith(page, 'couple', [createPlan('couple', { priceFrom: 50_000 })], {
    UUID: self.uid,
  });
  await chooseInMenu(page, 'あなたとパートナーのプランを見比べる');
  await expect(people).toHaveText('あなたパートナー');
  // The row's text runs together as own value, label, partner's value. The 50,000 yen show as 5万円,
  // the default upper end of 340,000 counts as no limit, and the dashes stand for a partner who
  // isn't there.
  await expect(rent).toHaveText('5万円〜上限なし家賃- -');

  await pair(page, localServer, 'couple', self);
  await expect(people).toHaveText('ゆきはな');
  await expect(rent).toHaveText('5万円〜上限なし家賃下限なし〜11万円');
  await expect(page.getByText('ワンルーム,1K')).toBeVisible();

  // With the pairing gone from the store, the partner's column must fall back to dashes while the
  // user's own rent stays.
  await dispatch(page, { type: '[Coupling] Delete Success', payload: { appType: 'couple' } });
  await expect(rent).toHaveText('5万円〜上限なし家賃- -');
});

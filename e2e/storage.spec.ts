/*
 * Puts the saved records at risk, through purges, cut-off values, old formats, a full storage, a
 * second tab and a refused reset, and checks that they survive or that the user is told. Local
 * storage holds the records, and a mirror in IndexedDB holds the copy from which a start restores
 * them. The tests that purge wait for started first, since a record that hasn't reached the mirror
 * yet would be lost for good. Its snapshot is then compared with what is stored after the next
 * start.
 */
import { hana } from '../local-server/partner-device';
import { societyV1, studentV1 } from '../src/app/state/storage/old-records.fixture';
import { writeRecord } from '../src/app/state/storage/stored-record';
import { readDatabases } from './databases';
import { expect, type LocalServer, type Page, test } from './fixtures';
import { chooseInMenu, pickRent, rentBox, tap } from './new-plan';
import { createPlan, pair, returnWith } from './records';
import { card, closeGuide } from './room-cards';

/**
 * The spread makes a plain object of the storage, which can be handed out of the browser. The
 * values stay the raw strings, so comparisons notice any change in a record.
 */
const stored = (page: Page) => page.evaluate(() => ({ ...localStorage }) as Record<string, string>);

/** The keys that have reached the mirror. */
const mirrored = async (page: Page) =>
  (await readDatabases(page))
    .filter(({ store }) => store === 'Backup')
    .map(({ key }) => key)
    .sort();

/** The plans that the server has, without those of the partner device. */
const uploaded = async (localServer: LocalServer) =>
  (await localServer.plans()).filter(({ uid }) => uid !== hana.uid);

/** Waits until the start has saved the user and the flags, here and in the mirror. */
const started = async (page: Page) => {
  // The flag is awaited first, because two sides that are both still empty or half filled would
  // already be equal in the next line.
  await expect.poll(async () => Object.keys(await stored(page))).toContain('Flag');
  await expect.poll(() => mirrored(page)).toEqual(Object.keys(await stored(page)).sort());
  return stored(page);
};

/**
 * Clears local storage alone and leaves the mirror as it is. The browser sends no storage event to
 * the page that clears, so a running app isn't told.
 */
const purge = (page: Page) => page.evaluate(() => localStorage.clear());

test('a purge of local storage loses nothing', async ({ page }) => {
  await page.goto('/');
  await started(page);
  // The second start completes a new user's records, so the third would leave them alone.
  await page.reload();
  const before = await started(page);
  await purge(page);
  await page.reload();
  expect(await started(page)).toEqual(before);
});

test('a purge under a slow database gives a new user only until it answers', async ({ page }) => {
  await returnWith(page, 'couple', [createPlan('couple')]);
  const { User, COUPLE_SEARCH } = await started(page);
  // The script runs anew in each page loaded from here on, so both starts below meet a database
  // that keeps silent. The event that releases it reaches only the page that is open at that time.
  await page.addInitScript(() => {
    const { open } = IDBFactory.prototype;
    const slow = new Promise((resolve) => addEventListener('database-answers', resolve));
    // The database is really opened, but the request gets its own onsuccess, which hides the
    // built-in one. A handler assigned to it is kept as a listener and called only after the event
    // database-answers, with the success event from before.
    IDBFactory.prototype.open = function (...names) {
      const request = open.apply(this, names);
      const set = (listener: (event: Event) => void) =>
        request.addEventListener('success', (event) => void slow.then(() => listener(event)));
      return Object.defineProperty(request, 'onsuccess', { set });
    };
  });
  await purge(page);
  // Whoever misses their plans closes the app and opens it again, and then by a link.
  for (const start of ['/', '/?link=kivoracouple://information?id=1']) {
    await page.goto(start);
    await expect(page.getByText('物件探しをスタート！')).toBeVisible();
  }
  // The silent database has led to a new user, who is saved already. The records of the former one
  // must replace it below, and must not have been overwritten in the mirror meanwhile.
  expect((await stored(page))['User']).not.toBe(User);
  await page.evaluate(() => dispatchEvent(new Event('database-answers')));
  await expect(page.locator('my-page')).toContainText('桜川区');
  expect(await stored(page)).toMatchObject({ User, COUPLE_SEARCH });
  // The link of the last start is still followed once the records are back.
  await expect(page.getByText('見学のコツ')).toBeVisible();
});

test('a purge under the running app takes nothing with it', async ({ page }) => {
  await returnWith(page, 'couple', [createPlan('couple')]);
  const { User, COUPLE_SEARCH } = await started(page);
  await purge(page);
  await chooseInMenu(page, '家賃を変更する');
  // The plan is back in local storage before any reload, so the running app has written it again
  // itself.
  await expect.poll(async () => Object.keys(await stored(page))).toContain('COUPLE_SEARCH');
  // Nobody is disturbed by it.
  await expect(page.getByText('決定する')).toBeVisible();
  await page.reload();
  await expect(page.locator('my-page')).toContainText('桜川区');
  expect(await stored(page)).toMatchObject({ User, COUPLE_SEARCH });
});

test('damaged records come back from the mirror', async ({ page }) => {
  await page.goto('/');
  await started(page);
  // As in the first test, a second start completes the records of a new user, so that the snapshot
  // is one that later starts leave alone.
  await page.reload();
  const before = await started(page);
  await page.evaluate(() => {
    for (const key of ['User', 'Flag', 'campaignInfo']) {
      // Twenty characters are only the beginning of a record. The key is still there, so the start
      // has to notice that its value can't be read, not just that a key is absent. If one of the
      // keys weren't stored, slice would throw here.
      localStorage.setItem(key, localStorage.getItem(key)!.slice(0, 20));
    }
  });
  await page.reload();
  expect(await started(page)).toEqual(before);
});

// Each row gives the key of the old record, the plans in it, and the text by which my-page shows
// that they were understood.
for (const [key, plans, area] of [
  ['SOCIETY_SEARCH', societyV1, '青葉台、桜町'],
  ['SEARCH', studentV1, '見本大学'],
] as const) {
  test(`users from before there were modes find their plan: ${key}`, async ({ page }) => {
    const records = { User: writeRecord('V1', { UUID: 'u-1' }), [key]: writeRecord('V1', plans) };
    await page.addInitScript((before) => {
      // This runs at each load, but fills only an empty storage. Otherwise the second start would
      // get the old records again instead of what the first one has made of them.
      if (localStorage.length === 0) Object.assign(localStorage, before);
    }, records);
    for (let start = 0; start < 2; start++) {
      await page.goto('/');
      await expect(page.locator('my-page')).toContainText(area);
    }
  });
}

test('the app starts and says what it cannot save while local storage is full', async ({
  page,
}) => {
  await returnWith(page, 'couple', [createPlan('couple')]);
  await chooseInMenu(page, '家賃を変更する');
  await page.evaluate(() => {
    // Fills the storage to the last character. A block is appended until setItem throws, which
    // leaves the former value in place; then the block is halved, from 5,000,000 to 2,500,000 and
    // so on. At a size of 1 the half is rounded down to 0, and the loop ends.
    let size = 5_000_000;
    while (size > 0) {
      try {
        localStorage.setItem('foreign', (localStorage.getItem('foreign') ?? '') + 'x'.repeat(size));
      } catch {
        size = Math.floor(size / 2);
      }
    }
  });
  await page.reload();
  await chooseInMenu(page, '家賃を変更する');
  await pickRent(page, '3万円');
  await tap(page, '決定する');
  await expect(page.getByText('端末に保存できませんでした')).toBeVisible();
});

test('two open tabs show the same plan, and forget it together', async ({ page, localServer }) => {
  await returnWith(page, 'couple', [createPlan('couple')]);
  await chooseInMenu(page, '家賃を変更する');
  // A page of the same context shares local storage and IndexedDB with the first, as a second tab
  // does.
  const other = await page.context().newPage();
  await other.goto('/');
  await chooseInMenu(other, '家賃を変更する');
  await pickRent(other, '3万円');
  await tap(other, '決定する');

  // The first tab starts anew.
  await expect(page.getByText('決定する')).toBeHidden();
  await chooseInMenu(page, '家賃を変更する');
  await expect(rentBox(page, '3万円')).toBeVisible();

  // The slower answer keeps the notice of the deletion on the screen long enough to be seen.
  await localServer.control({ service: 'setPlanDataService', delay: 1000, times: 1 });
  await chooseInMenu(other, '設定・その他');
  await tap(other, 'データをリセットする');
  await tap(other, 'リセットする');
  await expect(other.getByText('データを削除しています…')).toBeVisible();
  await expect(other.getByText('リセットが完了しました。')).toBeVisible();
  await expect(other.getByText('データを削除しています…')).toBeHidden();
  await expect(page.getByText('物件探しをスタート！')).toBeVisible();
  // The partner's plans are left out of this list, so an empty one means that the user's own plan
  // is gone from the server, too.
  expect(await uploaded(localServer)).toEqual([]);
});

test('a look at a room leaves alone what is begun in another tab', async ({ page }) => {
  await returnWith(page, 'student', [createPlan('student')]);
  await chooseInMenu(page, '家賃を変更する');
  // The rent is picked but not decided, so this tab holds a change that a restart would lose.
  await pickRent(page, '3万円');
  const other = await page.context().newPage();
  await other.goto('/');
  await other.getByRole('navigation').getByText('プランの物件').tap();
  await closeGuide(other);
  await card(other).locator('.building__name').press('Enter');
  await expect(other.locator('bukken-list')).toBeHidden();

  await tap(page, '決定する');
  const plans = async () => (await stored(page))['SEARCH'];
  await expect.poll(plans).toContain('30000');
  // No closing bracket may stand between the two names, so the room has to be inside the list of
  // visits: an empty list doesn't match. The save of the first tab must not have wiped out the
  // visit made in the other.
  expect(await plans()).toMatch(/visitedId[^\]]*bukkenId/);
  // What is changed in the plan starts the other tab anew all the same.
  await expect(other.locator('bukken-detail-common')).toHaveCount(0);
  await chooseInMenu(other, '家賃を変更する');
  await expect(rentBox(other, '3万円')).toBeVisible();
});

test('a reset that the server refuses deletes nothing, and says so', async ({
  page,
  localServer,
}) => {
  const self = { uid: 'hanako', name: '花子' };
  await returnWith(page, 'couple', [createPlan('couple')], { UUID: self.uid });
  await expect.poll(() => uploaded(localServer)).toHaveLength(1);
  await pair(page, localServer, 'couple', self);
  const before = await stored(page);
  const coupleId = async () => {
    const { data } = await localServer.ask('getCoupleIdService', { UUID: self.uid });
    return data.main.couple_id;
  };
  await chooseInMenu(page, '設定・その他');
  const reset = async () => {
    await tap(page, 'データをリセットする');
    await tap(page, 'リセットする');
  };
  // Only the first reset is refused, so the second one below goes through without another order to
  // the server.
  await localServer.control({ refuse: 'plan', times: 1 });
  await reset();
  await expect(page.getByText('リセットできませんでした。')).toBeVisible();
  await expect(page.getByText('データを削除しています…')).toBeHidden();
  // The raw strings are compared, so a plan that was deleted and written anew with any difference
  // would be noticed.
  expect((await stored(page))['COUPLE_SEARCH']).toBe(before['COUPLE_SEARCH']);
  expect(await coupleId()).not.toBe('');

  await tap(page, '閉じる');
  await reset();
  await expect(page.getByText('リセットが完了しました。')).toBeVisible();
  expect(await coupleId()).toBe('');
});

/*
 * Drives the list of rooms that fit a plan, and checks both what the page shows and what was asked
 * of the `localServer` fixture, which keeps a log and fails or delays on order. A test opens the
 * list by `openRooms`, or through the navigation when the way there matters, and most then close
 * the guide before they touch a card. The helpers work on the card in front, as `card(page)` finds
 * it at that moment, so a swipe or a new display changes what they speak of. Where a test compares
 * the log as a whole, one more request anywhere before that makes it fail.
 */
import { expect, type LoggedRequest, type Page, test } from './fixtures';
import { beginPlan, lock, pickRent, tap } from './new-plan';
import { createPlan, createSchool, pair, pressBackKey, returnWith } from './records';
import { card, closeGuide, openRooms, planOf, swipeTo } from './room-cards';
import { line, touch } from './touch';

const sakuragawa = planOf('13101', '桜川区');

/**
 * Returns the entry untapped, so that the caller decides how to tap it: `choose` does so twice,
 * the way to the buildings once. The trial tap runs Playwright's checks without tapping, so the
 * entry is visible, at rest and uncovered when it is handed over.
 */
const openMenu = async (page: Page, menu: string, entry: string) => {
  await page.getByRole('button', { name: menu }).tap();
  const choice = page.locator('list-menu').getByText(entry, { exact: true });
  await choice.tap({ trial: true });
  return choice;
};

/** With the two taps of an impatient finger, which means no card below. */
const choose = async (page: Page, menu: string, entry: string) => {
  const choice = await openMenu(page, menu, entry);
  // Both clicks go to the middle of the rectangle measured at the start, but each looks up anew
  // what lies there. So the second one, 100 ms later, hits whatever has come to that point by
  // then. It runs inside the page because Playwright's own taps would wait for the entry to be
  // ready again.
  await choice.evaluate(async (element) => {
    const { x, y, width, height } = element.getBoundingClientRect();
    const tap = () =>
      (document.elementFromPoint(x + width / 2, y + height / 2) as HTMLElement).click();
    tap();
    await new Promise((resolve) => setTimeout(resolve, 100));
    tap();
  });
  // Gone from the document, not merely hidden, so the next `openMenu` can't find an entry of this
  // menu.
  await expect(page.locator('list-menu')).toHaveCount(0);
};

/**
 * Writes each request for a page of rooms as its order and page number, so `SORT` 57 with `PAGENO`
 * 2 becomes `57/2`. Repeated requests stay in, which is how a page asked for twice is noticed.
 */
const pagesAsked = (log: LoggedRequest[]) =>
  log
    .filter(({ service }) => service === 'getRoomAggregateListService')
    .map(({ params }) => `${params['SORT']}/${params['PAGENO']}`);

/**
 * The name stays the same when the heart is pressed; only `aria-pressed` tells the two states
 * apart.
 */
const heart = (page: Page) => card(page).getByRole('button', { name: 'ルミナ！に入れる' });

/** Makes the room in front a favourite, finds it in the other displays, and removes it again. */
const keepForAWhile = async (page: Page) => {
  // Read as plain text before the display changes, since a locator would follow to whatever card
  // is in front later and prove nothing.
  const room = await card(page).locator('.building__name').innerText();
  await heart(page).tap();
  await expect(page.getByText('ルミナ！に入れました')).toBeVisible();
  // Nothing switches back at the end, so the caller goes on in the last display, 所在地表示.
  for (const display of ['合致度表示', '間取り図表示', '所在地表示']) {
    await choose(page, '表示切替', display);
    await expect(card(page)).toContainText(room);
    await expect(heart(page)).toHaveAttribute('aria-pressed', 'true');
  }
  await heart(page).tap();
  await expect(page.getByText('ルミナ！から削除しました')).toBeVisible();
  await expect(heart(page)).toHaveAttribute('aria-pressed', 'false');
};

// With `name` taken out, `look` holds nothing but options for `test.use`; for the phone it is
// empty and the configured defaults stay. `as const` keeps `'dark'` a literal, which the type of
// `colorScheme` asks for.
for (const { name, ...look } of [
  { name: 'on a phone' },
  {
    name: 'on a tablet in the dark',
    viewport: { width: 768, height: 1024 },
    colorScheme: 'dark',
  },
] as const) {
  test.describe(name, () => {
    test.use(look);

    test('a new couple goes from its first plan through all rooms to those of a building', async ({
      page,
      localServer,
    }) => {
      // Triples the time limit, as this test swipes through the whole list.
      test.slow();
      await beginPlan(page, '桜川区');
      await pickRent(page, '3万円');
      await tap(page, '次へ進む');
      await lock(page, 1).tap();
      await tap(page, '次へ進む');

      await page.getByRole('navigation').getByText('プランの物件').tap();
      await expect(page.getByRole('heading', { name: 'プランの物件 45件' })).toBeVisible();
      await closeGuide(page);
      await page.getByText('下にスクロールして').tap();
      await expect(page.getByAltText('物件画像のキャプション').first()).toBeVisible();
      // Indexes start at 0, so 44 is the last of the 45 rooms.
      await swipeTo(page, 44);
      const pages = ['57/1', '57/2', '57/3'];
      // Compared as a whole: the three pages come in order, and none is asked for twice on the
      // way.
      expect(pagesAsked(await localServer.log())).toEqual(pages);

      await choose(page, '合致度順', '賃料が安い順');
      // The button that opened the menu goes while the rooms load.
      await expect(page.getByRole('heading', { name: 'プランの物件' })).toBeFocused();
      await expect(card(page)).toContainText('4.5万円');
      // The log still holds the earlier requests. One new entry shows that another order begins
      // again at page 1, and that the second tap of `choose` asked for nothing more.
      expect(pagesAsked(await localServer.log())).toEqual([...pages, '7/1']);

      await keepForAWhile(page);

      await (await openMenu(page, '表示切替', '物件表示')).tap();
      await page.getByText('全5件を表示する').first().tap();
      await expect(page.locator('all-rooms building-room')).toHaveCount(5);
    });
  });
}

test('the back key and Escape close a menu over the list, and leave the list', async ({ page }) => {
  await openRooms(page, sakuragawa);
  await closeGuide(page);
  const menu = page.getByRole('dialog');
  // The ways to close are functions, so that each key is pressed only when its menu is open.
  for (const [name, close] of [
    ['表示切替', () => pressBackKey(page)],
    ['合致度順', () => page.keyboard.press('Escape')],
  ] as const) {
    await page.getByRole('button', { name }).tap();
    await expect(menu).toBeVisible();
    await close();
    await expect(menu).toBeHidden();
  }
  // The list is still there, so the back key was used up by the menu.
  await expect(card(page)).toBeVisible();
});

test('a finger comes to the end of a large floor plan’s card in a low window', async ({ page }) => {
  await page.setViewportSize({ width: 667, height: 375 });
  await openRooms(page, sakuragawa);
  await closeGuide(page);
  await choose(page, '表示切替', '間取り図表示');
  // The card must be higher than the window's 375 pixels, or it would fit without any scrolling
  // and the drag below would show nothing.
  expect((await card(page).boundingBox())!.height).toBeGreaterThanOrEqual(400);
  await (await touch(page)).move(line({ x: 300, y: 310 }, { x: 300, y: 100 }));
  await expect(card(page).locator('.building')).toBeInViewport({ ratio: 1 });
});

test('remembers what was seen, and keeps a favourite until it is removed', async ({ page }) => {
  await openRooms(page, sakuragawa);
  await closeGuide(page);
  await swipeTo(page, 2);
  await keepForAWhile(page);

  await card(page).locator('.building__name').press('Enter');
  await expect(page.locator('bukken-list')).toBeHidden();
  await pressBackKey(page);
  await expect(card(page).getByAltText('みた！')).toBeVisible();
  const name = card(page).locator('.building__name');
  await expect(name).toBeFocused();
  // Above its name, where no toast lies.
  const { x, y } = (await name.boundingBox())!;
  await (await touch(page)).move(line({ x: x + 100, y: y - 100 }, { x: x - 100, y: y - 100 }, 4));
  // The list stood at index 2 before the room was opened. One swipe leads to 3 only if it came
  // back to the same place.
  await expect(card(page)).toHaveAttribute('data-swiper-slide-index', '3');
});

test('keys turn to the next room, and from there to its photos', async ({ page }) => {
  await openRooms(page, sakuragawa);
  await closeGuide(page);
  await card(page).locator('.building__name').press('ArrowRight');
  await expect(card(page)).toHaveAttribute('data-swiper-slide-index', '1');
  const photo = page.locator('.photos button').first();
  // Those of the card before may still be there.
  await expect(photo.locator('img')).toHaveAttribute('src', /1301000020/);
  // The match degree, the heart and the name; the next card is passed by.
  for (let press = 0; press < 4; press++) await page.keyboard.press('Tab');
  // A hint lies over the photos.
  await page.keyboard.press('Enter');
  // `inert` takes the photos out of the tab order, so the next Tab can reach the first one only
  // when the attribute is gone.
  await expect(page.locator('.photos[inert]')).toHaveCount(0);
  await page.keyboard.press('Tab');
  await expect(photo).toBeFocused();
});

test('swipes on from anywhere without a connection, and asks for the photos when there is one', async ({
  page,
  localServer,
}) => {
  await openRooms(page, sakuragawa);
  await closeGuide(page);
  // Ordered after the list has opened, and without `times`, so it holds until the `reset` below.
  await localServer.control({ service: 'getBukkenImageInfoAllService', fail: 'http500' });
  // A phone that is busy takes the quickest finger for a slow one.
  await page.evaluate(() => {
    // Holds the page's thread for 400 ms at the first touch, so the moves that follow are handled
    // late however quick the finger was. `once` leaves later taps alone, such as the one that
    // loads again.
    const beBusy = () => {
      const end = performance.now() + 400;
      while (performance.now() < end);
    };
    document.addEventListener('pointerdown', beBusy, { once: true });
  });
  const { move } = await touch(page);
  const { x, y } = (await heart(page).boundingBox())!;
  // Starts 20 pixels inside the heart and goes 140 to the left: a swipe that begins on a button
  // has to turn the card too.
  await move(line({ x: x + 20, y: y + 20 }, { x: x - 120, y: y + 20 }, 4));
  await expect(card(page)).toHaveAttribute('data-swiper-slide-index', '1');
  await expect(page.getByText('写真を読み込めませんでした。')).toBeVisible();
  // The failure is told where the photos would be, without the general alert about the connection.
  await expect(page.getByText('通信エラーです。')).toBeHidden();

  await localServer.control({ reset: true });
  await page.getByText('もう一度読み込む').tap();
  await expect(page.getByAltText('物件画像のキャプション').first()).toBeVisible();
});

test('asks again for a page that failed', async ({ page, localServer }) => {
  test.slow(); // A swipe for each of twenty rooms.
  const service = 'getRoomAggregateListService';
  const again = page.getByText('もう一度読み込む');
  const closeAlert = () => page.getByRole('button', { name: '閉じる' }).tap();
  await localServer.control({ service, fail: 'http500', times: 1 });
  await openRooms(page, sakuragawa);
  await closeAlert();
  await again.tap();

  await closeGuide(page);
  // Ordered only now that page 1 has come, so that the failure falls on page 2.
  await localServer.control({ service, fail: 'http500', times: 1 });
  await swipeTo(page, 19);
  await closeAlert();
  await again.tap();
  await swipeTo(page, 20);
  // Each page stands here twice, once for the failure and once for the tap that repeats it. Page 1
  // isn't fetched again when page 2 fails.
  expect(pagesAsked(await localServer.log())).toEqual(['57/1', '57/1', '57/2', '57/2']);
});

test('leads to the plan when there are no rooms', async ({ page }) => {
  await openRooms(page, planOf('13112', '汐風区'));
  await page.getByRole('button', { name: 'あなたのプランを変更する' }).tap();
  await expect(page.getByRole('heading', { name: 'プラン確認' })).toBeVisible();
});

test('shows no room of the plan before when its answer comes late', async ({
  page,
  localServer,
}) => {
  const { planShiku } = planOf('13102', '若葉区');
  // Long enough that the answer can't come before the plan is switched.
  await localServer.control({ service: 'getConcordanceRateService', delay: 30_000, times: 1 });
  await returnWith(page, 'student', [
    createPlan('student', {
      planShiku: sakuragawa.planShiku,
      schoolInfo: createSchool('青空大学'),
    }),
    createPlan('student', { planShiku, schoolInfo: createSchool('若葉大学'), planNumber: 2 }),
  ]);
  // Not awaited yet: the request may end during the taps below, and an event before the listener
  // would be lost.
  const late = page.waitForEvent('requestfailed');
  await page.getByRole('navigation').getByText('プランの物件').tap();
  await closeGuide(page);
  await page.getByLabel('メニュー').tap();
  await page.getByText('他のプランに切り替える').tap();
  await page.locator('modal-plan-switching').getByText('若葉大学').tap();
  await page.getByText('選択したプランに切り替える').tap();
  // The app no longer waits for it.
  expect((await late).postData()).toContain('getConcordanceRateService');
  await expect(page.getByRole('heading', { name: 'プランの物件 20件' })).toBeVisible();
  await expect(card(page)).toContainText('若葉区');
});

test('tells a paired couple how well a room suits each of the two', async ({
  page,
  localServer,
}) => {
  await returnWith(page, 'couple', [createPlan('couple')], { UUID: 'yuki' });
  await pair(page, localServer, 'couple', { uid: 'yuki', name: 'ゆき' });
  await page.getByRole('navigation').getByText('プランの物件').tap();
  // Any rate will do. What counts is that both names stand there, ゆき first, each with a rate of
  // its own.
  await expect(card(page).locator('match-rates')).toHaveText(/ゆき\s*\d+％\s*はな\s*\d+％/);
});

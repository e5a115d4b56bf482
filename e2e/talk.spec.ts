/*
 * Plays talks about a room between the user and a partner device, whose part the local server
 * takes over on request. A test begins with a fresh pair, opens the talk of one room directly, and
 * closes the dialog and the hints that lie over it at first. Then it disturbs the connection, with
 * a server that is away, dropped sockets, swallowed messages, closed tabs or a maintenance. What
 * counts in the end is that messages are there once and in their order, and that the notice of
 * sending goes away.
 */
import type { PageElement } from '../src/app/core/model/page';
import { expect, type LocalServer, type Page, test } from './fixtures';
import { createPlan, openPage, pair, returnWith } from './records';

/** From everywhere a talk looks the same; its server lives in Japan. */
test.use({ timezoneId: 'Europe/London' });

/** The partner has already talked about the first, but not about the second. */
const talkedAbout = '1301000010';
const propertyNo = '1301000230';

/** Somebody who is paired with the partner device. */
const begin = async (page: Page, localServer: LocalServer) => {
  // A new user for each call, so that no test meets the pair or the messages of another.
  const uid = crypto.randomUUID();
  await returnWith(page, 'couple', [createPlan('couple')], { UUID: uid });
  await expect(page.locator('my-page')).toBeVisible();
  await pair(page, localServer, 'couple', { uid, name: '花子' });
};

/**
 * Opens the talk without the way through a list of rooms. The page is pushed on the last navigator
 * in the document, so the app must already be running: without a navigator this throws.
 */
const openTalk = (page: Page, property: string) =>
  page.evaluate((bukkenNo) => {
    type Navigator = PageElement & {
      navigator: { pushPage(page: string, options: object): Promise<void> };
    };
    const navigators = document.querySelectorAll<Navigator>('app-navigator');
    // The promise is dropped, so the call returns while the page may still be sliding in. Callers
    // wait for what they need from it.
    void [...navigators].at(-1)!.navigator.pushPage('BukkenDetailCommonComponent', {
      data: { bukkenNo, talk: true },
    });
  }, property);

/**
 * Matches a part of the text, so 圏外 finds both もうすぐ圏外 and もう圏外.
 */
const balloon = (page: Page, text: string) => page.locator('.balloon', { hasText: text });
const write = async (page: Page, text: string) => {
  await page.getByRole('textbox', { name: 'メッセージ' }).fill(text);
  await page.getByRole('button', { name: '送信', exact: true }).click();
};

test('partners share a room, write, read and send photos, also over a line that breaks', async ({
  page,
  localServer,
}) => {
  // Triples the time allowed, as this one test goes through several breaks of the connection.
  test.slow();
  await begin(page, localServer);
  const partner = (order: string, text?: string) =>
    localServer.control({ partner: order, mode: 'couple', propertyNo, text });

  await openTalk(page, propertyNo);
  await page.locator('app-dialog').getByRole('button', { name: '閉じる' }).click();
  await page.getByText('ここからトークができます').click();
  await page.getByText('に送ってトークを開始する').click();
  await expect(page.getByText('花子さんが「')).toBeVisible();
  await page.getByText('画像ボタンを押すと').click();

  // The bracket has to appear as it was typed, not be taken for the start of a tag.
  await write(page, '家賃<b 安い');
  await expect(balloon(page, '家賃<b 安い')).toBeVisible();
  // The message has to be through before the partner is told to read it.
  await expect(page.getByText('送信中…')).toHaveCount(0);
  await partner('read');
  await expect(page.getByText('既読')).toBeVisible();
  await partner('say', 'いいね');
  await expect(balloon(page, 'いいね')).toBeVisible();

  await page.getByRole('button', { name: '画像を選ぶ' }).click();
  const photos = page.locator('.photos button');
  // The second photo is picked before the first, so the choice doesn't follow the order on the
  // screen.
  await photos.nth(1).click();
  await photos.nth(0).click();
  await expect(page.getByText('2枚選択中')).toBeVisible();
  await page.getByRole('button', { name: '画像を送信' }).click();
  // Photos that are still being sent carry the excluded class, so only those that have arrived are
  // counted.
  await expect(page.locator('.photo:not(.on-the-way)')).toHaveCount(2);

  await localServer.control({ away: 2500 });
  await write(page, '電波が悪い');
  await expect(page.getByText('送信中…')).toBeVisible();
  // Written while the first one still waits, so two messages are queued when the server returns.
  await write(page, 'まだ悪い');
  // Longer than the usual wait, as the server stays away for a while and the app has to connect
  // again first.
  await expect(page.getByText('送信中…')).toHaveCount(0, { timeout: 15_000 });
  // A list demands exactly these balloons in this order, so a double or a swapped pair fails as
  // well.
  await expect(balloon(page, '悪い')).toHaveText(['電波が悪い', 'まだ悪い']);
  await partner('say', '聞こえるよ');
  await expect(balloon(page, '聞こえるよ')).toHaveCount(1);
  // What was said meanwhile comes, though the first question after it is in vain.
  await localServer.control({ service: 'getTalkMessageService', fail: 'http500', times: 1 });
  // The failure is set before the sockets drop. The other way round, the app could connect and ask
  // again before there was anything to fail.
  await localServer.control({ dropSockets: true });
  for (const text of ['もしもし', 'いる？']) await partner('say', text);
  await expect(balloon(page, 'もしもし')).toBeVisible();

  // Elsewhere in the app a toast tells of the partner, and leads to the list.
  await page.getByRole('textbox', { name: 'メッセージ' }).fill('書きかけ');
  await page.getByRole('tab', { name: '物件詳細' }).click();
  await partner('say', '<b>見に行こう');
  await page.getByText('はなさんから、メッセージが届いています。').click();
  const room = page.locator('app-talk-list-box').first();
  await expect(room).toContainText('花子さんが共有した物件');
  await expect(room).toContainText('<b>見に行こう');
  // Only what was said after the user left the talk counts as unread.
  await expect(room.locator('.badge')).toHaveText('1');
  await room.click();
  await expect(balloon(page, '<b>見に行こう')).toBeVisible();
  await expect(page.getByText('電波が悪い')).toHaveCount(1);
  const field = page.getByRole('textbox', { name: 'メッセージ' });
  // The unfinished text has outlived the way through the toast and the list. The same check after
  // the reload shows that it isn't kept in memory alone.
  await expect(field).toHaveValue('書きかけ');
  await page.reload();
  await expect(page.locator('my-page')).toBeVisible();
  await openTalk(page, propertyNo);
  await expect(field).toHaveValue('書きかけ');
});

test('a message on its way outlives the app, and arrives once', async ({ page, localServer }) => {
  await begin(page, localServer);
  await openTalk(page, talkedAbout);
  await page.locator('app-dialog').getByRole('button', { name: '閉じる' }).click();
  await page.getByText('ここからトークができます').click();
  await page.getByText('画像ボタンを押すと').click();
  // The earlier messages are awaited, so the talk is loaded before its connection is tampered
  // with.
  await expect(balloon(page, '問い合わせてみるね').last()).toBeVisible();
  // The first one arrives, but the answer doesn't. The second gets lost.
  await page.evaluate(() => {
    // Every message from the server now reads as an empty object, so the app never learns that its
    // first text was accepted.
    Object.defineProperty(MessageEvent.prototype, 'data', { value: '{}' });
    const { send } = WebSocket.prototype;
    // Swallows only what contains the second text. もうすぐ圏外 doesn't contain もう圏外, so the first one
    // goes out. The template makes a string of whatever is sent, since a socket takes binary data,
    // too.
    WebSocket.prototype.send = function (text) {
      if (!`${text}`.includes('もう圏外')) send.call(this, text);
    };
  });
  await write(page, 'もうすぐ圏外');
  await write(page, 'もう圏外');
  await expect(page.getByText('送信中…')).toHaveCount(2);

  // The changed prototypes vanish with the page, so the app starts with a working connection and
  // two messages that it still believes unsent.
  await page.reload();
  await expect(page.locator('my-page')).toBeVisible();
  await openTalk(page, talkedAbout);
  await expect(balloon(page, '圏外')).toHaveText(['もうすぐ圏外', 'もう圏外']);
  await expect(page.getByText('送信中…')).toHaveCount(0);
  // Asked again after the sending has ended. The server had the first message already, so sending
  // it once more must not leave a second balloon.
  await expect(balloon(page, '圏外')).toHaveText(['もうすぐ圏外', 'もう圏外']);
});

// The result must be the same whether another tab of the same user is still open or not.
for (const end of ['stays', 'is closed']) {
  test(`what a second tab has written arrives once, though it restarts and the first ${end}`, async ({
    page: first,
    localServer,
  }) => {
    await begin(first, localServer);
    const second = await first.context().newPage();
    await second.goto('/');
    await openTalk(second, talkedAbout);
    await second.locator('app-dialog').getByRole('button', { name: '閉じる' }).click();
    await second.getByText('ここからトークができます').click();
    await second.getByText('画像ボタンを押すと').click();
    // Drops whatever this tab sends, so its message stays on the way until the reload brings the
    // real send back.
    await second.evaluate(() => {
      WebSocket.prototype.send = () => {};
    });
    await write(second, '圏外');
    await expect(second.getByText('送信中…')).toBeVisible();

    // A duplicate of the tab begins with a copy of its session, but has written nothing.
    const opened = second.waitForEvent('popup');
    // The wait for the popup is already running, as its event could otherwise pass before anyone
    // listens. With void, no window is handed back from the browser.
    await second.evaluate(() => void open('/'));
    const duplicate = await opened;
    await expect(duplicate.locator('my-page')).toBeVisible();
    await openTalk(duplicate, talkedAbout);
    // Once the earlier messages are there, the absence of the other tab's text means something;
    // before that, the talk would just be empty.
    await expect(balloon(duplicate, '問い合わせてみるね').last()).toBeVisible();
    await expect(balloon(duplicate, '圏外')).toHaveCount(0);
    await duplicate.close();

    if (end === 'is closed') await first.close();
    await second.reload();
    await expect(second.locator('my-page')).toBeVisible();
    await openTalk(second, talkedAbout);
    await expect(balloon(second, '圏外')).toBeVisible();
    await expect(second.getByText('送信中…')).toHaveCount(0);
    // Counted after the sending has ended, since a double could appear only when the message comes
    // back from the server.
    await expect(balloon(second, '圏外')).toHaveCount(1);
  });
}

test('a maintenance closes talks for as long as it lasts, and pictures come with the connection', async ({
  page,
  localServer,
}) => {
  await begin(page, localServer);
  await openTalk(page, talkedAbout);
  await page.locator('app-dialog').getByRole('button', { name: '閉じる' }).click();
  await page.getByText('ここからトークができます').click();
  await expect(page.getByText('画像ボタンを押すと')).toBeVisible();
  // The notice lies above the hint.
  await localServer.control({ maintenance: true });
  await page.getByRole('button', { name: '前画面へ戻る' }).click();

  // Nobody hears of its end before they look.
  await localServer.control({ maintenance: false });
  // Only pictures fail; other requests pass on to the next handler. This is set before the list
  // opens, so that its photos fail at their first try.
  await page.route('**/*', (route) =>
    route.request().resourceType() === 'image' ? route.abort() : route.fallback(),
  );
  await openPage(page, 'TalkListComponent');
  const photo = page.locator('app-talk-list-box img').first();
  await expect(photo).toBeVisible();
  await expect(page.locator('app-dialog')).toHaveCount(0);
  // The natural width is 0 as long as no picture has been loaded, even if the element has a size
  // on the page.
  const width = () => photo.evaluate((image: HTMLImageElement) => image.naturalWidth);
  expect(await width()).toBe(0);
  // Pictures are let through before the event is sent, or the new try would fail like the first.
  await page.unrouteAll();
  await page.evaluate(() => dispatchEvent(new Event('online')));
  await expect.poll(width).toBeGreaterThan(0);

  await localServer.control({ maintenance: true });
  await page.getByRole('button', { name: 'マイページへ戻る' }).click();
  await expect(page.locator('my-page').last()).toBeVisible();
});

test('a long talk opens at its end, and loads what came before while the user scrolls back', async ({
  page,
  localServer,
}) => {
  await begin(page, localServer);
  await openTalk(page, talkedAbout);
  const messages = page.locator('app-talk-message-container');
  await expect(messages.last()).toBeInViewport();
  await page.locator('app-dialog').getByRole('button', { name: '閉じる' }).click();
  await page.getByText('ここからトークができます').click();
  await page.getByText('画像ボタンを押すと').click();

  const scroller = page.locator('app-talk .scroller');
  // Earlier messages come in while the user scrolls, and the beginning moves further up. The
  // scroll is therefore repeated until the opening text is in view, with a short wait each time so
  // that the next scroll follows soon.
  await expect(async () => {
    await scroller.evaluate((element) => element.scrollBy(0, -10_000));
    await expect(page.getByText('気になる物件をトーク！')).toBeInViewport({ timeout: 300 });
  }).toPass();
  // The count is taken at the beginning of the talk, when all the earlier messages have been
  // loaded.
  await expect(messages).toHaveCount(120);

  // Whoever reads old messages keeps their place when the partner writes, and sees what they write.
  await localServer.control({
    partner: 'say',
    mode: 'couple',
    propertyNo: talkedAbout,
    text: 'ねえ',
  });
  await expect(balloon(page, 'ねえ')).toBeAttached();
  // The new message is in the document already, yet the view still shows the beginning.
  await expect(page.getByText('気になる物件をトーク！')).toBeInViewport();
  await write(page, 'なに？');
  await expect(balloon(page, 'なに？')).toBeInViewport();

  // A keyboard takes the room below, and the newest message stays above it.
  await scroller.evaluate((element) => element.scrollTo(0, 0));
  // The lower window stands in for the keyboard, with the newest message in view before it
  // shrinks.
  await page.setViewportSize({ width: 390, height: 450 });
  await expect(messages.last()).toBeInViewport();
});

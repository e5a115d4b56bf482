/*
 * Follows a couple from the card of a room through its detail page and back, and then checks what
 * a user sees when a room fails to load, has ended or is unknown to the server. Name, rent and
 * rate are read from the card and looked for again in the detail, so no particular room has to
 * come first in the list. The two goals give the detail its ways: a train ride with two stations
 * to choose between, and a bicycle ride.
 */
import type { FavoriteEntry, GoalSetting } from '../src/app/core/model/search-plan';
import { expect, test } from './fixtures';
import { createPlan, openPage, pressBackKey, returnWith } from './records';
import { card, closeGuide } from './room-cards';
import { touch } from './touch';

const place = { ADDRESS: '東京都', KEN: '13' };
/** Two of the stations near the school, both on one line. */
const stations = [
  { name: '大学前', valkenCd: '22011', ekiCd: '130203', ekiLon: '139.715' },
  { name: '本町', valkenCd: '22012', ekiCd: '130204', ekiLon: '139.7225' },
].map(({ name, ...codes }) => ({
  ...codes,
  ekiName: name,
  ensenCd: '1302',
  ensenNm: '若葉線',
  ekiLat: '35.666',
}));

/**
 * Both station lists of the first goal hold the same two stations, which is what allows the change
 * of route further down.
 */
const goalSettings: GoalSetting[] = [
  {
    place: { ...place, NAME: '青空大学', LAT: '35.668', LON: '139.716' },
    type: 'eki',
    term: 40,
    time: '40',
    rideChangeCount: 1,
    scale: 16,
    ekiList: stations,
    goalEkiList: stations,
  },
  {
    place: { ...place, NAME: '勤務先', LAT: '35.67', LON: '139.73' },
    type: 'bicycle',
    term: 30,
    time: '30',
    rideChangeCount: null,
    scale: 16,
    ekiList: [],
  },
];

test('a couple reads a room from its card on: photos, ways, match degree, and keeps it', async ({
  page,
}) => {
  // Triples the time limit, as this test goes through many pages in one run.
  test.slow();
  const plan = createPlan('couple', { planShiku: null, planRepeatPlace: { goalSettings } });
  await returnWith(page, 'couple', [plan]);
  await page.getByRole('navigation').getByText('プランの物件').tap();
  await closeGuide(page);
  // These texts are kept before the tap, because the detail covers the card afterwards.
  const name = await card(page).locator('.building__name').innerText();
  const rent = await card(page).locator('.amount').innerText();
  const rate = await card(page).locator('.rate').first().innerText();
  await card(page).locator('.building__name').tap();

  // Whoever may talk about rooms is told so once.
  await page.locator('modal-talk-introduction').getByLabel('閉じる').tap();
  await page.getByText('ここからトークができます').tap();

  const detail = page.locator('bukken-detail-common');
  await expect(detail.locator('room-overview')).toContainText(name);
  await expect(detail.locator('room-overview .amount')).toHaveText(rent);
  await expect(detail.locator('room-match-degree .rates')).toContainText(rate);

  // This step leads to photo 2, and the viewer must open at the same one, 2/. One more step inside
  // the viewer makes it 3, which the page beneath must show after closing, 3/.
  await detail.getByLabel('次の写真').tap();
  await detail.locator('room-pictures .swiper-slide-active').tap();
  const viewer = page.locator('modal-image-swiper');
  await expect(viewer.locator('.count')).toHaveText(/^2\//);
  await viewer.getByLabel('次の写真').tap();
  // The second half of a double tap would reach the heart below, and so would an impatient tap.
  const { x, y } = (await viewer.getByLabel('閉じる').boundingBox())!;
  const { tap, atSpeed } = await touch(page);
  await atSpeed(0.3, async () => {
    // The taps go to a fixed point and not to a locator, because the place must stay the same when
    // the button has gone. Two hit the closing viewer, and the third comes right after it has left
    // the document.
    await tap({ x: x + 10, y: y + 10 });
    await tap({ x: x + 10, y: y + 10 });
    await viewer.waitFor({ state: 'detached' });
    await tap({ x: x + 10, y: y + 10 });
  });
  await expect(detail.locator('room-pictures .count')).toHaveText(/^3\//);

  const way = detail.locator('goal-way').first();
  // The room's own station is the school's.
  await expect(way).toHaveText(/^お部屋電車で\d+分青空大学$/);
  const total = detail.locator('.total').first();
  // The total is kept to compare it later, as a ride from the other station must change it.
  const before = await total.innerText();
  await detail.getByRole('button', { name: 'ルート変更' }).tap();
  await page.locator('modal-change-route').getByText('本町').last().tap();
  await page.locator('modal-change-route').getByText('O K').tap();
  await expect(way).toContainText('若葉線「本町」駅');
  await expect(total).not.toHaveText(before);

  await detail.getByRole('button', { name: 'こだわり合致度とは' }).tap();
  await page.getByRole('heading', { name: 'こだわり合致度とは？' }).waitFor();
  await pressBackKey(page);
  await expect(page.locator('modal-match-degree')).toHaveCount(0);
  await detail.getByText('スクロールできます').tap();
  await expect(detail.getByText('スクロールできます')).toBeHidden();
  // Whoever comes back from the talk reads on.
  await detail.getByRole('tab', { name: 'トークする' }).tap();
  await expect(detail.locator('talk-tab')).toBeVisible();
  await detail.getByRole('tab', { name: '物件詳細' }).tap();
  // Being visible isn't enough here: the table must lie in the part of the page that is scrolled
  // into view, so the position was kept.
  await expect(detail.locator('preference-table')).toBeInViewport();
  // The message must say that the room was added. If one of the taps on the viewer had reached the
  // heart, the room would be a favourite already and this tap would remove it.
  await detail.getByRole('button', { name: '"ルミナ！"に入れる' }).tap();
  await expect(page.getByText('ルミナ！に入れました', { exact: true })).toBeVisible();
  await pressBackKey(page);
  await expect(detail).toBeHidden();
  await expect(card(page)).toContainText(name);
  // The card in the list must know of the change that was made in the detail.
  await expect(card(page).getByRole('button', { name: 'ルミナ！に入れる' })).toHaveAttribute(
    'aria-pressed',
    'true',
  );
});

test('a room that fails is asked for again, and an ended one says so', async ({
  page,
  localServer,
}) => {
  // The plan holds this favourite from the start, though the server has no room with this number.
  // The end of the test opens it and removes it.
  const forgotten: FavoriteEntry = {
    bukkenId: '9999999999',
    roomId: null,
    tatemonoId: null,
    type: '1',
    comparsionOrder: 1,
    dropFlg: true,
    updateTime: 0,
  };
  await returnWith(page, 'society', [createPlan('society', { favId: [forgotten] })]);
  await page.getByRole('navigation').getByText('プランの物件').tap();
  await closeGuide(page);
  // Set after the list has been opened and for one request only, so the first look at the room
  // fails and the retry works.
  await localServer.control({ service: 'propertyDetailAppService', fail: 'http500', times: 1 });
  await card(page).locator('.building__name').tap();
  await page.locator('modal-alert').getByRole('button', { name: '閉じる' }).tap();
  await page.getByRole('button', { name: 'もう一度読み込む' }).tap();
  await expect(page.locator('room-overview')).toBeVisible();

  // The number is read from the page, because the server has to end this very room and the test
  // doesn't fix which one is on the first card.
  const bukkenNo = await page
    .locator('fact-table tr', { hasText: '物件番号' })
    .locator('td')
    .innerText();
  await pressBackKey(page);
  // The room ends while the list is already loaded, so its card is still there to be tapped, and
  // only the detail learns that it is over.
  await localServer.control({ end: bukkenNo });
  await card(page).locator('.building__name').tap();
  await page.getByRole('button', { name: 'マイページへ' }).tap();
  await expect(page.getByRole('navigation').getByText('プランの物件')).toBeVisible();

  // One that the server has forgotten altogether can still leave the favourites.
  await openPage(page, 'BukkenDetailCommonComponent', { bukkenNo: forgotten.bukkenId });
  await page.getByText('掲載は、終了しました').waitFor();
  // The room is still a favourite of the plan, so the button removes it, although no detail could
  // be loaded.
  await page.getByRole('button', { name: 'ルミナ！' }).tap();
  await expect(page.getByText('ルミナ！から削除しました')).toBeVisible();
});

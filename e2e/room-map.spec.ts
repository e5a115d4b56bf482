/*
 * Tests the map of a plan's rooms and the map round a single room. Plans for chosen cities of the
 * sample world bring about the case wanted: clusters, a lone pin, rooms without pins. The tests
 * then reach the map through the list or open its page directly, close the guide that lies over
 * it, and tap pins, clusters and cards. The server's log and its ordered failures show what the
 * app asks for and how it recovers.
 */
import type { SearchPlan } from '../src/app/core/model/search-plan';
import { expect, test } from './fixtures';
import { tap } from './new-plan';
import { createPlan, createSchool, openPage, pressBackKey, returnWith } from './records';
import { card, closeGuide, openRooms, planOf } from './room-cards';
import { line, touch } from './touch';

test('from the list to the map, into a cluster, to the rooms of a pin, and back from one of them', async ({
  page,
}) => {
  const plan = planOf('13107', '月見区');
  // planOf makes a plan for one city, so the second city is taken from another plan that is used
  // for nothing else. Each call builds a new object, so the push changes this plan alone.
  plan.planShiku!.selectShiku.push(...planOf('13108', '湊区').planShiku!.selectShiku);
  await openRooms(page, plan);
  await closeGuide(page);
  await page.getByRole('button', { name: '表示切替' }).first().tap();
  await page.getByText('地図表示').tap();
  await page.locator('map-guide').tap();
  await expect(page.locator('map-guide')).toBeHidden();

  // The buildings of one of the cities have sixty rooms each.
  const cluster = page.locator('.map-cluster:not([hidden])[style*="pin_group_c.svg"]').first();
  const pins = page.locator('.map-marker').filter({ visible: true });
  // One tap may not be enough to bring pins into view. Both steps give up after a second, so that
  // the pair can be tried again.
  await expect(async () => {
    await cluster.tap({ timeout: 1000 });
    await expect(pins.first()).toBeVisible({ timeout: 1000 });
  }).toPass();
  await pins.first().tap();
  const selected = page.locator('.map-view [src*="pin_home_select_c"]');
  await expect(selected).toBeVisible();
  await card(page).locator('.layout').tap();
  await expect(page.locator('room-overview')).toBeVisible();

  // Back from the room the map must be as it was left, with the pin still selected, while the card
  // now carries the mark of a room that was seen.
  await pressBackKey(page);
  await expect(selected).toBeVisible();
  await expect(card(page).getByAltText('見た！')).toBeVisible();
});

test('rooms of a pin that fail can be asked for again, and go with it', async ({
  page,
  localServer,
}) => {
  await returnWith(page, 'society', [planOf('13103', '緑丘区')]);
  await openPage(page, 'BukkenListMapComponent');
  await page.locator('map-guide').tap();
  const pin = page.locator('.map-marker').filter({ visible: true });
  const service = 'getRoomAggregateMapListService';
  // Fails a single time, so the tap on the pin meets the error and the button for another try gets
  // the rooms.
  await localServer.control({ service, fail: 'error', times: 1 });
  await pin.tap();
  await page.getByRole('button', { name: 'もう一度読み込む' }).tap();
  await expect(card(page)).toBeVisible();
  // A second tap on the selected pin takes the selection back, and its rooms must go too.
  await pin.tap();
  await expect(page.getByLabel('選択した物件')).toBeHidden();
});

test('a tap belongs to the cluster that was tapped, though the next one moves under the finger', async ({
  page,
}) => {
  await returnWith(page, 'society', [planOf('13105', '水門区')]);
  await openPage(page, 'BukkenListMapComponent');
  await page.locator('map-guide').tap();
  const clusters = page.locator('.map-cluster:not([hidden])');
  for (const cluster of [clusters.nth(0), clusters.nth(1)]) {
    await cluster.tap();
    await expect(card(page)).toBeVisible();
    // Cards come up for either cluster, so they don't tell which one was chosen. The red picture
    // on the tapped one does.
    await expect(cluster).toHaveAttribute('style', /pin_home_nayose_red/);
  }
});

test('a plan whose rooms have no pins has rooms all the same, and the next plan has none', async ({
  page,
}) => {
  // Takes just the cities from the plan that planOf makes. That one has the conditions of mode
  // society, while createPlan fills in those of a student.
  const studentPlan = (school: string, { planShiku }: SearchPlan, planNumber: number) =>
    createPlan('student', { schoolInfo: createSchool(school), planShiku, planNumber });
  await returnWith(page, 'student', [
    studentPlan('青空大学', planOf('13110', '高台区'), 1),
    studentPlan('若葉大学', planOf('13112', '汐風区'), 2),
  ]);
  await openPage(page, 'BukkenListMapComponent');
  const heading = page.getByRole('heading', { name: 'プランの物件' });
  // The count comes from the plan's rooms and not from pins, so it is 5 even though the map has
  // none to show.
  await expect(heading).toContainText('5件');
  await page.locator('map-guide').tap();

  await page.getByLabel('メニュー').last().tap();
  await tap(page, '他のプランに切り替える');
  await page.locator('modal-plan-switching').getByText('若葉大学').tap();
  await tap(page, '選択したプランに切り替える');
  // The rooms of the first plan must not linger after the switch: the second one has to show the
  // message for no match.
  await expect(page.getByText('お探しの条件に該当する物件は')).toBeVisible();
});

test('what lies around a room, and both ways to the goals; the next room has its own', async ({
  page,
  localServer,
}) => {
  const plan = planOf('13101', '桜川区');
  // Both goals share a longitude and differ in latitude and in the way of travel, so each route
  // can be told from the other.
  const goal = (type: 'walk' | 'bicycle', NAME: string, LAT: string) => ({
    type,
    term: 30,
    time: '30',
    rideChangeCount: 0,
    ekiList: [],
    scale: null,
    place: { NAME, LAT, ADDRESS: '', KEN: '13', LON: '139.72' },
  });
  const goalSettings = [goal('walk', '見本大学', '35.652'), goal('bicycle', '見本商店', '35.66')];
  await openRooms(page, { ...plan, planRepeatPlace: { goalSettings } });
  await closeGuide(page);
  await page.getByRole('button', { name: '表示切替' }).first().tap();
  await page.getByText('所在地表示').tap();

  const shops = page.locator('.map-view [src*="icon_convenience_store"]').filter({ visible: true });
  await page.getByRole('button', { name: 'コンビニ' }).tap();
  await expect(shops).toHaveCount(5);
  await page.getByRole('button', { name: 'バス' }).tap();
  const stops = page.locator('.map-view [src*="icon_bus_stop"]').filter({ visible: true });
  await expect(stops).toHaveCount(1);
  await page.getByRole('button', { name: '経路' }).tap();
  // The list form checks number and order as well: exactly two routes, the walk to the first goal
  // and then the bicycle ride to the second.
  await expect(page.locator('route-list .route')).toHaveText([
    /見本大学.*徒歩/,
    /見本商店.*自転車/,
  ]);
  await page.locator('part-location-roomlist').getByLabel('閉じる').last().tap();
  await expect(page.locator('route-list')).toBeHidden();

  // The requests for shops so far. Both rooms show five shops, so the pins alone could not tell
  // whether the second room had asked for its own.
  const asked = async () =>
    (await localServer.log()).filter(({ service }) => service === 'getConviniSuperLocateService');
  const before = await asked();
  const { move } = await touch(page);
  // Moves the finger 260 pixels to the left across the card, which brings the next room to the
  // front.
  await move(line({ x: 320, y: 640 }, { x: 60, y: 640 }, 4));
  await expect.poll(async () => (await asked()).length).toBeGreaterThan(before.length);
  // Five again, and not ten: the shops of the room before must have left the map.
  await expect(shops).toHaveCount(5);
});

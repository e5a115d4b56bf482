/*
 * Checks that a touch on a small part, or just beside one, does what a touch on the whole does,
 * and that photos follow one finger and two. A table of places yields one test for each entry: the
 * page is opened, a point is worked out from the spot's box, and something has to be visible after
 * the tap. The taps go to bare screen coordinates, so whatever lies uppermost at that point
 * receives them, as under a real finger. Pages must therefore have come to rest before anything is
 * measured.
 */
import type { SearchPlan } from '../src/app/core/model/search-plan';
import { expect, type LocalServer, type Page, test } from './fixtures';
import { createPlan, openPage, pair, returnWith, topPage } from './records';
import { closeGuide, swipeTo } from './room-cards';
import { dispatch } from './store-tools';
import { line, touch } from './touch';

/**
 * Used both for the saved user and for the pairing in openTalk, which have to mean the same
 * person.
 */
const uid = crypto.randomUUID();
const bukkenId = '1309000010';
/**
 * One favourite is enough to give the page of favourites a photo and an order to tap.
 */
const plan = createPlan('couple', {
  favId: [
    {
      bukkenId,
      roomId: null,
      tatemonoId: null,
      type: 'town',
      comparsionOrder: 1,
      dropFlg: false,
      updateTime: 0,
    },
  ],
});

const openRooms = async (page: Page) => {
  await openPage(page, 'BukkenListComponent');
  await closeGuide(page);
};
const openSecondRoom = async (page: Page) => {
  await openRooms(page);
  await swipeTo(page, 1);
};
const openBuildings = (page: Page) => openPage(page, 'BukkenListBuildComponent');
const openFavourites = (page: Page) => page.getByRole('navigation').getByText('ルミナ！物件').tap();
/**
 * The stations of a line appear only after it is unfolded, and with them the numbers of rooms.
 */
const openStations = async (page: Page) => {
  await openPage(page, 'EkiSelectMapComponent', { areaId: '3', kenCd: '13' });
  await topPage(page).getByText('青葉線').tap();
};
/** The field has the focus at first; the user has closed the keyboard. */
const openSearch = async (page: Page) => {
  await openPage(page, 'SearchFreewordPlaceComponent');
  await expect(page.getByRole('searchbox')).toBeFocused();
  // Without this, the field would still have the focus, and the check after the tap on the
  // magnifier would pass by itself.
  await page.getByRole('searchbox').blur();
};
const openShop = async (page: Page) => {
  // An action sent before the app listens would be lost, so the start is awaited first. The shop's
  // page is opened only after the action with its number.
  await page.locator('my-page').waitFor();
  const payload = { kailinkNo: '900001' };
  await dispatch(page, { type: '[MemberDetail] Get MemberDetail', payload });
  await openPage(page, 'MemberDetailComponent');
};
/** With a photo at the upper edge, where the day floats. */
const openTalk = async (page: Page, localServer: LocalServer) => {
  await page.locator('my-page').waitFor();
  await pair(page, localServer, 'couple', { uid, name: '花子' });
  await openPage(page, 'BukkenDetailCommonComponent', { bukkenNo: '1301000010', talk: true });
  await page.locator('app-dialog').getByRole('button', { name: '閉じる' }).tap();
  for (const hint of ['ここからトークができます', '画像ボタンを押すと']) {
    await page.getByText(hint).tap();
  }
  const photo = page.locator('.self .photo').last();
  // By default this aligns the photo with the upper edge of the scrolled area.
  await photo.evaluate((element) => element.scrollIntoView());
};

/**
 * One row of the table. Without open, the test stays on the page where the app starts; changes
 * replace whole fields of the shared plan.
 */
interface Place {
  open?: (page: Page, localServer: LocalServer) => Promise<unknown>;
  changes?: Partial<SearchPlan>;
  /**
   * Sought in the topmost page, where the first match is taken.
   */
  spot: string;
  /** Where on it, in parts of its width and height; else in its middle. */
  at?: [number, number];
  /**
   * Sought in the whole document, since what opens may lie outside the page that was tapped.
   */
  opens: string;
}

const room = 'bukken-detail-common';
/**
 * The slide that Swiper has in front. Its neighbours are in the document as well and would match
 * without this.
 */
const front = '.swiper-slide-active';
const photos = '.viewer';

const places: Record<string, Place> = {
  'the left edge of the second card': {
    open: openSecondRoom,
    spot: `${front} room-card`,
    at: [0.1, 0.7],
    opens: room,
  },
  'a card beside its heart': {
    open: openRooms,
    spot: `${front} .fav`,
    at: [1.5, 0.5],
    opens: room,
  },
  'a card beside the title of its match degrees': {
    open: openRooms,
    spot: `${front} match-rates`,
    at: [0.8, 0.3],
    opens: room,
  },
  'a favourite’s photo': { open: openFavourites, spot: '.photo', opens: room },
  'a floor plan': { open: openBuildings, spot: 'building-room .floor-plan', opens: room },
  'a face': { open: openBuildings, spot: 'building-room .person ion-icon', opens: room },
  'a company’s arrow': { open: openBuildings, spot: 'building-room .shop ion-icon', opens: room },
  'the icon of the buildings’ order': {
    open: openBuildings,
    spot: 'label ion-icon',
    opens: 'select:open',
  },
  'the icon of the favourites’ order': {
    open: openFavourites,
    spot: 'label ion-icon',
    opens: 'select:open',
  },
  'the number of rooms at a station': {
    open: openStations,
    spot: 'ion-item .note',
    opens: 'ion-checkbox[aria-checked=true]',
  },
  'a magnifier': { open: openSearch, spot: '.box ion-icon', opens: 'input:focus' },
  'the notice that no room matches': {
    changes: { priceTo: 20_000 },
    spot: '.notice',
    at: [0.5, 0.1],
    opens: '[app-plan-info]',
  },
  'a photo in a talk': {
    open: openTalk,
    spot: '.self .photo >> nth=-1',
    at: [0.17, 0.1],
    opens: photos,
  },
  'the number of a photo': { open: openShop, spot: '.count', opens: photos },
  'the edge of a question': {
    open: openShop,
    spot: 'details',
    at: [0.5, 0.03],
    opens: 'details[open]',
  },
};

for (const [name, { open, changes, spot, at: [x, y] = [0.5, 0.5], opens }] of Object.entries(
  places,
)) {
  test(`a finger on ${name} means the whole`, async ({ page, localServer }) => {
    await returnWith(page, 'couple', [{ ...plan, ...changes }], { UUID: uid });
    await open?.(page, localServer);
    const place = topPage(page).locator(spot).first();
    // The box is measured in relation to the window, so the scrolling has to come before it.
    await place.scrollIntoViewIfNeeded();
    // Pages take no taps while they slide.
    await topPage(page).tap({ trial: true });
    const box = (await place.boundingBox())!;
    // Parts above 1 lead out of the box. A heart at 300 that is 40 wide gives 360 for 1.5, which
    // is 20 to the right of its edge and so on the card beside it.
    await page.touchscreen.tap(box.x + box.width * x, box.y + box.height * y);
    await expect(page.locator(opens).first()).toBeVisible();
  });
}

test('photos turn under a finger that begins on an arrow, and grow under two', async ({ page }) => {
  await returnWith(page, 'couple', [plan]);
  await openShop(page);
  const arrow = topPage(page).getByLabel('次の写真');
  // A trial waits until the arrow is at rest and can be reached, but doesn't tap it, so the photos
  // stay where they are.
  await arrow.tap({ trial: true });
  const { x, y } = (await arrow.boundingBox())!;
  const { move } = await touch(page);
  // The finger lands 22 inside the arrow and ends 152 further left. That has to count as one
  // swipe, to 2/3, without a tap on the arrow that would turn another photo.
  await move(line({ x: x + 22, y: y + 22 }, { x: x - 130, y: y + 22 }, 4));
  await expect(topPage(page).locator('.count')).toHaveText('2/3');

  await topPage(page).locator(front).tap();
  const viewer = page.locator(photos);
  await viewer.locator(front).tap({ trial: true });
  const finger = (from: number, to: number) => line({ x: from, y: 400 }, { x: to, y: 400 });
  // The fingers begin 40 apart, at 180 and 220, and end 280 apart, at 60 and 340. The photo has to
  // grow from that, while the count stays, as neither finger may turn the photos.
  await move(finger(180, 60), finger(220, 340));
  await expect(viewer.locator('.swiper-slide-zoomed')).toBeVisible();
  await expect(viewer.locator('.count')).toHaveText('2/3');
  // The arrow key still turns to the next photo while this one is enlarged.
  await page.keyboard.press('ArrowRight');
  await expect(viewer.locator('.count')).toHaveText('3/3');
});

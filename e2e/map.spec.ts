/*
 * Works the map of the workbench page with touches and a mouse, and compares where it comes to
 * rest. The map's position is read from data attributes, and what it reported from the text of
 * .told. Movements run through settled, which returns the view after the map has rested, so that a
 * test can calculate with it. Each test starts from a freshly loaded map at zoom 13.
 */
import { expect, type Page, test } from './fixtures';
import { line, type Spot, touch } from './touch';

/**
 * In pixels of the page. Its x has to be the middle of the map, as the calculation of the pinch
 * rests on that.
 */
const middle: Spot = { x: 195, y: 380 };

/**
 * Data attributes are strings, hence the conversion; a missing one would become NaN. idle goes up
 * when the map comes to rest.
 */
const view = (page: Page) =>
  page.locator('.map-view').evaluate(({ dataset: { zoom, lat, lng, idle } }) => ({
    zoom: Number(zoom),
    lat: Number(lat),
    lng: Number(lng),
    idle: Number(idle),
  }));

/** Acts, then waits until the map has come to rest again. */
const settled = async (page: Page, act: () => Promise<unknown>) => {
  // Read before acting, because the map may already be at rest again when the action returns.
  const { idle } = await view(page);
  await act();
  await expect.poll(async () => (await view(page)).idle).toBeGreaterThan(idle);
  return view(page);
};

const told = (page: Page) => page.locator('.told');
const choose = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).tap();

/**
 * Measures where the element is now, so it has to be called again after the map has moved. The
 * element must be visible, since a hidden one has no box.
 */
const centreOf = async (page: Page, selector: string, index = 0): Promise<Spot> => {
  const box = (await page.locator(selector).nth(index).boundingBox())!;
  return { x: box.x + box.width / 2, y: box.y + box.height / 2 };
};

test.beforeEach(async ({ page }) => {
  await page.goto('/#workbench/map');
  // The report of the first view comes last.
  await expect(told(page)).toContainText('changed 13');
});

test('fingers move the map, and the place under them stays there', async ({ page }) => {
  const { move, tap } = await touch(page);
  const before = await view(page);

  const dragged = await settled(page, () =>
    move(line(middle, { x: middle.x + 100, y: middle.y - 50 })),
  );
  // At zoom 13 the world is 256 * 2 ** 13 = 2 ** 21 px wide, so 100 px are 36000 / 2 ** 21, about
  // 0.01717 degrees. Dragging right takes the centre west, dragging up takes it south.
  expect(dragged.lng).toBeCloseTo(before.lng - (100 * 360) / 2 ** 21, 5);
  expect(dragged.lat).toBeLessThan(before.lat);
  // One drag is one movement: it may not come to rest twice.
  expect(dragged.idle).toBe(before.idle + 1);

  const right: Spot = { x: middle.x + 60, y: middle.y };
  // The fingers go from 60 px to 140 px apart, a factor of 2.33 or 1.22 zoom levels, and the map
  // rests at the whole level 14. Both move equally far, so the point between them stays where it
  // is.
  const pinched = await settled(page, () =>
    move(
      line(middle, { x: middle.x - 40, y: middle.y }),
      line(right, { x: right.x + 40, y: middle.y }),
    ),
  );
  expect(pinched.zoom).toBe(14);
  // The middle between the fingers was 30 px right of the map's.
  expect(pinched.lng).toBeCloseTo(dragged.lng + (15 * 360) / 2 ** 21, 5);

  // Both taps belong to one action, so that no waiting comes between them and they count as a
  // double tap.
  const tapped = await settled(page, async () => {
    await tap(middle);
    await tap(middle);
  });
  expect(tapped.zoom).toBe(15);
});

test('a marker and a cluster take their taps from the map, but no drags', async ({ page }) => {
  const { move, tap } = await touch(page);
  await choose(page, 'マーカー');
  // Index 1 is the second marker. The tap also has to bring the map to rest anew, or settled would
  // not return.
  await settled(page, async () => tap(await centreOf(page, '.map-marker', 1)));
  await expect(told(page)).toContainText('marker 22002');

  await choose(page, 'クラスタ');
  const cluster = page.locator('.map-cluster:not([hidden])');
  await expect(cluster.first()).toBeVisible();
  const spot = await centreOf(page, '.map-cluster:not([hidden])');
  // A drag that begins on a cluster moves the map like any other, and 40 px are too many for a
  // tap.
  await settled(page, () => move(line(spot, { x: spot.x + 40, y: spot.y })));
  await expect(told(page)).not.toContainText('cluster');
  // Few fingers hold quite still.
  const { x, y } = await centreOf(page, '.map-cluster:not([hidden])');
  // 7 px still count as a tap. The centre was measured again because the drag had moved the
  // cluster.
  await move(line({ x, y }, { x: x + 7, y }, 2));
  await expect(told(page)).toContainText(/cluster \d+/);
});

test('an area keeps the shape that the finger drew', async ({ page }) => {
  const { move, tap } = await touch(page);
  await choose(page, '範囲を描く');
  const before = await view(page);
  // 41 points at steps of 9 degrees: the last one, at 360 degrees, falls on the first and closes
  // the ring.
  const ring = Array.from({ length: 41 }, (_, step) => ({
    x: middle.x + 100 * Math.cos((step / 40) * 2 * Math.PI),
    y: middle.y + 100 * Math.sin((step / 40) * 2 * Math.PI),
  }));
  await move(ring);
  await expect(told(page)).toContainText('areas 1');
  // Equal in idle, too: the finger draws and does not move the map even for a moment.
  expect(await view(page)).toEqual(before);
  const box = (await page.locator('.map-view path').last().boundingBox())!;
  // The ring is 200 px across. The limit allows for small losses at the edge, but not for a shape
  // with cut corners.
  expect(box.width).toBeGreaterThan(190);
  expect(box.height).toBeGreaterThan(190);

  const shifted = (x: number) => ring.map((spot) => ({ x: spot.x + x, y: spot.y }));
  // A tap draws no area, so the ring after it is counted as the second.
  await tap(middle);
  await move(shifted(50));
  await expect(told(page)).toContainText('areas 2');
  await move(shifted(-50));
  await expect(page.getByText('なぞれる範囲は2つまでです。')).toBeVisible();
});

test('a mouse may end an area beside the map', async ({ page }) => {
  await choose(page, '範囲を描く');
  await page.mouse.move(100, 500);
  await page.mouse.down();
  await page.mouse.move(300, 500, { steps: 5 });
  // Leaves the map with the button still down; the area must be closed and counted although it is
  // released out there.
  await page.mouse.move(300, 840, { steps: 5 });
  await page.mouse.up();
  await expect(told(page)).toContainText('areas 1');
});

test('a station is ticked by its box and by its name, once each', async ({ page }) => {
  const { tap } = await touch(page);
  await choose(page, '駅');
  const box = page.locator('app-part-eki-checkbox').filter({ hasText: '第28駅' });
  // A click on a label brings a second click on its input. If both counted, the tick would be
  // undone at once and the report would end with false.
  await tap(await centreOf(page, 'app-part-eki-checkbox:has-text("第28駅") label'));
  await expect(told(page)).toContainText('tick 22028 true');
  await expect(box.locator('input')).toBeChecked();
  await tap(await centreOf(page, 'app-part-eki-checkbox:has-text("第28駅") label span'));
  await expect(told(page)).toContainText('tick 22028 false');
  await expect(box.locator('input')).not.toBeChecked();
});

import { readDatabases } from './databases';
import { expect, test, type Page } from './fixtures';

const stored = (page: Page) => page.evaluate(() => ({ ...localStorage }) as Record<string, string>);

/** The keys that have reached the mirror. */
const mirrored = async (page: Page) =>
  (await readDatabases(page))
    .filter(({ store }) => store === 'Backup')
    .map(({ key }) => key)
    .sort();

/** Waits until the start has saved the user and the flags, here and in the mirror. */
const started = async (page: Page) => {
  await expect.poll(async () => Object.keys(await stored(page))).toContain('Flag');
  await expect.poll(() => mirrored(page)).toEqual(Object.keys(await stored(page)).sort());
  return stored(page);
};

test('a purge of local storage loses nothing', async ({ page }) => {
  await page.goto('/');
  await started(page);
  // The second start completes a new user's records, so the third would leave them alone.
  await page.reload();
  const before = await started(page);
  await page.evaluate(() => localStorage.clear());
  await page.reload();
  expect(await started(page)).toEqual(before);
});

test('damaged records count as absent, and the app starts', async ({ page }) => {
  await page.goto('/');
  const { User, Flag } = await started(page);
  await page.evaluate(() => {
    for (const key of Object.keys(localStorage)) {
      localStorage.setItem(key, localStorage.getItem(key)!.slice(0, 30));
    }
  });
  await page.reload();
  await expect.poll(async () => (await stored(page))['Flag']?.length).toBe(Flag.length);
  expect((await stored(page))['User']).not.toBe(User);
});

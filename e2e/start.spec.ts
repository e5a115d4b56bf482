/*
 * Loads the root path and expects app-root to be attached.
 */
import { expect, test } from './fixtures';

test('a new user meets the home page', async ({ page }) => {
  await page.goto('/');
  await expect(page.locator('app-root')).toBeAttached();
});

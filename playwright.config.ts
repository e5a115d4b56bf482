import { defineConfig } from '@playwright/test';

/** The phone reads the server's local times as its own, so the servers of the journeys live here too. */
const timezoneId = 'Asia/Tokyo';
process.env['TZ'] = timezoneId;

export default defineConfig({
  testDir: 'e2e',
  fullyParallel: true,
  workers: process.env['CI'] ? 4 : 6,
  // On a busy machine a touch may get lost; what fails twice is broken.
  retries: process.env['CI'] ? 1 : 0,
  timeout: 60_000,
  expect: { timeout: 10_000 },
  forbidOnly: !!process.env['CI'],
  reporter: 'list',
  use: {
    viewport: { width: 390, height: 844 },
    deviceScaleFactor: 1,
    hasTouch: true,
    isMobile: true,
    locale: 'ja-JP',
    timezoneId,
    trace: 'on-first-retry',
    screenshot: 'only-on-failure',
  },
});

import { defineConfig } from '@playwright/test';

/** The phone reads the server's local times as its own, so the servers of the journeys live here too. */
const timezoneId = 'Asia/Tokyo';
process.env['TZ'] = timezoneId;

export default defineConfig({
  testDir: 'e2e',
  fullyParallel: true,
  workers: process.env['CI'] ? 4 : 6,
  retries: 0,
  timeout: 60_000,
  expect: { timeout: 10_000 },
  forbidOnly: !!process.env['CI'],
  reporter: 'list',
  use: {
    viewport: { width: 390, height: 844 },
    deviceScaleFactor: 2,
    hasTouch: true,
    isMobile: true,
    locale: 'ja-JP',
    timezoneId,
    trace: 'retain-on-failure',
    screenshot: 'only-on-failure',
  },
});

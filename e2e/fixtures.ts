import { expect, type Page, test as base } from '@playwright/test';
import { findBrowser } from '../scripts/browser.mjs';
import { startServer } from '../scripts/server.mjs';
import { facadeConstant } from '../src/app/core/constants/facade-constant';
import { type AppMode, AppType } from '../src/app/core/model/app-type';

/** A local server of the worker's own, so that journeys with switched faults run side by side. */
export interface LocalServer {
  appUrl: string;
  /** Sends one of the test switches. */
  control(body: object): Promise<unknown>;
  /** Asks a service as another phone would, but unsigned. */
  // eslint-disable-next-line @typescript-eslint/no-explicit-any -- journeys read the fields they need
  ask(service: string, params: Record<string, string>, mode?: AppMode): Promise<any>;
  /** The requests since the last reset. */
  log(): Promise<LoggedRequest[]>;
  /** What the agents have got. */
  inquiries(): Promise<Record<string, string>[]>;
  /** The plans that the app has uploaded. */
  plans(): Promise<{ uid: string; planId: string }[]>;
}

export interface LoggedRequest {
  service: string;
  mode: string;
  params: Record<string, string>;
  result: unknown;
}

/** Several checkouts can run their journeys at once, each with a hundred ports of its own. */
const firstPort = Number(process.env['JOURNEY_PORTS'] ?? 8800);

export const test = base.extend<
  { errors: string[]; freshServer: void },
  { localServer: LocalServer }
>({
  localServer: [
    async ({}, use, { parallelIndex }) => {
      const port = firstPort + 2 * parallelIndex;
      const process = await startServer([
        '--port',
        `${port}`,
        '--app',
        'dist/test',
        '--app-port',
        `${port + 1}`,
      ]);
      const switches = `http://localhost:${port}/__control`;
      const control = async (body: object) =>
        (await fetch(switches, { method: 'POST', body: JSON.stringify(body) })).json();
      await use({
        appUrl: `http://localhost:${port + 1}/`,
        control,
        ask: async (service, params, mode = AppType.Couple) => {
          await control({ signature: false });
          const { facade } = facadeConstant.facade[mode];
          const entries = Object.entries({ ...params, SERVICE: service });
          const body = entries.map((entry) => entry.join('=')).join('&');
          const address = `http://localhost:${port}/iphone_api/${facade}ApiFacade.php`;
          return (await fetch(address, { method: 'POST', body })).json();
        },
        log: async () => (await fetch(`${switches}/log`)).json(),
        inquiries: async () => (await fetch(`${switches}/inquiries`)).json(),
        plans: async () => (await fetch(`${switches}/plans`)).json(),
      });
      process.kill();
    },
    { scope: 'worker' },
  ],

  // The app always calls the port of its settings; the browser leads it to this worker's server.
  launchOptions: [
    async ({}, use, { parallelIndex }) => {
      const port = firstPort + 2 * parallelIndex;
      await use({
        executablePath: findBrowser(),
        args: [`--host-resolver-rules=MAP localhost:8780 127.0.0.1:${port}`],
      });
    },
    { scope: 'worker' },
  ],

  baseURL: async ({ localServer }, use) => use(localServer.appUrl),

  freshServer: [
    async ({ localServer }, use) => {
      await localServer.control({ reset: true });
      await use();
    },
    { auto: true },
  ],

  /** What the page reports as broken. A journey that expects an error empties the list itself. */
  errors: [
    async ({ page }, use) => {
      const errors: string[] = [];
      page.on('pageerror', (error) => errors.push(error.message));
      const outdated = new Map<string, number[]>();
      page.on('console', (message) => {
        const [text] = message.text().split('\n');
        if (/Content Security Policy|Ionicons Warning/.test(text)) errors.push(text);
        if (!text.includes('NG0100')) return;
        // A text that is out of date on some page. Between an event and its drawing it may be: the
        // app looks twice a second, and only what it finds three times in a row is wrong.
        const time = message.timestamp();
        const times = (outdated.get(text) ?? []).filter((earlier) => time - earlier < 1500);
        outdated.set(text, [...times, time]);
        if (times.length === 2) errors.push(text);
      });
      await use(errors);
      expect(errors).toEqual([]);
    },
    { auto: true },
  ],
});

export { expect, type Page };

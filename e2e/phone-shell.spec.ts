/*
 * Runs the app in a browser that poses as a Capacitor Android shell. The script put into the page
 * sets up a message bridge with canned plug-in answers, and Capacitor's own native-bridge.js is
 * loaded beside it. The bridge notes the name of each call in an array on the window. The test
 * reads that array to see that the app has set the text zoom, listens for App events and in the
 * end asks to exit.
 */
import { readFileSync } from 'node:fs';
import { expect, test } from './fixtures';
import { pressBackKey } from './records';

const bridge = 'node_modules/@capacitor/android/capacitor/src/main/assets/native-bridge.js';

/** A phone that has lost the app's local storage, but not its database. */
const fakePhone = () => {
  // JSON inside JSON: the record's data field is itself a string, so it has to be parsed a second
  // time.
  const user = JSON.stringify({ version: 'V2', data: '{"UUID":"kept","APP_TYPE":"none"}' });
  const answers: Record<string, unknown> = {
    'Device.getInfo': { osVersion: '16' },
    'Device.getId': { identifier: 'phone-1' },
    'CapacitorSQLite.isDatabase': { result: true },
    'CapacitorSQLite.query': { values: [{ key: 'User', value: user }] },
    'CapacitorSQLite.run': { changes: { changes: 1 } },
  };
  const calls: string[] = [];
  const androidBridge = {
    onmessage: (_: { data: string }): void => undefined,
    // Sends the call back with a result added, so that its own fields travel with the answer.
    // Calls without a canned answer, such as TextZoom.set, succeed with an empty object, and
    // addListener gets no reply. The timeout lets the caller finish first, and onmessage is looked
    // up when the reply goes out, so a handler set later still gets it.
    postMessage(text: string) {
      const call = JSON.parse(text);
      const name = `${call.pluginId}.${call.methodName}`;
      calls.push(name);
      if (call.methodName === 'addListener') return;
      const data = JSON.stringify({ ...call, success: true, data: answers[name] ?? {} });
      setTimeout(() => this.onmessage({ data }));
    },
  };
  const methods = ['addListener', 'getInfo', 'getId', 'exitApp', 'lock', 'set']
    .concat(['isDatabase', 'checkConnectionsConsistency', 'createConnection', 'open', 'execute'])
    .concat(['run', 'query'])
    .map((name) => ({ name, rtype: name === 'addListener' ? 'callback' : 'promise' }));
  const PluginHeaders = ['App', 'Device', 'CapacitorSQLite', 'ScreenOrientation', 'TextZoom'].map(
    (name) => ({ name, methods }),
  );
  // phoneCalls is the very array that postMessage fills, so a later look from the test sees the
  // calls made since.
  Object.assign(window, { androidBridge, phoneCalls: calls, Capacitor: { PluginHeaders } });
};

test("the app in its shell works with the phone's plug-ins, and ends by the back key", async ({
  page,
}) => {
  await page.addInitScript(fakePhone);
  await page.addInitScript(readFileSync(bridge, 'utf8'));
  await page.goto('/');
  await expect(page.getByText('物件探しをスタート！')).toBeVisible();
  // Nothing was in local storage at the start, so this value must come from the answer to the
  // database query.
  expect(await page.evaluate(() => localStorage.getItem('User'))).toContain('kept');

  const calls = () =>
    page.evaluate(() => (window as unknown as { phoneCalls: string[] }).phoneCalls);
  await expect.poll(calls).toContain('TextZoom.set');
  expect(await calls()).toContain('App.addListener');
  // Nothing answers the key before the phone has been idle once.
  await expect(async () => {
    await pressBackKey(page);
    const question = page.getByText('本当にアプリを終了しますか？');
    await expect(question).toBeVisible({ timeout: 1000 });
  }).toPass();
  // The first press brought up the question; a second one while it is open confirms it.
  await pressBackKey(page);
  await expect.poll(calls).toContain('App.exitApp');
});

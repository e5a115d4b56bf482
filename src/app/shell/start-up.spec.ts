/*
 * Runs the real start against a fake IndexedDB that serves as the mirror of local storage. Most
 * tests live through one run to fill the mirror, damage local storage as a phone might, and start
 * again. They check what came back and that the app itself starts, even when the mirror fails. The
 * database is made once for all tests, so records of an earlier test are still in it.
 */
import { TestBed } from '@angular/core/testing';
import { IDBFactory } from 'fake-indexeddb';
import { firstValueFrom } from 'rxjs';
import { createDefaultUser } from '@app/core/constants/app-types';
import { device } from '@app/core/device/device';
import { announceBrowserAsDevice } from '@app/core/device/device-ready';
import { LocalStorageService } from '@app/state/storage/local-storage.service';
import { SqLiteService } from '@app/state/storage/sq-lite.service';
import { writeRecord } from '@app/state/storage/stored-record';
import { startUp } from './start-up';

describe('startUp', () => {
  const startApp = vi.fn();

  // What other test files have stored waits for the device too, and must not come into this mirror.
  beforeAll(async () => {
    announceBrowserAsDevice();
    // Lets the writes that were waiting for the device go to the old database, before an empty one
    // takes its place.
    await new Promise((resolve) => setTimeout(resolve));
    globalThis.indexedDB = new IDBFactory();
  });
  beforeEach(() => {
    localStorage.clear();
    // A reset and not just a clearing, because one test gives `startApp` an implementation that
    // the others must not inherit.
    startApp.mockReset();
  });
  afterEach(() => vi.restoreAllMocks());

  /** Lives through one run of the app, until everything it wrote has reached the mirror. */
  const runOnce = async () => {
    const storage = TestBed.inject(LocalStorageService);
    storage.setUser({ ...createDefaultUser(), UUID: 'u-1' });
    storage.setInquiryList([]);
    const mirror = TestBed.inject(SqLiteService);
    await firstValueFrom(mirror.getAll());
    await firstValueFrom(mirror.getAll());
  };

  it('loses nothing when the phone purges local storage', async () => {
    localStorage.setItem('foreign', 'written by nobody here');
    await startUp(startApp);
    await runOnce();
    const before = { ...localStorage };
    expect(Object.keys(before)).toContain('foreign');

    localStorage.clear();
    // A readable record that is newer than the mirror. It has to survive the restoring, while
    // everything else returns to what it was before.
    const kept = writeRecord('V1', [{ bukkenId: 'kept' }]);
    localStorage.setItem('InquiryList', kept);
    localStorage.setItem('foreign', '');
    // Checks within the start itself that the user is back before the app runs. A failure throws
    // out of `startApp` and rejects the awaited `startUp`.
    startApp.mockImplementation(() => expect(localStorage.getItem('User')).toBe(before['User']));
    await startUp(startApp);
    expect({ ...localStorage }).toEqual({ ...before, InquiryList: kept });
    expect(startApp).toHaveBeenCalledTimes(2);
  });

  it('puts back a record that cannot be read, before anybody writes a new one', async () => {
    await startUp(startApp);
    await runOnce();
    const before = { ...localStorage };
    for (const key of ['User', 'InquiryList']) {
      // The first 15 characters are no complete record. One key is damaged at a time, so a broken
      // list must come back even while the user is readable.
      localStorage.setItem(key, before[key].slice(0, 15));
      await startUp(startApp);
      expect({ ...localStorage }).toEqual(before);
    }
  });

  it('restores nothing while there is a user', async () => {
    await startUp(startApp);
    await runOnce();
    // A missing list is not a broken one: with a user present, its absence is taken as it is.
    localStorage.removeItem('InquiryList');
    await startUp(startApp);
    expect(localStorage.getItem('InquiryList')).toBeNull();
  });

  it('starts the app once when the mirror is broken', async () => {
    const log = vi.spyOn(console, 'error').mockReturnValue();
    const select = vi.fn();
    // Storage is empty here, so the mirror is needed. Its transaction fails, and the start must
    // neither go on to read from it nor keep the app from starting.
    vi.spyOn(device.sqlite, 'open').mockResolvedValue({
      transaction: () => Promise.reject(new Error('disk full')),
      select,
    });
    await startUp(startApp);
    expect(startApp).toHaveBeenCalledTimes(1);
    expect(select).not.toHaveBeenCalled();
    expect(log).toHaveBeenCalled();
  });

  it('starts the app without a mirror that never answers', async () => {
    const log = vi.spyOn(console, 'error').mockReturnValue();
    vi.spyOn(device.sqlite, 'open').mockReturnValue(new Promise(() => undefined));
    // The fake clock must run before `startUp` sets its time limit. The start isn't awaited, since
    // it can't end until the clock is moved on; 5000 ms have to be enough for it to give up.
    vi.useFakeTimers();
    void startUp(startApp);
    await vi.advanceTimersByTimeAsync(5000);
    vi.useRealTimers();
    expect(startApp).toHaveBeenCalledTimes(1);
    expect(log).toHaveBeenCalled();
  });

  it('keeps the last link that opened the app for whoever follows it', async () => {
    history.replaceState(null, '', '/?link=kivoracouple%3A%2F%2Ftalk%3Fid%3D1#here');
    await startUp(startApp);
    expect(handleOpenURL_LastURL).toBe('kivoracouple://talk?id=1');
    expect(location.search + location.hash).toBe('#here');
    // Called again before anybody has followed the first link: only the last one is kept.
    handleOpenURL('kivoracouple://talks');
    expect(handleOpenURL_LastURL).toBe('kivoracouple://talks');
  });
});

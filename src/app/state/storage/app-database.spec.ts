/*
 * Runs AppDatabase and its tables against a real IndexedDB interface, so the tests cover the
 * stored records and not just the calls. Every test starts by deleting the database, which the
 * next operation creates anew. The mode is the global `appType`, which the set-up puts back to
 * Couple because one test changes it. Some tests reach past the service to `appTables`, to make it
 * fail, to reopen it or to read raw records.
 */
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { AppType } from '@app/core/model/app-type';
import { AppDatabase } from './app-database';
import { appTables } from './app-tables';
import { FavMigrationService } from './fav-migration.service';

const day = 86_400_000;

describe('AppDatabase', () => {
  let database: AppDatabase;

  beforeEach(async () => {
    appType = AppType.Couple;
    database = TestBed.inject(AppDatabase);
    await database.AllDelete();
  });
  // One test replaces the clock; restoring it here works even if that test fails halfway.
  afterEach(() => vi.useRealTimers());

  it('finds a drawn area by the number or text that its plan keeps, until all is deleted', async () => {
    const area = [{ lat: 35.66, lng: 139.7 }];
    const id = await database.mapTraceRegist(area, []);
    // The id goes in as text, as a plan keeps it. It must become the number 1 and not '1', since
    // IndexedDB treats the two as different keys.
    await database.mapTraceUpdate(String(id), area, area);
    expect(await database.getMapTrace(String(id))).toEqual({ id, latLng1: area, latLng2: area });
    await database.AllDelete();
    expect(await database.getMapTrace(id)).toBeUndefined();
  });

  it('keeps nobody from a reset when the phone refuses to delete it', async () => {
    const refused = new DOMException('', 'InvalidStateError');
    // Rejects one deletion only, so the awaited AllDelete must resolve by itself and report the
    // error on the console.
    vi.spyOn(appTables, 'delete').mockRejectedValueOnce(refused);
    const report = vi.spyOn(console, 'error').mockReturnValue();
    await database.AllDelete();
    expect(report).toHaveBeenCalledExactlyOnceWith(expect.any(String), refused);
    vi.restoreAllMocks();
  });

  it('keeps the snapshots of favourites apart by mode and plan', async () => {
    // Registered twice on purpose: snapshots add up, so the deletion further down must remove 2
    // and leave the one of p2.
    await database.favItemRegist('p1', { cd: '1301000010' });
    await database.favItemRegist('p1', { cd: '1301000010' });
    await database.favItemRegist('p2', { cd: '1301000010' });
    appType = AppType.Society;
    expect(await database.findFavBukkenCd('1301000010', 'p1')).toBeUndefined();
    appType = AppType.Couple;
    expect(await database.findFavBukkenCd('1301000010', 'p1')).toMatchObject({
      appType,
      planId: 'p1',
    });
    expect(await database.deleteFavByBukkenId('1301000010', 'p1')).toBe(2);
    expect(await database.findFavBukkenCd('1301000010', 'p2')).toBeDefined();
  });

  it('drops a talk room two weeks after it was last written', async () => {
    // Only Date is faked. Timers stay real, so that the database's own asynchronous work can still
    // finish.
    vi.useFakeTimers({ toFake: ['Date'] });
    await database.talkRoomRegist({ propertyId: 'old' });
    await database.talkRoomRegist({ propertyId: 'renewed' });
    vi.advanceTimersByTime(13 * day);
    await database.talkRoomRegist({ propertyId: 'renewed' });
    vi.advanceTimersByTime(2 * day);

    // Old rooms are dropped when the database opens, hence the reopening. It is day 15: 'old'
    // expired on day 14, while 'renewed', written again on day 13, lasts until day 27.
    appTables.close({ disableAutoOpen: false });
    expect(await firstValueFrom(database.findTalkRoom('old'))).toBeUndefined();
    expect(await firstValueFrom(database.findTalkRoom('renewed'))).toEqual({
      propertyId: 'renewed',
    });
  });

  it('brings old snapshots of favourites into the present form', async () => {
    const old = {
      bukken_no: '1',
      duruz_kakaku: '8.5',
      shinchiku_chuko_fl: 1,
      thumbnailUrl: 'a.jpg',
    };
    await database.favItemRegist('p', old as never, { MDR: 'plan.jpg' });
    await database.favItemRegist('p', { cd: '2', price: '9' });
    TestBed.inject(FavMigrationService).favMigration();

    const read = () => appTables.favItemEntity.toArray();
    // favMigration returns no promise, so the test polls until the first record has its new code.
    await vi.waitFor(async () => expect((await read())[0].favItem.cd).toBe('1'));
    const [converted, current] = await read();
    expect(converted.favItem).toMatchObject({
      item: 'kr',
      art: '01',
      layout_type: '1',
      gazomark: '0',
      price: '8.5',
      shinchiku: '1',
      non_residence_fl: '0',
      map_use_flg: null,
      img: { shashin: 'a.jpg', mdr: 'plan.jpg' },
    });
    // A snapshot that already has a cd must come through unchanged.
    expect(current.favItem).toEqual({ cd: '2', price: '9' });
  });
});

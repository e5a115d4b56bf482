/*
 * Drives `LocalStorageService` against the environment's real `localStorage`, mostly by planting a
 * record of an old or damaged form and reading it back through the service. The plans depend on
 * the global `appType`, which picks the key, so a test sets the mode before it saves or reads
 * plans. Other tests make `setItem` throw to stand for a full storage, or dispatch a storage event
 * to stand for another tab. What is stored is compared as raw text where a record must survive
 * untouched, and as parsed data elsewhere.
 */
import { ErrorHandler } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { AppError } from '@app/core/api/app-error';
import { createDefaultUser } from '@app/core/constants/app-types';
import { AppType } from '@app/core/model/app-type';
import type { SearchPlan } from '@app/core/model/search-plan';
import type { UserRecord } from '@app/core/model/user';
import { DefaultSearchPlan } from '../plan/default-search-plan';
import { LocalStorageService } from './local-storage.service';
import { societyV1, studentV2 } from './old-records.fixture';
import { followOtherTabs } from './other-tabs';
import { readRecord, writeRecord } from './stored-record';

/**
 * Writes past the service, so that a test can choose any version. The data is turned into text
 * twice, once by itself and once within the envelope, which is the form that `readRecord` parses.
 */
const store = (key: string, version: string, data: unknown) =>
  localStorage.setItem(key, JSON.stringify({ version, data: JSON.stringify(data) }));

/**
 * An id alone is enough for a plan here. Reading fills in other members, such as the conditions,
 * hence `toMatchObject` rather than `toEqual` wherever these are read through the service.
 */
const plans = [{ id: 'plan-1' }] as SearchPlan[];

describe('LocalStorageService', () => {
  let service: LocalStorageService;

  beforeEach(() => {
    localStorage.clear();
    // A global outlives a test, so the mode that an earlier one has set must not leak into the
    // next.
    appType = '';
    TestBed.configureTestingModule({
      providers: [{ provide: ErrorHandler, useValue: { handleError: vi.fn() } }],
    });
    // The constructor already starts the mirror and asks for a loss, so the storage has to be
    // emptied and the error handler replaced before this.
    service = TestBed.inject(LocalStorageService);
  });

  it('keeps the plans of each mode under its own key, and none without a mode', () => {
    for (const mode of ['student', 'couple']) {
      appType = mode;
      service.setAppSearch(plans);
    }
    // The keys are sorted because their order in local storage is up to the browser.
    expect(Object.keys(localStorage).sort()).toEqual(['COUPLE_SEARCH', 'SEARCH']);
    // The loop has ended with couples, so this reads `COUPLE_SEARCH`.
    expect(service.getAppSearch()).toMatchObject(plans);
    expect(service.getApptypeWithPlan().sort()).toEqual([AppType.Couple, AppType.Student]);

    // No key belongs to this mode: saving does nothing, and reading gives an empty list instead of
    // the null of a mode without plans. The two records from before are all there is.
    appType = AppType.None;
    service.setAppSearch(plans);
    expect(service.getAppSearch()).toEqual([]);
    expect(localStorage.length).toBe(2);
  });

  // `save` turns back on falsy values. An empty list is truthy, so clearing the inquiries does
  // reach the storage.
  it('leaves a record alone when there is nothing to save, but saves an empty list', () => {
    service.setInquiryList([{ bukkenId: '1301000010' } as never]);
    for (const nothing of [null, undefined, false, 0, ''])
      service.save('InquiryList', 'V1', nothing);
    expect(service.getInquiryList()).toHaveLength(1);
    service.setInquiryList([]);
    expect(localStorage.getItem('InquiryList')).toBe('{"version":"V1","data":"[]"}');
  });

  it('keeps what no longer fits until the app is closed, and says so', () => {
    const { handleError } = TestBed.inject(ErrorHandler);
    appType = AppType.Student;
    service.setAppSearch(plans);
    // `setItem` lives on the prototype, and is replaced there. From here on each write fails as it
    // does when the quota is used up.
    vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
      throw new DOMException('', 'QuotaExceededError');
    });
    service.setAppSearch([{ id: 'plan-2' }] as SearchPlan[]);
    expect(service.getAppSearch()).toMatchObject([{ id: 'plan-2' }]);
    // Plans are not among the dispensable keys, so the failed write is reported, once for the one
    // save.
    expect(handleError).toHaveBeenCalledExactlyOnceWith(expect.any(AppError));
    vi.restoreAllMocks();
    // A write that succeeds again has to win over the value kept from the failed one; otherwise
    // `plan-2` would still be read.
    service.setAppSearch(plans);
    expect(service.getAppSearch()).toMatchObject(plans);
  });

  it('reads the conditions of every version in one form', () => {
    appType = AppType.Student;
    const { joken } = new DefaultSearchPlan().defaultSearch;
    // A copy, because the untouched default is what the second and third plan are compared with
    // below.
    const changed = structuredClone(joken!);
    changed[0][1].ITEM_LIST[0].ITEM[2].SELECTED = [1];
    changed[1][3].SELECTED = 2;
    // Turns the choices into text in both forms they have: the list `[1]` becomes `['1']`, and the
    // plain `2` becomes `'2'`. Reading must give the numbers back.
    const asText = JSON.parse(JSON.stringify(changed), (key, value) => {
      if (key !== 'SELECTED') return value;
      return Array.isArray(value) ? value.map(String) : String(value);
    });
    const [basic, preferences] = asText;
    // Three shapes under one version: conditions as an object with the keys 0 and 1, conditions
    // with two empty lists, and a plan without any. The last two are read as the default
    // conditions.
    store('SEARCH', 'V4', [{ joken: { 0: basic, 1: preferences } }, { joken: [[], []] }, {}]);
    expect(service.getAppSearch()!.map((plan) => plan.joken)).toEqual([changed, joken, joken]);
  });

  it('reads a commute of the third version, whatever it lacks', () => {
    appType = AppType.Couple;
    const train = { type: 'eki', place: { NAME: '見本商事' }, term: 30 };
    const [named, unnamed] = [{ ekiCd: '130101', ekiName: '桜町駅' }, { ekiCd: '130102' }];
    // One plan for each gap: a station without a name, no list of stations, and no goals at all.
    const goals = [
      [{ ...train, rideChangeCount: 3, ekiList: [named, unnamed] }],
      [{ ...train, rideChangeCount: 9, ekiList: null }],
      null,
    ];
    const plansOf = (goalSettings: unknown) => ({ planRepeatPlace: { goalSettings } });
    store('COUPLE_SEARCH', 'V3', goals.map(plansOf));
    // What is expected has two goals whatever was stored, the second one empty. The counts 3 and 9
    // are both read as null.
    const read = (place: object | null, ekiList: object[]) =>
      plansOf([
        { place, rideChangeCount: null, ekiList },
        { place: null, ekiList: [] },
      ]);
    // The name loses its ending, 桜町駅 becoming 桜町, and a missing name becomes an empty text.
    expect(service.getAppSearch()).toMatchObject([
      read(train.place, [{ ekiName: '桜町' }, { ekiName: '' }]),
      read(train.place, []),
      read(null, []),
    ]);
  });

  it('reads a whole plan of the second version, whatever has no name or school', () => {
    appType = AppType.Student;
    // A reviver that returns undefined removes the member, so the two matching conditions lose
    // their `NAME`. The plan's own name is a text, not a list, and stays.
    const withoutNames = JSON.parse(JSON.stringify(studentV2), (key, value) =>
      Array.isArray(value) && key === 'NAME' && /㎡|m&sup2;|収納/.test(value[0])
        ? undefined
        : value,
    );
    // The first entry can't be converted and drops out, so the plan stored at position 1 is read
    // at position 0. That is the shift `findPlan` has to work out.
    store('SEARCH', 'V2', [{ SCHOOL: {} }, { ...withoutNames[0], SCHOOL: undefined }]);
    const [plan] = service.getAppSearch()!;
    expect(service.findPlan(1)).toBe(0);
    expect(plan).toMatchObject({
      planName: '大学の近く',
      schoolInfo: { schoolFlg: false, place: { NAME: '桜町駅' } },
      planRepeatPlace: { goalSettings: [{ place: { KEN: '13' }, term: 30 }, {}] },
    });
    const items = [...plan.joken![0][3].ITEM_LIST[0].ITEM, ...plan.joken![1]];
    const nameOf = (code: string) => items.find(({ CD }) => CD[0] === code)?.NAME[0];
    // The record no longer holds these names, so they must come from elsewhere than the stored
    // plan. The fixture has the storage space under the code I02, but it is looked up as I14 here.
    expect(['kt041', 'I14'].map(nameOf)).toEqual(['20㎡以上', '収納スペース']);
  });

  it('leaves plans that cannot be read where they are while their copy has no room', () => {
    appType = AppType.Student;
    store('SEARCH', 'V4', [...plans, 'plan-2']);
    const text = localStorage.getItem('SEARCH');
    // Taken before the spy is set, or the replacement would call itself.
    const { setItem } = Storage.prototype;
    const full = vi.spyOn(Storage.prototype, 'setItem').mockImplementation(function (
      this: Storage,
      key,
      value,
    ) {
      // Only the plans' own key can be written, so the copy of the unreadable text fails.
      // Overwriting the record now would lose `plan-2` for good, which is why the new list must
      // not reach the storage yet.
      if (key !== 'SEARCH') throw new DOMException('', 'QuotaExceededError');
      setItem.call(this, key, value);
    });
    service.getAppSearch();
    service.setAppSearch(plans);
    expect({ ...localStorage }).toEqual({ SEARCH: text });
    expect(service.getAppSearch()).toMatchObject(plans);
    full.mockRestore();
    service.setAppSearch(plans);
    // With room again, the next save stores the old text under its own key and then may replace
    // the record.
    expect(localStorage.getItem('SEARCH')).not.toBe(text);
    expect(localStorage.getItem('SEARCH.unread1')).toBe(text);
  });

  it.each([
    ['a plan that cannot be converted', 'V2', [studentV2[0], { SCHOOL: {} }]],
    ['plans that are no list', 'V4', { 0: { id: 'plan-1' } }],
    ['an entry that is no plan', 'V4', [...plans, 'plan-2']],
  ])('keeps %s beside the new list', (_, version, data) => {
    appType = AppType.Student;
    store('SEARCH', version, data);
    const text = localStorage.getItem('SEARCH');
    // Reading twice, and once more after the save, shows that the same text is not copied again:
    // exactly one other key may be left.
    for (let start = 0; start < 2; start++) service.getAppSearch();
    service.setAppSearch(plans);
    service.getAppSearch();
    const { SEARCH, ...kept } = { ...localStorage };
    expect(SEARCH).toContain('V4');
    expect(Object.values(kept)).toEqual([text]);
  });

  // The texts range from broken JSON to valid JSON that is no record. Plans are then null, as for
  // a mode that has none yet, and the user is the default one.
  it.each(['{"version":"V2","data":"{\\"UUID\\":', '{"version":"V2"}', 'null', '17', 'text'])(
    'reads the damaged text %s as absent',
    (text) => {
      for (const key of ['User', 'Flag', 'SEARCH', 'campaignInfo']) localStorage.setItem(key, text);
      appType = AppType.Student;
      expect(service.getUser()).toEqual(createDefaultUser());
      expect(service.getFlag()).toBeNull();
      expect(service.getAppSearch()).toBeNull();
      expect(service.getCampaignInfo()).toBeNull();
    },
  );

  // The position counts stored entries, the null among them, so `b` is at 2. The second call finds
  // nothing and answers -1. The record keeps its version and its null, since `deletePlan` converts
  // nothing.
  it('takes a plan from a mode that is not in use, and says where it was', () => {
    store('SEARCH', 'V4', [{ id: 'a' }, null, { id: 'b' }]);
    expect(['b', 'b'].map((id) => service.deletePlan(AppType.Student, id))).toEqual([2, -1]);
    expect(readRecord('SEARCH')).toEqual({ version: 'V4', data: [{ id: 'a' }, null] });
  });

  describe('the user record', () => {
    const couple = { student: null, society: null, couple: 'c-1' };
    const none = { student: null, society: null, couple: null };

    it.each<[string, string, object, object]>([
      ['drops the couple id of the first version', 'V1', { COUPLE_ID: 'c-1' }, { COUPLE_ID: none }],
      [
        'gives the one couple id of old to couples',
        'V2',
        { COUPLE_ID: 'c-1' },
        { COUPLE_ID: couple, APP_TYPE: 'couple' },
      ],
      ['takes a missing partner for no mode', 'V2', { COUPLE_ID: null }, { COUPLE_ID: none }],
      ['takes users without a mode or plans for students', 'V2', {}, { APP_TYPE: 'student' }],
      ['fills in missing settings', 'V2', {}, { Settings: createDefaultUser().Settings }],
      [
        'fills in missing switches',
        'V2',
        { Settings: { localNotifications: { favDrop: false } } },
        { Settings: { localNotifications: { favDrop: false, favUpdate: true } } },
      ],
      ['copies unknown members', 'V2', { LATER: { on: 1 } }, { LATER: { on: 1 } }],
    ])('%s', (_, version, stored, expected) => {
      // The row's own members come last, so they can add to the common ones or replace them.
      store('User', version, { UUID: 'u-1', PUSH_ID: 'old', PLAN_SELECT_INDEX: 2, ...stored });
      const user = service.getUser();
      expect(user).toMatchObject({ UUID: 'u-1', PLAN_SELECT_INDEX: 2, ...expected });
      // The first version kept no identifier of the device there.
      expect(user.PUSH_ID === 'old').toBe(version !== 'V1');
    });

    // The students' record exists but is empty, and only a list with entries counts as having
    // plans. So the search goes on to society.
    it('names the mode that holds plans when it was written without one', () => {
      store('User', 'V1', { UUID: 'u-1' });
      store('SEARCH', 'V4', []);
      store('SOCIETY_SEARCH', 'V1', societyV1);
      expect(service.getUser().APP_TYPE).toBe(AppType.Society);
    });

    it('survives saving and reading unchanged', () => {
      const user = {
        ...createDefaultUser(),
        UUID: 'u-1',
        COUPLE_ID: couple,
        LATER: 1,
      } as UserRecord;
      service.setUser(user);
      expect(service.getUser()).toEqual(user);
    });
  });

  describe('the flag record', () => {
    const blocks = (endScreen: unknown) => ({
      student: { endScreen, bukkenListMapDialogFlg: true },
    });

    // Characters are joined by the number of their key, not by its text: 0, 1, 2, 10 give `MyPe`,
    // where sorting as text would give `MyeP`. Other members such as `tab` stay, and a present
    // `name` wins over the characters.
    it.each<[string, string, unknown, object]>([
      ['a text', 'V1', 'BukkenListComponent', { name: 'BukkenListComponent' }],
      [
        'single characters',
        'V2',
        { 0: 'M', 1: 'y', 10: 'e', 2: 'P', tab: 't' },
        { name: 'MyPe', tab: 't' },
      ],
      ['a name beside characters', 'V2', { 0: 'x', name: 'MyPage' }, { name: 'MyPage' }],
      ['nothing', 'V2', undefined, {}],
    ])('finds the last page in %s', (_, version, stored, expected) => {
      store('Flag', version, { common: { bukkenListSort: 'newDesc' }, ...blocks(stored) });
      const flag = service.getFlag();
      expect(flag?.student).toEqual({
        endScreen: { ...expected, openedBukkenList: true },
        bukkenListMapDialogFlg: true,
      });
      // Nothing was stored for couples, yet older versions are read with a block for them.
      expect(flag?.couple).toEqual({ endScreen: { openedBukkenList: true } });
      expect(flag?.common).toEqual({
        bukkenListSort: 'newDesc',
        ...(version === 'V1' && { bukkenListType: 'gazou' }),
      });
    });

    it.each([
      ['kakakuAsc', 'kakakuAsc'],
      [null, 'gattidoAsc'],
      ['abc', 'gattidoAsc'],
    ])('reads the sort %s as %s, and the rest of a present record as it is', (stored, read) => {
      // The same text in `endScreen` would be converted in an older version. Here only an unknown
      // or missing sort is replaced, and no block is added.
      store('Flag', 'V3', { common: { bukkenListSort: stored }, ...blocks('untouched') });
      expect(service.getFlag()).toEqual({
        common: { bukkenListSort: read },
        ...blocks('untouched'),
      });
    });
  });

  it('saves what was looked at in another tab, and the latest 51 of both', () => {
    followOtherTabs();
    appType = AppType.Student;
    const visits = (...numbers: number[]) =>
      numbers.map((number) => ({ bukkenId: `${number}`, roomId: '', tatemonoId: '' }));
    const planWith = (...numbers: number[]) =>
      ({ id: 'plan-1', visitedId: visits(...numbers) }) as SearchPlan;
    // The numbers 0 to 50 fill the list: `oldest` is 0, `second` is 1, and `others` are the 49
    // from 2 to 50.
    const [oldest, second, ...others] = Array.from({ length: 51 }, (_, index) => index);
    const [here, there] = [100, 200];
    const oldValue = writeRecord('V4', [planWith(oldest, second, ...others)]);
    const newValue = writeRecord('V4', [planWith(second, ...others, there)]);
    // A window gets no storage event for its own writes, so one is made by hand. The two texts
    // differ only in rooms looked at, so this tab isn't outdated and just notes 200 for its next
    // save.
    dispatchEvent(new StorageEvent('storage', { key: 'SEARCH', oldValue, newValue }));

    const plan = planWith(second, ...others, here);
    // This tab holds 1 to 50 and 100. Adding 200 makes 52, so 1 is dropped and 51 remain. The
    // second save finds no noted visits and must change nothing.
    for (let time = 0; time < 2; time++) service.setAppSearch([plan]);
    expect(readRecord<SearchPlan[]>('SEARCH').data).toEqual([planWith(...others, here, there)]);
  });
});

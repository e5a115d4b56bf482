/*
 * Checks what the tracking services pass on to the SDKs behind the device. Each test calls `start`
 * for a mode, which builds a new testing module around a mock store and empties the global record
 * of device calls. It then calls a service and compares what `calls` or `profile` read from that
 * record. Services must be injected after `start`, since it discards the earlier module. Local
 * storage is emptied before each test but survives a second `start` within one, which is how a
 * later start of the same installation is played.
 */
import { TestBed } from '@angular/core/testing';
import { provideMockStore } from '@ngrx/store/testing';
import { firstValueFrom } from 'rxjs';
import { createDefaultUser } from '@app/core/constants/app-types';
import { InquiryCvType } from '@app/core/constants/common';
import { DEVICE, device } from '@app/core/device/device';
import type { PushListener } from '@app/core/device/push';
import { ENVIRONMENT } from '@app/core/environment';
import { AppType } from '@app/core/model/app-type';
import { environment } from '@environments/environment';
import { LocalStorageService } from '../storage/local-storage.service';
import { AdjustService } from './adjust.service';
import { EventTrackingService } from './event-tracking.service';
import { GoogleAnalyticsBaseService } from './google-analytics-base.service';
import { PushService } from './push.service';

/**
 * The school names come back in the mail inquiry, the campus event and the base dimensions.
 */
const plan = {
  favId: [{}, {}],
  schoolInfo: { schoolNm: '見本大学', campusNm: '青葉校舎', place: {} },
};

describe('what the SDKs are told', () => {
  /** Starts anew, as a user of `type`. */
  const start = (type: AppType, mode = 'test') => {
    appType = type;
    globalThis.deviceCalls = [];
    // Replaces the real registration, so that a test can take the listener from the mock and play
    // the phone's answers itself.
    const register = vi.fn<(options: unknown, listener: PushListener) => void>();
    const user = { ...createDefaultUser(), APP_TYPE: type };
    // Makes the user a coupled one, which the short profile must report at a later start.
    user.COUPLE_ID.couple = 'c-1';
    // The reset yields new service instances, so `PushService` has no registration behind it
    // again.
    TestBed.resetTestingModule().configureTestingModule({
      providers: [
        { provide: ENVIRONMENT, useValue: { ...environment, mode } },
        { provide: DEVICE, useValue: { ...device, push: { ...device.push, register } } },
        provideMockStore({
          initialState: {
            app: { appType: type, user },
            appSearch: { searchArray: [plan], selectSearchIndex: 0, currentSearchIndex: 0 },
            bukkenInquiry: { displayInquiryInfo: { hopeInto: '1ヶ月以内' } },
          },
        }),
      ],
    });
    return { register };
  };
  // The argument lists of the calls with this name, in the order they were made.
  const calls = (call: string) =>
    (globalThis.deviceCalls ?? []).filter((entry) => entry.call === call).map(({ args }) => args);
  // Each setter is called with a name and a value, so its arguments form an entry of the object. A
  // name that is set twice keeps the later value.
  const profile = () =>
    Object.fromEntries(
      ['setStringUserProfile', 'setIntUserProfile', 'setDateUserProfile'].flatMap(calls),
    );

  // Otherwise the marker of an earlier test would turn a first start into a later one.
  beforeEach(() => localStorage.clear());

  it('is the whole profile at the first start, and later only what may have changed', async () => {
    start(AppType.Couple);
    await TestBed.inject(PushService).init();
    // The 26 attributes of `firstProfile` and the push permission, which is set apart from them.
    expect(Object.keys(profile())).toHaveLength(27);
    expect(profile()).toMatchObject({
      最後の問い合わせ日: new Date(1970, 0, 1),
      お気に入り物件数: 0,
      トーク経験有無: '0',
      カップリング済み導線: '',
    });

    // The marker in local storage stays, so this start takes the short way, while the record of
    // calls begins empty.
    start(AppType.Couple);
    TestBed.inject(LocalStorageService).setAppSearch([]);
    await TestBed.inject(PushService).init();
    // `toEqual` also proves that nothing else is sent: the five attributes of `startProfile`, the
    // push permission and the two lists of modes. Counters and dates from the first start must not
    // be overwritten.
    expect(profile()).toEqual({
      'OS Version': '',
      'APP Version': '1.0.0',
      OS側のPUSH通知許諾: '1',
      新着物件お知らせ通知許諾: '0',
      コントロールグループ: 'A',
      ユーザ種別: 'couple',
      プラン作成済み導線: 'couple',
      カップリング済み導線: 'couple',
    });
  });

  it('starts the attribution SDK at the first registration only', async () => {
    const { register } = start(AppType.Society);
    await TestBed.inject(PushService).init();
    // The second argument of `register` is the listener; `init` alone never calls it.
    const [, listener] = register.mock.lastCall!;
    listener.registered('first');
    listener.registered('renewed');
    expect(calls('setPushToken')).toEqual([['first']]);
  });

  it('tells of inquired properties in the form of the segments', () => {
    start(AppType.Society);
    TestBed.inject(PushService).setInquiryComplete('1ヶ月以内', [
      { ken_cd: '13', shiku_cd: '13101', madori: '1LDK' },
      { ken_cd: '27', shiku_cd: '27102', madori: '2K' },
    ]);
    // An area is the prefecture code followed by the city code, so '13' and '13101' become
    // 1313101. Layouts turn into full-width characters, and each list is one text within double
    // quotes.
    expect(profile()).toMatchObject({
      物件問い合わせ経験有無: '1',
      入居予定時期: '1ヶ月以内',
      最後に問い合わせた物件エリア: '"1313101,2727102"',
      最後に問い合わせた物件間取り: '"１ＬＤＫ,２Ｋ"',
    });
  });

  it('counts the accepted properties of a mail inquiry', async () => {
    start(AppType.Student);
    const adjust = TestBed.inject(AdjustService);
    const properties = [{ cd: 'a' }, { cd: 'b' }, { cd: 'c' }];
    // The first and the third property are accepted with '000', the second is not.
    const results = ['000', '900', '000'].map((RESULT_CODE, index) => ({
      CP_BUKKEN_NO: properties[index].cd,
      RESULT_CODE,
      ERROR_CODE: '',
    }));
    const reply = {
      TOTAL_RESULT_CODE: '200',
      REQUEST_NO: 'Q1',
      VALIDATE_MESSAGE: '',
      ITEM_LIST: { ITEM: results },
    };
    // A total of '900' tracks nothing, so three calls leave two events.
    await adjust.sendAdjustMail(properties, { ...reply, TOTAL_RESULT_CODE: '900' }, 'Q1');
    await adjust.sendAdjustMail(properties, reply, 'Q1');
    // A total of '000' counts too, here with a reply that lists a single property.
    await adjust.sendAdjustMail(
      properties,
      { ...reply, TOTAL_RESULT_CODE: '000', ITEM_LIST: { ITEM: [results[0]] } },
      'Q2',
    );
    expect(calls('track')).toHaveLength(2);
    const [[event], [single]] = calls('track') as [{ callbackParameters: object }][];
    // Two accepted properties give the amount 2, the count '2' and the ids a and c; the refused b
    // appears nowhere.
    expect(event).toEqual({
      token: environment.adjust.eventToken,
      revenue: { amount: 2, currency: 'JPY' },
      callbackParameters: {
        CV_TYPE: 'mail',
        PROPERTY_ID: '"a,c"',
        NUM_OF_PROPERTY: '2',
        MEMBER_ID: '',
        TEL: '',
        TRANSACTION_ID: 'Q1',
        ACADEMIC: '見本大学',
        CAMPUS: '青葉校舎',
        USER_TYPE: 'student',
      },
    });
    expect(single.callbackParameters).toMatchObject({ PROPERTY_ID: '"a"', TRANSACTION_ID: 'Q2' });
  });

  it('names the mode, the tapped element and the school with the steps of a user', () => {
    start(AppType.Student);
    const events = TestBed.inject(EventTrackingService);
    // Not awaited, so the calls must be recorded before the method first yields; the expectation
    // follows at once.
    void events.PlanRent();
    void events.MyPageTap('検索');
    void events.UnivAndArea();
    expect(calls('track')).toEqual([
      ['PlanRent', '{"userType":"student"}'],
      ['MyPageTap', '{"userType":"student","event":"検索"}'],
      ['UnivAndArea', '{"campus":"見本大学青葉校舎"}'],
    ]);
  });

  // Goes through the push, profile, event and attribution services, as each has to keep silent in
  // the mode "local" by itself.
  it('is nothing at all without a phone', async () => {
    const { register } = start(AppType.Couple, 'local');
    const push = TestBed.inject(PushService);
    await push.init();
    push.setFavCnt();
    push.setInquiryComplete(undefined);
    void TestBed.inject(EventTrackingService).MyPage();
    await TestBed.inject(AdjustService).sendAdjustTel(InquiryCvType.tel, '0000000101', '1', '2');
    expect(register).not.toHaveBeenCalled();
    expect(globalThis.deviceCalls).toEqual([]);
  });

  // The plan in the store names a school in all three cases, so the nulls come from the mode
  // alone. `AppType.None` has no short name and falls back to '0'.
  it.each([
    [AppType.Student, { dimension51: '学生', dimension1: '見本大学', dimension2: '青葉校舎' }],
    [AppType.Couple, { dimension51: 'カップル', dimension1: null, dimension2: null }],
    [AppType.None, { dimension51: '0', dimension1: null, dimension2: null }],
  ])('carries the base dimensions of %s with page views', async (type, dimensions) => {
    start(type);
    const base = TestBed.inject(GoogleAnalyticsBaseService);
    expect(await firstValueFrom(base.getBaseCustomDimension$())).toEqual(dimensions);
  });
});

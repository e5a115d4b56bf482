/*
 * Runs the effects and reducers together in a real store and checks what an action leaves in the
 * state and in storage. Services that talk to the server are mocks whose answers each test picks,
 * and SQLite is replaced by an in-memory version, while localStorage is the real one. A typical
 * test fills the storage, calls start and dispatches an action. Most effects finish within the
 * dispatch, so the expectations can follow directly; the reset is awaited.
 */
import { provideHttpClient } from '@angular/common/http';
import { ErrorHandler } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideEffects } from '@ngrx/effects';
import { provideStore, Store } from '@ngrx/store';
import { NEVER, type Observable, of, Subject, throwError } from 'rxjs';
import { SetUserNotificationService } from '@app/core/api/notices.service';
import { SetCouplingInfoService } from '@app/core/api/pairing.service';
import { createDefaultUser } from '@app/core/constants/app-types';
import { UuidUtil } from '@app/core/device/uuid-util';
import { AppType } from '@app/core/model/app-type';
import type { InquiryListEntry, UserRecord } from '@app/core/model/user';
import { CouplingReducer } from '../coupling/coupling.reducer';
import { type PlanDataAnswer, SetPlanDataService } from '../plan/set-plan-data.service';
import { InMemorySqLiteService } from '../storage/in-memory-sq-lite.service';
import { LocalStorageService } from '../storage/local-storage.service';
import { SqLiteService } from '../storage/sq-lite.service';
import { PushService } from '../tracking/push.service';
import * as AppActions from './app.actions';
import { AppEffects } from './app.effects';
import { AppReducer } from './app.reducer';
import { AppSelectors } from './app.selectors';
import { AppPushVersionService } from './app-push-version.service';
import { FlagService } from './flag.service';
import { UserDataEffects } from './user-data.effects';

describe('effects of the app', () => {
  let store: Store;
  let storage: LocalStorageService;
  // The mocks outlive a single test, as they are made once for the block. Answers given with
  // mockReturnValueOnce serve one call each, so a test queues one for every request it expects.
  const deletePlanData = vi.fn<() => Observable<PlanDataAnswer>>();
  const setCouplingInfo = vi.fn<() => Observable<unknown>>();
  const setUserNotificationService = vi.fn<() => Observable<unknown>>();
  const setInquiryExperienceDetail = vi.fn();
  const handleError = vi.fn();
  // Reads the store at the moment of the call, so each expectation sees the state after the latest
  // dispatch.
  const state = () => store.selectSignal(AppSelectors.getState)();

  beforeEach(() => {
    // Without this, the user and flags of the preceding test would turn a new user into a
    // returning one.
    localStorage.clear();
    handleError.mockReset();
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideStore(
          { app: AppReducer, coupling: CouplingReducer },
          // As in the app: records are edited in place.
          { runtimeChecks: { strictStateImmutability: false, strictActionImmutability: false } },
        ),
        provideEffects(AppEffects, UserDataEffects),
        { provide: ErrorHandler, useValue: { handleError } },
        { provide: SqLiteService, useClass: InMemorySqLiteService },
        { provide: AppPushVersionService, useValue: { checkUpdate: () => NEVER } },
        { provide: SetPlanDataService, useValue: { deletePlanData } },
        { provide: SetCouplingInfoService, useValue: { setCouplingInfo } },
        { provide: SetUserNotificationService, useValue: { setUserNotificationService } },
        { provide: PushService, useValue: { setInquiryExperienceDetail } },
      ],
    });
    // The first inject builds the injector, which also starts the effects. The providers can't be
    // configured any more after it.
    store = TestBed.inject(Store);
    storage = TestBed.inject(LocalStorageService);
  });

  // A returning user with both identifiers filled. The changes are laid over the top level only,
  // so a given COUPLE_ID or Settings replaces the whole default object.
  const knownUser = (changes: Partial<UserRecord> = {}): UserRecord => ({
    ...createDefaultUser(),
    UUID: 'user',
    PUSH_ID: 'phone',
    ...changes,
  });
  // The whole start chain runs before dispatch returns, so state and storage can be read on the
  // next line.
  const start = () => store.dispatch(AppActions.LoadStorageUserInfo());

  it('makes and stores everything that a new user needs', () => {
    start();
    // The identifier is made at the start, so only its form can be checked: 32 hexadecimal digits
    // and four hyphens make 36 characters.
    expect(state().user.UUID).toMatch(/^[\da-f-]{36}$/);
    expect(state().appType).toBe(AppType.None);
    // If the stored user differed from the one in the state, the next start would continue with
    // another identifier.
    expect(storage.getUser()).toEqual(state().user);
    expect(storage.getCampaignInfo()).toEqual([]);
    expect(state().flag).toEqual(TestBed.inject(FlagService).createFlg());
  });

  it('keeps the flags of a returning user and fills what they lack', () => {
    const flag = TestBed.inject(FlagService).createFlg();
    flag.common.bukkenListType = 'map';
    flag.student.endScreen.inquiryngBukkenNumbers = ['1'];
    // Stands for a stored record that lacks a field. The start must add it as false and write the
    // result back, without touching the values set above.
    delete flag.couple.mapTraceDialogFlg;
    storage.saveFlg(flag);
    storage.setUser(knownUser({ APP_TYPE: AppType.Society }));
    start();
    expect(state().appType).toBe(AppType.Society);
    expect(state().flag?.common.bukkenListType).toBe('map');
    expect(state().flag?.student.endScreen.inquiryngBukkenNumbers).toEqual(['1']);
    expect(storage.getFlag()?.couple.mapTraceDialogFlg).toBe(false);
  });

  it('starts with records of foreign forms, and keeps them', () => {
    // Each value has a form that the readers don't expect: null or text instead of a mode's block,
    // a list instead of an end screen, and objects where lists belong.
    const foreign = {
      Flag: { common: null, couple: 'MyPage', student: { endScreen: ['MyPage'] } },
      InquiryList: { 0: inquiry('A', '1', '') },
      campaignInfo: { code: 'spring' },
    };
    for (const [key, data] of Object.entries(foreign)) storage.save(key, 'V3', data);
    // The cast lets the wrong forms past the compiler. Both fields must come back as the defaults
    // of knownUser.
    storage.setUser({ ...knownUser(), Settings: null, COUPLE_ID: 7 } as never);
    // The raw texts are taken before the start, because afterwards there would be nothing to
    // compare with.
    const written = [localStorage.getItem('InquiryList'), localStorage.getItem('campaignInfo')];
    start();
    const user = knownUser();
    expect(state()).toMatchObject({ user, inquieryBukkenId: [] });
    expect(storage.getCampaignInfo()).toEqual([]);
    const flag = TestBed.inject(FlagService).createFlg();
    expect(state().flag).toEqual(flag);
    // Both texts must still be somewhere in localStorage, letter for letter. Under which key they
    // are kept is left open here.
    expect(Object.values({ ...localStorage })).toEqual(expect.arrayContaining(written));
  });

  it('fills in an identifier of the phone that came too late for the first start', () => {
    // The first call finds no identifier and later ones find 'phone'. So the first start stores an
    // empty text, the second fills it in and the third leaves it.
    vi.spyOn(UuidUtil, 'getDeviceId').mockReturnValueOnce(undefined).mockReturnValue('phone');
    for (const pushId of ['', 'phone', 'phone']) {
      start();
      expect(storage.getUser().PUSH_ID).toBe(pushId);
    }
    // The spy sits on the shared UuidUtil and would otherwise answer in later tests too.
    vi.restoreAllMocks();
  });

  it('leaves a user without flags in their mode, now and at the next start', () => {
    // Only the user is stored, so the start has to make the flags. That must not send the user
    // back to AppType.None.
    storage.setUser(knownUser({ APP_TYPE: AppType.Couple }));
    start();
    expect(state().appType).toBe(AppType.Couple);
    expect(storage.getUser().APP_TYPE).toBe(AppType.Couple);
    expect(storage.getFlag()?.student.endScreen.name).toBe('PlanningSelectComponent');
  });

  // Each row holds a payload and the part of the state expected from it. The first leaves out
  // changeFlg and gets the default, true. None has no start action, so changeFlg keeps its initial
  // false. With initFlg the mode isn't started, and societyActionFlg stays false.
  it.each([
    [
      { appType: AppType.Couple, initFlg: false },
      { coupleActionFlg: true, changeFlg: true },
    ],
    [
      { appType: AppType.Student, initFlg: false, changeFlg: false },
      { studentActionFlg: true, changeFlg: false },
    ],
    [{ appType: AppType.None, initFlg: false }, { changeFlg: false }],
    [{ appType: AppType.Society, initFlg: true }, { societyActionFlg: false }],
  ])('asks for the start of a mode: %o', (payload, expected) => {
    start();
    store.dispatch(AppActions.UpdateUserAppType({ payload }));
    expect(state()).toMatchObject(expected);
    expect(storage.getUser().APP_TYPE).toBe(payload.appType);
    // Society is the one mode chosen with initFlg in the table, so its end screen is named in that
    // row and stays empty in the others.
    expect(storage.getFlag()?.society.endScreen.name).toBe(
      payload.initFlg ? 'SelectAppComponent' : '',
    );
  });

  it('stores the end screen of the mode', () => {
    start();
    // Gives the user a mode first: UpdateEndScreen files the screen under APP_TYPE and would find
    // no block without one.
    store.dispatch(
      AppActions.UpdateUserAppType({ payload: { appType: AppType.Couple, initFlg: true } }),
    );
    // A copy, so that the new name can reach the storage through the action alone and not by an
    // edit of the state.
    const endScreen = { ...state().flag!.couple.endScreen, name: 'MyPageComponent' };
    store.dispatch(AppActions.UpdateEndScreen({ payload: { endScreen } }));
    expect(storage.getFlag()?.couple.endScreen.name).toBe('MyPageComponent');
  });

  // Fills just the fields that these tests look at. An earlier test uses it too, which works
  // because test bodies run after the whole describe block has been read.
  const inquiry = (tatemonoId: string, bukkenId: string, appType: InquiryListEntry['appType']) =>
    ({ tatemonoId, bukkenId, appType }) as InquiryListEntry;

  it('lists each inquired property once, the newest inquiry first', () => {
    // With nothing stored the answer is an empty list rather than null.
    store.dispatch(AppActions.GetBukkenToiIds());
    expect(state()).toMatchObject({ inquieryBukkenId: [] });

    // Property 2 occurs in both lists, under different tatemonoId values. The match goes by
    // bukkenId, so the new B ousts the stored C, and D moves behind the new entries.
    storage.setInquiryList([inquiry('C', '2', 'student'), inquiry('D', '3', 'couple')]);
    const allBukkenIds = [inquiry('A', '1', ''), inquiry('B', '2', 'couple')];
    store.dispatch(AppActions.UpdateBukkenToiIds({ payload: { allBukkenIds } }));
    const ids = storage.getInquiryList()?.map(({ tatemonoId }) => tatemonoId);
    expect(ids).toEqual(['A', 'B', 'D']);
    expect(state().inquieryBukkenId).toEqual(storage.getInquiryList());
    // The mode is passed once although B and D share it. A has no mode, and the student entry C is
    // no longer in the list.
    expect(setInquiryExperienceDetail).toHaveBeenCalledWith(['couple']);
  });

  it('changes the notification switches only once the server has taken them', () => {
    storage.setUser(knownUser());
    start();
    const { localNotifications } = state().user.Settings;
    const notification = { ...localNotifications, favDrop: false };
    const change = () =>
      store.dispatch(AppActions.UpdateLocalNotifications({ payload: { notification } }));

    // The server refuses the first change, so the switches in the state must still be the old
    // ones.
    setUserNotificationService.mockReturnValueOnce(throwError(() => ({ code: '0', msg: '' })));
    change();
    expect(state().user.Settings.localNotifications).toEqual(localNotifications);

    // A Subject keeps the request open, so that the loading flag can be seen raised before the
    // reply and lowered after it.
    const reply = new Subject<unknown>();
    setUserNotificationService.mockReturnValueOnce(reply);
    change();
    expect(state().loadUpdateNotificationsApi).toBe(true);
    reply.next({ ret: 1 });
    expect(state().loadUpdateNotificationsApi).toBe(false);
    expect(storage.getUser().Settings.localNotifications).toEqual(notification);
  });

  it('forgets the user only when the server has forgotten them', async () => {
    // One pairing only, so a reset asks for at most one to be ended.
    storage.setUser(knownUser({ COUPLE_ID: { student: null, society: null, couple: 'c-1' } }));
    start();
    // The first argument is the answer to the deletion of the plans. Ending the pairing always
    // fails here, and the code decides whether that failure stops the reset.
    const reset = (plans: Observable<PlanDataAnswer>, code = '') => {
      handleError.mockClear();
      deletePlanData.mockReturnValueOnce(plans);
      setCouplingInfo.mockClear().mockReturnValue(throwError(() => ({ code, msg: '' })));
      store.dispatch(AppActions.ResetAppAction());
    };
    const deleted$ = of({ RETURN: '1' });
    // The last column counts the requests to end a pairing. If the plans can't be deleted, by an
    // error or by RETURN '0', none may be sent; in the other rows one is sent and its error stops
    // the reset.
    for (const [plans, code, pairingsEnded] of [
      [throwError(() => ({ code: '', msg: '' })), '', 0],
      [of({ RETURN: '0' }), '', 0],
      // The partner may still be paired.
      [deleted$, '', 1],
      [deleted$, 'TK_0001I', 1],
    ] as const) {
      reset(plans, code);
      // The reset goes on after dispatch has returned. The reported error marks its end, and only
      // then do the checks below mean anything.
      await vi.waitFor(() => expect(handleError).toHaveBeenCalledOnce());
      expect(setCouplingInfo).toHaveBeenCalledTimes(pairingsEnded);
      expect(storage.getUser().UUID).toBe('user');
      // isResetting must be lowered again, or the app would stay locked after a failure.
      expect(state()).toMatchObject({ isResetting: false, resetActionFlg: false });
    }

    // Whoever hears of it starts anew at once, and must not meet the old mode any more.
    const modes: string[] = [];
    // Notes the global and the state's mode at the very moment the flag rises, so a mode cleared
    // too late would show in the list.
    store.select(AppSelectors.getField('resetActionFlg')).subscribe((isReset) => {
      if (isReset) modes.push(globalThis.appType, state().appType);
    });
    // Puts the global into a mode beforehand, so that the None found later must come from the
    // reset.
    vi.stubGlobal('appType', AppType.Society);
    // The server knows the pairing no more.
    reset(deleted$, 'AP_0001E');
    // Exactly two entries: the flag has risen once, and both modes were already cleared.
    await vi.waitFor(() => expect(modes).toEqual([AppType.None, AppType.None]));
    expect(localStorage.length).toBe(0);
  });
});

/*
 * Runs the pairing effects against a real store with the real reducers, while the API services are
 * replaced by fakes. A dispatched action makes an effect call a fake, which returns a request that
 * stays open under a name until the test answers or fails it. The tests thereby decide in which
 * order answers arrive, and that order is what many of them are about. Afterwards they look at the
 * parameters sent, the action types seen and the state as the selectors show it.
 */
import { ErrorHandler } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideEffects } from '@ngrx/effects';
import { provideStore, ScannedActionsSubject, Store } from '@ngrx/store';
import {
  GetCoupleIdService,
  GetCouplingInfoService,
  GetTalkStatusService,
  SetCouplingInfoService,
} from '@app/core/api/pairing.service';
import { type RequestParameters, silently } from '@app/core/api/parameters';
import { createDefaultUser } from '@app/core/constants/app-types';
import { type AppMode, AppType } from '@app/core/model/app-type';
import { type CouplingInfo, CouplingStatus } from '@app/core/model/coupling';
import type { UserRecord } from '@app/core/model/user';
import { ResetStoreAction, UpdateUserAppType, UpdateUserInfo } from '../app/app.actions';
import { AppReducer } from '../app/app.reducer';
import { AppSelectors } from '../app/app.selectors';
import { answer, dispatch, fail, request, requests } from '../requests.fixture';
import { PushService } from '../tracking/push.service';
import { CoupleIdEffects } from './couple-id.effects';
import * as CouplingActions from './coupling.actions';
import { CouplingReducer } from './coupling.reducer';
import { CouplingSelectors } from './coupling.selectors';
import { CouplingChangeEffects } from './coupling-change.effects';
import { CouplingStateEffects } from './coupling-state.effects';
import { PairingNotices } from './pairing-notices';
import { PairingRequests } from './pairing-requests';

const { Student, Couple } = AppType;
const { PENDING, PAIRED, UNPAIRED } = CouplingStatus;

/**
 * A server answer in which the user 'me' invited 'you'. `changes` comes last and so overrides the
 * defaults; swapping FROM_UUID and TO_UUID makes the user the invited side.
 */
const info = (COUPLING_STATUS: CouplingStatus, changes: Partial<CouplingInfo> = {}) => ({
  COUPLING_STATUS,
  COUPLE_ID: 'c-1',
  TEMPORARY_COUPLE_ID: 't-1',
  REQUEST_DATE: '20240101120000',
  FROM_UUID: 'me',
  FROM_NICK_NAME: '花子',
  TO_UUID: 'you',
  TO_NICK_NAME: '太郎',
  ...changes,
});

describe('effects of the pairing', () => {
  const sent: RequestParameters[] = [];
  const notices = { openPairingCompleteModal: vi.fn(), openCouplingExpiredModal: vi.fn() };
  const setCouplingExperience = vi.fn();
  let store: Store;
  let types: string[];

  /** Reads wait under the name of their mode, changes under "change". */
  const call = (name: string, parameters: RequestParameters) => {
    // Leaves out the keys of `silently`, so that the expectations list only what matters to the
    // pairing.
    sent.push(Object.fromEntries(Object.entries(parameters).filter(([key]) => !(key in silently))));
    return request(name);
  };
  const user = () => store.selectSignal(AppSelectors.getUser)();
  const coupling = (appType: AppMode = Couple) =>
    store.selectSignal(CouplingSelectors.getCouplingData({ appType }))();
  const errors = () => store.selectSignal(CouplingSelectors.getErrors)();
  // Puts a pairing into the store by way of a real read, then empties both records, so that a test
  // sees only what follows.
  const know = (appType: AppMode, status: CouplingStatus, changes?: Partial<CouplingInfo>) => {
    dispatch(CouplingActions.GetCouplingStateAction({ payload: { appType } }));
    answer(appType, info(status, changes));
    sent.length = 0;
    types.length = 0;
  };

  beforeEach(() => {
    vi.clearAllMocks();
    localStorage.clear();
    requests.clear();
    sent.length = 0;
    TestBed.configureTestingModule({
      providers: [
        provideStore({ app: AppReducer, coupling: CouplingReducer }),
        provideEffects(CouplingStateEffects, CouplingChangeEffects, CoupleIdEffects),
        { provide: PairingNotices, useValue: notices },
        { provide: PushService, useValue: { setCouplingExperience } },
        { provide: ErrorHandler, useValue: { handleError: vi.fn() } },
        {
          provide: GetCouplingInfoService,
          useValue: {
            // The mode becomes the name of the request, which lets a test answer two modes in
            // either order.
            getCouplingInfo: (asked: RequestParameters, mode: string) => call(mode, asked),
          },
        },
        {
          provide: SetCouplingInfoService,
          useValue: { setCouplingInfo: (asked: RequestParameters) => call('change', asked) },
        },
        {
          provide: GetCoupleIdService,
          useValue: { getCoupleId: (_: string, mode: string) => request(`lost ${mode}`) },
        },
        { provide: GetTalkStatusService, useValue: { getStatus: () => request('status') } },
      ],
    });
    store = TestBed.inject(Store);
    // The effects ask by this UUID, and comparing it with FROM_UUID tells which side is the user's
    // own.
    const record: UserRecord = { ...createDefaultUser(), UUID: 'me' };
    dispatch(UpdateUserInfo({ payload: { user: record } }));
    // Recording starts only after the user is set, so that this first action appears in no
    // expectation.
    types = [];
    TestBed.inject(ScannedActionsSubject).subscribe(({ type }) => types.push(type));
  });

  it('reads several modes at once and tells of them in their order', () => {
    know(Couple, PAIRED);
    dispatch(CouplingActions.GetCouplingStateAction({ payload: { appType: [Student, Couple] } }));
    // Student has no known pairing and is asked for by the user's UUID, Couple by the id that
    // `know` stored.
    expect(sent).toEqual([{ UUID: 'me' }, { COUPLE_ID: 'c-1' }]);
    answer(Couple, info(UNPAIRED));
    // The answer for Couple waits, since Student is still open.
    expect(coupling()?.status).toBe(PAIRED);
    answer(Student, info(PAIRED, { COUPLE_ID: 'c-2', FROM_UUID: 'you', TO_UUID: 'me' }));
    // Student comes first although it answered last. Its success writes c-2 into the user's
    // record; the unpaired answer for Couple becomes a deletion, which empties the couple id.
    expect(types).toEqual([
      '[Coupling] Get State',
      '[Coupling] Get State Success',
      '[App] Update UserInfo',
      '[Coupling] Delete Success',
      '[App] Update UserInfo',
    ]);
    // The user is TO_UUID here, so `self` takes the TO name and `isRequester` is false. The
    // request date of 12:00 gives a limit of 22:00 local time that day.
    expect(coupling(Student)).toEqual({
      appType: Student,
      status: PAIRED,
      id: 'c-2',
      temporaryId: 't-1',
      limitDate: new Date(2024, 0, 1, 22).getTime(),
      self: { isRequester: false, uid: 'me', name: '太郎' },
      partner: { isRequester: true, uid: 'you', name: '花子' },
      loaded: true,
    });
    expect(user().COUPLE_ID).toEqual({ student: 'c-2', society: null, couple: null });
  });

  it('drops what some modes have answered when the user is gone before the others have', () => {
    dispatch(CouplingActions.GetCouplingStateAction({ payload: { appType: [Student, Couple] } }));
    answer(Couple, info(PAIRED));
    dispatch(ResetStoreAction());
    // The answer for Couple had been held back for Student, and the reset discards it: neither a
    // success nor a deletion follows.
    expect(types).toEqual(['[Coupling] Get State', ResetStoreAction.type]);
  });

  it('announces once that the partner has accepted', () => {
    know(Couple, PENDING);
    know(Couple, PAIRED);
    know(Couple, PAIRED);
    // Only the step from PENDING to PAIRED counts; the third read finds PAIRED already known. The
    // name is that of the TO side, as the user made the invitation.
    expect(notices.openPairingCompleteModal).toHaveBeenCalledExactlyOnceWith('太郎');
    expect(setCouplingExperience).toHaveBeenCalledOnce();
  });

  it('ends an expired invitation only where the user is told of it', () => {
    know(Couple, PENDING);
    const expire = () => {
      dispatch(CouplingActions.GetCouplingStateAction({ payload: { appType: Couple } }));
      requests.get(Couple)!.error({ code: 'AP_0088E', msg: '' });
    };
    expire();
    // Couple is not the mode in use yet, so the failure is only recorded and the invitation stays.
    expect(coupling()?.status).toBe(PENDING);
    expect(errors().get).toEqual({ appType: Couple, code: 'AP_0088E', msg: '' });
    expect(notices.openCouplingExpiredModal).not.toHaveBeenCalled();

    dispatch(UpdateUserAppType({ payload: { appType: Couple, initFlg: true } }));
    expire();
    expect(coupling()?.status).toBe(UNPAIRED);
    expect(user().COUPLE_ID.couple).toBeNull();
    expect(notices.openCouplingExpiredModal).toHaveBeenCalledOnce();
    // Two reads and no change: the expired invitation is ended in the store without a further call
    // to the server.
    expect(sent).toEqual([{ COUPLE_ID: 'c-1' }, { COUPLE_ID: 'c-1' }]);
  });

  it('takes no answer that is older than what the user has done meanwhile', () => {
    know(Couple, PENDING);
    dispatch(
      CouplingActions.GetCouplingStateAction({ payload: { appType: Couple } }),
      CouplingActions.DeleteCouplingAction({ payload: { appType: Couple } }),
    );
    // The read went out first but answers last. Its PENDING would bring the deleted invitation
    // back if it were taken.
    answer('change', info(UNPAIRED));
    answer(Couple, info(PENDING));
    expect(coupling()).toEqual({ status: UNPAIRED });
    expect(user().COUPLE_ID.couple).toBeNull();
  });

  it('takes every answer but those that a later one has overtaken', () => {
    const ask = () => {
      dispatch(CouplingActions.GetCouplingStateAction({ payload: { appType: Couple } }));
      // Each question is handed back at once, because the next one takes its place under the same
      // name.
      return requests.get(Couple)!;
    };
    const [first, second, third] = [ask(), ask(), ask()];
    const tell = (question: typeof first, status: CouplingStatus) => {
      question.next(info(status));
      question.complete();
      return coupling()?.status;
    };
    // An early answer counts although later questions are open; after the third has answered, the
    // second is stale and PAIRED stays.
    expect(tell(first, PENDING)).toBe(PENDING);
    expect(tell(third, PAIRED)).toBe(PAIRED);
    expect(tell(second, PENDING)).toBe(PAIRED);
  });

  it('makes an invitation for the couple id that the server reserves', () => {
    dispatch(
      CouplingActions.RequestCouplingInitAction({ payload: { appType: Couple, name: 'はな' } }),
    );
    // This first answer reserves c-1; only then can the change go out, which carries that id
    // together with the nickname.
    answer(Couple, info(UNPAIRED, { FROM_NICK_NAME: '', TO_UUID: '', TO_NICK_NAME: '' }));
    answer('change', info(PENDING, { FROM_NICK_NAME: 'はな', TEMPORARY_COUPLE_ID: 't-2' }));
    expect(sent).toEqual([
      { UUID: 'me' },
      { COUPLE_ID: 'c-1', FROM_NICK_NAME: 'はな', CHK_MODE: '1', COUPLING_STATUS: '0' },
    ]);
    const invitation = store.selectSignal(CouplingSelectors.getTemporaryCoupling)();
    expect(invitation).toMatchObject({ temporaryId: 't-2', self: { name: 'はな' } });
    // Nothing was sent to the partner yet.
    expect(coupling()).toEqual({ status: UNPAIRED });
  });

  const wish = CouplingActions.RequestCouplingInitAction({
    payload: { appType: Couple, name: '' },
  });
  const read = CouplingActions.GetTemporaryCouplingStateAction({
    payload: { appType: Couple, coupleId: 't-2' },
  });
  // In the rows 'made' the reservation is answered first, so a change is under way when the next
  // action comes. In the row 'asked for' the reservation itself is still open.
  it.each([
    ['made', 'for a later wish', wish],
    ['made', "while a partner's is read", read],
    ['asked for', "while a partner's is read", read],
  ])('takes no invitation that was %s too late, %s', (state, _, next) => {
    dispatch(wish);
    const reservation = requests.get(Couple)!;
    if (state === 'made') answer(Couple, info(UNPAIRED));
    dispatch(next);
    reservation.next(info(UNPAIRED));
    requests.get('change')?.next(info(PENDING));
    expect(store.selectSignal(CouplingSelectors.getTemporaryCoupling)()).toBeUndefined();
  });

  it('accepts the invitation that was read by its link', () => {
    const payload = { appType: Couple, coupleId: 't-1' };
    dispatch(CouplingActions.GetTemporaryCouplingStateAction({ payload }));
    answer(Couple, info(PENDING, { FROM_UUID: 'you', TO_UUID: '' }));
    dispatch(
      CouplingActions.CompleteCouplingAction({ payload: { appType: Couple, name: '太郎' } }),
    );
    answer('change', info(PAIRED, { FROM_UUID: 'you', TO_UUID: 'me' }));
    // The couple id c-1 comes from the answer to the first read. With no earlier partner to leave,
    // the acceptance goes out directly, without a second look at the invitation.
    expect(sent).toEqual([
      { TEMPORARY_COUPLE_ID: 't-1' },
      {
        TO_UUID: 'me',
        TO_NICK_NAME: '太郎',
        COUPLE_ID: 'c-1',
        TEMPORARY_COUPLE_ID: 't-1',
        CHK_MODE: '2',
        COUPLING_STATUS: '1',
      },
    ]);
    expect(coupling()?.status).toBe(PAIRED);
    expect(user().COUPLE_ID.couple).toBe('c-1');
  });

  it('leaves the partner so far only for an invitation that is still open', () => {
    know(Couple, PAIRED, { COUPLE_ID: 'c-0' });
    const payload = { appType: Couple, coupleId: 't-1' };
    dispatch(CouplingActions.GetTemporaryCouplingStateAction({ payload }));
    answer(Couple, info(PENDING, { FROM_UUID: 'you', TO_UUID: '' }));
    const accept = () => {
      types.length = sent.length = 0;
      dispatch(
        CouplingActions.CompleteCouplingAction({ payload: { appType: Couple, name: '太郎' } }),
      );
      // The invitation is read again before the old pairing is touched, as it may have lapsed
      // since it was opened.
      expect(sent).toEqual([{ TEMPORARY_COUPLE_ID: 't-1' }]);
    };
    accept();
    fail(Couple);
    expect(errors().update?.code).toBe('E');
    // No ending of c-0 went out, so the failed read does not cost the user the present partner.
    expect(sent).toHaveLength(1);
    expect(coupling()?.id).toBe('c-0');

    accept();
    answer(Couple, info(PENDING, { FROM_UUID: 'you', TO_UUID: '' }));
    expect(sent[1]).toMatchObject({ COUPLE_ID: 'c-0', CHK_MODE: '3' });
    // The partner has just done so, too.
    fail('change');
    // The refused ending of c-0 does not stop the acceptance of c-1, which goes out next.
    expect(sent[2]).toMatchObject({ COUPLE_ID: 'c-1', CHK_MODE: '2' });
    answer('change', info(PAIRED, { FROM_UUID: 'you', TO_UUID: 'me' }));
    expect(coupling()?.id).toBe('c-1');
    // What was said to the last partner goes with that pairing.
    expect(types).toContain('[Coupling] Delete Success');
  });

  // After a refused acceptance the pairing is read by its couple id. With TO_UUID 'me' the
  // acceptance had reached the server and no error remains; with 'she' the mode stays unpaired and
  // the refusal is reported.
  it.each([
    ['an answer that got lost', info(PAIRED, { FROM_UUID: 'you', TO_UUID: 'me' }), PAIRED],
    ['somebody else who was faster', info(PAIRED, { FROM_UUID: 'you', TO_UUID: 'she' }), UNPAIRED],
  ])('knows after a refusal whether it comes from %s', (_, found, status) => {
    const payload = { appType: Couple, coupleId: 't-1' };
    dispatch(CouplingActions.GetTemporaryCouplingStateAction({ payload }));
    answer(Couple, info(PENDING, { FROM_UUID: 'you', TO_UUID: '' }));
    dispatch(
      CouplingActions.CompleteCouplingAction({ payload: { appType: Couple, name: '太郎' } }),
    );
    fail('change');
    expect(sent.at(-1)).toEqual({ COUPLE_ID: 'c-1' });
    answer(Couple, found);
    expect(coupling()?.status).toBe(status);
    expect(errors().update?.code).toBe(status === PAIRED ? undefined : 'E');
  });

  it.each([
    ['me', 'FROM_NICK_NAME'],
    ['you', 'TO_NICK_NAME'],
  ])('renames only the own side, in the order of the names', (FROM_UUID, side) => {
    // The rename names no side, so it has to come from the known pairing: 'me' as FROM_UUID leads
    // to FROM_NICK_NAME, 'you' to TO_NICK_NAME.
    know(Couple, PAIRED, { FROM_UUID });
    const rename = (name: string) =>
      dispatch(
        CouplingActions.UpdateCouplingAction({ payload: { appType: Couple, self: { name } } }),
      );
    rename('一');
    rename('二');
    // The second name waits for the first call to end, so an older name can't overwrite a newer
    // one on the server.
    expect(sent).toEqual([{ COUPLE_ID: 'c-1', CHK_MODE: '4', [side]: '一' }]);
    fail('change');
    expect(errors().update).toEqual({ appType: Couple, code: 'E', msg: '' });
    // A refused rename is recorded but doesn't hold up the next.
    expect(sent[1]).toEqual({ COUPLE_ID: 'c-1', CHK_MODE: '4', [side]: '二' });
  });

  it('ends every pairing of a user who deletes everything', () => {
    const ended = vi.fn();
    const endAll = () => TestBed.inject(PairingRequests).endAll().subscribe(ended);
    endAll();
    // With nothing to end it reports back at once, so a caller is not left waiting.
    expect(ended).toHaveBeenCalledOnce();
    know(Couple, PAIRED);
    // Known from the last run only.
    const COUPLE_ID = { ...user().COUPLE_ID, society: 'c-3' };
    dispatch(UpdateUserInfo({ payload: { user: { ...user(), COUPLE_ID } } }));
    endAll();
    // Both id fields carry the couple id, even for c-1, whose temporary id is t-1.
    const end = (id: string) => ({
      COUPLE_ID: id,
      TEMPORARY_COUPLE_ID: id,
      CHK_MODE: '3',
      COUPLING_STATUS: '9',
    });
    expect(sent).toEqual([end('c-3'), end('c-1')]);
    // Still the one call from the start: both endings are unanswered, so the second run has not
    // reported yet.
    expect(ended).toHaveBeenCalledOnce();
  });

  it('takes no answer for the user who has begun anew after a reset', () => {
    know(Couple, PAIRED);
    dispatch(
      CouplingActions.UpdateCouplingAction({ payload: { appType: Couple, self: { name: '花' } } }),
      UpdateUserInfo({ payload: { user: { ...createDefaultUser(), UUID: 'new' } } }),
    );
    // The rename was sent for 'me'. Taking its answer would write c-1 into the new user's record.
    answer('change', info(PAIRED));
    expect(user().COUPLE_ID.couple).toBeNull();
  });

  it('finds a pairing that only the server knows, and takes it back', () => {
    const payload = { appType: [Student, Couple], uuid: 'me' };
    dispatch(CouplingActions.GetUnknownCouplingAction({ payload }));
    answer('lost couple', 'c-9');
    fail('lost student');
    expect(coupling()?.unknownCouplingId).toBe('c-9');
    dispatch(CouplingActions.RetrieveUnknownCouplingAction({ payload: { appType: Couple } }));
    expect(user().COUPLE_ID.couple).toBe('c-9');
    expect(coupling()?.unknownCouplingId).toBeUndefined();
  });

  it('learns of the maintenance from the latest answer, and nothing from a failure', () => {
    const isClosed = store.selectSignal(CouplingSelectors.getMaintenanceMode);
    dispatch(CouplingActions.GetServiceStatusAction());
    // The status tells whether the service is open, the flag whether it is closed, so false
    // becomes true.
    answer('status', false);
    expect(isClosed()).toBe(true);
    dispatch(CouplingActions.GetServiceStatusAction());
    fail('status');
    expect(isClosed()).toBe(true);
    dispatch(CouplingActions.GetServiceStatusAction());
    answer('status', true);
    expect(isClosed()).toBe(false);
  });
});

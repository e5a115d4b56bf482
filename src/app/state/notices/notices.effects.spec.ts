/*
 * Runs the notice effects against the real reducers and selectors, with only the two remote
 * services mocked. Each test begins with the action of a starting mode, which makes the effects
 * fetch and store the notices. The mocks answer synchronously, so the state can be checked right
 * after a dispatch.
 */
import { TestBed } from '@angular/core/testing';
import { provideEffects } from '@ngrx/effects';
import { provideStore, Store } from '@ngrx/store';
import { of, throwError } from 'rxjs';
import { GetAppInfoService, SetAlreadyReadInfoService } from '@app/core/api/notices.service';
import { AppType } from '@app/core/model/app-type';
import type { UserRecord } from '@app/core/model/user';
import { UpdatedInitAppType } from '../app/app.actions';
import { AppReducer } from '../app/app.reducer';
import type { StartedUser } from '../app/user-start.service';
import { GetAppInfos, SetKivoraInfoRead } from './notices.actions';
import { KivoraInfoEffects } from './notices.effects';
import { InfoReducer } from './notices.reducer';
import { KivoraInfoSelectors } from './notices.selectors';

describe('KivoraInfoEffects', () => {
  const getAppInfo = vi.fn();
  const setAlreadyReadInfo = vi.fn();
  let store: Store;

  beforeEach(() => {
    // Calls counted in an earlier test would break the "exactly once" expectations.
    vi.clearAllMocks();
    TestBed.configureTestingModule({
      providers: [
        provideStore({ app: AppReducer, kivoraInfo: InfoReducer }),
        provideEffects(KivoraInfoEffects),
        { provide: GetAppInfoService, useValue: { getAppInfo } },
        { provide: SetAlreadyReadInfoService, useValue: { setAlreadyReadInfo } },
      ],
    });
    store = TestBed.inject(Store);
    // One public and two private notices are unread, which agrees with the count of 3; notice 8 is
    // the one already read.
    getAppInfo.mockReturnValue(
      of({
        unreadCount: 3,
        infoPublic: [{ infoId: '7', infoRead: false }],
        infoPrivate: [
          { infoId: '3', infoRead: false },
          { infoId: '8', infoRead: true },
          { infoId: '9', infoRead: false },
        ],
      }),
    );
    const user = { UUID: 'user' } as UserRecord;
    const payload = { user, appType: AppType.Couple } as StartedUser;
    // The mocks must have their answers by now, because this dispatch already leads to the first
    // fetch. Reducers see an action before effects do, so the effect finds the new mode in the
    // state.
    store.dispatch(UpdatedInitAppType({ payload }));
  });

  const read = (...infoId: string[]) =>
    store.dispatch(SetKivoraInfoRead({ payload: { uuid: 'user', infoId } }));
  const count = () => store.selectSignal(KivoraInfoSelectors.getAppInfoCnt)();

  it('marks only unread notices, public ones first, and asks for nothing when there are none', () => {
    // Confirms all three marks, so that the second call of `read` finds nothing unread.
    const MAIN = ['7', '3', '9'].map((INFO_ID) => ({ INFO_ID, ISSUCCESS: '1' }));
    setAlreadyReadInfo.mockReturnValue(of({ MAIN }));
    read('3', '7', '8', '9');
    read('3', '7');
    // The selector puts 7 before the private notices and the effect drops 8, which leaves '7,3,9'
    // whatever the order of the ids asked for. The second `read` adds no call.
    expect(setAlreadyReadInfo).toHaveBeenCalledExactlyOnceWith({ UID: 'user', INFO_ID: '7,3,9' });
  });

  it("fetches the user's notices from the mode that starts, and shows none after a failure", () => {
    expect(getAppInfo).toHaveBeenCalledExactlyOnceWith({ UID: 'user' }, AppType.Couple);
    expect(count()).toBe(3);
    // A refusal is a plain object rather than an `Error`, so the effect turns it into the error
    // action without calling the error handler.
    getAppInfo.mockReturnValue(throwError(() => ({ code: '', msg: '' })));
    store.dispatch(GetAppInfos({ payload: { uuid: 'user' } }));
    expect(count()).toBe(0);
  });
});

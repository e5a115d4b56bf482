/*
 * Checks which question about pairings goes to the store, and when. The real reducers run, while
 * the test records the actions that pass after the set-up and sends document events in place of
 * the phone's. One test covers moves, returns and connections, the other the repeat after a
 * failure.
 */
import { TestBed } from '@angular/core/testing';
import { provideStore, ScannedActionsSubject, Store } from '@ngrx/store';
import { createDefaultUser } from '@app/core/constants/app-types';
import { AppType } from '@app/core/model/app-type';
import type { UserRecord } from '@app/core/model/user';
import { UpdateUserAppType, UpdateUserInfo } from '@app/state/app/app.actions';
import { AppReducer } from '@app/state/app/app.reducer';
import {
  GetCouplingStateAction,
  GetCouplingStateErrorAction,
  GetCouplingStateSuccessAction,
  GetServiceStatusAction,
  SetMaintenanceModeAction,
} from '@app/state/coupling/coupling.actions';
import { CouplingReducer } from '@app/state/coupling/coupling.reducer';
import { CouplingRefreshService } from './coupling-refresh.service';

describe('CouplingRefreshService', () => {
  const couples = { student: 'a', society: null, couple: 'b' };
  // Society has no id in couples, so only the other two modes are asked for.
  const getState = GetCouplingStateAction({ payload: { appType: ['student', 'couple'] } });

  const start = (COUPLE_ID: UserRecord['COUPLE_ID'], maintenanceMode = false) => {
    TestBed.configureTestingModule({
      providers: [provideStore({ app: AppReducer, coupling: CouplingReducer })],
    });
    const store = TestBed.inject(Store);
    const user = { ...createDefaultUser(), UUID: 'user', COUPLE_ID };
    store.dispatch(UpdateUserInfo({ payload: { user } }));
    store.dispatch(SetMaintenanceModeAction({ payload: { maintenanceMode } }));
    const asked: object[] = [];
    // Subscribed after the set-up, so the record begins without its two actions.
    TestBed.inject(ScannedActionsSubject).subscribe((action) => asked.push(action));
    const refresh = TestBed.inject(CouplingRefreshService);
    refresh.start();
    return { store, asked, refresh };
  };

  it.each<[string, UserRecord['COUPLE_ID'], boolean, object]>([
    ['pairings', couples, false, getState],
    ['the end of maintenance', couples, true, GetServiceStatusAction()],
    ['the service, unpaired', createDefaultUser().COUPLE_ID, false, GetServiceStatusAction()],
  ])('asks for %s at each move, return and connection', (_, COUPLE_ID, maintenanceMode, ask) => {
    const { asked, refresh } = start(COUPLE_ID, maintenanceMode);
    const signal = (name: string) => document.dispatchEvent(new Event(name));
    signal('resume');
    // The service combines its sources, and without a first navigation there is nothing to combine
    // yet.
    expect(asked).toEqual([]);
    refresh.navigated();
    signal('pause');
    signal('resume');
    signal('resume');
    signal('offline');
    signal('online');
    // One for the move, one for each of the two resumes and one for coming online; pause and
    // offline ask for nothing.
    expect(asked).toEqual([ask, ask, ask, ask]);
  });

  it('asks again after a failure, until it knows the pairing of the mode in use', () => {
    vi.useFakeTimers();
    const { store, asked, refresh } = start(couples);
    // The retry looks at the mode in use, so it has to be one that couples has an id for.
    store.dispatch(UpdateUserAppType({ payload: { appType: AppType.Couple, initFlg: false } }));
    refresh.navigated();
    const fail = () => {
      asked.length = 0;
      const payload = { appType: AppType.Couple, code: '', msg: '' };
      store.dispatch(GetCouplingStateErrorAction({ payload }));
      // Matches the service's debounce of 30 seconds; a shorter step would end before the retry.
      vi.advanceTimersByTime(30_000);
      // Leaves out the error action itself, which is recorded first.
      return asked.slice(1);
    };
    expect(fail()).toEqual([getState]);
    const payload = { appType: AppType.Couple, id: 'b' } as const;
    store.dispatch(GetCouplingStateSuccessAction({ payload }));
    // The pairing of this mode is now known, so a further failure starts no new question.
    expect(fail()).toEqual([]);
    vi.useRealTimers();
  });
});

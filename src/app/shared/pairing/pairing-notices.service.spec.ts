/*
 * Follows a pairing from the store to the notice that announces it. Actions go through the real
 * reducers and selectors, and the service's subscription reacts to them; the modal service is a
 * mock whose calls are counted. The subscription starts before each test with a couple id in
 * place.
 */
import { TestBed } from '@angular/core/testing';
import { provideStore, Store } from '@ngrx/store';
import { createDefaultUser } from '@app/core/constants/app-types';
import { AppType } from '@app/core/model/app-type';
import { CouplingStatus } from '@app/core/model/coupling';
import { UpdateUserInfo } from '@app/state/app/app.actions';
import { AppReducer } from '@app/state/app/app.reducer';
import { GetCouplingStateSuccessAction } from '@app/state/coupling/coupling.actions';
import { CouplingReducer } from '@app/state/coupling/coupling.reducer';
import { ModalService } from '../ui/dialog/modal.service';
import { PairingNoticesService } from './pairing-notices.service';

describe('PairingNoticesService', () => {
  const appType = AppType.Couple;
  const open = vi.fn();

  const setCoupleId = (couple: string | null) => {
    const user = createDefaultUser();
    const COUPLE_ID = { ...user.COUPLE_ID, couple };
    TestBed.inject(Store).dispatch(UpdateUserInfo({ payload: { user: { ...user, COUPLE_ID } } }));
  };
  const read = (status: CouplingStatus) =>
    TestBed.inject(Store).dispatch(
      GetCouplingStateSuccessAction({
        payload: { appType, id: 'c-1', status, partner: { name: '<b>花' } },
      }),
    );

  beforeEach(() => {
    // The mock is shared by the tests, so calls from an earlier one would be counted too.
    open.mockReset();
    TestBed.configureTestingModule({
      providers: [
        provideStore({ app: AppReducer, coupling: CouplingReducer }),
        { provide: ModalService, useValue: { open } },
      ],
    });
    // Must come before announcePairing, which stops watching at once when the user has no couple
    // id.
    setCoupleId('c-1');
    TestBed.inject(PairingNoticesService).announcePairing(appType);
  });

  it('announces a pairing when the server has confirmed it, and once', () => {
    read(CouplingStatus.PENDING);
    expect(open).not.toHaveBeenCalled();
    read(CouplingStatus.PAIRED);
    // The first confirmation has ended the subscription, so the repeated one finds nobody
    // listening.
    read(CouplingStatus.PAIRED);
    expect(open).toHaveBeenCalledOnce();
    // The modal takes its content as markup, so the brackets in the partner's name have to arrive
    // escaped.
    expect(open.mock.lastCall?.[1].data.content).toBe('&lt;b&gt;花さんとペアリングしました！');
  });

  it('announces nothing when the pairing turned out to be over, not even a later one', () => {
    // Losing the id ends the watch without an error and without a notice. The new id doesn't start
    // it again, so the confirmation that follows goes unheard.
    setCoupleId(null);
    setCoupleId('c-2');
    read(CouplingStatus.PAIRED);
    expect(open).not.toHaveBeenCalled();
  });
});

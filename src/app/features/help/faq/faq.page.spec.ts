/*
 * Runs the FAQ page against a mock store and checks how it treats a lost pairing: when it asks the
 * server, which buttons can be pressed, and what a press does. Navigation and dialogs are replaced
 * by mocks, and the tests drive the page by setting new store states and clicking the real
 * buttons.
 */
import { TestBed } from '@angular/core/testing';
import { MockStore, provideMockStore } from '@ngrx/store/testing';
import { Subject } from 'rxjs';
import { createDefaultUser } from '@app/core/constants/app-types';
import { type AppMode, AppType } from '@app/core/model/app-type';
import { type CouplingState, CouplingStatus } from '@app/core/model/coupling';
import { PageParams } from '@app/navigation/page-params';
import { PageStack } from '@app/navigation/page-stack.component';
import { ModalService } from '@app/shared/ui/dialog/modal.service';
import { FaqComponent } from './faq.page';

describe('FaqComponent', () => {
  const { Student, Society, Couple } = AppType;
  const { UNPAIRED, PENDING } = CouplingStatus;
  // Emitting on this subject plays the user confirming the dialog, at the moment the test chooses.
  const confirmed = new Subject<void>();
  const open = vi.fn(() => ({ afterConfirmed: confirmed }));
  const pushPage = vi.fn();

  // Builds the part of the store that the page reads, for one mode. By default the mode is
  // unpaired and the couple id is empty, which the page takes as having no pairing; fields in
  // coupling override the status.
  const stateOf = (appType: AppMode, coupling: CouplingState = {}, coupleId = '') => ({
    app: {
      appType,
      user: { ...createDefaultUser(), UUID: 'me', COUPLE_ID: { [appType]: coupleId } },
    },
    coupling: { couplings: { [appType]: { status: UNPAIRED, ...coupling } } },
  });

  const show = (state: object) => {
    TestBed.configureTestingModule({
      providers: [
        provideMockStore({ initialState: state }),
        { provide: PageStack, useValue: { pages: [{}], topPage: {}, pushPage } },
        { provide: PageParams, useValue: { data: {} } },
        { provide: ModalService, useValue: { open } },
      ],
    });
    const store = TestBed.inject(MockStore);
    // The spy is set before the page is created, so a dispatch during its construction would be
    // counted as well.
    const dispatch = vi.spyOn(store, 'dispatch');
    const fixture = TestBed.createComponent(FaqComponent);
    fixture.detectChanges();
    const element: HTMLElement = fixture.nativeElement;
    // Taken once after the first rendering. Later store changes reach the click handlers all the
    // same, since these read signals at the time of the click.
    const buttons = [...element.querySelectorAll<HTMLIonButtonElement>('.answer ion-button')];
    return { page: fixture.componentInstance, element, store, dispatch, buttons };
  };

  it('asks for a lost pairing at each showing, and without one in the mode waits for another', () => {
    const { page, dispatch, store } = show(stateOf(Couple));
    page.onResume();
    page.onResume();
    const question = {
      type: '[Coupling] Get Unknown Coupling',
      payload: { appType: Couple, uuid: 'me' },
    };
    expect(dispatch.mock.calls).toEqual([[question], [question]]);

    // The third showing finds a mode without pairing and stays waiting. Couple with the id c-1 has
    // its pairing, so the count remains 2; Student without an id is the first match and makes it
    // 3.
    store.setState(stateOf(Society));
    page.onResume();
    store.setState(stateOf(Couple, {}, 'c-1'));
    expect(dispatch).toHaveBeenCalledTimes(2);
    store.setState(stateOf(Student));
    expect(dispatch).toHaveBeenCalledTimes(3);
  });

  // The expected values follow the order of the buttons on the page, Student before Couple. Only
  // the button of the mode in use can be pressed, and only while that mode is unpaired.
  it.each([
    [Student, UNPAIRED, [false, true]],
    [Couple, UNPAIRED, [true, false]],
    [Couple, PENDING, [true, true]],
    [Society, UNPAIRED, [true, true]],
  ])('in mode %s with status %s the buttons are disabled: %j', (appType, status, disabled) => {
    const { buttons } = show(stateOf(appType, { status }));
    expect(buttons.map((button) => button.disabled)).toEqual(disabled);
  });

  it('brings back the pairing that the server knows, or else offers a new invitation', () => {
    const { buttons, dispatch, store } = show(stateOf(Couple, { unknownCouplingId: 'lost' }));
    buttons[1].click();
    expect(dispatch).toHaveBeenCalledExactlyOnceWith({
      type: '[Coupling] Retrieve Unknown Coupling',
      payload: { appType: Couple },
    });
    expect(open).not.toHaveBeenCalled();

    // The same mode without an unknown pairing: the same button now opens the dialog, and the
    // invitation page follows once that is confirmed.
    store.setState(stateOf(Couple));
    buttons[1].click();
    expect(open).toHaveBeenCalledOnce();
    confirmed.next();
    expect(pushPage).toHaveBeenCalledExactlyOnceWith('CouplingTopComponent', expect.anything());
  });
});

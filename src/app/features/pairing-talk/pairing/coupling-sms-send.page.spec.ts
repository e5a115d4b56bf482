/*
 * Plays the invitation by message from the filled form to the phone's answer, with a mocked phone
 * and a store that is fed by hand. fillIn brings the page to the point where it waits for the
 * server; each test then dispatches the answer it needs and looks at the message, the dialogs and
 * the status in the store. The sendSms mock is shared by the tests, so those that check for no
 * call or wait for a new one clear it first.
 */
import type { Provider } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { DEVICE, device } from '@app/core/device/device';
import { OsUtilService } from '@app/core/device/os-util.service';
import { AppType } from '@app/core/model/app-type';
import { CouplingStatus } from '@app/core/model/coupling';
import { PageStack } from '@app/navigation/page-stack.component';
import {
  GetCouplingStateErrorAction,
  GetTemporaryCouplingStateAction,
  GetTemporaryCouplingStateSuccessAction,
} from '@app/state/coupling/coupling.actions';
import { CouplingSelectors } from '@app/state/coupling/coupling.selectors';
import { dispatch } from '@app/state/requests.fixture';
import { CouplingSmsSendComponent } from './coupling-sms-send.page';
import { dialogs, provideForPairing, pushPage, type } from './pairing-pages.fixture';

const appType = AppType.Couple;
const sendSms = vi.fn<(number: string, message: string) => Promise<void>>();
/**
 * Reads the store anew at each call, so a test can compare the status at different moments.
 */
const status = () =>
  TestBed.inject(Store).selectSignal(CouplingSelectors.getCouplingStatus({ appType }))();

/**
 * The page takes an invitation as made once it has an id, while temporaryId is what ends up in the
 * link.
 */
const invitation = { appType, id: 'c-1', temporaryId: 't-1', limitDate: 0, self: { name: '花子' } };

/**
 * Leaves the page waiting for the server: the request is out, but no answer is in the store.
 * Providers of the caller come last, since Angular takes the last one for a token.
 */
const fillIn = async (...providers: Provider[]) => {
  provideForPairing(
    {},
    { provide: DEVICE, useValue: { ...device, sharing: { sendSms } } },
    { provide: OsUtilService, useValue: { isIos: () => true } },
    ...providers,
  );
  const page = TestBed.createComponent(CouplingSmsSendComponent);
  page.detectChanges();
  // Elements come in document order, so the first button opens the contacts and the second sends.
  const [contacts, send] = page.nativeElement.querySelectorAll(
    'ion-content ion-button, .strap ion-button',
  );
  contacts.click();
  // The page asks for the permission asynchronously before it opens the phone book.
  await vi.waitFor(() => expect(pushPage).toHaveBeenCalled());
  // Stands in for the tap in the phone book. The number is given in its international form to show
  // that the page turns it into 09012345678.
  pushPage.mock.lastCall![1].data.pick({ name: '太郎', number: '+81 90-1234-5678' });
  type(page, '花子');
  send.click();
};

it.each([
  [true, 'SMSの送信が完了しました。'],
  [false, 'SMSの送信が失敗しました。'],
])('keeps the invitation first, and tells whether it was sent: %s', async (isSent, text) => {
  await fillIn();
  let before: CouplingStatus | undefined;
  // Runs at the moment the message is handed over, so `before` holds the status from before the
  // phone has answered.
  sendSms.mockImplementation(() => {
    before = status();
    return isSent ? Promise.resolve() : Promise.reject(new Error());
  });
  dispatch(GetTemporaryCouplingStateSuccessAction({ payload: invitation }));
  await vi.waitFor(() => expect(dialogs.map((dialog) => dialog.text)).toEqual([text]));
  expect(sendSms).toHaveBeenLastCalledWith('09012345678', expect.stringContaining('=t-1\n'));
  expect(before).toBe(CouplingStatus.PENDING);
});

it('closes no other page when the user has left it before the phone answers', async () => {
  // `own` is on top while the page is created, and the page remembers it as its own element.
  const [below, own] = [{}, {}];
  const stack = {
    pushPage,
    popPage: vi.fn().mockResolvedValue(true),
    removePage: vi.fn(),
    pages: [{}, below, own],
    topPage: own,
    whenFree: vi.fn(),
  };
  await fillIn(
    { provide: OsUtilService, useValue: { isIos: () => false } },
    { provide: PageStack, useValue: stack },
  );
  // The promise's executor runs at once, so comeBack is set before the page can call sendSms.
  let comeBack!: () => void;
  sendSms.mockClear().mockReturnValue(new Promise((resolve) => (comeBack = resolve)));
  dispatch(GetTemporaryCouplingStateSuccessAction({ payload: invitation }));
  await vi.waitFor(() => expect(sendSms).toHaveBeenCalled());
  // The user has gone back: `own` is off the stack, and a plain pop would now close `below`.
  Object.assign(stack, { pages: [{}, below], topPage: below });
  comeBack();
  // A timer fires after the pending promise callbacks, so a wrong pop would have happened by then.
  await new Promise((resolve) => setTimeout(resolve));
  expect(stack.popPage).not.toHaveBeenCalled();
});

it('sends nothing without an invitation of this mode', async () => {
  sendSms.mockClear();
  await fillIn();
  const fail = (mode: AppType) =>
    dispatch(GetCouplingStateErrorAction({ payload: { appType: mode, code: '', msg: '' } }));
  // An error of another mode must not end the wait; only the one of the page's own mode brings up
  // the dialog.
  fail(AppType.Student);
  expect(dialogs).toEqual([]);
  fail(appType);
  expect(dialogs.map(({ text }) => text)).toEqual(['SMSの送信が失敗しました。']);
  expect(sendSms).not.toHaveBeenCalled();
  expect(status()).toBe(CouplingStatus.UNPAIRED);
});

it("takes no partner's invitation, opened meanwhile, for the own one", async () => {
  sendSms.mockClear();
  await fillIn();
  // The first action says that a partner's invitation is being read, which ends the page's wait.
  // The second then fills the store without anyone sending it.
  dispatch(
    GetTemporaryCouplingStateAction({ payload: { appType, coupleId: 't-1' } }),
    GetTemporaryCouplingStateSuccessAction({ payload: invitation }),
  );
  await new Promise((resolve) => setTimeout(resolve));
  expect(sendSms).not.toHaveBeenCalled();
  expect(status()).toBe(CouplingStatus.UNPAIRED);
});

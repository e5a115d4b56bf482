/*
 * Runs the invitation page against the store: each test puts an own pairing in place or leaves it
 * out, opens the page, dispatches the server's answers and checks which dialogs and pages follow.
 * The order of these steps is what is tested, since the page has to cope with answers that come
 * before, after or instead of the expected ones.
 */
import { TestBed } from '@angular/core/testing';
import { ScannedActionsSubject } from '@ngrx/store';
import { AppType } from '@app/core/model/app-type';
import { CouplingStatus } from '@app/core/model/coupling';
import { PairingNoticesService } from '@app/shared/pairing/pairing-notices.service';
import * as CouplingActions from '@app/state/coupling/coupling.actions';
import { dispatch } from '@app/state/requests.fixture';
import { CouplingPermitComponent } from './coupling-permit.page';
import { dialogs, haveCoupleId, provideForPairing, pushPage, type } from './pairing-pages.fixture';

const appType = AppType.Couple;
const invitation = { appType, id: 'c-1', temporaryId: 't-1', partner: { name: '花子' } };
const fail = (code: string, mode: AppType = appType) =>
  CouplingActions.GetCouplingStateErrorAction({ payload: { appType: mode, code, msg: '' } });
const read = () => CouplingActions.GetTemporaryCouplingStateSuccessAction({ payload: invitation });
const open = () => TestBed.createComponent(CouplingPermitComponent);

beforeEach(() => provideForPairing({ coupleId: 't-1', appType }));

it("opens a valid invitation whatever another mode's has come to", () => {
  dispatch(fail('AP_0088E', AppType.Student));
  open();
  // The student mode fails once before the page opens and once while it waits. Neither may end the
  // wait of the couple's page.
  dispatch(fail('AP_0088E', AppType.Student));
  expect(dialogs).toEqual([]);
  dispatch(read());
  expect(dialogs.map(({ text }) => text)).toEqual(['花子']);
});

it('closes the notice that an own invitation has run out, whenever that turns out', () => {
  haveCoupleId('c-0');
  const closed = vi.fn();
  const notices = TestBed.inject(PairingNoticesService);
  notices.openCouplingExpiredModal().afterClosed.subscribe(closed);
  open();
  expect(closed).not.toHaveBeenCalled();
  haveCoupleId('');
  expect(closed).toHaveBeenCalledOnce();
});

it('takes an invitation after all when the own one turns out to have run out', () => {
  // The own temporary id t-0 differs from the link's t-1, so this is a pending invitation to
  // somebody else and not the user's own link.
  const payload = { appType, id: 'c-0', temporaryId: 't-0', status: CouplingStatus.PENDING };
  dispatch(CouplingActions.GetCouplingStateSuccessAction({ payload }));
  open();
  dispatch(read());
  expect(dialogs.at(-1)?.text).toContain('ペアリング申請中');
  // The notice is closed by the page itself here. That must lead to the question for consent and
  // not, as a user's closing would, to My Page.
  dispatch(CouplingActions.DeleteCouplingSuccessAction({ payload: { appType } }));
  expect(dialogs.at(-1)?.text).toBe('花子');
  expect(pushPage).not.toHaveBeenCalled();
});

it('ends no pairing before the user has accepted the next one', () => {
  const payload = { appType, id: 'c-0', status: CouplingStatus.PAIRED, partner: { name: '次郎' } };
  dispatch(CouplingActions.GetCouplingStateSuccessAction({ payload }));
  open();
  dispatch(read());
  const asked = vi.fn();
  // Subscribed after the reading, so that just the actions caused by the confirmation are counted.
  TestBed.inject(ScannedActionsSubject).subscribe(asked);
  dialogs.at(-1)!.ref.confirm();
  expect(asked).not.toHaveBeenCalled();
});

const refuse = (code: string) =>
  CouplingActions.UpdateCouplingErrorAction({ payload: { appType, code, msg: '' } });
/**
 * Returns the tap on the button instead of tapping, so a test can tap repeatedly or dispatch
 * something in between.
 */
const fillIn = () => {
  const page = open();
  dispatch(read());
  type(page, ' 太郎 ');
  return () => page.nativeElement.querySelector('.strap ion-button').click();
};

it.each([
  ['AP_0088E', '招待URLの有効期限が過ぎたため'],
  ['AP_0089E', '使用済みURLです。'],
])('tells of an invitation that has ended while the name was typed: %s', (code, text) => {
  fillIn()();
  dispatch(refuse(code));
  expect(dialogs.at(-1)?.text).toContain(text);
  // The page leaves the notice of expiry on cancel and that of a used link on close. Doing both
  // serves both rows, and the page must still be pushed just once.
  dialogs.at(-1)!.ref.cancel();
  dialogs.at(-1)!.ref.close();
  expect(pushPage).toHaveBeenCalledExactlyOnceWith('MyPageComponent', expect.anything());
});

it.each([
  ['is their own, taken up', 'c-1', [], 'CouplingTopComponent'],
  ['is used', '', ['使用済みURLです。'], 'MyPageComponent'],
])(
  'finds out whether a pairing %s, when the app ended before it knew',
  async (_, couplingId, texts, page) => {
    open();
    dispatch(fail('AP_0089E'));
    // A used link opens no notice yet: the page first asks whether the user's own device has taken
    // it up.
    expect(dialogs).toEqual([]);
    const payload = { appType, couplingId };
    dispatch(CouplingActions.GetUnknownCouplingSuccessAction({ payload }));
    // The page awaits that answer in an async method, so its dialogs come some microtasks after
    // the dispatch.
    await vi.waitFor(() => expect(dialogs.map(({ text }) => text)).toEqual(texts));
    dialogs[0]?.ref.close();
    await vi.waitFor(() =>
      expect(pushPage).toHaveBeenCalledExactlyOnceWith(page, expect.anything()),
    );
  },
);

it('accepts once after a double tap, and reports the pairing also when an earlier try has failed', () => {
  const complete = fillIn();
  complete();
  // An empty code matches no notice, so the page stays open for another try while the failure
  // remains in the store. The second try must not take that old failure for its own answer.
  dispatch(refuse(''));
  const accepted = vi.fn();
  TestBed.inject(ScannedActionsSubject).subscribe(accepted);
  complete();
  complete();
  expect(accepted).toHaveBeenCalledOnce();
  // The success carries the invitation's id c-1, by which the page recognises the pairing as the
  // accepted one.
  const payload = { ...invitation, status: CouplingStatus.PAIRED };
  dispatch(CouplingActions.UpdateCouplingSuccessAction({ payload }));
  expect(dialogs.at(-1)?.text).toBe('花子さんとペアリングしました！');
  dialogs.at(-1)!.ref.close();
  expect(pushPage).toHaveBeenLastCalledWith('CouplingTopComponent', {
    animation: 'slide',
    data: { appType },
  });
});

it.each([
  [
    'in the maintenance',
    1,
    () => CouplingActions.SetMaintenanceModeAction({ payload: { maintenanceMode: true } }),
  ],
  ['without an answer', 0, () => fail('')],
])('leads home %s, when the own pairing is not known', (_, notices, end) => {
  // An own couple id without a loaded pairing keeps the page waiting after the invitation is read.
  // Maintenance then ends the wait with one notice, a failure without a code with none.
  haveCoupleId('c-0');
  open();
  dispatch(read());
  expect(pushPage).not.toHaveBeenCalled();
  dispatch(end());
  expect(dialogs).toHaveLength(notices);
  dialogs[0]?.ref.confirm();
  expect(pushPage).toHaveBeenCalledExactlyOnceWith('MyPageComponent', expect.anything());
});

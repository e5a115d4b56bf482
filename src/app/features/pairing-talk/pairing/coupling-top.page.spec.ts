/*
 * Checks that the pairing page offers and ends only what really holds at that moment. The tests
 * set the status in the store, click through the rendered page and its dialogs, and compare the
 * types of the actions dispatched. The server's answer to a status request is held back until a
 * test gives it, so things can happen in between.
 */
import { TestBed } from '@angular/core/testing';
import { ScannedActionsSubject } from '@ngrx/store';
import { AppType } from '@app/core/model/app-type';
import { CouplingStatus } from '@app/core/model/coupling';
import * as CouplingActions from '@app/state/coupling/coupling.actions';
import { PairingRequests } from '@app/state/coupling/pairing-requests';
import { answer, dispatch, fail, request } from '@app/state/requests.fixture';
import { CouplingTopComponent } from './coupling-top.page';
import { dialogs, haveCoupleId, provideForPairing } from './pairing-pages.fixture';

const appType = AppType.Couple;
/**
 * Puts a status into the store as if the server had just reported it.
 */
const know = (status: CouplingStatus) =>
  dispatch(
    CouplingActions.GetCouplingStateSuccessAction({ payload: { appType, id: 'c-1', status } }),
  );
const open = () => {
  const page = TestBed.createComponent(CouplingTopComponent);
  const element: HTMLElement = page.nativeElement;
  const types: string[] = [];
  // Subscribed after the page is created, so the list holds only what is dispatched from here on.
  TestBed.inject(ScannedActionsSubject).subscribe(({ type }) => types.push(type));
  const read = () => {
    page.detectChanges();
    return element.textContent;
  };
  return { page, element, types, read };
};

// The request stays open until answer('state') or fail('state') settles it.
beforeEach(() =>
  provideForPairing({}, { provide: PairingRequests, useValue: { read: () => request('state') } }),
);

it('invites nobody to pair whose pairing is not known yet', () => {
  // An id without a status: the page knows of a pairing but not how it stands.
  haveCoupleId('c-1');
  const { element, types, read } = open();
  expect(read()).not.toContain('招待');
  dispatch(
    CouplingActions.GetCouplingStateErrorAction({ payload: { appType, code: '', msg: '' } }),
  );
  expect(read()).toContain('読み込めませんでした');
  element.querySelector<HTMLElement>('failed-state ion-button')!.click();
  expect(types.at(-1)).toBe('[Coupling] Get State');
  know(CouplingStatus.PAIRED);
  expect(read()).toContain('ペアリング機能を解除する');
});

it('ends no pairing that has taken the place of the invitation meanwhile', () => {
  know(CouplingStatus.PENDING);
  const { element, types, read } = open();
  read();
  const end = () => {
    element.querySelector<HTMLElement>('.end')!.click();
    return dialogs.at(-1)!.ref;
  };
  const question = end();
  // The partner accepts while the question about the invitation is still open, so its confirmation
  // must do nothing. The next question is about the pairing itself and may end it.
  know(CouplingStatus.PAIRED);
  question.confirm();
  expect(types).not.toContain('[Coupling] Delete');
  end().confirm();
  expect(types).toContain('[Coupling] Delete');
});

// In each row the store says PENDING; the status is what the server answers, and null makes the
// request fail. Only a confirmed PENDING leads to the deletion.
it.each([
  ['an invitation that is still open', CouplingStatus.PENDING, '[Coupling] Delete'],
  ['nothing that was accepted a moment ago', CouplingStatus.PAIRED, '[Coupling] Get State'],
  ['nothing without an answer', null, '[Coupling] Get State'],
])('cancels %s, also when the page has been left', (_, status, next) => {
  know(CouplingStatus.PENDING);
  const { page, element, types, read } = open();
  read();
  element.querySelector<HTMLElement>('.end')!.click();
  dialogs.at(-1)!.ref.confirm();
  // Nothing is dispatched before the server has answered.
  expect(types).toEqual([]);
  page.destroy();
  if (status) answer('state', { payload: { status } });
  else fail('state');
  expect(types).toEqual([next]);
});

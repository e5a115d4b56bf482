/*
 * Drives `ModalService` with real alert and confirm dialogs in the document, and checks the order
 * of their answers, how they are dismissed, where the focus goes and when an equal dialog is
 * reused. The `open` helper writes what each `ModalRef` reports into `answers`, which the tests
 * compare as a list. The table at the end covers `deepEqual`, on which the reuse rests.
 */
import { NgZone, type Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { type AlertData, ModalAlertComponent } from './alert.modal';
import { ModalConfirmComponent } from './confirm.modal';
import { deepEqual } from './deep-equal';
import { escapeMarkup } from './escape-markup';
import { ModalService } from './modal.service';
import type { ModalConfig } from './modal-config';

describe('ModalService', () => {
  let service: ModalService;
  const answers: string[] = [];

  const open = (
    type: Type<ModalAlertComponent | ModalConfirmComponent>,
    config: Partial<ModalConfig<AlertData>>,
  ) => {
    const ref = service.open(type, { data: {}, ...config });
    ref.afterConfirmed.subscribe(() => answers.push('confirm'));
    ref.afterCanceled.subscribe(() => answers.push('cancel'));
    ref.afterClosed.subscribe(() => answers.push('close'));
    return ref;
  };
  const dialogs = () => document.querySelectorAll('app-dialog');
  const buttons = () => [...document.querySelectorAll<HTMLElement>('app-dialog ion-button')];
  const tapMask = () => document.querySelector<HTMLElement>('app-dialog .mask')!.click();

  beforeEach(() => {
    service = TestBed.inject(ModalService);
    answers.length = 0;
  });

  // The tests count dialogs in the whole document, so one left open here could be counted by the
  // next test.
  afterEach(() =>
    document.querySelectorAll('modal-alert, modal-confirm').forEach((m) => m.remove()),
  );

  it('answers before the dialog has hidden, and then closes', async () => {
    open(ModalConfirmComponent, { data: { title: 'はい？' } });
    buttons()[1].click();
    await vi.waitFor(() => expect(answers).toEqual(['confirm', 'close']));
    expect(dialogs()).toHaveLength(0);
  });

  it('only closes a dialog that is dismissed, and keeps one that must be answered', async () => {
    const ref = open(ModalConfirmComponent, { data: {} });
    tapMask();
    service.dismissAll();
    expect(dialogs()).toHaveLength(1);
    // Closing through the ref involves no fade: the service removes the dialog within this call,
    // so the next line needs no wait.
    ref.close();
    expect(dialogs()).toHaveLength(0);

    // Drops the 'close' that the first dialog has just reported.
    answers.length = 0;
    open(ModalConfirmComponent, { cancelable: true });
    tapMask();
    await vi.waitFor(() => expect(answers).toEqual(['close']));
    open(ModalConfirmComponent, { data: {}, cancelable: true });
    // Being dismissed counts as neither answer: the list gains a second 'close' and no 'cancel'.
    service.dismissAll();
    await vi.waitFor(() => expect(answers).toEqual(['close', 'close']));
  });

  it('gives the Escape key to the dialog on top', async () => {
    const escape = () => document.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape' }));
    open(ModalAlertComponent, { cancelable: true });
    open(ModalConfirmComponent, { cancelable: true });
    escape();
    // Only one 'close' may arrive, from the confirm dialog opened last; the alert below it needs
    // an Escape of its own.
    await vi.waitFor(() => expect(answers).toEqual(['close']));
    expect(document.querySelector('modal-alert')).not.toBeNull();
    escape();
    await vi.waitFor(() => expect(dialogs()).toHaveLength(0));
  });

  it("answers the phone's back key where the screen is redrawn afterwards", async () => {
    const isInZone = vi.fn(() => NgZone.isInAngularZone());
    open(ModalAlertComponent, { data: {}, cancelable: true }).afterClosed.subscribe(isInZone);
    const register = vi.fn();
    document.dispatchEvent(new CustomEvent('ionBackButton', { detail: { register } }));
    // Ionic's event hands out `register(priority, handler)`, so the second argument of the last
    // call is the handler. It's run here from outside Angular's zone, yet `afterClosed` must emit
    // inside it.
    register.mock.lastCall![1]();
    await vi.waitFor(() => expect(isInZone).toHaveReturnedWith(true));
  });

  it('takes the focus, and gives it back to the button that opened the dialog', async () => {
    const opener = document.body.appendChild(document.createElement('button'));
    opener.focus();
    open(ModalConfirmComponent, { data: { title: '削除しますか？' } });
    expect(document.activeElement?.role).toBe('dialog');
    expect(document.activeElement?.ariaLabel).toBe('削除しますか？');
    buttons()[0].click();
    await vi.waitFor(() => expect(dialogs()).toHaveLength(0));
    expect(document.activeElement).toBe(opener);

    // An opener that is gone by then leaves the focus to the page.
    const page = document.body.appendChild(document.createElement('div'));
    page.className = 'ion-page';
    page.innerHTML = '<h1>プラン</h1>';
    open(ModalAlertComponent, { data: {} });
    opener.remove();
    buttons()[0].click();
    // The opener had the focus when the alert opened but has left the document, so the heading of
    // the page takes it, already at the click.
    expect(document.activeElement?.textContent).toBe('プラン');
    page.remove();
  });

  it('shows an equal dialog once, and again after it has closed', () => {
    // A new object for each call, so that a match can come only from equal content, not from
    // identity.
    const config = () => ({ data: { content: 'コピーしました' } });
    const first = open(ModalAlertComponent, config());
    expect(open(ModalAlertComponent, config())).toBe(first);
    expect(open(ModalAlertComponent, { data: { content: '別' } })).not.toBe(first);
    expect(dialogs()).toHaveLength(2);
    first.close();
    const second = open(ModalAlertComponent, config());
    expect(second).not.toBe(first);
    // One that fades already is no answer, such as to a failure that comes again at once.
    buttons().at(-1)!.click();
    // The click has set the second dialog fading. It may still be in the document, but `isLeaving`
    // rules it out as a match.
    expect(open(ModalAlertComponent, config())).not.toBe(second);
  });

  it('shows a nickname with a tag letter by letter', () => {
    const nickname = '<img src=x onerror=alert(1)> & "太郎"';
    open(ModalAlertComponent, { data: { content: `${escapeMarkup(nickname)}<br />さん` } });
    const content = document.querySelector('.dialog__content')!;
    // The escaped tag comes back as plain text, while the `<br />` outside the escaping stays
    // markup and adds nothing to the text.
    expect(content.textContent).toBe(`${nickname}さん`);
    expect(content.querySelector('img')).toBeNull();
  });
});

/**
 * Functions are equal only by identity: this shared one matches itself, while two arrows written
 * alike don't.
 */
const callback = () => 1;
it.each([
  [{ a: { b: [1, 2] } }, { a: { b: [1, 2] } }, true],
  [{ a: { b: [1, 2] } }, { a: { b: [1, 2, 3] } }, false],
  [{ a: 1 }, null, false],
  [null, null, true],
  [{ a: undefined }, { b: undefined }, true],
  [{ callback }, { callback }, true],
  [{ callback: () => 1 }, { callback: () => 1 }, false],
  ['1', 1, false],
])('deepEqual of %o and %o is %s', (first, second, equal) => {
  expect(deepEqual(first, second)).toBe(equal);
});

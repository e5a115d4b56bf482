/*
 * Tests how the own name is edited in place, with the app's reducers in the store. The helper
 * `open` stores the name of a paired user first, then creates the component and records the name
 * in each update that is dispatched. So a test can compare what was sent with what the field
 * shows.
 */
import { TestBed } from '@angular/core/testing';
import { ScannedActionsSubject } from '@ngrx/store';
import { AppType } from '@app/core/model/app-type';
import { CouplingStatus } from '@app/core/model/coupling';
import {
  GetCouplingStateSuccessAction,
  UpdateCouplingErrorAction,
} from '@app/state/coupling/coupling.actions';
import { dispatch } from '@app/state/requests.fixture';
import { OwnNameComponent } from './own-name.component';
import { dialogs, provideForPairing, type } from './pairing-pages.fixture';

const appType = AppType.Couple;
const store = (name: string) =>
  dispatch(
    GetCouplingStateSuccessAction({
      payload: { appType, status: CouplingStatus.PAIRED, self: { name } },
    }),
  );

const open = () => {
  provideForPairing();
  store('花子');
  const part = TestBed.createComponent(OwnNameComponent);
  part.componentRef.setInput('appType', appType);
  part.detectChanges();
  const sent: string[] = [];
  TestBed.inject(ScannedActionsSubject).subscribe((action) => {
    if ('payload' in action && action.type === '[Coupling] Update') {
      sent.push((action.payload as { self: { name: string } }).self.name);
    }
  });
  const leaveWith = (text: string) => {
    // `type` gives the field focus and text but no blur, so the blur that completes the change is
    // sent here.
    const field = type(part, text);
    field.dispatchEvent(new Event('blur'));
    part.detectChanges();
    return field;
  };
  return { part, sent, leaveWith };
};

it('saves the name on leaving the field, and takes the old one back when that fails', () => {
  const { part, sent, leaveWith } = open();
  const field = leaveWith(' はな ');
  expect([sent, field.value]).toEqual([['はな'], 'はな']);
  // Nobody answers the update in this test, so its failure is dispatched by hand. It has to carry
  // the component's mode, because failures of other modes are filtered out.
  dispatch(UpdateCouplingErrorAction({ payload: { appType, code: 'E', msg: '' } }));
  part.detectChanges();
  expect(field.value).toBe('花子');
});

it('saves the name also when the page goes with the field', () => {
  const { part, sent } = open();
  type(part, 'はな');
  // The field was never left, so only the hook on destruction can have sent the name.
  part.destroy();
  expect(sent).toEqual(['はな']);
});

it('sends no name that breaks the rule', () => {
  const { part, sent, leaveWith } = open();
  for (const [text, message] of [
    ['123456', '5文字以内で入力してください。'],
    ['　 ', '空白のみの名前は登録できません。'],
  ]) {
    const field = leaveWith(text);
    expect(dialogs.at(-1)?.text).toBe(message);
    // The old name comes back when the dialog has closed, not when it opens, so the field is
    // checked after this.
    dialogs.at(-1)!.ref.close();
    part.detectChanges();
    expect(field.value).toBe('花子');
  }
  expect(sent).toEqual([]);
});

it('leaves what is being typed alone when the pairing is read again', () => {
  const { part } = open();
  const field = type(part, 'はなこ');
  // The field still has the focus, so the new stored name must not replace the text.
  store('花');
  part.detectChanges();
  expect(field.value).toBe('はなこ');
});

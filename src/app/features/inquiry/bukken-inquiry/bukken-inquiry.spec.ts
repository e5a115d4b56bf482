/*
 * Runs the property inquiry's effects and reducer together in a real store, with each service
 * replaced by a named request that stays open until the test settles it. A test dispatches an
 * action, then calls answer or fail with the name of the request, and reads the outcome from the
 * state, from notify or from handleError. The order matters: a request has to be open before it
 * can be settled. Because the tests choose when answers come, they can also let them come late or
 * not at all.
 */
import { ErrorHandler } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideEffects } from '@ngrx/effects';
import { provideStore, Store } from '@ngrx/store';
import {
  BukkenApiToiService,
  BukkenToiValidateService,
  GetPropertyListService,
  GetToiNoService,
  PushNotifyToiService,
} from '@app/core/api/inquiries.service';
import { ValidationMessages } from '@app/core/constants/inquiry';
import { AppType } from '@app/core/model/app-type';
import type { BukkenApiToiParam } from '@app/core/model/inquiry';
import { injectAsk } from '@app/state/effects';
import { answer, dispatch, fail, request } from '@app/state/requests.fixture';
import * as Inquiry from './bukken-inquiry.actions';
import { BukkenInquiryEffects } from './bukken-inquiry.effects';
import { BukkenInquiryReducer } from './bukken-inquiry.reducer';
import { getBukkenInquiry } from './bukken-inquiry.selectors';

/**
 * Returns a request of its own, so that a test can also let the notice to the partner fail.
 */
const notify = vi.fn((_type: AppType, _numbers: string[], _uuid: string) => request('notice'));
const handleError = vi.fn();
const state = () => TestBed.inject(Store).selectSignal(getBukkenInquiry)();

// The two mocks live as long as the whole file, so their calls are cleared here; otherwise the
// exact counts below would include those of earlier tests. The store is built anew for each test.
beforeEach(() => {
  localStorage.clear();
  notify.mockClear();
  handleError.mockClear();
  TestBed.configureTestingModule({
    providers: [
      provideStore({ bukkenInquiry: BukkenInquiryReducer }),
      provideEffects(BukkenInquiryEffects),
      { provide: ErrorHandler, useValue: { handleError } },
      {
        provide: GetPropertyListService,
        useValue: { getPropertyList: ([no]: string[]) => request(`list ${no}`) },
      },
      {
        provide: BukkenToiValidateService,
        useValue: { bukkenToiValidate: () => request('validation') },
      },
      { provide: GetToiNoService, useValue: { getToiNo: () => request('number') } },
      { provide: BukkenApiToiService, useValue: { bukkenApiToi: () => request('send') } },
      { provide: PushNotifyToiService, useValue: { notify } },
    ],
  });
});

/** Has the form checked, for whoever waits for it. */
const check = () =>
  TestBed.runInInjectionContext(injectAsk)(
    Inquiry.BukkenToiValidation({ payload: { inputParam: {} as never } }),
    Inquiry.EndBukkenToiValidation,
    Inquiry.FailedBukkenToiValidation,
  );
const begin = (...bukkenNumbers: string[]) =>
  dispatch(Inquiry.GetPropertyList({ payload: { bukkenNumbers } }));
/**
 * The numbers are joined by commas, as wordsAbout joins them, so the default stands for two
 * properties. The uuid 'me' has to turn up again in the notice.
 */
const send = (bukkenNo = '1,2') => {
  const bukkenApiToiParam = { bukkenNo, toiNoResult: { REQUEST_NO: 'Q1' } } as BukkenApiToiParam;
  dispatch(
    Inquiry.BukkenApiToi({ payload: { bukkenApiToiParam, uuid: 'me', appType: AppType.Couple } }),
  );
};
/**
 * A property's part of the answer. Without an error code it counts as accepted; the tests below
 * use '902' for one that isn't.
 */
const item = (CP_BUKKEN_NO: string, ERROR_CODE = '') => ({ CP_BUKKEN_NO, ERROR_CODE });

it('keeps a late list of an earlier inquiry out of the next one', () => {
  begin('1');
  begin('2', '3');
  // The newer list comes first and the older one last, so an effect that still listened to the
  // first request would overwrite the list with property 1.
  answer('list 2', { bukken_count: 1, bukken_list: { bukken: [{ cd: '2' }] } });
  answer('list 1', { bukken_count: 1, bukken_list: { bukken: [{ cd: '1' }] } });
  expect(state().bukkenPropertyList).toEqual([{ cd: '2' }]);
  // Counts the numbers asked for, 2 and 3, although only property 2 is still listed.
  expect(state().toiBukkenCount).toBe(2);
});

describe('the check of the form', () => {
  const suffix = 'には機種依存文字は表示出来ませんので、ご使用にならないようお願いします。';
  // The server's sentence about unsupported characters is replaced by the app's own, and its 備考欄
  // becomes その他のご要望, while other messages pass unchanged.
  it.each([
    ['1', `お名前${suffix}`, `お名前に${ValidationMessages.characterTypeError}`],
    ['1', `備考欄${suffix}`, `その他のご要望に${ValidationMessages.characterTypeError}`],
    ['1', '別のメッセージ', '別のメッセージ'],
    ['0', '', ''],
  ])('%s with %j says %j', async (CODE, VALIDATE_MESSAGE, shown) => {
    // The promise is kept and awaited only after the answer, since awaiting it here would block
    // the line that settles it.
    const told = check();
    answer('validation', { CODE, VALIDATE_MESSAGE });
    const validationResult = { CODE, VALIDATE_MESSAGE: shown };
    expect(await told).toMatchObject({ payload: { validationResult } });
  });
});

it('ends every wait when its call fails, and tells the user', async () => {
  const told = check();
  fail('validation');
  // Null sets a failed call apart from a check that found mistakes, which gives a
  // validationResult.
  expect(await told).toBeNull();
  dispatch(Inquiry.BukkenInquiryGetToiNo());
  fail('number');
  expect(state().sendEndPagLoading).toBe(false);
  send();
  fail('send');
  expect(state().sendEndPagLoading).toBe(false);
  // One report for each of the three failed calls: the check, the number and the send.
  expect(handleError).toHaveBeenCalledTimes(3);
});

// With a number the reducer keeps the wait on, because the send follows. Without one nothing
// follows that could end it.
it('ends the wait also when the answer has no request number', () => {
  dispatch(Inquiry.BukkenInquiryGetToiNo());
  answer('number', { REQUEST_NO: '' });
  expect(state().sendEndPagLoading).toBe(false);
});

// '000' and '200' complete the inquiry, and the partner hears only of the accepted properties:
// with '200', property 2 carries an error code, so just 1 is told. The other two codes neither
// complete it nor send a notice.
it.each([
  ['000', [item('1'), item('2')], true, ['1', '2']],
  ['200', [item('1'), item('2', '902')], true, ['1']],
  ['900', [item('1', '902')], false, null],
  ['210', [], false, null],
])('code %s completes the inquiry and tells the partner', (code, ITEM, completed, told) => {
  send();
  answer('send', { TOTAL_RESULT_CODE: code, ITEM_LIST: { ITEM } });
  expect(state().completeFlag).toBe(completed);
  expect(notify.mock.calls).toEqual(told ? [[AppType.Couple, told, 'me']] : []);
  // Only a completed inquiry has opened a notice that can fail. Its failure must not reach the
  // user, as the inquiry itself has arrived.
  if (told) fail('notice');
  expect(handleError).not.toHaveBeenCalled();
  // Opening the next inquiry takes the completion back, or it would seem to have been sent
  // already.
  begin('4');
  expect(state().completeFlag).toBe(false);
});

// The first send fails and its repetition gets '220', which ends up in the state as '000'. The
// reducer stores results as they come, so the effects have to make that change. A single property
// must be the one that arrived; of several, nobody can tell which were accepted, so no notice goes
// out.
it.each([
  ['one property', '1', [['1']]],
  ['several, of which some may have been refused', '1,2', []],
])('a send that had arrived before its answer got lost tells of %s', (_, bukkenNo, told) => {
  send(bukkenNo);
  fail('send');
  send(bukkenNo);
  answer('send', { TOTAL_RESULT_CODE: '220', ITEM_LIST: { ITEM: [item('1', '902')] } });
  expect(state().bukkenApiToiResult?.TOTAL_RESULT_CODE).toBe('000');
  // Keeps just the second argument of each notice, the property numbers.
  expect(notify.mock.calls.map(([, numbers]) => numbers)).toEqual(told);
});

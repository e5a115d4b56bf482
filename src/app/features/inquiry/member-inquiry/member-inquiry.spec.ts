import { ErrorHandler } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideEffects } from '@ngrx/effects';
import { provideStore, Store } from '@ngrx/store';
import {
  FudousanToiService,
  FudousanToiValidateService,
  GetToiNoService,
} from '@app/core/api/inquiries.service';
import type { MemberInquiryRequestParam } from '@app/core/model/inquiry';
import { answer, dispatch, fail, request } from '@app/state/requests.fixture';
import * as Inquiry from './member-inquiry.actions';
import { MemberInquiryEffects } from './member-inquiry.effects';
import { MemberInquiryReducer } from './member-inquiry.reducer';
import { getMemberInquiry } from './member-inquiry.selectors';

const state = () => TestBed.inject(Store).selectSignal(getMemberInquiry)();
const save = (requestNo: string, naiyo: string) =>
  dispatch(
    Inquiry.MemberInquirySaveInputInquiry({
      payload: { requestParam: { requestNo, naiyo } as MemberInquiryRequestParam },
    }),
  );
const send = () =>
  dispatch(Inquiry.MemberApiToi({ payload: { requestParam: state().requestParam! } }));

beforeEach(() => {
  TestBed.configureTestingModule({
    providers: [
      provideStore({ memberInquiry: MemberInquiryReducer }),
      provideEffects(MemberInquiryEffects),
      { provide: ErrorHandler, useValue: { handleError: vi.fn() } },
      {
        provide: FudousanToiValidateService,
        useValue: { fudousanToiValidate: () => request('validation') },
      },
      { provide: GetToiNoService, useValue: { getToiNo: () => request('number') } },
      { provide: FudousanToiService, useValue: { FudousanToi: () => request('send') } },
    ],
  });
});

it('ends every wait when its call fails or its answer has no number', () => {
  dispatch(Inquiry.MemberToiValidation({ payload: { inputParam: {} as never } }));
  fail('validation');
  expect(state().validationLoading).toBe(false);
  dispatch(Inquiry.MemberInquiryGetToiNo());
  answer('number', { REQUEST_NO: '' });
  expect(state()).toMatchObject({ getToiNoLoading: false, getToiNoResult: null });
  save('Q1', 'a');
  send();
  fail('send');
  expect(state().sendEndPagLoading).toBe(false);
});

it.each([
  ['the same text', 'a', 'Q1', '000'],
  ['another text', 'b', 'Q2', '220'],
])('after a lost answer %s goes out as %s', (_, text, requestNo, code) => {
  save('Q1', 'a');
  send();
  fail('send');
  save('Q2', text);
  expect(state().requestParam?.requestNo).toBe(requestNo);
  send();
  // The shop has the first one already.
  answer('send', { TOTAL_RESULT_CODE: '220' });
  expect(state().memberApiToiResult?.TOTAL_RESULT_CODE).toBe(code);
});

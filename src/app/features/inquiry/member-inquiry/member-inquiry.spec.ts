/*
 * Runs the real reducer and effects against stubbed services, whose calls the test settles by the
 * names `validation`, `number` and `send`. Two questions are asked and ended without a usable
 * answer; then a send is followed through the loading flag in the store.
 */
import { ErrorHandler } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideEffects } from '@ngrx/effects';
import { provideStore, Store } from '@ngrx/store';
import {
  FudousanToiService,
  FudousanToiValidateService,
  GetToiNoService,
} from '@app/core/api/inquiries.service';
import { injectAsk } from '@app/state/effects';
import { answer, dispatch, fail, request } from '@app/state/requests.fixture';
import * as Inquiry from './member-inquiry.actions';
import { MemberInquiryEffects } from './member-inquiry.effects';
import { MemberInquiryReducer } from './member-inquiry.reducer';
import { getMemberInquiry } from './member-inquiry.selectors';

/**
 * Makes a new signal at each call and reads it at once, so an assertion sees the state after the
 * latest action.
 */
const state = () => TestBed.inject(Store).selectSignal(getMemberInquiry)();

// The error handler is a mock because Angular's own would print whatever reaches it to the
// console.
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

it('ends every wait when its call fails or its answer has no number', async () => {
  // `inject` throws outside an injection context, and a test body has none of its own.
  const ask = TestBed.runInInjectionContext(injectAsk);
  const checked = ask(
    Inquiry.MemberToiValidation({ payload: { inputParam: {} as never } }),
    Inquiry.EndMemberToiValidation,
    Inquiry.FailedMemberToiValidation,
  );
  fail('validation');
  const numbered = ask(
    Inquiry.MemberInquiryGetToiNo(),
    Inquiry.MemberInquirySuccessGetToiNo,
    Inquiry.MemberInquiryFailedGetToiNo,
  );
  // This call succeeds, yet its answer lacks a number, so the question has to end with null just
  // as the failed check does.
  answer('number', { REQUEST_NO: '' });
  expect([await checked, await numbered]).toEqual([null, null]);
  // The reducer raises the flag on this action itself. After `fail('send')` it's lowered only if
  // the effect turns the failed call into an action.
  dispatch(Inquiry.MemberApiToi({ payload: { requestParam: {} as never } }));
  expect(state().sendEndPagLoading).toBe(true);
  fail('send');
  expect(state().sendEndPagLoading).toBe(false);
});

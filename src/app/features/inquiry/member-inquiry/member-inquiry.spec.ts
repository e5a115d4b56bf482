import { ErrorHandler } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideEffects } from '@ngrx/effects';
import { provideStore, Store } from '@ngrx/store';
import {
  FudousanToiService,
  FudousanToiValidateService,
  GetToiNoService,
} from '@app/core/api/inquiries.service';
import { answer, dispatch, fail, request } from '@app/state/requests.fixture';
import * as Inquiry from './member-inquiry.actions';
import { MemberInquiryEffects } from './member-inquiry.effects';
import { MemberInquiryReducer } from './member-inquiry.reducer';
import { getMemberInquiry } from './member-inquiry.selectors';

const state = () => TestBed.inject(Store).selectSignal(getMemberInquiry)();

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
  dispatch(Inquiry.MemberApiToi({ payload: { requestParam: {} as never } }));
  expect(state().sendEndPagLoading).toBe(true);
  fail('send');
  expect(state().sendEndPagLoading).toBe(false);
});

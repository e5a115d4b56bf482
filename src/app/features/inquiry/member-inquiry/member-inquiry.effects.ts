import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { exhaustMap, map, switchMap } from 'rxjs';
import {
  FudousanToiService,
  FudousanToiValidateService,
  GetToiNoService,
} from '@app/core/api/inquiries.service';
import { injectEffectOf } from '@app/state/effects';
import { injectReported } from '../report-failure';
import * as Inquiry from './member-inquiry.actions';
import { getMemberInquiry } from './member-inquiry.selectors';

/** Checks and sends the inquiry to a shop. */
@Injectable()
export class MemberInquiryEffects {
  private readonly validations = inject(FudousanToiValidateService);
  private readonly numbers = inject(GetToiNoService);
  private readonly inquiries = inject(FudousanToiService);
  private readonly effectOf = injectEffectOf();
  private readonly reported = injectReported();
  private readonly state = inject(Store).selectSignal(getMemberInquiry);

  readonly $bukkenToiValidation = this.effectOf(
    Inquiry.MemberToiValidation,
    ({ payload }) =>
      this.validations
        .fudousanToiValidate(payload.inputParam)
        .pipe(
          map((validationResult) =>
            Inquiry.EndMemberToiValidation({ payload: { validationResult } }),
          ),
        ),
    () => this.reported(Inquiry.FailedMemberToiValidation()),
    switchMap,
  );

  readonly $getMemberToiNo$ = this.effectOf(
    Inquiry.MemberInquiryGetToiNo,
    () =>
      this.numbers
        .getToiNo()
        .pipe(
          map((getToiNoResult) =>
            getToiNoResult.REQUEST_NO
              ? Inquiry.MemberInquirySuccessGetToiNo({ payload: { getToiNoResult } })
              : this.reported(Inquiry.MemberInquiryFailedGetToiNo()),
          ),
        ),
    () => this.reported(Inquiry.MemberInquiryFailedGetToiNo()),
    switchMap,
  );

  /** A shop that refuses the repetition of an unanswered send has the inquiry already. */
  readonly $memberApiToi = this.effectOf(
    Inquiry.MemberApiToi,
    ({ payload: { requestParam } }) => {
      const isRepeated = this.state().unansweredSend === requestParam;
      return this.inquiries.FudousanToi(requestParam).pipe(
        map((reply) =>
          isRepeated && reply.TOTAL_RESULT_CODE === '220'
            ? { ...reply, TOTAL_RESULT_CODE: '000' }
            : reply,
        ),
        map((result) => Inquiry.SuccessMemberApiToi({ payload: { result } })),
      );
    },
    (_, { payload: { requestParam } }) =>
      this.reported(Inquiry.FailedMemberApiToi({ payload: { requestParam } })),
    exhaustMap,
  );
}

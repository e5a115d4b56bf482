/*
 * Runs the three requests behind a mail inquiry: checking the form, getting a number and sending.
 * Each effect ties a start action to its answer and its failure, for which the pages wait.
 */
import { inject, Injectable } from '@angular/core';
import { exhaustMap, map } from 'rxjs';
import { FudousanToiService, FudousanToiValidateService } from '@app/core/api/inquiries.service';
import { InquiryEffects } from '../form/inquiry-effects';
import * as Inquiry from './member-inquiry.actions';

/** What the server calls the texts of the form. */
const labels = {
  お名前: 'お名前',
  ご相談内容: '詳しい内容',
  'ご連絡可能な曜日・時間帯': 'ご連絡可能な曜日・時間帯',
};

/** Checks and sends the inquiry to a shop. */
@Injectable()
export class MemberInquiryEffects extends InquiryEffects {
  private readonly validations = inject(FudousanToiValidateService);
  private readonly inquiries = inject(FudousanToiService);

  /**
   * The labels link the server's names for the texts to those on the form, where ご相談内容 is called
   * 詳しい内容.
   */
  readonly $bukkenToiValidation = this.checkForm(
    Inquiry.MemberToiValidation,
    (form) => this.validations.fudousanToiValidate(form),
    labels,
    Inquiry.EndMemberToiValidation,
    Inquiry.FailedMemberToiValidation,
  );

  readonly $getMemberToiNo$ = this.getNumber(
    Inquiry.MemberInquiryGetToiNo,
    Inquiry.MemberInquirySuccessGetToiNo,
    () => this.reported(Inquiry.MemberInquiryFailedGetToiNo()),
    Inquiry.MemberInquiryFailedGetToiNo,
  );

  /**
   * With exhaustMap a second send is ignored while one is under way, whereas switchMap would drop
   * the answer to an inquiry that may have arrived. The follow step stands before map because it
   * needs the server's result with its code, not the action made from it.
   */
  readonly $memberApiToi = this.effectOf(
    Inquiry.MemberApiToi,
    ({ payload: { requestParam } }) =>
      this.inquiries.FudousanToi(requestParam).pipe(
        this.unanswered.follow(requestParam, { TOTAL_RESULT_CODE: '000' }),
        map((result) => Inquiry.SuccessMemberApiToi({ payload: { result } })),
      ),
    () => this.reported(Inquiry.FailedMemberApiToi()),
    exhaustMap,
  );
}

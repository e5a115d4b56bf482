/*
 * Shows the inquiry that the input page left in the store, and sends it on request. The input page
 * has to store both the display and the request parameters before it opens this page. Sending
 * dispatches MemberApiToi and waits for its success or failure; the result code then decides
 * between the end page and an alert.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ValidationMessages } from '@app/core/constants/inquiry';
import type { MemberInquiryRequestParam } from '@app/core/model/inquiry';
import { InquiryConfirmationComponent } from '../form/confirmation.component';
import { InquiryConfirmPage } from '../form/inquiry-confirm-page';
import { toLines } from '../form/line-breaks';
import { MemberDetailSelectors } from '../member-detail/member-detail.selectors';
import { FailedMemberApiToi, MemberApiToi, SuccessMemberApiToi } from './member-inquiry.actions';
import { getMemberInquiry } from './member-inquiry.selectors';
import { InquiryShopCardComponent } from './shop-card.component';

const refusedByShop = '不動産会社の都合によりお問い合わせメールが送信できません。';

/** What is said about a send that the server refused, by its code. */
const refusals: Readonly<Record<string, string>> = {
  '200': refusedByShop,
  '900': refusedByShop,
  '220': ValidationMessages.doubleInquiryError,
};

/** Shows what goes out to the shop, and sends it. */
@Component({
  selector: 'app-member-inquiry-confirm',
  imports: [InquiryConfirmationComponent, InquiryShopCardComponent],
  template: `
    @if (info) {
      <inquiry-confirmation
        [heading]="shop()?.SYOGO"
        [sender]="info"
        [contents]="info.inquiryContents"
        [further]="further"
        [isSending]="isDisabledFinishButton()"
        (correct)="goBack()"
        (send)="sendEndPage()"
      >
        <inquiry-shop-card title="お問い合わせの不動産会社" />
      </inquiry-confirmation>
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class MemberInquiryConfirmComponent extends InquiryConfirmPage {
  private readonly kaiLinkNo = this.store.selectSignal(MemberDetailSelectors.getKaiLinkNo);
  protected readonly shop = this.store.selectSignal(MemberDetailSelectors.getMemberDetail);
  private readonly inquiry = this.store.selectSignal(getMemberInquiry);

  /**
   * Read once at creation, so later changes in the store don't alter what the user is confirming.
   * Without it the template stays empty.
   */
  protected readonly info = this.inquiry().displayParam;
  protected readonly further = {
    詳しい内容: toLines(this.info?.detailContents ?? ''),
    'ご連絡可能な曜日・時間帯': this.info?.contactTime ?? '',
  };

  constructor() {
    super();
    this.countViews('問合わせ確認_会員', () => ({ dimension47: this.kaiLinkNo() }));
  }

  protected async send(): Promise<void> {
    const { requestParam: prepared } = this.inquiry();
    // Nothing was prepared by the input page, so there is nothing to send.
    if (!prepared) return;
    // If this inquiry is found among the unanswered ones, the parameters kept there go out in
    // place of the new ones. The request number tracked below is then theirs, too.
    const requestParam = this.unanswered.find<MemberInquiryRequestParam>(prepared) ?? prepared;
    const answer = await this.ask(
      MemberApiToi({ payload: { requestParam } }),
      SuccessMemberApiToi,
      FailedMemberApiToi,
    );
    // Without an answer the code is empty, which matches neither branch, so nothing more happens
    // here.
    const code = answer?.payload.result.TOTAL_RESULT_CODE ?? '';
    if (code === '000') {
      const { TENPO_KAI_NO = '' } = this.shop() ?? {};
      // Not awaited, so the end page doesn't wait for the tracking. A shop missing from the store
      // gives an empty TENPO_KAI_NO.
      void this.adjust.sendAdjustMemberMail(TENPO_KAI_NO, requestParam.requestNo);
      this.finish(() => this.push('MemberInquiryEndComponent', { animation: 'slide' }));
    } else if (refusals[code]) {
      // For example, '220' shows the message about a double inquiry, and the user stays on this
      // page.
      this.alert(refusals[code]);
    }
  }
}

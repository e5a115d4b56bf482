/*
 * Collects a mail inquiry to a shop and prepares it for the confirm page. On going forward,
 * sendCheckPage looks for unreadable text, has the server check the form, fetches a request
 * number, stores the result and opens the confirm page; a step that fails ends the run there. The
 * confirm page gets its data through the store, not through the navigation. On going back, a call
 * may be offered before the page is left.
 */
import { ChangeDetectionStrategy, Component, computed, signal } from '@angular/core';
import { InquiryCvType } from '@app/core/constants/common';
import { MemberInquiryConstants } from '@app/core/constants/inquiry';
import type { MemberDetailModel } from '@app/core/model/agents';
import type { MemberInquiryValidateParam } from '@app/core/model/inquiry';
import { ModalTelSender } from '../call-crayon/tel-modal-config';
import { InquiryContactFieldsComponent } from '../form/contact-fields.component';
import { splitPhoneNumber } from '../form/contact-form';
import { InquiryContentsChoiceComponent } from '../form/contents-choice.component';
import { InquiryFrameComponent } from '../form/frame.component';
import { InquiryFreeTextComponent } from '../form/free-text.component';
import { InquiryInputPage } from '../form/inquiry-input-page';
import { withBreaks } from '../form/line-breaks';
import { InquiryNextStepComponent } from '../form/next-step.component';
import { InquiryTextFieldComponent } from '../form/text-field.component';
import { MemberDetailSelectors } from '../member-detail/member-detail.selectors';
import {
  EndMemberToiValidation,
  FailedMemberToiValidation,
  type MemberInquiryDisplayParam,
  MemberInquiryFailedGetToiNo,
  MemberInquiryGetToiNo,
  MemberInquirySaveInputInquiry,
  MemberInquirySetDisplayInquiryInfo,
  MemberInquirySuccessGetToiNo,
  MemberToiValidation,
  SuccessMemberApiToi,
} from './member-inquiry.actions';
import { getMemberInquiry } from './member-inquiry.selectors';
import { InquiryShopCardComponent } from './shop-card.component';

/** The form of a mail inquiry to an agent's shop. */
@Component({
  selector: 'app-member-inquiry-input',
  imports: [
    InquiryContactFieldsComponent,
    InquiryContentsChoiceComponent,
    InquiryFrameComponent,
    InquiryFreeTextComponent,
    InquiryNextStepComponent,
    InquiryShopCardComponent,
    InquiryTextFieldComponent,
  ],
  templateUrl: './member-inquiry-input.page.html',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class MemberInquiryInputComponent extends InquiryInputPage {
  protected readonly shop = this.store.selectSignal(MemberDetailSelectors.getMemberDetail);
  /** The shop that the inquiry was opened for, whichever is loaded later. */
  private readonly kaiLinkNo = this.store.selectSignal(MemberDetailSelectors.getKaiLinkNo)() ?? '';

  protected readonly inquiryContents = MemberInquiryConstants.memberinquiryContents;
  protected readonly detailText = signal('');
  protected readonly contactDate = signal('');

  /**
   * How many required entries are still unmet. The free text counts once it is filled and has no
   * complaints. If the contact gives true, true and false, one content is chosen and the text is
   * empty, 2 remain.
   */
  protected readonly requiredCount = computed(
    () =>
      [
        ...this.contact.required(),
        this.selectedValues().length,
        this.detailText() && !this.rules.realtimeCheckRequestText(this.detailText()).length,
      ].filter((met) => !met).length,
  );
  /**
   * Empty while no shop is loaded or when the shop has no mail domain.
   */
  protected readonly mailSenders = computed(() => {
    const { domain_list, SYOGO: name = '' } = this.shop() ?? {};
    return domain_list?.domain_name ? [{ domain: domain_list.domain_name, name }] : [];
  });

  constructor() {
    super();
    this.countViews('問合わせ入力_会員', () => ({ dimension47: this.kaiLinkNo }));
    // The key holds the shop's number, as in "shop 123", so forms for two shops have different
    // keys.
    this.fill(`shop ${this.kaiLinkNo}`, {
      detailText: this.detailText,
      contactDate: this.contactDate,
    });
    const inquiry = this.store.selectSignal(getMemberInquiry);
    // The code '000' is the one that the confirm page takes as sent, so the two have to change
    // together.
    this.ownConfirmPage(
      'MemberInquiryConfirmComponent',
      () => inquiry().sendEndPagLoading,
      SuccessMemberApiToi,
      ['000'],
    );
  }

  override onResume(): void {
    void this.events.KaiinMailInquiry();
  }

  protected async sendCheckPage(): Promise<void> {
    // Comes before any request, so text that can't be read is reported without asking the server.
    const complaint = this.findUnreadable({
      お名前: this.contact.name,
      'ご連絡可能な曜日・時間帯': this.contactDate(),
      詳しい内容: this.detailText(),
    });
    if (complaint) {
      this.alert(complaint);
      return;
    }
    // What the server has seen goes on, not what is typed while it looks.
    const inputParam = this.createValidateParam();
    // Built from the checked parameters themselves, so what goes out later holds the same values
    // that the server has checked.
    const words = this.createWords(inputParam);
    const displayParam = this.createDisplayParam();
    const contact = this.contact.toUserFields();
    const validation = MemberToiValidation({ payload: { inputParam } });
    if (!(await this.check(validation, EndMemberToiValidation, FailedMemberToiValidation, words))) {
      return;
    }
    // Asked for after the check has passed, so a refused form doesn't request a number.
    const numbered = await this.outcome(
      MemberInquiryGetToiNo(),
      MemberInquirySuccessGetToiNo,
      MemberInquiryFailedGetToiNo,
    );
    if (!numbered) return;
    const { REQUEST_NO, TIMESTAMP, TRANSACTION_TOKEN } = numbered.payload.getToiNoResult;
    // The number, the timestamp and the token come from the same answer and complete the words to
    // a request that can be sent.
    const requestParam = {
      ...words,
      requestNo: REQUEST_NO,
      timestamp: TIMESTAMP,
      transactionToken: TRANSACTION_TOKEN,
    };
    // Both have to be stored before the push below: the confirm page reads the display parameters
    // once, at its creation, and sends nothing without the request parameters.
    this.store.dispatch(MemberInquirySaveInputInquiry({ payload: { requestParam } }));
    this.store.dispatch(MemberInquirySetDisplayInquiryInfo({ payload: { displayParam } }));
    // These are the contact fields as they were before the requests, not what may have been typed
    // since.
    this.remember(contact);
    this.push('MemberInquiryConfirmComponent', { animation: 'slide' });
  }

  /** Offers a call in place of the mail, where the shop takes one free of charge. */
  protected onBackButtonClick(): void {
    // Read before leaving starts, so the offer is for the shop held at the time of the tap.
    const shop = this.shop();
    void this.events.KaiinInquiry();
    this.leaveAfter(
      () => (shop?.FREEDIAL_FLG === 1 ? this.showTelModal(shop) : undefined),
      'コールクレヨン_会員詳細',
    );
  }

  private showTelModal({ SYOGO = '', TEL, TENPO_KAI_NO = '' }: MemberDetailModel) {
    // The shop's own page makes a similar offer with isInquiring false and without a sender; here
    // the user is in the middle of a form.
    return this.entries.offerCall(
      { kaiNo: this.kaiLinkNo, kaiNm: SYOGO },
      {
        isInquiring: true,
        type: 'memberInquiry',
        sender: ModalTelSender.MemberInquiryInput,
        shopName: SYOGO,
        shopTel: TEL,
        cvtype: InquiryCvType.member_tel,
        tenpoKaiNo: TENPO_KAI_NO,
      },
    );
  }

  private createValidateParam(): MemberInquiryValidateParam {
    // The chosen contents become one string parted by commas: '1' and '3' give '1,3', and no
    // choice gives an empty string. The free text goes in as typed, without the "<br>" of the
    // display version.
    return {
      sei: this.contact.firstName(),
      mei: this.contact.lastName(),
      houjinKojin: '1',
      email: this.contact.mailAddress(),
      ...splitPhoneNumber(this.contact.phoneNumber()),
      contactTime: this.contactDate(),
      contents: this.selectedValues().join(),
      naiyo: this.detailText(),
    };
  }

  /** All that the inquiry says; with a number it can go out. */
  private createWords(form: MemberInquiryValidateParam) {
    // The flag mailToUser follows the address: '1' if there is one, '0' if it is empty.
    return {
      ...form,
      cpKaiLinkno: this.kaiLinkNo,
      uid: this.user().UUID,
      mailToUser: form.email ? '1' : '0',
    };
  }

  private createDisplayParam(): MemberInquiryDisplayParam {
    // Filtering the fixed list keeps its order whatever order the user chose in: picking the third
    // and then the first still shows the first one first. Whole entries are kept, not just their
    // values.
    return {
      ...this.contact.toSender(),
      detailContents: withBreaks(this.detailText()),
      contactTime: this.contactDate(),
      inquiryContents: this.inquiryContents.filter(({ value }) => this.contents().includes(value)),
    };
  }
}

import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { IonButton, IonContent, IonFooter, IonHeader, IonIcon } from '@ionic/angular';
import { Store } from '@ngrx/store';
import { first, takeUntil } from 'rxjs';
import { ValidationMessages } from '@app/core/constants/inquiry';
import { ENVIRONMENT } from '@app/core/environment';
import type { MemberApiToiResult, MemberInquiryRequestParam } from '@app/core/model/inquiry';
import { BaseComponent } from '@app/navigation/base.component';
import { ModalAlertComponent } from '@app/shared/ui/dialog/alert.modal';
import { ModalService } from '@app/shared/ui/dialog/modal.service';
import { PartHeaderComponent } from '@app/shared/ui/header/header.component';
import { PartLoadingComponent } from '@app/shared/ui/parts/loading.component';
import { AdjustService } from '@app/state/tracking/adjust.service';
import { InquiryConsentComponent } from '../form/consent.component';
import { toLines } from '../form/line-breaks';
import { InquiryStepsComponent } from '../form/steps.component';
import { MemberDetailSelectors } from '../member-detail/member-detail.selectors';
import { MemberApiToi } from './member-inquiry.actions';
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
  imports: [
    InquiryConsentComponent,
    InquiryShopCardComponent,
    InquiryStepsComponent,
    IonButton,
    IonContent,
    IonFooter,
    IonHeader,
    IonIcon,
    PartHeaderComponent,
    PartLoadingComponent,
  ],
  templateUrl: './member-inquiry-confirm.page.html',
  styleUrl: '../form/confirm-page.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class MemberInquiryConfirmComponent extends BaseComponent {
  private readonly store = inject(Store);
  private readonly modals = inject(ModalService);
  private readonly adjust = inject(AdjustService);
  private readonly kaiLinkNo = this.store.selectSignal(MemberDetailSelectors.getKaiLinkNo);
  protected readonly shop = this.store.selectSignal(MemberDetailSelectors.getMemberDetail);
  protected readonly inquiry = this.store.selectSignal(getMemberInquiry);
  protected readonly toLines = toLines;

  protected readonly isTesting = inject(ENVIRONMENT).mode !== 'prod';
  protected readonly isDisabledFinishButton = signal(false);
  /** Set once the inquiry is out: it must not go a second time, even if the end page didn't open. */
  private isSent = false;

  constructor() {
    super();
    this.setPageId('MemberInquiryConfirmComponent');
    this.countViews('問合わせ確認_会員', () => ({ dimension47: this.kaiLinkNo() }));
  }

  protected goBack(): void {
    void this.pop({ animation: 'slide' });
  }

  protected sendEndPage(): void {
    const { requestParam } = this.inquiry();
    if (this.isDisabledFinishButton() || !requestParam) return;
    if (this.isSent) {
      this.openEndPage();
      return;
    }
    this.isDisabledFinishButton.set(true);
    this.store.dispatch(MemberApiToi({ payload: { requestParam } }));
    this.store
      .select(getMemberInquiry)
      .pipe(
        first(({ sendEndPagLoading }) => !sendEndPagLoading),
        takeUntil(this.destroyed$),
      )
      .subscribe(({ memberApiToiResult }) => {
        this.isDisabledFinishButton.set(false);
        if (memberApiToiResult) this.react(memberApiToiResult, requestParam);
      });
  }

  private react(
    { TOTAL_RESULT_CODE: code }: MemberApiToiResult,
    { requestNo }: MemberInquiryRequestParam,
  ): void {
    if (code === '000') {
      this.isSent = true;
      void this.adjust.sendAdjustMemberMail(this.shop()?.TENPO_KAI_NO ?? '', requestNo);
      this.openEndPage();
    } else if (refusals[code]) {
      this.modals.open(ModalAlertComponent, { data: { content: refusals[code] } });
    }
  }

  private openEndPage(): void {
    this.push('MemberInquiryEndComponent', { animation: 'slide' });
  }
}

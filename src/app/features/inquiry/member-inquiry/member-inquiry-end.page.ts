import { ChangeDetectionStrategy, Component, inject, type AfterViewInit } from '@angular/core';
import { IonContent, IonHeader } from '@ionic/angular';
import { Store } from '@ngrx/store';
import { PageIdConstants } from '@app/core/constants/page-ids';
import { ENVIRONMENT } from '@app/core/environment';
import { BaseComponent } from '@app/navigation/base.component';
import { PartHeaderComponent } from '@app/shared/ui/header/header.component';
import { EventTrackingService } from '@app/state/tracking/event-tracking.service';
import { PushService } from '@app/state/tracking/push.service';
import { InquiryStepsComponent } from '../form/steps.component';
import { InquiryThanksComponent } from '../form/thanks.component';
import { MemberDetailSelectors } from '../member-detail/member-detail.selectors';
import { ClearMemberInquiry } from './member-inquiry.actions';
import { getMemberInquiry } from './member-inquiry.selectors';
import { InquiryShopCardComponent } from './shop-card.component';

/** Thanks for the inquiry, and shows the shop that it reached. */
@Component({
  selector: 'app-member-inquiry-end',
  imports: [
    InquiryShopCardComponent,
    InquiryStepsComponent,
    InquiryThanksComponent,
    IonContent,
    IonHeader,
    PartHeaderComponent,
  ],
  template: `
    <ion-header>
      <part-header
        title="お問い合わせ"
        [centerTitle]="true"
        [showCloseButton]="true"
        [isTesting]="isTesting"
        (closeClicked)="onCloseClicked()"
      />
    </ion-header>
    <ion-content>
      <inquiry-steps current="完了" />
      <inquiry-thanks [hasMail]="hasMail" />
      <inquiry-shop-card title="お問い合わせした不動産会社" />
    </ion-content>
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class MemberInquiryEndComponent extends BaseComponent implements AfterViewInit {
  private readonly store = inject(Store);
  private readonly events = inject(EventTrackingService);
  private readonly profile = inject(PushService);
  private readonly kaiLinkNo = this.store.selectSignal(MemberDetailSelectors.getKaiLinkNo);
  protected readonly isTesting = inject(ENVIRONMENT).mode !== 'prod';
  protected readonly hasMail = !!this.store.selectSignal(getMemberInquiry)().requestParam?.email;

  constructor() {
    super();
    this.setPageId('MemberInquiryEndComponent');
    this.countViews('問合わせ完了_会員', () => ({ dimension47: this.kaiLinkNo() }));
  }

  /** Below lies the page where the inquiry began. */
  ngAfterViewInit(): void {
    this.deleteStack(PageIdConstants.memberInquiryInput);
    this.deleteStack(PageIdConstants.memberInquiryConfirm);
  }

  override onResume(): void {
    void this.events.KaiinInquiry();
    void this.events.KaiinMailInquiryDone();
    this.profile.setMemberInquiryExperience();
  }

  protected onCloseClicked(): void {
    this.store.dispatch(ClearMemberInquiry());
    void this.pop({ animation: 'slide' });
  }
}

/*
 * Ends a mail inquiry: it thanks the user, reports the inquiry to the tracking services and takes
 * the finished form pages off the stack. The page relies on the store still holding the request,
 * from which it learns whether a mail address was given. Closing clears the inquiry and goes back.
 */
import { type AfterViewInit, ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { PageIdConstants } from '@app/core/constants/page-ids';
import { BaseComponent } from '@app/navigation/base.component';
import { EventTrackingService } from '@app/state/tracking/event-tracking.service';
import { PushService } from '@app/state/tracking/push.service';
import { InquiryFrameComponent } from '../form/frame.component';
import { InquiryThanksComponent } from '../form/thanks.component';
import { MemberDetailSelectors } from '../member-detail/member-detail.selectors';
import { ClearMemberInquiry } from './member-inquiry.actions';
import { getMemberInquiry } from './member-inquiry.selectors';
import { InquiryShopCardComponent } from './shop-card.component';

/** Thanks for the inquiry, and shows the shop that it reached. */
@Component({
  selector: 'app-member-inquiry-end',
  imports: [InquiryFrameComponent, InquiryShopCardComponent, InquiryThanksComponent],
  template: `
    <inquiry-frame step="完了" (closed)="onCloseClicked()">
      <inquiry-thanks [hasMail]="hasMail" />
      <inquiry-shop-card title="お問い合わせした不動産会社" />
    </inquiry-frame>
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class MemberInquiryEndComponent extends BaseComponent implements AfterViewInit {
  private readonly store = inject(Store);
  private readonly events = inject(EventTrackingService);
  private readonly profile = inject(PushService);
  private readonly kaiLinkNo = this.store.selectSignal(MemberDetailSelectors.getKaiLinkNo);
  /**
   * A plain value taken at creation, so clearing the inquiry on closing can't change the thanks
   * while the page slides away. An empty address counts as none.
   */
  protected readonly hasMail = !!this.store.selectSignal(getMemberInquiry)().requestParam?.email;

  constructor() {
    super();
    this.countViews('問合わせ完了_会員', () => ({ dimension47: this.kaiLinkNo() }));
  }

  /** Below lies the page where the inquiry began. */
  ngAfterViewInit(): void {
    // If these two stayed, closing would lead back into the form of an inquiry that is already
    // sent.
    this.deleteStack(PageIdConstants.memberInquiryInput);
    this.deleteStack(PageIdConstants.memberInquiryConfirm);
  }

  override onResume(): void {
    // The tracking calls aren't awaited, so they don't hold up the page.
    void this.events.KaiinInquiry();
    void this.events.KaiinMailInquiryDone();
    this.profile.setMemberInquiryExperience();
  }

  protected onCloseClicked(): void {
    // Comes last in the inquiry's life, as this page still reads the request when it is created.
    this.store.dispatch(ClearMemberInquiry());
    void this.pop({ animation: 'slide' });
  }
}

/*
 * Thanks the user for a property inquiry and lists the properties it reached, or shows an alert
 * alone when none got through. The result code comes with the page parameters; the rest is read
 * from the store once, on creation, so later changes there don't reach the page. When the view is
 * ready, the input and confirm pages are taken off the stack, and closing therefore leads back to
 * where the inquiry began.
 */
import { type AfterViewInit, ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { take } from 'rxjs';
import { ValidationMessages } from '@app/core/constants/inquiry';
import { PageIdConstants } from '@app/core/constants/page-ids';
import { BaseComponent } from '@app/navigation/base.component';
import { PageParams } from '@app/navigation/page-params';
import { ModalAlertComponent } from '@app/shared/ui/dialog/alert.modal';
import { ModalService } from '@app/shared/ui/dialog/modal.service';
import { EventTrackingService } from '@app/state/tracking/event-tracking.service';
import { PushService } from '@app/state/tracking/push.service';
import { InquiryFrameComponent } from '../form/frame.component';
import { InquiryThanksComponent } from '../form/thanks.component';
import { ClearPropertyList } from './bukken-inquiry.actions';
import { getBukkenInquiry } from './bukken-inquiry.selectors';
import { InquiryPropertiesComponent } from './properties.component';

/** All sent, some, none. */
export type InquiryResult = '0' | '1' | '2';

/** Errors of properties that no agent has been asked about. */
const notInquired = ['902', '903'];

/** Thanks for the inquiry, and shows which properties it reached. */
@Component({
  selector: '[app-bukken-inquiry-end]',
  imports: [InquiryFrameComponent, InquiryPropertiesComponent, InquiryThanksComponent],
  template: `
    <inquiry-frame step="完了" (closed)="onCloseClicked()">
      @if (inquiryResult !== '2') {
        <inquiry-thanks [hasMail]="hasMail" />
        @if (succeedInquiryList.length) {
          <inquiry-properties title="お問い合わせした物件" [properties]="succeedInquiryList" />
        } @else {
          <!-- Its answer got lost, and with it what became of each property -->
          <p class="section">
            お問い合わせは届いていますが、通信が途切れたため、物件ごとの受付結果は確認できませんでした。「問い合わせ済」の一覧には追加されません。
          </p>
        }
      }
    </inquiry-frame>
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class BukkenInquiryEndComponent extends BaseComponent implements AfterViewInit {
  private readonly store = inject(Store);
  private readonly modals = inject(ModalService);
  private readonly events = inject(EventTrackingService);
  private readonly profile = inject(PushService);

  readonly params: PageParams<{ inquiryResult: InquiryResult }> = inject(PageParams);
  protected readonly inquiryResult = this.params.data.inquiryResult;
  /** As it was when the inquiry ended: the page keeps its list while the next inquiry begins. */
  private readonly inquiry = this.store.selectSignal(getBukkenInquiry)();
  protected readonly hasMail = !!this.inquiry.requestParam?.email;
  private readonly items = this.inquiry.bukkenApiToiResult?.ITEM_LIST.ITEM ?? [];
  protected readonly succeedInquiryList = (this.inquiry.bukkenPropertyList ?? []).filter(
    ({ cd }) => {
      // An item belongs to a property when their numbers agree. If 1 has no error, 2 has "902" and
      // 3 has some other error, the list keeps 1 and 3. A property without an item drops out, so
      // an empty ITEM leaves the list empty and the template explains why.
      const item = this.items.find(({ CP_BUKKEN_NO }) => CP_BUKKEN_NO === cd);
      return item && !notInquired.includes(item.ERROR_CODE);
    },
  );

  constructor() {
    super();
    // The fields are set once `super()` has returned, so the callback finds the list filled. The
    // number stays undefined when the store holds no result.
    this.countViews('問合わせ完了_物件', () => ({
      dimension46: this.succeedInquiryList.length,
      dimension48: this.inquiry.bukkenApiToiResult?.REQUEST_NO,
    }));
  }

  /** Below lies the page where the inquiry began. */
  ngAfterViewInit(): void {
    this.deleteStack(PageIdConstants.bukkenInquiryInput);
    this.deleteStack(PageIdConstants.bukkenInquiryConfirm);
    const alert = (content: string) =>
      this.modals.open(ModalAlertComponent, { data: { content }, page: this.page });
    // With '1' the thanks stay below the alert. With '2' the frame has nothing in it, so closing
    // the alert closes the page as well.
    if (this.inquiryResult === '1') alert(ValidationMessages.ichibuKoukaiOchi);
    if (this.inquiryResult === '2') {
      alert(ValidationMessages.koukaiOchi)
        .afterClosed.pipe(take(1))
        .subscribe(() => this.onCloseClicked());
    }
  }

  override onResume(): void {
    void this.events.BukkenInquiry();
    void this.events.BukkenMailInquiryDone();
    // Gets the same list as the user sees, thus without the properties that have "902" or "903".
    this.profile.setInquiryComplete(
      this.inquiry.displayInquiryInfo?.hopeInto,
      this.succeedInquiryList,
    );
  }

  protected onCloseClicked(): void {
    // The store is emptied before the page slides out, which doesn't disturb the view, as the list
    // was copied on creation.
    this.store.dispatch(ClearPropertyList());
    void this.pop({ animation: 'slide' });
  }
}

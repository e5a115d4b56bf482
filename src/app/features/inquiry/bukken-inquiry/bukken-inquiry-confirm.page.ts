/*
 * Shows an inquiry for a last look and sends it in two steps: first a request number is fetched,
 * then the inquiry goes out under that number. The result code decides what follows, which may be
 * an end page, a message, or a way back when no property is left. The list of properties lives in
 * the store and can shrink along the way, so several steps depend on being done before or after
 * that change.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { take } from 'rxjs';
import { ValidationMessages } from '@app/core/constants/inquiry';
import type {
  BukkenApiToiItem,
  BukkenApiToiParam,
  BukkenApiToiResult,
} from '@app/core/model/inquiry';
import { UpdateBukkenToiIds } from '@app/state/app/app.actions';
import { AppSelectors } from '@app/state/app/app.selectors';
import { AppDatabase } from '@app/state/storage/app-database';
import { InquiryConfirmationComponent } from '../form/confirmation.component';
import { InquiryConfirmPage } from '../form/inquiry-confirm-page';
import { toLines } from '../form/line-breaks';
import {
  BukkenApiToi,
  BukkenInquiryFailedGetToiNo,
  BukkenInquiryGetToiNo,
  BukkenInquirySuccessGetToiNo,
  ClearPropertyList,
  FailedBukkenApiToi,
  RemovePropertyList,
  SuccessBukkenApiToi,
} from './bukken-inquiry.actions';
import { getBukkenInquiry } from './bukken-inquiry.selectors';
import type { InquiryResult } from './bukken-inquiry-end.page';
import { choices } from './choices';
import { InquiryPropertiesComponent } from './properties.component';
import { wordsAbout } from './words';

/** Shows what goes out about which properties, and sends it. */
@Component({
  selector: '[app-bukken-inquiry-confirm]',
  imports: [InquiryConfirmationComponent, InquiryPropertiesComponent],
  template: `
    @if (displayBukkenInfo) {
      <inquiry-confirmation
        [sender]="displayBukkenInfo"
        [contents]="selectedInquiryContents"
        [further]="further"
        [isSending]="isDisabledFinishButton()"
        (correct)="goBack()"
        (send)="sendEndPage()"
      >
        <inquiry-properties title="お問い合わせする物件" [properties]="properties()" />
      </inquiry-confirmation>
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class BukkenInquiryConfirmComponent extends InquiryConfirmPage {
  private readonly database = inject(AppDatabase);
  private readonly user = this.store.selectSignal(AppSelectors.getUser);
  private readonly appType = this.store.selectSignal(AppSelectors.getAppType);
  private readonly inquiry = this.store.selectSignal(getBukkenInquiry);
  protected readonly properties = computed(() => this.inquiry().bukkenPropertyList ?? []);

  /**
   * Read once, so the texts on show stay as they were when the page opened, while properties
   * follows the store.
   */
  protected readonly displayBukkenInfo = this.inquiry().displayInquiryInfo;
  /**
   * The contents arrive as one text with commas: '3,1' becomes '3' and '1'. The filter below goes
   * through choices, so the result has their order and drops values that no choice has.
   */
  private readonly contents = this.displayBukkenInfo?.contents.split(',') ?? [];
  protected readonly selectedInquiryContents = choices.filter(({ value }) =>
    this.contents.includes(value),
  );
  protected readonly further = {
    入居予定時期: this.displayBukkenInfo?.hopeInto ?? '',
    その他ご要望など: toLines(this.displayBukkenInfo?.requestText ?? ''),
    キヴォラからのお知らせ: this.displayBukkenInfo?.checkDMText ?? '',
  };

  constructor() {
    super();
    const { length } = this.properties();
    // With nothing to ask about, the page tells so and goes back when the message is closed. The
    // early return also keeps such a showing from being counted as a view.
    if (!length) {
      this.showAllErrorModal();
      this.store.dispatch(ClearPropertyList());
      return;
    }
    this.countViews('問合わせ確認_物件', () => ({ dimension46: this.properties().length }));
    // Fewer properties than were chosen, say 2 of 3, bring a notice, but the rest can still be
    // sent.
    if (length !== this.inquiry().toiBukkenCount) this.alert(ValidationMessages.ichibuKoukaiOchi);
  }

  /** The form stays as it is, unless its inquiry is out. */
  protected override goBack(): void {
    // Once the inquiry is out, the form must not offer the same properties again, so the list is
    // cleared and the pages are removed from the stack instead of going back one step.
    if (this.inquiry().completeFlag) {
      this.store.dispatch(ClearPropertyList());
      this.deleteStack('BukkenInquiryConfirmComponent');
    } else {
      super.goBack();
    }
  }

  protected async send(): Promise<void> {
    const bukkenApiToiParam = await this.createSend();
    // No parameters, no answer or no request number: in each case nothing may be sent.
    if (!bukkenApiToiParam) return;
    const { UUID: uuid } = this.user();
    const answer = await this.ask(
      BukkenApiToi({ payload: { bukkenApiToiParam, uuid, appType: this.appType() } }),
      SuccessBukkenApiToi,
      FailedBukkenApiToi,
    );
    if (!answer) return;
    const { result } = answer.payload;
    const { REQUEST_NO } = bukkenApiToiParam.toiNoResult;
    // Not awaited, so the page reacts to the result without delay. It is called before react,
    // which can take refused properties off the list passed here.
    void this.adjust.sendAdjustMail(this.properties(), result, REQUEST_NO);
    this.react(result);
  }

  /** Fetches a request number for the inquiry; nothing comes of it when there is none. */
  private async createSend(): Promise<BukkenApiToiParam | undefined> {
    const { requestParam: inquiryParam } = this.inquiry();
    if (!inquiryParam) return undefined;
    const words = wordsAbout(this.properties(), inquiryParam);
    // An earlier attempt with the same words that got no answer is sent again under its own
    // request number, instead of fetching a second number for the same inquiry.
    const unanswered = this.unanswered.find<BukkenApiToiParam>(words);
    if (unanswered) return unanswered;
    const answer = await this.ask(
      BukkenInquiryGetToiNo(),
      BukkenInquirySuccessGetToiNo,
      BukkenInquiryFailedGetToiNo,
    );
    if (!answer) return undefined;
    const { getToiNoResult: toiNoResult } = answer.payload;
    // An answer may come without a number. The user is told and led back, and the caller stops on
    // undefined.
    if (!toiNoResult.REQUEST_NO) {
      this.showAllErrorModal();
      return undefined;
    }
    return { ...words, toiNoResult };
  }

  private react({ TOTAL_RESULT_CODE, ITEM_LIST, VALIDATE_MESSAGE }: BukkenApiToiResult): void {
    const items = ITEM_LIST.ITEM;
    switch (TOTAL_RESULT_CODE) {
      // Here the items are taken as accepted without a look at their own codes.
      case '000':
        this.setLocalStrage(items);
        this.showEndPage('0');
        break;
      // A mixed result. Of three properties with the codes 000, 900 and 000, one is refused, the
      // other two are recorded, and the end page gets '1'. If all three are refused, nothing is
      // recorded and it gets '2'.
      case '200': {
        const refused = items.filter(({ RESULT_CODE }) => RESULT_CODE === '900');
        // Has to be worked out before the refused ones leave the list. With two properties and one
        // refused, 1 differs from 2; after the removal it would be 1 against 1, as if none had
        // been accepted.
        const isAnyAccepted = refused.length !== this.properties().length;
        const cds = refused.map(({ CP_BUKKEN_NO }) => CP_BUKKEN_NO);
        this.store.dispatch(RemovePropertyList({ payload: { cds } }));
        if (isAnyAccepted) {
          this.setLocalStrage(items.filter(({ RESULT_CODE }) => RESULT_CODE === '000'));
        }
        this.showEndPage(isAnyAccepted ? '1' : '2');
        break;
      }
      case '900':
        this.showAllErrorModal();
        break;
      // The text shown is the one that came with the result, unlike the fixed messages of the
      // other cases.
      case '210':
        this.alert(VALIDATE_MESSAGE);
        break;
      case '220':
        this.alert(ValidationMessages.doubleInquiryError);
        break;
    }
  }

  /** From now on the accepted properties count as inquired about, all over the app. */
  private setLocalStrage(items: readonly BukkenApiToiItem[]): void {
    // Items are matched to properties by their number, so an item whose property is no longer in
    // the list is passed over.
    const accepted = this.properties().filter(({ cd }) =>
      items.some(({ CP_BUKKEN_NO }) => CP_BUKKEN_NO === cd),
    );
    if (!accepted.length) return;
    for (const property of accepted) {
      // Each property is stored on its own and without waiting. A failure is logged and stops
      // neither the others nor the update of the store below.
      this.database.inquiryBukkenRegist(property).catch((error) => console.error(error));
    }
    const allBukkenIds = accepted.map(({ tatemono_id, cd, room_id }) => ({
      appType: this.appType(),
      tatemonoId: tatemono_id,
      bukkenId: cd,
      roomId: room_id,
      date: Date.now(),
    }));
    this.store.dispatch(UpdateBukkenToiIds({ payload: { allBukkenIds } }));
  }

  /**
   * The result tells the end page how it went: '0' when all were accepted, '1' for some and '2'
   * for none.
   */
  private showEndPage(inquiryResult: InquiryResult): void {
    this.finish(() =>
      this.push('BukkenInquiryEndComponent', { animation: 'slide', data: { inquiryResult } }),
    );
  }

  /** None of the properties is to be had any more. */
  private showAllErrorModal(): void {
    // Goes back only after the message is closed. It calls the inherited goBack, passing by the
    // override above, so neither the complete flag is checked nor the list cleared here.
    this.alert(ValidationMessages.koukaiOchi)
      .afterClosed.pipe(take(1))
      .subscribe(() => super.goBack());
  }
}

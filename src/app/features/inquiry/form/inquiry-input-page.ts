import { computed, Directive, inject, signal } from '@angular/core';
import type { Action, ActionCreator } from '@ngrx/store';
import { map, merge, Subject, take, takeUntil } from 'rxjs';
import { ValidationMessages } from '@app/core/constants/inquiry';
import type { ToiValidationResult } from '@app/core/model/inquiry';
import type { ContactFields } from '@app/core/model/user';
import type { PageName } from '@app/navigation/pages';
import type { ModalRef } from '@app/shared/ui/dialog/modal-ref';
import { UpdateUserInfo } from '@app/state/app/app.actions';
import { AppSelectors } from '@app/state/app/app.selectors';
import { EventTrackingService } from '@app/state/tracking/event-tracking.service';
import { PageGaService } from '@app/state/tracking/page-ga.service';
import { keepDraft } from '../inquiry-draft';
import { InquirySendNavigationService } from '../inquiry-send-navigation.service';
import { ContactForm } from './contact-form';
import type { InquiryContent } from './contents-choice.component';
import { InquiryService } from './inquiry.service';
import type { AnswerCreator } from './inquiry-effects';
import { InquiryPage } from './inquiry-page';

/** What both forms do: fill themselves in, lose nothing, have the server check them, offer a call. */
@Directive()
export abstract class InquiryInputPage extends InquiryPage {
  protected readonly events = inject(EventTrackingService);
  protected readonly analytics = inject(PageGaService);
  protected readonly entries = inject(InquirySendNavigationService);
  protected readonly rules = inject(InquiryService);
  protected readonly user = this.store.selectSignal(AppSelectors.getUser);

  protected readonly contact = new ContactForm();
  /** The values of the chosen contents. */
  protected readonly contents = signal<readonly string[]>([]);
  protected abstract readonly inquiryContents: readonly InquiryContent[];
  protected readonly selectedValues = computed(() =>
    this.inquiryContents
      .map(({ value }) => value)
      .filter((value) => this.contents().includes(value)),
  );

  protected readonly isMailFocused = signal(false);
  /** Whether the server is looking at the form. */
  protected readonly isChecking = signal(false);
  private readonly leaving = new Subject<void>();
  private forgetDraft = () => {};
  private isOfferingCall = false;
  /** Whether the page closes although the inquiry goes on: its texts are kept for the next time. */
  protected isInterrupted = false;

  /** The form goes on where it was left, else begins with how the user signed the last inquiry. */
  protected fill(subject: string, fields: object): void {
    this.contact.prefill(this.user());
    const { firstName, lastName, mailAddress, phoneNumber } = this.contact;
    this.forgetDraft = keepDraft(subject, {
      firstName,
      lastName,
      mailAddress,
      phoneNumber,
      contents: this.contents,
      ...fields,
    });
  }

  override onDestroy(): void {
    if (!this.isInterrupted) this.forgetDraft();
  }

  /** The message about the last of the texts that agents couldn't read, by the texts' names. */
  protected findUnreadable(texts: Record<string, string>): string | undefined {
    const name = Object.keys(texts)
      .filter((key) => this.rules.ms932_ext_kanji_regex().test(texts[key]))
      .at(-1);
    return name && `${name}に${ValidationMessages.characterTypeError}`;
  }

  /** Has the server check the form, once for a double tap, and tells what it refuses. */
  protected async check(
    request: Action,
    ended: AnswerCreator<{ validationResult: ToiValidationResult }>,
    failed: ActionCreator,
  ): Promise<boolean> {
    if (this.isChecking()) return false;
    const { CODE, VALIDATE_MESSAGE } =
      (await this.outcome(request, ended, failed))?.payload.validationResult ?? {};
    if (CODE === '1') this.alert(`${VALIDATE_MESSAGE}`);
    if (CODE === '2') this.alert(ValidationMessages.doubleInquiryError);
    return CODE === '0';
  }

  /** Whoever leaves the form calls the request off: the confirm page would come after them. */
  protected async outcome<Success extends ActionCreator>(
    request: Action,
    success: Success,
    failure: ActionCreator,
  ): Promise<ReturnType<Success> | null> {
    this.isChecking.set(true);
    const answer = await this.ask(request, success, failure, this.leaving);
    this.isChecking.set(false);
    return answer;
  }

  /** The next inquiry begins with the same name, address and number. */
  protected remember(contact: ContactFields): void {
    this.store.dispatch(UpdateUserInfo({ payload: { user: { ...this.user(), ...contact } } }));
  }

  /** Leaves once the user has called or wants to end the inquiry; else the form stays. */
  protected leaveAfter(offerCall: () => ModalRef | undefined, analyticsCategory: string): void {
    if (this.isOfferingCall) return;
    this.leaving.next();
    const dialog = offerCall();
    if (!dialog) {
      void this.popPageAction();
      return;
    }
    this.isOfferingCall = true;
    merge(
      dialog.afterCalled.pipe(map(() => 'called')),
      dialog.afterConfirmed.pipe(map(() => 'ended')),
      dialog.afterClosed.pipe(map(() => 'closed')),
    )
      .pipe(take(1), takeUntil(this.destroyed$))
      .subscribe((answer) => {
        this.isOfferingCall = false;
        if (answer === 'called') void this.leaveForCall(analyticsCategory);
        if (answer === 'ended') void this.popPageAction();
      });
  }

  private async leaveForCall(analyticsCategory: string): Promise<void> {
    this.analytics.sendEvent(analyticsCategory, '電話発信', '問合わせ_発信（不動産会社）');
    this.isInterrupted = true;
    await this.popPageAction();
    // From the confirm page the call led back to this one, where the inquiry goes on.
    this.isInterrupted = false;
  }

  /**
   * The confirm page belongs to this form: the phone's back key leads out of the form there too, unless
   * it sends. One that a message's link has covered has lost its own form, and would send its text
   * about this inquiry's subject.
   */
  protected ownConfirmPage(confirmPage: PageName, isSending: () => boolean): void {
    this.deleteStack(confirmPage);
    this.takeBackKey(() => {
      if (!isSending()) this.onBackButtonClick();
    }, confirmPage);
  }

  protected abstract onBackButtonClick(): void;

  protected popPageAction(): Promise<void> {
    return this.pop({ animation: 'slide' });
  }
}

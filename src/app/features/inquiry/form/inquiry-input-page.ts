import { computed, Directive, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Actions, ofType } from '@ngrx/effects';
import type { Action, ActionCreator } from '@ngrx/store';
import { filter, map, merge, Subject, take, takeUntil } from 'rxjs';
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
import { UnansweredSend } from './unanswered-send';

/** What the server has said of a send. */
type SendAnswer = Action & { payload: { result: { TOTAL_RESULT_CODE: string } } };

/** What both forms do: fill themselves in, lose nothing, have the server check them, offer a call. */
@Directive()
export abstract class InquiryInputPage extends InquiryPage {
  protected readonly events = inject(EventTrackingService);
  protected readonly analytics = inject(PageGaService);
  protected readonly entries = inject(InquirySendNavigationService);
  protected readonly rules = inject(InquiryService);
  protected readonly user = this.store.selectSignal(AppSelectors.getUser);
  private readonly unanswered = inject(UnansweredSend);
  private readonly actions$ = inject(Actions);
  private readonly isShown = toSignal(this.state$, { initialValue: true });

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
  /** When the user has last come back to the form. */
  private backSince = 0;
  /** Whether the user sees what the form holds: nobody gives up what isn't there yet. */
  protected isFormThere = true;
  private isGivenUp = false;

  protected override onShowEvent(): void {
    if (!this.isShown()) this.backSince = Date.now();
    super.onShowEvent();
  }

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

  /** A form that gives way to another page keeps its texts for the next time. */
  override onDestroy(): void {
    if (this.isGivenUp && this.isFormThere) this.forgetDraft();
  }

  /** The message about the last of the texts that agents couldn't read, by the texts' names. */
  protected findUnreadable(texts: Record<string, string>): string | undefined {
    const name = Object.keys(texts)
      .filter((key) => this.rules.ms932_ext_kanji_regex().test(texts[key]))
      .at(-1);
    return name && `${name}に${ValidationMessages.characterTypeError}`;
  }

  /**
   * Has the server check the form, once for a double tap, and tells what it refuses. A double of a send
   * whose answer got lost goes on: sent again, it tells the user that the first one has arrived.
   */
  protected async check(
    request: Action,
    ended: AnswerCreator<{ validationResult: ToiValidationResult }>,
    failed: ActionCreator,
    words: object,
  ): Promise<boolean> {
    if (this.isChecking()) return false;
    const { CODE, VALIDATE_MESSAGE } =
      (await this.outcome(request, ended, failed))?.payload.validationResult ?? {};
    if (CODE === '1') this.alert(`${VALIDATE_MESSAGE}`);
    const isRepeated = CODE === '2' && !!this.unanswered.find(words);
    if (CODE === '2' && !isRepeated) this.alert(ValidationMessages.doubleInquiryError);
    return CODE === '0' || isRepeated;
  }

  /** Nothing comes of it for those who have left the form: the confirm page would come after them. */
  protected async outcome<Success extends ActionCreator>(
    request: Action,
    success: Success,
    failure: ActionCreator,
  ): Promise<ReturnType<Success> | null> {
    this.isChecking.set(true);
    const answer = await this.ask(request, success, failure, this.leaving);
    // A link may be leading away at this moment.
    await this.navigator.whenFree();
    this.isChecking.set(false);
    return this.isShown() ? answer : null;
  }

  /** The next inquiry begins with the same name, address and number. */
  protected remember(contact: ContactFields): void {
    this.store.dispatch(UpdateUserInfo({ payload: { user: { ...this.user(), ...contact } } }));
  }

  /**
   * Leaves once the user has called or wants to end the inquiry; else the form stays. So it does after a
   * second tap on the confirm page's way back, in whose place "閉じる" now stands.
   */
  protected leaveAfter(offerCall: () => ModalRef | undefined, analyticsCategory: string): void {
    if (this.isOfferingCall || Date.now() < this.backSince + 600) return;
    this.leaving.next();
    const dialog = offerCall();
    if (!dialog) {
      void this.giveUp();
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
        if (answer === 'ended') void this.giveUp();
      });
  }

  /** The user may go on with the inquiry after the call. */
  private leaveForCall(analyticsCategory: string): Promise<void> {
    this.analytics.sendEvent(analyticsCategory, '電話発信', '問合わせ_発信（不動産会社）');
    return this.popPageAction();
  }

  protected async giveUp(): Promise<void> {
    this.isGivenUp = true;
    await this.popPageAction();
    // From the confirm page the way led back to this one, where the inquiry goes on.
    this.isGivenUp = false;
  }

  /**
   * The confirm page belongs to this form: the phone's back key leads out of the form there too, unless
   * it sends. One that a message's link has covered has lost its own form, and would send its text
   * about this inquiry's subject. `answered` tells what became of the send, and `accepted` has the
   * codes that mean success.
   */
  protected ownConfirmPage(
    confirmPage: PageName,
    isSending: () => boolean,
    answered: ActionCreator,
    accepted: readonly string[],
  ): void {
    this.actions$
      .pipe(
        ofType<SendAnswer>(answered),
        filter(({ payload: { result } }) => accepted.includes(result.TOTAL_RESULT_CODE)),
        takeUntil(this.destroyed$),
      )
      .subscribe(() => this.forgetDraft());
    this.deleteStack(confirmPage);
    this.takeBackKey(() => {
      if (!isSending()) this.onBackButtonClick();
    }, confirmPage);
  }

  protected abstract onBackButtonClick(): void;

  private popPageAction(): Promise<void> {
    return this.pop({ animation: 'slide' });
  }
}

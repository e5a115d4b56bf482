import { Directive, inject, signal } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { filter, map, type Observable, take } from 'rxjs';
import { AdjustService } from '@app/state/tracking/adjust.service';
import { InquiryPage } from './inquiry-page';
import { UnansweredSend } from './unanswered-send';

/** What both confirm pages do: send the inquiry once, however often the user taps. */
@Directive()
export abstract class InquiryConfirmPage extends InquiryPage {
  protected readonly adjust = inject(AdjustService);
  protected readonly unanswered = inject(UnansweredSend);

  /** Whether the inquiry is on its way; meanwhile the page can't be left. */
  protected readonly isDisabledFinishButton = signal(false);
  private readonly isSending$ = toObservable(this.isDisabledFinishButton);
  /** Set once the inquiry is out: it must not go a second time, even if the end page didn't open. */
  private openEndPage?: () => void;

  /** A message's link waits for the answer: another inquiry, begun there, would take it for its own. */
  override onPageClose(): Observable<boolean> {
    return this.isSending$.pipe(
      filter((isSending) => !isSending),
      map(() => true),
      take(1),
    );
  }

  protected async sendEndPage(): Promise<void> {
    if (this.isDisabledFinishButton()) return;
    if (this.openEndPage) {
      this.openEndPage();
      return;
    }
    this.isDisabledFinishButton.set(true);
    try {
      await this.send();
    } finally {
      this.isDisabledFinishButton.set(false);
    }
  }

  protected abstract send(): Promise<void>;

  protected finish(openEndPage: () => void): void {
    this.openEndPage = openEndPage;
    openEndPage();
  }

  protected goBack(): void {
    void this.pop({ animation: 'slide' });
  }
}

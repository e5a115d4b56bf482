import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import type { InquirySender } from './contact-form';
import type { InquiryContent } from './contents-choice.component';
import { InquiryFrameComponent } from './frame.component';

/** The texts that are there, under the names that the user knows them by. */
const factsOf = (texts: Record<string, string>) =>
  Object.entries(texts)
    .filter(([, text]) => text)
    .map(([name, text]) => ({ name, text }));

/** The whole confirm page: what is about to go out, to be read once more. Inside stands whom it goes to. */
@Component({
  selector: 'inquiry-confirmation',
  imports: [InquiryFrameComponent, IonButton, IonIcon],
  templateUrl: './confirmation.component.html',
  styles: `
    :host {
      display: contents;
    }

    .lead {
      padding: var(--space-xl) var(--space-l) 0;
      text-align: center;
    }

    .lead b {
      color: var(--color-action-text);
    }

    dl.facts {
      grid-template-columns: min(8.5em, 44%) 1fr;
    }

    dd p {
      margin: 0;
    }

    .free-text {
      white-space: pre-wrap;
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class InquiryConfirmationComponent {
  readonly heading = input<string>();
  readonly sender = input.required<InquirySender>();
  readonly contents = input.required<readonly InquiryContent[]>();
  /** What else the form asks, by its names; texts may have several lines. */
  readonly further = input.required<Record<string, string>>();
  readonly isSending = input(false);
  readonly correct = output();
  readonly send = output();

  protected readonly who = computed(() => {
    const { name, mailAddress, phoneNumber } = this.sender();
    return factsOf({ お名前: name, メールアドレス: mailAddress, 電話番号: phoneNumber });
  });
  protected readonly more = computed(() => factsOf(this.further()));
}

/*
 * Groups the inputs for who inquires and how to reach them, with help on allowed mail domains
 * beside them. The texts and their messages live in the ContactForm that the parent hands in, so
 * this component keeps no copy of them.
 */
import { ChangeDetectionStrategy, Component, input, model } from '@angular/core';
import type { ContactForm } from './contact-form';
import { InquiryDomainHelpComponent, type MailSender } from './domain-help.component';
import { InquiryMessagesComponent } from './messages.component';
import { InquiryTextFieldComponent } from './text-field.component';

/** The fields for the user's name, mail address and telephone number. */
@Component({
  selector: 'inquiry-contact-fields',
  imports: [InquiryDomainHelpComponent, InquiryMessagesComponent, InquiryTextFieldComponent],
  templateUrl: './contact-fields.component.html',
  styles: `
    .names {
      display: grid;
      grid-template-columns: 1fr 1fr;
      gap: var(--space-m);
    }

    .names > .field {
      margin: 0;
    }

    inquiry-domain-help {
      display: block;
      margin-block: var(--space-m) var(--space-l);
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class InquiryContactFieldsComponent {
  readonly form = input.required<ContactForm>();
  readonly senders = input<MailSender[]>([]);
  /**
   * Bound both ways, so the parent can follow whether the mail field has the focus.
   */
  readonly isMailFocused = model(false);
}

import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/** What is wrong with a field, one line for each fault; read out as soon as it shows. */
@Component({
  selector: 'inquiry-messages',
  template: `
    @for (message of messages(); track message) {
      <p class="field__error">{{ message }}</p>
    }
  `,
  host: { 'aria-live': 'polite' },
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class InquiryMessagesComponent {
  readonly messages = input.required<string[]>();
}

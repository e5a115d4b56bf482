import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { NavigatorService } from '@app/navigation/navigator.service';

/** What becomes of the user's data, around the button that goes on with the inquiry. */
@Component({
  selector: 'inquiry-consent',
  templateUrl: './consent.component.html',
  styles: `
    .action {
      margin-block: var(--space-l);
    }

    button {
      display: inline;
      padding: 0;
      color: var(--color-brand-text);
      font-weight: 700;
      text-decoration: underline;
    }
  `,
  host: { class: 'section', style: 'display: block' },
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class InquiryConsentComponent {
  private readonly navigators = inject(NavigatorService);

  /** How the sentence about consent ends. */
  readonly request = input.required<string>();

  protected personalInfoSend(): void {
    this.navigators.openPersonalInfo();
  }
}

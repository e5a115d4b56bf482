/*
 * Shows one of two things by the number of missing fields: a line with that number, or the button
 * that emits the wish to go on. It checks nothing itself; the parent counts, listens and reports
 * back whether a check is running.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { DotsSpinnerComponent } from '@app/shared/ui/parts/dots-spinner.component';

/** Leads to the confirm page, or says how much is missing for it. */
@Component({
  selector: 'inquiry-next-step',
  imports: [DotsSpinnerComponent, IonButton],
  template: `
    @if (requiredCount()) {
      <p>
        必須項目 あと <b class="amount">{{ requiredCount() }}</b> 個です
      </p>
    } @else {
      <ion-button expand="block" [disabled]="isChecking()" (click)="next.emit()">
        @if (isChecking()) {
          <part-dots-spinner />
        } @else {
          <span><small>個人情報の取り扱いに同意の上</small>確認画面へ進む</span>
        }
      </ion-button>
    }
  `,
  styles: `
    :host {
      display: block;
      flex: 1;
    }

    p {
      display: flex;
      align-items: center;
      justify-content: center;
      gap: var(--space-xs);
      min-height: 56px;
      border-radius: var(--radius-pill);
      background: var(--color-sunken);
      color: var(--color-text-muted);
      font-weight: 700;
    }

    ion-button {
      min-height: 56px;
    }

    part-dots-spinner {
      scale: 0.6;
    }

    small {
      display: block;
      margin-bottom: 2px;
      font-size: var(--text-xs);
      font-weight: 400;
    }
  `,
  host: { class: 'at-once' },
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class InquiryNextStepComponent {
  /**
   * With 2 the line says that two are missing and there is no button at all; only 0 brings the
   * button.
   */
  readonly requiredCount = input.required<number>();
  /**
   * Disables the button and puts the dots in place of its words, so that a second tap emits
   * nothing. It has no effect while fields are missing.
   */
  readonly isChecking = input(false);
  readonly next = output<void>();
}

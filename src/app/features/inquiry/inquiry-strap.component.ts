/*
 * Shows a line of text above up to two buttons, for a call and for a mail, and reports taps to the
 * page around it. It starts no inquiry itself: the page decides through the inputs which buttons
 * exist and acts on the outputs.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';

/** Keeps the inquiry in reach at the bottom of a page about a property or a shop. */
@Component({
  selector: 'inquiry-strap',
  imports: [IonButton, IonIcon],
  template: `
    <p>{{ text() }}</p>
    <div>
      @if (canCall()) {
        <ion-button class="tel" fill="outline" (click)="telInquiry.emit()">
          <ion-icon slot="start" name="tel" />電話
        </ion-button>
      }
      @if (canMail()) {
        <ion-button (click)="mailInquiry.emit()">
          <ion-icon slot="start" name="mail" />メール問い合わせ
        </ion-button>
      }
    </div>
  `,
  styles: `
    :host {
      display: block;
      min-height: 80px;
      padding: 6px max(var(--space-l), (100% - var(--page-width)) / 2 + var(--space-l));
      padding-bottom: max(var(--space-s), env(safe-area-inset-bottom));
      border-top: 1px solid var(--color-line);
      background: var(--color-card);
    }

    p {
      margin-bottom: 6px;
      font-size: var(--text-s);
      text-align: center;
    }

    div {
      display: flex;
      gap: 10px;
    }

    ion-button {
      flex: 1;
      --padding-start: var(--space-s);
      --padding-end: var(--space-s);
    }

    .tel:not(:only-child) {
      flex: 0 0 96px;
    }

    @media (min-width: 768px) {
      div {
        gap: 30px;
      }

      .tel:not(:only-child) {
        flex-basis: 150px;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class InquiryStrapComponent {
  readonly text = input.required<string>();
  /**
   * Both ways are off until the page allows them. A lone call button fills the row; beside the
   * mail button it keeps a fixed 96px, or 150px from a width of 768px, and the mail button takes
   * the rest.
   */
  readonly canCall = input(false);
  readonly canMail = input(false);
  /**
   * The outputs carry no value, so the page must know itself which property or shop is meant.
   */
  readonly telInquiry = output();
  readonly mailInquiry = output();
}

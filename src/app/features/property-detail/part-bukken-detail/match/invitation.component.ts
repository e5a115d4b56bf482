/*
 * Draws a notice with a button while the mode is for two and no partner is paired. Both conditions
 * are read as signals, so the notice goes away by itself once the store reports a pairing. During
 * maintenance a warning is laid over the sentence. The button leads to the coupling page through
 * push(), inherited from BaseComponent.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { Store } from '@ngrx/store';
import { Couple } from '@app/features/rooms/couple.service';
import { BaseComponent } from '@app/navigation/base.component';
import { AppSelectors } from '@app/state/app/app.selectors';
import { CouplingSelectors } from '@app/state/coupling/coupling.selectors';

/** Asks whoever looks alone, in a mode for two, to bring the other one. */
@Component({
  selector: 'partner-invitation',
  imports: [IonButton, IonIcon],
  template: `
    @if (couple.isForTwo() && !isPaired()) {
      <div class="notice">
        <p class="message">
          <ion-icon name="smile-outline" /><ion-icon name="smile" />
          <span>{{ partner() }}をアプリに招待して設定してもらおう！</span>
          @if (isMaintained()) {
            <span class="maintenance" role="status">
              <ion-icon name="warning" />ただいまメンテナンス中です。
            </span>
          }
        </p>
        <ion-button size="small" fill="outline" (click)="invite()">
          {{ partner() }}を招待する
        </ion-button>
      </div>
    }
  `,
  styles: `
    .notice {
      display: flex;
      flex-direction: column;
      align-items: center;
      gap: var(--space-m);
      margin-top: var(--space-m);
    }

    .message {
      position: relative;
      display: flex;
      align-items: center;
      gap: var(--space-xs);
    }

    ion-icon {
      flex: none;
      color: var(--color-brand-text);
      font-size: 24px;
    }

    .maintenance {
      position: absolute;
      inset: 0 calc(-1 * var(--space-s));
      display: flex;
      align-items: center;
      justify-content: center;
      gap: var(--space-xs);
      border-radius: var(--radius-s);
      background: var(--color-card);
      font-weight: 700;
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class InvitationComponent extends BaseComponent {
  /**
   * Has to stay above the fields that select from it, as they are initialised in order.
   */
  private readonly store = inject(Store);
  protected readonly couple = inject(Couple);
  protected readonly isPaired = this.store.selectSignal(CouplingSelectors.isPaired);
  /**
   * Called, unlike the selectors beside it: this one is a function that returns the selector. The
   * title it gives is used in both the sentence and the button.
   */
  protected readonly partner = this.store.selectSignal(AppSelectors.getCouplingPartnerTitle());
  /**
   * The warning is positioned within the message and covers only that. The button is outside it
   * and stays visible.
   */
  protected readonly isMaintained = this.store.selectSignal(CouplingSelectors.getMaintenanceMode);

  protected invite(): void {
    // The page is given by name, so a renamed page has to be changed here as well.
    this.push('CouplingTopComponent', { animation: 'slide' });
  }
}

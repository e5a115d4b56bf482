/*
 * Shows what comes before a talk, chosen by the status of the pairing. Unpaired users see an
 * example and are led to invite, those who wait can look at the details, and paired ones can start
 * the talk. The first two buttons emit the same `pairing` output and the third emits `start`. The
 * component keeps no state, so the view changes only when the parent changes an input.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import type { AppType } from '@app/core/model/app-type';
import { CouplingStatus } from '@app/core/model/coupling';
import { TalkExampleComponent } from '../conversation/talk-start-notification.component';
import { CoupleFacesComponent } from '../pairing/couple-faces.component';

/** In place of a talk that there isn't yet: leads to a partner, or begins it. */
@Component({
  selector: 'talk-beginning',
  imports: [CoupleFacesComponent, IonButton, IonIcon, TalkExampleComponent],
  template: `
    @switch (status()) {
      @case (statuses.UNPAIRED) {
        <h2>{{ partnerTitle() }}をアプリに招待して<br />この物件の相談をしましょう！</h2>
        <talk-example [appType]="appType()" />
        <ion-button (click)="pairing.emit()">{{ partnerTitle() }}を招待しよう！</ion-button>
      }
      @case (statuses.PENDING) {
        <h2>＼ ペアリング招待中 ／</h2>
        <couple-faces class="card" />
        <ion-button fill="clear" (click)="pairing.emit()">
          詳しく見る<ion-icon slot="end" name="chevron-forward" />
        </ion-button>
      }
      @case (statuses.PAIRED) {
        <ion-icon class="talk" name="talk" />
        <couple-faces class="card" />
        <ion-button [disabled]="isStarting()" (click)="start.emit()">
          @if (isStarting()) {
            トークを開始しています…
          } @else {
            この物件を{{ partnerTitle() }}に送ってトークを開始する
          }
        </ion-button>
      }
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      align-items: center;
      justify-content: safe center;
      gap: var(--space-l);
      padding: var(--space-xl) var(--space-l);
      overflow: hidden auto;
      text-align: center;
    }

    h2 {
      font-size: var(--text-l);
    }

    talk-example {
      width: 100%;
    }

    couple-faces {
      width: min(100%, 300px);
      box-sizing: border-box;
    }

    .talk {
      flex: none;
      color: var(--color-brand);
      font-size: 56px;
    }

    ion-button {
      max-width: 100%;
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class TalkBeginningComponent {
  /**
   * Templates reach only members of their class, so the enum has to be one for the cases above.
   */
  protected readonly statuses = CouplingStatus;
  /**
   * Undefined matches no case, so nothing is shown until the parent knows the status.
   */
  readonly status = input<CouplingStatus>();
  readonly partnerTitle = input.required<string>();
  readonly appType = input.required<AppType>();
  /** Whether the talk has been asked for and isn't there yet. */
  readonly isStarting = input(false);
  readonly pairing = output();
  /**
   * The button is disabled while `isStarting` holds, which keeps a second tap from asking for the
   * same talk again.
   */
  readonly start = output();
}

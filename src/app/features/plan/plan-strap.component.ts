import { DecimalPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';

/** The bar below a page that edits a plan: how many rooms match, and the way on. */
@Component({
  selector: 'plan-strap',
  imports: [DecimalPipe, IonButton],
  template: `
    @if (showRoomCount()) {
      <div class="count" role="status">
        <span class="note">該当物件数</span>
        <b class="amount">{{ roomCount() | number }}<small>件</small></b>
      </div>
    }
    <ion-button (click)="finished.emit()">{{ newPlan() ? '次へ進む' : '決定する' }}</ion-button>
  `,
  styles: `
    .count {
      display: flex;
      flex-direction: column;
      min-width: 6.5em;
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
  host: { class: 'strap' },
})
export class PlanStrapComponent {
  /** Nothing until the rooms are counted, and after a failure. */
  readonly roomCount = input<number>();
  readonly showRoomCount = input(true);
  readonly newPlan = input(false);
  readonly finished = output();
}

import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';

/** Names a row of the table, or a block of rows, and lets the user hide it. */
@Component({
  selector: 'row-name',
  imports: [IonIcon],
  template: `
    <span>
      @for (line of lines(); track line) {
        <span class="line">{{ line }}</span>
      }
    </span>
    <button type="button" [attr.aria-label]="lines().join('') + 'を隠す'" (click)="hide.emit()">
      <ion-icon name="close-circle" />
    </button>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      justify-content: space-between;
      letter-spacing: 0;
    }
    .line {
      display: block;
    }
    /* As large as a finger, beyond the icon */
    button {
      position: relative;
      flex: none;
      margin: -6px -11px -6px -6px;
      padding: 6px;
      color: inherit;
      font-size: 18px;
      line-height: 0;
      opacity: 0.6;
    }
    button::before {
      position: absolute;
      content: '';
      inset: -4px -1px -4px -13px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RowNameComponent {
  /** Each has a line of its own. */
  readonly lines = input.required<readonly string[]>();
  readonly hide = output<void>();
}

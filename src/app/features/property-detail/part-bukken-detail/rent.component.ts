import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/** Stands for amounts that the company withholds. */
export const withheld = '要確認';

/** A rent in large type. */
@Component({
  selector: 'room-rent',
  template: `
    <b class="amount">
      {{ price() }}
      @if (price() !== withheld) {
        <small>万円</small>
      }
    </b>
  `,
  styles: `
    .amount {
      font-size: var(--text-xxl);
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class RentComponent {
  readonly price = input.required<string>();
  protected readonly withheld = withheld;
}

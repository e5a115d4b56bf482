import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';

/** Stands for amounts that the company withholds. */
export const withheld = '要確認';

/** A rent in large type. */
@Component({
  selector: 'room-rent',
  template: `<b class="amount"
    >{{ price() }}<small>{{ unit() }}</small></b
  >`,
  styles: `
    .amount {
      font-size: var(--text-xxl);
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class RentComponent {
  readonly price = input.required<string>();
  protected readonly unit = computed(() => (this.price() === withheld ? '' : '万円'));
}

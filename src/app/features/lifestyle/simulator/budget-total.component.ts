/*
 * Shows one worked-out amount under its caption, followed by 円. The amount is formatted by the
 * pipe on display, and its size can be set from outside through `--amount-size`.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { ViewItem } from '../life-simulation/life-simulation-items';
import { ViewPricePipe } from './view-price.pipe';

/** An amount that the page has worked out, large below the words that name it. */
@Component({
  selector: 'app-budget-total',
  imports: [ViewPricePipe],
  template: `{{ text() }}<br /><b class="amount">{{ item().value | view_price_pipe }}</b
    >円`,
  styles: `
    :host {
      display: block;
      margin-top: var(--space-l);
      font-weight: 700;
      text-align: center;
      text-wrap: balance;
    }

    .amount {
      margin-inline-end: 2px;
      font-size: var(--amount-size, var(--text-xxl));
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class BudgetTotalComponent {
  readonly text = input.required<string>();
  /**
   * The whole item rather than its number, so the template reads `value` afresh after the page has
   * changed it in place.
   */
  readonly item = input.required<ViewItem>();
}

import { formatNumber } from '@angular/common';
import { inject, LOCALE_ID, Pipe, type PipeTransform } from '@angular/core';
import type { Amount } from '../life-simulation/life-simulation-items';

/** An amount with its digits grouped; none shows as 0. */
@Pipe({ name: 'view_price_pipe' })
export class ViewPricePipe implements PipeTransform {
  private readonly locale = inject(LOCALE_ID);

  transform(amount: Amount): string {
    return formatNumber(Number(amount), this.locale);
  }
}

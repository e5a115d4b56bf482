import { formatNumber } from '@angular/common';
import { inject, LOCALE_ID, Pipe, type PipeTransform } from '@angular/core';

/** An amount in the largest unit that it fills, such as 8.5万円. */
@Pipe({ name: 'numberWithUnit' })
export class NumberWithUnitPipe implements PipeTransform {
  private readonly locale = inject(LOCALE_ID);

  transform(
    value: number | string | null | undefined,
    units: Readonly<Record<number, string>> = { 1: '円', 10000: '万円' },
    digits = '1.0-1',
    emptyText = 'なし',
  ): string {
    if (!value) {
      return emptyText;
    }
    const amount = Number(value);
    const divisor = Math.max(
      1,
      ...Object.keys(units)
        .map(Number)
        .filter((unit) => unit <= amount),
    );
    return formatNumber(amount / divisor, this.locale, digits) + units[divisor];
  }
}

interface AverageRange {
  AVG_FROM: number;
  AVG_TO: number;
}

/** An average rent, or the range of two, lower one first. */
@Pipe({ name: 'displayAvgPrice' })
export class DisplayAvgPricePipe implements PipeTransform {
  transform(range: AverageRange | null | undefined): number | string | undefined {
    const { AVG_FROM: from = NaN, AVG_TO: to = NaN } = range ?? {};
    if (!(from <= to || from > to)) {
      return undefined;
    }
    const cut = (price: number) => Math.floor(price * 10) / 10;
    return from === to ? cut(from) : `${cut(Math.min(from, to))}〜${cut(Math.max(from, to))}`;
  }
}

/** A price without its units, for places that write their own. */
@Pipe({ name: 'priceRemoveString' })
export class PriceRemoveStringPipe implements PipeTransform {
  transform(price: string): string {
    return price.replace('万円', '').replace('円', '');
  }
}

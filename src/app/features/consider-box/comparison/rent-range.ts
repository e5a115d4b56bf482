/*
 * Words a plan's rent range for display, with the limits taken from the constants service, or from
 * the couple's constants when it gives none; a price equal to a limit reads as open.
 */
import { inject, Injectable } from '@angular/core';
import { CoupleRentConstants } from '@app/core/constants/rent';
import type { SearchPlan } from '@app/core/model/search-plan';
import { GetConstantService } from '@app/state/plan/get-constant.service';

/** The rent that a plan asks for, in words. */
@Injectable({ providedIn: 'root' })
export class RentRange {
  private readonly constants = inject(GetConstantService);

  describe({ priceFrom, priceTo, priceOpt }: SearchPlan): string {
    const { lower, upper } = (this.constants.getPlanRentConstant() ?? CoupleRentConstants)
      .noLimitRent;
    const name = (price: number | null): string => {
      if (Number(price) === upper) return '上限なし';
      if (Number(price) === lower) return '下限なし';
      // Rounds to a tenth of 万: 84960 becomes 85, then 8.5万円.
      return `${Math.round(Number(price) / 1000) / 10}万円`;
    };
    const isOpen = Number(priceFrom) === lower && Number(priceTo) === upper;
    const fee = priceOpt.kanrihi && !isOpen ? ' （管理費等含む）' : '';
    return `${name(priceFrom)} ～ ${name(priceTo)}${fee}`;
  }
}

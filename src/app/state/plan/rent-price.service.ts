import { inject, Injectable } from '@angular/core';
import { CoupleRentConstants } from '@app/core/constants/rent';
import type { SearchPlan } from '@app/core/model/search-plan';
import { GetConstantService } from './get-constant.service';

/** Turns the rent range of a plan into the codes that requests carry. */
@Injectable({ providedIn: 'root' })
export class RentPriceService {
  private readonly constants = inject(GetConstantService);

  /** The table of couples offers every rent, so it serves the lower limit of all modes. */
  convertPriceFromCode(priceFrom: number | null): string {
    const { aryPriceFromCode, noLimitRent } = CoupleRentConstants;
    return aryPriceFromCode[Number(priceFrom)] ?? noLimitRent.lowerCd;
  }

  /** A rent above what the mode offers counts as no upper limit. */
  convertPriceToCode(priceTo: number | null): string {
    const { aryPriceToCode, noLimitRent } =
      this.constants.getPlanRentConstant() ?? CoupleRentConstants;
    return aryPriceToCode[Number(priceTo)] ?? noLimitRent.upperCd;
  }

  convertPriceOptCode(priceOpt: SearchPlan['priceOpt']): string {
    return priceOpt.kanrihi === true ? CoupleRentConstants.aryPriceOptCode.kanrihi : '';
  }
}

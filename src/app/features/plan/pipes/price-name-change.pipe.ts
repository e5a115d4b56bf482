import { inject, Pipe, type PipeTransform } from '@angular/core';
import { GetConstantService } from '@app/state/plan/get-constant.service';

/** The name of a rent limit, given in units of 10,000 yen, as the mode in use offers it. */
@Pipe({ name: 'priceNameChange' })
export class PriceNameChangePipe implements PipeTransform {
  private readonly constants = inject(GetConstantService);

  transform(value: number, bound: 'min' | 'max'): string | undefined {
    const rents =
      bound === 'min'
        ? this.constants.getDisplayMinRentConstant()
        : this.constants.getDisplayMaxRentConstant();
    // A plan may hold a rent from another mode's list.
    return (
      rents?.find((rent) => rent.value === value)?.name ?? (rents ? `${value}万円` : undefined)
    );
  }
}

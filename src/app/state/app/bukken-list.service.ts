import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { filter, take } from 'rxjs';
import type { BukkenListSortKey, BukkenListTypeKey } from '@app/core/constants/property-list';
import { AppSelectors } from './app.selectors';
import { FlagService } from './flag.service';

/** Remembers how the user wants to see the property list, for every plan and mode. */
@Injectable({ providedIn: 'root' })
export class BukkenListService {
  private readonly store = inject(Store);
  private readonly flags = inject(FlagService);

  /** Leaves what is not given as it was. */
  updateBukkenListFlag(listType?: BukkenListTypeKey | null, sort?: BukkenListSortKey | null): void {
    this.store
      .select(AppSelectors.getFlag)
      .pipe(filter(Boolean), take(1))
      .subscribe(({ common }) =>
        this.flags.mark('common', {
          bukkenListType: listType ?? common.bukkenListType,
          bukkenListSort: sort ?? (common.bukkenListSort || 'gattidoAsc'),
        }),
      );
  }
}

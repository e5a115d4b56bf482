import { inject, Injectable } from '@angular/core';
import type { BukkenListSortKey, BukkenListTypeKey } from '@app/core/constants/property-list';
import { UpdateAppFlg } from './app.actions';
import { AppSelectors } from './app.selectors';
import { Store } from '@ngrx/store';
import { filter, take } from 'rxjs';

/** Remembers how the user wants to see the property list, for every plan and mode. */
@Injectable({ providedIn: 'root' })
export class BukkenListService {
  private readonly store = inject(Store);

  /** Leaves what is not given as it was. */
  updateBukkenListFlag(listType?: BukkenListTypeKey | null, sort?: BukkenListSortKey | null): void {
    this.store
      .select(AppSelectors.getFlag)
      .pipe(filter(Boolean), take(1))
      .subscribe((flag) => {
        const { bukkenListType, bukkenListSort } = flag.common;
        const common = {
          ...flag.common,
          bukkenListType: listType ?? bukkenListType,
          bukkenListSort: sort ?? (bukkenListSort || 'gattidoAsc'),
        };
        this.store.dispatch(UpdateAppFlg({ payload: { flag: { ...flag, common } } }));
      });
  }
}

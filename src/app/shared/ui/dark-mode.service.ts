import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import type { Observable } from 'rxjs';
import { AppSelectors } from '@app/state/app/app.selectors';

/** Follows the look of the phone, which the root component writes into the store. */
@Injectable({ providedIn: 'root' })
export class DarkModeService {
  private readonly store = inject(Store);

  getDarkModeFlag(): Observable<boolean> {
    return this.store.select(AppSelectors.getdarkModeFlg);
  }
}

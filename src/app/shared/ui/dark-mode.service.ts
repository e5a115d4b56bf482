import { inject, Injectable } from '@angular/core';
import { AppSelectors } from '@app/state/app/app.selectors';
import { Store } from '@ngrx/store';
import { map, type Observable } from 'rxjs';

const tapColors = { light: '#F6F5F4', dark: '#282828' };
const activeTapColors = { light: '#FAEEEC', dark: '#E13832' };

/** Follows the look of the phone, which the root component writes into the store. */
@Injectable({ providedIn: 'root' })
export class DarkModeService {
  private readonly store = inject(Store);

  getDarkModeFlag(): Observable<boolean> {
    return this.store.select(AppSelectors.getdarkModeFlg);
  }

  /** What lies behind a row or a back button while it's touched. */
  getTapBackButtonColor(): Observable<string> {
    return this.pick(tapColors);
  }

  /** The same for a row that is the chosen one. */
  getActiveTapBackgroundColor(): Observable<string> {
    return this.pick(activeTapColors);
  }

  private pick(colors: typeof tapColors): Observable<string> {
    return this.getDarkModeFlag().pipe(map((isDark) => (isDark ? colors.dark : colors.light)));
  }
}

/*
 * Passes the phone's colour scheme on to two places, the class on the root element and the flag in
 * the store, once at the start and again at each change.
 */
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { UpdateDarkModeFlg } from '@app/state/app/app.actions';

/** Follows the phone between its light and its dark look. */
@Injectable({ providedIn: 'root' })
export class ThemeService {
  private readonly store = inject(Store);
  private readonly darkScheme = matchMedia('(prefers-color-scheme: dark)');

  start(): void {
    // The listener hears only of later changes, so the present scheme is applied first.
    this.changeTheme();
    this.darkScheme.addEventListener('change', () => this.changeTheme());
  }

  isDark(): boolean {
    return this.darkScheme.matches;
  }

  private changeTheme(): void {
    const darkModeFlg = this.isDark();
    document.documentElement.classList.toggle('ion-palette-dark', darkModeFlg);
    this.store.dispatch(UpdateDarkModeFlg({ payload: { darkModeFlg } }));
  }
}

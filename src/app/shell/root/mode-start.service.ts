import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { filter } from 'rxjs';
import type { PageElement, PageNavigator } from '@app/core/model/page';
import type { PageName } from '@app/navigation/pages';
import { ModalService } from '@app/shared/ui/dialog/modal.service';
import {
  LoadStorageUserInfo,
  ResetStoreAction,
  UpdateAppNavi,
  UpdateDarkModeFlg,
} from '@app/state/app/app.actions';
import { AppSelectors } from '@app/state/app/app.selectors';
import { ThemeService } from './theme.service';

const modeRoots = {
  studentActionFlg: 'StudentComponent',
  societyActionFlg: 'SocietyComponent',
  coupleActionFlg: 'CoupleComponent',
} as const;

/** Starts another mode, or the app anew after a reset, each time from a clean store. */
@Injectable({ providedIn: 'root' })
export class ModeStartService {
  private readonly store = inject(Store);
  private readonly theme = inject(ThemeService);
  private readonly modals = inject(ModalService);
  private readonly changeFlg = this.store.selectSignal(AppSelectors.getField('changeFlg'));

  start(navigator: PageNavigator): void {
    for (const [flag, page] of Object.entries(modeRoots)) {
      this.store
        .select(AppSelectors.getField(flag as keyof typeof modeRoots))
        .pipe(filter(Boolean))
        .subscribe(() => this.restart(navigator, page, { changeFlg: this.changeFlg() }));
    }
    this.store
      .select(AppSelectors.getField('resetActionFlg'))
      .pipe(filter(Boolean))
      .subscribe(() => this.restart(navigator, 'MyPageComponent', { resetFlg: true }));
  }

  private restart(navigator: PageNavigator, page: PageName, data: PageElement['data']): void {
    this.modals.dismissAll();
    this.store.dispatch(ResetStoreAction());
    this.store.dispatch(UpdateAppNavi({ payload: { appNavi: navigator } }));
    this.store.dispatch(LoadStorageUserInfo());
    this.store.dispatch(UpdateDarkModeFlg({ payload: { darkModeFlg: this.theme.isDark() } }));
    // The pages of the last mode go: they would still answer to the store, and take the requests
    // that are meant for the page in front.
    void navigator.resetToPage(page, { animation: 'none', data });
  }
}

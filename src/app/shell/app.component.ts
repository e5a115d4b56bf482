/*
 * Starts the services that run for the whole app, then has the stored user info loaded. When the
 * state is ready, the stored mode decides the first page, once and for good. Separately, an effect
 * waits for the page navigator to appear in the view, then hands it to the store and to the
 * services that need it, and loads further pages ahead of their use.
 */
import {
  ChangeDetectionStrategy,
  Component,
  effect,
  inject,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonApp } from '@ionic/angular/ion-app';
import { IonMenu } from '@ionic/angular/ion-menu';
import { Store } from '@ngrx/store';
import { filter, map, take } from 'rxjs';
import { type AppMode, AppType } from '@app/core/model/app-type';
import type { NavigationDetail } from '@app/core/model/page';
import { PageStack } from '@app/navigation/page-stack.component';
import { PAGE_LOADER, type PageName, warmPages } from '@app/navigation/pages';
import { DeepLinkService } from '@app/shared/deep-links/deep-link.service';
import { LoadStorageUserInfo, UpdateAppNavi } from '@app/state/app/app.actions';
import { AppSelectors } from '@app/state/app/app.selectors';
import { MenuComponent } from './menu/menu.component';
import { BackButtonService } from './root/back-button.service';
import { CouplingRefreshService } from './root/coupling-refresh.service';
import { DeviceStartService } from './root/device-start.service';
import { EndScreenService } from './root/end-screen.service';
import { MenuRequestsService } from './root/menu-requests.service';
import { ModeStartService } from './root/mode-start.service';
import { PictureRetryService } from './root/picture-retry.service';
import { PlanPagesService } from './root/plan-pages.service';
import { PlanUploadService } from './root/plan-upload.service';
import { TalkWatchService } from './root/talk-watch.service';
import { ThemeService } from './root/theme.service';
import { UpdateCheckService } from './update/update-check.service';
import { warmMaps } from './warm-maps';

/**
 * Only these modes have a first page of their own. With any other appType the lookup gives
 * undefined, despite the cast, and topPage falls back to 'MyPageComponent'.
 */
const modeRoots: Readonly<Record<AppMode, PageName>> = {
  [AppType.Student]: 'StudentComponent',
  [AppType.Society]: 'SocietyComponent',
  [AppType.Couple]: 'CoupleComponent',
};

/** The root: holds the navigator of the whole app, and starts what watches over it. */
@Component({
  selector: 'app-root',
  imports: [IonApp, IonMenu, MenuComponent, PageStack],
  templateUrl: './app.component.html',
  styleUrl: './app.component.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class AppComponent {
  private readonly store = inject(Store);
  private readonly loadPage = inject(PAGE_LOADER);
  private readonly endScreen = inject(EndScreenService);
  private readonly modes = inject(ModeStartService);
  protected readonly coupling = inject(CouplingRefreshService);
  /**
   * Not required, so it is undefined until the view holds a navigator.
   */
  private readonly navigator = viewChild(PageStack);

  /** The menu can be swiped away, but not in: pages need the swipe themselves. */
  protected readonly isMenuOpen = signal(false);

  /** The flags come last of what the start loads: only then the stored mode is known. */
  protected readonly topPage = toSignal(
    this.store.select(AppSelectors.getState).pipe(
      filter(({ flag, loadedStorage }) => !!flag && loadedStorage),
      take(1),
      map(({ appType }): PageName => modeRoots[appType as AppMode] ?? 'MyPageComponent'),
    ),
  );

  /**
   * The services are fetched here because inject() works only while the component is being
   * constructed.
   */
  constructor() {
    inject(PlanUploadService).start();
    inject(PlanPagesService).start();
    inject(MenuRequestsService).start();
    inject(BackButtonService).start();
    inject(UpdateCheckService).start();
    inject(ThemeService).start();
    inject(DeviceStartService).start();
    inject(TalkWatchService).start();
    inject(PictureRetryService).start();
    this.coupling.start();
    inject(DeepLinkService).startDeepLinkService();
    // Dispatched after the services have started, so they are already running when the stored data
    // arrives.
    this.store.dispatch(LoadStorageUserInfo());
    effect(() => {
      const navigator = this.navigator();
      // Without untracked, any signal read during the registration would become a dependency of
      // the effect, and its next change would register the same navigator again.
      if (navigator) untracked(() => this.registerNavigator(navigator));
    });
  }

  /** Hears of every page change, also of those in nested navigators. */
  protected onNavigated(event: Event): void {
    this.endScreen.remember((event as CustomEvent<NavigationDetail>).detail.enterPage);
  }

  /**
   * Puts the navigator into the store before the mode starts, so that whatever the start sets off
   * can find it there.
   */
  private registerNavigator(appNavi: PageStack): void {
    this.store.dispatch(UpdateAppNavi({ payload: { appNavi } }));
    this.modes.start(appNavi);
    // No navigation leads to the first page, but it too shows how the user is paired.
    this.coupling.navigated();
    // Waits until the navigator is free, so that loading ahead doesn't compete with the first
    // page. The maps follow only when the pages have loaded; if that fails, they are skipped.
    // Nothing waits for the result.
    void appNavi
      .whenFree()
      .then(() => warmPages(this.loadPage))
      .then(warmMaps);
  }
}

import { DestroyRef, Directive, inject } from '@angular/core';
import { Platform } from '@ionic/angular/platform';
import { type Observable, of, ReplaySubject, take, takeUntil, throttleTime } from 'rxjs';
import type { Dimensions } from '@app/core/device/analytics-tracker';
import { OsUtilService } from '@app/core/device/os-util.service';
import type { PageOptions } from '@app/core/model/page';
import { PageGaService } from '@app/state/tracking/page-ga.service';
import { BackKeyOrder } from './back-key-order';
import { PageStack } from './page-stack.component';
import type { PageName, PageRequestArguments } from './pages';
import { doubleStackDelete, withData } from './stack-rules';
import { StackedPage } from './stacked-page';

/**
 * The base of every page: hooks for its being shown, hidden and closed, and the rules by which it
 * leads to other pages. Parts of a page derive from it too when they navigate.
 */
@Directive({ host: { '(show)': 'onShowEvent()', '(hide)': 'onHideEvent()' } })
export abstract class BaseComponent {
  /** The navigator that holds the page. */
  protected readonly navigator = inject(PageStack);
  /** What the page's own dialogs are opened with. Only tests do without. */
  readonly page = inject(StackedPage, { optional: true });

  private readonly osUtil = inject(OsUtilService);

  private readonly shown = new ReplaySubject<void>(1);
  private readonly hidden = new ReplaySubject<void>(1);
  private readonly state = new ReplaySubject<boolean>(1);
  private readonly destroyed = new ReplaySubject<true>(1);

  /** Set while the page waits for its data. */
  loading = false;

  /** Shows and hides can come in bursts, which count once. */
  readonly onResume$ = this.shown.pipe(throttleTime(200));
  readonly onHide$ = this.hidden.pipe(throttleTime(200));
  /** Whether the page is shown. */
  readonly state$ = this.state.asObservable();
  readonly destroyed$ = this.destroyed.asObservable();

  constructor() {
    this.onResume$.pipe(takeUntil(this.destroyed$)).subscribe(() => this.onResume());
    this.onHide$.pipe(takeUntil(this.destroyed$)).subscribe(() => this.onHidden());
    this.destroyed$.subscribe(() => this.onDestroy());
    inject(DestroyRef).onDestroy(() => {
      this.destroyed.next(true);
      this.destroyed.complete();
    });
  }

  /** Runs whenever the page becomes visible. */
  onResume(): void {}

  /** Runs whenever the page is covered or about to be removed. */
  onHidden(): void {}

  /** Runs once, when the page is destroyed. */
  onDestroy(): void {}

  /** Whether the page may be left for good; asked before a reset and before a way out by the menu. */
  onPageClose(): Observable<boolean> {
    return of(true);
  }

  protected onShowEvent(): void {
    this.shown.next();
    this.state.next(true);
    if (this.navigator.topPage) {
      this.navigator.topPage.onPageClose = () => this.onPageClose();
    }
  }

  protected onHideEvent(): void {
    this.hidden.next();
    this.state.next(false);
  }

  /**
   * Gives the page, which must be the top one still, an id of its own in place of its name, so that
   * several of a kind may be open. Pages call it when created.
   */
  protected setPageId(id: string): void {
    this.navigator.topPage!.__kvPageId = id;
  }

  /**
   * Gives the phone's back key to the page while it is shown, for those that do more than go back.
   * Pages call it when created. `cover` is a page that leaves the key to the one below it.
   */
  protected takeBackKey(goBack: () => void, cover?: PageName): void {
    const key = inject(Platform).backButton.subscribeWithPriority(BackKeyOrder.page, (passOn) => {
      this.state$.pipe(take(1)).subscribe((isShown) => {
        const isCovered = !!cover && this.navigator.topPage?.__kvPageId === cover;
        if (!isShown && !isCovered) passOn();
        else if (!this.navigator.isBusy) goBack();
      });
    });
    this.destroyed$.subscribe(() => key.unsubscribe());
  }

  /**
   * Counts a view of the page under this name, whenever the user comes to it, with what `dimensions`
   * tells of the page by then. Pages call it when created.
   */
  protected countViews(name: string, dimensions?: () => Dimensions): void {
    const analytics = inject(PageGaService);
    this.onResume$.subscribe(() => analytics.countView(name, dimensions?.()));
  }

  /** Puts a page on top; older pages with the same id leave the stack. */
  push<Name extends PageName>(page: Name, ...more: PageRequestArguments<Name>): void {
    const [options = {}, pageId = page] = more;
    void this.navigator.pushPage(page, withData(options));
    doubleStackDelete(this.navigator, pageId);
  }

  /**
   * Goes back one page, as soon as the navigator can. A page without one below, such as the first
   * setting after a change of the mode, leads home: nobody is caught on it.
   */
  async pop(options?: PageOptions): Promise<void> {
    if (this.navigator.pages.length < 2) {
      await this.navigator.resetToPage('MyPageComponent', options);
      return;
    }
    while (this.navigator.pages.length > 1 && !(await this.navigator.popPage(options))) {
      await this.navigator.whenFree();
    }
  }

  replace<Name extends PageName>(page: Name, ...more: PageRequestArguments<Name>): void {
    const [options = {}] = more;
    if (this.navigator.pages.length > 1) {
      void this.navigator.replacePage(page, withData(options));
    } else {
      this.reset(page, options);
    }
  }

  /** Makes a page the only one, if the top page lets go. */
  resetToPage<Name extends PageName>(page: Name, ...more: PageRequestArguments<Name>): void {
    this.reset(page, more[0]);
  }

  private reset(page: PageName, options: PageOptions = {}): void {
    const mayClose = this.navigator.topPage?.onPageClose?.() ?? of(true);
    mayClose.pipe(take(1)).subscribe((closes) => {
      if (closes) {
        const data = { ...options.data, showBackButton: false };
        void this.navigator.resetToPage(page, { ...options, data });
      }
    });
  }

  /** Removes the pages with the given name, or all of them. */
  deleteStack(name: PageName, all = false): void {
    this.navigator.pages
      .filter((page) => all || page.__kvPageId === name)
      .forEach((page) => this.navigator.removePage(page));
  }

  isiOS(): boolean {
    return this.osUtil.isIos();
  }
}

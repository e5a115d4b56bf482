import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { filter, first, map, type Observable, of, switchMap, take } from 'rxjs';
import { ExternalLinkConstants } from '@app/core/constants/external-links';
import { BukkenListConstants } from '@app/core/constants/property-list';
import { AppType } from '@app/core/model/app-type';
import type {
  NavigatorElement,
  PageElement,
  PageNavigator,
  PageOptions,
} from '@app/core/model/page';
import { AppSelectors } from '@app/state/app/app.selectors';
import { MenuService } from './menu.service';
import type { PageName } from './pages';

type PageOpener = (page: PageName, pageId: string, options: PageOptions) => void;

/** Displays of the property list that are pages of their own; the others share one. */
export const listPages: Readonly<
  Record<string, 'BukkenListMapComponent' | 'BukkenListBuildComponent' | undefined>
> = {
  [BukkenListConstants.listType.map.key]: 'BukkenListMapComponent',
  [BukkenListConstants.listType.tatemono.key]: 'BukkenListBuildComponent',
};

/** Pages from which plans are edited, and to which the user then returns. */
const returnPages: readonly PageName[] = [
  'BukkenListComponent',
  'BukkenListMapComponent',
  'BukkenListBuildComponent',
  'ConsiderBoxComponent',
  'InquiryListComponent',
  'TalkListComponent',
];

const questionForms: Readonly<Partial<Record<AppType, string>>> = {
  [AppType.Student]: ExternalLinkConstants.qaInquiry.studentUrl,
  [AppType.Society]: ExternalLinkConstants.qaInquiry.societyUrl,
  [AppType.Couple]: ExternalLinkConstants.qaInquiry.coupleUrl,
};

/** Knows which pages the user is looking at, and opens what depends on stored state. */
@Injectable({ providedIn: 'root' })
export class NavigatorService {
  private readonly store = inject(Store);
  private readonly menuService = inject(MenuService);

  /** The innermost navigator that the user sees; yields once, when the app has its first one. */
  getCurrentNavigator(): Observable<PageNavigator> {
    return this.store.select(AppSelectors.getAppNavi).pipe(
      first((root) => root !== null),
      map((root) => {
        // A mode that was left keeps its own navigator, on a covered page.
        const shown = [...root.element.querySelectorAll<NavigatorElement>('app-navigator')].filter(
          (element) => !element.closest('.ion-page-hidden'),
        );
        return shown.at(-1)?.navigator ?? root;
      }),
    );
  }

  getCurrentPage(): Observable<PageElement | undefined> {
    return this.getCurrentNavigator().pipe(map((navigator) => navigator.topPage));
  }

  /** Runs the follow-up for every yes of the top page to being left. */
  onPageClose(followUp: () => void): void {
    this.getCurrentPage()
      .pipe(
        switchMap((page) => page?.onPageClose?.() ?? of(true)),
        filter(Boolean),
      )
      .subscribe(followUp);
  }

  /** Opens the list in the display that the user chose last, by default above the current page. */
  openPropertyList(
    open: PageOpener = (page, pageId, options) => this.menuService.sendTo(page, options, pageId),
  ): void {
    this.store
      .select(AppSelectors.getFlag)
      .pipe(take(1))
      .subscribe((flag) => {
        const page = listPages[flag?.common.bukkenListType ?? ''] ?? 'BukkenListComponent';
        open(page, page, {});
      });
  }

  openPersonalInfo(): void {
    this.menuService.showWebView(ExternalLinkConstants.personalInfo.url);
  }

  openCustomerInquiry(): void {
    this.menuService.showWebView(ExternalLinkConstants.customer.url);
  }

  openQAInquiry(): void {
    this.store
      .select(AppSelectors.getAppType)
      .pipe(take(1))
      .subscribe((type) =>
        this.menuService.showWebView(
          questionForms[type] ?? ExternalLinkConstants.qaInquiry.noneUrl,
        ),
      );
  }

  /** Leaves the pages that edited a plan, and makes the page below them anew with the new plan. */
  redirectAfterEditPlanInfo(): void {
    this.getCurrentNavigator().subscribe((navigator) => this.returnFromEditing(navigator));
  }

  private returnFromEditing(navigator: PageNavigator): void {
    const ids = navigator.pages.map((page) => page.__kvPageId);
    const index = ids.indexOf('PlanInfoComponent') - 1;
    const page = returnPages.find((name) => name === ids[index]);
    if (!page) {
      void navigator.resetToPage('MyPageComponent', { animation: 'default' });
      return;
    }
    if (index === 0) {
      const data = { showBackButton: false };
      void navigator.resetToPage(page, { animation: 'default', data });
      return;
    }
    void navigator.pushPage(page, {
      animation: 'slide',
      callback: () => navigator.pages.slice(index, -1).forEach((old) => navigator.removePage(old)),
    });
  }
}

/*
 * Checks how NavigatorService finds the current navigator and where it leads the user. The store
 * is a map from selector to value, which a test fills before it calls the service. The fake
 * navigator changes its stack at once and logs the options of each push and reset, so both the
 * resulting ids and the requests can be compared as soon as the call returns.
 */
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { of } from 'rxjs';
import type { NavigatorElement, PageElement, PageNavigator } from '@app/core/model/page';
import { AppSelectors } from '@app/state/app/app.selectors';
import { MenuService } from './menu.service';
import { NavigatorService } from './navigator.service';

/** A stack that only knows the ids of its pages. */
class FakeNavigator {
  /**
   * A real element with the real tag name, since the service searches the DOM for `app-navigator`
   * and reads `navigator` from what it finds.
   */
  readonly element = Object.assign(document.createElement('app-navigator'), {
    navigator: this as unknown as PageNavigator,
  }) as NavigatorElement;
  pages: PageElement[];
  readonly requests: unknown[] = [];

  constructor(...ids: string[]) {
    this.pages = ids.map(toPage);
  }

  get topPage() {
    return this.pages.at(-1);
  }

  get ids() {
    return this.pages.map((page) => page.__kvPageId);
  }

  pushPage(page: string, { callback, ...options }: { callback: () => void }) {
    this.requests.push(options);
    this.pages.push(toPage(page));
    // Runs once the new page is on top, because the service then removes everything from the old
    // page up to, but without, the last one.
    callback();
  }

  resetToPage(page: string, options: unknown) {
    this.requests.push(options);
    this.pages = [toPage(page)];
  }

  removePage(page: PageElement) {
    this.pages = this.pages.filter((other) => other !== page);
  }
}

/**
 * Each page is an element of its own, so that removal by identity tells two pages with the same id
 * apart.
 */
const toPage = (__kvPageId: string) =>
  Object.assign(document.createElement('div'), { __kvPageId, data: {} });

describe('NavigatorService', () => {
  const selected = new Map<unknown, unknown>();
  let service: NavigatorService;

  beforeEach(() => {
    selected.clear();
    TestBed.configureTestingModule({
      providers: [
        { provide: Store, useValue: { select: (key: unknown) => of(selected.get(key)) } },
      ],
    });
    service = TestBed.inject(NavigatorService);
  });

  const useRoot = (root: FakeNavigator) => selected.set(AppSelectors.getAppNavi, root);

  const my = 'MyPageComponent';
  const list = 'BukkenListComponent';
  const build = 'BukkenListBuildComponent';
  const plan = 'PlanInfoComponent';
  const rent = 'PlanRentSettingComponent';
  const back = (animation: string) => [{ animation }];
  // In the first case the plan has index 2, so the page to return to is `build` at 1. A new
  // `build` goes on top, and the slice from 1 to the last page drops the old `build`, `plan` and
  // `rent`. A return page at index 0 is reset to instead. Without a plan, or with nothing below
  // it, the index is negative, no page matches, and the way leads home.
  it.each([
    [[my, build, plan, rent], [my, build], back('slide')],
    [
      ['ConsiderBoxComponent', 'TalkListComponent', plan],
      ['ConsiderBoxComponent', 'TalkListComponent'],
      back('slide'),
    ],
    [[list, plan, rent], [list], [{ animation: 'default', data: { showBackButton: false } }]],
    [[my, plan, rent], [my], back('default')],
    [[plan, rent], [my], back('default')],
    [[my, rent], [my], back('default')],
  ])('leads from %o back to %o after a plan was edited', (before, after, requests) => {
    const root = new FakeNavigator(...before);
    useRoot(root);
    service.redirectAfterEditPlanInfo();
    expect(root.ids).toEqual(after);
    expect(root.requests).toEqual(requests);
  });

  it('takes the last navigator that is seen for the current one', () => {
    // `left` comes last in the document, so it would be chosen if the covered page around it did
    // not rule it out.
    const [root, mode, left] = [
      new FakeNavigator(),
      new FakeNavigator(my),
      new FakeNavigator(list),
    ];
    const covered = document.createElement('div');
    covered.className = 'ion-page-hidden';
    covered.append(left.element);
    root.element.append(mode.element, covered);
    useRoot(root);
    let page: PageElement | undefined;
    service.getCurrentPage().subscribe((current) => (page = current));
    expect(page?.__kvPageId).toBe(my);
  });

  it('follows up only when the top page lets go', () => {
    const root = new FakeNavigator(my);
    useRoot(root);
    const followUp = vi.fn();
    root.topPage!.onPageClose = () => of(false);
    service.onPageClose(followUp);
    expect(followUp).not.toHaveBeenCalled();
    // A page without the hook counts as one that lets go.
    delete root.topPage!.onPageClose;
    service.onPageClose(followUp);
    expect(followUp).toHaveBeenCalledTimes(1);
  });

  it.each([
    ['map', 'BukkenListMapComponent'],
    ['tatemono', build],
    ['gazou', list],
    [null, list],
  ])('opens the property list shown as %s on %s', (bukkenListType, page) => {
    selected.set(AppSelectors.getFlag, { common: { bukkenListType } });
    const sendTo = vi.spyOn(TestBed.inject(MenuService), 'sendTo');
    const open = vi.fn();
    service.openPropertyList(open);
    expect(open).toHaveBeenCalledWith(page, page, {});
    expect(sendTo).not.toHaveBeenCalled();
    // Without an opener the request goes to the menu service, which takes the options before the
    // page id.
    service.openPropertyList();
    expect(sendTo).toHaveBeenCalledWith(page, {}, page);
  });
});

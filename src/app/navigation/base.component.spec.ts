/*
 * Runs a page derived from BaseComponent against a fake navigator and checks what the page asks of
 * it. The fake's stack is a plain array that each test fills through `stack`; pushes, pops and
 * resets are mocks that only record their calls. `removePage` does change the array, so an
 * expected stack shows what was removed but not what was pushed. Shows, hides and the back key are
 * triggered by hand.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';
import type { PageElement } from '@app/core/model/page';
import { BaseComponent } from './base.component';
import { PageParams } from './page-params';
import { PageStack } from './page-stack.component';

@Component({ template: '', changeDetection: ChangeDetectionStrategy.Eager })
class TestPage extends BaseComponent {
  /**
   * The base constructor subscribes before this field is set, but looks up `onResume` only when a
   * show arrives, so it finds the spy.
   */
  override readonly onResume = vi.fn();
  readonly goBack = vi.fn();

  constructor() {
    super();
    // Must run in the constructor, because `takeBackKey` injects the platform.
    this.takeBackKey(this.goBack);
  }
}

describe('BaseComponent', () => {
  const navigator = {
    pages: [] as PageElement[],
    get topPage() {
      return this.pages.at(-1);
    },
    pushPage: vi.fn(),
    popPage: vi.fn(),
    replacePage: vi.fn(),
    resetToPage: vi.fn(),
    removePage(page: PageElement) {
      this.pages = this.pages.filter((other) => other !== page);
    },
    whenFree: vi.fn().mockResolvedValue(undefined),
    isBusy: false,
  };
  let page: TestPage;

  const stack = (...ids: string[]) => {
    navigator.pages = ids.map((__kvPageId) => ({ __kvPageId, data: {} }) as PageElement);
  };

  beforeEach(() => {
    // Also drops queued one-time answers, so that none leaks into the next test. `pages` and
    // `isBusy` are no mocks and keep their values.
    vi.resetAllMocks();
    TestBed.configureTestingModule({
      providers: [
        { provide: PageStack, useValue: navigator },
        { provide: PageParams, useValue: { data: {} } },
      ],
    });
    page = TestBed.createComponent(TestPage).componentInstance;
  });

  afterEach(() => vi.useRealTimers());

  const my = 'MyPageComponent';
  // The id decides what leaves, not the name of the pushed page. A `list` leaves even from the
  // bottom, while a bottom MyPageComponent stays and only its copy above another page goes.
  it.each([
    { id: 'list', before: ['list', 'detail', 'list'], after: ['detail'] },
    { id: my, before: [my, 'list'], after: [my, 'list'] },
    { id: my, before: [my, 'list', my], after: [my, 'list'] },
    { id: my, before: [my, my, my], after: [my, my, my] },
  ])('a push of $id onto $before leaves $after below it', ({ id, before, after }) => {
    stack(...before);
    page.push(my, {}, id);
    expect(navigator.pages.map((element) => element.__kvPageId)).toEqual(after);
    expect(navigator.pushPage).toHaveBeenCalledWith(my, { data: {} });
  });

  it('asks again for a pop that the navigator refused, as long as a page lies below', async () => {
    stack('home', 'list');
    navigator.popPage.mockResolvedValueOnce(false).mockResolvedValueOnce(true);
    await page.pop();
    expect(navigator.popPage).toHaveBeenCalledTimes(2);
    // The first of two quick steps back has left no page for the second.
    navigator.popPage.mockImplementationOnce(async () => {
      // With one page left, the loop in `pop` ends after this refusal: two earlier calls and this
      // one make three.
      stack('home');
      return false;
    });
    await page.pop();
    expect(navigator.popPage).toHaveBeenCalledTimes(3);
    expect(navigator.resetToPage).not.toHaveBeenCalled();
  });

  it('leads home from a page without one below', async () => {
    stack('first setting');
    await page.pop({ animation: 'slide' });
    expect(navigator.resetToPage).toHaveBeenCalledExactlyOnceWith(my, { animation: 'slide' });
  });

  it('resets in place of a replace on the bottom page, and only when the page lets go', () => {
    stack('home');
    const data = { showBackButton: true };
    navigator.topPage!.onPageClose = () => of(false);
    page.replace('BukkenListComponent', { data });
    expect(navigator.resetToPage).not.toHaveBeenCalled();
    // The refused reset must leave the caller's record as it was; the flag is changed in a copy.
    expect(data.showBackButton).toBe(true);

    navigator.topPage!.onPageClose = () => of(true);
    page.replace('BukkenListComponent', { data });
    expect(navigator.resetToPage).toHaveBeenCalledWith('BukkenListComponent', {
      data: { showBackButton: false },
    });
  });

  it('resumes once per burst of shows', () => {
    vi.useFakeTimers();
    stack('home');
    const show = () => page['onShowEvent']();
    show();
    vi.advanceTimersByTime(50);
    show();
    expect(page.onResume).toHaveBeenCalledTimes(1);
    // The throttle lasts 200 ms from the first show: the one at 50 is dropped for good, the one at
    // 350 counts.
    vi.advanceTimersByTime(300);
    show();
    expect(page.onResume).toHaveBeenCalledTimes(2);
  });

  it.each([
    { when: 'is shown', pages: 2, shown: true, busy: false, answer: 'page' },
    { when: 'is covered', pages: 2, shown: false, busy: false, answer: 'app' },
    { when: 'is the only one', pages: 1, shown: true, busy: false, answer: 'page' },
    { when: 'already leaves', pages: 2, shown: true, busy: true, answer: 'nobody' },
  ])('gives the back key to $answer while the page $when', ({ pages, shown, busy, answer }) => {
    stack(...['home', 'list'].slice(0, pages));
    navigator.isBusy = busy;
    page['onShowEvent']();
    if (!shown) page['onHideEvent']();
    const app = vi.fn();
    // Calls the page's handler at once, with `app` in the role of the next handler in line.
    const register = (_priority: number, handler: (passOn: () => void) => void) => handler(app);
    document.dispatchEvent(new CustomEvent('ionBackButton', { detail: { register } }));
    expect(page.goBack).toHaveBeenCalledTimes(answer === 'page' ? 1 : 0);
    expect(app).toHaveBeenCalledTimes(answer === 'app' ? 1 : 0);
  });
});

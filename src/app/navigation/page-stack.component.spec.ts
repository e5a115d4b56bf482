/*
 * Runs the real PageStack with a loader that hands out small test pages. Pages and event listeners
 * write to one shared list, so that the order of what they are told can be compared as a whole.
 * Each test begins when the bottom page `home` has settled, with the list and the error reports
 * emptied. Tests await a request to see its result, or leave it unawaited to have others queue up
 * behind it.
 */
import {
  ChangeDetectionStrategy,
  Component,
  ErrorHandler,
  inject,
  provideZoneChangeDetection,
  type Type,
} from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { AppError } from '@app/core/api/app-error';
import type { NavigationDetail, PageElement } from '@app/core/model/page';
import { BaseComponent } from './base.component';
import { PageParams } from './page-params';
import { PageStack } from './page-stack.component';
import { PAGE_LOADER, type PageName } from './pages';
import { doubleStackDelete } from './stack-rules';

const events: string[] = [];
const idOf = (page?: PageElement) => page?.__kvPageId ?? '-';

/** Takes its id from the data, and tells what happens to it. */
@Component({ template: '{{ id }}', changeDetection: ChangeDetectionStrategy.Eager })
class TestPage extends BaseComponent {
  protected readonly id = inject<PageParams<{ id: string }>>(PageParams).data.id;

  constructor() {
    super();
    // Works this early because the navigator puts the page on its stack before it creates the
    // component, so the top page is already this one.
    this.setPageId(this.id);
  }

  protected override onShowEvent(): void {
    super.onShowEvent();
    // Recorded here because `onResume` is throttled and would miss a show that soon follows
    // another.
    events.push(`show ${this.id}`);
  }

  protected override onHideEvent(): void {
    super.onHideEvent();
    events.push(`hide ${this.id}`);
  }

  override onDestroy(): void {
    events.push(`destroy ${this.id}`);
  }
}

/** Holds a navigator of its own, as the root page of a mode does. */
@Component({
  imports: [PageStack],
  template: '<app-navigator page="MyPageComponent" [pageData]="{ id: \'inner\' }" />',
  changeDetection: ChangeDetectionStrategy.Eager,
})
class ModePage {}

@Component({ template: '', changeDetection: ChangeDetectionStrategy.Eager })
class BrokenPage {
  constructor() {
    // Fails when the page is already on the stack, so the navigator has to take it off again.
    throw new Error('broken');
  }
}

const testPages: Partial<Record<PageName, Type<unknown>>> = {
  StudentComponent: ModePage,
  FaqComponent: BrokenPage,
};

describe('PageStack', () => {
  const handleError = vi.fn();
  let navigator: PageStack;

  const ids = () => navigator.pages.map(idOf);
  const push = (id: string) => navigator.pushPage('MyPageComponent', { data: { id } });
  const current = () => navigator.topPage!;

  beforeEach(async () => {
    TestBed.configureTestingModule({
      providers: [
        provideZoneChangeDetection({ eventCoalescing: true }),
        { provide: ErrorHandler, useValue: { handleError } },
        {
          provide: PAGE_LOADER,
          useValue: async (name: PageName) => {
            if (name === 'AppUsageComponent') {
              throw new Error('no connection');
            }
            // Any name without an entry gets the plain test page; its id in the data tells the
            // pages apart.
            return testPages[name] ?? TestPage;
          },
        },
      ],
    });
    const fixture = TestBed.createComponent(PageStack);
    fixture.componentRef.setInput('page', 'MyPageComponent');
    fixture.componentRef.setInput('pageData', { id: 'home' });
    // Starts `ngOnInit`, which reads both inputs just once, so they have to be set before.
    fixture.detectChanges();
    navigator = fixture.componentInstance;
    await navigator.whenFree();
    for (const type of ['prepush', 'postpush', 'prepop', 'postpop']) {
      navigator.element.addEventListener(type, (event) => {
        const { enterPage, leavePage } = (event as CustomEvent<NavigationDetail>).detail;
        events.push(`${type} ${idOf(leavePage)}→${idOf(enterPage)}`);
      });
    }
    // Forgets the first show of `home`, which each test would otherwise find at the head of the
    // list.
    events.length = 0;
    handleError.mockClear();
  });

  it('tells pages and listeners of a push and a pop in their order', async () => {
    await navigator.pushPage('MyPageComponent', {
      data: { id: 'list' },
      callback: () => events.push('callback'),
    });
    await navigator.popPage();
    expect(events).toEqual([
      'prepush home→list',
      'hide home',
      'show list',
      'postpush home→list',
      'callback',
      'prepop list→home',
      'hide list',
      'destroy list',
      'show home',
      'postpop list→home',
    ]);
    expect(navigator.element.children).toHaveLength(1);
  });

  it('removes older pages of an id as the stack stood before the push', async () => {
    await push('list');
    await push('detail');
    void push('list');
    // The push still waits for its turn here, so the stack is `home`, `list`, `detail` and only
    // the older `list` can be meant. After an awaited push the new one would be there too.
    doubleStackDelete(navigator, 'list');
    await navigator.whenFree();
    expect(ids()).toEqual(['home', 'detail', 'list']);
  });

  it('refuses a pop while a transition runs, and takes an index as it was when asked', async () => {
    await push('list');
    void push('detail');
    // Index 1 is turned into the element of `list` right away, while the removal itself waits
    // behind the push.
    void navigator.removePage(1);
    // A pop is not queued but answered at once, and the two waiting requests go on undisturbed.
    expect(await navigator.popPage()).toBe(false);
    await navigator.whenFree();
    expect(ids()).toEqual(['home', 'detail']);
  });

  it('replaces the top page, and resets to one', async () => {
    await push('list');
    await navigator.replacePage('MyPageComponent', { data: { id: 'map' } });
    expect(ids()).toEqual(['home', 'map']);
    await navigator.resetToPage('MyPageComponent', { data: { id: 'favourites' } });
    expect(ids()).toEqual(['favourites']);
    expect(await navigator.popPage()).toBe(false);
  });

  it.each<[string, PageName, unknown]>([
    ['can not be loaded', 'AppUsageComponent', expect.any(AppError)],
    ['fails while it is created', 'FaqComponent', new Error('broken')],
  ])('keeps the stack and goes on when a page %s', async (_, broken, error) => {
    await expect(navigator.pushPage(broken)).rejects.toThrow();
    // The failure reaches both the error handler and whoever awaits the push, but is reported only
    // once.
    expect(handleError).toHaveBeenCalledExactlyOnceWith(error);
    expect(ids()).toEqual(['home']);
    // A failed step still gives up its turn; otherwise this push would wait forever.
    await push('list');
    expect(ids()).toEqual(['home', 'list']);
  });

  it('reports a callback that fails, and goes on', async () => {
    const error = new Error('late');
    const callback = () => {
      throw error;
    };
    void navigator.pushPage('MyPageComponent', { data: { id: 'list' }, callback });
    // The callback runs after its transition has ended, so its error neither takes `list` back nor
    // holds up this push.
    await push('detail');
    expect(handleError).toHaveBeenCalledExactlyOnceWith(error);
    expect(ids()).toEqual(['home', 'list', 'detail']);
  });

  it('gives the focus back to what had it when the page was covered, but to no text field', async () => {
    const home = current();
    home.innerHTML = '<h1>Home</h1><button></button><input>';
    const [title, button, field] = home.children as HTMLCollectionOf<HTMLElement>;
    // The rounds share one page. The last one, without any focus, shows that the button remembered
    // in the round before is not used again.
    for (const [focused, afterReturn] of [
      [button, button],
      [field, title],
      [button, button],
      [null, title],
    ]) {
      (document.activeElement as HTMLElement).blur();
      focused?.focus();
      // Two pages go on top, so `home` must remember its focus until the second pop uncovers it.
      await push('list');
      await push('detail');
      await navigator.popPage();
      await navigator.popPage();
      expect(document.activeElement).toBe(afterReturn);
    }
  });

  it('shows and hides the top page of a navigator inside a page together with that page', async () => {
    await navigator.pushPage('StudentComponent');
    // The inner navigator loads its bottom page in a queue of its own, which the outer push does
    // not wait for.
    await vi.waitFor(() => expect(events).toContain('show inner'));
    events.length = 0;
    await push('above');
    // The first entry is the `prepush` and is skipped. The inner page is hidden along with the
    // page around it, before the new page is shown.
    expect(events.slice(1, 3)).toEqual(['hide inner', 'show above']);
    await navigator.popPage();
    expect(events).toContain('show inner');
    expect(current().querySelectorAll('app-navigator')).toHaveLength(1);
  });
});

import {
  ApplicationRef,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  ErrorHandler,
  inject,
  Injector,
  input,
  NgZone,
  type OnInit,
} from '@angular/core';
import { AppError, ErrorLevel } from '@app/core/api/app-error';
import type {
  NavigationDetail,
  NavigatorElement,
  PageElement,
  PageNavigator,
  PageOptions,
} from '@app/core/model/page';
import { PageParams } from './page-params';
import { firstFrame, playTransition } from './page-transition';
import { PAGE_LOADER, pageIdOf, type PageName } from './pages';
import { StackedPage } from './stacked-page';

type NavigationEvent = 'prepush' | 'postpush' | 'prepop' | 'postpop';

/**
 * A stack of pages, of which the top one is seen and the covered ones stay alive.
 *
 * One transition runs at a time. Meanwhile taps are blocked, pushes and removals wait for their
 * turn, and a pop is refused.
 */
@Component({
  selector: 'app-navigator',
  template: '',
  styles: ':host { position: absolute; inset: 0; overflow: hidden; }',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PageStack implements PageNavigator, OnInit {
  private readonly application = inject(ApplicationRef);
  private readonly injector = inject(Injector);
  private readonly errorHandler = inject(ErrorHandler);
  private readonly zone = inject(NgZone);
  private readonly loadPage = inject(PAGE_LOADER);
  /** The page of an outer navigator that holds this one. */
  private readonly surroundingPage = inject(StackedPage, { optional: true });

  readonly element = inject<ElementRef<NavigatorElement>>(ElementRef).nativeElement;

  /** The bottom page. It appears without a navigation event, since nobody navigated. */
  readonly page = input<PageName>();
  readonly pageData = input<object>({});

  private stack: StackedPage[] = [];
  /** Settles when the last requested transition is over. */
  private lastTransition: Promise<void> = Promise.resolve();
  private transitions = 0;

  constructor() {
    this.element.navigator = this;
    // No finger presses anything on a page that is being left, but a key or a screen reader does.
    this.element.addEventListener(
      'click',
      (click) => {
        const page = this.stack.find(({ element }) => element.contains(click.target as Node));
        if (!this.isBusy || !page?.shown$.value) return;
        click.preventDefault();
        click.stopImmediatePropagation();
      },
      { capture: true },
    );
    const surrounding = this.surroundingPage?.shown$.subscribe((shown) =>
      this.stack.at(-1)?.setShown(shown),
    );
    inject(DestroyRef).onDestroy(() => {
      surrounding?.unsubscribe();
      this.stack.forEach((page) => page.destroy());
    });
  }

  ngOnInit(): void {
    const page = this.page();
    if (page) {
      const data = this.pageData();
      void this.transition(async () => {
        await this.create(page, { data, animation: 'none' });
        return () => this.settle();
      });
    }
  }

  get pages(): readonly PageElement[] {
    return this.stack.map((page) => page.element);
  }

  get topPage(): PageElement | undefined {
    return this.stack.at(-1)?.element;
  }

  /** Whether a transition runs or waits. */
  get isBusy(): boolean {
    return this.transitions > 0;
  }

  pushPage(page: PageName, options: PageOptions = {}): Promise<void> {
    return this.enter(page, options, () => []);
  }

  replacePage(page: PageName, options: PageOptions = {}): Promise<void> {
    return this.enter(page, options, () => this.stack.slice(-1));
  }

  resetToPage(page: PageName, options: PageOptions = {}): Promise<void> {
    return this.enter(page, options, () => [...this.stack]);
  }

  async popPage(options: PageOptions = {}): Promise<boolean> {
    if (this.isBusy || this.stack.length < 2) {
      return false;
    }
    await this.transition(async () => {
      const [entering, leaving] = this.stack.slice(-2);
      const notify = this.notifier(entering, leaving);
      notify('prepop');
      entering.setCovered(false);
      const animation = options.animation ?? leaving.animation;
      await playTransition(animation, 'reverse', leaving.element, entering.element);
      this.discard([leaving]);
      return () => {
        this.settle();
        notify('postpop');
        options.callback?.();
      };
    });
    return true;
  }

  removePage(page: number | PageElement): Promise<void> {
    // The index counts in the stack as the caller sees it, not as it will be when the turn comes.
    const element = typeof page === 'number' ? this.pages[page] : page;
    return this.transition(async () => {
      this.discard(this.stack.filter((entry) => entry.element === element));
      return () => this.settle();
    });
  }

  /** Resolves when no transition runs or waits. */
  async whenFree(): Promise<void> {
    while (this.isBusy) {
      await this.lastTransition;
    }
  }

  /** Puts a new page on top; the pages that `replaced` names leave once it covers them. */
  private enter(
    name: PageName,
    options: PageOptions,
    replaced: () => StackedPage[],
  ): Promise<void> {
    return this.transition(async () => {
      const leaving = this.stack.at(-1);
      const discarded = replaced();
      const entering = await this.create(name, options);
      const notify = this.notifier(entering, leaving);
      notify('prepush');
      if (leaving) {
        await firstFrame();
        await playTransition(entering.animation, 'normal', entering.element, leaving.element);
      }
      leaving?.setShown(false);
      this.discard(discarded);
      return () => {
        this.settle();
        notify('postpush');
        options.callback?.();
      };
    });
  }

  /** Loads and creates a page on top of the stack, which stays as it was when that fails. */
  private async create(name: PageName, options: PageOptions): Promise<StackedPage> {
    const type = await this.loadPage(name).catch(() => {
      throw new AppError(ErrorLevel.FATAL);
    });
    const data = (options.data ?? {}) as PageElement['data'];
    const page = new StackedPage(type, data, options.animation ?? 'slide');
    page.element.__kvPageId = pageIdOf(name);
    const providers = [
      { provide: PageParams, useValue: { name, data } satisfies PageParams<object> },
      { provide: StackedPage, useValue: page },
    ];
    this.stack.push(page);
    try {
      const injector = Injector.create({ parent: this.injector, providers });
      // Whoever asked may be outside of the zone, such as a map's tap; the page's listeners keep to
      // the zone in which they are made.
      this.zone.run(() => page.attach(this.application, injector, this.element));
    } catch (error) {
      this.discard([page]);
      throw error;
    }
    return page;
  }

  private discard(pages: StackedPage[]): void {
    this.stack = this.stack.filter((page) => !pages.includes(page));
    pages.forEach((page) => page.destroy());
  }

  /** Leads to the top page, when the user sees this navigator at all, and hides the covered ones. */
  private settle(): void {
    const top = this.stack.at(-1);
    this.stack.forEach((page) => page.setCovered(page !== top));
    top?.setShown(this.surroundingPage?.shown$.value ?? true);
    top?.takeFocus();
  }

  private notifier(enterPage: StackedPage | undefined, leavePage: StackedPage | undefined) {
    const detail: NavigationDetail = {
      navigator: this,
      enterPage: enterPage?.element,
      leavePage: leavePage?.element,
    };
    return (event: NavigationEvent) =>
      this.element.dispatchEvent(new CustomEvent(event, { bubbles: true, detail }));
  }

  /**
   * Runs a step when its turn comes. What the step returns runs at its end, when the navigator is
   * free again, so that listeners may navigate on.
   */
  private transition(step: () => Promise<() => void>): Promise<void> {
    const done = this.run(step);
    // A failure has been reported; only those who wait for the promise need to handle it.
    done.catch(() => undefined);
    return done;
  }

  private async run(step: () => Promise<() => void>): Promise<void> {
    const previous = this.lastTransition;
    let end!: () => void;
    this.lastTransition = new Promise((resolve) => (end = resolve));
    this.transitions++;
    this.element.style.pointerEvents = 'none';
    await previous;
    try {
      let complete: () => void;
      try {
        complete = await step();
      } finally {
        if (--this.transitions === 0) {
          this.element.style.pointerEvents = '';
        }
        end();
      }
      complete();
    } catch (error) {
      this.errorHandler.handleError(error);
      throw error;
    }
  }
}

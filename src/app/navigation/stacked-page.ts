import {
  type ApplicationRef,
  type ComponentRef,
  createComponent,
  type Injector,
  reflectComponentType,
  type Type,
} from '@angular/core';
import { BehaviorSubject } from 'rxjs';
import type { PageElement } from '@app/core/model/page';
import { focusedElement, titleOf } from './focused-element';

/** One page of a navigator's stack: its element, its component, and whether the user sees it. */
export class StackedPage {
  readonly element: PageElement;
  readonly shown$ = new BehaviorSubject(false);
  private component?: ComponentRef<unknown>;
  /** Where the focus was when another page came, unless in a text field: it opens the keyboard. */
  private lastFocused: HTMLElement | null = null;

  /** @param animation plays in reverse when the page leaves without one of its own */
  constructor(
    private readonly type: Type<unknown>,
    data: PageElement['data'],
    readonly animation: string,
  ) {
    this.element = Object.assign(createHost(type), { data });
  }

  /** Creates the component; the page must be on its stack by then, since pages mark themselves. */
  attach(application: ApplicationRef, elementInjector: Injector, parent: HTMLElement): void {
    this.component = createComponent(this.type, {
      hostElement: this.element,
      environmentInjector: application.injector,
      elementInjector,
    });
    // Only now: the component's own host class would have wiped it.
    this.element.classList.add('ion-page');
    parent.append(this.element);
    application.attachView(this.component.hostView);
    this.component.changeDetectorRef.detectChanges();
  }

  /** Tells the page, and through `shown$` the navigators inside it, that the user sees it or not. */
  setShown(shown: boolean): void {
    if (shown !== this.shown$.value) {
      this.element.dispatchEvent(new Event(shown ? 'show' : 'hide'));
      this.shown$.next(shown);
    }
  }

  /** A covered page stays alive, but isn't drawn. */
  setCovered(covered: boolean): void {
    if (covered && !this.element.classList.contains('ion-page-hidden')) {
      const focused = this.hasFocus ? focusedElement() : null;
      this.lastFocused = focused?.matches(':read-write') ? null : focused;
    }
    this.element.classList.toggle('ion-page-hidden', covered);
  }

  /**
   * Leads keys and screen readers to where they were on the page, else to its title. A page that has
   * sent them to a field of its own keeps them there.
   */
  takeFocus(): void {
    if (!this.hasFocus) this.lastFocused?.focus({ preventScroll: true });
    if (this.hasFocus) return;
    titleOf(this.element).focus({ preventScroll: true });
  }

  destroy(): void {
    this.setShown(false);
    this.shown$.complete();
    this.component?.destroy();
    this.element.remove();
  }

  private get hasFocus(): boolean {
    return this.element.contains(document.activeElement);
  }
}

/** The element that the component's selector describes: `my-page` or `[my-page]`. */
function createHost(type: Type<unknown>): HTMLElement {
  const selector = reflectComponentType(type)?.selector ?? '';
  const [, tag, attribute] = /^([\w-]*)(?:\[([\w-]+)])?/.exec(selector)!;
  const host = document.createElement(tag || 'div');
  if (attribute) {
    host.setAttribute(attribute, '');
  }
  return host;
}

import { afterRenderEffect, Directive, ElementRef, inject, input, output } from '@angular/core';

/** Begins well ahead of the user, whichever way the list grows. */
const margin = '800px 0px';

/** The element in which the other one scrolls, or null when it is the window. */
const scrollerOf = (element: Element): Element | null => {
  const above = element.assignedSlot ?? element.parentElement;
  if (!above) return null;
  return /auto|scroll/.test(getComputedStyle(above).overflowY) ? above : scrollerOf(above);
};

/**
 * Stands at the end of a list, and tells when the user comes near it, once for each length:
 *
 *     <i [endOfList]="rooms.length" (reached)="loadMore()"></i>
 */
@Directive({ selector: '[endOfList]' })
export class EndOfListDirective {
  private readonly element: HTMLElement = inject(ElementRef).nativeElement;

  /** How long the list is; 0 while there is nothing more to ask for. */
  readonly endOfList = input.required<number>();
  readonly reached = output();

  constructor() {
    afterRenderEffect((onCleanup) => {
      if (!this.endOfList()) return;
      const observer = new IntersectionObserver(
        (entries) => {
          if (!entries.some(({ isIntersecting }) => isIntersecting)) return;
          observer.disconnect();
          this.reached.emit();
        },
        { root: scrollerOf(this.element), rootMargin: margin },
      );
      observer.observe(this.element);
      onCleanup(() => observer.disconnect());
    });
  }
}

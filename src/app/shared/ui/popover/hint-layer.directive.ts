import { afterNextRender, DestroyRef, Directive, ElementRef, inject } from '@angular/core';
import { BackKeyOrder } from '@app/navigation/back-key-order';
import { holdFocus, isOnTop } from '../hold-focus';

/** An explanation that lies over the page until a tap. Escape and the phone's back key tap it too. */
@Directive({
  host: {
    role: 'dialog',
    'aria-label': 'ヒント',
    tabindex: '-1',
    '(document:ionBackButton)': 'onBackButton($event)',
    '(document:keydown.escape)': 'onEscape($event)',
  },
})
export class HintLayerDirective {
  private readonly host: HTMLElement = inject(ElementRef).nativeElement;

  constructor() {
    const destroyRef = inject(DestroyRef);
    afterNextRender(() => destroyRef.onDestroy(holdFocus(this.host)));
  }

  protected onBackButton(event: Event): void {
    if (this.host.closest('.ion-page-hidden')) return;
    (event as CustomEvent).detail.register(BackKeyOrder.popover, () => this.host.click());
  }

  protected onEscape(event: Event): void {
    if (event.defaultPrevented || !isOnTop(this.host)) return;
    event.preventDefault();
    this.host.click();
  }
}

import { afterNextRender, DestroyRef, Directive, ElementRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { BackKeyOrder } from '@app/navigation/back-key-order';
import { StackedPage } from '@app/navigation/stacked-page';
import { holdFocus, isOnTop } from '../hold-focus';
import { whenShown } from '../overlay.service';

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
    const page = inject(StackedPage, { optional: true });
    afterNextRender(() =>
      // What goes before the page has come, such as the menu, takes the focus along.
      whenShown(page)
        .pipe(takeUntilDestroyed(destroyRef))
        .subscribe(() => destroyRef.onDestroy(holdFocus(this.host))),
    );
  }

  protected onBackButton(event: Event): void {
    if (!this.host.isConnected || this.host.closest('.ion-page-hidden')) return;
    (event as CustomEvent).detail.register(BackKeyOrder.popover, () => this.host.click());
  }

  protected onEscape(event: Event): void {
    if (event.defaultPrevented || !isOnTop(this.host)) return;
    event.preventDefault();
    this.host.click();
  }
}

import {
  DestroyRef,
  Directive,
  effect,
  ElementRef,
  inject,
  input,
  NgZone,
  output,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { fromEvent, throttleTime } from 'rxjs';

/** How much of a list may still lie below when more is asked for. */
const nearEnd = 0.1;

/** Tells when the user comes near the end of a scrolling list, once for each length that it has. */
@Directive({ selector: '[endOfList]' })
export class EndOfListDirective {
  private readonly list: HTMLElement = inject(ElementRef).nativeElement;

  readonly endOfList = output();
  /** While there is no list to get to the end of. */
  readonly endOfListOff = input(false);

  private lastTop = 0;
  private toldHeight = 0;

  constructor() {
    const zone = inject(NgZone);
    const destroyRef = inject(DestroyRef);
    effect(() => {
      if (this.endOfListOff()) this.toldHeight = 0;
    });
    zone.runOutsideAngular(() =>
      fromEvent(this.list, 'scroll', { passive: true })
        .pipe(
          throttleTime(1000, undefined, { leading: true, trailing: true }),
          takeUntilDestroyed(destroyRef),
        )
        .subscribe(() => {
          if (this.isNewEnd()) zone.run(() => this.endOfList.emit());
        }),
    );
  }

  private isNewEnd(): boolean {
    const { scrollTop, scrollHeight, clientHeight } = this.list;
    const isDownward = scrollTop > this.lastTop;
    this.lastTop = scrollTop;
    const below = scrollHeight - (clientHeight + scrollTop);
    if (
      !isDownward ||
      this.endOfListOff() ||
      scrollHeight === this.toldHeight ||
      below > scrollHeight * nearEnd
    ) {
      return false;
    }
    this.toldHeight = scrollHeight;
    return true;
  }
}

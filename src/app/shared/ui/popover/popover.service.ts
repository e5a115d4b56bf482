import { inject, Injectable, type ComponentRef, type Type } from '@angular/core';
import { BehaviorSubject, first, ReplaySubject, type Observable } from 'rxjs';
import { OverlayService } from '../overlay.service';

/** What a popover is shown with; each says which members it reads. */
export class PopoverConfig {
  /** The element that it points at. */
  target?: HTMLElement;
  // eslint-disable-next-line @typescript-eslint/no-explicit-any -- each popover knows its own members
  data?: any;
}

/** One open popover. */
export class PopoverRef {
  private readonly hiddenSubject = new ReplaySubject<void>(1);
  /** Also tells those who ask after the popover has gone. */
  readonly hidden$: Observable<void> = this.hiddenSubject;

  hidden(): void {
    this.hiddenSubject.next();
  }
}

/**
 * Shows popovers above everything else. A popover receives its `PopoverConfig` and `PopoverRef` by
 * injection, shows itself, and reports `hidden()` when it's gone.
 */
@Injectable({ providedIn: 'root' })
export class PopoverService {
  private readonly overlays = inject(OverlayService);
  readonly popovers = new BehaviorSubject<readonly ComponentRef<unknown>[]>([]);

  show(type: Type<unknown>, config: PopoverConfig): PopoverRef {
    const ref = new PopoverRef();
    const popover = this.overlays.create(type, [
      { provide: PopoverConfig, useValue: config },
      { provide: PopoverRef, useValue: ref },
    ]);
    this.popovers.next([...this.popovers.value, popover]);
    ref.hidden$.pipe(first()).subscribe(() => this.removePopover(popover));
    popover.changeDetectorRef.detectChanges();
    return ref;
  }

  private removePopover(popover: ComponentRef<unknown>): void {
    this.popovers.next(this.popovers.value.filter((other) => other !== popover));
    popover.destroy();
  }
}

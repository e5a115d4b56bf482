import { type ComponentRef, inject, Injectable, type Type } from '@angular/core';
import { BehaviorSubject, type Observable, ReplaySubject, take } from 'rxjs';
import type { StackedPage } from '@app/navigation/stacked-page';
import { OverlayService } from '../overlay.service';

/** What a popover is shown with. It declares its data as dialogs do theirs. */
export class PopoverConfig<Data = undefined> {
  /** The element that it points at. */
  target?: HTMLElement;
  /** The page in which that lies. */
  page?: StackedPage | null;
  data!: Data;
}

type DataOf<Popover> = Popover extends { config: PopoverConfig<infer Data> } ? Data : undefined;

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
 * Shows popovers above their page. A popover receives its `PopoverConfig` and `PopoverRef` by
 * injection, shows itself, and reports `hidden()` when it's gone.
 */
@Injectable({ providedIn: 'root' })
export class PopoverService {
  private readonly overlays = inject(OverlayService);
  readonly popovers = new BehaviorSubject<readonly ComponentRef<unknown>[]>([]);

  show<Popover>(type: Type<Popover>, config: PopoverConfig<DataOf<Popover>>): PopoverRef {
    const ref = new PopoverRef();
    const providers = [
      { provide: PopoverConfig, useValue: config },
      { provide: PopoverRef, useValue: ref },
    ];
    const popover = this.overlays.create(type, providers, config.page);
    this.popovers.next([...this.popovers.value, popover]);
    popover.onDestroy(() =>
      this.popovers.next(this.popovers.value.filter((other) => other !== popover)),
    );
    ref.hidden$.pipe(take(1)).subscribe(() => popover.destroy());
    popover.changeDetectorRef.detectChanges();
    return ref;
  }
}

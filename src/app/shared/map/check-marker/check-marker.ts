import { Directive, inject, input, linkedSignal } from '@angular/core';
import { CheckChangeNotifier, type CheckMarkerConfig } from './check-marker-item';

/** What the tick boxes of all kinds of places have in common. */
@Directive()
export abstract class CheckMarker {
  private readonly notifier = inject(CheckChangeNotifier);

  readonly config = input.required<CheckMarkerConfig>();
  /** What the box shows: the user's tap counts until the screen has answered it. */
  protected readonly checked = linkedSignal(() => this.config().checked);

  onChange(checked: boolean): void {
    this.checked.set(checked);
  }

  protected select(checked: boolean): void {
    this.checked.set(checked);
    this.notifier.changed(checked);
  }
}

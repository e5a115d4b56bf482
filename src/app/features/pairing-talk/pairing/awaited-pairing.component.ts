/*
 * Shows a loading part until reading the pairing fails for its own mode, then a failed state whose
 * retry dispatches the reading again. Nothing here reacts to a success, so taking the component
 * away once the pairing is known is left to its parent.
 */
import { ChangeDetectionStrategy, Component, inject, input, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { filter } from 'rxjs';
import type { AppMode } from '@app/core/model/app-type';
import { FailedStateComponent } from '@app/shared/ui/parts/failed-state.component';
import { PartLoadingComponent } from '@app/shared/ui/parts/loading.component';
import {
  GetCouplingStateAction,
  GetCouplingStateErrorAction,
} from '@app/state/coupling/coupling.actions';

/** Stands in place of a pairing until the server tells of it, as after a start. */
@Component({
  selector: 'awaited-pairing',
  imports: [FailedStateComponent, PartLoadingComponent],
  template: `
    @if (hasFailed()) {
      <failed-state what="ペアリング" (retry)="ask()" />
    } @else {
      <part-loading />
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class AwaitedPairingComponent {
  private readonly store = inject(Store);
  readonly appType = input.required<AppMode>();
  protected readonly hasFailed = signal(false);

  constructor() {
    // Both inject and takeUntilDestroyed without an argument need the constructor's injection
    // context. The filter reads appType when an action arrives, since a required input can't be
    // read before it is set.
    inject(Actions)
      .pipe(
        ofType(GetCouplingStateErrorAction),
        filter(({ payload }) => payload.appType === this.appType()),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.hasFailed.set(true));
  }

  protected ask(): void {
    // Reset before the dispatch, so that a failure that follows at once isn't wiped out again.
    this.hasFailed.set(false);
    this.store.dispatch(GetCouplingStateAction({ payload: { appType: this.appType() } }));
  }
}

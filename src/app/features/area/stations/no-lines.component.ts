/*
 * Shows a failure notice with a retry, a note that there are no lines, or a spinner. The spinner
 * is the default case and so covers both 'none' and 'ensen'.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { DotsSpinnerComponent } from '@app/shared/ui/parts/dots-spinner.component';
import { FailedStateComponent } from '@app/shared/ui/parts/failed-state.component';
import type { LineListState } from './lines';

/** Takes the place of a prefecture's lines as long as there are none to show. */
@Component({
  selector: 'no-lines',
  imports: [DotsSpinnerComponent, FailedStateComponent],
  template: `
    @switch (state()) {
      @case ('failed') {
        <failed-state what="沿線" (retry)="retry.emit()" />
      }
      @case ('done') {
        <p class="note">沿線がありません。</p>
      }
      @default {
        <part-dots-spinner />
      }
    }
  `,
  styles: `
    :host {
      display: grid;
      justify-items: center;
      padding: var(--space-l);
    }

    failed-state {
      padding-block: 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class NoLinesComponent {
  /**
   * With 'done' the note appears without a look at any lines, so the parent must show this
   * component only while its list is empty.
   */
  readonly state = input.required<LineListState>();
  readonly retry = output();
}

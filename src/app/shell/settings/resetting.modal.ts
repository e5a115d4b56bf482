/*
 * Shows a dialog without a way to cancel it, and closes it when the store says that the reset is
 * over. Whoever opens it must have started the reset before.
 */
import {
  type AfterViewInit,
  ChangeDetectionStrategy,
  Component,
  inject,
  viewChild,
} from '@angular/core';
import { Store } from '@ngrx/store';
import { first } from 'rxjs';
import { DialogComponent } from '@app/shared/ui/dialog/dialog.component';
import { DotsSpinnerComponent } from '@app/shared/ui/parts/dots-spinner.component';
import { AppSelectors } from '@app/state/app/app.selectors';

/** Covers the app while all data is being deleted: nothing may change until that has ended. */
@Component({
  selector: 'modal-resetting',
  imports: [DialogComponent, DotsSpinnerComponent],
  template: `
    <app-dialog [cancelable]="false">
      <div class="dialog__body" role="status">
        <part-dots-spinner class="dialog__spinner" />
        <p class="dialog__content">データを削除しています…</p>
      </div>
    </app-dialog>
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ModalResettingComponent implements AfterViewInit {
  private readonly isResetting$ = inject(Store).select(AppSelectors.getField('isResetting'));
  private readonly dialog = viewChild.required(DialogComponent);

  ngAfterViewInit(): void {
    // `select` emits the present value on subscribing, so a reset that has already ended closes
    // the dialog at once. This waits for the view because the required `dialog` query throws
    // before it is there. `first` also ends the subscription.
    this.isResetting$.pipe(first((isResetting) => !isResetting)).subscribe(() => {
      void this.dialog().hide();
    });
  }
}

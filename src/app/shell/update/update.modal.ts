import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { DialogComponent } from '@app/shared/ui/dialog/dialog.component';
import { ModalConfig } from '@app/shared/ui/dialog/modal-config';
import { ModalRef } from '@app/shared/ui/dialog/modal-ref';

/** Asks for the newest version of the app. A forced update keeps the dialog on the screen. */
@Component({
  selector: 'modal-update',
  imports: [DialogComponent, IonButton],
  templateUrl: './update.modal.html',
  // The two texts are too long to stand side by side.
  styles: 'footer { flex-direction: column; gap: var(--space-xs); }',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ModalUpdateComponent {
  readonly config: ModalConfig<{ isForced: boolean }> = inject(ModalConfig);
  protected readonly isForced = this.config.data.isForced;
  private readonly ref: ModalRef<void> = inject(ModalRef);

  protected update(dialog: DialogComponent): void {
    if (!this.isForced) void dialog.hide();
    this.ref.confirm();
  }

  protected cancel(dialog: DialogComponent): void {
    void dialog.hide();
    this.ref.cancel();
  }
}

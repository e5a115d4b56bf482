/*
 * Asks a question from the data of its ModalConfig and hands the answer to ModalRef. Both answers
 * take the same path: the dialog begins to hide, then the ref is told which one it was.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { InputStopEventDirective } from '../parts/input-stop-event.directive';
import { MarkupDirective } from '../parts/markup.directive';
import { DialogComponent } from './dialog.component';
import { dialogSize } from './dialog-size';
import { ModalConfig } from './modal-config';
import { ModalRef } from './modal-ref';

interface ConfirmData {
  /** Markup, as is the content. Texts typed by people go through `escapeMarkup` first. */
  title?: string;
  content?: string;
  okText?: string;
  cancelText?: string;
}

/** A question with two answers. */
@Component({
  selector: 'modal-confirm',
  imports: [DialogComponent, InputStopEventDirective, IonButton, MarkupDirective],
  templateUrl: './confirm.modal.html',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ModalConfirmComponent {
  readonly config: ModalConfig<ConfirmData> = inject(ModalConfig);
  private readonly ref: ModalRef<void> = inject(ModalRef);
  protected readonly data = this.config.data;
  protected readonly size = dialogSize(this.config);

  /**
   * By the time confirm runs, hide has already released the focus and made the box inert, so only
   * one answer can be tapped.
   */
  protected onConfirmed(dialog: DialogComponent): void {
    void dialog.hide();
    this.ref.confirm();
  }

  /**
   * Runs for the cancel answer only; a dismissal by key goes straight to the dialog's hide.
   */
  protected onCanceled(dialog: DialogComponent): void {
    void dialog.hide();
    this.ref.cancel();
  }
}

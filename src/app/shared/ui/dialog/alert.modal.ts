/*
 * Shows a message from the data of its ModalConfig and reports back through ModalRef. The button
 * starts the dialog's way out and confirms, while the checkbox only passes its state on and leaves
 * the dialog open.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { DotsSpinnerComponent } from '../parts/dots-spinner.component';
import { InputStopEventDirective } from '../parts/input-stop-event.directive';
import { MarkupDirective } from '../parts/markup.directive';
import { DialogComponent } from './dialog.component';
import { dialogSize } from './dialog-size';
import { ModalConfig } from './modal-config';
import { ModalRef } from './modal-ref';

export interface AlertData {
  /** Markup, as is the content. Texts typed by people go through `escapeMarkup` first. */
  title?: string;
  content?: string;
  okText?: string;
  /** "secondary" for a quiet button. */
  okStyle?: string;
  showLoadingIcon?: boolean;
}

/** A message with one button. */
@Component({
  selector: 'modal-alert',
  imports: [
    DialogComponent,
    DotsSpinnerComponent,
    InputStopEventDirective,
    IonButton,
    IonCheckbox,
    MarkupDirective,
  ],
  templateUrl: './alert.modal.html',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ModalAlertComponent {
  readonly config: ModalConfig<AlertData> = inject(ModalConfig);
  private readonly ref: ModalRef<void> = inject(ModalRef);
  protected readonly data = this.config.data;
  protected readonly size = dialogSize(this.config);

  /**
   * The order matters: before its first wait, hide gives the focus back and makes the box inert.
   * An answer that opens another dialog thus finds the focus returned, and a second tap can't
   * confirm again. The closing animation still runs when confirm is called.
   */
  protected onConfirmed(dialog: DialogComponent): void {
    void dialog.hide();
    this.ref.confirm();
  }

  protected onChange(isChecked: boolean): void {
    this.ref.checkChanged(isChecked);
  }
}

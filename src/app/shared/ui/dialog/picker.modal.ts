import { ChangeDetectionStrategy, Component, inject, viewChildren } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import type { IconName } from '@app/shared/ui/icons/icons';
import { InputStopEventDirective } from '../parts/input-stop-event.directive';
import { MarkupDirective } from '../parts/markup.directive';
import { DialogComponent } from './dialog.component';
import { ModalConfig } from './modal-config';
import { ModalRef } from './modal-ref';
import { type PickerRow, positionInOrder } from './picker-order';
import { PickerWheelComponent } from './picker-wheel.component';

export interface PickerData {
  /** Markup. */
  title: string;
  /** The name of the icon before the title. */
  titleIconClass?: IconName;
  picker1Data: readonly PickerRow[];
  picker1ActiveIndex?: number;
  /** With a second list the picker chooses a range. */
  picker2Data?: readonly PickerRow[];
  picker2ActiveIndex?: number;
}

/**
 * One wheel for a value, or two for a range. `afterConfirmed` gives the position of each wheel in the
 * caller's lists.
 */
@Component({
  selector: 'modal-picker',
  imports: [
    DialogComponent,
    InputStopEventDirective,
    IonButton,
    IonIcon,
    MarkupDirective,
    PickerWheelComponent,
  ],
  templateUrl: './picker.modal.html',
  styleUrl: './picker.modal.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ModalPickerComponent {
  readonly config: ModalConfig<PickerData> = inject(ModalConfig);
  readonly ref: ModalRef<readonly number[]> = inject(ModalRef);
  protected readonly data = this.config.data;
  private readonly wheels = viewChildren(PickerWheelComponent);

  protected readonly columns = [
    { rows: this.data.picker1Data, start: this.data.picker1ActiveIndex ?? 0 },
    { rows: this.data.picker2Data ?? [], start: this.data.picker2ActiveIndex ?? 0 },
  ].filter(({ rows }, index) => index === 0 || rows.length > 0);

  protected readonly names = this.columns.length > 1 ? ['下限', '上限'] : ['選択肢'];

  /** Takes the other wheel along when the range would end before it starts. */
  protected onTurned(turned: number): void {
    if (this.wheels().length < 2) {
      return;
    }
    const rows = this.columns.map((column) => column.rows);
    const position = positionInOrder(rows, this.positions, turned as 0 | 1);
    if (position !== null) {
      this.wheels()[1 - turned].turnTo(position);
    }
  }

  protected onConfirmed(dialog: DialogComponent): void {
    void dialog.hide();
    this.ref.confirm(this.positions);
  }

  protected onCanceled(dialog: DialogComponent): void {
    void dialog.hide();
    this.ref.cancel();
  }

  private get positions(): number[] {
    return this.wheels().map((wheel) => wheel.position());
  }
}

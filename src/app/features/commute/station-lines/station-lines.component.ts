import { DecimalPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, input, output, signal } from '@angular/core';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonItem } from '@ionic/angular/ion-item';
import { IonList } from '@ionic/angular/ion-list';
import { type CheckboxCustomEvent } from '@ionic/core/components';
import { DotsSpinnerComponent } from '@app/shared/ui/parts/dots-spinner.component';
import { FailedStateComponent } from '@app/shared/ui/parts/failed-state.component';

/** A line as the list shows it. */
export interface LineRow {
  code: string;
  name: string;
  color: string;
  /** Whether it serves a chosen station. */
  isSelected?: boolean;
  isChecked?: boolean;
  /** Whether none of its stations can be chosen. */
  isClosed?: boolean;
  /** Nothing until they have been loaded. */
  stations?: readonly StationRow[] | null;
  /** Whether that failed. */
  hasFailed?: boolean;
}

export interface StationRow {
  code: string;
  name: string;
  roomCount: string | number;
  isChecked?: boolean;
  isClosed?: boolean;
}

/** The user's tick of a station, or of a whole line when no station is named. */
export interface StationTick {
  line: string;
  station?: string;
  checked: boolean;
  /** Takes the tick back, which the box shows already. */
  refuse: () => void;
}

/** Lines with their stations to tick, each line folded until it is opened. */
@Component({
  selector: 'station-lines',
  imports: [DecimalPipe, DotsSpinnerComponent, FailedStateComponent, IonCheckbox, IonItem, IonList],
  templateUrl: './station-lines.component.html',
  styleUrl: './station-lines.component.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class StationLinesComponent {
  readonly lines = input.required<readonly LineRow[]>();
  /** Lines that are open from the start. */
  readonly openLines = input<readonly string[]>([]);
  readonly tick = output<StationTick>();
  /** A line was opened, or is to be tried again, by its code. */
  readonly lineOpened = output<string>();

  /** The lines that have been opened, and so have their rows. */
  protected readonly opened = signal<ReadonlySet<string>>(new Set());

  protected open(code: string, isOpen: boolean): void {
    if (!isOpen) return;
    this.opened.update((codes) => new Set([...codes, code]));
    this.lineOpened.emit(code);
  }

  protected change(event: CheckboxCustomEvent, line: string, station?: string): void {
    const { checked } = event.detail;
    const refuse = () => (event.target.checked = !checked);
    this.tick.emit({ line, station, checked, refuse });
  }
}

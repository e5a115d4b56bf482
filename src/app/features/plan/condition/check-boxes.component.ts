/*
 * Draws a labelled checkbox for each entry and passes the browser's change event on. It stores no
 * ticks itself: what is marked follows from the input, so the parent has to record a change and
 * hand down new boxes.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';

export interface CheckBox {
  /**
   * Also the key by which the list is tracked, so it must be unique among the boxes shown
   * together.
   */
  value: string;
  label: string;
  checked: boolean;
}

/** Boxes of which any number may be ticked. The page reads the box from the event. */
@Component({
  selector: 'plan-check-boxes',
  template: `
    @for (box of boxes(); track box.value) {
      <label class="choice" [class.choice--active]="box.checked">
        <input
          type="checkbox"
          [value]="box.value"
          [checked]="box.checked"
          (change)="changed.emit($event)"
        />
        {{ box.label }}
      </label>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: var(--space-s);
    }

    .choice {
      flex: none;
    }

    input {
      width: 16px;
      height: 16px;
      margin: 0;
      accent-color: var(--color-action);
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class CheckBoxesComponent {
  readonly boxes = input.required<readonly CheckBox[]>();
  readonly changed = output<Event>();
}

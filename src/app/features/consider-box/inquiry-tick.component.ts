import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';

/** A property that the user ticked, or not any more, to ask about several at once. */
export interface InquiryTick {
  id: string;
  checked: boolean;
}

/** The box for it, which a favourite has in both views. */
@Component({
  selector: 'inquiry-tick',
  template: `
    <label>
      <input
        #box
        type="checkbox"
        [name]="bukkenId()"
        [checked]="isChecked()"
        [disabled]="isDisabled()"
        [attr.aria-label]="name() + 'をまとめて問い合わせる'"
        (change)="ticked.emit({ id: bukkenId(), checked: box.checked })"
      />
    </label>
  `,
  styles: `
    :host {
      display: inline-block;
      flex: none;
    }
    label {
      display: grid;
      place-items: center;
      width: var(--tap-size);
      height: var(--tap-size);
    }
    input {
      width: 22px;
      height: 22px;
      margin: 0;
      accent-color: var(--color-action);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InquiryTickComponent {
  readonly bukkenId = input.required<string>();
  readonly name = input.required<string>();
  readonly isChecked = input(false);
  readonly isDisabled = input(false);
  readonly ticked = output<InquiryTick>();
}

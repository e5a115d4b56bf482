import {
  ChangeDetectionStrategy,
  Component,
  computed,
  input,
  linkedSignal,
  model,
} from '@angular/core';
import { freeId } from './free-id';
import { InquiryMarkComponent } from './mark.component';
import { InquiryMessagesComponent } from './messages.component';

/** One line of text with its label, its mark and what is wrong with it. */
@Component({
  selector: 'inquiry-text-field',
  imports: [InquiryMarkComponent, InquiryMessagesComponent],
  template: `
    <label class="field__label" [for]="id()">
      <span class="spread">
        <span>
          {{ label() }}
          @if (example() && (value() || isFocused())) {
            <span class="hint">（例：{{ example() }}）</span>
          }
        </span>
        <inquiry-mark [text]="mark()" [isOk]="isOk()" />
      </span>
    </label>
    <input
      [id]="id()"
      [type]="type()"
      [attr.inputmode]="inputMode()"
      [attr.autocomplete]="autocomplete()"
      [attr.maxlength]="maxLength()"
      [attr.aria-invalid]="messages().length > 0"
      autocapitalize="off"
      [placeholder]="isFocused() ? '' : placeholder() || example()"
      [value]="text()"
      (input)="onInput($event)"
      (focus)="isFocused.set(true)"
      (blur)="isFocused.set(false)"
    />
    <inquiry-messages [messages]="messages()" />
  `,
  styles: `
    .spread {
      gap: var(--space-xs);
    }

    .hint {
      display: inline-block;
      color: var(--color-text-muted);
      font-weight: 400;
    }
  `,
  host: { class: 'field' },
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class InquiryTextFieldComponent {
  readonly fieldId = input.required<string>();
  protected readonly id = computed(() => freeId(this.fieldId()));
  readonly label = input.required<string>();
  /** Stands in the empty field, and beside the label as soon as somebody types. */
  readonly example = input('');
  /** Stands in the empty field in place of an example. */
  readonly placeholder = input('');
  readonly type = input<'text' | 'tel'>('text');
  readonly inputMode = input<'email' | null>(null);
  /** What the phone may fill in by itself. */
  readonly autocomplete = input('off');
  readonly maxLength = input<number | null>(null);
  readonly mark = input<'必須' | 'いずれか必須' | '任意'>('必須');
  readonly isOk = input(false);
  readonly messages = input<string[]>([]);

  readonly value = model('');
  readonly isFocused = model(false);
  /** What stands in the field, with blanks that aren't handed on: to remove them moves the cursor. */
  protected readonly text = linkedSignal(this.value);

  /**
   * The phone fills in a telephone number as it is written on paper, with hyphens, and adds a blank to
   * a mail address that it completes.
   */
  protected onInput(event: Event): void {
    const { value } = event.target as HTMLInputElement;
    if (this.inputMode() === 'email') {
      this.value.set(value.trim());
      this.text.set(value);
      return;
    }
    const isTyped = event instanceof InputEvent && event.inputType !== 'insertReplacementText';
    this.value.set(this.type() === 'tel' && !isTyped ? value.replace(/[-\s]/g, '') : value);
  }
}

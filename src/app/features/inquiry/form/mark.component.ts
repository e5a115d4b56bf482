/*
 * Stacks the given text and "OK" in a reel, of which the host shows one 20px line and cuts off the
 * rest. The ok class moves the reel up by exactly one line, so the host's height, the line height
 * and the shift must change together. The line out of sight is hidden from screen readers.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/** Says that a field must or may be filled, and turns to "OK" once it is. */
@Component({
  selector: 'inquiry-mark',
  template: `
    <span class="reel">
      <span [attr.aria-hidden]="isOk() || null">{{ text() }}</span>
      <span [attr.aria-hidden]="!isOk() || null">OK</span>
    </span>
  `,
  styles: `
    :host {
      display: inline-block;
      flex: none;
      height: 20px;
      padding: 0 var(--space-s);
      overflow: hidden;
      border-radius: var(--radius-s);
      background: var(--color-action-soft);
      color: var(--color-action-text);
      font-size: var(--text-xs);
      font-weight: 700;
      line-height: 20px;
      text-align: center;
      white-space: nowrap;
      transition: background-color 0.4s;
    }

    :host(.optional) {
      background: var(--color-sunken);
      color: var(--color-text-muted);
    }

    :host(.ok) {
      background: var(--color-brand-soft);
      color: var(--color-brand-text);
    }

    .reel {
      display: block;
      transition: translate 0.4s 0.3s var(--ease);
    }

    :host(.ok) .reel {
      translate: 0 -20px;
      transition-delay: 0s;
    }

    .reel > span {
      display: block;
    }
  `,
  host: { '[class.ok]': 'isOk()', '[class.optional]': "text() === '任意'" },
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class InquiryMarkComponent {
  /**
   * The host compares this with '任意' to choose the muted colours; both required texts keep the
   * action colours.
   */
  readonly text = input<'必須' | 'いずれか必須' | '任意'>('必須');
  /**
   * Turning true slides at once, turning false only after 0.3s. The ok colours win over the muted
   * ones because their rule stands later.
   */
  readonly isOk = input(false);
}

/*
 * Stacks two chips in a box that is only as high as one, so the second is clipped below the first.
 * When `done` is true, a class on the host moves both up by their own height and swaps their
 * visibility, which also hides the unseen word from screen readers.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/** Beside a field's label: the field must be filled in, or is. */
@Component({
  selector: 'app-required-badge',
  template: `
    <span class="chip chip--action">必須</span>
    <span class="chip">OK</span>
  `,
  styles: `
    :host {
      display: inline-grid;
      overflow: hidden;
      height: 22px;
      border-radius: var(--radius-pill);
      vertical-align: middle;
    }

    .chip {
      justify-content: center;
      height: 22px;
      transition:
        transform 0.25s var(--ease),
        visibility 0.25s;
    }

    .chip:last-child,
    :host(.done) .chip:first-child {
      visibility: hidden;
    }

    :host(.done) .chip:last-child {
      visibility: visible;
    }

    :host(.done) .chip {
      transform: translateY(-100%);
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
  host: { '[class.done]': 'done()' },
})
export class RequiredBadgeComponent {
  readonly done = input.required<boolean>();
}

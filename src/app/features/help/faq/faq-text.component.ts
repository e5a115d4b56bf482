/*
 * Renders a list of parts in order, strings as plain text and links as buttons within the same
 * paragraph. A click hands the whole link to the parent through an output, and the parent decides
 * where it leads.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import type { FaqLink } from './answer';

/** Running text in which some words lead on. */
@Component({
  selector: 'p[parts]',
  template: `
    @for (part of parts(); track $index) {
      @if (isText(part)) {
        <span>{{ part }}</span>
      } @else {
        <button type="button" (click)="follow.emit(part)">{{ part.text }}</button>
      }
    }
  `,
  styles: `
    :host {
      white-space: pre-line;
    }

    button {
      display: inline;
      padding: 0;
      color: var(--color-action-text);
      font-weight: 700;
      text-align: start;
      text-decoration: underline;
      text-underline-offset: 3px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class FaqTextComponent {
  readonly parts = input.required<readonly (string | FaqLink)[]>();
  readonly follow = output<FaqLink>();

  /**
   * Being a type guard, it lets the other branch of the template read part.text.
   */
  protected readonly isText = (part: string | FaqLink): part is string => typeof part === 'string';
}

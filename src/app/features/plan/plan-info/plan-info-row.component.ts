import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { MarkupDirective } from '@app/shared/ui/parts/markup.directive';

/** One line of the plan: what the user wants, of what it is, and what the partner wants. */
@Component({
  selector: 'plan-info-row',
  imports: [MarkupDirective],
  template: `
    <span class="value" [class.text-muted]="own() === unspecified()" [appMarkup]="own()"></span>
    <span class="title">
      @for (part of title(); track part) {
        <span>{{ part }}</span>
      }
    </span>
    @if (!single()) {
      <span
        class="value"
        [class.text-muted]="partner() === unspecified()"
        [appMarkup]="partner() || '- -'"
      ></span>
    }
  `,
  styleUrl: './plan-info-row.component.css',
  changeDetection: ChangeDetectionStrategy.Eager,
  host: { '[class.single]': 'single()' },
})
export class PlanInfoRowComponent {
  readonly title = input.required<readonly string[]>();
  /** Whether the mode has no partners. */
  readonly single = input(false);
  /** Markup, as is the partner's. */
  readonly own = input<string>();
  readonly partner = input<string | null>();
  /** The text that stands for no wish, and is quieter than others. */
  readonly unspecified = input<string>();
}

import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { HelpButtonComponent } from '../help-button.component';
import { MarkupDirective } from '@app/shared/ui/parts/markup.directive';
import { GuideBubbleComponent } from '@app/shared/ui/parts/guide-bubble.component';

/** One condition: its name and explanation, its controls, and advice about it. */
@Component({
  selector: 'plan-condition-row',
  imports: [GuideBubbleComponent, HelpButtonComponent, MarkupDirective],
  template: `
    <h3>{{ title() }}<plan-help-button [index]="number()" /></h3>
    <ng-content />
    @if (advice()) {
      <guide-bubble><span [appMarkup]="advice()"></span></guide-bubble>
    }
  `,
  styleUrl: './condition-row.component.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ConditionRowComponent {
  /** Counted from 1 through the whole page, as the help contents are. */
  readonly number = input.required<number>();
  readonly title = input.required<string>();
  /** Markup; there isn't always any. */
  readonly advice = input<string>();
}

import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import type { HelpSubject } from '@app/core/constants/plan-help';
import { GuideBubbleComponent } from '@app/shared/ui/parts/guide-bubble.component';
import { MarkupDirective } from '@app/shared/ui/parts/markup.directive';
import { HelpButtonComponent } from '../help-button.component';

/** One condition: its name and explanation, its controls, and advice about it. */
@Component({
  selector: 'plan-condition-row',
  imports: [GuideBubbleComponent, HelpButtonComponent, MarkupDirective],
  template: `
    <h3>{{ name() }}<plan-help-button [subject]="subject()" /></h3>
    <ng-content />
    @if (advice()) {
      <guide-bubble><span [appMarkup]="advice()"></span></guide-bubble>
    }
  `,
  styleUrl: './condition-row.component.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ConditionRowComponent {
  /** What the help explains. */
  readonly subject = input.required<HelpSubject>();
  /** On narrow screens each part may have a line. */
  readonly title = input.required<string | readonly string[]>();
  /** Lines may only end where a part does. */
  protected readonly name = computed(() => [this.title()].flat().join('\u200b'));
  /** Markup; there isn't always any. */
  readonly advice = input<string>();
}

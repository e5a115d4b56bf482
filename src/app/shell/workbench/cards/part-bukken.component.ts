/*
 * Draws one fixed property card whose states are switched from outside by boolean inputs, so a
 * parent can show the variants side by side. The inputs all pass through booleanAttribute, which
 * takes a bare attribute as true.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, input } from '@angular/core';

/** The look of a property card, with sample content. */
@Component({
  selector: 'part-bukken',
  templateUrl: './part-bukken.component.html',
  styleUrl: './sample-card.css',
  changeDetection: ChangeDetectionStrategy.Eager,
  host: { '[class.undisclosed]': 'isUnDisclosed()' },
})
export class PartBukkenComponent {
  protected readonly images = 'assets/common/img/common-parts/';

  /**
   * On by default, so hiding it takes an explicit false or the string 'false'.
   */
  readonly isNew = input(true, { transform: booleanAttribute });
  readonly isViewed = input(false, { transform: booleanAttribute });
  readonly isInquired = input(false, { transform: booleanAttribute });
  readonly isExpiringSoon = input(false, { transform: booleanAttribute });
  readonly showMatchDegree = input(true, { transform: booleanAttribute });
  /** No longer published. */
  readonly isUnDisclosed = input(false, { transform: booleanAttribute });
  /** The management fee has changed. */
  readonly isChanged = input(false, { transform: booleanAttribute });
}

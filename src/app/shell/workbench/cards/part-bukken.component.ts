import { booleanAttribute, ChangeDetectionStrategy, Component, Input } from '@angular/core';

/** The look of a property card, with sample content. */
@Component({
  selector: 'part-bukken',
  templateUrl: './part-bukken.component.html',
  styleUrl: './sample-card.css',
  changeDetection: ChangeDetectionStrategy.Eager,
  host: { '[class.undisclosed]': 'isUnDisclosed' },
})
export class PartBukkenComponent {
  protected readonly images = 'assets/common/img/common-parts/';

  @Input({ transform: booleanAttribute }) isNew = true;
  @Input({ transform: booleanAttribute }) isViewed = false;
  @Input({ transform: booleanAttribute }) isInquired = false;
  @Input({ transform: booleanAttribute }) isExpiringSoon = false;
  @Input({ transform: booleanAttribute }) showMatchDegree = true;
  /** No longer published. */
  @Input({ transform: booleanAttribute }) isUnDisclosed = false;
  /** The management fee has changed. */
  @Input({ transform: booleanAttribute }) isChanged = false;
}

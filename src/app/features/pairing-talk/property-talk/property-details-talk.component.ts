import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import type { AppType } from '@app/core/model/app-type';
import type { PropertyDetailModel } from '@app/core/model/property-detail';
import { EmptyStateComponent } from '@app/shared/ui/parts/empty-state.component';
import type { TalkRoom } from '@app/core/model/talk';

/** The photos of a talk, and which of them was tapped. */
export interface TalkPictures {
  urls: string[];
  idx: number;
  /** Whether there are no older ones. */
  allLoaded: boolean;
}

/** The partners' talk about one property. The panel itself is still to come; its place is ready. */
@Component({
  selector: 'app-property-details-talk',
  imports: [EmptyStateComponent],
  template: `<empty-state icon="talk" heading="トークは準備中です。" />`,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PropertyDetailsTalkComponent {
  readonly property = input<PropertyDetailModel | null>();
  readonly room = input<TalkRoom>();
  readonly appType = input.required<AppType>();
  /** Whether the hint about photos may show. */
  readonly showImagePopup = input(false);
  /** Whether the listing has ended. */
  readonly unavailable = input(false);

  readonly imagePopupClosed = output();
  readonly mailInquiry = output();
  readonly telInquiry = output();
  readonly clickImage = output<TalkPictures>();
}

/*
 * Shows the properties of an inquiry under a title, both handed in by the parent. It reads nothing
 * from the store and changes nothing.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import type { InquiryPropertyItem } from '@app/core/model/inquiry';
import { RoomFeesComponent } from '@app/features/rooms/card/room-fees.component';
import { ImageProcessPipe } from '@app/shared/ui/pipes/image.pipe';

/** The properties that an inquiry is about. */
@Component({
  selector: 'inquiry-properties',
  imports: [ImageProcessPipe, IonIcon, RoomFeesComponent],
  templateUrl: './properties.component.html',
  styleUrl: './properties.component.css',
  host: { class: 'section', style: 'display: block' },
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class InquiryPropertiesComponent {
  readonly title = input.required<string>();
  /**
   * Takes no null, whereas bukkenPropertyList in the store is null while it loads.
   */
  readonly properties = input.required<readonly InquiryPropertyItem[]>();
}

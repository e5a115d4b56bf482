/*
 * Shows a single property of an inquiry as a card, drawn from its one required input. It neither
 * loads the property nor reads the store, so the parent has to have it already.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { IonIcon } from '@ionic/angular';
import type { InquiryPropertyItem } from '@app/core/model/inquiry';
import { ImageProcessPipe } from '@app/shared/ui/pipes/image.pipe';
import '../form/icons';

/** One of the properties that an inquiry is about. */
@Component({
  selector: 'inquiry-property-entry',
  imports: [ImageProcessPipe, IonIcon],
  templateUrl: './property-entry.component.html',
  styleUrl: './property-entry.component.css',
  host: { class: 'card' },
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class InquiryPropertyEntryComponent {
  readonly property = input.required<InquiryPropertyItem>();
}

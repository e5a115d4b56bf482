import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { outputFromObservable } from '@angular/core/rxjs-interop';
import { PartDegreeRoomlistComponent } from './degree-roomlist.component';
import { PartImageRoomlistComponent } from './image-roomlist.component';
import { PartLocationRoomlistComponent } from './location-roomlist.component';
import { PartMadoriRoomlistComponent } from './madori-roomlist.component';
import { RoomDeck } from './room-deck';

/** Keeps the four displays of the page's `RoomDeck` side by side, and shows one of them. */
@Component({
  selector: 'room-displays',
  imports: [
    PartDegreeRoomlistComponent,
    PartImageRoomlistComponent,
    PartLocationRoomlistComponent,
    PartMadoriRoomlistComponent,
  ],
  template: `
    <part-image-roomlist [isHidden]="listType() !== 'gazou'" />
    <part-location-roomlist [isHidden]="listType() !== 'syozaiti'" />
    <part-degree-roomlist [isHidden]="listType() !== 'gattido'" />
    <part-madori-roomlist [isHidden]="listType() !== 'madori'" />
  `,
  styles: ':host { position: relative; display: block; overflow: clip }',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class RoomDisplaysComponent {
  private readonly deck = inject(RoomDeck);

  /** The display to show. */
  readonly listType = input<string | null>();

  readonly lastBukkenEvent = outputFromObservable(this.deck.lastBukkenEvent);
  readonly goBukkenDetailEvent = outputFromObservable(this.deck.goBukkenDetailEvent);
  readonly clickFavEvent = outputFromObservable(this.deck.clickFavEvent);
}

/*
 * Creates one list for itself and the displays below it, and takes rooms in and events out through
 * that list. All four displays exist at once; the type only decides which of them is not told to
 * be hidden. With 'madori' the other three are hidden, and with null, 'map' or 'tatemono' all four
 * are.
 */
import { ChangeDetectionStrategy, Component, inject, Input, Output, input } from '@angular/core';
import type { RoomAggregateItem } from '@app/core/model/rooms';
import { PartDegreeRoomlistComponent } from './degree-roomlist.component';
import { DisplayedRooms } from './displayed-rooms';
import { PartImageRoomlistComponent } from './image-roomlist.component';
import { PartLocationRoomlistComponent } from './location-roomlist.component';
import { PartMadoriRoomlistComponent } from './madori-roomlist.component';

/** Keeps the four displays of the list side by side, and shows one of them. */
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
  providers: [DisplayedRooms],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class RoomDisplaysComponent {
  /**
   * Has to stand above the outputs, since fields are set from top to bottom and those read it.
   */
  private readonly list = inject(DisplayedRooms);

  /** The display to show. */
  readonly listType = input<string | null>();
  /**
   * Replaces the rooms only: the index stays, and no photos are asked for until it is set again.
   */
  @Input({ required: true }) set rooms(rooms: RoomAggregateItem[]) {
    this.list.rooms = rooms;
  }

  @Output() readonly lastBukkenEvent = this.list.lastBukkenEvent;
  @Output() readonly goBukkenDetailEvent = this.list.goBukkenDetailEvent;
  @Output() readonly clickFavEvent = this.list.clickFavEvent;
  @Output() readonly showConcordanceRateHelp = this.list.showConcordanceRateHelp;
}

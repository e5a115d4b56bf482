import { Directive, inject, input } from '@angular/core';
import { DisplayedRooms } from './displayed-rooms';

/** One display of the list. A hidden one keeps its size, so that it is there at once when chosen. */
@Directive({ host: { '[class.hidden-part]': 'isHidden()' } })
export abstract class RoomListPart {
  protected readonly list = inject(DisplayedRooms);

  readonly isHidden = input(false);
}

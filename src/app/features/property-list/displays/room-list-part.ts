import { Directive, inject, input } from '@angular/core';
import { RoomDeck } from './room-deck';

/** One display of the list. A hidden one keeps its size, so that it is there at once when chosen. */
@Directive({ host: { '[class.hidden-part]': 'isHidden()' } })
export abstract class RoomListPart {
  protected readonly deck = inject(RoomDeck);

  readonly isHidden = input(false);
}

/*
 * Lays the rooms of the shared list out in a carousel and keeps the two in step. A swipe stores
 * the new index in the list, which comes back to the carousel as its input, so rows that share a
 * list also share the room in front. Reaching the last room is passed on to the list's subject.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { CardDirective } from '@app/features/rooms/carousel/card.directive';
import { RoomCarouselComponent } from '@app/features/rooms/carousel/room-carousel.component';
import { DisplayedRooms } from './displayed-rooms';
import { RoomCardComponent } from './room-card.component';

/** The rooms as a row of cards. */
@Component({
  selector: 'room-cards',
  imports: [CardDirective, RoomCardComponent, RoomCarouselComponent],
  template: `
    <room-carousel
      [cardsInView]="isLarge() ? [1.15, 1.3] : [1.1, 1.2]"
      [index]="list.roomIndex"
      [isHidden]="isHidden()"
      (swipeEvent)="list.setRoomIndex($event.index)"
      (lastBukkenEvent)="list.lastBukkenEvent.next()"
    >
      <room-card
        *card="let room of list.rooms"
        [room]="room"
        [isLarge]="isLarge()"
        [showRates]="showRates()"
        [missingRate]="missingRate()"
      />
    </room-carousel>
  `,
  styles: `
    :host {
      display: block;
    }
    :host(.large),
    :host(.large) room-carousel {
      height: 100%;
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
  host: { '[class.large]': 'isLarge()' },
})
export class RoomCardsComponent {
  protected readonly list = inject(DisplayedRooms);

  readonly isHidden = input(false);
  /** Whether the cards have the whole display to themselves. */
  readonly isLarge = input(false);
  /** Whether the display leaves the match degree to the cards. */
  readonly showRates = input(true);
  /**
   * Handed to each card as it is, so the default of the card itself does not count in this row.
   */
  readonly missingRate = input('--');
}

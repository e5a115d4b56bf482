/*
 * Shows the rooms of the shared `RoomDeck` in a carousel, one card for each. Swipes go back to the
 * deck as the new index, and opened cards and favourite clicks leave through the deck's subjects
 * with the room's key, so this component has no outputs of its own. The marks on a card come from
 * `RoomMarks`, looked up by the same key.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { RoomCardComponent } from '@app/features/rooms/card/room-card.component';
import { CardDirective } from '@app/features/rooms/carousel/card.directive';
import { RoomCarouselComponent } from '@app/features/rooms/carousel/room-carousel.component';
import { RoomMarks } from '@app/features/rooms/favourites/room-marks.service';
import { RoomDeck } from './room-deck';

/** The rooms as a row of cards. */
@Component({
  selector: 'room-cards',
  imports: [CardDirective, RoomCardComponent, RoomCarouselComponent],
  template: `
    <room-carousel
      [cardsInView]="isLarge() ? [1.15, 1.3] : [1.1, 1.2]"
      [index]="deck.roomIndex"
      [isHidden]="isHidden()"
      [total]="+deck.state().roomCount"
      (swipeEvent)="deck.setRoomIndex($event.index)"
      (lastBukkenEvent)="deck.lastBukkenEvent.next()"
    >
      <room-card
        *card="let room of deck.rooms()"
        [room]="room"
        [isFavourite]="marks.isFavourite(room.key)"
        [isVisited]="marks.isVisited(room.key)"
        [isInquired]="marks.isInquired(room.key)"
        [isLarge]="isLarge()"
        [showRates]="showRates()"
        [missingRate]="missingRate()"
        (opened)="deck.goBukkenDetailEvent.next(room.key)"
        (favClick)="deck.clickFavEvent.next(room.key)"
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
  /**
   * `RoomDeck` has no `providedIn`, so a parent has to provide it. The rows of cards under that
   * parent then share one index, and a swipe in one display moves the others too.
   */
  protected readonly deck = inject(RoomDeck);
  protected readonly marks = inject(RoomMarks);

  /**
   * Goes to the carousel, not to the cards.
   */
  readonly isHidden = input(false);
  /** Whether the cards have the whole display to themselves. */
  readonly isLarge = input(false);
  /** Whether the display leaves the match degree to the cards. */
  readonly showRates = input(true);
  readonly missingRate = input('--');
}

import { ChangeDetectionStrategy, Component } from '@angular/core';
import { CardDirective } from '../carousel/card.directive';
import { RoomCarouselComponent } from '../carousel/room-carousel.component';
import { RoomCardComponent } from './room-card.component';
import { RoomListPart } from './room-list-part';

/** The display "間取り図表示": large floor plans. */
@Component({
  selector: 'part-madori-roomlist',
  imports: [CardDirective, RoomCardComponent, RoomCarouselComponent],
  template: `
    <room-carousel
      [cardsInView]="[1.15, 1.3]"
      [initialSlide]="initialSlide"
      [isHidden]="isHidden"
      (swipeEvent)="swipeEvent.emit($event)"
      (lastBukkenEvent)="lastBukkenEvent.emit()"
    >
      <room-card *card="let room of roomList" [room]="room" [part]="this" [isLarge]="true" />
    </room-carousel>
  `,
  styleUrls: ['./room-list-part.css'],
  styles: 'room-carousel { flex: 1; min-height: 0 }',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PartMadoriRoomlistComponent extends RoomListPart {}

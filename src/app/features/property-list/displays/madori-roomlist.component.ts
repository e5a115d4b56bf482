import { ChangeDetectionStrategy, Component } from '@angular/core';
import { RoomCardsComponent } from './room-cards.component';
import { RoomListPart } from './room-list-part';

/** The display "間取り図表示": large floor plans. */
@Component({
  selector: 'part-madori-roomlist',
  imports: [RoomCardsComponent],
  template: `<room-cards [isHidden]="isHidden()" [isLarge]="true" />`,
  styleUrl: './room-list-part.css',
  styles: `
    /* Low windows have no room for a whole card: 400 px, and what lies on its edges */
    :host {
      overflow: hidden auto;
    }

    room-cards {
      min-height: 430px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PartMadoriRoomlistComponent extends RoomListPart {}

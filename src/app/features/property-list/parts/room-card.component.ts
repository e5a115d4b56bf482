import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import type { RoomAggregateItem } from '@app/core/model/rooms';
import { ImageProcessPipe } from '@app/shared/ui/pipes/image.pipe';
import { BukkenModelSharpingPipe } from '../card/bukken-model-sharping.pipe';
import { MatchRatesComponent } from '../card/match-rates.component';
import { MediaTagComponent } from '../card/media-tag.component';
import { RoomFavButtonComponent } from '../card/room-fav-button.component';
import { RoomFeesComponent } from '../card/room-fees.component';
import { keyOf, type RoomListPart } from './room-list-part';

/** One room at a glance. */
@Component({
  selector: 'room-card',
  imports: [
    BukkenModelSharpingPipe,
    ImageProcessPipe,
    MatchRatesComponent,
    MediaTagComponent,
    RoomFavButtonComponent,
    RoomFeesComponent,
  ],
  templateUrl: './room-card.component.html',
  styleUrl: './room-card.component.css',
  changeDetection: ChangeDetectionStrategy.Eager,
  host: {
    '[class.large]': 'isLarge',
    '(click)': '$event.stopPropagation(); part.goBukkenDetailEvent.emit(key)',
  },
})
export class RoomCardComponent {
  @Input({ required: true }) room!: RoomAggregateItem;
  /** The display that the card belongs to: it knows the user's marks and hears the taps. */
  @Input({ required: true }) part!: RoomListPart;
  /** Fills the display with the floor plan, and tells more about the building. */
  @Input() isLarge = false;
  /** Whether the display leaves the match degree to the card. */
  @Input() showRates = true;
  @Input() missingRate = '--';

  protected readonly marks = 'assets/common/img/common-parts/';

  protected get key() {
    return keyOf(this.room);
  }
}

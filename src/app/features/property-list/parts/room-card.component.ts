/*
 * Shows one room and reports a tap on it through the shared list instead of an output of its own.
 * It therefore works only below a component that provides DisplayedRooms. The tap is stopped at
 * the card, so that elements around it do not answer it too.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import type { RoomAggregateItem, RoomKey } from '@app/core/model/rooms';
import { ImageProcessPipe } from '@app/shared/ui/pipes/image.pipe';
import { BukkenModelSharpingPipe } from '@app/features/rooms/card/bukken-model-sharping.pipe';
import { MatchRatesComponent } from '@app/features/rooms/card/match-rates.component';
import { MediaTagComponent } from '@app/features/rooms/card/media-tag.component';
import { RoomFavButtonComponent } from '@app/features/rooms/card/room-fav-button.component';
import { RoomFeesComponent } from '@app/features/rooms/card/room-fees.component';
import { DisplayedRooms } from './displayed-rooms';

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
    '[class.large]': 'isLarge()',
    '(click)': '$event.stopPropagation(); list.goBukkenDetailEvent.next(key)',
  },
})
export class RoomCardComponent {
  protected readonly list = inject(DisplayedRooms);

  readonly room = input.required<RoomAggregateItem>();
  /** A large card gives its room to the floor plan, and tells more about the building. */
  readonly isLarge = input(false);
  readonly showRates = input(true);
  readonly missingRate = input('--');

  protected readonly marks = 'assets/common/img/common-parts/';

  /**
   * Built anew from the input at each read, so a card that is given another room never reports the
   * old one. The number comes from roomInfo.cd: cd 'b7', roomId '02' and tatemonoId 'T1' give
   * bukkenId 'b7' beside the other two.
   */
  protected get key(): RoomKey {
    const { roomId, roomInfo, tatemonoInfo } = this.room();
    return { bukkenId: roomInfo.cd, roomId, tatemonoId: tatemonoInfo.tatemonoId };
  }
}

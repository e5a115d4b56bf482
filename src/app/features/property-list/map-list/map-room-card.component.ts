/*
 * Shows one room as a compact card. It holds no state of its own: the parent passes in the room
 * and its marks, and hears through an event that the card was opened.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { MatchRatesComponent } from '@app/features/rooms/card/match-rates.component';
import { NearestStationComponent } from '@app/features/rooms/card/nearest-station.component';
import type { RoomSummary } from '@app/features/rooms/room-summary';
import { MarkupDirective } from '@app/shared/ui/parts/markup.directive';
import { ImageProcessPipe, ImageSelectPipe } from '@app/shared/ui/pipes/image.pipe';

/** A room below the map, to which it leaves as much of the screen as it can. */
@Component({
  selector: 'map-room-card',
  imports: [
    ImageProcessPipe,
    ImageSelectPipe,
    MarkupDirective,
    MatchRatesComponent,
    NearestStationComponent,
  ],
  templateUrl: './map-room-card.component.html',
  styleUrls: ['../../rooms/card/card-frame.css', './map-room-card.component.css'],
  changeDetection: ChangeDetectionStrategy.Eager,
  host: { '[id]': "'bukken' + room().key.bukkenId" },
})
export class MapRoomCardComponent {
  /**
   * Required, as the host's id is built from it too: a bukkenId of 12 gives 'bukken12'.
   */
  readonly room = input.required<RoomSummary>();
  readonly isVisited = input(false);
  readonly isInquired = input(false);
  /**
   * Carries no value, so the parent has to know which room the card shows.
   */
  readonly opened = output();

  protected readonly marks = 'assets/common/img/common-parts/';
}

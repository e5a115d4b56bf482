/*
 * Takes a room's summary and its marks as inputs and hands events back through outputs. It injects
 * no service and keeps no state of its own, so the parent has to react to `favClick` and pass in
 * the new `isFavourite`.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { ImageProcessPipe } from '@app/shared/ui/pipes/image.pipe';
import type { RoomSummary } from '../room-summary';
import { MatchRatesComponent } from './match-rates.component';
import { MediaTagComponent } from './media-tag.component';
import { RoomFavButtonComponent } from './room-fav-button.component';
import { RoomFeesComponent } from './room-fees.component';

/** A room in the list of its building. */
@Component({
  selector: 'building-room',
  imports: [
    ImageProcessPipe,
    IonIcon,
    MatchRatesComponent,
    MediaTagComponent,
    RoomFavButtonComponent,
    RoomFeesComponent,
  ],
  templateUrl: './building-room.component.html',
  styleUrl: './building-room.component.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class BuildingRoomComponent {
  readonly room = input.required<RoomSummary>();
  /**
   * The three marks are off unless the parent sets them; the class does not derive them from the
   * room.
   */
  readonly isFavourite = input(false);
  readonly isVisited = input(false);
  readonly isInquired = input(false);

  readonly opened = output();
  readonly favClick = output();

  /**
   * Ends in a slash, so a file name can follow directly.
   */
  protected readonly marks = 'assets/common/img/common-parts/';
}

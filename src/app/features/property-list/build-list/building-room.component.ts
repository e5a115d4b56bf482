/*
 * Passes one room of a building, with the display settings and the names of the couple, to its
 * template. It keeps no state that changes and leaves the work behind its two outputs to the
 * parent. The icons module is imported only for what it does on loading, so it looks unused but
 * has to stay.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { ImageProcessPipe } from '@app/shared/ui/pipes/image.pipe';
import { IonIcon } from '@ionic/angular';
import { MatchRatesComponent } from '@app/features/rooms/card/match-rates.component';
import { MediaTagComponent } from '@app/features/rooms/card/media-tag.component';
import { RoomFavButtonComponent } from '@app/features/rooms/card/room-fav-button.component';
import { RoomFeesComponent } from '@app/features/rooms/card/room-fees.component';
import '@app/features/rooms/icons';
import type { BuildingPropertyItem } from './buildings';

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
  readonly item = input.required<BuildingPropertyItem>();
  /**
   * This input and the next three have defaults, so `item` alone is enough to show a room.
   */
  readonly isDarkMode = input(false);
  readonly isCouplingEnabled = input(false);
  readonly ownName = input('');
  readonly partnerName = input('');

  /**
   * Neither output carries a value: the parent has to know the room from its own binding.
   */
  readonly favClick = output();
  readonly help = output();

  /**
   * The closing slash is part of the value, so a file name can follow directly.
   */
  protected readonly marks = 'assets/common/img/common-parts/';
}

/*
 * Shows a room from inputs alone and reports back through outputs, with no service and no state of
 * its own. The parent therefore owns the favourite, visited and inquired marks and has to pass in
 * new values after an event. The size is an input too, and it reaches the styles as the class
 * `large` on the host element.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { MarkupDirective } from '@app/shared/ui/parts/markup.directive';
import { ImageProcessPipe } from '@app/shared/ui/pipes/image.pipe';
import type { RoomSummary } from '../room-summary';
import { MatchRatesComponent } from './match-rates.component';
import { MediaTagComponent } from './media-tag.component';
import { NearestStationComponent } from './nearest-station.component';
import { RoomFavButtonComponent } from './room-fav-button.component';
import { RoomFeesComponent } from './room-fees.component';

/** One room at a glance. */
@Component({
  selector: 'room-card',
  imports: [
    ImageProcessPipe,
    MarkupDirective,
    MatchRatesComponent,
    MediaTagComponent,
    NearestStationComponent,
    RoomFavButtonComponent,
    RoomFeesComponent,
  ],
  templateUrl: './room-card.component.html',
  styleUrls: ['./card-frame.css', './room-card.component.css'],
  changeDetection: ChangeDetectionStrategy.Eager,
  host: { '[class.large]': 'isLarge()' },
})
export class RoomCardComponent {
  /**
   * Required, so a template that leaves it out does not compile.
   */
  readonly room = input.required<RoomSummary>();
  readonly isFavourite = input(false);
  readonly isVisited = input(false);
  readonly isInquired = input(false);

  /** A large card gives its room to the floor plan, and tells more about the building. */
  readonly isLarge = input(false);
  readonly showRates = input(true);
  /**
   * The same default as `missing` in `MatchRatesComponent`, so the two should change together.
   */
  readonly missingRate = input('--');

  readonly opened = output();
  readonly favClick = output();

  protected readonly marks = 'assets/common/img/common-parts/';
}

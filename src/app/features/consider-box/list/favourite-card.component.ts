/*
 * Presents one prepared FavouriteCard and reports what the user does with it, without changing any
 * favourite itself. The list builds the card with createFavouriteCard, passes it in with its tick
 * and talk state, and handles the events. Details of the couple and the coupling don't come
 * through inputs but from a service and the store.
 */
import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { Store } from '@ngrx/store';
import { CouplingStatus } from '@app/core/model/coupling';
import { MatchRatesComponent } from '@app/features/rooms/card/match-rates.component';
import { MediaTagComponent } from '@app/features/rooms/card/media-tag.component';
import { RoomFavButtonComponent } from '@app/features/rooms/card/room-fav-button.component';
import { Couple } from '@app/features/rooms/couple.service';
import { MarkupDirective } from '@app/shared/ui/parts/markup.directive';
import { ImageProcessPipe } from '@app/shared/ui/pipes/image.pipe';
import { CouplingSelectors } from '@app/state/coupling/coupling.selectors';
import { type InquiryTick, InquiryTickComponent } from '../inquiry-tick.component';
import type { FavouriteCard } from './favourite-card';

/** Where a card leads. */
export type CardWay = 'bukkenDetail' | 'talk' | 'inquiry' | 'tel' | 'invite';

/** One favourite with all that can be done about it. */
@Component({
  selector: 'favourite-card',
  imports: [
    ImageProcessPipe,
    InquiryTickComponent,
    IonButton,
    IonIcon,
    MarkupDirective,
    MatchRatesComponent,
    MediaTagComponent,
    RoomFavButtonComponent,
  ],
  templateUrl: './favourite-card.component.html',
  styleUrl: './favourite-card.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[class.ended]': 'room().isEnded' },
})
export class FavouriteCardComponent {
  /**
   * With OnPush the card follows a new object, not a change made inside the old one. Its isEnded
   * also sets the host's class.
   */
  readonly room = input.required<FavouriteCard>();
  readonly isChecked = input(false);
  /**
   * The list sets this only for a talk that has at least one message.
   */
  readonly hasTalk = input(false);
  /** Whether the way to the station stands in place of the address. */
  readonly showsAccess = input(false);

  /**
   * Names only the destination; the list adds the property's id before passing it on.
   */
  readonly opened = output<CardWay>();
  readonly favClick = output<void>();
  /**
   * Unlike the other two events it carries the id itself, so the list forwards it unchanged.
   */
  readonly ticked = output<InquiryTick>();

  protected readonly couple = inject(Couple);
  protected readonly coupling = inject(Store).selectSignal(CouplingSelectors.getCurrentCoupling);
  protected readonly status = CouplingStatus;
}

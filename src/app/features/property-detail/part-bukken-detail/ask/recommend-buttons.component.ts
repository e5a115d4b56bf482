/*
 * Offers two buttons that read from DetailRoom and act through ListingTaps, with no state between
 * them. The second is drawn only if the shop has an inquiry address, so it is absent until the
 * detail has loaded.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { FavAnimationDirective } from '@app/shared/ui/favourite/fav-animation.directive';
import { DetailRoom } from '../../page/detail-room.service';
import { ListingTaps } from '../../page/listing-taps.service';

/** What to do with a property that one likes so far: keep it, or ask about it. */
@Component({
  selector: 'recommend-buttons',
  imports: [FavAnimationDirective, IonIcon],
  template: `
    <button
      type="button"
      appFavAnimation="large"
      appFavAnimationClass="fav-recommend-button"
      [appFavAnimationState]="room.isFavourite()"
      [attr.aria-pressed]="room.isFavourite()"
      (click)="taps.toggleFavourite()"
    >
      <span class="circle"><ion-icon name="lumina" /></span>
      <span class="text">
        @if (room.isFavourite()) {
          <b>"ルミナ！"に入れました</b>
        } @else {
          この物件をあとで検討するなら<b>"ルミナ！"に入れる</b>
        }
      </span>
    </button>
    @if (room.detail()?.tenpo?.ryutsuToiawaseUrl) {
      <button type="button" class="ask" (click)="taps.inquireByMail()">
        <span class="circle"><ion-icon name="mail" /></span>
        <span class="text">
          この物件の気になること、内見希望を<br /><b>問い合わせる（無料）</b>
        </span>
      </button>
    }
  `,
  styleUrl: './recommend-buttons.component.css',
  changeDetection: ChangeDetectionStrategy.Eager,
  host: { class: 'section' },
})
export class RecommendButtonsComponent {
  /**
   * isFavourite() feeds the animation, aria-pressed and the wording alike, so the three cannot
   * disagree.
   */
  protected readonly room = inject(DetailRoom);
  /**
   * A tap only asks for the change. The button looks different once the room itself reports the
   * new state.
   */
  protected readonly taps = inject(ListingTaps);
}

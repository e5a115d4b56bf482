/*
 * Backs the closing section of the page, handing its template the room, the taps, the tabs and the
 * couple. It keeps no state of its own, so what is shown follows those services. Its two methods
 * each pass the address of a help page to showHelp().
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { ExternalLinkConstants } from '@app/core/constants/external-links';
import { Couple } from '@app/features/rooms/couple.service';
import { FavAnimationDirective } from '@app/shared/ui/favourite/fav-animation.directive';
import { createMissTakeUrl } from '../../create-miss-take-url';
import { DetailRoom } from '../../page/detail-room.service';
import { DetailTabs } from '../../page/detail-tabs.service';
import { ListingTaps } from '../../page/listing-taps.service';

/** For whoever has read everything. */
@Component({
  selector: 'last-buttons',
  imports: [FavAnimationDirective, IonButton, IonIcon],
  templateUrl: './last-buttons.component.html',
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: var(--space-m);
      padding-block: var(--space-xl) 35px;
      background: var(--color-sunken);
    }

    .guide {
      align-self: flex-end;
    }

    .note button {
      min-height: 32px;
      padding: 0 2px;
      color: var(--color-brand-text);
      text-decoration: underline;
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
  host: { class: 'section' },
})
export class LastButtonsComponent {
  /**
   * These four are protected and not private, because a template cannot read private members.
   */
  protected readonly room = inject(DetailRoom);
  protected readonly taps = inject(ListingTaps);
  protected readonly tabs = inject(DetailTabs);
  protected readonly couple = inject(Couple);

  /**
   * The same page for every property, so the address is a constant.
   */
  protected explainListing(): void {
    showHelp(ExternalLinkConstants.HowToReadInformation.url);
  }

  /**
   * The address depends on the property, so it is made from bukkenNo at the moment of the tap.
   */
  protected reportMistake(): void {
    showHelp(createMissTakeUrl(this.room.bukkenNo));
  }
}

/*
 * Shows the cards together with a table that compares the room in front with the conditions of the
 * plan, for the user or for the partner. The room comes from the shared deck and the side from
 * switching; the comparison is worked out from both at each reading, so a swipe needs no update
 * here.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import type { ConditionComparison } from '@app/core/model/rooms';
import { CommonModalsService } from '@app/features/help/common-modals.service';
import { ComparisonTableComponent } from '@app/features/rooms/comparison/comparison-table.component';
import { Couple } from '@app/features/rooms/couple.service';
import { RoomCardsComponent } from './room-cards.component';
import { RoomListPart } from './room-list-part';

/** The display "合致度表示": what the room in front makes of each condition of the plan. */
@Component({
  selector: 'part-degree-roomlist',
  imports: [ComparisonTableComponent, IonIcon, RoomCardsComponent],
  templateUrl: './degree-roomlist.component.html',
  styleUrls: ['./room-list-part.css', './degree-roomlist.component.css'],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PartDegreeRoomlistComponent extends RoomListPart {
  protected readonly couple = inject(Couple);
  protected readonly modals = inject(CommonModalsService);

  /** Whose conditions are shown. */
  protected switching: 'self' | 'partner' = 'self';

  /**
   * Undefined while no room is in front, or when the room has no comparison for the chosen side.
   */
  protected get comparison(): ConditionComparison | undefined {
    const room = this.deck.roomInFront;
    return this.switching === 'self' ? room?.comparison : room?.partnerComparison;
  }

  /** Without a partner there is only the user's side. */
  switchChange(side: 0 | 1): void {
    // Both must hold, a partner and a mode for two; otherwise the call changes nothing, not even
    // for side 0.
    if (this.couple.hasPartner() && this.couple.isForTwo()) {
      this.switching = side === 0 ? 'self' : 'partner';
    }
  }
}

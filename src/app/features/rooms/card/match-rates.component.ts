import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { CommonModalsService } from '@app/features/help/common-modals.service';
import { Couple } from '../couple.service';
import type { RoomSummary } from '../room-summary';

/** How well a room matches the user's plan and, in modes for two, the partner's. */
@Component({
  selector: 'match-rates',
  imports: [IonIcon],
  templateUrl: './match-rates.component.html',
  styleUrl: './match-rates.component.css',
  changeDetection: ChangeDetectionStrategy.Eager,
  host: { '[class.for-two]': 'couple.isForTwo()' },
})
export class MatchRatesComponent {
  protected readonly couple = inject(Couple);
  protected readonly modals = inject(CommonModalsService);

  readonly room = input.required<Pick<RoomSummary, 'rate' | 'partnerRate'>>();
  /** What stands for a rate that is missing or 0. */
  readonly missing = input('--');
}

import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { IonIcon } from '@ionic/angular';
import '../icons';

type Rate = number | string | null | undefined;

/** How well a room matches the user's plan and, in modes for two, the partner's. */
@Component({
  selector: 'match-rates',
  imports: [IonIcon],
  templateUrl: './match-rates.component.html',
  styleUrl: './match-rates.component.css',
  changeDetection: ChangeDetectionStrategy.Eager,
  host: { '[class.for-two]': 'isCouplingEnabled' },
})
export class MatchRatesComponent {
  @Input() own: Rate;
  @Input() partner: Rate;
  @Input() isCouplingEnabled = false;
  @Input() ownName = '';
  @Input() partnerName = '';
  /** What stands for a rate that is missing or 0. */
  @Input() missing = '--';
  /** The title was tapped. */
  @Output() readonly help = new EventEmitter<void>();
}

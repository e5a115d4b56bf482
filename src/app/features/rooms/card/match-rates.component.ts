import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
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
  host: { '[class.for-two]': 'isCouplingEnabled()' },
})
export class MatchRatesComponent {
  readonly own = input<Rate>();
  readonly partner = input<Rate>();
  readonly isCouplingEnabled = input(false);
  readonly ownName = input('');
  readonly partnerName = input('');
  /** What stands for a rate that is missing or 0. */
  readonly missing = input('--');
  /** The title was tapped. */
  readonly help = output<void>();
}

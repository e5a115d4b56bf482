import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { LifeSimulationItems } from '../life-simulation/life-simulation-items';
import type { BudgetResult } from './budget-results';
import { DoughnutComponent, type Segment } from './doughnut.component';
import { ViewPricePipe } from './view-price.pipe';

/** What came out for the income or the spending: the total, its parts as a ring and as a list. */
@Component({
  selector: 'app-budget-result',
  imports: [DoughnutComponent, ViewPricePipe],
  templateUrl: './budget-result.component.html',
  styleUrl: './budget-result.component.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class BudgetResultComponent {
  readonly result = input.required<BudgetResult>();
  readonly items = input.required<LifeSimulationItems>();
  /** Nothing before the first calculation. */
  readonly segments = input<readonly Segment[]>();
}

/*
 * Shows the area, the price range and the number of preferences of a plan inside one button. The
 * component handles no click itself: the native event bubbles up to its element, where a parent
 * can listen. Prices are divided by 10,000 before the pipe words them, so 80,000 reaches it as 8,
 * and a missing price reaches it as 0.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { PlanConditionConstants } from '@app/core/constants/plan-condition';
import type { SearchPlan } from '@app/core/model/search-plan';
import { AreaNameBySearchPipe } from '@app/features/plan/pipes/area-name-by-search.pipe';
import { PriceNameChangePipe } from '@app/features/plan/pipes/price-name-change.pipe';
import { MarkupDirective } from '@app/shared/ui/parts/markup.directive';

/** What the plan looks for, in three lines. */
@Component({
  selector: 'plan-summary',
  imports: [AreaNameBySearchPipe, IonIcon, MarkupDirective, PriceNameChangePipe],
  template: `
    <button type="button">
      <span class="line">
        <ion-icon name="location" />
        <span [appMarkup]="(plan() | areaNameBySearch: 'bukken-list') || '－'"></span>
      </span>
      <span class="line">
        <ion-icon name="yen" />
        {{ (plan().priceFrom ?? 0) / 10000 | priceNameChange: 'min' }}〜{{
          (plan().priceTo ?? 0) / 10000 | priceNameChange: 'max'
        }}
      </span>
      <span class="line">
        <ion-icon name="clip" />
        必要：{{ count(need) }}項目、できれば：{{ count(possible) }}項目
      </span>
      <ion-icon class="more" name="chevron-forward" />
    </button>
  `,
  styleUrl: './plan-summary.component.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PlanSummaryComponent {
  readonly plan = input.required<SearchPlan>();

  /**
   * Both levels are compared strictly with `SELECTED`, so they have to be of the same type as it.
   */
  protected readonly need = PlanConditionConstants.need;
  protected readonly possible = PlanConditionConstants.possible;

  /** The preferences that the plan holds at a level. */
  protected count(level: number): number {
    // Only the second part of `joken` is counted. With levels 1, 2 and 1 in it, `count(1)` gives
    // 2. A plan without `joken` gives 0, but one that has it must have the second part too.
    return this.plan().joken?.[1].filter(({ SELECTED }) => SELECTED === level).length ?? 0;
  }
}

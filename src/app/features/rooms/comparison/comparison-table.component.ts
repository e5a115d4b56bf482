import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { KodawariCodes, PlanConditionConstants } from '@app/core/constants/plan-condition';
import type { ConditionComparison } from '@app/core/model/rooms';
import { comparisonTiles } from './comparison-tiles';

const { needExist, needNon, possibleExist, possibleNon } = PlanConditionConstants.comparisonRollNo;

/** How a tile looks for each result. A condition that the plan doesn't hold has no mark. */
const marks: Readonly<Record<number, { state: string; icon: string; name: string }>> = {
  [needExist]: { state: 'matched', icon: 'circle', name: '〇' },
  [needNon]: { state: 'not-matched', icon: 'times', name: '×' },
  [possibleExist]: { state: 'either-matched', icon: 'circle', name: '〇' },
  [possibleNon]: { state: 'either-not-matched', icon: 'triangle', name: '△' },
};

/** What a room makes of each condition of a plan, one tile for each. */
@Component({
  selector: 'comparison-table',
  template: `
    @for (tile of tiles; track tile.code) {
      @let mark = marks[resultOf(tile.code)];
      <li
        class="plan-condition-item {{ mark && 'plan-condition-item--' + mark.state }}"
        [class.plan-condition-item--small]="tile.isSmall"
      >
        @if (mark) {
          <i class="mark mark--{{ mark.icon }}" role="img" [attr.aria-label]="mark.name"></i>
        }
        @for (line of tile.label; track line) {
          <span>{{ line }}</span>
        }
      </li>
    }
  `,
  styleUrl: './comparison-table.component.css',
  changeDetection: ChangeDetectionStrategy.Eager,
  host: { role: 'list' },
})
export class ComparisonTableComponent {
  readonly comparison = input.required<ConditionComparison>();

  protected readonly tiles = comparisonTiles;
  protected readonly marks = marks;

  protected resultOf(code: string): number {
    const result = this.comparison()[code]?.comparisonResult ?? 0;
    // A plan asks for one of two distances to a supermarket, and both share a tile.
    return code === KodawariCodes.SUPERMARK_400 && !result
      ? this.resultOf(KodawariCodes.SUPERMARK_800)
      : result;
  }
}

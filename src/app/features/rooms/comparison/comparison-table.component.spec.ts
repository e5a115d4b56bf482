/*
 * Renders the comparison table with given results and reads back the tiles that carry a mark, each
 * as its label followed by the mark's accessible name. The names come in the order of the tiles,
 * not of the results.
 */
import { TestBed } from '@angular/core/testing';
import type { ComparisonResult, ConditionComparison } from '@app/core/model/rooms';
import { ComparisonTableComponent } from './comparison-table.component';

const marked = (results: Record<string, ComparisonResult>) => {
  const comparison: ConditionComparison = Object.fromEntries(
    Object.entries(results).map(([cd, comparisonResult]) => [cd, { cd, comparisonResult }]),
  );
  const fixture = TestBed.createComponent(ComparisonTableComponent);
  fixture.componentRef.setInput('comparison', comparison);
  fixture.detectChanges();
  const tiles = [...fixture.nativeElement.querySelectorAll('li')] as HTMLElement[];
  // Six basic conditions and the preferences, whether marked or not.
  expect(tiles).toHaveLength(30);
  return tiles
    .filter((tile) => tile.querySelector('[role=img]'))
    .map(
      (tile) =>
        tile.textContent.replace(/\s/g, '') +
        tile.querySelector('[role=img]')!.getAttribute('aria-label'),
    );
};

// Result 0 leaves a tile unmarked, except that O39 at 0 gives way to O41: its 4 shows as △.
it.each<[Record<string, ComparisonResult>, string[]]>([
  [
    { MADORI: 1, MENSEKI: 2, B01: 3, S01: 4, O40: 0 },
    ['間取り〇', '部屋の広さ×', 'バス・トイレ別〇', 'オートロック△'],
  ],
  [{ O39: 0, O41: 4 }, ['スーパーからの近さ△']],
  [{ O39: 1, O41: 4 }, ['スーパーからの近さ〇']],
  [{}, []],
])('marks the conditions that the plan holds: %j', (results, expected) => {
  expect(marked(results)).toEqual(expected);
});

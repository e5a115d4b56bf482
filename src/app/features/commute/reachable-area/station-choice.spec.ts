/*
 * Checks how `StationChoice` groups, limits and ticks stations, with lines built from short codes.
 * A code that appears in two lines stands for one place with a record on each.
 */
import type { ReachableLine } from '@app/core/model/commute';
import { StationChoice } from './station-choice';

/**
 * Station b on line L gets the code `Lb`, on line M `Mb`; only `VALKEN_CD` is the same.
 */
const line = (CODE: string, ...stations: string[]) =>
  ({
    CODE,
    EKI: stations.map((VALKEN_CD) => ({ VALKEN_CD, CODE: CODE + VALKEN_CD, NAME: VALKEN_CD })),
  }) as ReachableLine;
const numbers = (from: number, to: number) =>
  Array.from({ length: to - from + 1 }, (_, index) => `${from + index}`);

const open = (...lines: ReachableLine[]) => {
  const choice = new StationChoice();
  choice.open(lines);
  return choice;
};
const selected = (choice: StationChoice) => choice.selected().map(([{ VALKEN_CD }]) => VALKEN_CD);

it('ticks a station on all its lines, and counts it once', () => {
  const choice = open(line('L', 'a', 'b'), line('M', 'b', 'c'));
  choice.tick(['b'], true);
  expect(selected(choice)).toEqual(['b']);
  expect(choice.lines().map(({ SELECTED, CHECKED }) => [SELECTED, CHECKED])).toEqual([
    [true, false],
    [true, false],
  ]);
  choice.tick(['a', 'b'], true);
  expect(choice.lines()[0].CHECKED).toBe(true);
});

it('takes fifty stations and not one more, neither singly nor by the line', () => {
  // Station 48 is on both L and M, so ticking all of M later adds two places and makes exactly 50.
  const choice = open(line('L', ...numbers(1, 48)), line('M', ...numbers(48, 50)), line('N', 'x'));
  expect(choice.tick(numbers(1, 48), true)).toBe(true);
  // 48 and three more would be 51, so none of the three is ticked.
  expect(choice.tick(['49', '50', 'x'], true)).toBe(false);
  expect(choice.selected()).toHaveLength(48);
  expect(choice.tick(numbers(48, 50), true)).toBe(true);
  expect(choice.tick(['x'], true)).toBe(false);
  expect(choice.tick(['1'], false)).toBe(true);
});

it('begins with the nearest stations, or with those of the plan that are still in reach', () => {
  const choice = open(line('L', 'c', 'a', 'b', 'd'));
  choice.limit(({ VALKEN_CD }) => VALKEN_CD !== 'a');
  // The character code serves as distance: with a closed, b (98) and c (99) are nearest. The
  // result keeps the order of opening, so c comes first.
  choice.selectNearest(2, ({ VALKEN_CD }) => VALKEN_CD.charCodeAt(0));
  expect(selected(choice)).toEqual(['c', 'b']);
  // Station a is out of reach. For d the `valkenCd` decides, and `Lc` is ignored.
  choice.selectSaved([{ valkenCd: 'a' }, { valkenCd: 'd', ekiCd: 'Lc' }] as never);
  expect(selected(choice)).toEqual(['d']);
  choice.selectSaved([{ valkenCd: null, ekiCd: 'Lb' }] as never);
  expect(selected(choice)).toEqual(['b']);
});

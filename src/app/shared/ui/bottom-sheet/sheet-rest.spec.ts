/*
 * Runs restAfterRelease over tables of drags, first with three rests, then with two. A row holds
 * the state the drag began in, the visible height at release, the pull and the expected rest. The
 * rows sit close to the midpoints and to the speeds 0.02 and 2.5, where the outcome tips over.
 */
import { restAfterRelease, type SheetState } from './sheet-rest';

// The midpoints lie at 277 and 600, of the outer two at 477.
const heights = { full: 800, half: 400, quarter: 155 };
const rest = { up: false, down: false, speed: 0 };
const up = (speed: number) => ({ up: true, down: false, speed });
const down = (speed: number) => ({ up: false, down: true, speed });

// A midpoint itself counts as having left the starting state: at 277 a sheet from quarter goes up
// to half, while one from half goes down to quarter.
it.each<[SheetState, number, typeof rest, SheetState]>([
  ['quarter', 200, up(2.6), 'full'],
  ['quarter', 200, up(2.5), 'half'],
  ['quarter', 200, up(0.02), 'quarter'],
  ['quarter', 277, rest, 'half'],
  ['quarter', 600, rest, 'full'],
  ['half', 450, up(0.03), 'full'],
  ['half', 450, down(3), 'half'],
  ['half', 600, rest, 'full'],
  ['half', 350, down(0.03), 'quarter'],
  ['half', 350, up(3), 'half'],
  ['half', 277, rest, 'quarter'],
  ['full', 700, down(2.6), 'quarter'],
  ['full', 700, down(2.5), 'half'],
  ['full', 700, rest, 'full'],
  ['full', 600, rest, 'half'],
  ['full', 278, up(3), 'half'],
  ['full', 277, up(3), 'quarter'],
])('from %s, let go at %i px with %o, the sheet rests at %s', (from, height, pull, state) => {
  expect(restAfterRelease(from, { height, ...pull }, heights, false)).toBe(state);
});

// Half is no rest here, so its lookup gives undefined and the sheet stays put.
it.each<[SheetState, number, typeof rest, SheetState | undefined]>([
  ['quarter', 476, rest, 'quarter'],
  ['quarter', 477, rest, 'full'],
  ['quarter', 200, up(0.03), 'full'],
  ['full', 478, rest, 'full'],
  ['full', 477, rest, 'quarter'],
  ['full', 700, down(0.03), 'quarter'],
  ['half', 500, up(3), undefined],
])('with two rests, from %s at %i px with %o: %s', (from, height, pull, state) => {
  expect(restAfterRelease(from, { height, ...pull }, heights, true)).toBe(state);
});

/*
 * Checks where the other wheel is sent. Positions 3 and 1 hold 3 and 2.5, which is out of order,
 * so the second wheel follows to position 3, its 3.5.
 */
import { positionInOrder } from './picker-order';

const wheel = (...values: number[]) => values.map((value) => ({ name: '', value }));
const wheels = [wheel(0, 2, 2.5, 3), wheel(2, 2.5, 3, 3.5)];

it.each([
  { positions: [3, 1], turned: 0, moves: 3 },
  { positions: [1, 1], turned: 0, moves: null },
  { positions: [2, 0], turned: 1, moves: 0 },
  { positions: [2, 3], turned: 1, moves: null },
] as const)(
  'wheel $turned at $positions takes the other to $moves',
  ({ positions, turned, moves }) => {
    expect(positionInOrder(wheels, positions, turned)).toBe(moves);
  },
);

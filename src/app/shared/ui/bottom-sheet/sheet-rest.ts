export type SheetState = 'full' | 'half' | 'quarter';

/** How much of the sheet is visible at rest, in px. */
export type SheetHeights = Readonly<Record<SheetState, number>>;

/** How the finger left the sheet. */
export interface SheetRelease {
  height: number;
  /** Whether the whole drag, or its end, went this way; both can be true. */
  up: boolean;
  down: boolean;
  /** Pixels per millisecond, never negative. */
  speed: number;
}

const weakPull = 0.02;
const strongPull = 2.5;

/** Halfway between two rests, from the lower one on. */
const midpoint = (lower: number, upper: number) => lower + Math.floor((upper - lower) / 2);

/**
 * Where a released sheet comes to rest. Within its own reach a pull decides, beyond it the nearest
 * rest. Undefined leaves it where it is.
 */
export function restAfterRelease(
  from: SheetState,
  { height, up, down, speed }: SheetRelease,
  heights: SheetHeights,
  onlyTwoState: boolean,
): SheetState | undefined {
  const isPulledUp = up && speed > weakPull;
  const isPulledDown = down && speed > weakPull;

  if (onlyTwoState) {
    const middle = midpoint(heights.quarter, heights.full);
    const rests: Partial<Record<SheetState, SheetState>> = {
      quarter: height >= middle || isPulledUp ? 'full' : 'quarter',
      full: height <= middle || isPulledDown ? 'quarter' : 'full',
    };
    return rests[from];
  }

  const lower = midpoint(heights.quarter, heights.half);
  const upper = midpoint(heights.half, heights.full);
  switch (from) {
    case 'quarter':
      if (height >= lower) return height < upper ? 'half' : 'full';
      if (isPulledUp) return speed > strongPull ? 'full' : 'half';
      return 'quarter';
    case 'half':
      if (height >= upper || (height > heights.half && isPulledUp)) return 'full';
      if (height <= lower || (height <= heights.half && isPulledDown)) return 'quarter';
      return 'half';
    case 'full':
      if (height <= upper) return height > lower ? 'half' : 'quarter';
      if (isPulledDown) return speed > strongPull ? 'quarter' : 'half';
      return 'full';
  }
}

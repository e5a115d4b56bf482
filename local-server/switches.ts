/** How a service may be told to go wrong; "lost" does what it was asked, but its answer is a failure. */
export type Failure = 'http500' | 'error' | 'empty' | 'garbled' | 'lost';

export interface Fault {
  service: string;
  fail?: Failure;
  /** Milliseconds that the answer is held back. */
  delay?: number;
  /** How many more calls it meets. */
  left: number;
}

/** Everything that tests set to make the server misbehave; `reset` replaces it by a new record. */
export interface Switches {
  faults: Fault[];
  /** How many more requests of a kind are refused. */
  refusals: { favourite: number; plan: number };
  /** What the version file names; null stands for a file without the Android element. */
  version: { min: string; recommend: string } | null;
  /** Whether signatures are checked. */
  signature: boolean;
  /** Until this moment the server answers as if it were down, but forgets nothing. */
  awayUntil: number;
}

export const newSwitches = (): Switches => ({
  faults: [],
  refusals: { favourite: 0, plan: 0 },
  version: { min: '1.0.0', recommend: '1.0.0' },
  signature: true,
  awayUntil: 0,
});

/** Takes the faults that the next call of a service meets: at most one failure and one delay. */
export const takeFault = (
  switches: Switches,
  service: string,
): { fail?: Failure; delay?: number } => {
  const met = { fail: undefined, delay: undefined } as { fail?: Failure; delay?: number };
  for (const fault of switches.faults.filter((each) => each.service === service && each.left > 0)) {
    if ((fault.fail && met.fail) || (fault.delay && met.delay)) continue;
    fault.left -= 1;
    met.fail ??= fault.fail;
    met.delay ??= fault.delay;
  }
  return met;
};

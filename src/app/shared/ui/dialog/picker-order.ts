export interface PickerRow {
  /** Markup. */
  name: string;
  /** Only compares the two wheels. */
  value: number;
}

/**
 * Where the other of two wheels must go when one was turned to a value that breaks their order, or
 * null. The second list is the first one shifted by a step, so the same position is in order again.
 */
export function positionInOrder(
  wheels: readonly (readonly PickerRow[])[],
  positions: readonly number[],
  turned: 0 | 1,
): number | null {
  const [from, to] = wheels.map((rows, wheel) => rows[positions[wheel]].value);
  return from >= to ? positions[turned] : null;
}

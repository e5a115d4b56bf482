/**
 * Whether two values hold the same. Functions and instances, such as a carousel, are the same only
 * when they are one; so records with callbacks made on the spot always differ.
 */
export function deepEqual(first: unknown, second: unknown): boolean {
  if (first === second) {
    return true;
  }
  if (!isRecord(first) || !isRecord(second)) {
    return false;
  }
  const keys = Object.keys(first);
  return (
    keys.length === Object.keys(second).length &&
    keys.every((key) => deepEqual(first[key], second[key]))
  );
}

const isRecord = (value: unknown): value is Record<string, unknown> =>
  Array.isArray(value) || (!!value && Object.getPrototypeOf(value) === Object.prototype);

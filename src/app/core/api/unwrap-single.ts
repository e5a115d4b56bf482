/** The element of a list of one, which is how XML replies write a single value. */
export const unwrapSingle = (value: unknown): unknown =>
  Array.isArray(value) && value.length === 1 ? value[0] : value;

/** A copy of a reply's record in which every member is unwrapped. */
export const unwrapSingleValues = <T extends object | null | undefined>(record: T): T =>
  record &&
  (Object.fromEntries(
    Object.entries(record).map(([key, value]) => [key, unwrapSingle(value)]),
  ) as T);

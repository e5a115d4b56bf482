type Fields = Record<string, unknown>;

export const isRecord = (value: unknown): value is Fields =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** Empty when the value is no list. */
export const listOf = <Item>(value: unknown): Item[] => (Array.isArray(value) ? value : []);

/** The records in a list, without anything else that it may hold. */
export const recordsOf = <Item extends object>(value: unknown): Item[] =>
  listOf<Item>(value).filter(isRecord);

type Kind = 'list' | 'record' | 'value';
const kindOf = (value: unknown): Kind =>
  Array.isArray(value) ? 'list' : isRecord(value) ? 'record' : 'value';

/**
 * A stored record with all that `defaults` has, at any depth, because its readers go by its type. What
 * is missing or of another kind is as in the defaults; what they don't know stays, and so do lists.
 */
export const complete = <Form extends object>(stored: unknown, defaults: Form): Form => {
  if (!isRecord(stored)) return defaults;
  const known = Object.entries(defaults).map(([name, fresh]) => {
    const value = stored[name] ?? fresh;
    if (fresh === null) return [name, value];
    if (kindOf(value) !== kindOf(fresh)) return [name, fresh];
    return [name, isRecord(fresh) ? complete(value, fresh) : value];
  });
  return { ...stored, ...Object.fromEntries(known) };
};

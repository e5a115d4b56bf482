import { failure } from './selectors';

/**
 * Reads a value of a reply, which may be missing or of another kind. What comes out is always what its
 * type tells, so nobody who works with a reply has to expect anything else.
 */
export type Reader<Value> = (value: unknown) => Value;

const isThere = (value: unknown): boolean => value != null && value !== '';

/** XML has everything in lists, and other replies may put an only record into one. */
const only = (value: unknown): unknown => (Array.isArray(value) ? value[0] : value);

/** Empty when it is missing. */
export const text: Reader<string> = (value) => {
  const found = only(value);
  return found == null || typeof found === 'object' ? '' : String(found);
};

/** 0 when it is missing, or no number. */
export const number: Reader<number> = (value) => Number(text(value)) || 0;

/** A number that travels as text. */
export const digits: Reader<string> = (value) => String(number(value));

/** A reply's own count of its entries; a missing one is made up for by those that have come. */
export const countOf = (count: string, entries: readonly unknown[]): string =>
  Number(count) ? count : String(entries.length);

export const flag: Reader<boolean> = (value) => ['1', 'true'].includes(text(value));

/** Nothing when it is missing, where that tells more than an empty value. */
export const optional =
  <Value>(read: Reader<Value>): Reader<Value | undefined> =>
  (value) =>
    isThere(value) ? read(value) : undefined;

/** What a reply is about has to be there: without it the call fails, as after a refusal. */
export const required =
  <Value>(read: Reader<Value>): Reader<Value> =>
  (value) => {
    if (!isThere(value)) throw failure('', 'The reply lacks what it is about.');
    return read(value);
  };

/**
 * Empty when it is missing; an only entry may come without its list. Entries without a code are left
 * out, because nothing could tell them apart.
 */
export const list =
  <Item>(read: Reader<Item>, codeOf: (item: Item) => unknown = () => true): Reader<Item[]> =>
  (value) =>
    [value].flat().filter(isThere).map(read).filter(codeOf);

/** Has all its fields, also when it is missing itself. */
export const record = <Value extends object>(fields: {
  [Name in keyof Value]: Reader<Value[Name]>;
}): Reader<Value> => {
  const readers = Object.entries<Reader<unknown>>(fields);
  return (value) => {
    const source = Object(only(value)) as Record<string, unknown>;
    return Object.fromEntries(readers.map(([name, read]) => [name, read(source[name])])) as Value;
  };
};

/** In a list of its own, as some records from XML keep their values. */
export const alone =
  <Value>(read: Reader<Value>): Reader<Value[]> =>
  (value) => [read(value)];

/** The values of a record whose names nobody knows before. */
export const byName =
  <Value>(read: Reader<Value>): Reader<Record<string, Value>> =>
  (value) =>
    Object.fromEntries(
      Object.entries(Object(only(value)) as object).map(([name, each]) => [name, read(each)]),
    );

/** The same reader for several fields of a record. */
export const each = <Name extends string, Value>(
  names: readonly Name[],
  read: Reader<Value>,
): Record<Name, Reader<Value>> =>
  Object.fromEntries(names.map((name) => [name, read])) as Record<Name, Reader<Value>>;

export const texts = <Name extends string>(...names: readonly Name[]) => each(names, text);

/** Texts that keep the lists of their XML. */
export const aloneTexts = <Name extends string>(...names: readonly Name[]) =>
  each(names, alone(text));

/** Reads what lies under a name, or under several in turn, and has to be there. */
export const within = <Value>(names: readonly string[], read: Reader<Value>): Reader<Value> =>
  names.reduceRight<Reader<Value>>(
    (inner, name) => (value) =>
      required(inner)((Object(only(value)) as Record<string, unknown>)[name]),
    read,
  );

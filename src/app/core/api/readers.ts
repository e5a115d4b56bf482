import { failure } from './selectors';

/**
 * Reads a value of a reply, which may be missing or of another kind. What comes out is always what its
 * type tells, so nobody who works with a reply has to expect anything else.
 */
export type Reader<Value> = (value: unknown) => Value;

/** Besides their own form, lists may come as a record whose names are the places of the entries. */
const isList = (value: unknown): value is object =>
  typeof value === 'object' &&
  value !== null &&
  Object.keys(value).every((name) => /^\d+$/.test(name));

/** What is empty has many forms: no value, `false`, and texts, lists and records without content. */
const isThere = (value: unknown): boolean =>
  typeof value === 'object'
    ? Object.values(value ?? {}).some(isThere)
    : value !== undefined && value !== '' && value !== false;

/** XML has everything in lists, and other replies may put an only record into one. */
const only = (value: unknown): unknown => (isList(value) ? Object.values(value)[0] : value);

/** Empty when it is missing. */
export const text: Reader<string> = (value) => {
  const found = only(value);
  return found == null || found === false || typeof found === 'object' ? '' : String(found);
};

/** Empty for the number 0 too, where it says that there is nothing. */
export const textUnlessZero: Reader<string> = (value) => (value === 0 ? '' : text(value));

/** 0 when it is missing, or no number. */
export const number: Reader<number> = (value) => Number(text(value)) || 0;

/** A number that travels as text. */
export const digits: Reader<string> = (value) => String(number(value));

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
    const found = read(value);
    if (!isThere(found)) throw failure('', 'The reply lacks what it is about.');
    return found;
  };

/** All places of a list, empty ones too. An only entry may come without its list. */
export const placesOf = (value: unknown): unknown[] => {
  if (isList(value)) return Object.values(value);
  return isThere(value) ? [value] : [];
};

/** Entries without a code are left out, because nothing could tell them apart. */
export const list =
  <Item>(read: Reader<Item>, codeOf: (item: Item) => unknown = () => true): Reader<Item[]> =>
  (value) =>
    placesOf(value).filter(isThere).map(read).filter(codeOf);

/**
 * The list that a reply is about. An empty one is an answer, but when entries have come and none can be
 * read, the call fails.
 */
export const answer =
  <Item>(read: Reader<Item[]>): Reader<Item[]> =>
  (value) => {
    const entries = read(value);
    if (!entries.length && isThere(value)) throw failure('', 'No entry of the reply can be read.');
    return entries;
  };

/**
 * A reply's own count of what it is about; a missing one is made up for by the entries that have come.
 * The call fails when they are counted and don't come, unless none is due, as behind the last one.
 */
export const countOf = (count: string, entries: readonly unknown[], isDue = true): string => {
  if (!Number(count)) return String(entries.length);
  if (isDue && !entries.length) throw failure('', 'The reply lacks the entries that it counts.');
  return count;
};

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

/** The values of a record whose names nobody knows before, without empty ones. */
export const byName =
  <Value>(read: Reader<Value>): Reader<Record<string, Value>> =>
  (value) =>
    Object.fromEntries(
      Object.entries(Object(only(value)) as object)
        .filter(([, each]) => isThere(each))
        .map(([name, each]) => [name, read(each)]),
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

/** Reads what lies under a name, or under several in turn. */
export const within =
  <Value>(names: readonly string[], read: Reader<Value>): Reader<Value> =>
  (value) =>
    read(
      names.reduce((inner, name) => (Object(only(inner)) as Record<string, unknown>)[name], value),
    );

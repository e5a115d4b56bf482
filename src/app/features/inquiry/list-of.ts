/** Replies write a list of one as the entry itself. */
export const listOf = <Entry>(value: Entry | Entry[] | null | undefined): Entry[] =>
  value == null ? [] : Array.isArray(value) ? value : [value];

type Text = string | null | undefined;

/** A row of a table of facts. */
export interface Fact<Source> {
  /** A line each; wide screens need only one. */
  label: readonly string[];
  /** Several texts have a line each. */
  value: (source: Source) => Text | readonly string[];
  isMarkup?: boolean;
  /** Left out when there is nothing to tell. */
  isOptional?: boolean;
  /** Marks that follow the value. */
  tags?: (source: Source) => readonly { text: string; look?: 'chip--new' }[];
  /** Explains the term, in markup. */
  help?: { title: string; content: string };
}

/** Line ends of agents' texts, whose systems write them in all three ways, as markup. */
export const breakLines = (text: Text): Text => text?.replace(/\r\n|\n|\r/g, '<br>');

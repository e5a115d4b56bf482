/** A value of local storage with the version of its form. */
export interface StoredRecord<Data = unknown> {
  version?: string;
  data: Data | null;
}

/** What didn't fit into local storage. It holds until the app is closed. */
const unsaved = new Map<string, string>();

export const readText = (key: string): string | null =>
  unsaved.get(key) ?? localStorage.getItem(key);

/** Whether the text will survive the app; else local storage is full. */
export const writeText = (key: string, text: string): boolean => {
  try {
    localStorage.setItem(key, text);
    unsaved.delete(key);
    return true;
  } catch {
    unsaved.set(key, text);
    return false;
  }
};

export const deleteTexts = (): void => {
  localStorage.clear();
  unsaved.clear();
};

/** The text kept under a key: the data is JSON inside JSON, as every version of the app wrote it. */
export const writeRecord = (version: string, data: unknown): string =>
  JSON.stringify({ version, data: JSON.stringify(data) });

/** Damaged text, and text that no version of the app wrote, count as absent. */
export const readRecord = <Data>(text: string | null): StoredRecord<Data> => {
  if (text === null) return { data: null };
  try {
    const { version, data } = JSON.parse(text);
    return { version, data: JSON.parse(data) };
  } catch {
    return { data: null };
  }
};

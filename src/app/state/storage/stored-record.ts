import { CommonConstants } from '@app/core/constants/common';
import { isRecord } from './stored-form';

/** A value of local storage with the version of its form. */
export interface StoredRecord<Data = unknown> {
  version?: string;
  data: Data | null;
}

/** What didn't fit into local storage. It holds until the app is closed. */
const unsaved = new Map<string, string>();

export const readText = (key: string): string | null =>
  unsaved.get(key) ?? localStorage.getItem(key);

/**
 * Whether the text will survive the app; else local storage is full. A record of which something
 * can't be read stays until there is room for its copy.
 */
export const writeText = (key: string, text: string): boolean => {
  const copies = [...unsaved].filter(([name]) => name.startsWith(`${key}.unread`));
  try {
    for (const [name, copy] of copies) {
      localStorage.setItem(name, copy);
      unsaved.delete(name);
    }
    localStorage.setItem(key, text);
    unsaved.delete(key);
    return true;
  } catch {
    unsaved.set(key, text);
    return false;
  }
};

export const deleteText = (key: string): void => {
  localStorage.removeItem(key);
  unsaved.delete(key);
};

export const deleteTexts = (): void => {
  localStorage.clear();
  unsaved.clear();
};

/** The text kept under a key: the data is JSON inside JSON, as every version of the app wrote it. */
export const writeRecord = (version: string, data: unknown): string =>
  JSON.stringify({ version, data: JSON.stringify(data) });

const keys = CommonConstants.LocalStragekey;
/** What the app writes as records, and whether such a value is one. Other keys may hold any text. */
const formOf: Readonly<Record<string, (data: unknown) => boolean>> = {
  [keys.User]: isRecord,
  [keys.Flag]: isRecord,
  [keys.STUDENT_SEARCH]: Array.isArray,
  [keys.SOCIETY_SEARCH]: Array.isArray,
  [keys.COUPLE_SEARCH]: Array.isArray,
  [keys.InquiryList]: Array.isArray,
  // Once there was only one of these.
  [keys.InquiryDraft]: (data) => isRecord(data) || Array.isArray(data),
  [keys.UnansweredInquiry]: (data) => isRecord(data) || Array.isArray(data),
  [keys.OutgoingTalk]: Array.isArray,
  [keys.TalkDrafts]: Array.isArray,
  [keys.OpenInvitations]: isRecord,
  [keys.reproinfo]: isRecord,
  [keys.contents]: isRecord,
  [keys.campaignInfo]: Array.isArray,
};
export const recordKeys = Object.keys(formOf);

/** Damaged text, and data that no version of the app wrote under this key, count as absent. */
export const parseRecord = <Data>(
  key: string,
  record: string | null | undefined,
): StoredRecord<Data> => {
  try {
    const { version, data: text } = JSON.parse(record ?? '');
    const data = JSON.parse(text);
    return { version, data: (formOf[key]?.(data) ?? true) ? data : null };
  } catch {
    return { data: null };
  }
};

export const readRecord = <Data>(key: string): StoredRecord<Data> =>
  parseRecord(key, readText(key));

/** Whether there is a record that can't be read. */
export const isDamaged = (key: string): boolean =>
  key in formOf && readText(key) !== null && readRecord(key).data === null;

/**
 * Copies a record that can't be read, or not as a whole, to a key of its own: the next save takes its
 * place, and a later version of the app may know better.
 */
export const keepUnread = (key: string): void => {
  const text = readText(key);
  const copies = Object.keys(localStorage).filter((name) => name.startsWith(`${key}.unread`));
  if (!text || copies.some((name) => readText(name) === text)) return;
  writeText(`${key}.unread${copies.length + 1}`, text);
};

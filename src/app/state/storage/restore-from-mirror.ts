import { CommonConstants } from '@app/core/constants/common';
import { answerInTime } from '@app/core/device/answer-in-time';
import type { Sqlite, SqliteRow } from '@app/core/device/sqlite';
import type { Environment } from '@app/core/environment';
import type { UserRecord } from '@app/core/model/user';
import {
  deleteText,
  isDamaged,
  keepUnread,
  parseRecord,
  readText,
  recordKeys,
  writeText,
} from './stored-record';

const userKey = CommonConstants.LocalStragekey.User;
const uuidIn = (text: string | null | undefined) =>
  parseRecord<UserRecord>(userKey, text).data?.UUID;

/** Whether the phone has purged local storage, or something in it can't be read any more. */
export const needsMirror = (): boolean => !uuidIn(readText(userKey)) || recordKeys.some(isDamaged);

/**
 * Stands in local storage from a loss until the mirror has been read, over several starts if need be:
 * what the app saves meanwhile makes a purge look like nothing had happened. It names the user whom the
 * loss has spared, if any.
 */
const lossMark = 'unreadMirror';
export const hasLoss = (): boolean => readText(lossMark) !== null;
export const markLoss = (): void => {
  if (!hasLoss()) writeText(lossMark, uuidIn(readText(userKey)) ?? '');
};

/**
 * Puts back what local storage has lost, and returns its keys. Only keys that are absent, empty or
 * damaged are filled, unless the app has taken the user for a new one: then the known one returns.
 * What an earlier user has left in the mirror is nothing to put back.
 */
export const putBack = (rows: readonly SqliteRow[]): string[] => {
  const here = uuidIn(readText(userKey));
  const known = uuidIn(rows.find(({ key }) => key === userKey)?.['value']);
  const isOther = !!here && !!known && here !== known;
  const isReplaced = isOther && here !== (readText(lossMark) ?? here);
  const restored = rows.filter(({ key, value }) => {
    if (isOther && !isReplaced) return false;
    const text = readText(key);
    if (text === value || !(isReplaced || !text || isDamaged(key))) return false;
    if (isReplaced) keepUnread(key);
    return writeText(key, value);
  });
  deleteText(lossMark);
  return restored.map(({ key }) => key);
};

/**
 * Reads the mirror before the start. A broken one is no reason not to start, so this never fails; one
 * that is only slow gets its turn later, before anything is written there.
 */
export const restoreFromMirror = async (
  sqlite: Sqlite,
  { options, queries }: Environment['sqlite'],
): Promise<void> => {
  const read = async () => {
    const database = await sqlite.open(options);
    await database.transaction(queries.create);
    return database.select(queries.selectAll);
  };
  try {
    putBack(await answerInTime(read()));
  } catch (error) {
    markLoss();
    console.error('Local storage could not be restored.', error);
  }
};

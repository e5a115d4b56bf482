import { CommonConstants } from '@app/core/constants/common';
import { answerInTime } from '@app/core/device/answer-in-time';
import type { Sqlite } from '@app/core/device/sqlite';
import type { Environment } from '@app/core/environment';
import type { UserRecord } from '@app/core/model/user';
import { isDamaged, readRecord, readText, recordKeys, writeText } from './stored-record';

/** Whether the phone has purged local storage, or something in it can't be read any more. */
export const needsMirror = (): boolean =>
  !readRecord<UserRecord>(CommonConstants.LocalStragekey.User).data?.UUID ||
  recordKeys.some(isDamaged);

/**
 * Puts back what local storage has lost. Only keys that are absent, empty or damaged are filled. A
 * broken mirror is no reason not to start, so this never fails.
 */
export const restoreFromMirror = async (
  sqlite: Sqlite,
  { options, queries }: Environment['sqlite'],
): Promise<void> => {
  try {
    const database = await answerInTime(sqlite.open(options));
    await answerInTime(database.transaction(queries.create));
    for (const { key, value } of await answerInTime(database.select(queries.selectAll))) {
      if (!readText(key) || isDamaged(key)) writeText(key, value);
    }
  } catch (error) {
    console.error('Local storage could not be restored.', error);
  }
};

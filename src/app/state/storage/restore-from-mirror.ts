import type { Sqlite } from '@app/core/device/sqlite';
import type { Environment } from '@app/core/environment';

/**
 * Puts back what the phone has purged from local storage. Only keys that are absent or empty are
 * filled. A broken mirror is no reason not to start, so this never fails.
 */
export const restoreFromMirror = async (
  sqlite: Sqlite,
  { options, queries }: Environment['sqlite'],
): Promise<void> => {
  try {
    const database = await sqlite.open(options);
    await database.transaction(queries.create);
    for (const { key, value } of await database.select(queries.selectAll)) {
      if (!localStorage.getItem(key)) localStorage.setItem(key, value);
    }
  } catch (error) {
    console.error('Local storage could not be restored.', error);
  }
};

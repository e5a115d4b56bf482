/*
 * Lets code written for SQLite keep its key-value table in a browser. Opening a database yields a
 * table object, which recognises a statement by its text and turns it into requests on one object
 * store. Each request becomes a promise, so a failed one rejects the caller's call.
 */
import type { Sqlite, SqliteDatabase, SqliteRow } from './sqlite';

const settled = <T>(request: IDBRequest<T>): Promise<T> =>
  new Promise((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });

/**
 * A table of keys and values in IndexedDB. It understands the five statements by which local storage
 * is mirrored, and refuses all others.
 */
class KeyValueTable implements SqliteDatabase {
  constructor(private readonly database: IDBDatabase) {}

  async transaction(statement: string, [key, value]: readonly string[] = []): Promise<void> {
    const rows = this.database.transaction('Backup', 'readwrite').objectStore('Backup');
    // `put` takes the value first, the reverse of the statement's parameters, and overwrites an
    // existing key.
    if (statement.startsWith('INSERT OR REPLACE INTO Backup')) await settled(rows.put(value, key));
    else if (statement === 'DELETE FROM Backup') await settled(rows.clear());
    else if (!statement.startsWith('CREATE TABLE IF NOT EXISTS Backup')) this.refuse(statement);
  }

  async select(statement: string, [key]: readonly string[] = []): Promise<SqliteRow[]> {
    const rows = this.database.transaction('Backup').objectStore('Backup');
    if (statement === 'SELECT * FROM Backup') {
      // Both requests start before either is awaited and share one transaction. They return
      // records in key order, so equal indexes belong together.
      const [keys, values] = await Promise.all([
        settled(rows.getAllKeys()),
        settled(rows.getAll()),
      ]);
      return keys.map((name, index) => ({ key: String(name), value: values[index] }));
    }
    if (!/^SELECT value FROM Backup WHERE Key = \?$/.test(statement)) this.refuse(statement);
    const value = await settled(rows.get(key));
    // A missing key gives no rows, as in SQL.
    return value === undefined ? [] : [{ value }];
  }

  private refuse(statement: string): never {
    throw new Error(`The browser's table does not understand: ${statement}`);
  }
}

export const browserSqlite: Sqlite = {
  async open({ name }) {
    const request = indexedDB.open(name);
    // Runs only when the database is new. The store therefore exists before any statement, and
    // CREATE TABLE has nothing left to do.
    request.onupgradeneeded = () => request.result.createObjectStore('Backup');
    return new KeyValueTable(await settled(request));
  },
};

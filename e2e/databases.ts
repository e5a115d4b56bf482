/*
 * Collects the records of all IndexedDB databases of the page's origin in one flat list, so that a
 * test can search them.
 */
import type { Page } from './fixtures';

/** Everything that lies in the browser's databases. The mirror of local storage is one of them. */
export const readDatabases = (page: Page) =>
  page.evaluate(async () => {
    // Stands inside the function because that is sent to the browser, where names from outside
    // don't exist.
    const answer = <Result>(request: IDBRequest<Result>) =>
      new Promise<Result>((resolve, reject) => {
        request.onsuccess = () => resolve(request.result);
        request.onerror = () => reject(request.error);
      });
    const records: { store: string; key: string; value: unknown }[] = [];
    for (const { name } of await indexedDB.databases()) {
      const database = await answer(indexedDB.open(name!));
      for (const store of database.objectStoreNames) {
        const entries = database.transaction(store).objectStore(store);
        // Both requests start before anything is awaited, since a transaction ends once it has
        // none pending. Both results are in key order, so the same index fits a key to its value.
        const [keys, values] = await Promise.all([
          answer(entries.getAllKeys()),
          answer(entries.getAll()),
        ]);
        records.push(
          ...keys.map((key, index) => ({ store, key: String(key), value: values[index] })),
        );
      }
      // An open connection would block a later upgrade or deletion of the database.
      database.close();
    }
    return records;
  });

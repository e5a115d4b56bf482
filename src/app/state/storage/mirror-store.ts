import type { Observable } from 'rxjs';
import type { SqliteDatabase, SqliteRow } from '@app/core/device/sqlite';

export interface MirrorRow {
  key: string;
  value: string;
}

/**
 * Keeps a copy of local storage where the phone does not purge it. All work is done whether or not
 * somebody subscribes, in the order of the calls; a late subscriber still gets the result.
 */
export interface MirrorStore {
  /** Opens the store and calls back once it can be used; never, when that fails. */
  init(opened: (database: SqliteDatabase) => void): void;
  /**
   * Hands over all rows before anything else that is asked for from now on is done. That is never
   * done when `goesOn` answers false, or when the rows can't be read.
   */
  readFirst(goesOn: (rows: SqliteRow[]) => boolean): void;
  save(key: string, value: string): Observable<boolean>;
  get(key: string): Observable<{ value?: string | null; error?: string }>;
  getAll(): Observable<MirrorRow[]>;
  clear(): Observable<boolean>;
}

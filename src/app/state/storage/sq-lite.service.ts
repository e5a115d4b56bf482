/*
 * Keeps a copy of local storage's keys and values in a database on the device. Saves, reads and
 * clearing chain on one promise of the open database, which init resolves after the create
 * statement has run, so earlier calls wait. readFirst puts a further gate into that chain. A
 * failed statement comes back as a value, not as an error of the stream.
 */
import { inject, Injectable } from '@angular/core';
import { from, type Observable } from 'rxjs';
import { DEVICE } from '@app/core/device/device';
import { deviceReady } from '@app/core/device/device-ready';
import type { SqliteDatabase, SqliteRow } from '@app/core/device/sqlite';
import { ENVIRONMENT } from '@app/core/environment';
import { environment } from '@environments/environment';
import { InMemorySqLiteService } from './in-memory-sq-lite.service';
import type { MirrorRow, MirrorStore } from './mirror-store';

/** The mirror of local storage on the phone. Work waits until the database is open. */
@Injectable({
  providedIn: 'root',
  useFactory: () =>
    environment.mode === 'local' ? new InMemorySqLiteService() : new SqLiteService(),
})
export class SqLiteService implements MirrorStore {
  private readonly sqlite = inject(DEVICE).sqlite;
  private readonly settings = inject(ENVIRONMENT).sqlite;

  private markOpen!: (database: SqliteDatabase) => void;
  /**
   * The executor runs at once, so markOpen is set before init can be called.
   */
  private database = new Promise<SqliteDatabase>((resolve) => (this.markOpen = resolve));

  init(opened: (database: SqliteDatabase) => void): void {
    deviceReady
      .then(() => this.sqlite.open(this.settings.options))
      .then(async (database) => {
        await database.transaction(this.settings.queries.create);
        // Runs before the waiting work is released; if it throws, that work stays waiting.
        opened(database);
        this.markOpen(database);
      })
      .catch((error: Error) => console.error(error.message));
  }

  readFirst(goesOn: (rows: SqliteRow[]) => boolean): void {
    // Only calls made after this one wait for the rows to be judged; earlier ones hold the old
    // promise.
    this.database = this.database.then(async (database) => {
      const rows = await database.select(this.settings.queries.selectAll);
      // On false the new promise never settles, so later calls neither reach the database nor
      // emit.
      return goesOn(rows) ? database : new Promise<never>(() => undefined);
    });
    // This only logs. The field keeps the rejected promise, so later saves give false and getAll
    // an empty list.
    this.database.catch((error: Error) => console.error(error.message));
  }

  save(key: string, value: string): Observable<boolean> {
    return this.change(this.settings.queries.add, [key, value]);
  }

  get(key: string): Observable<{ value?: string | null; error?: string }> {
    return from(
      this.database
        .then((database) => database.select(this.settings.queries.select, [key]))
        .then(
          ([row]) => ({ value: row?.['value'] ?? null }),
          (error: Error) => ({ error: error.message }),
        ),
    );
  }

  getAll(): Observable<MirrorRow[]> {
    return from(
      this.database
        .then((database) => database.select(this.settings.queries.selectAll))
        .then(
          (rows) => rows.map(({ key, value }) => ({ key, value })),
          () => [],
        ),
    );
  }

  clear(): Observable<boolean> {
    return this.change(this.settings.queries.clear);
  }

  private change(statement: string, parameters?: string[]): Observable<boolean> {
    // The promise is already running, so the statement is sent without a subscriber, and a second
    // one doesn't repeat it.
    return from(
      this.database
        .then((database) => database.transaction(statement, parameters))
        .then(
          () => true,
          () => false,
        ),
    );
  }
}

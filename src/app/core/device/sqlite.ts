export interface SqliteOptions {
  name: string;
  location: string;
  androidDatabaseProvider: string;
}

export interface SqliteDatabase {
  /** Runs one statement in a transaction of its own. */
  transaction(statement: string, parameters?: readonly string[]): Promise<void>;
  select(statement: string, parameters?: readonly string[]): Promise<SqliteRow[]>;
}

export type SqliteRow = Record<string, string>;

export interface Sqlite {
  open(options: SqliteOptions): Promise<SqliteDatabase>;
}

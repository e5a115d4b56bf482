import {
  CapacitorSQLite,
  SQLiteConnection,
  type SQLiteDBConnection,
} from '@capacitor-community/sqlite';
import { isAppleDevice } from '../device-info';
import type { Sqlite, SqliteDatabase, SqliteRow } from '../sqlite';

class PhoneDatabase implements SqliteDatabase {
  constructor(private readonly connection: SQLiteDBConnection) {}

  async transaction(statement: string, parameters: readonly string[] = []): Promise<void> {
    if (parameters.length) await this.connection.run(statement, [...parameters]);
    // Apple's phones run nothing behind the last semicolon, and report success.
    else await this.connection.execute(`${statement};`);
  }

  async select(statement: string, parameters: readonly string[] = []): Promise<SqliteRow[]> {
    const { values = [] } = await this.connection.query(statement, [...parameters]);
    return values;
  }
}

const connections = new SQLiteConnection(CapacitorSQLite);
/** The plug-in refuses a second connection to one database. */
const databases = new Map<string, Promise<SqliteDatabase>>();

/**
 * Versions of the app before this shell kept the file under its plain name; the plug-in looks for
 * one with a suffix. The folder on Apple's phones stays the same (`scripts/phone/config.mjs`).
 */
const adoptEarlierFile = async (name: string): Promise<void> => {
  const { result: isThere } = await connections.isDatabase(name);
  if (isThere) return;
  const folder = isAppleDevice() ? 'Library/LocalDatabase' : 'default';
  await connections.moveDatabasesAndAddSuffix(folder, [name]);
};

const connect = async (name: string): Promise<SqliteDatabase> => {
  // A page that was loaded anew finds the connections of the last one still open.
  await connections.checkConnectionsConsistency();
  await adoptEarlierFile(name);
  const connection = await connections.createConnection(name, false, 'no-encryption', 1, false);
  await connection.open();
  return new PhoneDatabase(connection);
};

export const phoneSqlite: Sqlite = {
  open({ name }) {
    const known = databases.get(name);
    if (known) return known;
    const database = connect(name);
    databases.set(name, database);
    database.catch(() => databases.delete(name));
    return database;
  },
};

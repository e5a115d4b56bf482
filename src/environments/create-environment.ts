import type { Settings } from './settings';

/** Everything that differs between builds and deployments. Built once, never written to. */
export interface Environment extends Settings {
  /** False installs the store's developer tools. */
  production: boolean;
  /**
   * "prod" in production; "local" runs without any phone; every other value is a test deployment,
   * of which "green" keeps the phone's own id for the social-network SDK.
   */
  mode: string;
  /** Requests are signed while both are true. */
  isSSL: boolean;
  isEnabledAuthHttpInterceptor: boolean;
  bukkenApiPort: number;
  bukkenUrl: string;
  chat: Settings['chat'] & {
    /** How often, and after how many milliseconds, a lost talk socket is opened again. */
    retry: { max: number; delay: number };
  };
  sqlite: SqliteSettings;
  HEADER_SIGNATURE_METHOD: string;
  HEADER_SIGNATURE_VERSION: string;
}

/** The table that mirrors local storage, should the phone purge it. */
export interface SqliteSettings {
  options: { name: string; location: string; androidDatabaseProvider: string };
  queries: Record<'create' | 'selectAll' | 'select' | 'clear' | 'add', string>;
}

const sqlite: SqliteSettings = {
  options: { name: 'kivoracouple.db', location: 'default', androidDatabaseProvider: 'system' },
  queries: {
    create: 'CREATE TABLE IF NOT EXISTS Backup (key TEXT PRIMARY KEY, value BLOB NOT NULL)',
    selectAll: 'SELECT * FROM Backup',
    select: 'SELECT value FROM Backup WHERE Key = ?',
    clear: 'DELETE FROM Backup',
    add: 'INSERT OR REPLACE INTO Backup VALUES (?, ?)',
  },
};

export const createEnvironment = (
  settings: Settings,
  build: Pick<Environment, 'production' | 'mode'>,
): Environment => {
  const isSSL = true;
  const bukkenApiPort = 443;
  return {
    ...settings,
    ...build,
    isSSL,
    isEnabledAuthHttpInterceptor: true,
    bukkenApiPort,
    bukkenUrl: `${isSSL ? 'https' : 'http'}://${settings.bukkenApiHost}:${bukkenApiPort}`,
    chat: { ...settings.chat, retry: { max: 5, delay: 1000 } },
    sqlite,
    HEADER_SIGNATURE_METHOD: 'HmacSHA256',
    HEADER_SIGNATURE_VERSION: '1',
  };
};

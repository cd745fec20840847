/*
 * Keeps each value as a JSON text under its key in one SQLite table. The plugin is imported in
 * open(), which sets the connection that the other methods use, so it has to finish before them.
 * Failures of the plugin reach the caller, as nothing is caught here.
 */
import type { SQLiteDBConnection } from '@capacitor-community/sqlite';
import { KeyValueStore } from './key-value-store';

/** Values as JSON in a table of the phone's database. */
export class PhoneStore extends KeyValueStore {
  #database!: SQLiteDBConnection;

  constructor(private readonly name: string) {
    super();
  }

  async open(): Promise<void> {
    const { CapacitorSQLite, SQLiteConnection } = await import('@capacitor-community/sqlite');
    const sqlite = new SQLiteConnection(CapacitorSQLite);
    // The phone's side still holds the connection of the page before a reload: this closes it.
    await sqlite.checkConnectionsConsistency();
    this.#database = await sqlite.createConnection(this.name, false, 'no-encryption', 1, false);
    await this.#database.open();
    await this.#database.execute(
      'CREATE TABLE IF NOT EXISTS entries (key TEXT PRIMARY KEY, value TEXT NOT NULL)',
    );
  }
  async get(key: string): Promise<unknown> {
    const found = await this.#database.query('SELECT value FROM entries WHERE key = ?', [key]);
    const [row] = (found.values ?? []) as { value: string }[];
    // An unknown key gives undefined, a stored null gives null. What JSON can't express doesn't
    // come back as it was: a Date returns as a string.
    return row && JSON.parse(row.value);
  }
  async set(key: string, value: unknown): Promise<void> {
    // JSON.stringify(undefined) gives no text, which the NOT NULL column would refuse; undefined
    // is therefore stored as 'null' and read back as null.
    const text = JSON.stringify(value ?? null);
    await this.#database.run('INSERT OR REPLACE INTO entries (key, value) VALUES (?, ?)', [
      key,
      text,
    ]);
  }
  async remove(key: string): Promise<void> {
    await this.#database.run('DELETE FROM entries WHERE key = ?', [key]);
  }
  async clear(): Promise<void> {
    await this.#database.run('DELETE FROM entries');
  }
  async keys(): Promise<string[]> {
    const found = await this.#database.query('SELECT key FROM entries');
    return ((found.values ?? []) as { key: string }[]).map((row) => row.key);
  }
}

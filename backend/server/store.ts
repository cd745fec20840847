import { mkdirSync } from 'node:fs';
import { dirname } from 'node:path';
import { DatabaseSync, type StatementSync } from 'node:sqlite';

export interface Stored {
  id: string;
}

/** The name of a list of records, with their type. A list belongs to an account or to the school. */
export interface Table<T extends Stored> {
  name: string;
  /** Never filled: carries the type of the records. */
  record?: T;
}

export function table<T extends Stored>(name: string): Table<T> {
  return { name };
}

/** The records of one owner, in the order in which they were added. */
export interface RecordList<T extends Stored> {
  all(): T[];
  get(id: string): T | undefined;
  /** Adds or replaces a record. */
  save(record: T): T;
  /** Adds a record under a new id, unique among all owners. */
  add(record: Omit<T, 'id'>): T;
  remove(id: string): void;
  clear(): void;
}

const SCHOOL = '';

/** Records as JSON in one SQLite table. */
export class Store {
  readonly #db: DatabaseSync;
  readonly #statements = new Map<string, StatementSync>();

  /** `:memory:` keeps nothing. */
  constructor(file: string) {
    if (file !== ':memory:') mkdirSync(dirname(file), { recursive: true });
    this.#db = new DatabaseSync(file);
    this.#db.exec(`
      PRAGMA journal_mode = WAL;
      PRAGMA synchronous = NORMAL;
      PRAGMA busy_timeout = 2000;
      CREATE TABLE IF NOT EXISTS records (
        place INTEGER PRIMARY KEY AUTOINCREMENT,
        list TEXT NOT NULL, owner TEXT NOT NULL, id TEXT NOT NULL, json TEXT NOT NULL,
        UNIQUE (list, owner, id)
      );
      CREATE TABLE IF NOT EXISTS last_ids (list TEXT PRIMARY KEY, id INTEGER NOT NULL);
    `);
  }

  list<T extends Stored>({ name }: Table<T>, owner = SCHOOL): RecordList<T> {
    const parse = (row: unknown): T => JSON.parse((row as { json: string }).json) as T;
    const where = 'FROM records WHERE list = ? AND owner = ?';
    const save = (record: T): T => {
      this.#sql(
        `INSERT INTO records (list, owner, id, json) VALUES (?, ?, ?, ?)
         ON CONFLICT (list, owner, id) DO UPDATE SET json = excluded.json`,
      ).run(name, owner, record.id, JSON.stringify(record));
      return record;
    };
    return {
      save,
      all: () => this.#sql(`SELECT json ${where} ORDER BY place`).all(name, owner).map(parse),
      get: (id) => {
        const row = this.#sql(`SELECT json ${where} AND id = ?`).get(name, owner, id);
        return row && parse(row);
      },
      add: (record) => save({ ...record, id: this.#newId(name) } as T),
      remove: (id) => void this.#sql(`DELETE ${where} AND id = ?`).run(name, owner, id),
      clear: () => void this.#sql(`DELETE ${where}`).run(name, owner),
    };
  }

  /** Removes every list of an account. */
  forget(owner: string): void {
    this.#sql('DELETE FROM records WHERE owner = ?').run(owner);
  }

  get isEmpty(): boolean {
    return !this.#sql('SELECT 1 FROM records LIMIT 1').get();
  }

  clear(): void {
    this.#db.exec('DELETE FROM records; DELETE FROM last_ids;');
  }

  /** All of the changes or none. */
  transaction(change: () => void): void {
    this.#db.exec('BEGIN');
    try {
      change();
      this.#db.exec('COMMIT');
    } catch (error) {
      this.#db.exec('ROLLBACK');
      throw error;
    }
  }

  close(): void {
    this.#db.close();
  }

  #newId(name: string): string {
    const row = this.#sql(
      `INSERT INTO last_ids (list, id) VALUES (?, 1001)
       ON CONFLICT (list) DO UPDATE SET id = id + 1 RETURNING id`,
    ).get(name) as { id: number };
    return String(row.id);
  }

  #sql(text: string): StatementSync {
    let statement = this.#statements.get(text);
    if (!statement) this.#statements.set(text, (statement = this.#db.prepare(text)));
    return statement;
  }
}

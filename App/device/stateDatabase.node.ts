import { existsSync, renameSync, rmSync, statSync } from 'node:fs';
import { DatabaseSync } from 'node:sqlite';
import { isDaysAgo } from './databaseFileName';
import { readAroundDamage } from './readAroundDamage';
import type { OpenStateDatabase, StateRow } from './stateDatabase.types';

const CREATE_TABLE = 'CREATE TABLE IF NOT EXISTS state (id TEXT PRIMARY KEY, value TEXT NOT NULL) WITHOUT ROWID';

/** For tests: the name is the path of the file, which is open only while it is used. Windows deletes no open file. */
export const openStateDatabase: OpenStateDatabase = path => ({
  async readAll() {
    using database = new DatabaseSync(path);
    database.exec(CREATE_TABLE);
    const rows = database.prepare('SELECT id, value FROM state').all();
    return rows.map(({ id, value }) => ({ id: String(id), value: String(value) }));
  },
  readUndamaged: () =>
    readAroundDamage(async function* (order) {
      using database = new DatabaseSync(path);
      database.exec(CREATE_TABLE);
      const rows = database.prepare(`SELECT id, value FROM state ORDER BY id ${order}`).iterate();
      yield* rows as Iterable<object> as Iterable<StateRow>;
    }),
  async write(rows, deletedIds) {
    using database = new DatabaseSync(path);
    database.exec(CREATE_TABLE);
    const put = database.prepare('INSERT OR REPLACE INTO state (id, value) VALUES (?, ?)');
    const remove = database.prepare('DELETE FROM state WHERE id = ?');
    // Closing the file undoes what wasn't committed.
    database.exec('BEGIN');
    rows.forEach(({ id, value }) => put.run(id, value));
    deletedIds.forEach(id => remove.run(id));
    database.exec('COMMIT');
  },
  async setAside() {
    if (existsSync(path)) {
      renameSync(path, `${path}.aside`);
    }
  },
  async deleteSetAside(days) {
    const aside = `${path}.aside`;
    if (existsSync(aside) && isDaysAgo(statSync(aside).ctimeMs, days)) {
      rmSync(aside);
    }
  },
});

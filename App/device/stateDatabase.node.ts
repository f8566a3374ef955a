import { existsSync, renameSync, rmSync, statSync } from 'node:fs';
import { DatabaseSync } from 'node:sqlite';
import { isDaysAgo } from './databaseFileName';
import { readAroundDamage } from './readAroundDamage';
import type { OpenStateDatabase, StateRow } from './stateDatabase.types';

/** For tests: the name is the path of the file, or ":memory:". */
export const openStateDatabase: OpenStateDatabase = path => {
  let database: DatabaseSync | undefined;
  const getDatabase = () => {
    if (!database) {
      database = new DatabaseSync(path);
      database.exec('PRAGMA journal_mode = WAL; PRAGMA synchronous = FULL;');
      database.exec('CREATE TABLE IF NOT EXISTS state (id TEXT PRIMARY KEY, value TEXT NOT NULL) WITHOUT ROWID');
    }
    return database;
  };
  const close = () => {
    database?.close();
    database = undefined;
  };

  return {
    async readAll() {
      const rows = getDatabase().prepare('SELECT id, value FROM state').all();
      return rows.map(({ id, value }) => ({ id: String(id), value: String(value) }));
    },
    readUndamaged: () =>
      readAroundDamage(async function* (order) {
        close();
        const rows = getDatabase().prepare(`SELECT id, value FROM state ORDER BY id ${order}`).iterate();
        yield* rows as Iterable<object> as Iterable<StateRow>;
      }),
    async write(rows, deletedIds) {
      const open = getDatabase();
      const put = open.prepare('INSERT OR REPLACE INTO state (id, value) VALUES (?, ?)');
      const remove = open.prepare('DELETE FROM state WHERE id = ?');
      open.exec('BEGIN');
      try {
        rows.forEach(({ id, value }) => put.run(id, value));
        deletedIds.forEach(id => remove.run(id));
        open.exec('COMMIT');
      } catch (error) {
        open.exec('ROLLBACK');
        throw error;
      }
    },
    async setAside() {
      close();
      for (const suffix of ['', '-wal', '-shm']) {
        if (existsSync(path + suffix)) {
          renameSync(path + suffix, `${path}.aside${suffix}`);
        }
      }
    },
    async deleteSetAside(days) {
      const aside = `${path}.aside`;
      if (existsSync(aside) && isDaysAgo(statSync(aside).ctimeMs, days)) {
        ['', '-wal', '-shm'].forEach(suffix => rmSync(aside + suffix, { force: true }));
      }
    },
  };
};

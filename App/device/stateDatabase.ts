import { getRandomBytesAsync } from 'expo-crypto';
import { Directory } from 'expo-file-system';
import { defaultDatabaseDirectory, openDatabaseAsync, type SQLiteDatabase } from 'expo-sqlite';
import { createDatabaseFileName, hasBegunDaysAgo } from './databaseFileName';
import { findDatabaseFiles, type DatabaseFile } from './findDatabaseFiles';
import { secureStore } from './secureStore';
import type { OpenStateDatabase } from './stateDatabase.types';

const MOST_AT_ONCE = 200;

async function createDatabaseFile(name: string): Promise<DatabaseFile> {
  const key = [...(await getRandomBytesAsync(32))].map(byte => byte.toString(16).padStart(2, '0')).join('');
  return { file: `${createDatabaseFileName(name)}.db`, key };
}

/** The library names its folder with or without a scheme. */
const openFolder = () => {
  const path = String(defaultDatabaseDirectory);
  return new Directory(path.startsWith('/') ? `file://${path}` : path);
};

/** Each database has a few. */
function listFiles(name: string) {
  const folder = openFolder();
  return folder.exists ? folder.list().filter(entry => entry.name.startsWith(`${name}-`)) : [];
}

async function open(name: string, findFiles: () => Promise<DatabaseFile[]>): Promise<SQLiteDatabase> {
  let [current] = await findFiles();
  if (!current) {
    current = await createDatabaseFile(name);
    await secureStore.set(`${name}-database`, JSON.stringify([current]));
  }
  const database = await openDatabaseAsync(current.file);
  await database.execAsync(`PRAGMA key = "x'${current.key}'"`);
  await database.execAsync('PRAGMA journal_mode = WAL; PRAGMA synchronous = FULL;');
  await database.execAsync('CREATE TABLE IF NOT EXISTS state (id TEXT PRIMARY KEY, value TEXT NOT NULL) WITHOUT ROWID');
  return database;
}

/** Each statement is a few calls to the phone's own side: one for each of the thousands of rows would take seconds. */
const inPortions = <Item>(items: Item[]): Item[][] =>
  Array.from({ length: Math.ceil(items.length / MOST_AT_ONCE) }, (_, index) =>
    items.slice(index * MOST_AT_ONCE, (index + 1) * MOST_AT_ONCE),
  );

export const openStateDatabase: OpenStateDatabase = (name, onUnreadable) => {
  const findFiles = (hasFiles = async () => listFiles(name).length > 0) =>
    findDatabaseFiles({ readEntry: () => secureStore.get(`${name}-database`), hasFiles, onUnreadable });
  let opening: Promise<SQLiteDatabase> | undefined;
  const getDatabase = () => {
    opening ??= open(name, findFiles).catch(error => {
      opening = undefined;
      throw error;
    });
    return opening;
  };

  return {
    readAll: async () => (await getDatabase()).getAllAsync('SELECT id, value FROM state'),
    async write(rows, deletedIds) {
      const database = await getDatabase();
      // Not the library's exclusive transaction: that opens a connection of its own, which doesn't know the key.
      await database.withTransactionAsync(async () => {
        for (const some of inPortions(rows)) {
          const places = some.map(() => '(?, ?)').join();
          const values = some.flatMap(({ id, value }) => [id, value]);
          await database.runAsync(`INSERT OR REPLACE INTO state (id, value) VALUES ${places}`, values);
        }
        for (const some of inPortions(deletedIds)) {
          await database.runAsync(`DELETE FROM state WHERE id IN (${some.map(() => '?').join()})`, some);
        }
      });
    },
    async setAside() {
      const database = await opening?.catch(() => undefined);
      opening = undefined;
      await database?.closeAsync();
      // A file whose key is lost stays on the disk, out of use.
      const files = await findFiles(async () => false);
      await secureStore.set(`${name}-database`, JSON.stringify([await createDatabaseFile(name), ...files]));
    },
    async deleteSetAside(days) {
      const [current] = await findFiles();
      if (current && hasBegunDaysAgo(current.file, days)) {
        // Without its key, a file that stays after all can't be read.
        await secureStore.set(`${name}-database`, JSON.stringify([current]));
        listFiles(name)
          .filter(file => !file.name.startsWith(current.file))
          .forEach(file => file.delete());
      }
    },
  };
};

import { getRandomBytesAsync } from 'expo-crypto';
import { Directory } from 'expo-file-system';
import { defaultDatabaseDirectory, openDatabaseAsync, type SQLiteDatabase } from 'expo-sqlite';
import { createDatabaseFileName, wasCreatedDaysAgo } from './databaseFileName';
import { findDatabaseFiles, type DatabaseFile } from './findDatabaseFiles';
import { readAroundDamage } from './readAroundDamage';
import { secureStore } from './secureStore';
import type { OpenStateDatabase, StateRow } from './stateDatabase.types';

const BATCH_SIZE = 200;

async function createDatabaseFile(name: string): Promise<DatabaseFile> {
  const key = [...(await getRandomBytesAsync(32))].map(byte => byte.toString(16).padStart(2, '0')).join('');
  return { file: `${createDatabaseFileName(name)}.db`, key };
}

/** The library names its folder with or without a scheme. */
const openFolder = () => {
  const path = String(defaultDatabaseDirectory);
  return new Directory(path.startsWith('/') ? `file://${path}` : path);
};

/** SQLite keeps several files for each database. */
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

/** Each statement crosses the native bridge a few times: one for each of thousands of rows would take seconds. */
const toBatches = <Item>(items: Item[]): Item[][] =>
  Array.from({ length: Math.ceil(items.length / BATCH_SIZE) }, (_, index) =>
    items.slice(index * BATCH_SIZE, (index + 1) * BATCH_SIZE),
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
  const close = async () => {
    const database = await opening?.catch(() => undefined);
    opening = undefined;
    await database?.closeAsync();
  };

  return {
    readAll: async () => (await getDatabase()).getAllAsync('SELECT id, value FROM state'),
    readUndamaged: () =>
      readAroundDamage(async function* (order) {
        await close();
        yield* (await getDatabase()).getEachAsync<StateRow>(`SELECT id, value FROM state ORDER BY id ${order}`);
      }),
    async write(rows, deletedIds) {
      const database = await getDatabase();
      // Not the library's exclusive transaction: that opens a connection of its own, which doesn't know the key.
      await database.withTransactionAsync(async () => {
        for (const batch of toBatches(rows)) {
          const places = batch.map(() => '(?, ?)').join();
          const values = batch.flatMap(({ id, value }) => [id, value]);
          await database.runAsync(`INSERT OR REPLACE INTO state (id, value) VALUES ${places}`, values);
        }
        for (const batch of toBatches(deletedIds)) {
          await database.runAsync(`DELETE FROM state WHERE id IN (${batch.map(() => '?').join()})`, batch);
        }
      });
    },
    async setAside() {
      await close();
      // An existing file whose key is lost doesn't stop this: it stays on the disk, unused.
      const files = await findFiles(async () => false);
      await secureStore.set(`${name}-database`, JSON.stringify([await createDatabaseFile(name), ...files]));
    },
    async deleteSetAside(days) {
      const [current] = await findFiles();
      if (current && wasCreatedDaysAgo(current.file, days)) {
        // The keys go first: without them, a file that can't be deleted is unreadable.
        await secureStore.set(`${name}-database`, JSON.stringify([current]));
        listFiles(name)
          .filter(file => !file.name.startsWith(current.file))
          .forEach(file => file.delete());
      }
    },
  };
};

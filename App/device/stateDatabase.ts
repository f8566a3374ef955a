import { getRandomBytesAsync } from 'expo-crypto';
import { openDatabaseAsync, type SQLiteDatabase } from 'expo-sqlite';
import { secureStore } from './secureStore';
import type { OpenStateDatabase } from './stateDatabase.types';

/** File name and key of the database in use; those set aside stay known, so that they can still be opened. */
interface DatabaseFile {
  file: string;
  key: string;
}

async function createDatabaseFile(name: string): Promise<DatabaseFile> {
  const key = [...(await getRandomBytesAsync(32))].map(byte => byte.toString(16).padStart(2, '0')).join('');
  return { file: `${name}-${Date.now()}.db`, key };
}

async function readDatabaseFiles(name: string): Promise<DatabaseFile[]> {
  const stored = await secureStore.get(`${name}-database`);
  return stored ? (JSON.parse(stored) as DatabaseFile[]) : [];
}

async function open(name: string): Promise<SQLiteDatabase> {
  let [current] = await readDatabaseFiles(name);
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

export const openStateDatabase: OpenStateDatabase = name => {
  let opening: Promise<SQLiteDatabase> | undefined;
  const getDatabase = () => {
    opening ??= open(name).catch(error => {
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
        for (const { id, value } of rows) {
          await database.runAsync('INSERT OR REPLACE INTO state (id, value) VALUES (?, ?)', id, value);
        }
        for (const id of deletedIds) {
          await database.runAsync('DELETE FROM state WHERE id = ?', id);
        }
      });
    },
    async setAside() {
      const database = await opening?.catch(() => undefined);
      opening = undefined;
      await database?.closeAsync();
      const files = await readDatabaseFiles(name);
      await secureStore.set(`${name}-database`, JSON.stringify([await createDatabaseFile(name), ...files]));
    },
  };
};

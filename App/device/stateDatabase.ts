import { getRandomBytesAsync } from 'expo-crypto';
import { Directory } from 'expo-file-system';
import { hide as hideSplashScreen } from 'expo-splash-screen';
import { defaultDatabaseDirectory, openDatabaseAsync, type SQLiteDatabase } from 'expo-sqlite';
import { createDatabaseFileName, wasCreatedDaysAgo } from './databaseFileName';
import { readAroundDamage } from './readAroundDamage';
import { secureStore } from './secureStore';
import type { OpenStateDatabase, StateRow } from './stateDatabase.types';

const BATCH_SIZE = 200;
const KEY_IS_MISSING = 'The key of the database is missing';
/** What SQLite says of a damaged database, also when the key doesn't fit. After any other failure it is still sound. */
const LOST = new RegExp(`malformed|not a database|SQL logic error|${KEY_IS_MISSING}`);

/** File name and key of the database in use; those set aside stay known, so that they can still be opened. */
interface DatabaseFile {
  file: string;
  key: string;
}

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

/** Each statement crosses the native bridge a few times: one for each of thousands of rows would take seconds. */
const toBatches = <Item>(items: Item[]): Item[][] =>
  Array.from({ length: Math.ceil(items.length / BATCH_SIZE) }, (_, index) =>
    items.slice(index * BATCH_SIZE, (index + 1) * BATCH_SIZE),
  );

export const openStateDatabase: OpenStateDatabase = (name, askToTryAgain) => {
  const entry = `${name}-database`;
  let files: DatabaseFile[] | undefined;
  /** The one in use comes first; on a new phone there is none. */
  const readFiles = async () => (files ??= JSON.parse((await secureStore.get(entry)) ?? '[]') as DatabaseFile[]);
  const storeFiles = async (changed: DatabaseFile[]) => {
    await secureStore.set(entry, JSON.stringify(changed));
    files = changed;
  };
  let connection: SQLiteDatabase | undefined;
  const open = async () => {
    let [current] = await readFiles();
    if (!current) {
      if (listFiles(name).length > 0) {
        throw new Error(KEY_IS_MISSING);
      }
      current = await createDatabaseFile(name);
      await storeFiles([current]);
    }
    // After a failure, the library would return the same connection again.
    const database = await openDatabaseAsync(current.file, { useNewConnection: true });
    connection = database;
    await database.execAsync(`PRAGMA key = "x'${current.key}'"`);
    await database.execAsync('PRAGMA journal_mode = WAL; PRAGMA synchronous = FULL;');
    await database.execAsync(
      'CREATE TABLE IF NOT EXISTS state (id TEXT PRIMARY KEY, value TEXT NOT NULL) WITHOUT ROWID',
    );
    return database;
  };
  let opening: Promise<SQLiteDatabase> | undefined;
  const getDatabase = () => (opening ??= open());
  const close = async () => {
    await opening?.catch(() => undefined);
    const former = connection;
    opening = connection = undefined;
    await former?.closeAsync();
  };
  /** After a failed read, the same connection takes a sound database for a damaged one: the next use opens it anew. */
  const withDatabase = async <Result>(work: (database: SQLiteDatabase) => Promise<Result>): Promise<Result> => {
    try {
      return await work(await getDatabase());
    } catch (error) {
      await close().catch(() => undefined);
      throw error;
    }
  };
  const readRows = () => withDatabase(database => database.getAllAsync<StateRow>('SELECT id, value FROM state'));

  return {
    async readAll() {
      for (;;) {
        try {
          // Twice: a single failed read can make even a new connection say so.
          return await readRows().catch(readRows);
        } catch (error) {
          if (!askToTryAgain || LOST.test(String(error))) {
            throw error;
          }
          console.error(
            '[StateDatabase] The database could not be opened',
            error instanceof Error ? error.message : '',
          );
          // Nothing is drawn yet: up to Android 13, the splash screen would cover the question.
          hideSplashScreen();
          await askToTryAgain();
        }
      }
    },
    readUndamaged: () =>
      readAroundDamage(async function* (order) {
        await close();
        yield* (await getDatabase()).getEachAsync<StateRow>(`SELECT id, value FROM state ORDER BY id ${order}`);
      }),
    write: (rows, deletedIds) =>
      withDatabase(database =>
        // Not the library's exclusive transaction: that opens a connection of its own, which doesn't know the key.
        database.withTransactionAsync(async () => {
          for (const batch of toBatches(rows)) {
            const places = batch.map(() => '(?, ?)').join();
            const values = batch.flatMap(({ id, value }) => [id, value]);
            await database.runAsync(`INSERT OR REPLACE INTO state (id, value) VALUES ${places}`, values);
          }
          for (const batch of toBatches(deletedIds)) {
            await database.runAsync(`DELETE FROM state WHERE id IN (${batch.map(() => '?').join()})`, batch);
          }
        }),
      ),
    async setAside() {
      await close();
      await storeFiles([await createDatabaseFile(name), ...(await readFiles())]);
    },
    async deleteSetAside(days) {
      const [current, ...aside] = await readFiles();
      if (current && wasCreatedDaysAgo(current.file, days)) {
        if (aside.length > 0) {
          // The keys go first: without them, a file that can't be deleted is unreadable.
          await storeFiles([current]);
        }
        listFiles(name)
          .filter(file => !file.name.startsWith(current.file))
          .forEach(file => file.delete());
      }
    },
  };
};

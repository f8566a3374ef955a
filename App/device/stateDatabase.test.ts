import { existsSync, mkdtempSync, readdirSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { DatabaseSync } from 'node:sqlite';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { secureStore } from './secureStore';
import { openStateDatabase } from './stateDatabase.ts';

const phone = vi.hoisted(() => ({ folder: '', failure: '', failures: Infinity, isSplashShown: true }));

vi.mock('expo-sqlite', () => ({
  get defaultDatabaseDirectory() {
    return phone.folder;
  },
  async openDatabaseAsync(file: string) {
    let isBroken = false;
    /** Like the encrypted database, a connection that has failed once can't read any more. */
    const attempt = async <Result>(work: (database: DatabaseSync) => Result): Promise<Result> => {
      const failure = phone.failures > 0 ? phone.failure : '';
      if (failure || isBroken) {
        isBroken = true;
        phone.failures--;
        throw new Error(
          `Call to function 'NativeDatabase.execAsync' has been rejected.\n→ Caused by: ${failure || 'file is not a database'}`,
        );
      }
      using database = new DatabaseSync(join(phone.folder, file));
      return work(database);
    };
    return {
      execAsync: (statements: string) => attempt(database => database.exec(statements)),
      getAllAsync: (query: string) => attempt(database => database.prepare(query).all()),
      runAsync: (statement: string, values: string[]) =>
        attempt(database => database.prepare(statement).run(...values)),
      withTransactionAsync: (work: () => Promise<void>) => work(),
      closeAsync: async () => void (isBroken = true),
    };
  },
}));
vi.mock('expo-file-system', () => ({
  Directory: class {
    exists = existsSync(phone.folder);
    list = () => readdirSync(phone.folder).map(name => ({ name, delete: () => rmSync(join(phone.folder, name)) }));
  },
}));
vi.mock('expo-crypto', () => ({ getRandomBytesAsync: async (count: number) => new Uint8Array(count) }));
vi.mock('expo-splash-screen', () => ({ hide: () => void (phone.isSplashShown = false) }));

const row = { id: 'slice/sync', value: 'unsent' };

beforeEach(async () => {
  const folder = mkdtempSync(join(tmpdir(), 'database-'));
  Object.assign(phone, { folder, failure: '', failures: Infinity, isSplashShown: true });
  await secureStore.delete('visitra-database');
  await openStateDatabase('visitra').write([row], []);
});
afterEach(() => rmSync(phone.folder, { recursive: true }));

it.each(['disk I/O error', 'database or disk is full', 'unable to open database file'])(
  'asks the nurse to try again when a sound database cannot be read: %s',
  async failure => {
    phone.failure = failure;
    const askToTryAgain = vi.fn(async () => {
      expect(phone.isSplashShown).toBe(false);
      phone.failure = '';
    });
    expect(await openStateDatabase('visitra', askToTryAgain).readAll()).toEqual([row]);
    expect(askToTryAgain).toHaveBeenCalledOnce();
  },
);

it.each(['disk I/O error', 'file is not a database'])(
  'reads and writes a sound database that has failed once: %s',
  async failure => {
    const database = openStateDatabase('visitra', () => Promise.reject(new Error('Asked in vain')));
    const fail = () => Object.assign(phone, { failure, failures: 1 });
    fail();
    expect(await database.readAll()).toEqual([row]);
    fail();
    expect(await database.readAll()).toEqual([row]);
    fail();
    await expect(database.write([row], [])).rejects.toThrow(failure);
    await database.write([], [row.id]);
    expect(await database.readAll()).toEqual([]);
  },
);

it.each([
  'database disk image is malformed',
  'file is not a database',
  'SQL logic error',
  'The key of the database is missing',
])('gives up what cannot be read any more, and starts anew: %s', async failure => {
  if (failure.includes('key')) {
    await secureStore.delete('visitra-database');
  } else {
    phone.failure = failure;
  }
  const database = openStateDatabase('visitra', () => Promise.reject(new Error('Asked in vain')));
  await expect(database.readAll()).rejects.toThrow(failure);
  phone.failure = '';
  await database.setAside();
  expect(await database.readAll()).toEqual([]);
});

it('writes the keys again only when there is one to forget', async () => {
  const readFiles = () => readdirSync(phone.folder).filter(name => name.endsWith('.db'));
  const database = openStateDatabase('visitra');
  const storing = vi.spyOn(secureStore, 'set');
  await database.deleteSetAside(0);
  expect(storing).not.toHaveBeenCalled();

  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 1000 });
  await database.setAside();
  expect(await database.readAll()).toEqual([]);
  expect(readFiles()).toHaveLength(2);
  await database.deleteSetAside(0);
  expect(readFiles()).toHaveLength(1);
  expect(JSON.parse((await secureStore.get('visitra-database'))!)).toHaveLength(1);
  vi.useRealTimers();
});

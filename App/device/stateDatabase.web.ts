import { createDatabaseFileName, wasCreatedDaysAgo } from './databaseFileName';
import type { OpenStateDatabase } from './stateDatabase.types';
import { untilOnlyTab } from './untilOnlyTab.web';

const TABLE = 'state';

function open(file: string): Promise<IDBDatabase> {
  return new Promise((resolve, reject) => {
    const request = indexedDB.open(file, 1);
    request.onupgradeneeded = () => request.result.createObjectStore(TABLE);
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });
}

function settled(transaction: IDBTransaction): Promise<void> {
  return new Promise((resolve, reject) => {
    transaction.oncomplete = () => resolve();
    transaction.onabort = () => reject(transaction.error);
  });
}

/** When the local back end was started that has served this page. Each has a database of its own. */
const backEnd = document.querySelector<HTMLMetaElement>('meta[name=back-end]')?.content;

/** For development and tests, with invented patients: a browser has no place for a key, so nothing is encrypted. */
export const openStateDatabase: OpenStateDatabase = product => {
  const name = backEnd ? `${product}-${backEnd}` : product;
  const pointer = `${name}-database`;
  let file = localStorage.getItem(pointer) ?? name;
  let opening: Promise<IDBDatabase> | undefined;
  const getDatabase = () => {
    opening ??= open(file).catch(error => {
      opening = undefined;
      throw error;
    });
    return opening;
  };
  // The browser may keep a page that was left, and show it again as it was. What is stored may be newer by then: the page
  // writes nothing more, and is loaded anew.
  window.addEventListener('pagehide', ({ persisted }) => {
    if (persisted) {
      opening = new Promise(() => undefined);
    }
  });
  window.addEventListener('pageshow', ({ persisted }) => persisted && window.location.reload());

  return {
    async readAll() {
      await untilOnlyTab();
      const transaction = (await getDatabase()).transaction(TABLE, 'readonly');
      const table = transaction.objectStore(TABLE);
      const ids = table.getAllKeys();
      const values = table.getAll();
      await settled(transaction);
      return ids.result.map((id, index) => ({ id: String(id), value: values.result[index] as string }));
    },
    readUndamaged: async () => [],
    async write(rows, deletedIds) {
      const transaction = (await getDatabase()).transaction(TABLE, 'readwrite', { durability: 'strict' });
      const table = transaction.objectStore(TABLE);
      rows.forEach(({ id, value }) => table.put(value, id));
      deletedIds.forEach(id => table.delete(id));
      // By itself, the browser would wait for the page, which may be ending.
      transaction.commit();
      await settled(transaction);
    },
    async setAside() {
      (await opening?.catch(() => undefined))?.close();
      file = createDatabaseFileName(name);
      opening = undefined;
      localStorage.setItem(pointer, file);
    },
    async deleteSetAside(days) {
      const isOld = wasCreatedDaysAgo(file, days);
      for (const { name: other = '' } of await indexedDB.databases()) {
        if (other.startsWith(product) && other !== file && (isOld || !other.startsWith(name))) {
          indexedDB.deleteDatabase(other);
        }
      }
    },
  };
};

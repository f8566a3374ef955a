import { createStore, del, get, set } from 'idb-keyval';

import type { SecureStore } from './secureStore.types';

// Not encrypted: in a browser, all patients are invented.
const database = createStore('secure-store', 'entries');

export const secureStore: SecureStore = {
  get: name => get<string>(name, database),
  set: (name, value) => set(name, value, database),
  delete: name => del(name, database),
};

import { deleteItemAsync, getItemAsync, setItemAsync } from 'expo-secure-store';

import type { SecureStore } from './secureStore.types';

export const secureStore: SecureStore = {
  get: async name => (await getItemAsync(name)) ?? undefined,
  set: (name, value) => setItemAsync(name, value),
  delete: name => deleteItemAsync(name),
};

import type { SecureStore } from './secureStore.types';

const entries = new Map<string, string>();

export const secureStore: SecureStore = {
  get: async name => entries.get(name),
  set: async (name, value) => void entries.set(name, value),
  delete: async name => void entries.delete(name),
};

import type { LegacyStore } from './legacyStore.types';

export const legacyItems = new Map<string, string>();

export const legacyStore: LegacyStore = {
  get: async key => legacyItems.get(key) ?? null,
  remove: async key => {
    legacyItems.delete(key);
  },
};

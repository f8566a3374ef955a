import type { Permissions } from './permissions.types';

/** A browser asks by itself, when the camera opens. */
export const permissions: Permissions = {
  getApiLevel: () => 0,
  request: async names => Object.fromEntries(names.map(name => [name, 'granted'])),
  openSettings: async () => undefined,
};

import type { Permission, PermissionAnswer, Permissions } from './permissions.types';

/** What the phone is like and its nurse answers, for tests; what isn't named is granted. */
export const permissionStage = {
  apiLevel: 34,
  answers: {} as Partial<Record<Permission, PermissionAnswer>>,
  asked: [] as Permission[],
  openedSettings: 0,
};

export const permissions: Permissions = {
  getApiLevel: () => permissionStage.apiLevel,
  async request(names) {
    permissionStage.asked = names;
    return Object.fromEntries(names.map(name => [name, permissionStage.answers[name] ?? 'granted']));
  },
  async openSettings() {
    permissionStage.openedSettings += 1;
  },
};

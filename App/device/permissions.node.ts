import type { Permission, PermissionAnswer, Permissions } from './permissions.types';

/** For tests: the phone's Android version and the nurse's answers. Permissions without an answer are granted. */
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

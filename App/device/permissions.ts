import { Linking, PermissionsAndroid, Platform } from 'react-native';
import type { Permissions } from './permissions.types';

export const permissions: Permissions = {
  getApiLevel: () => Number(Platform.Version),
  async request(names) {
    const answers = await PermissionsAndroid.requestMultiple(names.map(name => PermissionsAndroid.PERMISSIONS[name]));
    return Object.fromEntries(names.map(name => [name, answers[PermissionsAndroid.PERMISSIONS[name]]]));
  },
  openSettings: () => Linking.openSettings(),
};

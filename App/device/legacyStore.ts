import AsyncStorage from '@react-native-async-storage/async-storage';
import type { LegacyStore } from './legacyStore.types';

export const legacyStore: LegacyStore = {
  get: key => AsyncStorage.getItem(key),
  remove: key => AsyncStorage.removeItem(key),
};

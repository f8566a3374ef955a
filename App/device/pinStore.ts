import { secureStore } from './secureStore';

const ENTRY = 'nurse-pincode';

/** The PIN that unlocks the app; signing out must remove it. */
export const pinStore = {
  readPin: () => secureStore.get(ENTRY),
  storePin: (pin: string) => secureStore.set(ENTRY, pin),
  deletePin: () => secureStore.delete(ENTRY),
};

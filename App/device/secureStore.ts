import { deleteItemAsync, getItemAsync, setItemAsync, type SecureStoreOptions } from 'expo-secure-store';
import type { SecureStore } from './secureStore.types';

const PAUSES_MS = [100, 300, 1_000, 2_000];
const TRIAL = 'trial';

/**
 * While Android's keystore fails, the library deletes each entry that it is asked for, and an entry that it writes makes
 * all others with the same key unreadable. So each entry is kept three times, under keys of its own. Earlier versions
 * had only the first copy.
 */
const copiesOf = (name: string): SecureStoreOptions[] => [
  {},
  { keychainService: `${name}-2` },
  { keychainService: `${name}-3` },
];

/** Tries it with an entry that nobody needs. */
async function isKeystoreWorking(): Promise<boolean> {
  try {
    await setItemAsync(TRIAL, TRIAL, { keychainService: TRIAL });
    return (await getItemAsync(TRIAL, { keychainService: TRIAL })) === TRIAL;
  } catch {
    return false;
  }
}

async function untilKeystoreWorks(): Promise<void> {
  for (const milliseconds of PAUSES_MS) {
    await new Promise(resolve => setTimeout(resolve, milliseconds));
    if (await isKeystoreWorking()) {
      return;
    }
  }
  throw new Error("The phone's keystore doesn't work");
}

/** Writes the copies that are missing or outdated. What fails is made up for when the entry is read again. */
async function renewCopies(name: string, value: string, copies: SecureStoreOptions[]): Promise<void> {
  try {
    for (const copy of copies) {
      if ((await getItemAsync(name, copy)) !== value) {
        await setItemAsync(name, value, copy);
      }
    }
  } catch {
    console.error(`[SecureStore] Not every copy of ${name} could be written`);
  }
}

export const secureStore: SecureStore = {
  async get(name) {
    const copies = copiesOf(name);
    let failure: unknown;
    for (const copy of copies) {
      if (copy !== copies[0]) {
        // While it fails, this copy would be deleted too.
        await untilKeystoreWorks();
      }
      try {
        const value = await getItemAsync(name, copy);
        if (value !== null) {
          const others = copies.filter(other => other !== copy);
          await renewCopies(name, value, others);
          return value;
        }
      } catch (error) {
        failure = error;
      }
    }
    if (failure) {
      throw failure;
    }
    return undefined;
  },
  async set(name, value) {
    const [first, ...others] = copiesOf(name);
    await setItemAsync(name, value, first);
    // An old value must not come back. Unlike writing, deleting also fails when the disk is full.
    await Promise.all(others.map(copy => deleteItemAsync(name, copy)));
    await renewCopies(name, value, others);
  },
  async delete(name) {
    await Promise.all(copiesOf(name).map(copy => deleteItemAsync(name, copy)));
  },
};

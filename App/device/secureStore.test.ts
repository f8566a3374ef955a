import { beforeEach, expect, it, vi } from 'vitest';
import { secureStore } from './secureStore.ts';

const DEFAULT_SERVICE = 'key_v1';

/**
 * Android's keystore as `SecureStoreModule.kt` uses it. While it fails, no key seems to exist: an entry that is read is
 * then deleted, and one that is written gets a new key, with which the others can't be read any more.
 */
class Keystore {
  keys = new Map<string, symbol>();
  entries = new Map<string, { value: string; key: symbol }>();
  calls = 0;
  isWorking = () => true;
  isDiskFull = false;

  findKey(service: string) {
    this.calls++;
    return this.isWorking() ? this.keys.get(service) : undefined;
  }

  useKey() {
    this.calls++;
    if (!this.isWorking()) {
      throw new Error('The keystore failed');
    }
  }

  async getItemAsync(name: string, { keychainService = DEFAULT_SERVICE } = {}) {
    const place = `${keychainService}-${name}`;
    const entry = this.entries.get(place);
    const key = entry && this.findKey(keychainService);
    if (key) {
      this.useKey();
    }
    if (entry?.key !== key) {
      this.entries.delete(place);
      return null;
    }
    return entry?.value ?? null;
  }

  async setItemAsync(name: string, value: string, { keychainService = DEFAULT_SERVICE } = {}) {
    let key = this.findKey(keychainService);
    if (!key) {
      this.useKey();
      key = Symbol(keychainService);
      this.keys.set(keychainService, key);
    }
    this.useKey();
    this.entries.set(`${keychainService}-${name}`, { value, key });
  }

  async deleteItemAsync(name: string, { keychainService = DEFAULT_SERVICE } = {}) {
    this.entries.delete(`${keychainService}-${name}`);
    if (this.isDiskFull) {
      throw new Error('Could not delete the item from SecureStore');
    }
  }
}

let keystore: Keystore;
let time: number;
vi.mock('expo-secure-store', () => ({
  getItemAsync: (...args: Parameters<Keystore['getItemAsync']>) => keystore.getItemAsync(...args),
  setItemAsync: (...args: Parameters<Keystore['setItemAsync']>) => keystore.setItemAsync(...args),
  deleteItemAsync: (...args: Parameters<Keystore['deleteItemAsync']>) => keystore.deleteItemAsync(...args),
}));

beforeEach(() => {
  keystore = new Keystore();
  time = 0;
  vi.spyOn(globalThis, 'setTimeout').mockImplementation(((work: () => void, milliseconds: number) => {
    time += milliseconds;
    work();
  }) as typeof setTimeout);
});

it('loses nothing when the keystore fails once, at whatever moment', async () => {
  let lastCall = 1;
  for (let failing = 1; failing <= lastCall; failing++) {
    keystore = new Keystore();
    await secureStore.set('key', 'abc');
    await secureStore.set('pin', '1111');
    keystore.calls = 0;
    keystore.isWorking = () => keystore.calls !== failing;
    const read = async () => [await secureStore.get('key'), await secureStore.get('pin')];
    expect(await read()).toEqual(['abc', '1111']);
    // She hears of a failure, and chooses her PIN again.
    await secureStore.set('pin', '2222').catch(() => secureStore.set('pin', '2222'));
    expect(await read()).toEqual(['abc', '2222']);
    expect(await read()).toEqual(['abc', '2222']);
    lastCall = keystore.calls;
  }
});

it('waits while the keystore fails for long, and fails itself rather than lose a copy', async () => {
  await secureStore.set('key', 'abc');
  keystore.isWorking = () => time > 5_000;
  await expect(secureStore.get('key')).rejects.toThrow("keystore doesn't work");
  expect(await secureStore.get('key')).toBe('abc');
});

it('finds the only copy of earlier versions, and adds the others', async () => {
  await keystore.setItemAsync('key', 'abc');
  expect(await secureStore.get('key')).toBe('abc');
  keystore.keys.delete(DEFAULT_SERVICE);
  expect(await secureStore.get('key')).toBe('abc');
});

it('never returns what was replaced or deleted', async () => {
  await secureStore.set('pin', '1111');
  const written = keystore.calls + 2;
  keystore.isWorking = () => keystore.calls <= written;
  await secureStore.set('pin', '2222');
  keystore.isWorking = () => true;
  keystore.keys.delete(DEFAULT_SERVICE);
  expect(await secureStore.get('pin')).toBeUndefined();

  await secureStore.set('pin', '3333');
  await secureStore.delete('pin');
  expect(await secureStore.get('pin')).toBeUndefined();
});

it('reports an entry that a full disk has not taken', async () => {
  keystore.isDiskFull = true;
  await expect(secureStore.set('key', 'abc')).rejects.toThrow('Could not delete');
});

it('a new phone has no entry, and the nurse hardly waits for that', async () => {
  expect(await secureStore.get('key')).toBeUndefined();
  expect(time).toBeLessThan(500);
});

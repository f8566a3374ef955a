import { createStore, del, entries, get, set } from 'idb-keyval';
import type { LocalFiles } from './localFiles.types';
import { randomUUID } from './uuid';

interface KeptFile {
  content: Blob;
  keptAt: number;
}

const LOCAL_SCHEME = /^(file|content|blob|data|kept):/i;
const KEPT = 'kept:';

const database = createStore('kept-files', 'files');
/** One object URL per file, however often it is rendered. */
const viewable = new Map<string, string>();

/** Kept files are in IndexedDB, under an address that only this app understands. */
async function read(address: string): Promise<Blob> {
  if (!address.startsWith(KEPT)) {
    return (await fetch(address)).blob();
  }
  const file = await get<KeptFile>(address, database);
  if (!file) {
    throw new Error('The file is gone');
  }
  return file.content;
}

export const localFiles: LocalFiles = {
  isLocal: address => LOCAL_SCHEME.test(address ?? ''),
  exists: address =>
    read(address).then(
      () => true,
      () => false,
    ),
  async keep(address) {
    const copy = KEPT + randomUUID();
    await set(copy, { content: await read(address), keptAt: Date.now() } satisfies KeptFile, database);
    return copy;
  },
  isKept: address => Boolean(address?.startsWith(KEPT)),
  async listKept() {
    const files = await entries<string, KeptFile>(database);
    return files.map(([address, { keptAt }]) => ({ address, keptAt }));
  },
  // A file picked in a browser ends with the page, when there is no time left to copy it.
  hold: address => localFiles.keep(address),
  release: async () => undefined,
  read,
  async remove(address) {
    const shown = viewable.get(address);
    if (shown) {
      URL.revokeObjectURL(shown);
      viewable.delete(address);
    }
    await del(address, database);
  },
  async toViewable(address) {
    if (!address.startsWith(KEPT)) {
      return address;
    }
    const shown = viewable.get(address) ?? URL.createObjectURL(await read(address));
    viewable.set(address, shown);
    return shown;
  },
};

import { Directory, File, Paths } from 'expo-file-system';
import type { LocalFiles } from './localFiles.types';
import { randomUUID } from './uuid';

const LOCAL_SCHEME = /^(file|content|blob|data):/i;
const DATA_ADDRESS = /^data:[^,]*;base64,/i;

const folder = new Directory(Paths.document, 'kept');
const heldFolder = new Directory(Paths.document, 'held');

/** The app's folders are named with and without `file://`. */
const withoutScheme = (address: string) => address.replace(/^file:\/\//i, '');
/** `File` takes only addresses with a scheme. */
const openFile = (address: string) => new File(address.startsWith('/') ? `file://${address}` : address);
const APP_FOLDERS = [Paths.document, Paths.cache].map(({ uri }) => withoutScheme(uri));

export const localFiles: LocalFiles = {
  isLocal: address =>
    Boolean(address) &&
    (LOCAL_SCHEME.test(address ?? '') || APP_FOLDERS.some(path => withoutScheme(address ?? '').startsWith(path))),
  exists: async address => DATA_ADDRESS.test(address) || openFile(address).exists,
  async keep(address) {
    folder.create({ intermediates: true, idempotent: true });
    const copy = new File(folder, randomUUID());
    if (DATA_ADDRESS.test(address)) {
      await copy.write(address.replace(DATA_ADDRESS, ''), { encoding: 'base64' });
    } else {
      await openFile(address).copy(copy);
    }
    return copy.uri;
  },
  isKept: address => Boolean(address?.startsWith(folder.uri)),
  async listKept() {
    const files = folder.exists ? folder.list().filter(entry => entry instanceof File) : [];
    return files.map(file => ({ address: file.uri, keptAt: file.modificationTime ?? 0 }));
  },
  async hold(address) {
    heldFolder.create({ intermediates: true, idempotent: true });
    const file = openFile(address);
    const held = new File(heldFolder, randomUUID());
    // A picked document is the nurse's own, and stays where it is.
    await (/^content:/i.test(address) ? file.copy(held) : file.move(held));
    return held.uri;
  },
  async release(address) {
    const held = address === undefined ? heldFolder : openFile(address);
    if (held.uri.startsWith(heldFolder.uri) && held.exists) {
      held.delete();
    }
  },
  read: async address => openFile(address),
  async remove(address) {
    const file = openFile(address);
    if (file.exists) {
      file.delete();
    }
  },
  toViewable: async address => address,
};

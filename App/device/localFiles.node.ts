import { mkdtempSync } from 'node:fs';
import { access, readdir, readFile, rename, rm, stat, writeFile } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { fileURLToPath, pathToFileURL } from 'node:url';
import type { LocalFiles } from './localFiles.types';
import { randomUUID } from './uuid';

const LOCAL_SCHEME = /^(file|content|blob|data):/i;
const DATA_ADDRESS = /^data:[^,]*;base64,/i;

const readBytes = async (address: string): Promise<Uint8Array<ArrayBuffer>> =>
  DATA_ADDRESS.test(address)
    ? Uint8Array.from(Buffer.from(address.replace(DATA_ADDRESS, ''), 'base64'))
    : Uint8Array.from(await readFile(fileURLToPath(address)));

const folder = mkdtempSync(join(tmpdir(), 'kept-files-'));
const heldFolder = mkdtempSync(join(tmpdir(), 'held-files-'));

export const localFiles: LocalFiles = {
  isLocal: address => LOCAL_SCHEME.test(address ?? ''),
  exists: address =>
    access(fileURLToPath(address)).then(
      () => true,
      () => false,
    ),
  async keep(address) {
    const copy = join(folder, randomUUID());
    await writeFile(copy, await readBytes(address));
    return pathToFileURL(copy).href;
  },
  isKept: address => Boolean(address?.startsWith(pathToFileURL(folder).href)),
  async listKept() {
    const names = await readdir(folder);
    return Promise.all(
      names.map(async name => {
        const path = join(folder, name);
        return { address: pathToFileURL(path).href, keptAt: (await stat(path)).mtimeMs };
      }),
    );
  },
  async hold(address) {
    const held = join(heldFolder, randomUUID());
    await rename(fileURLToPath(address), held);
    return pathToFileURL(held).href;
  },
  async release(address) {
    const held = address === undefined ? await readdir(heldFolder) : [address];
    await Promise.all(
      held
        .map(name => (address === undefined ? join(heldFolder, name) : fileURLToPath(name)))
        .filter(path => path.startsWith(heldFolder))
        .map(path => rm(path, { force: true })),
    );
  },
  read: async address => new Blob([await readBytes(address)]),
  remove: address => rm(fileURLToPath(address), { force: true }),
  toViewable: async address => address,
};

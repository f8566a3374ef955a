import { mkdtempSync, rmSync } from 'node:fs';
import { access, copyFile, readdir, readFile, rm, stat, writeFile } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { fileURLToPath, pathToFileURL } from 'node:url';
import type { LocalFiles } from './localFiles.types';
import { randomUUID } from './uuid';

const LOCAL_SCHEME = /^(file|content|blob|data):/i;
const DATA_ADDRESS = /^data:[^,]*;base64,/i;

const folder = mkdtempSync(join(tmpdir(), 'kept-files-'));
process.on('exit', () => rmSync(folder, { recursive: true, force: true }));

export const localFiles: LocalFiles = {
  isLocal: address => LOCAL_SCHEME.test(address ?? ''),
  exists: address =>
    access(fileURLToPath(address)).then(
      () => true,
      () => false,
    ),
  async keep(address) {
    const copy = join(folder, randomUUID());
    if (DATA_ADDRESS.test(address)) {
      await writeFile(copy, Buffer.from(address.replace(DATA_ADDRESS, ''), 'base64'));
    } else {
      await copyFile(fileURLToPath(address), copy);
    }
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
  read: async address => new Blob([await readFile(fileURLToPath(address))]),
  remove: address => rm(fileURLToPath(address), { force: true }),
  toViewable: async address => address,
};

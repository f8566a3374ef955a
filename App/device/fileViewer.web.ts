import type { FileViewer } from './fileViewer.types';
import { localFiles } from './localFiles.web';

/** What a browser can show and can't contain scripts, which would run with the rights of the app. The rest is downloaded. */
const SAFE_TYPES = /^(application\/pdf|text\/plain|video\/(mp4|webm|ogg)|image\/(avif|bmp|gif|jpeg|png|webp))$/;
const addresses = new Set<string>();

function toAddress(data: BlobPart, contentType = ''): string {
  const type = SAFE_TYPES.test(contentType) ? contentType : 'application/octet-stream';
  const address = URL.createObjectURL(new Blob([data], { type }));
  addresses.add(address);
  return address;
}

/** A browser keeps the files in memory and shows them in a tab. */
export const fileViewer: FileViewer = {
  save: async ({ data, contentType, name }) => ({ address: toAddress(data, contentType), contentType, name }),
  async open({ address, contentType = '', name = '' }) {
    const file = localFiles.isKept(address) ? toAddress(await localFiles.read(address), contentType) : address;
    if (!SAFE_TYPES.test(contentType)) {
      Object.assign(document.createElement('a'), { href: file, download: name }).click();
    } else if (!window.open(file)) {
      throw new Error('The browser opens no tab');
    }
  },
  async clear() {
    addresses.forEach(address => URL.revokeObjectURL(address));
    addresses.clear();
  },
};

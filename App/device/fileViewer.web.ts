import type { FileViewer } from './fileViewer.types';

/** Types that can't contain scripts, which would run with the rights of the app. All others are downloaded. */
const SAFE_TYPES = /^(application\/pdf|text\/plain|video\/.*|image\/(?!svg).*)$/;
const addresses = new Set<string>();

/** A browser keeps the files in memory and shows them in a tab. */
export const fileViewer: FileViewer = {
  async save({ data, contentType = '' }) {
    const type = SAFE_TYPES.test(contentType) ? contentType : 'application/octet-stream';
    const address = URL.createObjectURL(new Blob([data], { type }));
    addresses.add(address);
    return { address, contentType };
  },
  async open({ address }) {
    if (!window.open(address)) {
      throw new Error('The browser opens no tab');
    }
  },
  async clear() {
    addresses.forEach(address => URL.revokeObjectURL(address));
    addresses.clear();
  },
};

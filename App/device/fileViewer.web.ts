import type { FileViewer } from './fileViewer.types';

/** A page or a drawing with a script in it would run with the rights of the app: all else is offered as a download. */
const HARMLESS = /^(application\/pdf|text\/plain|video\/.*|image\/(?!svg).*)$/;
const addresses = new Set<string>();

/** A browser keeps the files in memory and shows them in a tab. */
export const fileViewer: FileViewer = {
  async save({ data, contentType = '' }) {
    const type = HARMLESS.test(contentType) ? contentType : 'application/octet-stream';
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

import { expect, it, vi } from 'vitest';
// Without its ending, each name would stand for the form for browsers or for tests.
import { fileViewer } from './fileViewer.ts';
import { localFiles } from './localFiles.ts';

const { files, opened } = vi.hoisted(() => ({ files: new Map<string, string>(), opened: [] as unknown[] }));

/** Follows the native module: `JavaFile`, `CopyMoveStrategy` and `preview`. */
vi.mock('expo-file-system', () => {
  const MIME_TYPES: Record<string, string> = { pdf: 'application/pdf' };

  class Entry {
    uri: string;

    constructor(...parts: (Entry | string)[]) {
      const [start, ...names] = parts.map(part => (typeof part === 'string' ? part : part.uri));
      const { href } = new URL([start, ...names.map(name => name!.replace(/[%?#]/g, encodeURIComponent))].join('/'));
      if (/[[\]|]/.test(href)) {
        throw new Error('Illegal character in path');
      }
      this.uri = href;
    }

    get exists() {
      return files.has(this.uri);
    }

    create() {
      files.set(this.uri, '');
    }
  }

  class File extends Entry {
    get extension() {
      return /\.[^./]*$/.exec(decodeURIComponent(this.uri))?.[0] ?? '';
    }

    /** Android's own search for an extension gives up at any other character in the name. */
    get type() {
      const name = decodeURIComponent(this.uri).split('/').at(-1)!;
      return (/^[\w.\-()%]+$/.test(name) && MIME_TYPES[name.split('.').at(-1)!]) || null;
    }

    async write(content: string) {
      files.set(this.uri, content);
    }

    async copy(target: File) {
      files.set(target.uri, files.get(this.uri)!);
    }

    async move(target: File) {
      await this.copy(target);
      files.delete(this.uri);
      this.uri = target.uri;
    }

    async preview({ mimeType = this.type }: { mimeType?: string | null }) {
      opened.push([files.get(this.uri), mimeType]);
    }
  }

  const [document, cache] = ['document', 'cache'].map(name => new Entry(`file:///data/${name}`));
  return { File, Directory: Entry, Paths: { document, cache } };
});

it.each([
  { name: 'rug|scan[1].pdf', contentType: 'application/pdf' },
  { name: 'Verslag één.pdf', contentType: 'application/octet-stream' },
  { name: 'Verslag', contentType: 'application/pdf' },
  { name: 'Remgeld 2.50%', contentType: 'application/pdf' },
])('"$name" of type $contentType opens as a PDF', async ({ name, contentType }) => {
  const data = `${name}: content` as never;
  await fileViewer.open(await fileViewer.save({ ids: ['1'], name, data, contentType }));
  expect(opened.at(-1)).toEqual([data, 'application/pdf']);
});

it('a picked document stays where the nurse has it, and the camera keeps no photo', async () => {
  const [picked, photo] = ['content://cloud/document/1%3A2', 'file:///data/cache/photo.jpeg'] as const;
  for (const address of [picked, photo]) {
    files.set(address, address);
    expect(files.get(await localFiles.hold(address))).toBe(address);
  }
  expect([picked, photo].map(address => files.has(address))).toEqual([true, false]);
});

import { readFileSync } from 'node:fs';

import type { DocumentType } from '../../App/foundation/codes/DocumentType.ts';
import { DOCUMENTS, FILES } from '../kinds.ts';
import type { DocumentRecord } from '../kinds.ts';
import { pdf } from '../pdf.ts';
import type { Store } from '../Store.ts';
import { seedId } from './numbers.ts';
import { ROLES } from './people.ts';

export const JPEG = 'image/jpeg';
const PDF = 'application/pdf';

export interface FileSeed {
  name: string;
  type: string;
  bytes: Buffer;
}

export const seedFile = (name: string) => readFileSync(new URL(`files/${name}`, import.meta.url));

/** All pictures in the seed data are drawings, and none shows a person. */
export const drawing = (name: string) => seedFile(`${name}.jpg`);

export const photo = (name: string, of: string): FileSeed => ({ name, type: JPEG, bytes: drawing(of) });

export const pages = (name: string, title: string, lines?: readonly string[]): FileSeed => ({
  name,
  type: PDF,
  bytes: pdf(title, lines),
});

interface DocumentSeed extends Partial<DocumentRecord> {
  patientResourceId: string;
  registrationDate: string;
  type: DocumentType;
  title: string;
  /** Tells documents with the same title apart, to give each its own id. */
  name?: string | number;
  files: readonly FileSeed[];
}

/** Stores the files of a document, but not the document, which may be part of another one. */
export function newDocument(store: Store, { name = '', files, ...seed }: DocumentSeed) {
  const { patientResourceId, type, title } = seed;
  const resourceId = seedId(`document/${patientResourceId}/${type}/${title}${name}`);
  const attachment = files.map(({ name: fileName, type: contentType, bytes }, index) => {
    const fileId = seedId(`file/${index}/${resourceId}`);
    store.create(FILES, { resourceId: fileId, patientResourceId, type: contentType, bytes });
    return { fileId, fileName, contentType, size: bytes.length };
  });
  return {
    author: ROLES.MARIJKE,
    owner: ROLES.MARIJKE,
    source: 'NURSE' as const,
    language: 'nl',
    direction: 'UNKNOWN' as const,
    deletable: true,
    ...seed,
    resourceId,
    attachment,
  };
}

export const addDocument = (store: Store, seed: DocumentSeed) => store.create(DOCUMENTS, newDocument(store, seed));

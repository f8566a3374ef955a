/*
 * Signs in to a running server, reads a patient's documents page by page and downloads each file,
 * to prove that the seeded list and its attachments work together.
 */
import { expect, it } from 'vitest';

import type { Document } from '../../App/foundation/records/Document.ts';
import type { PagedContent } from '../../App/foundation/records/PagedContent.ts';
import { setupServer } from '../../test/support/setupServer.ts';
import { Clock } from '../Clock.ts';
import { TestClient } from '../TestClient.ts';
import { namedPatients } from './patients.ts';

const server = setupServer();

it('fills three pages with documents whose every file can be downloaded, those inside another one too', async () => {
  const marijke = await TestClient.signIn(server.url);
  const path = `/api/patient/${namedPatients(new Clock()).GOOSSENS.resourceId}/document`;
  const documents: Document[] = [];
  for (const number of [1, 2, 3]) {
    const { page } = await marijke.read<PagedContent<Document>>(`${path}?search=hasAttachment==true&page=${number}`);
    // Expects true, true, false: the seeded documents must fill exactly three pages, so adding or
    // removing many of them in documents.ts can break this.
    expect(page.hasMore).toBe(number < 3);
    documents.push(...page.content);
  }
  const nested = documents.flatMap(({ documents: parts = [] }) => parts);
  // Without this check the test would still pass if no document contained another one.
  expect(nested).not.toEqual([]);
  for (const { resourceId, attachment } of [...documents, ...nested]) {
    for (const { fileId } of attachment) {
      expect((await marijke.send(`${path}/${resourceId}/download/${fileId}?inline=true`)).status).toBe(200);
    }
  }
});

/*
 * Uploads a document with two files to the test server and reads it back, also when answers are
 * lost, files fail or the connection drops. The files are made once, while each test gets a new
 * document, which some hand to the service twice to imitate a nurse who tries again. Faults are
 * set before the upload they should hit, and the server's list then shows whether the document
 * exists once and with both files.
 */
import { beforeAll, beforeEach, expect, it, onTestFinished, vi } from 'vitest';
import { Clock } from '#/server/Clock';
import { namedPatients } from '#/server/seed/patients';
import { setupPhone } from '#/test/support/setupPhone';
import { localFiles } from '#/device/localFiles';
import { DocumentType } from '#/foundation/codes/DocumentType';
import { defaultDocument, type Attachment, type Document } from '#/foundation/records/Document';
import { DocumentAPI } from './DocumentAPI';
import { DocumentService } from './DocumentService';

const PATIENT = namedPatients(new Clock()).DESMET.resourceId;

const { server, phone } = setupPhone();
let document: Document;
let attachments: Attachment[];

beforeAll(async () => {
  // Each file holds its own name as its content, so a download shows which file came back.
  attachments = await Promise.all(
    ['voorzijde', 'achterzijde'].map(async name => ({
      fileId: name,
      fileName: `${name}.jpeg`,
      contentType: 'image/jpeg',
      url: await localFiles.keep(`data:image/jpeg;base64,${btoa(name)}`),
    })),
  );
});
beforeEach(() => {
  document = {
    ...defaultDocument(PATIENT, phone.state.user.userProfile!.practitionerRole, DocumentType.NURSE_PRESCRIPTION_PHOTO),
    title: 'Voorschrift van vandaag',
    attachment: attachments,
  };
});

/**
 * Asks the server, not the phone, and keeps by title only what the test has added.
 */
const readAdded = async () =>
  (await DocumentAPI.findAll(PATIENT, 1)).page.content.filter(({ title }) => title === document.title);

it('adds a document whose files can be read back', async () => {
  expect(await DocumentService.uploadDocument(document, attachments)).toBe('SUCCEEDED');
  const [added] = (await readAdded()) as [Document];
  expect(added.attachment.map(({ fileName }) => fileName)).toEqual(['voorzijde.jpeg', 'achterzijde.jpeg']);
  const { data, status } = await DocumentAPI.download(PATIENT, added.resourceId!, added.attachment[0]!.fileId);
  expect([status, new TextDecoder().decode(data)]).toEqual([200, 'voorzijde']);
});

it('adds a document once when an answer is lost, a file fails and the nurse tries again', async () => {
  // The server creates the document, but the phone gets a 504 instead of the answer.
  await server.disturb({ path: '/document$', acts: true, status: 504 });
  // The first file passes and the second fails, which leaves an incomplete document to clean up.
  await server.disturb({ path: '/upload', skip: 1, status: 500 });
  expect(await DocumentService.uploadDocument(document, attachments)).toBe('FAILED');
  await expect.poll(readAdded).toEqual([]);
  expect(await DocumentService.uploadDocument(document, attachments)).toBe('SUCCEEDED');
  const added = await readAdded();
  expect(added.map(({ attachment }) => attachment.length)).toEqual([2]);
});

it('adds a document once, also when the connection was gone before the incomplete one could be deleted', async () => {
  await server.disturb({ path: '/upload', skip: 1, times: 2, drop: true });
  // As its deletion fails too, the first attempt leaves a document with one file, which must not
  // remain beside the complete one.
  await server.disturb({ method: 'DELETE', path: '/document/', times: 2, drop: true });
  expect(await DocumentService.uploadDocument(document, attachments)).toBe('FAILED');
  expect(await DocumentService.uploadDocument(document, attachments)).toBe('SUCCEEDED');
  expect((await readAdded()).map(({ attachment }) => attachment.length)).toEqual([2]);
});

it('asks the nurse to try again as soon as one file has taken too long', async () => {
  await server.disturb({ path: '/upload', hold: true, times: 9 });
  await server.disturb({ method: 'DELETE', path: '/document/', hold: true });
  // Only these two are replaced, so the clock and the other timers keep running for real.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  onTestFinished(() => void vi.useRealTimers());
  const uploading = DocumentService.uploadDocument(document, attachments);
  // The time may only be moved once the upload has arrived, or its timeout might not have been set
  // yet.
  await server.untilHit();
  await vi.advanceTimersByTimeAsync(60_000);
  expect(await uploading).toBe('FAILED');
  // One request means that the second file wasn't tried after the first had timed out.
  expect((await server.readRequests()).filter(({ path }) => path.endsWith('/upload'))).toHaveLength(1);
});

it('gives each document its list of files, also those within another', async () => {
  const [sent] = (await DocumentAPI.findAll(PATIENT, 1)).page.content;
  const bare = { ...sent, attachment: null };
  // The same record without a list is put at both levels, so both must be repaired.
  const page = { content: [{ ...bare, documents: [bare] }], hasMore: false };
  await server.disturb({ path: '/document\\?', status: 200, body: { page } });
  const [read] = (await DocumentAPI.findAll(PATIENT, 1)).page.content;
  expect([read!, ...read!.documents!].map(({ attachment }) => attachment)).toEqual([[], []]);
});

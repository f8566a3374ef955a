/*
 * Prepares, stores and removes patient documents together with the files attached to them. A
 * visit's documents first get their ids from `withIds`; once the visit is stored,
 * `saveVisitDocuments` merges each with its stored version. Errors are thrown halfway through the
 * writes, so callers rely on the store's transaction to undo what came before.
 */
import { randomUUID } from 'node:crypto';

import type { Call } from './Call.ts';
import { careItem } from './careItem.ts';
import { isSameRecord } from './isSameRecord.ts';
import { DOCUMENTS, FILES } from './kinds.ts';
import type { DocumentRecord } from './kinds.ts';
import { Refusal } from './Refusal.ts';
import type { Store, Stored } from './Store.ts';

type SentDocument = DocumentRecord & { resourceId?: string; version?: number };

/**
 * The time has to be filled in here, before `careItem`, which would set a date without one.
 */
export const documentItem = (sent: SentDocument, call: Call) =>
  careItem(
    {
      ...sent,
      registrationDate: sent.registrationDate || call.clock.now(),
      direction: sent.direction ?? ('UNKNOWN' as const),
    },
    call,
  );

/** Gives new documents their ids, so that the visit that refers to them can be stored first. */
export const withIds = (documents: readonly SentDocument[]) =>
  documents.map(document => ({ ...document, resourceId: document.resourceId || randomUUID() }));

/**
 * An unknown id is ignored, so removing a document twice does no harm. A missing file, however,
 * makes `store.remove` throw.
 */
export function removeDocument(store: Store, id: string) {
  const document = store.find(DOCUMENTS, id);
  if (document) {
    store.remove(DOCUMENTS, id);
    document.attachment.forEach(({ fileId }) => store.remove(FILES, fileId));
  }
}

/**
 * Stores the documents that came with a visit. Their files are uploaded separately, so this never adds an attachment;
 * it removes those that the app has left out.
 */
export function saveVisitDocuments(
  call: Call,
  visit: { resourceId: string; patient: { resourceId: string } },
  documents: readonly (SentDocument & { resourceId: string })[],
) {
  const { store } = call;
  for (const sent of documents) {
    const stored = store.find(DOCUMENTS, sent.resourceId);
    if (stored && stored.patientResourceId !== visit.patient.resourceId) {
      throw new Refusal('NOT_FOUND', `Document ${sent.resourceId} is another patient's.`);
    }
    // No attachment list keeps all files; an empty list removes them all. With a and b stored and
    // a and c sent, a stays, b goes and c is ignored.
    const kept = (stored?.attachment ?? []).filter(
      ({ fileId }) => !sent.attachment || sent.attachment.some(each => each.fileId === fileId),
    );
    // The order of the spreads matters: sent fields win over stored ones, and the fields below win
    // over both. Keeping the stored registration date and version lets an unchanged document
    // compare as equal.
    const document: Stored<DocumentRecord> = {
      ...stored,
      ...documentItem({ ...sent, registrationDate: sent.registrationDate ?? stored?.registrationDate }, call),
      resourceId: sent.resourceId,
      version: stored?.version ?? 1,
      patientResourceId: visit.patient.resourceId,
      attachment: kept,
      deletable: stored?.deletable ?? true,
      encounterReferableItem: { type: 'VISIT', reference: visit.resourceId },
    };
    stored?.attachment.filter(each => !kept.includes(each)).forEach(({ fileId }) => store.remove(FILES, fileId));
    // An unchanged document is not saved, as that would raise its version.
    if (!stored) {
      store.create(DOCUMENTS, document);
    } else if (!isSameRecord(document, stored)) {
      store.save(DOCUMENTS, document);
    }
  }
}

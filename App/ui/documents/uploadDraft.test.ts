import { expect, test } from 'vitest';

import { DocumentType } from '#/foundation/codes/DocumentType';
import type { Document } from '#/foundation/records/Document';
import { aNurse, aPatient, anIntervention } from '#/foundation/records/fixtures';
import type { InterventionRequest } from '#/foundation/records/InterventionRequest';
import { canSave, createDraft, getWoundPhotoSuffix, hasChanges } from './uploadDraft';

const { NURSE_OTHER, NURSE_WOUND_EVALUATION } = DocumentType;
const leg = anIntervention({
  resourceId: 'leg',
  woundConditionDescription: 'Brûlure - Avant-bras',
  interventionRequest: { resourceId: 'prescription' } as InterventionRequest,
});
const heel = anIntervention({ resourceId: 'heel' });
const oldFile = { fileId: 'old' };
const newFile = { fileId: 'new' };

const origin = { patientResourceId: 'patient', author: aNurse, visitResourceId: 'visit' };
const legDocument: Document = {
  ...createDraft(origin, NURSE_WOUND_EVALUATION, leg).document,
  resourceId: 'document',
  note: 'Droog',
  attachment: [oldFile],
};
const withDocuments = { ...origin, visitDocuments: [legDocument] };

test('new files of a wound go into its document in the visit, and another wound gets a document of its own', () => {
  const draft = createDraft(withDocuments, NURSE_WOUND_EVALUATION, leg, [oldFile, newFile]);
  expect(draft.document).toBe(legDocument);
  expect(draft.attachments).toEqual([newFile]);

  const other = createDraft(withDocuments, NURSE_WOUND_EVALUATION, heel, [newFile]);
  expect(other.document).toMatchObject({ interventionResourceId: 'heel', visitResourceId: 'visit', note: '' });
  expect(other.document.resourceId).toBeUndefined();
});

test('a document that was first meant as a wound belongs to no act', () => {
  const draft = createDraft(withDocuments, NURSE_OTHER, leg, [newFile]);
  expect(draft.document.interventionResourceId).toBeUndefined();
  expect(createDraft(withDocuments, NURSE_WOUND_EVALUATION, draft.intervention).document).toBe(legDocument);
});

test('saving needs a file, and for a wound its act if one has a prescription', () => {
  expect(canSave(createDraft(origin, NURSE_OTHER))).toBe(false);
  expect(canSave(createDraft(origin, NURSE_OTHER, undefined, [newFile]))).toBe(true);
  const photoOfWound = createDraft(origin, NURSE_WOUND_EVALUATION, undefined, [newFile]);
  expect(canSave(photoOfWound, [leg])).toBe(false);
  expect(canSave(photoOfWound, [])).toBe(true);
  expect(canSave(photoOfWound, [heel])).toBe(true);
  expect(canSave(createDraft(origin, NURSE_WOUND_EVALUATION, leg, [newFile]), [leg])).toBe(true);

  const draft = createDraft(origin, NURSE_OTHER);
  expect(hasChanges(draft)).toBe(false);
  expect(hasChanges({ ...draft, document: { ...draft.document, note: 'Rood' } })).toBe(true);
});

test("a wound photo is named after the patient and the place, else after the act's wound", () => {
  const wound = { location: { codeText: 'Linkerhiel' } } as Parameters<typeof getWoundPhotoSuffix>[2];
  expect(getWoundPhotoSuffix(leg, aPatient(), wound)).toBe('_Jan.Peeters_Linkerhiel');
  expect(getWoundPhotoSuffix(leg, aPatient())).toBe(' Avant-bras');
  expect(getWoundPhotoSuffix(heel, aPatient())).toBe('');
});

/*
 * Checks the list operations of DocumentUtil: which picked files are accepted, which files count
 * as local, and how files and wound documents are removed or replaced. The cases centre on telling
 * look-alikes apart, such as equal file ids in two documents, equal photos in one, or two
 * documents of the same wound. Expected lists are compared in order, so a replaced document must
 * keep its place.
 */
import { describe, expect, it, vi } from 'vitest';
import { showFlashMessage } from '#/device/flashMessages';
import { aNurse, aPatient } from '#/foundation/records/fixtures';
import { defaultDocument, type Document } from '#/foundation/records/Document';
import { DocumentUtil } from './DocumentUtil';

// Replaced by a mock so that the messages to the nurse can be counted.
vi.mock('#/device/flashMessages', () => ({ showFlashMessage: vi.fn() }));

const aDocument = (title: string, fileIds: string[], changes: Partial<Document> = {}): Document => ({
  ...defaultDocument(aPatient().resourceId, aNurse),
  title,
  attachment: fileIds.map(fileId => ({ fileId })),
  ...changes,
});

it('leaves out files that are there already or too large, the latter with a message', () => {
  const picked = [
    { fileId: '1', fileName: 'largest', size: 9_400_000 },
    { fileId: '2', fileName: 'too large', size: 9_400_001 },
    { fileId: '3', fileName: 'unknown size' },
    { fileId: '4', fileName: 'scan.pdf', size: 5 },
    { fileId: '5', fileName: 'scan.pdf', size: 6 },
  ];
  const added = DocumentUtil.filterAttachments(picked, [{ fileId: '6', fileName: 'scan.pdf', size: 5 }]);
  // File 1 is exactly at the limit and stays, while file 2 is one byte over. An unknown size
  // counts as 0. File 4 matches the present `scan.pdf` of size 5, but file 5 differs in size.
  expect(added.map(({ fileId }) => fileId)).toEqual(['1', '3', '5']);
  // The one message is for file 2: the duplicate is dropped silently.
  expect(showFlashMessage).toHaveBeenCalledOnce();
});

it.each([
  ['file:///cache/photo.jpg', true],
  ['content://media/external/12', true],
  ['data:image/jpeg;base64,AA==', true],
  ['https://example.org/photo.jpg', false],
  [undefined, false],
])('knows whether %s lies on this device', (url, expected) => {
  expect(DocumentUtil.isLocalAttachment({ fileId: 'photo', url })).toBe(expected);
});

describe('removing a file', () => {
  // A file id is unique within its document only.
  const wound = aDocument('Wonde', ['1', '2'], { resourceId: 'wound' });
  // Shares file id 1 with the wound document, so a removal that looked at the file id alone would
  // empty this one too.
  const letter = aDocument('Brief', ['1'], { resourceId: 'letter' });

  it.each([
    ['keeps the other files of its document', wound, [{ ...wound, attachment: [{ fileId: '2' }] }, letter]],
    ['also removes its document when it was the last one', letter, [wound]],
  ])('%s', (_, document, expected) => {
    expect(DocumentUtil.deleteAttachment([wound, letter], document, { fileId: '1' })).toEqual(expected);
  });
});

it('removes one of two photos that are the same, as the nurse picked one twice', () => {
  const [one, other] = ['1', '2'].map(fileId => ({ fileId, fileName: 'a.jpg', size: 8, url: 'file:///a.jpg' }));
  const document = { ...aDocument('Wonde', []), attachment: [one!, other!] };
  // The id decides before name and size do, otherwise the first photo would go instead of the
  // second.
  expect(DocumentUtil.deleteAttachment([document], document, other!)).toEqual([{ ...document, attachment: [one] }]);

  const uploaded = {
    ...aDocument('Wonde', []),
    resourceId: 'saved',
    attachment: [{ ...one!, fileId: '3', url: '/3' }],
  };
  // Without a document id, documents are matched by title, so both are searched. Photo 1 is still
  // found by its id, and the equal photo 3 in the saved document stays.
  expect(DocumentUtil.deleteAttachment([uploaded, document], document, one!)).toEqual([
    uploaded,
    { ...document, attachment: [other] },
  ]);
  // Id 1 is gone after the upload, so the file is recognised by its likeness to photo 3. Its
  // document is then empty and goes too.
  expect(DocumentUtil.deleteAttachment([uploaded], document, one!)).toEqual([]);
});

describe('the photos of a wound in a visit that is not saved yet', () => {
  const photos = aDocument('Wonde', ['1'], { interventionResourceId: 'left leg' });
  // The first has the same title as `photos` but another wound, the second has no wound at all.
  const others = [aDocument('Wonde', ['2'], { interventionResourceId: 'heel' }), aDocument('Ander', ['3'])];

  it('are replaced or removed without touching other documents', () => {
    const renewed = { ...photos, attachment: [{ fileId: '4' }] };
    expect(DocumentUtil.addOrReplaceWoundDocument([photos, ...others], renewed)).toEqual([renewed, ...others]);
    // No document of this wound is present, so it is added at the end.
    expect(DocumentUtil.addOrReplaceWoundDocument(others, photos)).toEqual([...others, photos]);
    expect(DocumentUtil.deleteWoundDocument([photos, ...others], photos)).toEqual(others);
  });

  it("are replaced alone once they are saved, as a colleague's may be beside them", () => {
    // Both belong to the same wound, so only the document id can tell them apart.
    const [his, hers] = ['his', 'hers'].map(resourceId => ({ ...photos, resourceId })) as [Document, Document];
    const changed = { ...hers, attachment: [{ fileId: '4' }] };
    expect(DocumentUtil.addOrReplaceWoundDocument([his, hers], changed)).toEqual([his, changed]);
  });

  it('stay when a document without a wound is added or deleted', () => {
    const note = aDocument('Ander', ['5']);
    // Neither the note nor the last of the others has a wound. If missing ids counted as equal,
    // the note would replace that document.
    expect(DocumentUtil.addOrReplaceWoundDocument(others, note)).toEqual([...others, note]);
    expect(DocumentUtil.deleteWoundDocument(others, note)).toEqual(others);
  });
});

/*
 * Checks how `keepChanges` merges what the nurse typed with a record that was reloaded meanwhile.
 * Its arguments are the form's values, the record they started from and the new record, and mixing
 * up the last two would reverse who changed what. The first table covers whole visits, the next
 * ones documents and notes, and the last test the choice between merging and dropping what was
 * typed.
 */
import { expect, test } from 'vitest';

import { keepChanges } from './keepChanges';

const aFile = (fileId: string, fileName: string, folder = 'https://server') => ({
  fileId,
  fileName,
  size: 8,
  url: `${folder}/${fileId}`,
});
/**
 * A photo still on the device, with its name as id. The tests expect it to count as the same file
 * as a stored one with equal name and size, although id and address differ.
 */
const aPhoto = (fileName: string) => aFile(fileName, fileName, 'file:///photos');

/**
 * The record that both sides started from. The casts let a row give a note, or acts and documents
 * with other fields than these.
 */
const visit = {
  resourceId: 'visit',
  version: 3,
  status: 'PLANNED',
  note: undefined as string | undefined,
  time: '08:00',
  location: { type: 'OTHER', address: { street: 'Markt', postalCode: '8000' } },
  executor: { resourceId: 'anna', version: 1, role: 'NURSE' },
  interventions: [
    { resourceId: 'wash', status: 'PLANNED', note: '' },
    { resourceId: 'inject', status: 'PLANNED' },
    { resourceId: 'weigh', status: 'PLANNED' },
    { resourceId: 'dress', status: 'PLANNED' },
  ] as object[],
  documents: [] as object[],
};

type Visit = typeof visit;

// Rows name only the fields that differ from `visit`, for the nurse, the server and the result.
// The visit's own status comes from the server, but an act keeps the status she gave it. In the
// row with the acts, the server's order comes first: `inject` is dropped because she removed it,
// `weigh` is appended because she changed it, and `dress` disappears because she left it alone. In
// the address row, a merge by field would give Dijk with postal code 9000, which exists on neither
// side.
test.each<[string, Partial<Visit>, Partial<Visit>, Partial<Visit>]>([
  [
    'a typed note stays, version and status come from the server',
    { note: 'Sleutel bij de buren' },
    { version: 4, status: 'EXECUTED', time: '09:00' },
    { version: 4, status: 'EXECUTED', time: '09:00', note: 'Sleutel bij de buren' },
  ],
  [
    'notes that both wrote are joined, at the visit and at an act',
    { note: 'Bel eerst', interventions: [{ resourceId: 'wash', note: 'Warm water' }] },
    { note: 'Pas op de hond', interventions: [{ resourceId: 'wash', note: 'Zachte zeep' }] },
    {
      note: 'Bel eerst\nPas op de hond',
      interventions: [{ resourceId: 'wash', note: 'Warm water\nZachte zeep' }],
    },
  ],
  [
    'two new documents stay both',
    { documents: [{ title: 'Been', attachment: [] }] },
    { documents: [{ title: 'Voet', attachment: [] }] },
    {
      documents: [
        { title: 'Voet', attachment: [] },
        { title: 'Been', attachment: [] },
      ],
    },
  ],
  [
    'both photos that were added to a document stay, one that was uploaded since has its new id',
    { documents: [{ resourceId: 'leg', attachment: [aPhoto('shin'), aPhoto('knee')] }] },
    { documents: [{ resourceId: 'leg', attachment: [aFile('stored', 'shin'), aFile('other', 'heel')] }] },
    {
      documents: [{ resourceId: 'leg', attachment: [aFile('stored', 'shin'), aFile('other', 'heel'), aPhoto('knee')] }],
    },
  ],
  ['an emptied field stays empty', { time: '' }, { version: 4, time: '09:00' }, { version: 4, time: '' }],
  ['a field emptied again gets the new value', { note: '' }, { note: 'Bel eerst' }, { note: 'Bel eerst' }],
  [
    'an address is never mixed from two',
    { location: { type: 'OTHER', address: { street: 'Dijk', postalCode: '8000' } } },
    { location: { type: 'OTHER', address: { street: 'Laan', postalCode: '9000' } } },
    { location: { type: 'OTHER', address: { street: 'Dijk', postalCode: '8000' } } },
  ],
  [
    'another record chosen by the nurse stays whole',
    { executor: { resourceId: 'bert', version: 7, role: 'NURSE' } },
    { executor: { resourceId: 'anna', version: 2, role: 'NURSE' } },
    { executor: { resourceId: 'bert', version: 7, role: 'NURSE' } },
  ],
  [
    'acts: her status and her own act stay, also when a colleague has removed it; new acts come in, removed ones stay away',
    {
      interventions: [
        { resourceId: 'wash', status: 'EXECUTED', note: '' },
        { resourceId: 'weigh', status: 'EXECUTED' },
        { resourceId: 'dress', status: 'PLANNED' },
        { code: 'added by the nurse' },
      ],
    },
    {
      interventions: [
        { resourceId: 'bandage', status: 'PLANNED' },
        { resourceId: 'wash', status: 'PLANNED', note: 'Warm water' },
        { resourceId: 'inject', status: 'PLANNED' },
      ],
    },
    {
      interventions: [
        { resourceId: 'bandage', status: 'PLANNED' },
        { resourceId: 'wash', status: 'EXECUTED', note: 'Warm water' },
        { resourceId: 'weigh', status: 'EXECUTED' },
        { code: 'added by the nurse' },
      ],
    },
  ],
])('%s', (_, typed, loaded, expected) => {
  expect(keepChanges({ ...visit, ...typed }, visit, { ...visit, ...loaded })).toEqual({ ...visit, ...expected });
});

const leg = { title: 'Been', attachment: [aPhoto('shin')] };
/**
 * The same document after saving: it has an id, and its photo another id and address. Only the
 * file still links it to `leg`.
 */
const storedLeg = { ...leg, resourceId: 'leg', attachment: [aFile('1', 'shin')] };

// Without a shared id, documents are paired by a common file. Ids go first and each document is
// used once, so in the third case `storedLeg` takes the stored one and the other stays separate.
// In the last case she knew only `shin`, so the document survives with just `heel`; in the second
// no file is left, and it goes as a whole.
test.each([
  {
    what: 'that has got its id since gets what the nurse adds',
    own: [{ ...leg, attachment: [aPhoto('shin'), aPhoto('knee')] }],
    before: [leg],
    theirs: [storedLeg],
    kept: [{ ...storedLeg, attachment: [aFile('1', 'shin'), aPhoto('knee')] }],
  },
  { what: 'that has got its id since stays removed', own: [], before: [leg], theirs: [storedLeg], kept: [] },
  {
    what: 'stays beside another one with the same file',
    own: [storedLeg, { ...leg, title: 'Ander' }],
    before: [storedLeg],
    theirs: [{ ...storedLeg, note: 'Rood' }],
    kept: [
      { ...storedLeg, note: 'Rood' },
      { ...leg, title: 'Ander' },
    ],
  },
  {
    what: 'that the nurse removes keeps the photo that a colleague has added',
    own: [],
    before: [storedLeg],
    theirs: [{ ...storedLeg, attachment: [aFile('1', 'shin'), aFile('2', 'heel')] }],
    kept: [{ ...storedLeg, attachment: [aFile('2', 'heel')] }],
  },
])('a document $what', ({ own, before, theirs, kept }) => {
  expect(keepChanges({ documents: own }, { documents: before }, { documents: theirs })).toEqual({ documents: kept });
});

// In the first case the server's text is still the old one, so hers is taken without joining. In
// the others both sides changed the text. The last case shows that finding her words inside a
// longer line isn't enough to treat the two as one.
test.each([
  { own: 'Sleutel', theirs: 'Sleutel bij de buren', kept: 'Sleutel', why: 'she shortened it and nobody else did' },
  { own: '', theirs: 'Pas op de hond', kept: 'Pas op de hond', why: 'she emptied it and a colleague wrote' },
  { own: 'Bel eerst', theirs: '', kept: 'Bel eerst', why: 'she wrote and a colleague emptied it' },
  { own: 'Bel eerst\nHond!', theirs: 'Hond! ', kept: 'Bel eerst\nHond!', why: 'hers contains theirs' },
  {
    own: 'Sleutel bij de buren\nBel eerst',
    theirs: 'Sleutel bij de buren\nHond!',
    kept: 'Sleutel bij de buren\nBel eerst\nHond!',
    why: 'both added a line',
  },
  { own: 'pijn', theirs: 'geen pijn', kept: 'pijn\ngeen pijn', why: 'theirs only has the same words' },
])('a note is "$kept" when $why', ({ own, theirs, kept }) => {
  // The text that both started from; in the case where both add a line, it must appear once in the
  // result.
  const before = { note: 'Sleutel bij de buren' };
  expect(keepChanges({ note: own }, before, { note: theirs })).toEqual({ note: kept });
});

test('a new record keeps what was typed when it gets its id, another record gets nothing of it', () => {
  const typed = { note: 'Typed' };
  // The previous record has no id, so this counts as the first save and not as a switch to another
  // record.
  expect(keepChanges(typed, {}, { resourceId: 'new', version: 1 })).toEqual({
    ...typed,
    resourceId: 'new',
    version: 1,
  });
  const other = { resourceId: 'other', version: 1 };
  // `toBe` asks for the very same object: with another id, the new record is returned before any
  // merging starts.
  expect(keepChanges({ ...visit, ...typed }, visit, other)).toBe(other);
});

/*
 * Runs `containsAll` over two tables of cases: in the first the server's copy must count as
 * holding what was sent, in the second as lacking it. Each row gives a title, the copy, what was
 * sent and, where the nurse's change could be a removal, the record before it. The two tables
 * guard opposite errors, so a looser comparison breaks the second and a stricter one the first.
 */
import { describe, expect, it } from 'vitest';
import { containsAll } from './containsAll';

describe('the server’s copy', () => {
  const note = { note: 'Rustig' };
  const act = { resourceId: 'a', code: { code: 'INSUL_1', description: 'Insuline' }, status: 'EXECUTED' };
  const home = { street: 'Kerkstraat', number: '12' };
  const flat = { ...home, box: '3' };
  // Has no id of its own. A row adds `resourceId` where needed, which switches the comparison of
  // the list from position to id.
  const photo = { title: 'Wonde', type: 'NURSE_OTHER', attachment: [] };

  // The `Date` is built from local parts, and a text without a zone is also read as local time, so
  // both give the same second in any time zone. In the row about a new document, `before` has a
  // version and the sent one hasn't, so `language` doesn't count as removed by the nurse.
  it.each<[string, object, object, object?]>([
    ['ids, versions and more', { ...note, resourceId: 'a', version: 2, createdBy: 'x' }, { ...note, version: 1 }],
    ['null in an empty field', { ...note, time: null, documents: [] }, { ...note, time: '' }],
    [
      'other forms of a time',
      { at: new Date(2026, 2, 10, 8, 30).toISOString(), time: '08:30:00' },
      { at: '2026-03-10T08:30:00', time: '08:30' },
    ],
    ['other line ends', { note: 'Rustig\r\nmoe' }, { note: 'Rustig\nmoe ' }],
    [
      'a code in another language',
      { acts: [{ ...act, code: { code: 'INSUL_1', description: 'Insulin' } }] },
      { acts: [act] },
    ],
    [
      'documents that it has made',
      { documents: [{ ...photo, resourceId: 'd', language: 'nl' }] },
      { documents: [photo] },
    ],
    [
      'what it has added to a new document',
      { documents: [{ ...photo, resourceId: 'd', version: 1, language: 'nl' }] },
      { documents: [{ ...photo, resourceId: 'd' }] },
      { documents: [{ ...photo, resourceId: 'd', version: 1, language: 'nl' }] },
    ],
    ['lists that were not sent', { ...note, documents: [photo] }, note, { documents: [photo] }],
    ['what a colleague has added', { ...note, time: '08:30' }, note],
  ])('holds what was sent, with %s', (_, copy, sent, before) => {
    expect(containsAll(copy, sent, before)).toBe(true);
  });

  // In the row with the second photo, the only stored document is already claimed by id `d`, so
  // nothing is left to match the one without an id.
  it.each<[string, object, object, object?]>([
    ['a note', {}, note],
    ['another text', { note: 'Moe' }, note],
    ['a note that the nurse has removed', note, { note: '' }, note],
    ['an unticked box', { timePinned: true }, { timePinned: false }],
    ['the outcome of an act', { acts: [{ ...act, status: 'NOT_EXECUTED' }] }, { acts: [act] }],
    [
      'an act that was taken out',
      { acts: [act, { ...act, resourceId: 'b' }] },
      { acts: [act] },
      { acts: [act, { ...act, resourceId: 'b' }] },
    ],
    [
      'a second photo like the first',
      { documents: [{ ...photo, resourceId: 'd' }] },
      { documents: [{ ...photo, resourceId: 'd' }, photo] },
    ],
    ['the removal of a box number', { addressList: [flat] }, { addressList: [home] }, { addressList: [flat] }],
    [
      'the removal of a box number from an address with a new id',
      { addressList: [{ ...flat, resourceId: 'b' }] },
      { addressList: [home] },
      { addressList: [{ ...flat, resourceId: 'a' }] },
    ],
    [
      'the order of addresses',
      { addressList: [{ city: 'Gent' }, { city: 'Aalst' }] },
      { addressList: [{ city: 'Aalst' }, { city: 'Gent' }] },
    ],
  ])('lacks %s', (_, copy, sent, before) => {
    expect(containsAll(copy, sent, before)).toBe(false);
  });
});

/*
 * Tests the check of entered identity data and its conversion into the record that is saved. Both
 * start from one complete manual entry, in which a case replaces only the fields it is about.
 */
import { expect, it } from 'vitest';
import { findEntryError, toIdentityValidation, type IdentityEntry } from './identityEntry';

const SSIN = '49062190323';
const CARD_NUMBER = '590123456774';

const enter = (entry: Partial<IdentityEntry>): IdentityEntry => ({
  identityValidationType: 'MANUAL',
  documentType: 'EID_CARD',
  ssin: SSIN,
  cardNumber: CARD_NUMBER,
  reasonManualInput: 'READER_UNAVAILABLE',
  ...entry,
});

it.each<[string, Partial<IdentityEntry>, string | undefined]>([
  ['a card with both numbers', {}, undefined],
  ['a mistyped national number', { ssin: '49062190324' }, 'invalidSsin'],
  ['a card without its number', { cardNumber: '' }, 'invalidCardnumber'],
  ['a certificate with a card number', { documentType: 'ATTEST_MUTUALITY' }, 'invalidCardnumber'],
  ['a certificate', { documentType: 'ATTEST_MUTUALITY', cardNumber: '' }, undefined],
  ['a card read on a later day, for a patient without a number', { ssin: '', delayedIdReading: true }, undefined],
])('checks the entry of %s', (_, entry, error) => {
  expect(findEntryError(enter(entry))).toBe(error);
});

it('turns the entry into the identity check that is saved with the visit', () => {
  // `toEqual` ignores undefined properties, so `reasonVignette` needn't be listed for an eID card.
  // The time of the readout changes with each run, so only its format is compared.
  expect(toIdentityValidation(enter({}))).toEqual({
    type: 'MANUAL',
    documentType: 'EID_CARD',
    dateElectronicReadout: expect.stringMatching(/^\d{4}-\d\d-\d\dT\d\d:\d\d:\d\d$/),
    ssin: SSIN,
    documentSerialNumber: CARD_NUMBER,
    reasonManualInput: 'READER_UNAVAILABLE',
  });
  // An empty card number becomes an undefined `documentSerialNumber`, a key that still exists on
  // the object. The round trip through JSON drops it, which shows what is left once the record is
  // serialised.
  const sticker = JSON.parse(
    JSON.stringify(toIdentityValidation(enter({ documentType: 'VIGNETTE_BARCODE', cardNumber: '' }))),
  );
  expect(sticker).toMatchObject({ reasonVignette: 'MISSING_IDENTITY_DOCUMENT' });
  expect(sticker).not.toHaveProperty('documentSerialNumber');
});

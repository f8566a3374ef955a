/*
 * Checks how an address is written, validated, put in a map link and split back into its parts.
 * Validation and the link start from one valid Belgian address, so a different result comes from
 * the part that a case changes.
 */
import { expect, it } from 'vitest';

import { AddressUtil } from './AddressUtil';

/**
 * Must stay valid as it stands, because the cases below spread their changes over it.
 */
const address = { street: 'Kerkstraat', number: '12', postalCode: '9000', city: 'Gent', country: 'be' };

it('writes the street line and leaves out blank parts', () => {
  expect(AddressUtil.getAddressStreet({ ...address, box: 'A', room: '3' })).toBe('Kerkstraat 12 / A / 3');
  expect(AddressUtil.getAddressStreet({ ...address, box: ' ', room: '3' })).toBe('Kerkstraat 12 / 3');
  // Without a street the number alone isn't shown.
  expect(AddressUtil.getAddressStreet({ number: '12' })).toBe('');
});

// The country decides the rule: Belgium takes 1000 to 9999, and a country that the library doesn't
// know is refused. "F-59000 " passes because it is trimmed and loses its prefix first.
it.each([
  [{}, true],
  [{ number: '' }, false],
  [{ postalCode: '900' }, false],
  [{ postalCode: '0999' }, false],
  [{ country: 'nl', postalCode: '1234 AB' }, true],
  [{ country: 'nl', postalCode: '4551 ab' }, true],
  [{ country: 'fr', postalCode: 'F-59000 ' }, true],
  [{ country: 'fr', postalCode: '5900' }, false],
  [{ country: 'atlantis' }, false],
])('accepts an address with %o: %s', (change, valid) => {
  expect(AddressUtil.isValidAddress({ ...address, ...change })).toBe(valid);
});

it('encodes city and street in the map link', () => {
  const link = AddressUtil.createGeoForAndroidNavigation({ ...address, street: 'Rue A&B #1' });
  // City and street are encoded apart, so the + between them stays a separator, while & and #
  // can't end the query early.
  expect(link).toBe('geo:0,0?q=Gent+Rue%20A%26B%20%231%2012');
  expect(AddressUtil.createGeoForAndroidNavigation({ ...address, city: '' })).toBeUndefined();
});

// "Gentbrugge, " is dropped because a street follows it, but "Kerkstraat, " is kept because a
// number does. The 11 and the 1945 stay in the street's name.
it.each([
  ['Kerkstraat 12', 'Kerkstraat', '12'],
  ['Kerkstraat 12 bus 3', 'Kerkstraat', '12', 'bus 3'],
  ['Kerkstraat 12A', 'Kerkstraat', '12', 'A'],
  ['Kerkstraat 12/3', 'Kerkstraat', '12', '/3'],
  ['Kerkstraat 12 (Gentbrugge)', 'Kerkstraat', '12'],
  ['Gentbrugge, Kerkstraat 12', 'Kerkstraat', '12'],
  ['Kerkstraat, 12 bus 3', 'Kerkstraat', '12', 'bus 3'],
  ['Rue du 11 Novembre 25', 'Rue du 11 Novembre', '25'],
  ['Place du 8 Mai 1945 12 bte 4', 'Place du 8 Mai 1945', '12', 'bte 4'],
  ["Rue de l'Église, 7", "Rue de l'Église", '7'],
  ['Kerkstraat'],
])('splits "%s"', (line, street?: string, number?: string, box?: string) => {
  // For a line without a number `street` is undefined, and so is the whole expectation.
  expect(AddressUtil.splitAddressString(line)).toEqual(street && { street, number, ...(box && { box }) });
});

// The repeated pieces can be divided over the pattern in many ways, so the time limit catches a
// change that makes it backtrack too much.
it('refuses a hostile line quickly', () => {
  const start = performance.now();
  expect(AddressUtil.splitAddressString(`${'a, '.repeat(150)}!`)).toBeUndefined();
  expect(performance.now() - start).toBeLessThan(500);
});

it('finds the sub-municipality', () => {
  // The match runs up to the last closing parenthesis, which keeps the inner pair whole.
  expect(AddressUtil.getSubMunicipality('Kerkstraat 12 (Sint-Martens (Latem))')).toBe('Sint-Martens (Latem)');
  expect(AddressUtil.getSubMunicipality('Kerkstraat 12')).toBeUndefined();
});

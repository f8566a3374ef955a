import { postcodeValidator, postcodeValidatorExistsForCountry } from 'postcode-validator';

import { BELGIUM, defaultAddress, type Address } from '#/foundation/records/Address';
import type { ZipCity } from '#/foundation/records/ZipCity';
import { isNotBlank } from './TextUtil';

const BELGIAN_POSTAL_CODE = /^[1-9]\d{3}$/;

// "Gent, Kerkstraat 12": a single word before the comma is the sub-municipality, unless a house number follows it.
const LEADING_SUB_MUNICIPALITY = /^[A-Z]+, (?=[A-ZÀ-ÿ][A-ZÀ-ÿ\d\-., /]*$)/i;
const PARENTHESISED = /\([^()]*\)/g;

// "Rue du 11 Novembre 25": a number right after one of these words is part of the street's name.
const AFTER_ARTICLE = String.raw`(?<=(?:^|[\s'])(?:du|des|de|la|le|les) +)`;
const NOT_AFTER_ARTICLE = AFTER_ARTICLE.replace('?<=', '?<!');
const STREET_NUMBER_BOX = new RegExp(
  String.raw`^(\d*(?:[()A-ZÀ-ÿ'\\\-., ]|${AFTER_ARTICLE}\d+)+[A-Z/]*\d*)[, ]+${NOT_AFTER_ARTICLE}(\d+) *([\wÀ-ÿ\-. /]*)$`,
  'i',
);

const getAddressStreet = (address?: Address): string => {
  if (!address?.street) {
    return '';
  }
  const { street, number, box, room } = address;
  const streetAndNumber = isNotBlank(number) ? `${street} ${number}` : street;
  return [streetAndNumber, ...[box, room].filter(isNotBlank)].join(' / ');
};

const requiredParts = ({ street, number, city, postalCode, country }: Address) => [
  street,
  number,
  city,
  postalCode,
  country,
];

const isValidPostalCode = (written: string, country: string): boolean => {
  // People also write "4551 ab" or "F-59000".
  const postalCode = written.toUpperCase().replace(/^[A-Z]{1,2}[- ]/, '');
  // The library accepts any four digits for Belgium.
  if (country.toLowerCase() === BELGIUM) {
    return BELGIAN_POSTAL_CODE.test(postalCode);
  }
  const countryCode = country.toUpperCase();
  return postcodeValidatorExistsForCountry(countryCode) && postcodeValidator(postalCode, countryCode);
};

const isValidAddress = (address: Address): boolean =>
  requiredParts(address).every(Boolean) && isValidPostalCode(address.postalCode?.trim() ?? '', address.country ?? '');

export const AddressUtil = {
  /** "Kerkstraat 12 / A / 3" */
  getAddressStreet,

  getPostalCodeAndCityString: (address?: Address): string =>
    address ? `${address.postalCode ?? ''} ${address.city ?? ''}` : '',

  getDisplayZipCity: (zipCity?: ZipCity): string => `${zipCity?.zip ?? ''} ${zipCity?.description ?? ''}`,

  isValidAddress,

  isEmptyAddress: (address: Address): boolean => !requiredParts(address).some(Boolean),

  /** Opens the map app of the phone. */
  createGeoForAndroidNavigation: (address?: Address): string | undefined =>
    address && isValidAddress(address)
      ? `geo:0,0?q=${encodeURIComponent(address.city ?? '')}+${encodeURIComponent(getAddressStreet(address))}`
      : undefined,

  /** Identity cards write the sub-municipality in parentheses after the address. */
  getSubMunicipality: (text: string): string | undefined => /\((.*)\)/s.exec(text)?.[1],

  /** Returns undefined when the line has no house number. */
  splitAddressString: (text: string): Address | undefined => {
    const line = LEADING_SUB_MUNICIPALITY.test(text)
      ? text.replace(LEADING_SUB_MUNICIPALITY, '')
      : text.replace(PARENTHESISED, '');
    const parts = STREET_NUMBER_BOX.exec(line);
    if (!parts) {
      return undefined;
    }
    const [, street = '', number = '', box = ''] = parts.map(part => part.trim());
    return {
      ...defaultAddress(),
      ...(street && { street: street.replace(',', '').trim() }),
      number,
      ...(box && { box }),
    };
  },
};

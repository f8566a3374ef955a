/*
 * Prepares what is printed and stored on the identity cards, for makeCards.ts to add keys and
 * certificates. Six cards for patients each show a different situation, and staff get one if their
 * role has a national number. Both kinds pass through cardData, which turns a record into the
 * notation of the card. Everything is computed while the module loads, in order of appearance, and
 * the card numbers depend on that order.
 */
import { readFileSync } from 'node:fs';

import type { Address } from '../../../App/foundation/records/Address.ts';
import type { EidData } from '../../../App/foundation/records/EidData.ts';
import { Clock } from '../../Clock.ts';
import { eidCardNumber, foreignerCardNumber, nationalNumber } from '../numbers.ts';
import { namedPatients } from '../patients.ts';
import { PEOPLE, ROLES } from '../people.ts';
import { CODE_SYSTEMS } from '../referenceData.ts';

/** The content of a card's chip, without its certificate. */
interface CardHolder {
  /**
   * Filled in for staff only; the cards of patients leave it out.
   */
  user?: string;
  about: string;
  data: EidData;
  picture: string;
}

const MONTHS = ['JAN', 'FEB', 'MAAR', 'APR', 'MEI', 'JUN', 'JUL', 'AUG', 'SEP', 'OKT', 'NOV', 'DEC'];

/**
 * Reads synchronously from the pictures folder beside this module, so a missing picture already
 * fails at import.
 */
const picture = (name: string) => readFileSync(new URL(`pictures/${name}.jpg`, import.meta.url)).toString('base64');

/**
 * Loose enough to spread a patient or a practitioner into; only the birth date and the national
 * number are required.
 */
interface Identity {
  firstName?: string;
  lastName?: string;
  birthDate: string;
  ssin: string;
  nationality?: string;
  address?: Address;
}

/**
 * Counts the calls of cardData, and thereby numbers the cards. The foreigner's card uses up number
 * 6 although its card number is replaced afterwards, so the first card for staff gets 7. Moving or
 * inserting a card renumbers those after it.
 */
let issued = 0;

/** Writes names and dates as on a Belgian card. */
function cardData({ firstName = '', lastName = '', birthDate, ssin, nationality, address }: Identity): EidData {
  // Expects year, month and day with hyphens: 1951-07-08 is written as 08 JUL 1951, since month 07
  // is index 6 in MONTHS.
  const [year, month, day] = birthDate.split('-');
  const { street = '', number = '', box, postalCode = '', city = '' } = address ?? {};
  issued += 1;
  // The gender comes from the seventh to ninth digit of the national number: 994 is even and gives
  // V, 905 is odd and gives M. A missing box is dropped from the address line, and a missing
  // nationality counts as be.
  return {
    firstName,
    lastName,
    gender: Number(ssin.slice(6, 9)) % 2 === 0 ? 'V' : 'M',
    birthDate: `${day} ${MONTHS[Number(month) - 1]} ${year}`,
    placeOfBirth: 'Halle',
    address: [street, number, box && `bus ${box}`].filter(Boolean).join(' '),
    postalCode,
    city,
    ssin,
    cardNumber: eidCardNumber(issued),
    documentType: 'BELGIAN_CITIZEN',
    docTypeInt: 1,
    // As long as the certificate, so that no card expires during development.
    validUntil: '31.12.2049',
    nationality: CODE_SYSTEMS.nationality?.find(({ code }) => code === (nationality ?? 'be'))?.texts.nl ?? '',
  };
}

const { GOOSSENS, WOUTERS, DESMET, BENHADDOU, JEANNE_WILLEMS } = namedPatients(new Clock());

/**
 * Each card spreads a patient and then replaces what should differ. The empty string after ssin
 * only satisfies the type, which demands a string.
 */
const patients: CardHolder[] = [
  {
    about: 'is like its patient',
    data: cardData({ ...GOOSSENS, ssin: GOOSSENS.ssin ?? '', address: GOOSSENS.addressList[0] }),
    picture: picture('teapot'),
  },
  {
    about: 'has a new address',
    data: cardData({
      ...WOUTERS,
      ssin: WOUTERS.ssin ?? '',
      address: { street: 'Stationsdreef', number: '12', box: '3', postalCode: '1500', city: 'Halle' },
    }),
    picture: picture('boat'),
  },
  {
    about: 'brings the national number that its patient lacks',
    data: cardData({
      ...DESMET,
      ssin: nationalNumber(DESMET.birthDate, 905),
      address: DESMET.addressList[0],
    }),
    picture: picture('house'),
  },
  {
    about: 'resembles two patients',
    data: cardData({
      ...JEANNE_WILLEMS,
      ssin: nationalNumber(JEANNE_WILLEMS.birthDate, 996),
      address: JEANNE_WILLEMS.addressList[0],
    }),
    picture: picture('tree'),
  },
  {
    about: 'is nobody we know',
    data: cardData({
      firstName: 'Lucienne',
      lastName: 'Ost',
      birthDate: '1951-07-08',
      ssin: nationalNumber('1951-07-08', 994),
      address: { street: 'Zwaluwpad', number: '30', postalCode: '1670', city: 'Pepingen' },
    }),
    picture: picture('lighthouse'),
  },
  {
    about: "is a foreigner's",
    data: {
      ...cardData({ ...BENHADDOU, ssin: BENHADDOU.ssin ?? '', address: BENHADDOU.addressList[0] }),
      placeOfBirth: 'Nador',
      cardNumber: foreignerCardNumber(4_700_001),
      documentType: 'FOREIGNER_B',
      docTypeInt: 12,
    },
    picture: picture('umbrella'),
  },
];

/** Staff can sign in with their own card. */
const nurses = PEOPLE.flatMap(({ user, roleId }): CardHolder[] => {
  const practitioner = Object.values(ROLES).find(({ resourceId }) => resourceId === roleId)?.practitioner;
  // An empty array makes flatMap skip the person, so nobody gets a card without a national number.
  if (!practitioner?.ssin) {
    return [];
  }
  const { ssin } = practitioner;
  // Takes the birth date from the first six digits and assumes a year in the 1900s: 850312 becomes
  // 1985-03-12.
  const birthDate = `19${ssin.slice(0, 2)}-${ssin.slice(2, 4)}-${ssin.slice(4, 6)}`;
  // The practitioner is passed as the address too, because street, number and city are fields of
  // that same record.
  const data = cardData({ ...practitioner, ssin, birthDate, address: practitioner });
  return [{ user, about: 'signs in', data, picture: picture('mill') }];
});

export const CARD_HOLDERS: readonly CardHolder[] = [...patients, ...nurses];

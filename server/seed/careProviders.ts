/*
 * Lists ten care providers: two taken from ROLES, then eight whose numbers are made from their
 * position in a list of names.
 */
import { nihii } from './numbers.ts';
import { ROLES } from './people.ts';

/**
 * Append new names at the end, since a position determines the numbers. Index 3 gives 199103 and,
 * being odd, no cellphone.
 */
const NAMES = [
  ['Astrid', 'Lambrecht'],
  ['Bruno', 'Vandewalle'],
  ['Claire', 'Delcourt'],
  ['Dirk', 'Buyse'],
  ['Elodie', 'Renard'],
  ['Filip', 'Goeminne'],
  ['Griet', 'Haesaert'],
  ['Hugo', 'Marchal'],
] as const;

const { KAREL, ANNE } = ROLES;

/** People outside the practice who can be looked up as members of a care team. */
export const CARE_PROVIDERS = [
  ...[KAREL, ANNE].map(({ practitioner: { firstName, lastName, nihii: number } }) => ({
    firstName,
    lastName,
    nihii: number,
    telephone: '02 000 90 00',
    cellphone: undefined,
  })),
  ...NAMES.map(([firstName, lastName], index) => ({
    firstName,
    lastName,
    nihii: nihii(199100 + index, '004'),
    telephone: `02 000 90 1${index}`,
    cellphone: index % 2 === 0 ? `0400 00 90 1${index}` : undefined,
  })),
];

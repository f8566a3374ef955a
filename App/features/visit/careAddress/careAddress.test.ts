/*
 * Checks which action a care address offers, and how a visit's place and a newly created visit are
 * put into words. The first test is a table that varies the location, the status and the known
 * addresses; the second compares complete formatted texts.
 */
import { expect, it } from 'vitest';

import { ExecutedLocationType } from '#/foundation/codes/ExecutedLocationType';
import { VisitStatus } from '#/foundation/codes/VisitStatus';
import { aPatient, aVisit, id } from '#/foundation/records/fixtures';
import type { ExecutedLocation } from '#/foundation/records/ExecutedLocation';
import { findCareAddressAction } from './careAddress';
import { VisitFormatter } from './VisitFormatter';

/**
 * Has a type and a description but no address, so it counts as no care address at all.
 */
const nowhere: ExecutedLocation = {
  type: ExecutedLocationType.DOMICILE,
  description: 'Thuis',
  automaticLocation: true,
};
const home: ExecutedLocation = { ...nowhere, address: { street: 'Kerkstraat', city: 'Gent' } };
/**
 * Has no address either. It serves to make the list longer than one, which is enough for 'choose',
 * and to give the header a place to name.
 */
const dayCare: ExecutedLocation = {
  type: ExecutedLocationType.RESIDENCE_DAY_CARE,
  resourceId: id('residence'),
  description: 'De Linde',
  automaticLocation: false,
};

// An empty list and an undefined one differ: [] means that no address is known and leads to
// 'addDomicile', while undefined means not loaded and leads to 'choose'.
it.each([
  ['a patient with one address', home, VisitStatus.PLANNED, [home], undefined],
  ['a patient with two addresses', home, VisitStatus.PLANNED, [home, dayCare], 'choose'],
  ['an executed visit', home, VisitStatus.INVOICED, [home, dayCare], undefined],
  ['a cancelled visit', undefined, VisitStatus.CANCELLED, [home, dayCare], undefined],
  ['a visit without address', undefined, VisitStatus.PLANNED, [home], 'choose'],
  ['a patient without any address', undefined, VisitStatus.PLANNED, [], 'addDomicile'],
  ['a domicile without street and city', nowhere, VisitStatus.PLANNED, [], 'addDomicile'],
  ['addresses that could not be read', undefined, VisitStatus.PLANNED, undefined, 'choose'],
])('offers the right action at the care address of %s', (_, location, status, locations, expected) => {
  expect(findCareAddressAction({ status, location }, locations)).toBe(expected);
});

it('names the place of a visit unless it is the domicile, and the patient, day and time of a new visit', () => {
  // A domicile and a missing location give the same bare header; only the day care adds its
  // description.
  expect([home, dayCare, undefined].map(location => VisitFormatter.formatLocation({ location }))).toEqual([
    'Zorgadres',
    'Zorgadres - De Linde',
    'Zorgadres',
  ]);
  const visit = aVisit({ patient: aPatient(), date: '2024-03-05', time: '09:30' });
  expect(VisitFormatter.formatCreatedMessage(visit)).toBe('Peeters Jan \n    \n 05/03/2024 \n 09:30');
});

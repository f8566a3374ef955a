/*
 * Checks how the data of an identity card ends up in a patient record, and how chosen care acts
 * become interventions. The card cases start from blank card data and fill in only the fields that
 * matter, so each expectation shows which source wins: the card, the national number or the stored
 * patient. The domicile cases share one small list of municipalities, in which some postal codes
 * are unique and others are not. They also guard that no address details reach the log.
 */
import { afterEach, describe, expect, test, vi } from 'vitest';

import { GenderType } from '#/foundation/codes/GenderType';
import type { CarePlan } from '#/foundation/records/CarePlan';
import { initialEidData } from '#/foundation/records/EidData';
import type { EidData } from '#/foundation/records/EidData';
import type { InterventionRequest } from '#/foundation/records/InterventionRequest';
import { defaultPatientCreateRequest, defaultPatientDomicile } from '#/foundation/records/Patient';
import type { PatientCreateRequest } from '#/foundation/records/Patient';
import type { WoundCondition } from '#/foundation/records/WoundCondition';
import { defaultZipCity } from '#/foundation/records/ZipCity';
import { Transformer } from './Transformer';

const card = (data: Partial<EidData>): EidData => ({ ...initialEidData(), ...data });

// Lengths 12, 10 and 9 decide by themselves, whatever the type is. The number with 11 digits and
// the missing numbers fall back on the type.
test.each([
  [1, '590123456774', 'EID_CARD'],
  [1, 'B123456748', 'FOREIGNER_CARD'],
  [1, 'b123456748', 'ISIPLUS_CARD'],
  [6, '12345678901', 'EID_CARD'],
  [1, '123456748', 'FOREIGNER_CARD'],
  [7, undefined, 'EID_CARD'],
  [2, undefined, 'FOREIGNER_CARD'],
])('card of type %s with number %s is a %s', (docTypeInt, cardNumber, documentType) => {
  expect(Transformer.transformDocumentType(docTypeInt, cardNumber)).toBe(documentType);
});

describe('transformPatient', () => {
  const patient: PatientCreateRequest = {
    ...defaultPatientCreateRequest(),
    firstName: 'Maria',
    lastName: 'Goossens',
    gender: GenderType.FEMALE,
    birthDate: '1938-03-12',
    ssin: '38031290242',
    nationality: 'BE',
    telephone: '02 000 00 01',
  };

  // The last column lists only the fields that differ from `patient`. In 58452790710 the month 45
  // is 5 raised by 40, the sequence number 907 is odd, so male, and the check digits fit a birth
  // in the 1900s: 1958-05-27.
  test.each<[string, Partial<EidData>, Partial<PatientCreateRequest>]>([
    ['a blank card changes nothing', { firstName: ' ', ssin: ' ' }, {}],
    ['names come from the card', { firstName: 'Maria Josepha', lastName: 'Goossens' }, { firstName: 'Maria Josepha' }],
    [
      'without a gender letter, gender and birth date come from the national number',
      { ssin: '58452790710' },
      { ssin: '58452790710', gender: GenderType.MALE, birthDate: '1958-05-27' },
    ],
    [
      'the gender letter on the card counts for more than the national number',
      { gender: 'V', ssin: '58452790710' },
      { ssin: '58452790710', birthDate: '1958-05-27' },
    ],
    ['an unknown gender letter makes the gender unknown', { gender: 'X' }, { gender: GenderType.UNKNOWN }],
  ])('%s', (_, data, changes) => {
    expect(Transformer.transformPatient(card(data), patient)).toEqual({ ...patient, ...changes });
  });

  test('without a card the patient stays as she is, without a patient the card makes a new one', () => {
    // `toBe` demands the very same object, not an equal copy.
    expect(Transformer.transformPatient(undefined, patient)).toBe(patient);
    expect(Transformer.transformPatient(card({ firstName: 'Noor', gender: 'F' }), undefined, 'FR')).toMatchObject({
      firstName: 'Noor',
      gender: GenderType.FEMALE,
      nationality: 'FR',
      archived: false,
    });
  });
});

describe('transformDomicile', () => {
  const zipCity = (zip: string, description: string) => ({ ...defaultZipCity(), zip, description });
  // 1000, 1040 and 2000 each have one municipality, so the postal code settles them. 9890 and 5100
  // are shared and need the city or the sub-municipality to choose.
  const ZIP_CITIES = [
    zipCity('1000', 'Brussel'),
    zipCity('1040', 'Etterbeek'),
    zipCity('2000', 'Antwerpen'),
    zipCity('9890', 'Asper'),
    zipCity('9890', 'Gavere'),
    zipCity('9890', 'Semmerzake'),
    zipCity('5100', 'Jambes'),
    zipCity('5100', 'Wépion'),
  ];
  // This stored domicile is what the card is compared with: cards with a postal code that starts
  // with 10 may keep it, others can't.
  const livingInBrussels = {
    addressList: [
      { ...defaultPatientDomicile(), street: 'Kerkstraat', number: '12', postalCode: '1000', city: 'Brussel' },
    ],
  };

  afterEach(() => {
    vi.restoreAllMocks();
  });

  // Columns: title, address, postal code and city on the card, expected result. "Bruxelles" isn't
  // in the list, but the unchanged postal code 1000 keeps the stored "Brussel". For Kerkstraat 12
  // in 2000 the area differs, so the equal street and number no longer matter. Without a choice
  // both fields stay undefined, which the template prints as "undefined undefined".
  test.each([
    ['moved within the area', 'Wetstraat 5', '1040', 'Etterbeek', '1040 Etterbeek'],
    ['same house, other postal code of the area', 'Kerkstraat 12', '1040', 'Etterbeek', '1000 Brussel'],
    ['same street name in another town', 'Kerkstraat 12', '2000', 'Antwerpen', '2000 Antwerpen'],
    ['moved within the municipality', 'Wetstraat 5', '1000', 'Bruxelles', '1000 Brussel'],
    ['shared postal code, named as on the card', 'Dorp 1', '9890', 'Gavere', '9890 Gavere'],
    ['sub-municipality, without its accent', 'Rue Haute 1 (WEPION)', '5100', 'Namur', '5100 Wépion'],
    // "Semmerzake" contains every letter of "Mazer", but not the word
    ['sub-municipality that is unknown', 'Dorp 1 (Mazer)', '9890', 'Elders', 'undefined undefined'],
    ['shared postal code, nothing to choose by', 'Dorp 1', '9890', 'Elders', 'undefined undefined'],
  ])('%s', (_, address, postalCode, city, expected) => {
    // The spy keeps the test output quiet and records what is logged, for the check below.
    const log = vi.spyOn(console, 'log').mockImplementation(() => undefined);
    const domicile = Transformer.transformDomicile(card({ address, postalCode, city }), livingInBrussels, ZIP_CITIES);

    expect(`${domicile?.postalCode} ${domicile?.city}`).toBe(expected);
    // All arguments of all calls are joined, so a detail is found wherever it was logged.
    const logged = log.mock.calls.flat().join();
    for (const detail of [address, postalCode, city]) {
      expect(logged).not.toContain(detail);
    }
  });

  test('the address line is split', () => {
    // The blank at the end must not become part of the box. With no patient to compare with, the
    // only municipality of 2000 gives the city.
    const data = card({ address: 'Meir 7 bus 2 ', postalCode: '2000' });
    expect(Transformer.transformDomicile(data, undefined, ZIP_CITIES)).toEqual({
      description: 'Domicilie',
      street: 'Meir',
      number: '7',
      box: 'bus 2',
      postalCode: '2000',
      city: 'Antwerpen',
      country: 'be',
    });
  });

  test.each([
    ['Meir 7', '14'],
    ['Meir 9', undefined],
  ])('a patient whose card says %j has room %j', (address, room) => {
    // The stored address has no city, so it matches no municipality in the list. The card's postal
    // code then leads to 2000, which equals the stored one, and only the house number decides
    // whether the room is kept.
    const patient = { addressList: [{ description: '', street: 'Meir', number: '7', room: '14', postalCode: '2000' }] };
    const data = card({ address, postalCode: '2000' });
    expect(Transformer.transformDomicile(data, patient, ZIP_CITIES)?.room).toBe(room);
  });

  test('an address that cannot be split gives no domicile', () => {
    vi.spyOn(console, 'log').mockImplementation(() => undefined);
    // A street without a number can't be split, even though the postal code alone would have given
    // a city.
    const data = card({ address: 'Kerkstraat', postalCode: '2000' });
    expect(Transformer.transformDomicile(data, undefined, ZIP_CITIES)).toBeUndefined();
  });
});

test('new interventions carry their care plan, wound and executor', () => {
  const executor = { resourceId: 'role', version: 1, practitioner: { resourceId: 'nurse', version: 1 } };
  const concept = { code: 'WO_COMPLEX_1', description: 'Wondzorg', nameCode: 'Wonde', tarificationCode: '424336' };
  const interventionRequest = { resourceId: 'request' } as InterventionRequest;
  // The casts allow records with just the fields that the conversion reads.
  const woundCondition = {
    resourceId: 'wound',
    identification: { codeText: 'Ulcus' },
    location: { codeText: 'Linkerbeen' },
  } as WoundCondition;
  // The first plan has no list of requests at all, and the search has to pass over it to reach the
  // second.
  const plans = [{ resourceId: 'other plan' }, { resourceId: 'plan', interventionRequests: [interventionRequest] }];
  const withWound = { ...concept, interventionRequest, woundCondition };

  const interventions = Transformer.transformInterventions([withWound, concept], { executor }, plans as CarePlan[]);

  expect(interventions[0]).toMatchObject({
    code: withWound,
    status: 'PLANNED',
    executor,
    responsibleNurse: executor,
    carePlanResourceId: 'plan',
    interventionRequestResourceId: 'request',
    woundConditionResourceId: 'wound',
    woundConditionDescription: 'Ulcus - Linkerbeen',
  });
  // Without an intervention request there is nothing to find a care plan by.
  expect(interventions[1]).toMatchObject({ code: concept, carePlanResourceId: undefined });
  expect(interventions[1]?.resourceId).not.toBe(interventions[0]?.resourceId);
});

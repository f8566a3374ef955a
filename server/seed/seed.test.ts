/*
 * Checks the seed data against the app's own validation and reading code, so that a change on
 * either side that breaks the fit shows up here. The tests build a fresh `BackEnd` or ask
 * `namedPatients` for the patients at a clock's date, then run app code such as `Transformer` and
 * the yup schemas on the result. Fixed numbers and ids are compared as well, because they must not
 * depend on the day.
 */
import { X509Certificate } from 'node:crypto';

import { expect, it } from 'vitest';
import type { AnySchema } from 'yup';

import { activityValidation } from '../../App/foundation/records/Activity';
import { documentValidation } from '../../App/foundation/records/Document';
import { medicationRequestValidation } from '../../App/foundation/records/MedicationRequest';
import { patientValidation } from '../../App/foundation/records/Patient';
import { patientRecordItemValidation } from '../../App/foundation/records/PatientRecordItem';
import { practitionerRoleValidation } from '../../App/foundation/records/PractitionerRole';
import { executeVisitValidation, visitValidation } from '../../App/foundation/records/Visit';
import { woundConditionUpdateRequestValidation } from '../../App/foundation/records/WoundCondition';
import { QuestionnaireUtil } from '../../App/foundation/util/QuestionnaireUtil';
import { CardNumberValidator } from '../../App/foundation/util/CardNumberValidator';
import { SsinValidator } from '../../App/foundation/util/SsinUtil';
import { Transformer } from '../../App/foundation/util/Transformer';
import { BackEnd } from '../BackEnd.ts';
import { Call } from '../Call.ts';
import {
  CARE_PLANS,
  CONDITIONS,
  DOCUMENTS,
  GOALS,
  INTERVENTION_REQUESTS,
  NURSE_CONDITIONS,
  OBSERVATIONS,
  PATIENTS,
  PRACTITIONER_ROLES,
  QUESTIONNAIRE_RESPONSES,
  RESULTS,
  VISITS,
  WOUND_CONDITIONS,
} from '../kinds.ts';
import { visitView } from '../visitView.ts';

import { Clock } from '../Clock.ts';
import { EID_CARDS } from './eid/cards.ts';
import { namedPatients } from './patients.ts';
import { PEOPLE, ROLES } from './people.ts';
import { ZIP_CITIES } from './zipCities.ts';

it('gives patients and care givers their fixed numbers and birth dates', () => {
  const patients = namedPatients(new Clock('2026-12-25'));
  const ssins = Object.values(patients).map(({ ssin }) => ssin);
  // `arrayContaining` allows further numbers and any order, but the `undefined` in the list
  // demands that at least one patient has no ssin.
  expect(ssins).toEqual(
    expect.arrayContaining(['38031290242', '41093090193', '58452790710', '47041191066', '03090991339', undefined]),
  );
  // With the clock at 25 December 2026, this patient turns 74 today, and the next one turns 86 two
  // days later.
  expect(patients.VAN_DEN_BOSSCHE.birthDate).toBe('1952-12-25');
  expect(patients.MAES.birthDate).toBe('1940-12-27');
  const { MARIJKE, PIETER, JORIS, FATIMA, KAREL, ANNE } = ROLES;
  expect([MARIJKE, PIETER, JORIS, FATIMA].map(({ practitioner }) => practitioner.ssin)).toEqual([
    '86041790234',
    '90080990592',
    '79110390166',
    '94072290471',
  ]);
  expect([MARIJKE, PIETER, JORIS, KAREL, ANNE].map(({ nihii }) => nihii)).toEqual([
    '49900164401',
    '49900263401',
    '49900362401',
    '19900143004',
    '19900242004',
  ]);
});

it('keeps the further features of the tenant on after a reset when it was started with them', () => {
  const backEnd = new BackEnd({ features: true });
  // Emptying the flags first proves that `reset` restores them, and not that they were merely left
  // alone.
  backEnd.tenant = { ...backEnd.tenant, featureFlags: [] };
  backEnd.reset();
  expect(backEnd.tenant.featureFlags).toContain('visitra.reminder');
  expect(new BackEnd().tenant.featureFlags).not.toContain('visitra.reminder');
});

it('makes cards that read as the app expects', () => {
  const { WOUTERS, DESMET, ...patients } = namedPatients(new Clock());
  const zipCities = ZIP_CITIES.map(place => ({ ...place, code: place.zip, description: place.names.nl }));
  for (const { data, picture, authenticationCertificate } of EID_CARDS) {
    // The type worked out here is also passed to the check of the card number. Type number 1 must
    // give EID_CARD, any other FOREIGNER_CARD.
    const documentType = Transformer.transformDocumentType(data.docTypeInt, data.cardNumber);
    expect(documentType).toBe(data.docTypeInt === 1 ? 'EID_CARD' : 'FOREIGNER_CARD');
    expect(CardNumberValidator.isValidCardNumber(data.cardNumber, documentType)).toBe(true);
    expect(SsinValidator.isValidSsin(data.ssin)).toBe(true);
    expect(new X509Certificate(Buffer.from(authenticationCertificate, 'base64')).subject).toContain(data.ssin);
    // Every JPEG starts like this.
    expect(picture).toMatch(/^\/9j\//);
  }
  const cardOf = (ssin?: string) => EID_CARDS.find(({ data }) => data.ssin === ssin)!.data;
  const { GOOSSENS } = patients;
  // Reading this patient's card must leave the record as it was; a field that differs means that
  // card and patient no longer agree.
  expect(Transformer.transformPatient(cardOf(GOOSSENS.ssin), GOOSSENS, 'be')).toEqual(GOOSSENS);
  // `toMatchObject` lets the result have more fields than the patient's first address.
  expect(Transformer.transformDomicile(cardOf(GOOSSENS.ssin), GOOSSENS, zipCities)).toMatchObject(
    GOOSSENS.addressList[0]!,
  );
  expect(Transformer.transformDomicile(cardOf(WOUTERS.ssin), WOUTERS, zipCities)).toMatchObject({
    street: 'Stationsdreef',
    number: '12',
    box: 'bus 3',
    postalCode: '1500',
    city: 'Halle',
  });
  // This card is found by last name, as its ssin need not be the one in the record. The expected
  // result is the old record with only the ssin taken from the card.
  const newNumber = EID_CARDS.find(({ data }) => data.lastName === DESMET.lastName)?.data;
  expect(Transformer.transformPatient(newNumber, DESMET, 'be')).toEqual({ ...DESMET, ssin: newNumber?.ssin });
});

it('adds records that the app accepts, the same ids on every day', () => {
  const backEnd = new BackEnd();
  const { store } = backEnd;
  const call = new Call({ backEnd, person: PEOPLE[0], language: 'nl', origin: '', params: {}, query: {}, body: {} });
  // The schemas get the visits as `visitView` gives them for this call, not as the store holds
  // them.
  const visits = store.all(VISITS).map(visit => visitView(call, visit));
  const checked: [AnySchema, object[]][] = [
    [practitionerRoleValidation(), store.all(PRACTITIONER_ROLES)],
    [patientValidation(), store.all(PATIENTS)],
    [visitValidation(), visits],
    [executeVisitValidation(), visits.filter(({ executionDateTime }) => executionDateTime)],
    [documentValidation(), store.all(DOCUMENTS)],
    [woundConditionUpdateRequestValidation(), store.all(WOUND_CONDITIONS)],
    [
      patientRecordItemValidation(),
      [
        ...store.all(OBSERVATIONS),
        ...store.all(CONDITIONS),
        ...store.all(NURSE_CONDITIONS),
        ...store.all(GOALS),
        ...store.all(RESULTS),
        ...store.all(QUESTIONNAIRE_RESPONSES),
      ],
    ],
    [
      activityValidation(),
      [...store.all(CARE_PLANS), ...store.all(INTERVENTION_REQUESTS)].flatMap(({ activities = [] }) => activities),
    ],
    [medicationRequestValidation(), store.all(INTERVENTION_REQUESTS).flatMap(each => each.medicationRequests ?? [])],
  ];
  // `validateSync` throws at the first record that doesn't fit, which fails the test. The length
  // is checked first because an empty list would pass without anything having been validated.
  for (const [schema, records] of checked) {
    expect(records.length).toBeGreaterThan(0);
    records.forEach(record => schema.validateSync(record));
  }
  const idsOf = (from: typeof store) =>
    [from.all(VISITS), from.all(OBSERVATIONS), from.all(DOCUMENTS), from.all(GOALS)]
      .flat()
      .map(({ resourceId }) => resourceId);
  // A leap day is set against the default day of the first back end. Ids made from day offsets, as
  // in `seedVisitId`, stay equal where ids made from dates would not. The order must match too.
  expect(idsOf(new BackEnd({ today: '2028-02-29' }).store)).toEqual(idsOf(store));
});

it('answers questionnaires as the form would: nothing hidden, nothing left to specify', () => {
  for (const response of new BackEnd().store.all(QUESTIONNAIRE_RESPONSES)) {
    // `toBe` compares identity: the very same object must come back, so a changed copy fails.
    expect(QuestionnaireUtil.clearHiddenValues(response)).toBe(response);
    expect(QuestionnaireUtil.isValid(response.item)).toBe(true);
  }
});

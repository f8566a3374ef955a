/*
 * Checks the rules for visits in a work list: searching, replacing, closing, following a patient's
 * address or wound, assigning a part of the day and detecting changes. It also checks the daily
 * figures that are derived from visits. Fixtures supply complete records, and each case overrides
 * just the fields it is about. Updates are run on a work list of one day and read back from the
 * returned list, often by object identity, to tell a replaced visit from an untouched one.
 */
import { expect, test } from 'vitest';

import { ClinicalStatus } from '#/foundation/codes/ClinicalStatus';
import { ExecutedLocationType } from '#/foundation/codes/ExecutedLocationType';
import { IdentityDocumentType } from '#/foundation/codes/IdentityDocumentType';
import { IdentityValidationType } from '#/foundation/codes/IdentityValidationType';
import { InterventionStatus } from '#/foundation/codes/InterventionStatus';
import { VisitStatus } from '#/foundation/codes/VisitStatus';
import type { Address } from '#/foundation/records/Address';
import { defaultDayPart } from '#/foundation/records/DayPart';
import { anIntervention, aPatient, aVisit } from '#/foundation/records/fixtures';
import type { Visit } from '#/foundation/records/Visit';
import { StatisticsUtil } from './StatisticsUtil';
import { VisitUtil } from './VisitUtil';

const { PLANNED, EXECUTED, INVOICED, CANCELLED } = VisitStatus;

const workListOf = (...visits: Visit[]) => ({ list: [{ date: '2026-03-10', visits }] });

test('a search starts at three characters and looks at names, street and city', () => {
  const visit = aVisit({
    patient: aPatient({ firstName: 'Élise', lastName: 'Van Damme' }),
    location: { address: { city: 'Gent' }, description: 'Thuis', automaticLocation: true },
  });
  // Takes the search text alone, because `filter` below would otherwise pass the index along as a
  // second argument.
  const found = (search?: string) => VisitUtil.filter(visit, search);
  // Collects the searches that fail, so a failing test shows which ones. A missing text and "xx"
  // are too short to filter on and therefore let the visit through.
  expect([undefined, 'xx', 'van', 'elise', 'GENT', 'Van Damme Élise'].filter(search => !found(search))).toEqual([]);
  // "Elise" is found but "Brugge" isn't: one matching word isn't enough.
  expect(['Brugge', 'Elise Brugge'].filter(found)).toEqual([]);
});

test('an older answer of the server replaces no newer visit', () => {
  const stored = aVisit({ version: 2 });
  // The note differs but the version doesn't, so an equal version must count as not newer.
  const same = { ...stored, note: 'x' };
  const newer = { ...same, version: 3 };
  const update = (visit: Visit, onlyNewer?: boolean) =>
    VisitUtil.updateVisit(workListOf(stored), visit, onlyNewer).list[0]?.visits[0];
  expect(update(same, true)).toBe(stored);
  expect(update(newer, true)).toBe(newer);
  // Without the flag the visit is replaced whatever its version is.
  expect(update(same)).toBe(same);
});

test.each([
  [PLANNED, false],
  [EXECUTED, false],
  [INVOICED, true],
  [VisitStatus.LOCKED_FOR_INVOICING, true],
  [CANCELLED, true],
])('a visit that is %s is closed: %s', (status, expected) => {
  expect(VisitUtil.isVisitClosed({ status })).toBe(expected);
});

test("planned visits at home get the patient's new address, and visits without a location get her first one", () => {
  // The visit's address has no description: `home` adds one for the patient's record, and the
  // expected result leaves it out.
  const address = { street: 'Kerkstraat', number: '12', city: 'Gent', postalCode: '9000', country: 'be' };
  const home = { ...address, description: 'Domicilie' };
  const patient = aPatient({ addressList: [{ ...home, street: 'Lindelaan' }] });
  const newcomer = aPatient({ addressList: [] });
  const residence = { type: ExecutedLocationType.RESIDENCE_DAY_CARE, description: 'Dag', automaticLocation: true };
  // The second element is the address expected afterwards, and its absence means that the visit
  // must have none. A missing location is filled in only for the newcomer, whose record had no
  // address before. The patient with an earlier address keeps a visit without a location, and an
  // executed visit or one in day care isn't moved.
  const cases: [visit: Visit, address?: Address][] = [
    [aVisit({ patient }), address],
    [aVisit({ patient, status: EXECUTED })],
    [aVisit({ patient, location: residence })],
    [aVisit({ patient, location: undefined })],
    [aVisit({ patient: newcomer, location: undefined }), address],
    [aVisit({ patient: newcomer, location: residence })],
  ];
  const other = aVisit({ patient: aPatient({ resourceId: 'other' }) });
  const moved = aPatient({ addressList: [home] });
  const visits = VisitUtil.updatePatientInformationOnAllVisits(
    workListOf(...cases.map(([visit]) => visit), other),
    moved,
  ).list.flatMap(day => day.visits);
  // The visit of the other patient must stay the same object. `pop` also removes it, so that the
  // remaining visits line up with the cases.
  expect(visits.pop()).toBe(other);
  // Every visit of this patient gets the new record, also those whose location stays as it was.
  expect(visits.map(visit => visit.patient)).toEqual(cases.map(() => moved));
  expect(visits.map(({ location }) => location?.address)).toEqual(cases.map(([, expected]) => expected));
});

test("a visit at home keeps its address when the patient's record lacks one", () => {
  const location = {
    type: ExecutedLocationType.DOMICILE,
    address: { city: 'Gent' },
    description: '',
    automaticLocation: true,
  };
  // With an empty address list there is nothing to follow, and the known address must not be
  // wiped.
  const visit = aVisit({ patient: aPatient({ addressList: [] }), location });
  expect(VisitUtil.followDomicile(visit).location).toEqual(location);
});

test('the interventions of a care plan get the description of its wound, executed ones only if they treat it', () => {
  // The second intervention belongs to no care plan and must stay without a description.
  const visit = aVisit({ interventions: [anIntervention({ carePlanResourceId: 'plan' }), anIntervention()] });
  const care = { carePlanResourceId: 'plan', woundConditionResourceId: 'wound' };
  // Both executed visits belong to the plan, but only the first one names the wound.
  const done = [care, { carePlanResourceId: 'plan' }].map(fields =>
    aVisit({ status: EXECUTED, interventions: [anIntervention(fields)] }),
  );
  const wound = {
    resourceId: 'wound',
    carePlanResourceId: 'plan',
    patientResourceId: 'patient',
    clinicalStatus: ClinicalStatus.ACTIVE,
    identification: { codeText: 'Decubitus' },
  };
  const descriptions = (location?: { codeText: string }) =>
    VisitUtil.updateWoundConditionOnAllVisits(workListOf(visit, ...done), 'plan', { ...wound, location })
      .list[0]?.visits.flatMap(({ interventions }) => interventions)
      .map(({ woundConditionDescription }) => woundConditionDescription);
  // The order is that of the work list: two interventions of the planned visit, then one of each
  // executed visit. The last shows that the plan alone isn't enough once a visit is executed.
  expect(descriptions()).toEqual(['Decubitus', undefined, 'Decubitus', undefined]);
  // A wound with a location gets both texts, joined by a dash.
  expect(descriptions({ codeText: 'Hiel' })).toEqual(['Decubitus - Hiel', undefined, 'Decubitus - Hiel', undefined]);
});

// `care` is the answer without the second argument, `withSupervision` the answer with it.
// WO_TOE_EEN_1 is the code for which the two differ. `supervised` can't be derived from the final
// digit alone: WO_EENVOUD_2 is excluded, while WO_COMPLEX_2 is included.
test.each([
  { code: 'WO_EENVOUD_1', care: true, withSupervision: true, supervised: true },
  { code: 'WO_EENVOUD_2', care: true, withSupervision: true, supervised: false },
  { code: 'WO_COMPLEX_2', care: true, withSupervision: true, supervised: true },
  { code: 'WO_TOE_EEN_1', care: false, withSupervision: true, supervised: false },
  { code: 'TOILET', care: false, withSupervision: false, supervised: false },
])('tells whether $code is wound care and can be supervised', ({ code, care, withSupervision, supervised }) => {
  expect(VisitUtil.isWoundCareIntervention({ code })).toBe(care);
  expect(VisitUtil.isWoundCareIntervention({ code }, true)).toBe(withSupervision);
  expect(VisitUtil.isWoundCareInterventionWithWoToePossibility({ code })).toBe(supervised);
});

test('a visit gets the part of the day for its time, unless it already has one or belongs to a tour', () => {
  const part = (resourceId: string, startTime: string, endTime: string) => ({
    ...defaultDayPart(),
    resourceId,
    startTime,
    endTime,
  });
  // The parts touch each other, and the last one ends at 00:00, which is smaller than its own
  // start when compared as text.
  const dayParts = [part('a', '08:00', '12:00'), part('b', '12:00', '18:00'), part('c', '18:00', '00:00')];
  const partOf = (visit: Partial<Visit>) => VisitUtil.addDayPartIdToVisit(aVisit(visit), dayParts).dayPartResourceId;
  // 12:00 is both the end of a and the start of b, so the start belongs to a part and the end
  // doesn't.
  expect(partOf({ time: '12:00' })).toBe('b');
  // An end of 00:00 has to be read as the end of the day, or no time would fit in c.
  expect(partOf({ time: '23:30' })).toBe('c');
  // A time before the first part isn't moved to the nearest one.
  expect(partOf({ time: '07:00' })).toBeUndefined();
  expect(partOf({ time: undefined })).toBeUndefined();
  expect(partOf({ tourResourceId: 'tour' })).toBeUndefined();
  expect(partOf({ dayPartResourceId: 'c' })).toBe('c');
});

test('a visit counts as changed when something would be lost by leaving it', () => {
  const identityValidation = {
    type: IdentityValidationType.MANUAL,
    documentType: IdentityDocumentType.EID_CARD,
    ssin: '',
  };
  // The original is already executed, which matters for the cases with an empty list of
  // interventions.
  const original = aVisit({ status: EXECUTED, identityValidation });
  const changed = (changes: Partial<Visit>) => VisitUtil.didVisitChange({ ...original, ...changes }, original);
  // Without a second visit to compare with, nothing counts as changed.
  expect(VisitUtil.didVisitChange(original)).toBe(false);
  // A form adds these fields without any action of the nurse.
  expect(
    changed({
      note: '',
      documents: [],
      identityValidation: { ...identityValidation, reasonVignette: undefined },
      interventions: original.interventions.map(intervention => ({ ...intervention, note: undefined })),
    }),
  ).toBe(false);
  expect(changed({ note: 'Bel eerst' })).toBe(true);
  expect(changed({ identityValidation: undefined })).toBe(true);
  expect(changed({ interventions: [anIntervention({ status: InterventionStatus.EXECUTED })] })).toBe(true);
  expect(changed({ interventions: [anIntervention(), anIntervention()] })).toBe(true);
  // An empty list is no change while the visit stays executed. The next case also sets the status
  // back to planned, and that does count.
  expect(changed({ interventions: [] })).toBe(false);
  expect(changed({ interventions: [], status: PLANNED })).toBe(true);
});

test('cancelled visits have no part in the figures of the day', () => {
  const chip = { type: IdentityValidationType.CHIP, documentType: IdentityDocumentType.EID_CARD };
  const isiPlus = { type: IdentityValidationType.BARCODE, documentType: IdentityDocumentType.ISIPLUS_CARD };
  const scanned = { type: IdentityValidationType.BARCODE, documentType: IdentityDocumentType.EID_CARD };
  const cancelled = aVisit({ status: CANCELLED, identityValidation: chip });
  // One executed, one invoiced, one planned and one cancelled visit. The invoiced visit counts as
  // executed and the cancelled one drops out, which gives 2 of 3.
  const day = [
    aVisit({ status: EXECUTED, identityValidation: chip }),
    aVisit({ status: INVOICED, identityValidation: scanned }),
    aVisit(),
    cancelled,
  ];
  expect(StatisticsUtil.getExecutedVisitsRatio(day)).toBe('2/3');
  // Only the chip reading counts, as the other scan is a barcode on an eID card: 1 of 3 is 33
  // percent.
  expect(StatisticsUtil.getElectronicReadingsRatio(day)).toBe(33);
  // The barcode of the ISI+ card does count, although its visit is only planned: 2 of 4.
  expect(StatisticsUtil.getElectronicReadingsRatio([...day, aVisit({ identityValidation: isiPlus })])).toBe(50);
  // Nothing is left to count here, and the result has to be 0 rather than NaN.
  expect(StatisticsUtil.getElectronicReadingsRatio([cancelled])).toBe(0);
});

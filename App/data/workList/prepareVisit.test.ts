/*
 * Checks how prepareExecution and prepareCancellation turn a visit into what is stored, and how
 * withoutLocalFiles strips it for sending. The fixtures supply a visit planned on 2026-03-10 at
 * 08:30, and each case overrides only the fields it is about. A hand-made state provides the
 * signed-in nurse, the parts of the day, the feature flags and the cancellation reasons.
 */
import { expect, it } from 'vitest';
import { FeatureFlags } from '#/core/tenant/FeatureFlags';
import type { RootState } from '#/core/store/RootState';
import { defaultDayPart } from '#/foundation/records/DayPart';
import { defaultDocument } from '#/foundation/records/Document';
import { aNurse, anIntervention, aPatient, aVisit, id } from '#/foundation/records/fixtures';
import { defaultIdentityValidation } from '#/foundation/records/IdentityValidation';
import type { Visit } from '#/foundation/records/Visit';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { prepareCancellation, prepareExecution, withoutLocalFiles } from './prepareVisit';

const nurse = { ...aNurse, resourceId: id('signed-in') };
const morning = { ...defaultDayPart(), resourceId: 'morning', startTime: '06:00', endTime: '12:00' };
/**
 * The inactive part has the same hours as the active one and comes first, so a lookup that ignores
 * `active` would yield 'old' instead of 'morning'. The cast hides absent slices: code that starts
 * reading another one gets undefined here.
 */
const stateWith = (featureFlags: string[] = []) =>
  ({
    user: { userProfile: { practitionerRole: nurse } },
    tenantInfo: { featureFlags },
    workList: { dayParts: [{ ...morning, resourceId: 'old', active: false }, morning], tours: [] },
    referenceData: { encounterStatusReasons: { data: [{ code: 'ABSENT', description: 'Patiënt afwezig' }] } },
  }) as unknown as RootState;

const document = { ...defaultDocument(id('patient'), aNurse), title: 'Foto' };
const localFile = { fileId: 'new', url: 'file:///photo.jpeg' };
const storedFile = { fileId: 'stored', url: '/document/1' };

// Each name completes the test title. A planned time gives 2026-03-10T08:30 without seconds, so
// the pattern with seconds proves that the current time was used for today. Without a time, the
// start of the day part counts (06:00), unless the card was read: 23:56:25 then becomes 23:56. A
// time given by the nurse is kept as it is.
it.each<{ name: string; visit: Partial<Visit>; prepared: Partial<Visit>; flags?: string[] }>([
  { name: 'of another day at its own time', visit: {}, prepared: { executionDateTime: '2026-03-10T08:30' } },
  {
    name: 'of today now',
    visit: { date: DateFormatter.formatToInternationalDate() },
    prepared: { executionDateTime: expect.stringMatching(/T\d\d:\d\d:\d\d$/) },
  },
  {
    name: 'without a time, entered the next day, in its part of that day',
    visit: { time: undefined, dayPartResourceId: 'morning' },
    prepared: { executionDateTime: '2026-03-10T06:00' },
  },
  {
    name: 'without a time, ended after midnight, when the patient was there',
    visit: {
      time: undefined,
      dayPartResourceId: 'morning',
      identityValidation: { ...defaultIdentityValidation(), dateElectronicReadout: '2026-03-10T23:56:25' },
    },
    prepared: { executionDateTime: '2026-03-10T23:56' },
  },
  {
    name: 'at the time that the nurse gave',
    visit: { executionDateTime: '2026-03-10T09:12:00' },
    prepared: { executionDateTime: '2026-03-10T09:12:00' },
  },
  { name: 'in its part of the day', visit: {}, prepared: { dayPartResourceId: 'morning' } },
  { name: 'without a time', visit: { time: undefined }, prepared: { dayPartResourceId: undefined } },
  { name: 'without a card', visit: {}, prepared: { identityValidation: undefined } },
  {
    name: 'without a card where none is needed',
    visit: { patient: aPatient({ ssin: '85073003328' }) },
    prepared: { identityValidation: expect.objectContaining({ type: 'MANUAL', ssin: '85073003328' }) },
    flags: [FeatureFlags.COVID],
  },
])('executes a visit $name', ({ visit, prepared, flags }) => {
  // Rows without flags pass undefined, which makes stateWith fall back to an empty list.
  const executed = prepareExecution(aVisit(visit), stateWith(flags));
  // These results hold for every row: the signed-in nurse becomes executor of the visit and of its
  // act, and also the responsible nurse.
  expect(executed).toMatchObject({
    status: 'EXECUTED',
    executor: nurse,
    interventions: [{ executor: nurse, responsibleNurse: nurse }],
  });
  expect(executed).toEqual(expect.objectContaining(prepared));
});

it('sends a visit without the files that only the phone has, and an execution also without empty documents', () => {
  const visit = aVisit({
    documents: [
      { ...document, attachment: [localFile] },
      { ...document, attachment: [] },
      { ...document, resourceId: id('document'), attachment: [storedFile, localFile] },
    ],
  });
  const filesOf = ({ documents }: Visit) => documents?.map(({ attachment }) => attachment);
  // Stripping files keeps the documents themselves, even those left with an empty list.
  expect(filesOf(withoutLocalFiles(visit))).toEqual([[], [], [storedFile]]);
  // Order matters: the execution drops only the second document, because the first still holds its
  // local file then. Stripping empties that one afterwards, so two documents remain.
  expect(filesOf(withoutLocalFiles(prepareExecution(visit, stateWith())))).toEqual([[], [storedFile]]);
});

const IN_FRENCH = { code: 'ABSENT', display: 'Patient absent', system: 'encounter-status-reason' };

// A text equal to a known description becomes its code, any other text is kept as free text, and a
// list of codes passes through unchanged, including its `system`.
it.each([
  { reason: 'Patiënt afwezig', codes: [{ code: 'ABSENT', display: 'Patiënt afwezig' }], text: undefined },
  { reason: 'Bij de kapper', codes: [], text: 'Bij de kapper' },
  { reason: [IN_FRENCH], codes: [IN_FRENCH], text: undefined },
])('cancels with $reason, and nothing of an execution is left', ({ reason, codes, text }) => {
  // Starts from an executed visit, so that each field to be cleared has a value.
  const visit = aVisit({
    status: 'EXECUTED',
    note: 'Wonde verzorgd',
    exceptionalEventType: 'DECEASED',
    executionDateTime: '2026-03-10T09:12:00',
    interventions: [anIntervention({ status: 'EXECUTED' })],
  });
  const prepared = prepareCancellation(visit, reason, stateWith());
  expect(prepared).toMatchObject({
    status: 'PLANNED',
    exceptionalEventType: 'NONE',
    statusReasonCodes: codes,
    interventions: [{ status: 'PLANNED' }],
  });
  expect(prepared.statusReasonCodeText).toBe(text);
  // Stricter than expecting undefined: the key itself must be gone.
  expect(prepared).not.toHaveProperty('note');
  expect(prepared).not.toHaveProperty('executionDateTime');
  // An event such as CARE_INSTITUTION survives the cancellation, whereas DECEASED above is reset
  // to NONE.
  const announced = aVisit({ exceptionalEventType: 'CARE_INSTITUTION' });
  expect(prepareCancellation(announced, reason, stateWith())).toMatchObject({
    exceptionalEventType: 'CARE_INSTITUTION',
  });
});

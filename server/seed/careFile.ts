/*
 * Seeds conditions, meetings, allergies, consents, eHealth and hub links and medication schemes.
 * Each kind has a local helper that fills in the usual fields, and the calls supply what differs.
 * Dates are written as day offsets for the clock, with negative numbers for the past. Order
 * matters in two places: the palliative condition is created before the meetings that refer to it,
 * and the patient to be marked as deceased must already be in the store.
 */
import type { AllergyIntolerance } from '../../App/foundation/records/AllergyIntolerance.ts';
import type { Condition } from '../../App/foundation/records/Condition.ts';
import type { Patient } from '../../App/foundation/records/Patient.ts';
import type { Clock } from '../Clock.ts';
import {
  ALLERGIES,
  CONDITIONS,
  CONSENTS,
  EHEALTH_LINKS,
  HUBS_LINKS,
  MEDICATION_SCHEMES,
  MEETINGS,
  PATIENTS,
} from '../kinds.ts';
import type { Consent } from '../kinds.ts';
import { pdf } from '../pdf.ts';
import type { Store } from '../Store.ts';
import { seedId } from './numbers.ts';
import { namedPatients, plainPatientId } from './patients.ts';
import { ROLES } from './people.ts';

/** A condition is palliative when it has all of these codes. */
const PALLIATIVE_CODES = ['10077458', 'A99', 'Z51.5'];

/** Adds what physicians and others recorded, which the app only reads, and consents. */
export function addCareFile(store: Store, clock: Clock) {
  const patients = namedPatients(clock);
  const { GOOSSENS, JOZEF_PEETERS, LEMAIRE, VAN_DEN_BOSSCHE, WOUTERS, FRANCOTTE, BENHADDOU, CLAES } = patients;

  // The id joins patient and text, so 'Hoge bloeddruk' can occur for both GOOSSENS and FRANCOTTE,
  // but not twice for one patient. The day sets both onsetDate and registrationDate. The others
  // are spread last, so they can replace a default, or clear it with an explicit undefined.
  const diagnose = (
    { resourceId: patientResourceId }: Patient,
    text: string,
    codes: string[],
    day: number,
    others: Partial<Condition> = {},
  ) =>
    store.create(CONDITIONS, {
      resourceId: seedId(`condition/${patientResourceId}/${text}`),
      patientResourceId,
      identification: { codeText: text, code: codes.map(code => ({ system: 'icpc', code, display: text })) },
      description: text,
      clinicalStatus: 'ACTIVE',
      verificationStatus: 'CONFIRMED',
      onsetDate: clock.day(day),
      registrationDate: clock.day(day),
      treatedInCooperation: false,
      language: 'nl',
      author: ROLES.KAREL,
      owner: ROLES.KAREL,
      confidentiality: 'C6',
      ...others,
    });
  diagnose(GOOSSENS, 'Diabetes type 2', ['T90'], -4000, {
    treatedInCooperation: true,
    note: 'Opvolging samen met de diabeteseducator, elke drie maanden bloedonderzoek.',
  });
  diagnose(GOOSSENS, 'Hoge bloeddruk', ['K86'], -800, { note: 'Sinds de behandeling goed onder controle.' });
  // Starts at day -900 and ends at -700, so the condition lasted 200 days.
  diagnose(GOOSSENS, 'Heupbreuk', ['L75'], -900, { clinicalStatus: 'RESOLVED', abatementDate: clock.day(-700) });
  // An incomplete record: no dates, no code, no note.
  diagnose(GOOSSENS, 'Staar aan het linkeroog', [], -9, { onsetDate: undefined, verificationStatus: 'PROVISIONAL' });
  // Recorded at day -200, long after it ended at -5200. The onset has to be cleared, because the
  // default would place it 5000 days after the end.
  diagnose(GOOSSENS, 'Maagzweer', ['D86'], -200, {
    onsetDate: undefined,
    abatementDate: clock.day(-5200),
    clinicalStatus: 'REMISSION',
  });
  diagnose(LEMAIRE, 'Spataders', ['K95'], -5000, { note: 'Draagt compressiekousen, behalve in de zomer.' });
  diagnose(LEMAIRE, 'Trombose in het linkerbeen', ['K94'], -2100, {
    clinicalStatus: 'RESOLVED',
    abatementDate: clock.day(-1900),
  });
  diagnose(CLAES, 'Dementie', ['P70'], -1100, { treatedInCooperation: true });
  diagnose(CLAES, 'Longontsteking', ['R81'], -105, { clinicalStatus: 'RESOLVED', abatementDate: clock.day(-90) });
  diagnose(FRANCOTTE, 'Hoge bloeddruk', ['K86'], -3000);
  // The result is kept because the meetings need its resourceId. All the palliative codes go into
  // this one condition, since spreading them over several would not make any of them palliative.
  const palliative = diagnose(FRANCOTTE, 'Palliatieve zorg', PALLIATIVE_CODES, -40, {
    author: ROLES.ANNE,
    owner: ROLES.ANNE,
  });

  // Each meeting belongs to FRANCOTTE and to the palliative condition. The id depends on the
  // reason text alone, so no two meetings may share one. Participants are stored as bare names,
  // without a reference to their role or related person record.
  const meet = (reasonCodeText: string, day: number, withSister: boolean) =>
    store.create(MEETINGS, {
      resourceId: seedId(`meeting/${reasonCodeText}`),
      patientResourceId: FRANCOTTE.resourceId,
      conditionResourceId: palliative.resourceId,
      reasonCodeText,
      period: { startDate: clock.day(day) },
      careTeamParticipants: [ROLES.ANNE, ROLES.MARIJKE].map(({ practitioner: { firstName, lastName } }) => ({
        practitioner: { firstName, lastName },
      })),
      relatedPersonParticipants: withSister ? [{ firstName: 'Odile', lastName: 'Françotte' }] : [],
    });
  meet('Afspraken over pijnstilling', -10, true);
  meet('Start van de palliatieve zorg', -38, false);

  // The id path holds the text but no patient, so two patients can't both have 'Latex' without
  // asking for the same id. Without others, the categories stay an empty list and there is no
  // asserter, reaction or note.
  const allergy = ({ resourceId }: Patient, text: string, others: Partial<AllergyIntolerance> = {}) =>
    store.create(ALLERGIES, {
      resourceId: seedId(`allergy/${text}`),
      patientResourceId: resourceId,
      code: { codeText: text },
      categories: [],
      ...others,
    });
  allergy(WOUTERS, 'Penicilline', {
    categories: ['medication'],
    asserter: ROLES.KAREL,
    reactionManifestation: { codeText: 'Huiduitslag' },
  });
  allergy(WOUTERS, 'Noten', {
    categories: ['food'],
    asserter: ROLES.KAREL,
    reactionManifestation: { codeText: 'Zwelling van de lippen' },
    note: 'Ook sporen vermijden.',
  });
  allergy(GOOSSENS, 'Latex', {
    categories: ['environment'],
    asserter: ROLES.MARIJKE,
    reactionManifestation: { codeText: 'Rode, jeukende huid' },
    note: 'Handschoenen van nitril gebruiken.',
  });
  allergy(GOOSSENS, 'Wespengif', { categories: ['biologic', 'environment'], asserter: ROLES.KAREL });
  // An incomplete record.
  allergy(GOOSSENS, 'Kleefpleisters');
  allergy(CLAES, 'Iodine', {
    categories: ['medication'],
    asserter: ROLES.RUTH,
    reactionManifestation: { codeText: 'Blisters' },
    note: 'Disinfect with chlorhexidine.',
  });
  allergy(LEMAIRE, 'Lanoline', {
    categories: ['medication'],
    asserter: ROLES.KAREL,
    reactionManifestation: { codeText: 'Eczeem rond de wonde' },
  });

  // Asks only for a resourceId, so a patient read from the store will do as well as a named one.
  // The day is compared with undefined because 0 is a valid offset that a plain truth test would
  // drop.
  const consent = ({ resourceId }: { resourceId: string }, status: Consent['status'], day?: number) =>
    store.create(CONSENTS, { resourceId, status, signDate: day === undefined ? undefined : clock.day(day) });
  consent(GOOSSENS, 'GIVEN', -300);
  consent(LEMAIRE, 'GIVEN', -430);
  consent(JOZEF_PEETERS, 'GIVEN', -900);
  consent(CLAES, 'GIVEN', -1000);
  consent(WOUTERS, 'REVOKED', -30);
  consent(VAN_DEN_BOSSCHE, 'UNKNOWN');
  consent(BENHADDOU, 'ABSENT');
  // The server reports this consent as DECEASED.
  const late = store.find(PATIENTS, plainPatientId(24));
  // When the store has no such patient, both the amendment and the consent are skipped.
  if (late) {
    // The spread keeps the patient's other fields. Death falls at day -20, 680 days after the
    // consent was signed, and the consent itself is stored as GIVEN.
    store.amend(PATIENTS, { ...late, deceased: true, deceasedDate: clock.day(-20) });
    consent(late, 'GIVEN', -700);
  }

  // Creates one record in each given kind, both by default, under the patient's own id. A link
  // lasts 455 days: one from day -60 runs until 395, while one from -500 ended at -45 and so has
  // already expired.
  const link = ({ resourceId }: Patient, day: number, kinds = [EHEALTH_LINKS, HUBS_LINKS]) =>
    kinds.forEach(kind =>
      store.create(kind, {
        resourceId,
        linkType: 'nurse',
        startDate: clock.day(day),
        endDate: clock.day(day + 455),
        author: 'Marijke Verhelst',
      }),
    );
  link(LEMAIRE, -60);
  // Gets an eHealth link but no hub link, so the two can be seen to differ.
  link(CLAES, -200, [EHEALTH_LINKS]);
  link(JOZEF_PEETERS, -500);

  // The PDF is made while seeding, and its bytes are kept in the record itself. As the patient's
  // id is the record's id, all lines of a patient belong in one call.
  const scheme = ({ resourceId }: Patient, lines: string[]) =>
    store.create(MEDICATION_SCHEMES, {
      resourceId,
      patientResourceId: resourceId,
      type: 'application/pdf',
      bytes: pdf('Medicatieschema', lines),
    });
  scheme(GOOSSENS, [
    'Insulare 100 U/ml: 12 eenheden voor het ontbijt en voor het avondmaal',
    'Cardolix 5 mg: elke ochtend één tablet',
  ]);
  scheme(CLAES, [
    'Dolpermin 5 mg: één tablet om 8, 14 en 20 uur',
    'Laxidoce 10 g: elke avond één zakje',
    'Zinkalva 200 mg/g: bij elke wondzorg',
  ]);
  scheme(LEMAIRE, ['Zinkalva 100 mg/g: bij elke wondzorg']);
}

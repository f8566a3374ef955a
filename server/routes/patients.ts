/*
 * Covers the patient file: searching, creating and changing patients, their photo, notes, care
 * locations and insurance details. Searches filter all patients with a predicate built once from
 * the request, then sort by name before cutting the result into pages or slices. Photos are
 * records of their own under the patient's id, and the `photo` flag on the patient tells whether
 * there is one. Changes therefore keep that flag out of the sender's hands and leave it to the
 * photo upload.
 */
import type { Patient } from '../../App/foundation/records/Patient.ts';
import { FileAnswer } from '../answer.ts';
import type { Call } from '../Call.ts';
import { FILE_OPENINGS, FORFAITS, GLOBAL_MEDICAL_FILES, PATIENTS, PATIENT_NOTES, PHOTOS } from '../kinds.ts';
import type { StoredNote } from '../kinds.ts';
import { automaticLocation, locationsOf } from '../locations.ts';
import { Refusal } from '../Refusal.ts';
import { resourceRoutes } from '../resourceRoutes.ts';
import type { Route } from '../Route.ts';
import { freeText, optional, record } from '../shapes.ts';
import { sortedBy } from '../sortedBy.ts';
import type { Stored } from '../Store.ts';
import { fold } from '../Texts.ts';

const ONE = '/api/patient/:patient';
/**
 * Counted after trimming, so spaces around a text don't help it reach the minimum.
 */
const SHORTEST_SEARCH = 3;

const SUGGEST_REQUEST = record<Patient>({
  firstName: optional(freeText),
  lastName: optional(freeText),
  gender: optional(freeText),
  birthDate: optional(freeText),
  ssin: optional(freeText),
});

/**
 * Plain reads also go through `getRecordToChange`, so they meet the same conditions as a change
 * does.
 */
const patientOf = (call: Call) => call.getRecordToChange(PATIENTS, call.param('patient'));

/**
 * Sorts by last name, then by first name among equal last names.
 */
const sorted = (patients: Stored<Patient>[]) =>
  sortedBy('lastName,firstName', patients, {
    firstName: ({ firstName }) => firstName,
    lastName: ({ lastName }) => lastName,
  });

/**
 * C1 notes are visible to their author's role alone; notes with another confidentiality are
 * visible to whoever may read notes.
 */
const isReadableNote = ({ confidentiality, authorRoleId }: StoredNote, { person }: Call) =>
  confidentiality !== 'C1' || authorRoleId === person.roleId;

/** Matches names in either order, the municipality, the start of a national number, or a record number. */
const matchesText = (text: string) => {
  const wanted = fold(text);
  // Digits count only if the text has nothing but digits, spaces, dots and hyphens: "85.07-30"
  // becomes "850730", while "laan 12" gives an empty string. The empty string must be excluded
  // below, since each national number starts with it.
  const digits = /[^\d .-]/.test(wanted) ? '' : wanted.replace(/\D/g, '');
  // Repeating the first name covers both orders. "Jan Peeters Jan" contains "Jan Peeters" as well
  // as "Peeters Jan". The city is that of the first address in the list, and a record number has
  // to match in full.
  return ({ firstName, lastName, addressList: [domicile], ssin = '', recordNumber }: Patient) =>
    [`${firstName} ${lastName} ${firstName}`, domicile?.city ?? ''].some(field => fold(field).includes(wanted)) ||
    (digits !== '' && ssin.startsWith(digits)) ||
    recordNumber === wanted;
};

/**
 * Matches patients who may be the person described: the same national number, or two equal ones of first name, last
 * name and birth date.
 */
const resembles = ({ firstName, lastName, birthDate, gender, ssin }: Partial<Patient>) => {
  // Two missing values don't count as equal; otherwise patients with incomplete data would
  // resemble everyone.
  const isSame = (a?: string, b?: string) => Boolean(a && b) && fold(a ?? '') === fold(b ?? '');
  return (patient: Patient) => {
    // An equal national number settles it at once, even if the gender differs. With no name or
    // birth date to go by, a different number settles it too. If such details were sent, a
    // different number isn't decisive and the comparison goes on.
    if (ssin && (patient.ssin === ssin || !(firstName || lastName || birthDate))) {
      return patient.ssin === ssin;
    }
    const common = [
      isSame(firstName, patient.firstName),
      isSame(lastName, patient.lastName),
      isSame(birthDate, patient.birthDate),
    ].filter(Boolean).length;
    // Same last name and birth date make two, so a changed first name still matches; a birth date
    // alone doesn't. A gender, when given, must agree but adds nothing to the count.
    return common >= 2 && (!gender || gender === patient.gender);
  };
};

export const patientRoutes: Route[] = [
  { method: 'GET', path: ONE, right: 'PATIENT READ', answer: patientOf },
  {
    method: 'GET',
    path: '/api/patient/search/sliced',
    right: 'PATIENT READ',
    answer: call => {
      const text = call.queryText('searchText')?.trim() ?? '';
      if (text.length < SHORTEST_SEARCH) {
        throw new Refusal('INVALID', `A search takes ${SHORTEST_SEARCH} characters or more.`);
      }
      // Archived patients stay hidden unless the parameter is exactly "true".
      const withArchived = call.queryText('includeArchived') === 'true';
      const found = call.all(PATIENTS).filter(matchesText(text));
      return call.sliced(sorted(found.filter(({ archived }) => withArchived || !archived)));
    },
  },
  {
    method: 'POST',
    path: '/api/patient/suggest',
    right: 'PATIENT READ',
    answer: call =>
      call.paged(sorted(call.all(PATIENTS).filter(resembles(call.body<Partial<Patient>>(SUGGEST_REQUEST))))),
  },
  {
    method: 'POST',
    path: '/api/patient',
    right: 'PATIENT CREATE',
    key: true,
    // A new patient has no photo record yet, so the flag starts as false whatever was sent.
    answer: call => call.store.create(PATIENTS, { ...call.getSentRecord(PATIENTS), photo: false }),
  },
  {
    method: 'PUT',
    path: ONE,
    right: 'PATIENT UPDATE',
    ifMatch: true,
    key: true,
    answer: call => {
      // These fields are taken from the stored patient and spread after the sent ones, so an
      // update can't alter identity, version or origin. The rest is replaced by what was sent.
      const { resourceId, version, createdBy, createdOn, photo } = patientOf(call);
      // `photo` only changes when a photo is uploaded.
      return call.store.save(PATIENTS, {
        ...call.getSentRecord(PATIENTS),
        resourceId,
        version,
        createdBy,
        createdOn,
        photo,
      });
    },
  },
  {
    method: 'POST',
    path: `${ONE}/selected`,
    key: true,
    answer: call => {
      const accessTime = call.queryText('accessTime');
      // Both a missing time and one that can't be parsed are refused before the opening is stored.
      if (!accessTime || Number.isNaN(Date.parse(accessTime))) {
        throw new Refusal('INVALID', 'When was the file opened?');
      }
      call.store.create(FILE_OPENINGS, { patientResourceId: call.param('patient'), accessTime });
    },
  },
  {
    method: 'GET',
    path: `${ONE}/photo/:size`,
    right: 'PATIENT READ',
    answer: call => {
      // The photo is found by the patient's id. The requested `:size` isn't used, so each size
      // returns the same bytes.
      const { bytes, type } = call.getRecord(PHOTOS, call.param('patient'));
      return new FileAnswer(bytes, type);
    },
  },
  {
    method: 'POST',
    path: `${ONE}/photo`,
    right: 'PATIENT UPDATE',
    key: true,
    answer: call => {
      const patient = patientOf(call);
      const { resourceId } = patient;
      // Using the patient's id as the photo's id gives one photo per patient, and a new upload
      // replaces it.
      const photo = { ...call.file, resourceId, version: 1, patientResourceId: resourceId };
      // Only the first upload touches the patient's record. Later ones leave it as it is, because
      // the flag is already set.
      if (!patient.photo) {
        call.store.save(PATIENTS, { ...patient, photo: true });
      }
      if (call.store.find(PHOTOS, resourceId)) {
        call.store.save(PHOTOS, photo);
      } else {
        call.store.create(PHOTOS, photo);
      }
    },
  },
  {
    method: 'GET',
    path: `${ONE}/executedLocation`,
    answer: call => locationsOf(call.store, patientOf(call), call.clock.today()),
  },
  {
    method: 'GET',
    path: `${ONE}/executedLocation/calculate`,
    // Without a `visitDate` the location is worked out for today.
    answer: call => automaticLocation(call.store, patientOf(call), call.queryDate('visitDate') ?? call.clock.today()),
  },
  ...resourceRoutes({
    path: `${ONE}/patientNote`,
    kind: PATIENT_NOTES,
    list: {
      right: 'PATIENT_NOTE READ',
      shape: 'paged',
      // Puts the newest note first.
      select: notes => notes.sort((a, b) => b.registrationDate.localeCompare(a.registrationDate)),
    },
    create: { right: 'PATIENT_NOTE CREATE' },
    update: { right: 'PATIENT_NOTE UPDATE' },
    remove: { right: 'PATIENT_NOTE UPDATE' },
    isVisible: isReadableNote,
    // Author and date are fixed when the note is created. On an update they come from the stored
    // note, so a colleague's edit doesn't change whose note it is, which `isReadableNote` relies
    // on.
    prepare: (sent, call, stored) => ({
      ...sent,
      authorRoleId: stored?.authorRoleId ?? call.person.roleId,
      registrationDate: stored?.registrationDate ?? call.clock.now(),
    }),
  }),
  {
    method: 'GET',
    path: `${ONE}/forfait`,
    right: 'FORFAIT READ',
    answer: call => {
      // A patient without a record gets the same answer with both summaries undefined, as the
      // empty object stands in for it.
      const { palliativeCareRequestSummary, contractualCareRequestSummaries } =
        call.store.find(FORFAITS, call.param('patient')) ?? {};
      return { palliativeCareRequestSummary, contractualCareRequestSummaries };
    },
  },
  {
    method: 'GET',
    path: `${ONE}/coverage/sync`,
    right: 'EHEALTH_CONSENT READ',
    answer: call => {
      const { resourceId, ssin } = patientOf(call);
      // Checked before the lookup, although the lookup itself goes by the patient's id.
      if (!ssin) {
        throw new Refusal('NOT_ALLOWED', 'Insurances know people by their national number.');
      }
      const { holder } = call.store.find(GLOBAL_MEDICAL_FILES, resourceId) ?? {};
      // Without a known holder `globalMedicalFile` is undefined, instead of an object with an
      // empty holder.
      return { globalMedicalFile: holder && { holder } };
    },
  },
];

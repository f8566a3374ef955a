import { getApi } from '#/core/http/clients';
import type { RequestDescriptor } from '#/core/http/doRequest';
import { requireRecord } from '#/core/http/foreignAnswers';
import { writeOnce } from '#/core/http/writeOnce';
import { RequestMethod } from '#/foundation/codes/RequestMethod';
import { mapPage, type PagedContent, type SlicedContent } from '#/foundation/records/PagedContent';
import type { Patient, PatientCreateRequest, PatientSearchInfo } from '#/foundation/records/Patient';
import { completePatient, completePatients } from '#/foundation/util/completeRecords';
import { PatientUtil } from '#/foundation/util/PatientUtil';
import { SsinUtil } from '#/foundation/util/SsinUtil';

const { POST, PUT } = RequestMethod;

const pathOf = (resourceId: string) => `/patient/${encodeURIComponent(resourceId)}`;

/** An empty field of a form isn't a national number. */
const toBody = <Sent extends { ssin?: string }>(patient: Sent): Sent => ({
  ...patient,
  ssin: patient.ssin || undefined,
});

/** Identifies a new patient, so that repeating the request with another phone number doesn't create her twice. */
const createPatientKey = ({ ssin, firstName, lastName, gender, birthDate }: PatientCreateRequest): string =>
  ['patient', ...(SsinUtil.isValidSSIN(ssin) ? [ssin] : [firstName, lastName, gender, birthDate])].join();

/**
 * Finds the patient that an earlier attempt has created after `since`. Compares only name, birth date, gender and
 * national number, because somebody may have changed the rest meanwhile.
 */
async function findNewPatient({ body }: RequestDescriptor, since: number): Promise<Patient | undefined> {
  const sent = body as PatientCreateRequest;
  const { ssin, firstName, lastName, birthDate, gender } = sent;
  const description = ssin ? { ssin } : { firstName, lastName, birthDate, gender };
  const { content } = (await PatientAPI.findSuggestions(1, description)).page;
  return content.find(
    patient => PatientUtil.isDuplicate(sent, [patient]) && !(Date.parse(patient.createdOn ?? '') < since),
  );
}

/**
 * Patients are changed through the thunks only, which send or queue the requests built by the functions named
 * "…Offline".
 */
export const PatientAPI = {
  async findById(resourceId: string): Promise<Patient> {
    return completePatient((await getApi().get<Patient>(pathOf(resourceId))).data);
  },

  async findSuggestions(page: number, searchInfo: PatientSearchInfo): Promise<PagedContent<Patient>> {
    const params = { page, excludeSelf: false };
    const { data } = await getApi().post<PagedContent<Patient>>('/patient/suggest', searchInfo, { params });
    return mapPage(data, completePatients);
  },

  async search(searchText: string): Promise<SlicedContent<Patient>> {
    const params = { searchText, includeArchived: true };
    const { data } = await getApi().get<SlicedContent<Patient>>('/patient/search/sliced', { params });
    return { ...data, slice: { ...data.slice, content: completePatients(data.slice.content) } };
  },

  /** After a lost answer, this may return the patient as the first attempt created her. */
  async create(patient: PatientCreateRequest): Promise<Patient> {
    const request = { method: POST, url: '/patient', body: toBody(patient) };
    const subject = createPatientKey(patient);
    return completePatient(
      await writeOnce<Patient>({ subject, request, read: requireRecord, findStored: findNewPatient }),
    );
  },

  updateOffline: (patient: Patient): RequestDescriptor => ({
    method: PUT,
    url: pathOf(patient.resourceId),
    headers: { 'If-Match': String(patient.version) },
    body: toBody(patient),
  }),

  selectPatientOffline: (resourceId: string, accessTime: string): RequestDescriptor => ({
    method: POST,
    url: `${pathOf(resourceId)}/selected`,
    params: { accessTime },
  }),

  /** The photo is added when the request is sent. */
  uploadPhotoOffline: (resourceId: string): RequestDescriptor => ({ method: POST, url: `${pathOf(resourceId)}/photo` }),
};

import { ObservationSet } from '#/foundation/codes/ObservationSet';
import { SyncResourceType } from '#/foundation/codes/SyncResourceType';
import type { ContactPerson } from '#/foundation/records/ContactPerson';
import type { Observation } from '#/foundation/records/Observation';
import { CareTeamMemberAPI, RelatedPersonAPI } from '#/data/contactPerson/ContactPersonAPI';
import { ObservationAPI } from '#/data/observation/ObservationAPI';
import { PatientAPI } from '#/data/patient/PatientAPI';
import { VisitAPI } from '#/data/workList/VisitAPI';
import { QueueObjectAction, type ChangedRecords, type QueueObject } from './queueObject';

type AnyRecord = ChangedRecords[QueueObjectAction];

/** What the server holds of a record whose change it refused; nothing when it doesn't know the record. */
export async function readServerCopy({
  action,
  request,
  resourceId = '',
}: QueueObject): Promise<AnyRecord | undefined> {
  switch (action) {
    case QueueObjectAction.CREATE_VISIT:
    case QueueObjectAction.UPDATE_VISIT:
    case QueueObjectAction.EXECUTE_VISIT:
    case QueueObjectAction.CANCEL_VISIT:
    case QueueObjectAction.RESET_VISIT:
    case QueueObjectAction.DELETE_VISIT:
      return ifKnown(VisitAPI.findById(resourceId));
    case QueueObjectAction.UPDATE_PATIENT:
    case QueueObjectAction.UPLOAD_PATIENT_PHOTO:
      return ifKnown(PatientAPI.findById(resourceId));
    case QueueObjectAction.UPDATE_OBSERVATIONS:
    case QueueObjectAction.CREATE_WOUND_OBSERVATIONS:
      return readObservations(request.body as Observation[]);
    case QueueObjectAction.SET_CONTACT_PERSON_FOR_PATIENT:
      return resourceId ? readContactPerson(request.body as ContactPerson, resourceId) : undefined;
    case QueueObjectAction.PATIENT_SELECTED:
    case QueueObjectAction.CREATE_WOUND_CONDITION:
      return undefined;
  }
}

const ifKnown = <Item>(reading: Promise<Item>): Promise<Item | undefined> =>
  reading.catch((error: { status?: number }) => {
    if (error.status === 404) {
      return undefined;
    }
    throw error;
  });

/** The refused ones may have been the patient's first, so the patient is taken from them. */
async function readObservations([first]: Observation[]): Promise<Observation[]> {
  if (!first) {
    return [];
  }
  const { patientResourceId, interventionResourceId } = first;
  const latest = interventionResourceId
    ? await ObservationAPI.findAllByIntervention(patientResourceId, interventionResourceId, ObservationSet.WOUND)
    : await ObservationAPI.findAll(patientResourceId, ObservationSet.VITAL);
  return latest.flatMap(({ value }) => (value ? [value] : []));
}

async function readContactPerson({ resourceType, patientResourceId }: ContactPerson, id: string) {
  const API = resourceType === SyncResourceType.CARETEAMMEMBER ? CareTeamMemberAPI : RelatedPersonAPI;
  const people: ContactPerson[] = await API.findAll(patientResourceId);
  return people.find(({ resourceId }) => resourceId === id);
}

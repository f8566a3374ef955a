import { doRequest, withKey } from '#/core/http/doRequest';
import { FILE_TIMEOUT_MS } from '#/core/http/fetchBlob';
import { mapTransportError } from '#/core/http/transportErrors';
import { mapActionResponseToErrorResponse, type ActionResponse } from '#/foundation/records/ActionResponse';
import type { ContactPerson } from '#/foundation/records/ContactPerson';
import type { Observation } from '#/foundation/records/Observation';
import type { Patient } from '#/foundation/records/Patient';
import type { WoundCondition } from '#/foundation/records/WoundCondition';
import { createPatientPhotoFormData } from '#/foundation/util/patientPhotoForm';
import { PatientAPI } from '#/data/patient/PatientAPI';
import { VisitMapper, type ApiVisit } from '#/data/workList/VisitMapper';
import { QueueObjectAction, type ChangedRecords, type QueueObject } from './queueObject';

/** Sends a change as it was written down; gives the answer's body. A refused deletion fails like any other refusal. */
export async function sendChange(change: QueueObject): Promise<unknown> {
  if (change.filePath) {
    return sendPhoto(change, change.filePath);
  }
  const answer = await doRequest(withKey(change.request, change.id));
  if (change.action === QueueObjectAction.DELETE_VISIT && !(answer as ActionResponse).success) {
    throw mapActionResponseToErrorResponse(answer as ActionResponse);
  }
  return answer;
}

async function sendPhoto(
  { id, request, resourceId = '' }: QueueObject,
  filePath: string,
): Promise<Patient | undefined> {
  const body = await createPatientPhotoFormData(filePath, resourceId);
  // The HTTP client writes the content type itself: only it knows the boundary between the parts.
  const headers = { Accept: '*/*' };
  await doRequest(withKey({ ...request, headers, body }, id), { timeout: FILE_TIMEOUT_MS });
  return PatientAPI.findById(resourceId).catch((error: unknown) => {
    console.log('[SendChange] The patient could not be read after the photo', mapTransportError(error).message);
    return undefined;
  });
}

/** The record that the server made of a change, where its answer has one. */
export function readAnswer(
  { action, request, localIds }: QueueObject,
  answer: unknown,
): ChangedRecords[QueueObjectAction] | undefined {
  switch (action) {
    case QueueObjectAction.CREATE_VISIT:
    case QueueObjectAction.UPDATE_VISIT:
    case QueueObjectAction.EXECUTE_VISIT:
    case QueueObjectAction.CANCEL_VISIT:
    case QueueObjectAction.RESET_VISIT:
      return VisitMapper.mapApiResponseToView(answer as ApiVisit);
    case QueueObjectAction.UPDATE_OBSERVATIONS:
    case QueueObjectAction.CREATE_WOUND_OBSERVATIONS:
      return addLocalIds(answer as Observation[], request.body as Observation[], localIds);
    case QueueObjectAction.SET_CONTACT_PERSON_FOR_PATIENT:
      return { ...(answer as ContactPerson), localId: localIds?.[0] };
    case QueueObjectAction.UPDATE_PATIENT:
    case QueueObjectAction.UPLOAD_PATIENT_PHOTO:
      return answer as Patient | undefined;
    case QueueObjectAction.CREATE_WOUND_CONDITION:
      return answer as WoundCondition;
    case QueueObjectAction.DELETE_VISIT:
    case QueueObjectAction.PATIENT_SELECTED:
      return undefined;
  }
}

/** The stored observations keep their local ids, by which forms that are still open and later changes know them. */
function addLocalIds(stored: Observation[] = [], sent: Observation[], localIds: string[] = []): Observation[] {
  const free = sent.map(({ code }, index) => ({ code: code[0]?.code, localId: localIds[index] }));
  return stored.map(observation => {
    const index = free.findIndex(({ code }) => code === observation.code[0]?.code);
    const localId = index < 0 ? undefined : free.splice(index, 1)[0]?.localId;
    return localId ? { ...observation, localId } : observation;
  });
}

import { doRequest, withKey } from '#/core/http/doRequest';
import { FILE_TIMEOUT_MS } from '#/core/http/fetchBlob';
import { requireOutcome, requireRecord } from '#/core/http/foreignAnswers';
import { createNoAnswerError, describeFailure } from '#/core/http/transportErrors';
import { localFiles } from '#/device/localFiles';
import { mapActionResponseToErrorResponse, type ActionResponse } from '#/foundation/records/ActionResponse';
import type { Patient } from '#/foundation/records/Patient';
import { createPatientPhotoFormData } from '#/foundation/util/patientPhotoForm';
import { PatientAPI } from '#/data/patient/PatientAPI';
import type { ApiVisit } from '#/data/workList/VisitMapper';
import { missingFileError } from './filesOfChange';
import type { QueueObject } from './queueObject';

/** Sends a change as it was written down; gives the answer's body. */
export const sendChange = <Answer = unknown>({ request, id }: QueueObject): Promise<Answer> =>
  doRequest<Answer>(withKey(request, id));

/** For changes that are answered with what was stored: unless all of it is there, nobody knows what the server has. */
export async function sendForRecord<Answer = unknown>(change: QueueObject): Promise<Answer> {
  const answer = requireRecord<Answer>(await sendChange(change));
  if ([answer].flat().length < [change.request.body].flat().length) {
    throw createNoAnswerError(change.request);
  }
  return answer;
}

/** The answer takes the place of this device's copy: one without its acts or documents would lose acts and photos. */
export async function sendVisit(change: QueueObject): Promise<ApiVisit> {
  const visit = await sendForRecord<ApiVisit>(change);
  const isComplete = visit.patient && visit.interventions && (visit.documents || !change.documents?.length);
  if (!isComplete) {
    throw createNoAnswerError(change.request);
  }
  return visit;
}

/** A refusal comes as an answer like any other; here it fails. */
export async function sendDeletion(change: QueueObject): Promise<void> {
  const answer = requireOutcome<ActionResponse>(await sendChange(change));
  if (!answer.success) {
    throw mapActionResponseToErrorResponse(answer);
  }
}

/** Gives the patient as she is with the photo, if she can be read. */
export async function sendPhoto({
  id,
  request,
  resourceId = '',
  filePath = '',
}: QueueObject): Promise<Patient | undefined> {
  if (!(await localFiles.exists(filePath))) {
    throw missingFileError();
  }
  const body = await createPatientPhotoFormData(filePath, resourceId);
  // The HTTP client writes the content type itself: only it knows the boundary between the parts.
  const headers = { Accept: '*/*' };
  await doRequest(withKey({ ...request, headers, body }, id), { timeout: FILE_TIMEOUT_MS });
  try {
    return requireRecord(await PatientAPI.findById(resourceId));
  } catch (error) {
    console.log('[SendChange] The patient could not be read after the photo', describeFailure(error));
    return undefined;
  }
}

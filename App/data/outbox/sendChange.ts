import { doRequest, withKey } from '#/core/http/doRequest';
import { requireOutcome, requireRecord } from '#/core/http/foreignAnswers';
import { createNoAnswerError, describeFailure } from '#/core/http/transportErrors';
import { mapActionResponseToErrorResponse } from '#/foundation/records/ActionResponse';
import type { Patient } from '#/foundation/records/Patient';
import type { Visit } from '#/foundation/records/Visit';
import { ArrayUtil } from '#/foundation/util/ArrayUtil';
import { createPatientPhotoFormData } from '#/foundation/util/patientPhotoForm';
import { PatientAPI } from '#/data/patient/PatientAPI';
import { VisitAPI } from '#/data/workList/VisitAPI';
import { VisitMapper, type ApiVisit } from '#/data/workList/VisitMapper';
import { readFile } from './filesOfChange';
import { changeBody } from './laterChanges';
import type { QueueObject } from './queueObject';

export const sendChange = <Answer = unknown>({ request, id }: QueueObject): Promise<Answer> =>
  doRequest<Answer>(withKey(request, id));

/** For changes that are answered with the saved records. If some are missing, it is unknown what was saved. */
export async function sendForRecord<Answer = unknown>(change: QueueObject): Promise<Answer> {
  const answer = requireRecord<Answer>(await sendChange(change));
  if ([answer].flat().length < [change.request.body].flat().length) {
    throw createNoAnswerError(change.request);
  }
  return answer;
}

/**
 * A request leaves out the visit's documents when the nurse hasn't changed them. The server might take that for "none",
 * so it gets its own newest list, with what a colleague has added since. Not if the visit is new or had none.
 */
async function addNewestDocuments(change: QueueObject<'visit'>): Promise<QueueObject<'visit'>> {
  const { resourceId = '', request, documents, originally } = change;
  if (!originally || !request.body || request.body.documents || documents?.length === 0) {
    return change;
  }
  const newest = VisitMapper.mapToAPI(requireRecord<Visit>(await VisitAPI.findById(resourceId)));
  return changeBody(change, body => ({ ...body, documents: newest.documents }));
}

/** The answer replaces the local copy: without its care acts or documents, these would be lost. */
export async function sendVisit(change: QueueObject<'visit'>): Promise<ApiVisit> {
  const visit = await sendForRecord<ApiVisit>(await addNewestDocuments(change));
  const isComplete =
    visit.patient && visit.interventions && (visit.documents || ArrayUtil.isEmptyArrayOrUndefined(change.documents));
  if (!isComplete) {
    throw createNoAnswerError(change.request);
  }
  return visit;
}

/** The server refuses a deletion with status 200 and `success: false`. */
export async function sendDeletion(change: QueueObject): Promise<void> {
  const answer = requireOutcome(await sendChange(change));
  if (!answer.success) {
    throw mapActionResponseToErrorResponse(answer);
  }
}

/** Returns the patient after the upload, if she can be read. */
export async function sendPhoto({
  id,
  request,
  resourceId = '',
  filePath = '',
}: QueueObject): Promise<Patient | undefined> {
  const body = await readFile(filePath, () => createPatientPhotoFormData(filePath, resourceId));
  // No content type: the HTTP client adds it, with the boundary between the parts.
  const headers = { Accept: '*/*' };
  await doRequest(withKey({ ...request, headers, body }, id));
  try {
    return requireRecord(await PatientAPI.findById(resourceId));
  } catch (error) {
    console.log('[SendChange] The patient could not be read after the photo', describeFailure(error));
    return undefined;
  }
}

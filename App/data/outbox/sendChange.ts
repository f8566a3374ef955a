import { doRequest, withKey } from '#/core/http/doRequest';
import { requireOutcome, requireRecord } from '#/core/http/foreignAnswers';
import { ifFound } from '#/core/http/ifFound';
import { createNoAnswerError, describeFailure } from '#/core/http/transportErrors';
import { createRefusal } from '#/foundation/feedback/createRefusal';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { mapActionResponseToErrorResponse } from '#/foundation/records/ActionResponse';
import type { Patient } from '#/foundation/records/Patient';
import type { Visit } from '#/foundation/records/Visit';
import { ArrayUtil } from '#/foundation/util/ArrayUtil';
import { createPatientPhotoFormData } from '#/foundation/util/patientPhotoForm';
import { PatientAPI } from '#/data/patient/PatientAPI';
import { updateDocuments, withoutLocalFiles } from '#/data/workList/prepareVisit';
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

/** Not if the visit is new or had no documents. */
async function addNewestDocuments(change: QueueObject<'visit'>): Promise<QueueObject<'visit'>> {
  const { resourceId = '', request, documents, originally } = change;
  if (!originally || !request.body || originally.documents?.length === 0) {
    return change;
  }
  const newest = await VisitAPI.findById(resourceId);
  // Those that were lost are at the end, and not in the request.
  const sent = documents?.slice(0, request.body.documents?.length);
  const updated = withoutLocalFiles(updateDocuments(newest, sent, originally.documents));
  return changeBody(change, body => ({ ...body, documents: VisitMapper.mapToAPI(updated).documents }));
}

/** Returns whether the merged visit has what she entered: she may have changed it since it was merged. */
const isPartOf = (merged: ApiVisit, { note = '', interventions = [] }: Partial<Visit> = {}): boolean =>
  (merged.note ?? '').includes(note.trim()) &&
  interventions.every(({ resourceId, status }) =>
    merged.interventions.some(act => act.resourceId === resourceId && act.status === status),
  );

/** The answer replaces the local copy: without its care acts or documents, these would be lost. */
export async function sendVisit(change: QueueObject<'visit'>): Promise<ApiVisit> {
  // The answer to its merge never came, so this visit may be part of the other one by now.
  const merged = change.mergesInto && (await VisitAPI.findMerged(change.mergesInto, change.request.body));
  if (merged && isPartOf(merged, change.request.body)) {
    return merged;
  }
  const visit = await sendForRecord<ApiVisit>(await addNewestDocuments(change));
  const isComplete =
    visit.patient && visit.interventions && (visit.documents || ArrayUtil.isEmptyArrayOrUndefined(change.documents));
  if (!isComplete) {
    throw createNoAnswerError(change.request);
  }
  return visit;
}

/**
 * The server deletes any version of a visit, but what a colleague has done since must stay. It refuses a deletion with
 * status 200 and `success: false`.
 */
export async function sendDeletion(change: QueueObject<'visit'>): Promise<void> {
  const { resourceId = '', originally } = change;
  const newest = await ifFound(VisitAPI.findById(resourceId));
  if (newest && originally && newest.version > originally.version) {
    throw createRefusal(ErrorMessageKey.CHANGED_MEANWHILE);
  }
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

import { describeFailure } from '#/core/http/transportErrors';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { showErrorResponseMessage } from '#/foundation/feedback/messages';
import type { Document } from '#/foundation/records/Document';
import type { Visit } from '#/foundation/records/Visit';
import { isNotBlank } from '#/foundation/util/TextUtil';
import { holdsAll } from '#/data/outbox/holdsAll';
import { nameDocuments } from '#/data/outbox/laterChanges';
import { withoutLocalFiles } from './prepareVisit';
import type { MergeOutcome } from './VisitAPI';
import { VisitMapper, type SentVisit } from './VisitMapper';

function correctInterventions(merged: Visit, sent: SentVisit, wanted: Visit): Visit['interventions'] {
  const sentIds = new Set(sent.interventions?.map(({ resourceId }) => resourceId));
  const wantedById = new Map(wanted.interventions.map(act => [act.resourceId, act]));
  return [
    ...merged.interventions
      .filter(({ resourceId }) => !sentIds.has(resourceId) || wantedById.has(resourceId))
      .map(act => ({ ...act, ...wantedById.get(act.resourceId) })),
    ...wanted.interventions.filter(({ resourceId }) => !sentIds.has(resourceId)),
  ];
}

/** The note of the visit that went into the other one stands below that one's own. */
function correctNote({ note = '' }: Visit, { note: sent = '' }: SentVisit, { note: wanted = '' }: Visit): string {
  if (sent === wanted) {
    return note;
  }
  const own = note.endsWith(sent) ? note.slice(0, note.length - sent.length).trimEnd() : note;
  return [own, wanted].filter(isNotBlank).join('\n');
}

/** The merged visit's own documents, and those of the one that went into it: they follow in the order sent. */
function splitDocuments({ documents = [] }: Visit, sent: Pick<SentVisit, 'documents'>): [Document[], Document[]] {
  const ownCount = Math.max(0, documents.length - (sent.documents?.length ?? 0));
  return [documents.slice(0, ownCount), documents.slice(ownCount)];
}

/** New documents get the ids that they have in the merged visit. */
export const nameMergedDocuments = (
  documents: Document[],
  merged: Visit,
  sent: Pick<SentVisit, 'documents'>,
): Document[] => nameDocuments(documents, splitDocuments(merged, sent)[1]);

function correctDocuments(merged: Visit, sent: SentVisit, { documents = [] }: Visit): Visit['documents'] {
  const [own, added] = splitDocuments(merged, sent);
  return [
    ...own,
    ...nameDocuments(documents, added).map(document => ({
      ...added.find(({ resourceId }) => resourceId === document.resourceId),
      ...document,
      visitResourceId: merged.resourceId,
    })),
  ];
}

/** What a merge takes over. The rest is the other visit's own. */
const pickMerged = ({ interventions, note, documents, identityValidation }: SentVisit) => ({
  interventions,
  note,
  documents,
  identityValidation,
});

/** Gives nothing when the visit is wanted as it was sent. */
function findCorrection(merged: Visit, sent: SentVisit, wanted: Visit): Visit | undefined {
  const before = pickMerged(sent);
  if (holdsAll(before, pickMerged(VisitMapper.mapToAPI(withoutLocalFiles(wanted))), before)) {
    return undefined;
  }
  const isIdentitySent =
    sent.identityValidation !== undefined && holdsAll(merged.identityValidation, sent.identityValidation);
  return {
    ...merged,
    interventions: correctInterventions(merged, sent, wanted),
    note: correctNote(merged, sent, wanted),
    documents: correctDocuments(merged, sent, wanted),
    identityValidation: isIdentitySent
      ? wanted.identityValidation
      : (merged.identityValidation ?? wanted.identityValidation),
  };
}

/**
 * What the nurse changed in a visit after the answer about its merge was lost follows as a change of the merged visit.
 * When that fails she reads so, but the merge stands: another one would double the acts.
 */
export async function completeMerge(
  { merged, sentBefore }: MergeOutcome,
  wanted: Visit,
  save: (correction: Visit) => Promise<Visit>,
): Promise<Visit> {
  const correction = sentBefore && findCorrection(merged, sentBefore, wanted);
  if (!correction) {
    return merged;
  }
  try {
    return await save(correction);
  } catch (error) {
    console.error('[CompleteMerge] The merged visit could not be changed', describeFailure(error));
    showErrorResponseMessage(ErrorMessageKey.UPDATE_VISIT, error);
    return merged;
  }
}

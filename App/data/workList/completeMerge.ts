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

type MergedFields = Pick<SentVisit, 'interventions' | 'note' | 'documents' | 'identityValidation'>;

/** What a merge takes over. The rest is the other visit's own. */
const pickMerged = ({ interventions, note, documents, identityValidation }: MergedFields): MergedFields => ({
  interventions,
  note,
  documents,
  identityValidation,
});

/** The merged visit's own documents, and those of the one that went into it: they follow in the order sent. */
function splitDocuments({ documents = [] }: Visit, sent: MergedFields): [Document[], Document[]] {
  const ownCount = Math.max(0, documents.length - (sent.documents?.length ?? 0));
  return [documents.slice(0, ownCount), documents.slice(ownCount)];
}

/** New documents get the ids that they have in the merged visit. */
export const nameMergedDocuments = (documents: Document[], merged: Visit, sent: MergedFields): Document[] =>
  nameDocuments(documents, splitDocuments(merged, sent)[1]);

/** The other visit's own acts, and those that the nurse wants now in place of the sent ones. */
export function exchangeActs(
  { interventions }: Visit,
  sent: Pick<SentVisit, 'interventions'>,
  wanted: Visit,
): Visit['interventions'] {
  const sentIds = new Set(sent.interventions?.map(({ resourceId }) => resourceId));
  return [...interventions.filter(({ resourceId }) => !sentIds.has(resourceId)), ...wanted.interventions];
}

/** The merged visit with what is wanted now in place of what was sent. */
function exchange(merged: Visit, sent: MergedFields, wanted: Visit): Visit {
  const { note = '', identityValidation } = merged;
  const sentNote = sent.note ?? '';
  const ownNote = note.endsWith(sentNote) ? note.slice(0, note.length - sentNote.length).trimEnd() : note;
  const isIdentitySent = sent.identityValidation && holdsAll(identityValidation, sent.identityValidation);
  return {
    ...merged,
    interventions: exchangeActs(merged, sent, wanted),
    note: [ownNote, wanted.note].filter(isNotBlank).join('\n'),
    documents: [
      ...splitDocuments(merged, sent)[0],
      ...nameMergedDocuments(wanted.documents ?? [], merged, sent).map(document => ({
        ...document,
        visitResourceId: merged.resourceId,
      })),
    ],
    identityValidation: identityValidation && !isIdentitySent ? identityValidation : wanted.identityValidation,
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
  const sent = sentBefore && pickMerged(sentBefore);
  if (!sent || holdsAll(sent, pickMerged(VisitMapper.mapToAPI(withoutLocalFiles(wanted))), sent)) {
    return merged;
  }
  try {
    return await save(exchange(merged, sent, wanted));
  } catch (error) {
    console.error('[CompleteMerge] The merged visit could not be changed', describeFailure(error));
    showErrorResponseMessage(ErrorMessageKey.UPDATE_VISIT, error);
    return merged;
  }
}

import { describeFailure } from '#/core/http/transportErrors';
import { VisitExceptions } from '#/foundation/codes/VisitExceptions';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { showErrorResponseMessage } from '#/foundation/feedback/messages';
import type { Document } from '#/foundation/records/Document';
import type { Intervention } from '#/foundation/records/Intervention';
import type { Visit } from '#/foundation/records/Visit';
import { containsAll, hasExactly } from '#/foundation/util/containsAll';
import { IdentityValidationUtil } from '#/foundation/util/IdentityValidationUtil';
import { isNotBlank } from '#/foundation/util/TextUtil';
import { assignDocumentIds } from '#/data/outbox/laterChanges';
import { withoutLocalFiles } from './prepareVisit';
import type { MergeOutcome } from './VisitAPI';
import { VisitMapper, type SentVisit } from './VisitMapper';

type MergedFields = Pick<
  SentVisit,
  'interventions' | 'note' | 'documents' | 'identityValidation' | 'exceptionalEventType'
>;

/** The fields that a merge takes from the visit; the other visit keeps the rest of its own. */
const pickMerged = ({
  interventions,
  note,
  documents,
  identityValidation,
  exceptionalEventType,
}: MergedFields): MergedFields => ({ interventions, note, documents, identityValidation, exceptionalEventType });

/**
 * Returns the other visit's documents, and those that the merge added: the server appends them in the order in which
 * they were sent.
 */
function splitDocuments({ documents = [] }: Visit, sent: MergedFields): [Document[], Document[]] {
  const ownCount = Math.max(0, documents.length - (sent.documents?.length ?? 0));
  return [documents.slice(0, ownCount), documents.slice(ownCount)];
}

/** Replaces the acts that were sent with the ones that the nurse wants now. */
export function replaceActs(
  { interventions }: Visit,
  sent: Pick<SentVisit, 'interventions'>,
  wanted: Visit,
): Visit['interventions'] {
  const sentIds = new Set(sent.interventions?.map(({ resourceId }) => resourceId));
  return [...interventions.filter(({ resourceId }) => !sentIds.has(resourceId)), ...wanted.interventions];
}

/** Whether both are the same care: of one prescription, for one wound. */
const isSameCare = (one: Intervention, other: Intervention): boolean =>
  one.interventionRequest !== undefined &&
  one.interventionRequest.resourceId === other.interventionRequest?.resourceId &&
  one.woundConditionResourceId === other.woundConditionResourceId;

/**
 * Returns a new visit as it joins a planned one: without the care that is planned there already. `sent` is what an earlier
 * attempt may have added there.
 */
export function withoutPlannedCare(visit: Visit, planned: Visit, sent: Pick<SentVisit, 'interventions'> = {}): Visit {
  const before = replaceActs(planned, sent, { ...visit, interventions: [] });
  const interventions = visit.interventions.filter(act => !before.some(other => isSameCare(act, other)));
  return { ...visit, interventions };
}

function applyEdits(merged: Visit, sent: MergedFields, wanted: Visit): Visit {
  const { note = '', identityValidation, exceptionalEventType: event } = merged;
  const sentNote = sent.note ?? '';
  const ownNote = note.endsWith(sentNote) ? note.slice(0, note.length - sentNote.length).trimEnd() : note;
  const isIdentitySent = sent.identityValidation && containsAll(identityValidation, sent.identityValidation);
  const validations = [isIdentitySent ? undefined : identityValidation, wanted.identityValidation];
  const [ownDocuments, addedDocuments] = splitDocuments(merged, sent);
  const isOwnEvent = wanted.exceptionalEventType === VisitExceptions.NONE && event !== sent.exceptionalEventType;
  return {
    ...merged,
    interventions: replaceActs(merged, sent, wanted),
    note: [ownNote, wanted.note].filter(isNotBlank).join('\n'),
    documents: [
      ...ownDocuments,
      ...assignDocumentIds(wanted.documents ?? [], addedDocuments).map(document => ({
        ...document,
        visitResourceId: merged.resourceId,
      })),
    ],
    identityValidation: validations.find(IdentityValidationUtil.isChipRead) ?? validations.find(Boolean),
    exceptionalEventType: isOwnEvent ? event : wanted.exceptionalEventType,
  };
}

/**
 * When the answer to a merge was lost, the nurse may have edited the visit before repeating it. These edits are saved
 * as a change of the merged visit. If that fails she gets an error message, but the merge is not repeated: that would
 * add the acts twice.
 */
export async function completeMerge(
  { merged, sentBefore }: MergeOutcome,
  wanted: Visit,
  save: (correction: Visit) => Promise<Visit>,
): Promise<Visit> {
  const sent = sentBefore && pickMerged(sentBefore);
  if (!sent || hasExactly(sent, pickMerged(VisitMapper.mapToAPI(withoutLocalFiles(wanted))))) {
    return merged;
  }
  try {
    return await save(applyEdits(merged, sent, wanted));
  } catch (error) {
    console.error('[CompleteMerge] The merged visit could not be changed', describeFailure(error));
    showErrorResponseMessage(ErrorMessageKey.UPDATE_VISIT, error);
    return merged;
  }
}

import { randomUUID } from 'node:crypto';

import type { Intervention } from '../App/foundation/records/Intervention.ts';
import type { Call } from './Call.ts';
import { removeDocument, saveVisitDocuments, withIds } from './documents.ts';
import { DOCUMENTS, OBSERVATIONS, PATIENTS, VISITS } from './kinds.ts';
import type { VisitRecord } from './kinds.ts';
import { Refusal } from './Refusal.ts';
import { localConcept } from './seed/interventions.ts';
import type { Store, Stored } from './Store.ts';
import { visitView, type SentVisit } from './visitView.ts';

const OPEN_STATUSES = ['PLANNED', 'EXECUTED', 'NOT_EXECUTED'];

/** Drops the request, which is a record of its own. A care act that was invoiced keeps its status. */
function received(sent: Intervention, stored: readonly Intervention[]): Intervention {
  const { interventionRequest, ...intervention } = sent;
  const before = stored.find(({ resourceId }) => resourceId && resourceId === sent.resourceId);
  const isInvoiced = before && !OPEN_STATUSES.includes(before.status);
  if (!isInvoiced && !OPEN_STATUSES.includes(sent.status)) {
    throw new Refusal('INVALID', `Nurses make no care act ${sent.status}.`);
  }
  return {
    ...intervention,
    resourceId: sent.resourceId || randomUUID(),
    code: localConcept(sent.code, 'nl'),
    interventionRequestResourceId: sent.interventionRequestResourceId ?? interventionRequest?.resourceId,
    status: isInvoiced ? before.status : sent.status,
  };
}

/**
 * Updates a stored visit, or creates one, from what the app sent and `change`. A missing list stays as it was; a list
 * that was sent replaces the stored one.
 */
export function saveVisit(
  call: Call,
  stored: Stored<VisitRecord> | undefined,
  sent: Partial<SentVisit> & Pick<SentVisit, 'patient'>,
  change: Partial<VisitRecord>,
): Stored<VisitRecord> {
  const { store } = call;
  const { documents: sentDocuments, interventions: sentInterventions, disallowedActions: _, ...fields } = sent;
  const patient = stored?.patient ?? store.find(PATIENTS, sent.patient.resourceId);
  if (!patient) {
    throw new Refusal('INVALID', `No patient ${sent.patient.resourceId}.`);
  }
  const interventions =
    sentInterventions?.map(each => received(each, stored?.interventions ?? [])) ?? stored?.interventions ?? [];
  const documents = sentDocuments && withIds(sentDocuments);
  const { resourceId, version, createdBy, createdOn, encounterResourceId, documentResourceIds = [] } = stored ?? {};
  const next = {
    date: '',
    exceptionalEventType: 'NONE' as const,
    status: 'PLANNED' as const,
    ...fields,
    patient,
    interventions,
    createdBy,
    createdOn,
    encounterResourceId,
    documentResourceIds: documents?.map(document => document.resourceId) ?? documentResourceIds,
    ...change,
  };
  const visit =
    resourceId && version ? store.save(VISITS, { ...next, resourceId, version }) : store.create(VISITS, next);
  documentResourceIds.filter(id => !visit.documentResourceIds?.includes(id)).forEach(id => removeDocument(store, id));
  saveVisitDocuments(call, visit, documents ?? []);
  return visit;
}

/** Also removes the evaluations of wounds, which belong to a care act of the visit. */
export function removeObservations(store: Store, { resourceId, interventions }: Stored<VisitRecord>) {
  const acts = new Set(interventions.map(intervention => intervention.resourceId));
  store
    .all(OBSERVATIONS)
    .filter(each => each.visitResourceId === resourceId || acts.has(each.interventionResourceId ?? ''))
    .forEach(each => store.remove(OBSERVATIONS, each.resourceId));
}

export function removeVisit(store: Store, visit: Stored<VisitRecord>) {
  store.remove(VISITS, visit.resourceId);
  removeObservations(store, visit);
  visit.documentResourceIds?.forEach(id => removeDocument(store, id));
}

export function checkExecuted(call: Call, { date, interventions = [] }: Partial<SentVisit>) {
  if (!date || date > call.clock.today()) {
    throw new Refusal('INVALID', `A visit of ${date} can't have been executed.`);
  }
  if (interventions.some(({ status }) => status === 'PLANNED')) {
    throw new Refusal('INVALID', 'Each intervention of an executed visit was executed or not.');
  }
}

interface MergedVisit {
  /** The visit as the nurse sees it, including unsaved changes. */
  sent: Partial<SentVisit>;
  stored?: Stored<VisitRecord>;
}

/** Moves the care acts, documents and observations of other visits to `target` and removes those visits. */
export function mergeInto(call: Call, target: Stored<VisitRecord>, others: readonly MergedVisit[]) {
  const { store } = call;
  const parts = others.map(({ sent, stored }) => ({
    stored,
    note: sent.note,
    interventions: (sent.interventions ?? stored?.interventions ?? []).map(each =>
      received(each, stored?.interventions ?? []),
    ),
    documents: sent.documents
      ? withIds(sent.documents)
      : (stored?.documentResourceIds ?? []).flatMap(id => store.find(DOCUMENTS, id) ?? []),
  }));
  // With their wounds: beside others of the same code, it could no longer be told which wound an act treats.
  const acts = visitView(call, target).interventions.map(each => received(each, target.interventions));
  const documents = parts.flatMap(part => part.documents);
  const all = [target, ...others.map(({ sent }) => sent)];
  const validations = all.flatMap(({ identityValidation }) => identityValidation ?? []);
  const merged = store.save(VISITS, {
    ...target,
    interventions: [...acts, ...parts.flatMap(({ interventions }) => interventions)],
    documentResourceIds: [...(target.documentResourceIds ?? []), ...documents.map(({ resourceId }) => resourceId)],
    note: [target.note, ...parts.map(({ note }) => note)].filter(Boolean).join('\n') || undefined,
    // Of two, the one that the nurse has just entered.
    exceptionalEventType:
      all.findLast(({ exceptionalEventType: event = 'NONE' }) => event !== 'NONE')?.exceptionalEventType ?? 'NONE',
    identityValidation: validations.find(({ type }) => type === 'CHIP') ?? validations[0],
    supervisingNurse: all.find(({ supervisingNurse }) => supervisingNurse)?.supervisingNurse,
  });
  saveVisitDocuments(call, merged, documents);
  for (const stored of parts.flatMap(part => part.stored ?? [])) {
    store
      .all(OBSERVATIONS)
      .filter(({ visitResourceId }) => visitResourceId === stored.resourceId)
      .forEach(each => store.save(OBSERVATIONS, { ...each, visitResourceId: merged.resourceId }));
    stored.documentResourceIds
      ?.filter(id => !merged.documentResourceIds?.includes(id))
      .forEach(id => removeDocument(store, id));
    store.remove(VISITS, stored.resourceId);
  }
  return merged;
}

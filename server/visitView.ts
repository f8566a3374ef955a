import type { Intervention } from '../App/foundation/records/Intervention.ts';
import type { Visit } from '../App/foundation/records/Visit.ts';
import type { VisitSummary } from '../App/foundation/records/VisitSummary.ts';
import type { WoundCondition } from '../App/foundation/records/WoundCondition.ts';
import type { Call } from './Call.ts';
import { DOCUMENTS, INTERVENTION_REQUESTS, PATIENTS, TOURS, DAY_PARTS, VISITS, WOUND_CONDITIONS } from './kinds.ts';
import type { DocumentRecord, PlannedRequest, VisitRecord } from './kinds.ts';
import { inLanguage } from './inLanguage.ts';
import { domicile } from './locations.ts';
import { localConcept } from './seed/interventions.ts';
import type { Store, Stored } from './Store.ts';

export type SentVisit = Omit<Visit, 'documents'> & { documents?: DocumentRecord[] };

const INVOICED = ['INVOICED', 'INVOICE_ACCEPTED', 'LOCKED_FOR_INVOICING'];
const ALL_ACTIONS = { VISIT_UPDATE: {}, VISIT_CANCEL: {}, VISIT_RESET: {}, VISIT_DELETE: {} };

export const isInvoiced = ({ status }: Pick<Visit, 'status'>) => INVOICED.includes(status);

export const requestView = (call: Call, request: Stored<PlannedRequest>): Stored<PlannedRequest> => ({
  ...request,
  code: localConcept(request.code, call.language),
});

/** The app sends an act that was planned there without its care plan. */
export const carePlanOf = (store: Store, { carePlanResourceId, interventionRequestResourceId }: Intervention) =>
  carePlanResourceId ?? store.find(INTERVENTION_REQUESTS, interventionRequestResourceId)?.carePlanResourceId;

/**
 * Returns the wound that an act treats: also one that was recorded after the visit was planned, and of several in a care
 * plan, the one that was treated on the same prescription before. `acts` are those of the visit: of one code, each treats
 * another wound.
 */
export function woundOf(store: Store, act: Partial<Intervention>, acts: readonly Intervention[] = []) {
  if (act.woundConditionResourceId) {
    return store.find(WOUND_CONDITIONS, act.woundConditionResourceId);
  }
  const others = acts
    .filter(({ carePlanResourceId }) => carePlanResourceId === act.carePlanResourceId)
    .filter(other => other !== act && other.code.code === act.code?.code);
  const wounds = store
    .all(WOUND_CONDITIONS)
    .filter(({ carePlanResourceId }) => carePlanResourceId === act.carePlanResourceId)
    .filter(({ resourceId }) => others.every(other => other.woundConditionResourceId !== resourceId));
  const wasTreated = ({ resourceId }: { resourceId: string }) =>
    store
      .all(VISITS)
      .flatMap(({ interventions }) => interventions)
      .filter(({ woundConditionResourceId }) => woundConditionResourceId === resourceId)
      .some(other => other.interventionRequestResourceId === act.interventionRequestResourceId);
  const isLast = others.every(other => other.woundConditionResourceId);
  return wounds.find(wasTreated) ?? (isLast ? wounds[0] : undefined);
}

function describeWound({ language }: Call, wound?: Stored<WoundCondition>) {
  if (!wound) {
    return undefined;
  }
  const { identification, location } = inLanguage(wound, language);
  return {
    woundConditionResourceId: wound.resourceId,
    woundConditionDescription: [identification?.codeText, location?.codeText].filter(Boolean).join(' - '),
  };
}

/** A visit as it is sent, completed from the records that it refers to. */
export function visitView(call: Call, { documentResourceIds = [], ...visit }: Stored<VisitRecord>): SentVisit {
  const { store, language } = call;
  const patient = store.find(PATIENTS, visit.patient.resourceId) ?? visit.patient;
  const { location, status } = visit;
  const acts = visit.interventions.map(intervention => {
    const request = store.find(INTERVENTION_REQUESTS, intervention.interventionRequestResourceId);
    // `withWoundcare` is sent with the reference data only.
    const { withWoundcare: _left, ...code } = localConcept(intervention.code, language);
    return {
      ...intervention,
      code,
      carePlanResourceId: carePlanOf(store, intervention),
      interventionRequest: request && requestView(call, request),
    };
  });
  return {
    ...visit,
    patient,
    // A visit planned at home follows the patient's change of address.
    location:
      status === 'PLANNED' && location?.type === 'DOMICILE'
        ? { ...location, address: domicile(patient).address }
        : location,
    interventions: acts.reduce(
      (all, act, index) => all.with(index, { ...act, ...describeWound(call, woundOf(store, act, all)) }),
      acts,
    ),
    documents: documentResourceIds.flatMap(id => store.find(DOCUMENTS, id) ?? []),
    disallowedActions: isInvoiced(visit) ? ALL_ACTIONS : undefined,
  };
}

export function visitSummary(call: Call, visit: Stored<VisitRecord>): Omit<VisitSummary, 'documents'> {
  const { patient, interventions, ...view } = visitView(call, visit);
  const { resourceId, firstName, lastName, birthDate, gender } = patient;
  return {
    ...view,
    patient: { resourceId, firstName, lastName, birthDate, gender },
    interventions: interventions.map(intervention => ({ ...intervention, title: intervention.code.description })),
  };
}

/** Returns the part of the day of a visit: its own, its tour's, or the one that contains its time. */
export function dayPartOf(
  store: Store,
  { dayPartResourceId, tourResourceId, time }: Pick<Visit, 'dayPartResourceId' | 'tourResourceId' | 'time'>,
): string | undefined {
  const byTime = () =>
    store.all(DAY_PARTS).find(({ active, startTime, endTime }) => active && time && startTime <= time && time < endTime)
      ?.resourceId;
  return dayPartResourceId || store.find(TOURS, tourResourceId)?.daypartResourceId || byTime();
}

/*
 * Handles visits from planning to execution: searching, saving, executing, cancelling, resetting,
 * deleting, merging and transferring them. A handler that changes a visit first fetches the stored
 * record, then checks its status and the data that was sent, and only then saves, removes
 * dependent records and answers with a view of the result. The status is set by the route and not
 * taken from the body. Executing and cancelling start from a planned visit, and a reset leads back
 * to it. Invoiced visits are locked against changes.
 */
import { randomUUID } from 'node:crypto';

import type { PractitionerRole } from '../../App/foundation/records/PractitionerRole.ts';
import type { VisitStatus } from '../../App/foundation/codes/VisitStatus.ts';
import { checked } from '../Call.ts';
import type { Call } from '../Call.ts';
import { removeDocument } from '../documents.ts';
import { DAY_PARTS, PATIENTS, PRACTITIONER_ROLES, VISIT_CHANGES, VISITS, visitStatus } from '../kinds.ts';
import type { VisitRecord } from '../kinds.ts';
import { Refusal } from '../Refusal.ts';
import type { Right } from '../rights.ts';
import type { Route } from '../Route.ts';
import type { SearchFields } from '../search.ts';
import { date as isoDate, listOf, oneOf, record, text } from '../shapes.ts';
import { sortedBy } from '../sortedBy.ts';
import type { Stored } from '../Store.ts';
import type { Texts } from '../Texts.ts';
import { checkExecuted, mergeInto, removeObservations, removeVisit, saveVisit } from '../visitChanges.ts';
import { dayPartOf, isInvoiced, visitSummary, visitView } from '../visitView.ts';
import type { SentVisit } from '../visitView.ts';
import { interventionErrors } from '../visitWarnings.ts';

type StoredVisit = Stored<VisitRecord>;

interface MergeRequest {
  visitToBeMerged: SentVisit;
  visitActionOnMerge: 'PLAN' | 'EXECUTE';
  mergeableVisitResourceId: string;
}

/** The list may be empty: a form may ask before the nurse has chosen an act. */
const CARE_ACTS = record({ date: isoDate, interventions: listOf(record({ code: record({ code: text }) })) });

const CANCEL_RIGHTS: Right[] = ['VISIT EXECUTE', 'VISIT UPDATE'];
const DELETE_RIGHTS: Right[] = ['VISIT DELETE'];

const NOT_DELETABLE: Texts = {
  nl: 'Enkel een gepland of uitgevoerd bezoek kan verwijderd worden.',
  fr: 'Seule une visite planifiée ou exécutée peut être supprimée.',
  en: 'Only a planned or executed visit can be deleted.',
};

/**
 * These values serve for sorting. They are looked up per call, because the start of a part of the
 * day comes from the store.
 */
const timeFields = ({ store }: Call): SearchFields<StoredVisit> => ({
  date: ({ date }) => date,
  // A visit outside every part of the day is sorted by its own time.
  dayPart: visit => store.find(DAY_PARTS, dayPartOf(store, visit))?.startTime ?? visit.time,
  time: ({ time }) => time,
  executionDateTime: ({ executionDateTime }) => executionDateTime,
});

/**
 * Filters by the search of the call and then sorts. The sort knows more fields than the search:
 * dayPart, time and executionDateTime can order the visits but are not offered for searching.
 */
function foundVisits(call: Call): StoredVisit[] {
  // Names come from the patient's own record, with the copy in the visit as a fallback when that
  // record isn't found.
  const patientOf = ({ patient }: VisitRecord) => call.store.find(PATIENTS, patient.resourceId) ?? patient;
  const fields: SearchFields<StoredVisit> = {
    date: ({ date }) => date,
    executor: ({ executor }) => executor?.resourceId,
    status: ({ status }) => status,
    patient: ({ patient }) => patient.resourceId,
    'patient.firstName': visit => patientOf(visit).firstName,
    'patient.lastName': visit => patientOf(visit).lastName,
  };
  const sort = call.queryText('sort') ?? 'dayPart,time,patient.lastName,patient.firstName';
  return sortedBy(sort, call.matching(call.all(VISITS), fields), {
    ...fields,
    ...timeFields(call),
  });
}

const refuseInvoiced = (visit: StoredVisit) => {
  if (isInvoiced(visit)) {
    throw new Refusal('NOT_ALLOWED', `The visit is ${visit.status}.`);
  }
};

/**
 * A change may leave the interventions out, in which case the stored ones stay.
 */
type SentChange = Omit<SentVisit, 'interventions'> & Partial<Pick<SentVisit, 'interventions'>>;

const sentChange = (call: Call): SentChange => call.getSentRecord(VISIT_CHANGES);

/**
 * Takes exactly one code, or a text that isn't blank. No codes with "Op reis" is a reason; two
 * codes without a text, or a text of spaces, is not.
 */
const isReasonGiven = ({ statusReasonCodes = [], statusReasonCodeText }: Partial<VisitRecord>) =>
  statusReasonCodes.length === 1 || Boolean(statusReasonCodeText?.trim());

/** Returns a visit of the same patient, day and nurse that this one can be merged into. */
function eligibleForMerge(call: Call, sent: SentVisit) {
  // Executed visits match on patient, day and nurse alone. Planned ones must also share a part of
  // the day, so a planned visit outside every part never matches. With any other status nothing is
  // eligible.
  const dayPart = dayPartOf(call.store, sent);
  const visit = call
    .all(VISITS)
    .find(
      other =>
        other.resourceId !== sent.resourceId &&
        other.patient.resourceId === sent.patient.resourceId &&
        other.date === sent.date &&
        other.executor?.resourceId === sent.executor?.resourceId &&
        other.status === sent.status &&
        (sent.status === 'EXECUTED' ||
          (sent.status === 'PLANNED' && dayPart !== undefined && dayPartOf(call.store, other) === dayPart)),
    );
  // Undefined when there is no such visit. Otherwise the part of the day is added, worked out from
  // the time if need be.
  return visit && { ...visitView(call, visit), dayPartResourceId: dayPartOf(call.store, visit) };
}

export const visitRoutes: Route[] = [
  {
    method: 'GET',
    path: '/api/visit',
    right: 'VISIT READ',
    answer: call => {
      // Slicing comes first, so views are built only for the visits that are sent.
      const { pageable, slice } = call.sliced(foundVisits(call));
      return { pageable, slice: { ...slice, content: slice.content.map(visit => visitView(call, visit)) } };
    },
  },
  {
    method: 'GET',
    path: '/api/visit/summary/paged',
    right: 'VISIT READ',
    answer: call => {
      const { pageable, page } = call.paged(foundVisits(call));
      return { pageable, page: { ...page, content: page.content.map(visit => visitSummary(call, visit)) } };
    },
  },
  {
    method: 'POST',
    path: '/api/visit/summary/statusCount',
    right: 'VISIT READ',
    answer: call => {
      const visits = foundVisits(call);
      // Each status that was asked for gets a count, which is 0 when no visit has it. The search
      // of the call applies to the counts too.
      return Object.fromEntries(
        call
          .body<VisitStatus[]>(listOf(visitStatus))
          .map(status => [status, visits.filter(visit => visit.status === status).length]),
      );
    },
  },
  {
    method: 'GET',
    path: '/api/visit/:id',
    right: 'VISIT READ',
    answer: call => visitView(call, call.getRecord(VISITS, call.param('id'))),
  },
  {
    method: 'POST',
    path: '/api/visit',
    right: 'VISIT CREATE',
    key: true,
    answer: call => {
      const sent = call.getSentRecord(VISITS) as SentVisit;
      // The id comes from the sender. If a visit with that id exists, it is returned as stored and
      // the sent data is not applied.
      const repeated = call.store.find(VISITS, sent.resourceId);
      return visitView(call, repeated ?? saveVisit(call, undefined, sent, { status: 'PLANNED' }));
    },
  },
  {
    method: 'PUT',
    path: '/api/visit/:id',
    right: 'VISIT UPDATE',
    ifMatch: true,
    key: true,
    answer: call => {
      const visit = call.getRecordToChange(VISITS, call.param('id'));
      refuseInvoiced(visit);
      const sent = sentChange(call);
      // The stored status is saved again, so a plain save can't move a visit to another status,
      // whatever the body says.
      const { status } = visit;
      // Later changes to an executed visit go through the same check as its execution.
      if (status === 'EXECUTED') {
        checkExecuted(call, sent);
      }
      if (status === 'CANCELLED' && !isReasonGiven(sent)) {
        throw new Refusal('INVALID', 'A cancelled visit has a reason.');
      }
      return visitView(call, saveVisit(call, visit, sent, { status }));
    },
  },
  {
    method: 'POST',
    path: '/api/visit/:id/execute',
    right: 'VISIT EXECUTE',
    ifMatch: true,
    key: true,
    answer: call => {
      // This comes before the status check: a sender with an outdated version gets a version
      // conflict, and not the message that the visit is executed already.
      const visit = call.getRecordToChange(VISITS, call.param('id'));
      if (visit.status !== 'PLANNED') {
        throw new Refusal('ALREADY_DONE', `The visit is ${visit.status}.`);
      }
      const sent = sentChange(call);
      // Fills in the stored interventions when none were sent, so that leaving the list out can't
      // get an open intervention past the check.
      checkExecuted(call, { ...sent, interventions: sent.interventions ?? visit.interventions });
      if (!sent.executionDateTime) {
        throw new Refusal('INVALID', 'When was the visit executed?');
      }
      // Each execution gets an encounter id of its own; a reset clears it.
      return visitView(call, saveVisit(call, visit, sent, { status: 'EXECUTED', encounterResourceId: randomUUID() }));
    },
  },
  {
    method: 'POST',
    path: '/api/visit/:id/cancel',
    right: CANCEL_RIGHTS,
    ifMatch: true,
    key: true,
    answer: call => {
      const visit = call.getRecordToChange(VISITS, call.param('id'));
      const sent = sentChange(call);
      if (visit.status !== 'PLANNED') {
        // Cancelling twice is reported as done already. An executed visit must be reset before it
        // can be cancelled.
        throw new Refusal(visit.status === 'CANCELLED' ? 'ALREADY_DONE' : 'NOT_ALLOWED', `It is ${visit.status}.`);
      }
      if (!isReasonGiven(sent)) {
        throw new Refusal('INVALID', 'Why is the visit cancelled?');
      }
      // All refusals come before this, so a cancellation that is turned down leaves the
      // measurements in place.
      const cancelled = saveVisit(call, visit, sent, { status: 'CANCELLED' });
      removeObservations(call.store, visit);
      return visitView(call, cancelled);
    },
  },
  {
    method: 'POST',
    path: '/api/visit/:id/reset',
    ifMatch: true,
    key: true,
    answer: call => {
      const visit = call.getRecordToChange(VISITS, call.param('id'));
      // The right depends on the stored status, so it is checked here and not declared on the
      // route. Undoing a cancellation takes the rights for cancelling; undoing an execution
      // discards what was recorded and takes the right to delete.
      call.requireRight(...(visit.status === 'CANCELLED' ? CANCEL_RIGHTS : DELETE_RIGHTS));
      refuseInvoiced(visit);
      if (visit.status === 'PLANNED') {
        throw new Refusal('ALREADY_DONE', 'The visit is planned.');
      }
      // Starts from the stored visit and not from the body, so edits sent along with a reset are
      // ignored. What was planned stays, and what was recorded during the visit is cleared.
      const planned = call.store.save(VISITS, {
        ...visit,
        status: 'PLANNED',
        interventions: visit.interventions.map(intervention => ({ ...intervention, status: 'PLANNED' as const })),
        documentResourceIds: [],
        identityValidation: undefined,
        note: undefined,
        // The office can note one on a planned visit too, and that outlasts its cancellation.
        exceptionalEventType: visit.status === 'EXECUTED' ? 'NONE' : visit.exceptionalEventType,
        executionDateTime: undefined,
        encounterResourceId: undefined,
        statusReasonCodes: undefined,
        statusReasonCodeText: undefined,
      });
      removeObservations(call.store, visit);
      // Reads the ids from the visit as it was before the reset, since the saved one has an empty
      // list by now.
      visit.documentResourceIds?.forEach(id => removeDocument(call.store, id));
      return visitView(call, planned);
    },
  },
  {
    method: 'DELETE',
    path: '/api/visit/:id',
    right: 'VISIT DELETE',
    key: true,
    answer: call => {
      const resourceId = call.param('id');
      // Deleting a visit that is already gone succeeds.
      const visit = call.store.find(VISITS, resourceId) && call.getRecordToChange(VISITS, resourceId);
      // Cancelled and invoiced visits stay. That is answered with success false and a message in
      // the user's language, not with a refusal.
      const success = !visit || visit.status === 'PLANNED' || visit.status === 'EXECUTED';
      if (visit && success) {
        removeVisit(call.store, visit);
      }
      return { success, errors: success ? [] : [NOT_DELETABLE[call.language]], identifier: '', resourceId };
    },
  },
  {
    method: 'POST',
    path: '/api/visit/validate',
    right: 'VISIT READ',
    answer: call => ({ visitEligibleForMerge: eligibleForMerge(call, call.getSentRecord(VISITS) as SentVisit) }),
  },
  {
    method: 'POST',
    path: '/api/visit/merge',
    key: true,
    answer: call => {
      // The shape covers only the action and the target; the visit itself is checked separately
      // below, as a visit record.
      const {
        visitToBeMerged: sent,
        visitActionOnMerge: action,
        mergeableVisitResourceId,
      } = call.body<MergeRequest>(
        record({ visitActionOnMerge: oneOf('PLAN', 'EXECUTE'), mergeableVisitResourceId: text }),
      );
      checked(VISITS, sent);
      // The visit may be unknown to the server. In that case planning the merge takes the right to
      // create a visit, and there is no stored version to compare.
      const stored = call.store.find(VISITS, sent.resourceId);
      call.requireRight(action === 'EXECUTE' ? 'VISIT EXECUTE' : stored ? 'VISIT UPDATE' : 'VISIT CREATE');
      if (stored && stored.version !== sent.version) {
        throw new Refusal('VERSION_CONFLICT', `Version ${sent.version} was sent, ${stored.version} is stored.`);
      }
      const target = call.getRecord(VISITS, mergeableVisitResourceId);
      if (stored) {
        refuseInvoiced(stored);
      }
      // Executing makes the visit count as executed, whatever is stored. Planning keeps the stored
      // status, or takes PLANNED for a new visit.
      const status = action === 'EXECUTE' ? 'EXECUTED' : (stored?.status ?? 'PLANNED');
      // Compares with the status the visit is about to have: a planned evening visit that is sent
      // with EXECUTE fits into a morning visit that is executed already. If the visit is stored,
      // its stored patient decides, not the one that was sent.
      const isMergeable =
        target.resourceId !== stored?.resourceId &&
        target.patient.resourceId === (stored ?? sent).patient.resourceId &&
        target.status === status &&
        status !== 'CANCELLED';
      if (!isMergeable) {
        throw new Refusal(
          'NOT_ALLOWED',
          `A visit that is ${status} can't go into this one, which is ${target.status}.`,
        );
      }
      if (status === 'EXECUTED') {
        checkExecuted(call, sent);
      }
      return visitView(call, mergeInto(call, target, [{ sent, stored }]));
    },
  },
  {
    method: 'POST',
    path: '/api/visit/mergeAll',
    right: 'VISIT MERGE',
    key: true,
    answer: call => {
      const { visitResourceIds } = call.body<{ visitResourceIds: string[] }>(
        record({ visitResourceIds: listOf(text) }),
      );
      // Duplicates are dropped first, so the same id sent twice counts as one visit and is refused
      // below.
      const visits = [...new Set(visitResourceIds)].map(id => call.getRecord(VISITS, id));
      // The earliest visit is the one that remains, and the others go into it in this order.
      const [first, ...others] = sortedBy('date,executionDateTime,dayPart,time', visits, timeFields(call));
      if (!first || others.length === 0) {
        throw new Refusal('INVALID', 'Merging takes two visits or more.');
      }
      // The first visit is tested against itself as well, which is how its own status is checked:
      // two cancelled visits are alike but still don't merge.
      const isMergeable = ({ patient, status }: StoredVisit) =>
        patient.resourceId === first.patient.resourceId &&
        status === first.status &&
        (status === 'PLANNED' || status === 'EXECUTED');
      if (!visits.every(isMergeable)) {
        throw new Refusal('NOT_ALLOWED', 'Only visits of one patient merge, all planned or all executed.');
      }
      return visitView(
        call,
        mergeInto(
          call,
          first,
          others.map(stored => ({ sent: visitView(call, stored), stored })),
        ),
      );
    },
  },
  {
    method: 'POST',
    path: '/api/visit/transfer',
    right: 'VISIT UPDATE',
    key: true,
    answer: call => {
      const moves = call.body<{ resourceId: string; executor: PractitionerRole }[]>(
        listOf(record({ resourceId: text, executor: record({ resourceId: text }) }), 1),
      );
      // Visits are saved one by one, so a refusal further on comes after earlier saves. The
      // handler relies on those being undone with the call; the tests expect an earlier visit to
      // keep its executor and version.
      const moved = moves.map(({ resourceId, executor }) => {
        const visit = call.getRecord(VISITS, resourceId);
        if (visit.status !== 'PLANNED') {
          throw new Refusal('NOT_ALLOWED', `Visit ${resourceId} is ${visit.status}.`);
        }
        // The executor is saved from the stored role, not as it was sent. The supervising nurse is
        // cleared, so it doesn't carry over to the new executor.
        return call.store.save(VISITS, {
          ...visit,
          executor: call.getRecord(PRACTITIONER_ROLES, executor.resourceId),
          supervisingNurse: undefined,
        });
      });
      // Only the first of the moved visits is returned, however many were sent.
      return moved[0] && visitView(call, moved[0]);
    },
  },
  {
    method: 'POST',
    path: '/api/visit/validateInterventions',
    right: 'VISIT READ',
    answer: call => {
      const { date, interventions } = call.body<SentVisit>(CARE_ACTS);
      // Acts without errors are left out, so an empty list means that nothing was found wrong, or
      // that no act was sent.
      return {
        validationErrors: interventions
          .map(intervention => ({
            interventionResourceId: intervention.resourceId,
            interventionCode: intervention.code.code,
            validationErrors: interventionErrors(call, date, intervention),
          }))
          .filter(({ validationErrors }) => validationErrors.length > 0),
      };
    },
  },
];

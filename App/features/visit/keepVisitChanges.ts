import { InterventionStatus } from '#/foundation/codes/InterventionStatus';
import type { Intervention } from '#/foundation/records/Intervention';
import type { Visit } from '#/foundation/records/Visit';
import { VisitUtil } from '#/foundation/util/VisitUtil';
import { DocumentUtil } from '#/data/document/DocumentUtil';
import { keepChanges } from '#/foundation/util/keepChanges';

const isDone = ({ status }: Intervention) => status === InterventionStatus.EXECUTED;

/**
 * Whoever has executed the visit: the acts that this nurse has done in it since are in her own name. One that was hers
 * already keeps its responsible nurse.
 */
export function signNewActs(visit: Visit, before: Visit, nurse = visit.executor): Visit {
  const doneBefore = new Set(before.interventions.filter(isDone).map(({ resourceId }) => resourceId));
  const interventions = visit.interventions.map(act =>
    isDone(act) && !doneBefore.has(act.resourceId) && act.executor?.resourceId !== nurse?.resourceId
      ? { ...act, executor: nurse, responsibleNurse: nurse }
      : act,
  );
  return { ...visit, interventions };
}

/**
 * Like `keepChanges`, for the visit's form. What a colleague has executed since stays his: the day and time, the identity
 * check, and each act that he did. The nurse's own note and documents are added, and her acts in her name.
 */
export function keepVisitChanges(current: Visit, previous: Visit, next: Visit, nurse = current.executor): Visit {
  const joinWounds = (visit: Visit) => ({
    ...visit,
    documents: DocumentUtil.joinWoundDocuments(visit.documents, next.documents),
  });
  const merged = keepChanges(joinWounds(current), joinWounds(previous), next);
  if (VisitUtil.isVisitExecuted(previous) || !VisitUtil.isVisitExecuted(next)) {
    return merged;
  }
  const { date, time, executor, executionDateTime, interventions } = next;
  const joined = {
    ...merged,
    date,
    time,
    executor,
    executionDateTime,
    // Hers proves nothing about another day.
    identityValidation: next.identityValidation ?? (current.date === date ? merged.identityValidation : undefined),
    interventions: merged.interventions.map(
      act => interventions.find(other => isDone(other) && other.resourceId === act.resourceId) ?? act,
    ),
  };
  return signNewActs(joined, next, nurse);
}

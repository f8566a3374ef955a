import { InterventionStatus } from '#/foundation/codes/InterventionStatus';
import type { Intervention } from '#/foundation/records/Intervention';
import type { Visit } from '#/foundation/records/Visit';
import { VisitUtil } from '#/foundation/util/VisitUtil';
import { VisitWoundCareService } from './VisitWoundCareService';

const { EXECUTED, NOT_EXECUTED, PLANNED } = InterventionStatus;

/** What the two circles beside an act stand for. */
export type MarkedStatus = typeof EXECUTED | typeof NOT_EXECUTED;

/** What was invoiced or cancelled stays as it was recorded. */
export const canMarkInterventions = (visit: Pick<Visit, 'status'>): boolean =>
  !VisitUtil.isVisitInvoiced(visit) && !VisitUtil.isVisitCancelled(visit);

/** Pressing a marked circle again takes the mark back. */
export const getPressedStatus = (current: InterventionStatus, pressed: MarkedStatus): MarkedStatus | typeof PLANNED =>
  current === pressed ? PLANNED : pressed;

/**
 * The list in which this act has the status. It is looked up by its id: supervision that leaves the list moves the acts
 * after it. Care that is given needs no supervision in its place. `additions` is what was learnt about the act.
 */
export const markIntervention = (
  interventions: Intervention[],
  marked: Intervention,
  status: InterventionStatus,
  additions: Partial<Intervention> = {},
): Intervention[] => {
  const remaining =
    status === EXECUTED ? VisitWoundCareService.removeWoToeIntervention(marked, interventions) : interventions;
  return remaining.map(intervention =>
    intervention.resourceId === marked.resourceId ? { ...intervention, ...additions, status } : intervention,
  );
};

/** The list in which all acts have the status, except those that may not be executed. */
export const markAllInterventions = (
  interventions: Intervention[],
  status: InterventionStatus,
  isBlocked: (intervention: Intervention) => boolean,
): Intervention[] =>
  interventions
    .filter(intervention => status !== EXECUTED || !isBlocked(intervention))
    .reduce((list, intervention) => markIntervention(list, intervention, status), interventions);

import { InterventionStatus } from '#/foundation/codes/InterventionStatus';
import type { Intervention } from '#/foundation/records/Intervention';
import { VisitWoundCareService } from './VisitWoundCareService';

const { EXECUTED, NOT_EXECUTED, PLANNED } = InterventionStatus;

/** The two statuses that the circles beside an act can set. */
export type MarkedStatus = typeof EXECUTED | typeof NOT_EXECUTED;

/** Pressing a marked circle again clears the mark. */
export const getPressedStatus = (current: InterventionStatus, pressed: MarkedStatus): MarkedStatus | typeof PLANNED =>
  current === pressed ? PLANNED : pressed;

/**
 * Returns the list with the new status of the act, and with its other changed fields (`additions`). Wound care that is
 * executed removes the supervision that had replaced it.
 */
export const markIntervention = (
  interventions: Intervention[],
  marked: Intervention,
  status: InterventionStatus,
  additions: Partial<Intervention> = {},
): Intervention[] => {
  const remaining =
    status === EXECUTED
      ? VisitWoundCareService.removeWoToeIntervention({ ...marked, ...additions }, interventions)
      : interventions;
  return remaining.map(intervention =>
    intervention.resourceId === marked.resourceId ? { ...intervention, ...additions, status } : intervention,
  );
};

/** Returns the list with the new status of all acts, except those that may not be executed. */
export const markAllInterventions = (
  interventions: Intervention[],
  status: InterventionStatus,
  isBlocked: (intervention: Intervention) => boolean,
): Intervention[] =>
  interventions
    .filter(intervention => status !== EXECUTED || !isBlocked(intervention))
    .reduce((list, intervention) => markIntervention(list, intervention, status), interventions);

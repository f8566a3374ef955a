/*
 * Joins one care plan with the records that point to it, ready for sending. Requests, conditions
 * and goals carry the plan's id, results hang on a goal, and the counts come from the patient's
 * visits. Nothing is written to the store: the joined fields are worked out afresh on each call.
 */
import type { CarePlan } from '../App/foundation/records/CarePlan.ts';
import type { Call } from './Call.ts';
import { GOALS, INTERVENTION_REQUESTS, NURSE_CONDITIONS, RESULTS, VISITS, WOUND_CONDITIONS } from './kinds.ts';
import type { PatientCarePlan } from './kinds.ts';
import type { Store, Stored } from './Store.ts';
import { carePlanOf, requestView } from './visitView.ts';

/**
 * One goal is enough to make a nurse condition undeletable in the view below.
 */
export const hasGoals = (store: Store, { resourceId }: { resourceId: string }) =>
  store.all(GOALS).some(({ nurseConditionResourceId }) => nurseConditionResourceId === resourceId);

/** A care plan as it is sent, with all that belongs to it. */
export function carePlanView(call: Call, plan: Stored<PatientCarePlan>): CarePlan {
  const { store } = call;
  const isOfPlan = ({ carePlanResourceId }: { carePlanResourceId?: string }) => carePlanResourceId === plan.resourceId;
  const requests = store.all(INTERVENTION_REQUESTS).filter(isOfPlan);
  // A result knows its goal but is not matched to the plan directly, so it reaches the view
  // through the goal's id.
  const results = Map.groupBy(store.all(RESULTS), ({ goalResourceId }) => goalResourceId);
  // One entry per visit that has acts of this plan, whatever the visit's status. Two visits on one
  // date with 2 and 1 such acts give 1 day and 3 interventions.
  const days = store
    .all(VISITS)
    .filter(({ patient }) => patient.resourceId === plan.patientResourceId)
    .map(({ date, interventions }) => ({
      date,
      count: interventions.filter(act => carePlanOf(store, act) === plan.resourceId).length,
    }))
    .filter(({ count }) => count > 0);
  return {
    ...plan,
    numberOfDaysWithInterventions: new Set(days.map(({ date }) => date)).size,
    numberOfInterventions: days.reduce((sum, { count }) => sum + count, 0),
    interventionRequests: requests.map(request => requestView(call, request)),
    nurseConditions: store
      .all(NURSE_CONDITIONS)
      .filter(isOfPlan)
      .map(problem => ({ ...problem, deletable: !hasGoals(store, problem) })),
    woundConditions: store.all(WOUND_CONDITIONS).filter(isOfPlan),
    goals: store
      .all(GOALS)
      .filter(isOfPlan)
      .map(goal => ({ ...goal, results: results.get(goal.resourceId) ?? [] })),
  };
}

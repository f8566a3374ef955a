/*
 * Serves a patient's care plans and the records around them: problems, goals, results, medical
 * conditions, meetings and allergies. Plans have handwritten routes, since `carePlanView` composes
 * the answer from a stored plan; most other records go through `resourceRoutes`, with hooks for
 * what is particular to them. The records form a chain by id, from plan to problem or goal and
 * from goal to result. The `prepare` hooks check the parent before saving, and the `refusal` hooks
 * keep a parent that is still in use.
 */
import type { Call } from '../Call.ts';
import { careItem } from '../careItem.ts';
import { carePlanView, hasGoals } from '../carePlanView.ts';
import {
  ALLERGIES,
  CARE_PLANS,
  CONDITIONS,
  GOALS,
  INTERVENTION_REQUESTS,
  MEETINGS,
  NURSE_CONDITIONS,
  RESULTS,
} from '../kinds.ts';
import type { PatientCarePlan } from '../kinds.ts';
import { resourceRoutes } from '../resourceRoutes.ts';
import type { Route } from '../Route.ts';
import type { Texts } from '../Texts.ts';

const PATIENT = '/api/patient/:patient';

const HAS_GOALS: Texts = {
  nl: 'Dit probleem heeft nog doelstellingen.',
  fr: 'Ce problème a encore des objectifs.',
  en: 'This problem still has goals.',
};
const HAS_RESULTS: Texts = {
  nl: 'Deze doelstelling heeft al resultaten.',
  fr: 'Cet objectif a déjà des résultats.',
  en: 'This goal already has results.',
};

/**
 * The ids of the requests that point to this plan. As a search field it works backwards: a search
 * for a request id finds the plan it belongs to.
 */
const requestsOf = (call: Call, plan: PatientCarePlan) =>
  call
    .all(INTERVENTION_REQUESTS)
    .filter(({ carePlanResourceId }) => carePlanResourceId === plan.resourceId)
    .map(({ resourceId }) => resourceId);

export const carePlanRoutes: Route[] = [
  {
    method: 'GET',
    path: `${PATIENT}/carePlan`,
    right: 'CAREPLAN READ',
    answer: call =>
      call
        .matching(call.all(CARE_PLANS), { 'reference.reference': plan => requestsOf(call, plan) })
        // Problems, goals and wounds are only sent with a single plan.
        .map(plan => {
          const { nurseConditions: _, goals: __, woundConditions: ___, ...listed } = carePlanView(call, plan);
          return listed;
        }),
  },
  {
    method: 'GET',
    path: `${PATIENT}/carePlan/:id`,
    right: 'CAREPLAN READ',
    answer: call => carePlanView(call, call.getRecord(CARE_PLANS, call.param('id'))),
  },
  {
    method: 'PUT',
    path: `${PATIENT}/carePlan/:id`,
    right: 'CAREPLAN UPDATE',
    answer: call => {
      const plan = call.getRecordToChange(CARE_PLANS, call.param('id'));
      const { title, status, category, startDate, endDate, activities } = call.getSentRecord(CARE_PLANS);
      // Only these six fields are taken from the request; the rest comes from the stored plan.
      // Goals or problems in the body, even as empty lists, therefore change nothing.
      const saved = call.store.save(CARE_PLANS, { ...plan, title, status, category, startDate, endDate, activities });
      return carePlanView(call, saved);
    },
  },
  ...resourceRoutes({
    path: `${PATIENT}/medicalCondition`,
    kind: CONDITIONS,
    list: {
      right: 'MEDICAL_CONDITION READ',
      shape: 'paged',
      search: { code: ({ identification }) => identification?.code?.map(({ code }) => code) ?? [] },
      // Latest onset first. A missing date counts as an empty text, which puts it last.
      select: conditions => conditions.sort((a, b) => (b.onsetDate ?? '').localeCompare(a.onsetDate ?? '')),
    },
  }),
  ...resourceRoutes({
    path: `${PATIENT}/nurseCondition`,
    kind: NURSE_CONDITIONS,
    create: { right: 'NURSE_CONDITION CREATE', key: true },
    update: { right: 'NURSE_CONDITION UPDATE', ifMatch: true },
    remove: {
      right: 'NURSE_CONDITION UPDATE',
      refusal: (problem, { store, language }) => (hasGoals(store, problem) ? HAS_GOALS[language] : undefined),
    },
    // Runs for both creating and updating, so a problem can't be moved to another patient's plan
    // later either.
    prepare: (problem, call) => {
      call.checkOwn(CARE_PLANS, problem.carePlanResourceId);
      return careItem(problem, call);
    },
  }),
  ...resourceRoutes({
    path: `${PATIENT}/goal`,
    kind: GOALS,
    create: { right: 'GOAL CREATE', key: true },
    update: { right: 'GOAL UPDATE', ifMatch: true },
    remove: {
      right: 'GOAL UPDATE',
      // One result that names this goal is enough to refuse.
      refusal: ({ resourceId }, { store, language }) =>
        store.all(RESULTS).some(({ goalResourceId }) => goalResourceId === resourceId)
          ? HAS_RESULTS[language]
          : undefined,
    },
    // Both parents are checked, but a goal may come without a problem; the plan is then its only
    // parent.
    prepare: (goal, call) => {
      call.checkOwn(CARE_PLANS, goal.carePlanResourceId);
      call.checkOwn(NURSE_CONDITIONS, goal.nurseConditionResourceId);
      // Results are stored as records of their own.
      return careItem({ ...goal, results: undefined }, call);
    },
  }),
  ...resourceRoutes({
    path: `${PATIENT}/result`,
    kind: RESULTS,
    create: { right: 'RESULT CREATE', key: true },
    update: { right: 'RESULT UPDATE' },
    remove: { right: 'RESULT UPDATE' },
    prepare: (result, call) => {
      call.checkOwn(GOALS, result.goalResourceId);
      return careItem(result, call);
    },
  }),
  {
    method: 'GET',
    path: `${PATIENT}/meeting`,
    right: 'MEETING READ',
    answer: call => {
      // Without this parameter the filter lets all meetings through.
      const condition = call.queryText('conditionResourceId');
      return call.paged(
        call.all(MEETINGS).filter(({ conditionResourceId }) => !condition || conditionResourceId === condition),
      );
    },
  },
  ...resourceRoutes({
    path: `${PATIENT}/allergyIntolerance`,
    kind: ALLERGIES,
    list: { right: 'ALLERGY_INTOLERANCE READ', shape: 'paged' },
  }),
];

import { getApi } from '#/core/http/clients';
import { requireRecord } from '#/core/http/foreignAnswers';
import { readOutcome, writeOnline } from '#/core/http/writeOnline';
import { RequestMethod } from '#/foundation/codes/RequestMethod';
import type { CarePlan } from '#/foundation/records/CarePlan';

const listPath = (patientResourceId: string) => `/patient/${encodeURIComponent(patientResourceId)}/carePlan`;

const planPath = (patientResourceId: string, resourceId: string) =>
  `${listPath(patientResourceId)}/${encodeURIComponent(resourceId)}`;

/** Records that belong to a care plan and are returned with it. */
const recordPaths = (patientResourceId: string) =>
  ['nurseCondition', 'goal', 'result'].map(kind => `/patient/${encodeURIComponent(patientResourceId)}/${kind}`);

/** The server may send null for an empty list. */
const withoutNullLists = (plan: CarePlan): CarePlan => ({
  ...plan,
  interventionRequests: plan.interventionRequests ?? undefined,
  nurseConditions: plan.nurseConditions ?? undefined,
  woundConditions: plan.woundConditions ?? undefined,
  goals: plan.goals?.map(goal => ({ ...goal, results: goal.results ?? undefined })),
  activities: plan.activities ?? undefined,
});

export const CarePlanAPI = {
  async findAll(patientResourceId: string, signal?: AbortSignal): Promise<CarePlan[]> {
    const { data } = await getApi().get<CarePlan[]>(listPath(patientResourceId), { signal });
    return data.map(withoutNullLists);
  },

  async findById(patientResourceId: string, carePlanResourceId: string, signal?: AbortSignal): Promise<CarePlan> {
    const { data } = await readOutcome(
      planPath(patientResourceId, carePlanResourceId),
      url => getApi().get<CarePlan>(url, { signal }),
      recordPaths(patientResourceId),
    );
    return withoutNullLists(data);
  },

  /** Finds the care plans to which these prescriptions belong. */
  async findByInterventionRequestIds(
    patientResourceId: string,
    interventionRequestIds: string[],
    signal?: AbortSignal,
  ): Promise<CarePlan[]> {
    const search = interventionRequestIds.map(id => `reference.reference==${id}`).join(' or ');
    const params = { patientResourceId, search };
    const { data } = await getApi().get<CarePlan[]>(listPath(patientResourceId), { params, signal });
    return data.map(withoutNullLists);
  },

  update: (patientResourceId: string, carePlan: CarePlan): Promise<CarePlan> =>
    writeOnline<CarePlan>(
      {
        method: RequestMethod.PUT,
        url: planPath(patientResourceId, carePlan.resourceId),
        body: carePlan,
      },
      requireRecord,
    ),
};

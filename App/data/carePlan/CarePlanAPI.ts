/*
 * Reads and updates the care plans of one patient. Lists are fetched directly, while a single plan
 * is read through `readOutcome` and written through `writeOnline`, both with the address that
 * `planPath` builds. Each answer passes a check or a helper before the caller gets it.
 */
import { getApi } from '#/core/http/clients';
import { requireListIfAny, requireRecord } from '#/core/http/foreignAnswers';
import { readOutcome, writeOnline } from '#/core/http/writeOnline';
import { RequestMethod } from '#/foundation/codes/RequestMethod';
import type { CarePlan } from '#/foundation/records/CarePlan';

const listPath = (patientResourceId: string) => `/patient/${encodeURIComponent(patientResourceId)}/carePlan`;

/**
 * Each id is encoded on its own: patient `7` and plan `a/b` give `/patient/7/carePlan/a%2Fb`.
 */
const planPath = (patientResourceId: string, resourceId: string) =>
  `${listPath(patientResourceId)}/${encodeURIComponent(resourceId)}`;

/** Records that belong to a care plan and are returned with it. */
const recordPaths = (patientResourceId: string) =>
  ['nurseCondition', 'goal', 'result'].map(kind => `/patient/${encodeURIComponent(patientResourceId)}/${kind}`);

export const CarePlanAPI = {
  async findAll(patientResourceId: string, signal?: AbortSignal): Promise<CarePlan[]> {
    // The body may be an empty string instead of a list, hence `requireListIfAny`.
    return requireListIfAny((await getApi().get<CarePlan[] | ''>(listPath(patientResourceId), { signal })).data);
  },

  async findById(patientResourceId: string, carePlanResourceId: string, signal?: AbortSignal): Promise<CarePlan> {
    // The plan's answer also contains records with paths of their own, such as `/patient/7/goal`,
    // so these are passed along with the plan's path.
    const { data } = await readOutcome(
      planPath(patientResourceId, carePlanResourceId),
      url => getApi().get<CarePlan>(url, { signal }),
      recordPaths(patientResourceId),
    );
    return data;
  },

  /** Finds the care plans to which these prescriptions belong. */
  async findByInterventionRequestIds(
    patientResourceId: string,
    interventionRequestIds: string[],
    signal?: AbortSignal,
  ): Promise<CarePlan[]> {
    // Ids 3 and 5 give `reference.reference==3 or reference.reference==5`. An empty list gives an
    // empty search, which names no prescription.
    const search = interventionRequestIds.map(id => `reference.reference==${id}`).join(' or ');
    const params = { patientResourceId, search };
    const { data } = await getApi().get<CarePlan[] | ''>(listPath(patientResourceId), { params, signal });
    return requireListIfAny(data);
  },

  // The id in the path is taken from the plan itself, which is sent whole.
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

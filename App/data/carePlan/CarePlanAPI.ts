import { getApi } from '#/core/http/clients';
import { requireRecord } from '#/core/http/foreignAnswers';
import { writeOnline } from '#/core/http/writeOnline';
import { RequestMethod } from '#/foundation/codes/RequestMethod';
import type { CarePlan } from '#/foundation/records/CarePlan';

const listPath = (patientResourceId: string) => `/patient/${encodeURIComponent(patientResourceId)}/carePlan`;

const planPath = (patientResourceId: string, resourceId: string) =>
  `${listPath(patientResourceId)}/${encodeURIComponent(resourceId)}`;

export const CarePlanAPI = {
  async findAll(patientResourceId: string, signal?: AbortSignal): Promise<CarePlan[]> {
    return (await getApi().get<CarePlan[]>(listPath(patientResourceId), { signal })).data;
  },

  async findById(patientResourceId: string, carePlanResourceId: string, signal?: AbortSignal): Promise<CarePlan> {
    return (await getApi().get<CarePlan>(planPath(patientResourceId, carePlanResourceId), { signal })).data;
  },

  /** The plans behind some prescriptions. */
  async findByInterventionRequestIds(
    patientResourceId: string,
    interventionRequestIds: string[],
    signal?: AbortSignal,
  ): Promise<CarePlan[]> {
    const search = interventionRequestIds.map(id => `reference.reference==${id}`).join(' or ');
    const params = { patientResourceId, search };
    return (await getApi().get<CarePlan[]>(listPath(patientResourceId), { params, signal })).data;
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

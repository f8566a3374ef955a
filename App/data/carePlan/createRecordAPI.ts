import { requireOutcome } from '#/core/http/foreignAnswers';
import { writeOnline } from '#/core/http/writeOnline';
import { RequestMethod } from '#/foundation/codes/RequestMethod';
import type { ActionResponse } from '#/foundation/records/ActionResponse';
import { containsAll } from '#/foundation/util/containsAll';
import { CarePlanAPI } from './CarePlanAPI';

const { POST, PUT, DELETE } = RequestMethod;

interface CarePlanRecord {
  resourceId?: string;
  version?: number;
}

/** Reads the plan itself: the list of a patient's plans may lack their records. */
async function findRecords(patientResourceId: string, carePlanId: string) {
  const { nurseConditions = [], goals = [] } = await CarePlanAPI.findById(patientResourceId, carePlanId);
  return [...nurseConditions, ...goals, ...goals.flatMap(({ results = [] }) => results)];
}

/** Finds a record as it was sent. For a new one, only records created since then are considered. */
const findSent =
  (patientResourceId: string, carePlanId: string, record: CarePlanRecord) => async (_request: unknown, since: number) =>
    (await findRecords(patientResourceId, carePlanId)).find(
      other =>
        (record.resourceId
          ? other.resourceId === record.resourceId
          : other.createdOn && Date.parse(other.createdOn) > since) &&
        // The server generates the description.
        containsAll(other, { ...record, description: other.description }, record.resourceId ? other : undefined),
    );

/**
 * Creates the requests for a type of record that belongs to a care plan. They return no record: read the plan again.
 */
export const createRecordAPI = <Stored extends CarePlanRecord>(
  kind: 'nurseCondition' | 'goal' | 'result',
  { checksVersion }: { checksVersion: boolean },
) => {
  const listPath = (patientResourceId: string) => `/patient/${encodeURIComponent(patientResourceId)}/${kind}`;
  const recordPath = (patientResourceId: string, resourceId = '') =>
    `${listPath(patientResourceId)}/${encodeURIComponent(resourceId)}`;
  return {
    findById: async (patientResourceId: string, carePlanId: string, resourceId?: string) =>
      (await findRecords(patientResourceId, carePlanId)).find(record => record.resourceId === resourceId) as
        Stored | undefined,

    create: (patientResourceId: string, carePlanId: string, record: Stored): Promise<unknown> =>
      writeOnline<unknown>({ method: POST, url: listPath(patientResourceId), body: record }, undefined, {
        findStored: findSent(patientResourceId, carePlanId, record),
      }),

    update: (patientResourceId: string, carePlanId: string, record: Stored): Promise<unknown> => {
      const headers = checksVersion ? { 'If-Match': String(record.version) } : undefined;
      const url = recordPath(patientResourceId, record.resourceId);
      return writeOnline<unknown>({ method: PUT, url, headers, body: record }, undefined, {
        findStored: findSent(patientResourceId, carePlanId, record),
      });
    },

    delete: (patientResourceId: string, resourceId: string): Promise<ActionResponse> =>
      writeOnline<ActionResponse>({ method: DELETE, url: recordPath(patientResourceId, resourceId) }, requireOutcome),
  };
};

import type { RequestDescriptor } from '#/core/http/doRequest';
import { requireOutcome } from '#/core/http/foreignAnswers';
import { writeOnline } from '#/core/http/writeOnline';
import { RequestMethod } from '#/foundation/codes/RequestMethod';
import type { ActionResponse } from '#/foundation/records/ActionResponse';
import { containsAll } from '#/data/outbox/containsAll';
import { CarePlanAPI } from './CarePlanAPI';

const { POST, PUT, DELETE } = RequestMethod;

interface CarePlanRecord {
  resourceId?: string;
  version?: number;
}

async function findRecords(patientResourceId: string) {
  const plans = await CarePlanAPI.findAll(patientResourceId);
  return plans.flatMap(({ nurseConditions = [], goals = [] }) => [
    ...nurseConditions,
    ...goals,
    ...goals.flatMap(({ results = [] }) => results),
  ]);
}

/**
 * Finds a record in the patient's care plans as it was sent. For a new one, only records created since then are
 * considered.
 */
async function findSent(patientResourceId: string, record: CarePlanRecord, since: number) {
  return (await findRecords(patientResourceId)).find(
    other =>
      (record.resourceId
        ? other.resourceId === record.resourceId
        : other.createdOn && Date.parse(other.createdOn) > since) &&
      // The server generates the description.
      containsAll(other, { ...record, description: other.description }, record.resourceId ? other : undefined),
  );
}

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
  const send = (request: Omit<RequestDescriptor, 'body'>, patientResourceId: string, record: Stored) =>
    writeOnline<unknown>({ ...request, body: record }, undefined, {
      findStored: (_, since) => findSent(patientResourceId, record, since),
    });
  return {
    findById: async (patientResourceId: string, resourceId?: string): Promise<Stored | undefined> =>
      (await findRecords(patientResourceId)).find(record => record.resourceId === resourceId) as Stored | undefined,

    create: (patientResourceId: string, record: Stored): Promise<unknown> =>
      send({ method: POST, url: listPath(patientResourceId) }, patientResourceId, record),

    update: (patientResourceId: string, record: Stored): Promise<unknown> => {
      const headers = checksVersion ? { 'If-Match': String(record.version) } : undefined;
      return send(
        { method: PUT, url: recordPath(patientResourceId, record.resourceId), headers },
        patientResourceId,
        record,
      );
    },

    delete: (patientResourceId: string, resourceId: string): Promise<ActionResponse> =>
      writeOnline<ActionResponse>({ method: DELETE, url: recordPath(patientResourceId, resourceId) }, requireOutcome),
  };
};

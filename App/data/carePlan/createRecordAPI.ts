import { requireOutcome } from '#/core/http/foreignAnswers';
import { writeOnline } from '#/core/http/writeOnline';
import { RequestMethod } from '#/foundation/codes/RequestMethod';
import type { ActionResponse } from '#/foundation/records/ActionResponse';

const { POST, PUT, DELETE } = RequestMethod;

interface CarePlanRecord {
  resourceId?: string;
  version?: number;
}

/** The calls for one kind of record that hangs on a care plan; the plan itself shows what they stored. */
export const createRecordAPI = <Stored extends CarePlanRecord>(
  kind: 'nurseCondition' | 'goal' | 'result',
  { checksVersion }: { checksVersion: boolean },
) => {
  const listPath = (patientResourceId: string) => `/patient/${encodeURIComponent(patientResourceId)}/${kind}`;
  const recordPath = (patientResourceId: string, resourceId = '') =>
    `${listPath(patientResourceId)}/${encodeURIComponent(resourceId)}`;
  return {
    create: (patientResourceId: string, record: Stored): Promise<unknown> =>
      writeOnline({ method: POST, url: listPath(patientResourceId), body: record }),

    update: (patientResourceId: string, record: Stored): Promise<unknown> =>
      writeOnline({
        method: PUT,
        url: recordPath(patientResourceId, record.resourceId),
        headers: checksVersion ? { 'If-Match': String(record.version) } : undefined,
        body: record,
      }),

    delete: (patientResourceId: string, resourceId: string): Promise<ActionResponse> =>
      writeOnline<ActionResponse>({ method: DELETE, url: recordPath(patientResourceId, resourceId) }, requireOutcome),
  };
};

/*
 * Reads and updates a patient's wound conditions, and describes the request that creates one.
 * Reading and updating need the server at once, while a creation is only returned as a descriptor,
 * so that the caller can send or queue it.
 */
import { getApi } from '#/core/http/clients';
import type { RequestDescriptor } from '#/core/http/doRequest';
import { findUpdated } from '#/core/http/findUpdated';
import { requireRecord } from '#/core/http/foreignAnswers';
import { writeOnline } from '#/core/http/writeOnline';
import { RequestMethod } from '#/foundation/codes/RequestMethod';
import type { WoundCondition } from '#/foundation/records/WoundCondition';

const { POST, PUT } = RequestMethod;

const listPath = (patientResourceId: string) => `/patient/${encodeURIComponent(patientResourceId)}/woundCondition`;

/**
 * A missing id gives a path that ends in a slash, not one that contains the text `undefined`.
 */
const conditionPath = (patientResourceId: string, resourceId = '') =>
  `${listPath(patientResourceId)}/${encodeURIComponent(resourceId)}`;

export const WoundConditionAPI = {
  async findById(
    patientResourceId: string,
    woundConditionResourceId: string,
    signal?: AbortSignal,
  ): Promise<WoundCondition> {
    const url = conditionPath(patientResourceId, woundConditionResourceId);
    return (await getApi().get<WoundCondition>(url, { signal })).data;
  },

  /** Used by the thunk `createWoundCondition`, which queues the request when offline. */
  createOffline: (patientResourceId: string, woundCondition: WoundCondition): RequestDescriptor => ({
    method: POST,
    url: listPath(patientResourceId),
    body: woundCondition,
  }),

  // Takes the whole record, including the version that was read: `If-Match` lets the server refuse
  // the update when its own copy has changed since.
  update: (patientResourceId: string, woundCondition: WoundCondition): Promise<WoundCondition> =>
    writeOnline<WoundCondition>(
      {
        method: PUT,
        url: conditionPath(patientResourceId, woundCondition.resourceId),
        headers: { 'If-Match': String(woundCondition.version) },
        body: woundCondition,
      },
      requireRecord,
      { findStored: findUpdated },
    ),
};

/*
 * Reads where one patient can be cared for: the list of places, or the one place that the server
 * calculates for a visit date.
 */
import { getApi } from '#/core/http/clients';
import type { ExecutedLocation } from '#/foundation/records/ExecutedLocation';

const pathOf = (patientResourceId: string) => `/patient/${encodeURIComponent(patientResourceId)}/executedLocation`;

export const ExecutedLocationAPI = {
  // The answer may be an empty string instead of a list, so callers must handle both.
  findAll: async (patientResourceId: string, signal?: AbortSignal) =>
    (await getApi().get<ExecutedLocation[] | ''>(pathOf(patientResourceId), { signal })).data,

  findAutomaticLocation: async (patientResourceId: string, visitDate: string, signal?: AbortSignal) =>
    (
      await getApi().get<ExecutedLocation>(`${pathOf(patientResourceId)}/calculate`, {
        params: { visitDate },
        signal,
      })
    ).data,
};

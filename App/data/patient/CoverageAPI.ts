/*
 * Asks the server to synchronise one patient's insurance coverage and returns the body of its
 * answer, in which each level down to the holder's name may be missing.
 */
import { getApi } from '#/core/http/clients';

export interface Coverage {
  globalMedicalFile?: {
    holder?: {
      organization?: { name?: string };
      practitioner?: { lastName: string; firstName: string };
    };
  };
}

export const CoverageAPI = {
  /** The server first refreshes its data from the insurance. */
  async sync(patientResourceId: string, signal?: AbortSignal): Promise<Coverage> {
    const url = `/patient/${encodeURIComponent(patientResourceId)}/coverage/sync`;
    return (await getApi().get<Coverage>(url, { signal })).data;
  },
};

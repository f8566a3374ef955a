import { getApi } from '#/core/http/clients';

/** The proof, for a health network, that the nurse cares for the patient. */
export interface TherapeuticLink {
  linkType: string;
  startDate: string;
  endDate: string;
  author: string;
}

const createLinkAPI = (network: string) => ({
  /** Gives nothing when there is none. */
  async find(patientResourceId: string, signal?: AbortSignal): Promise<TherapeuticLink | undefined> {
    const url = `/patient/${encodeURIComponent(patientResourceId)}/${network}-therapeutic-link`;
    return (await getApi().get<TherapeuticLink | ''>(url, { signal })).data || undefined;
  },
});

export const EhealthTherapeuticLinkAPI = createLinkAPI('ehealth');
export const HubsTherapeuticLinkAPI = createLinkAPI('hubs');

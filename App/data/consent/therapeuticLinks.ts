/*
 * Reads, registers and revokes the link between nurse and patient in two networks. `createLinkAPI`
 * builds the same requests for both, which differ only in their path. Each write can be checked
 * with `find`: a link that exists confirms a registration, a link that is absent confirms a
 * revocation.
 */
import { getApi } from '#/core/http/clients';
import { readIfAny } from '#/core/http/foreignAnswers';
import { readOutcome, writeOnline } from '#/core/http/writeOnline';
import { RequestMethod } from '#/foundation/codes/RequestMethod';
import type { TherapeuticLinkManualReason } from '#/foundation/codes/TherapeuticLinkManualReason';

/** Proves to a health network that the nurse cares for the patient. */
export interface TherapeuticLink {
  linkType: string;
  startDate: string;
  endDate?: string;
  author: string;
}

/** `reason` tells why the card itself couldn't be read. */
export interface TherapeuticLinkProof {
  supportCardNumber: string;
  reason?: TherapeuticLinkManualReason;
}

const createLinkAPI = (network: string) => {
  // With the network `hubs`, patient `p1` gives `/patient/p1/hubs-therapeutic-link`.
  const path = (patientResourceId: string) =>
    `/patient/${encodeURIComponent(patientResourceId)}/${network}-therapeutic-link`;
  const find = async (patientResourceId: string, signal?: AbortSignal): Promise<TherapeuticLink | undefined> => {
    const { data } = await readOutcome(path(patientResourceId), url =>
      getApi().get<TherapeuticLink | ''>(url, { signal }),
    );
    // Turns the empty answer `''` into undefined, which `revoke` relies on to see that the link is
    // gone.
    return data || undefined;
  };
  return {
    find,

    register(patientResourceId: string, supportCardNumber: string): Promise<TherapeuticLink | undefined> {
      const url = `${path(patientResourceId)}/create`;
      const body = { supportCardNumber };
      return writeOnline({ method: RequestMethod.POST, url, body }, readIfAny<TherapeuticLink>, {
        findStored: () => find(patientResourceId),
      });
    },

    revoke: (patientResourceId: string, proof: TherapeuticLinkProof): Promise<unknown> =>
      writeOnline<unknown>(
        { method: RequestMethod.POST, url: `${path(patientResourceId)}/revoke`, body: proof },
        undefined,
        {
          // The check is reversed here: a link that is still there yields undefined, so the
          // revocation isn't confirmed. `'gone'` is only a marker that is truthy. When `find`
          // fails, the error passes through and doesn't count as gone.
          findStored: async () => ((await find(patientResourceId)) ? undefined : 'gone'),
        },
      ),
  };
};

export const EhealthTherapeuticLinkAPI = createLinkAPI('ehealth');
export const HubsTherapeuticLinkAPI = createLinkAPI('hubs');

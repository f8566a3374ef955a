import { doRequest } from '#/core/http/doRequest';
import { RequestMethod } from '#/foundation/codes/RequestMethod';

export const HubDocumentAPI = {
  /** Shares a document with other caregivers. Not repeated by itself: the server doesn't know a repetition. */
  async publishToHub(patientResourceId: string, documentResourceId: string): Promise<void> {
    const [patient, document] = [patientResourceId, documentResourceId].map(encodeURIComponent);
    await doRequest({ method: RequestMethod.POST, url: `/patient/${patient}/hubDocument/${document}` });
  },
};

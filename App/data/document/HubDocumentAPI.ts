import { doRequest, withKey } from '#/core/http/doRequest';
import { randomUUID } from '#/device/uuid';
import { RequestMethod } from '#/foundation/codes/RequestMethod';

export const HubDocumentAPI = {
  /** Shares a document with other caregivers. Not repeated by itself: the server doesn't know a repetition. */
  async publishToHub(patientResourceId: string, documentResourceId: string): Promise<void> {
    const [patient, document] = [patientResourceId, documentResourceId].map(encodeURIComponent);
    // With a key it counts as a change, which may be answered with a word such as "OK".
    const request = { method: RequestMethod.POST, url: `/patient/${patient}/hubDocument/${document}` };
    await doRequest(withKey(request, randomUUID()));
  },
};

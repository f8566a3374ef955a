import { doRequest, withKey } from '#/core/http/doRequest';
import { randomUUID } from '#/device/uuid';
import { RequestMethod } from '#/foundation/codes/RequestMethod';

export const HubDocumentAPI = {
  /** Shares a document with other caregivers. Not repeated automatically: the server would publish it twice. */
  async publishToHub(patientResourceId: string, documentResourceId: string): Promise<void> {
    const [patient, document] = [patientResourceId, documentResourceId].map(encodeURIComponent);
    // With a key, the HTTP client treats it as a change and accepts an answer that is only a word, such as "OK".
    const request = { method: RequestMethod.POST, url: `/patient/${patient}/hubDocument/${document}` };
    await doRequest(withKey(request, randomUUID()));
  },
};

import type { RequestDescriptor } from '../../core/http/doRequest';
import { RequestMethod } from '../../foundation/codes/RequestMethod';

/** The call that adds one file to a document; its body is made from the file when it is sent. */
export const uploadRequest = (patientResourceId: string, documentResourceId: string): RequestDescriptor => ({
  method: RequestMethod.PUT,
  url: `/patient/${encodeURIComponent(patientResourceId)}/document/${encodeURIComponent(documentResourceId)}/upload`,
});

import { RequestMethod } from '#/foundation/codes/RequestMethod';
import { getApi } from './clients';

/** A request as data, so that it can wait in the queue and be repeated unchanged. */
export interface RequestDescriptor {
  method: RequestMethod;
  /** Below the REST base, such as "/visit/…". */
  url: string;
  body?: unknown;
  headers?: Record<string, string>;
  params?: Record<string, unknown>;
}

/** All attempts of a change have the same key, so that the server carries it out only once. */
export const withKey = (request: RequestDescriptor, id: string): RequestDescriptor => ({
  ...request,
  headers: { ...request.headers, 'Idempotency-Key': id },
});

interface SendOptions {
  signal?: AbortSignal;
}

/** Sends the request and returns the answer's body; fails with a `TransportError`. */
export async function doRequest<Answer = unknown>(
  { method, url, body, headers, params }: RequestDescriptor,
  options: SendOptions = {},
): Promise<Answer> {
  const answer = await getApi().request<Answer>({
    method,
    url,
    headers,
    params,
    ...(method !== RequestMethod.DELETE && method !== RequestMethod.GET && { data: body }),
    ...options,
  });
  return answer.data;
}

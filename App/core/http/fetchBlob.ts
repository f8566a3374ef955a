import { ApiSettings } from './ApiSettings';
import { getAcceptLanguage } from './clients';
import { createHttpClient } from './createHttpClient';

export interface BlobAnswer {
  status: number;
  data: ArrayBuffer;
  contentType?: string;
}

const fileClient = createHttpClient();
const foreignClient = createHttpClient({ renewsToken: false });

/**
 * Loads a file. Its address may come from an answer of the server, so the token is only sent to the server that issued
 * it. Fails like any other request when the answer isn't a file.
 */
export async function fetchBlob(
  address: string,
  headers: Record<string, string> = {},
  signal?: AbortSignal,
): Promise<BlobAnswer> {
  const { baseUrl, accessToken } = ApiSettings;
  const url = new URL(address);
  const isOwn = baseUrl !== '' && url.origin === new URL(baseUrl).origin;
  const client = isOwn ? fileClient : foreignClient;
  // A relative path lets the client renew a token that has just expired.
  const answer = await client.get<ArrayBuffer>(isOwn ? `${url.pathname}${url.search}` : address, {
    baseURL: isOwn ? url.origin : undefined,
    responseType: 'arraybuffer',
    signal,
    headers: {
      ...headers,
      ...(isOwn && accessToken && { Authorization: `Bearer ${accessToken}` }),
      'Accept-Language': getAcceptLanguage(),
    },
  });
  const contentType: unknown = answer.headers['content-type'];
  return {
    status: answer.status,
    data: answer.data,
    contentType: typeof contentType === 'string' ? contentType.split(';')[0] : undefined,
  };
}

/** Like `fetchBlob`, for a path of the REST interface. */
export function fetchBlobApi(
  path: string,
  headers?: Record<string, string>,
  signal?: AbortSignal,
): Promise<BlobAnswer> {
  return fetchBlob(`${ApiSettings.baseUrl}/api${path}`, headers, signal);
}

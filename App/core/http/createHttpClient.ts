import axios, { type AxiosInstance, type InternalAxiosRequestConfig } from 'axios';
import { ApiSettings } from './ApiSettings';
import { isUnauthorizedError, mapTransportError } from './transportErrors';

const REQUEST_TIMEOUT_MS = 15_000;

interface RepeatableRequest extends InternalAxiosRequestConfig {
  signInNumber?: number;
  /** It has led to a new token already. */
  hasRenewed?: boolean;
}

/** Lists travel as repeated keys (status=A&status=B); parameters without a value are left out. */
const paramsSerializer = { indexes: null };

interface ClientOptions {
  timeout?: number;
  /** After a 401 renew the token, once, and repeat the request. Not for servers that don't know our tokens. */
  renewsToken?: boolean;
}

export function createHttpClient(options: ClientOptions = {}): AxiosInstance {
  const { timeout = REQUEST_TIMEOUT_MS, renewsToken = true } = options;
  const client = axios.create({ timeout, paramsSerializer });
  client.interceptors.request.use(
    (request: RepeatableRequest) => {
      request.signInNumber ??= ApiSettings.signInNumber;
      return request;
    },
    undefined,
    { synchronous: true },
  );
  client.interceptors.response.use(undefined, async (failure: unknown) => {
    const error = mapTransportError(failure);
    const request = axios.isAxiosError(failure) ? (failure.config as RepeatableRequest | undefined) : undefined;
    if (!renewsToken || !isUnauthorizedError(error) || !request || isAbsolute(request.url)) {
      throw error;
    }
    const token = await findNewerToken(request).catch((renewalFailure: unknown) => {
      // Nobody refused anything: for the caller this request found no connection.
      throw {
        ...error,
        status: undefined,
        reason: 'CONNECTION_ERROR',
        message: mapTransportError(renewalFailure).message,
      };
    });
    if (!token || request.signInNumber !== ApiSettings.signInNumber) {
      throw error;
    }
    request.headers.set('Authorization', `Bearer ${token}`);
    return client.request(request);
  });
  return client;
}

/** While a request was on its way another one may have renewed the token already. */
async function findNewerToken(request: RepeatableRequest): Promise<string | undefined> {
  const { accessToken, signInNumber, renewAccessToken, endSignIn } = ApiSettings;
  if (request.signInNumber !== signInNumber) {
    return undefined;
  }
  if (accessToken && request.headers.get('Authorization') !== `Bearer ${accessToken}`) {
    return accessToken;
  }
  if (request.hasRenewed) {
    endSignIn?.();
    return undefined;
  }
  request.hasRenewed = true;
  return renewAccessToken?.();
}

function isAbsolute(url = ''): boolean {
  return /^https?:/i.test(url);
}

import axios, { type AxiosInstance, type InternalAxiosRequestConfig } from 'axios';
import { ApiSettings } from './ApiSettings';
import { createNurseLeftError } from './cancelOnNurseChange';
import { isForeignAnswer, isForeignError } from './foreignAnswers';
import { addEmptyList, removeNulls } from './removeNulls';
import { carriesFile, transferFile } from './transferFile';
import { createNoAnswerError, hasBrokenOff, isUnauthorizedError, mapTransportError } from './transportErrors';

const REQUEST_TIMEOUT_MS = 15_000;

interface RepeatableRequest extends InternalAxiosRequestConfig {
  signInNumber?: number;
  nurseNumber?: number;
  /** The token has already been refreshed for this request. */
  hasRenewed?: boolean;
  isRepeated?: boolean;
  sentAt?: number;
}

/** Lists are sent as repeated keys (status=A&status=B); parameters without a value are left out. */
const paramsSerializer = { indexes: null };

export interface RequestDefaults {
  baseURL: string;
  headers: Record<string, string | undefined>;
}

interface ClientOptions {
  /**
   * After a 401, refreshes the token once and repeats the request. Not for servers that don't know our tokens, and not to
   * ask about one token.
   */
  renewsToken?: boolean;
  /**
   * Called for each request, since address, token and language may change. Values of the request itself take
   * precedence.
   */
  getDefaults?: () => RequestDefaults;
}

export function createHttpClient(options: ClientOptions = {}): AxiosInstance {
  const { renewsToken = true, getDefaults } = options;
  const client = axios.create({ timeout: REQUEST_TIMEOUT_MS, paramsSerializer });
  client.interceptors.request.use(
    (request: RepeatableRequest) => {
      request.sentAt = performance.now();
      request.signInNumber ??= ApiSettings.signInNumber;
      if (request.nurseNumber === undefined) {
        const { nurseNumber, nurseLeaves } = ApiSettings;
        request.nurseNumber = nurseNumber;
        // Not a signal: the request may have one of its own, and `AbortSignal.any` would never let go of a long-lived one.
        request.cancelToken = nurseLeaves.token;
      }
      const { baseURL, headers = {} } = getDefaults?.() ?? {};
      request.baseURL ??= baseURL;
      for (const [name, value] of Object.entries(headers)) {
        if (value !== undefined) {
          request.headers.set(name, value, false);
        }
      }
      // Answers contain patients' data, which the phone would otherwise cache on its disk, unencrypted.
      request.headers.set('Cache-Control', 'no-store');
      if (carriesFile(request)) {
        request.adapter = transferFile;
      }
      return request;
    },
    undefined,
    { synchronous: true },
  );

  client.interceptors.response.use(
    answer => {
      const request: RepeatableRequest = answer.config;
      if (hasNurseLeft(request)) {
        throw createNurseLeftError();
      }
      if (!isAbsolute(request.url) && isForeignAnswer(answer)) {
        throw createNoAnswerError(request);
      }
      // Files arrive as bytes.
      if (!request.responseType) {
        removeNulls(answer.data);
        addEmptyList(answer.data);
      }
      return answer;
    },
    async (failure: unknown) => {
      const { config, response } = axios.isAxiosError(failure) ? failure : {};
      const request = config as RepeatableRequest | undefined;
      if (request && hasNurseLeft(request)) {
        throw createNurseLeftError();
      }
      if (request && response && !isAbsolute(request.url) && isForeignError(response)) {
        throw createNoAnswerError(request);
      }
      const error = mapTransportError(failure);
      if (request && hasBrokenOff(error) && hasReachedLimit(request)) {
        Object.assign(error, { code: 'ETIMEDOUT', reason: 'TIMEOUT' });
      }
      // A GET can safely be repeated.
      if (request?.method === 'get' && hasBrokenOff(error) && !request.isRepeated) {
        request.isRepeated = true;
        return client.request(request);
      }
      if (!renewsToken || !isUnauthorizedError(error) || !request || isAbsolute(request.url)) {
        throw error;
      }
      const token = await findNewerToken(request).catch((renewalFailure: unknown) => {
        // The refresh got no answer: for the caller, that is a missing connection and no refusal.
        throw {
          ...error,
          status: undefined,
          reason: 'CONNECTION_ERROR',
          message: mapTransportError(renewalFailure).message,
        };
      });
      if (request.signInNumber !== ApiSettings.signInNumber) {
        // Also when this request has just ended the sign-in: what she was saving must not go on without her.
        throw createNurseLeftError();
      }
      if (!token) {
        throw error;
      }
      request.headers.set('Authorization', `Bearer ${token}`);
      return client.request(request);
    },
  );
  return client;
}

const hasNurseLeft = ({ nurseNumber }: RepeatableRequest): boolean => nurseNumber !== ApiSettings.nurseNumber;

/**
 * On Android, React Native reports the limit of a whole request as a network error. `Date` would also count the phone's
 * sleep.
 */
const hasReachedLimit = ({ sentAt = 0, timeout = 0 }: RepeatableRequest): boolean =>
  timeout > 0 && performance.now() - sentAt >= timeout;

/** Another request may have refreshed the token meanwhile. */
async function findNewerToken(request: RepeatableRequest): Promise<string | undefined> {
  const { accessToken, signInNumber, renewAccessToken } = ApiSettings;
  if (request.signInNumber !== signInNumber) {
    return undefined;
  }
  if (accessToken && request.headers.get('Authorization') !== `Bearer ${accessToken}`) {
    return accessToken;
  }
  if (request.hasRenewed) {
    return undefined;
  }
  request.hasRenewed = true;
  return renewAccessToken?.();
}

function isAbsolute(url = ''): boolean {
  return /^https?:/i.test(url);
}

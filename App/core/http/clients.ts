import type { AxiosInstance } from 'axios';
import { canSetUserAgent } from '#/device/userAgent';
import { i18n } from '#/localisation/i18n';
import { Config } from '#/core/config/Config';
import { ApiSettings } from './ApiSettings';
import { createHttpClient, type RequestDefaults } from './createHttpClient';

/** The language is the nurse's, the country always Belgium. */
export function getAcceptLanguage(): string | undefined {
  return i18n.language ? `${i18n.language}-BE` : undefined;
}

function describeOwnRequest(path: string): RequestDefaults {
  const { baseUrl, accessToken, userAgent } = ApiSettings;
  return {
    baseURL: baseUrl + path,
    headers: {
      Authorization: accessToken ? `Bearer ${accessToken}` : undefined,
      'Accept-Language': getAcceptLanguage(),
      'User-Agent': canSetUserAgent ? `Visitra/${Config.APP_VERSION} ${userAgent ?? ''}` : undefined,
    },
  };
}

const apiClient = createHttpClient({ getDefaults: () => describeOwnRequest('/api') });
const baseClient = createHttpClient({ getDefaults: () => describeOwnRequest('') });

/** For the REST calls of all API objects. */
export const getApi = (): AxiosInstance => apiClient;

/** For calls outside the REST interface: reports and the client version. */
export const getBaseApi = (): AxiosInstance => baseClient;

/** Asks about one token: a 401 is the answer. */
export const tokenClient = createHttpClient({ renewsToken: false, getDefaults: () => describeOwnRequest('/api') });

export const bannerClient = createHttpClient({ renewsToken: false });

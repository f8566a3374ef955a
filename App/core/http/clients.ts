import type { AxiosInstance } from 'axios';
import { mayNameUserAgent } from '#/device/userAgent';
import { i18n } from '#/localisation/i18n';
import { Config } from '#/core/config/Config';
import { ApiSettings } from './ApiSettings';
import { createHttpClient } from './createHttpClient';

const apiClient = createHttpClient();
const baseClient = createHttpClient();

/** The language is the nurse's, the country always Belgium. */
export function getAcceptLanguage(): string | undefined {
  return i18n.language ? `${i18n.language}-BE` : undefined;
}

function setHeaders(client: AxiosInstance) {
  const { accessToken, userAgent } = ApiSettings;
  const headers: Record<string, string | undefined> = {
    Authorization: accessToken ? `Bearer ${accessToken}` : undefined,
    'Accept-Language': getAcceptLanguage(),
    'User-Agent': mayNameUserAgent ? `Visitra/${Config.APP_VERSION} ${userAgent ?? ''}` : undefined,
  };
  for (const [name, value] of Object.entries(headers)) {
    if (value === undefined) {
      delete client.defaults.headers.common[name];
    } else {
      client.defaults.headers.common[name] = value;
    }
  }
}

function ready(client: AxiosInstance, baseURL: string): AxiosInstance {
  client.defaults.baseURL = baseURL;
  setHeaders(client);
  return client;
}

/** For the REST calls of all API objects. Ask for it anew at each call: address, token and language may have changed. */
export function getApi(): AxiosInstance {
  return ready(apiClient, `${ApiSettings.baseUrl}/api`);
}

/** For what lies beside the REST interface: reports and the client version. */
export function getBaseApi(): AxiosInstance {
  return ready(baseClient, ApiSettings.baseUrl);
}

export const bannerClient = createHttpClient({ renewsToken: false });

/**
 * What every HTTP client reads, held in memory only. The store and the sign-in fill it in, so that the clients know
 * neither.
 */
interface Settings {
  baseUrl: string;
  accessToken?: string;
  userAgent?: string;
  /**
   * Called after a 401 that the present token got. Gives the token to repeat the request with, or nothing when the
   * sign-in is over; fails when the authorisation server gave no answer.
   */
  renewAccessToken?: () => Promise<string | undefined>;
}

export const ApiSettings: Settings = { baseUrl: '' };

export function setApiUrlAndAgent(baseUrl: string, userAgent?: string) {
  ApiSettings.baseUrl = baseUrl;
  ApiSettings.userAgent = userAgent;
}

export function setApiAuthToken(accessToken?: string) {
  ApiSettings.accessToken = accessToken;
}

export function setAccessTokenRenewal(renewAccessToken: Settings['renewAccessToken']) {
  ApiSettings.renewAccessToken = renewAccessToken;
}

import axios, { type CancelTokenSource } from 'axios';

/**
 * The settings of all HTTP clients, in memory only. The store and the sign-in set them, so that the clients depend on
 * neither.
 */
interface Settings {
  baseUrl: string;
  accessToken?: string;
  userAgent?: string;
  /** Counts the sign-ins since the app started: a request of one is never repeated with the token of the next. */
  signInNumber: number;
  /** Counts the nurses since the app started: an answer for one is never passed to the next. */
  nurseNumber: number;
  /** Cancels the current nurse's requests when she leaves. */
  nurseLeaves: CancelTokenSource;
  /**
   * Called after a 401 for the current token. Returns the token to repeat the request with, or nothing when the server
   * refuses only that request or the sign-in is over; fails when the authorisation server didn't answer.
   */
  renewAccessToken?: () => Promise<string | undefined>;
}

export const ApiSettings: Settings = {
  baseUrl: '',
  signInNumber: 0,
  nurseNumber: 0,
  nurseLeaves: axios.CancelToken.source(),
};

export function setApiUrlAndAgent(baseUrl: string, userAgent?: string) {
  ApiSettings.baseUrl = baseUrl;
  ApiSettings.userAgent = userAgent;
}

/** Sets a newer token of the current sign-in. */
export function setApiAuthToken(accessToken?: string) {
  ApiSettings.accessToken = accessToken;
}

/** Sets the first token of a new sign-in, or none when the current one is over. */
export function changeApiSignIn(accessToken?: string) {
  ApiSettings.signInNumber += 1;
  ApiSettings.accessToken = accessToken;
}

/** Another nurse uses the device from now on, or none: running requests end, as if their answer had been lost. */
export function forgetApiNurse() {
  ApiSettings.nurseNumber += 1;
  ApiSettings.nurseLeaves.cancel();
  ApiSettings.nurseLeaves = axios.CancelToken.source();
}

export function setTokenRenewal(renewAccessToken: Settings['renewAccessToken']) {
  ApiSettings.renewAccessToken = renewAccessToken;
}

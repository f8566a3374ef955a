/**
 * What every HTTP client reads, held in memory only. The store and the sign-in fill it in, so that the clients know
 * neither.
 */
interface Settings {
  baseUrl: string;
  accessToken?: string;
  userAgent?: string;
  /** Counts the sign-ins of this run: what one of them asked for is never sent again in the name of the next. */
  signInNumber: number;
  /** Counts the nurses of this run: what one of them asked for is never given to the next. */
  nurseNumber: number;
  /**
   * Called after a 401 that the present token got. Gives the token to repeat the request with, or nothing when the
   * sign-in is over; fails when the authorisation server gave no answer.
   */
  renewAccessToken?: () => Promise<string | undefined>;
  /** Called after a 401 that a new token got. */
  endSignIn?: () => void;
}

export const ApiSettings: Settings = { baseUrl: '', signInNumber: 0, nurseNumber: 0 };

export function setApiUrlAndAgent(baseUrl: string, userAgent?: string) {
  ApiSettings.baseUrl = baseUrl;
  ApiSettings.userAgent = userAgent;
}

/** A newer token of the present sign-in. */
export function setApiAuthToken(accessToken?: string) {
  ApiSettings.accessToken = accessToken;
}

/** The first token of another sign-in, or none when the present one is over. */
export function changeApiSignIn(accessToken?: string) {
  ApiSettings.signInNumber += 1;
  ApiSettings.accessToken = accessToken;
}

/** Another nurse uses the device from now on, or none: answers that are still on their way are dropped. */
export function forgetApiNurse() {
  ApiSettings.nurseNumber += 1;
}

export function setUnauthorizedHandling(handling: Pick<Settings, 'renewAccessToken' | 'endSignIn'>) {
  Object.assign(ApiSettings, handling);
}

import { AuthRequest, CodeChallengeMethod, ResponseType } from 'expo-auth-session';
import { maybeCompleteAuthSession } from 'expo-web-browser';
import { AuthorizationRefused, type OpenAuthorizationPage } from './authorizationPage.types';

/** Opens the server's own sign-in page in the system browser and waits for the nurse to come back with a code. */
export const openAuthorizationPage: OpenAuthorizationPage = async request => {
  // The library appends its parameters behind a "?" of its own, so the endpoint's own query is passed as `extraParams`.
  const [authorizationEndpoint, ownQuery = ''] = request.authorizationEndpoint.split('?', 2) as [string, string?];
  const authRequest = new AuthRequest({
    clientId: request.clientId,
    redirectUri: request.redirectUrl,
    scopes: request.scopes,
    responseType: ResponseType.Code,
    usePKCE: true,
    codeChallengeMethod: CodeChallengeMethod.S256,
    extraParams: Object.fromEntries(new URLSearchParams(ownQuery)),
  });
  // In a task of its own the page would outlive this attempt, and come back later with a code that is refused.
  const result = await authRequest.promptAsync({ authorizationEndpoint }, { createTask: false });
  if (result.type === 'success' && result.params.code && authRequest.codeVerifier) {
    return { code: result.params.code, codeVerifier: authRequest.codeVerifier };
  }
  // "Cancel" on the page counts as closing it.
  if ((result.type === 'success' || result.type === 'error') && result.params.error !== 'access_denied') {
    throw new AuthorizationRefused('REFUSED', result.params.error ?? 'no code');
  }
  throw new AuthorizationRefused('CLOSED', result.type);
};

/**
 * In a browser, the authorisation page redirects to a popup that loads this same app. Returns true there: the popup has
 * passed on its code and closes, so nothing must be rendered or started in it.
 */
export function isReturnFromAuthorizationPage(): boolean {
  return maybeCompleteAuthSession().type === 'success';
}

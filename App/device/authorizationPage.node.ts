import { createHash, randomBytes } from 'node:crypto';
import { AuthorizationRefused, type OpenAuthorizationPage } from './authorizationPage.types';

/** The trigram of the user who signs in; without one, the page is closed. */
export const visitor: { user?: string } = { user: 'MVE' };

export const openAuthorizationPage: OpenAuthorizationPage = async request => {
  if (!visitor.user) {
    throw new AuthorizationRefused('CLOSED', 'dismiss');
  }
  const codeVerifier = randomBytes(32).toString('base64url');
  const address = new URL(request.authorizationEndpoint);
  const parameters = {
    client_id: request.clientId,
    redirect_uri: request.redirectUrl,
    scope: request.scopes.join(' '),
    response_type: 'code',
    state: randomBytes(8).toString('hex'),
    code_challenge: createHash('sha256').update(codeVerifier).digest('base64url'),
    code_challenge_method: 'S256',
  };
  Object.entries(parameters).forEach(([name, value]) => address.searchParams.set(name, value));
  const answer = await fetch(address, {
    method: 'POST',
    body: new URLSearchParams({ user: visitor.user }),
    redirect: 'manual',
  });
  const location = answer.headers.get('location');
  const code = location && new URL(location).searchParams.get('code');
  if (!code) {
    throw new AuthorizationRefused('REFUSED', `Answer ${answer.status}`);
  }
  return { code, codeVerifier };
};

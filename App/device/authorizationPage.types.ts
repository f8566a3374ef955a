interface AuthorizationRequest {
  /** Address of the authorisation page; it may carry a query of its own. */
  authorizationEndpoint: string;
  clientId: string;
  redirectUrl: string;
  scopes: string[];
}

export interface AuthorizationCode {
  code: string;
  codeVerifier: string;
}

/** The nurse closed the page, or the authorisation server refused her. */
export class AuthorizationRefused extends Error {
  override name = 'AuthorizationRefused';

  constructor(
    readonly code: 'CLOSED' | 'REFUSED',
    message: string,
  ) {
    super(message);
  }
}

export type OpenAuthorizationPage = (request: AuthorizationRequest) => Promise<AuthorizationCode>;

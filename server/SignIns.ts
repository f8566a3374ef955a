import OAuth2Server from '@node-oauth/oauth2-server';

import { isOwnPage } from './ownPages.ts';

const HOUR = 60 * 60;
const DAY = 24 * HOUR;
const CODE_LIFETIME = 5 * 60_000;

interface SignIn {
  user: string;
  refreshToken: string;
  refreshTokenExpiresAt: Date;
  scope?: string[];
  /** Access tokens with their expiry. */
  accessTokens: Map<string, Date>;
}

const APP_SCHEME = 'be.mireval.visitra:';

/** Who is signed in, and with which tokens. A sign-in lasts as long as its only refresh token. */
export class SignIns {
  readonly #codes = new Map<string, OAuth2Server.AuthorizationCode>();
  readonly #signIns = new Set<SignIn>();

  /** The OAuth 2 server as it is reached under `host`. */
  oauth(host: string): OAuth2Server {
    const client = { id: 'll_nkaagad', grants: ['authorization_code', 'refresh_token'], redirectUris: [APP_SCHEME] };
    const model: OAuth2Server.AuthorizationCodeModel & OAuth2Server.RefreshTokenModel = {
      getClient: async id => id === client.id && client,
      validateRedirectUri: async address => address.startsWith(APP_SCHEME) || isOwnPage(address, host),
      saveAuthorizationCode: async (code, ofClient, user) => {
        // The library's own expiry is in local time, which is an hour off in the night when clocks are set back.
        const expiresAt = new Date(Date.now() + CODE_LIFETIME);
        const saved = { ...code, expiresAt, client: ofClient, user };
        this.#codes.set(code.authorizationCode, saved);
        return saved;
      },
      getAuthorizationCode: async code => this.#codes.get(code),
      revokeAuthorizationCode: async code => this.#codes.delete(code.authorizationCode),
      saveToken: async (issued, ofClient, user) => {
        // `Omit` in the library's type drops all named fields of `Token`.
        const token = issued as OAuth2Server.Token;
        const { accessToken, accessTokenExpiresAt, refreshToken, refreshTokenExpiresAt, scope } = token;
        const signIn: SignIn = user.signIn ?? {
          user: user.user,
          refreshToken,
          refreshTokenExpiresAt,
          scope,
          accessTokens: new Map(),
        };
        this.#signIns.add(signIn);
        signIn.accessTokens.set(accessToken, accessTokenExpiresAt ?? new Date());
        // A refresh returns the same refresh token, so that a lost answer doesn't sign the nurse out.
        return { ...token, refreshToken: signIn.refreshToken, client: ofClient, user };
      },
      getRefreshToken: async refreshToken => {
        const signIn = this.#signInOf(refreshToken);
        return signIn?.refreshToken === refreshToken && { ...signIn, client, user: { signIn } };
      },
      revokeToken: async token => this.end(token.refreshToken),
      getAccessToken: async () => undefined,
    };
    return new OAuth2Server({
      model,
      requirePKCE: true,
      alwaysIssueNewRefreshToken: false,
      requireClientAuthentication: { authorization_code: false, refresh_token: false },
      accessTokenLifetime: HOUR,
      refreshTokenLifetime: 90 * DAY,
    });
  }

  /** Returns the trigram of the person to whom a valid access token belongs. */
  userOf(accessToken: string | undefined): string | undefined {
    const signIn = accessToken ? this.#signInOf(accessToken) : undefined;
    const until = signIn?.accessTokens.get(accessToken ?? '');
    return until && until > new Date() ? signIn?.user : undefined;
  }

  /** Ends a single access token, or with the refresh token the whole sign-in. */
  end(token: string): boolean {
    const signIn = this.#signInOf(token);
    return signIn?.refreshToken === token ? this.#signIns.delete(signIn) : !!signIn?.accessTokens.delete(token);
  }

  /** Ends the access tokens of one person or of all, and with `withRefreshTokens` the whole sign-ins. */
  expire(user: string | undefined, withRefreshTokens: boolean) {
    for (const signIn of this.#signIns) {
      if (!user || signIn.user === user) {
        signIn.accessTokens.clear();
        if (withRefreshTokens) {
          this.#signIns.delete(signIn);
        }
      }
    }
  }

  #signInOf(token: string): SignIn | undefined {
    return [...this.#signIns].find(signIn => signIn.refreshToken === token || signIn.accessTokens.has(token));
  }
}

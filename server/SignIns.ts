import OAuth2Server from '@node-oauth/oauth2-server';

const HOUR = 60 * 60;
const DAY = 24 * HOUR;
const CODE_LIFETIME = 5 * 60_000;

interface SignIn {
  user: string;
  refreshToken: string;
  refreshTokenExpiresAt: Date;
  scope?: string[];
  /** The access tokens that are good, with the moment they end. */
  accessTokens: Map<string, Date>;
}

const APP_SCHEME = 'be.mireval.visitra:';
const LOOPBACK = ['localhost', '127.0.0.1', '[::1]'];

/** The app itself, the web app of the same address, and one under development on another port of this machine. */
function isKnownRedirect(address: string, ownHost: string): boolean {
  if (!URL.canParse(address)) {
    return false;
  }
  const { protocol, host, hostname } = new URL(address);
  return protocol === APP_SCHEME || (protocol === 'http:' && (host === ownHost || LOOPBACK.includes(hostname)));
}

/** Who is signed in, and the tokens by which they show it. A sign-in lives as long as its one refresh token. */
export class SignIns {
  readonly #codes = new Map<string, OAuth2Server.AuthorizationCode>();
  readonly #signIns = new Set<SignIn>();

  /** The OAuth 2 server as it is reached under `host`. */
  oauth(host: string): OAuth2Server {
    const client = { id: 'll_nkaagad', grants: ['authorization_code', 'refresh_token'], redirectUris: [APP_SCHEME] };
    const model: OAuth2Server.AuthorizationCodeModel & OAuth2Server.RefreshTokenModel = {
      getClient: async id => id === client.id && client,
      validateRedirectUri: async address => isKnownRedirect(address, host),
      saveAuthorizationCode: async (code, ofClient, user) => {
        // The library reckons in local time, where one hour of October comes twice.
        const expiresAt = new Date(Date.now() + CODE_LIFETIME);
        const saved = { ...code, expiresAt, client: ofClient, user };
        this.#codes.set(code.authorizationCode, saved);
        return saved;
      },
      getAuthorizationCode: async code => this.#codes.get(code),
      revokeAuthorizationCode: async code => this.#codes.delete(code.authorizationCode),
      saveToken: async (issued, ofClient, user) => {
        // The library's type forgets the fields of a token that it leaves two out of.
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
        // A refresh answers with the token that was used: an answer that gets lost costs the nurse nothing.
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

  /** The trigram of the person whose access token it is, while it is good. */
  userOf(accessToken: string | undefined): string | undefined {
    const signIn = accessToken ? this.#signInOf(accessToken) : undefined;
    const until = signIn?.accessTokens.get(accessToken ?? '');
    return until && until > new Date() ? signIn?.user : undefined;
  }

  /** Ends the sign-in to which a token of either kind belongs. */
  end(token: string): boolean {
    const signIn = this.#signInOf(token);
    return signIn !== undefined && this.#signIns.delete(signIn);
  }

  /** Ends all access tokens, or those of one person, and on demand the refresh tokens with them. */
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

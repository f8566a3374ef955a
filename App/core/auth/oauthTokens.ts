import axios from 'axios';
import type { AuthorizationCode } from '#/device/authorizationPage.types';
import type { AuthConfig } from '#/core/config/environments';

/** The result of a sign-in or a refresh. It is persisted, so later versions must be able to read it. */
export interface LoginData {
  accessToken: string;
  /** ISO 8601 with a zone. */
  accessTokenExpirationDate: string;
  /** From then on a new token is asked for. Absent when an earlier version stored it: the next unlock renews it. */
  renewalDate?: string;
  /** Empty when the server gave none: it then refuses the next refresh. */
  refreshToken: string;
}

/**
 * The authorisation server answered that the sign-in is over. A missing answer or a server error is another failure.
 */
export class TokenRefused extends Error {
  override name = 'TokenRefused';
  readonly code = 'token_refresh_failed';
}

interface TokenAnswer {
  access_token?: string;
  /** In seconds. */
  expires_in?: number;
  refresh_token?: string;
}

const TIMEOUT_MS = 15_000;
const USUAL_LIFETIME_S = 60 * 60;
const LONGEST_AHEAD_MS = 5 * 60_000;

/** Such as "invalid_grant". A "server_error" may pass, and "Forbidden" comes from what stands before the server. */
const REFUSAL = /^(invalid|unauthorized|unsupported)_/;

async function postForm(address: string, fields: Record<string, string>): Promise<TokenAnswer> {
  try {
    const answer = await axios.post<TokenAnswer>(address, new URLSearchParams(fields).toString(), {
      headers: { 'Content-Type': 'application/x-www-form-urlencoded' },
      timeout: TIMEOUT_MS,
    });
    return answer.data;
  } catch (error) {
    // The Axios error contains the request with its tokens, so it must not be passed on.
    if (axios.isAxiosError<{ error?: unknown }>(error)) {
      const { status, data } = error.response ?? {};
      const refusal = String(data?.error);
      if ((status === 400 || status === 401 || status === 403) && REFUSAL.test(refusal)) {
        throw new TokenRefused(`The authorisation server answered ${refusal}`);
      }
      throw new Error(`The authorisation server could not be reached: ${status ?? error.code ?? 'no answer'}`);
    }
    throw error;
  }
}

function toLoginData(answer: TokenAnswer, previousRefreshToken = ''): LoginData {
  if (!answer.access_token) {
    throw new Error('The authorisation server gave no token');
  }
  const lifetimeMs = (answer.expires_in ?? USUAL_LIFETIME_S) * 1000;
  const expiry = Date.now() + lifetimeMs;
  return {
    accessToken: answer.access_token,
    accessTokenExpirationDate: new Date(expiry).toISOString(),
    renewalDate: new Date(expiry - Math.min(LONGEST_AHEAD_MS, lifetimeMs / 5)).toISOString(),
    // The server may keep the refresh token as it is and leave it out of the answer.
    refreshToken: answer.refresh_token ?? previousRefreshToken,
  };
}

export async function exchangeCode(config: AuthConfig, { code, codeVerifier }: AuthorizationCode): Promise<LoginData> {
  const answer = await postForm(config.serviceConfiguration.tokenEndpoint, {
    grant_type: 'authorization_code',
    code,
    code_verifier: codeVerifier,
    redirect_uri: config.redirectUrl,
    client_id: config.clientId,
  });
  return toLoginData(answer);
}

export async function refreshTokens(config: AuthConfig, refreshToken: string): Promise<LoginData> {
  const answer = await postForm(config.serviceConfiguration.tokenEndpoint, {
    grant_type: 'refresh_token',
    refresh_token: refreshToken,
    client_id: config.clientId,
  });
  return toLoginData(answer, refreshToken);
}

/** Ends both tokens, each by itself: the server may let the other one live on. */
export async function revokeTokens(config: AuthConfig, { accessToken, refreshToken }: LoginData): Promise<void> {
  const { revocationEndpoint } = config.serviceConfiguration;
  await Promise.all(
    [refreshToken, accessToken]
      .filter(Boolean)
      .map(token => postForm(revocationEndpoint, { token, client_id: config.clientId })),
  );
}

export function isExpired({ accessTokenExpirationDate }: LoginData): boolean {
  return Date.parse(accessTokenExpirationDate) < Date.now();
}

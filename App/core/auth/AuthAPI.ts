import { getApi, getBaseApi } from '#/core/http/clients';

const PATIENCE_MS = 5_000;

export const AuthAPI = {
  /** The server's clock, or this phone's when the server doesn't tell. */
  async findServerTime(): Promise<number> {
    const answer = await getBaseApi()
      .head('/clientVersion', { timeout: PATIENCE_MS })
      .catch(() => undefined);
    return Date.parse(String(answer?.headers.date)) || Date.now();
  },

  /** Hands the token that the nurse's card signed to the authorisation server; answers the page to go on with. */
  async loginEid(address: string, signedToken: string): Promise<string | undefined> {
    const answer = await getApi().post(address, signedToken, { headers: { 'Content-Type': 'text/plain' } });
    const location: unknown = answer.headers.location;
    return typeof location === 'string' ? location : undefined;
  },
};

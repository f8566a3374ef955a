import { getApi, getBaseApi } from '#/core/http/clients';

const TIMEOUT_MS = 5_000;

export const AuthAPI = {
  /** The server's clock, or this phone's when the server doesn't tell. */
  async findServerTime(): Promise<number> {
    const answer = await getBaseApi()
      .head('/clientVersion', { timeout: TIMEOUT_MS })
      .catch(() => undefined);
    return Date.parse(String(answer?.headers.date)) || Date.now();
  },

  /**
   * Sends the token signed by the nurse's card to the authorisation server. Returns the address of the page to continue
   * on.
   */
  async loginEid(address: string, signedToken: string): Promise<string | undefined> {
    const answer = await getApi().post(address, signedToken, { headers: { 'Content-Type': 'text/plain' } });
    const location: unknown = answer.headers.location;
    return typeof location === 'string' ? location : undefined;
  },
};

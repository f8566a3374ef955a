import { getApi } from '#/core/http/clients';

export const AuthAPI = {
  /** Hands the token that the nurse's card signed to the authorisation server; answers the page to go on with. */
  async loginEid(address: string, signedToken: string): Promise<string | undefined> {
    const answer = await getApi().post(address, signedToken, { headers: { 'Content-Type': 'text/plain' } });
    const location: unknown = answer.headers.location;
    return typeof location === 'string' ? location : undefined;
  },
};

import { getApi, tokenClient } from '#/core/http/clients';
import { requireField, requireList } from '#/core/http/foreignAnswers';
import type { User } from './User';
import type { UserProfile } from './UserProfile';

export const UserAPI = {
  /** With `accessToken`, returns the user to whom that token belongs, or fails with a 401. */
  async findMe(accessToken?: string): Promise<User> {
    const { data } = accessToken
      ? await tokenClient.get('/user/me', { headers: { Authorization: `Bearer ${accessToken}` } })
      : await getApi().get('/user/me');
    return requireField<User>(data, 'danteroPersonId');
  },
  findMyProfile: async () => requireField<UserProfile>((await getApi().get('/user/profile')).data, 'practitionerRole'),
  /** The user's rights in general, or for one patient. */
  findPermissions: async (patientResourceId?: string) =>
    requireList((await getApi().get<string[]>('/user/me/permissions', { params: { patientResourceId } })).data),
};

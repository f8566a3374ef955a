import { getApi } from '#/core/http/clients';
import type { User } from './User';
import type { UserProfile } from './UserProfile';

export const UserAPI = {
  /** With `accessToken`, returns the user to whom that token belongs. */
  findMe: async (accessToken?: string) =>
    (await getApi().get<User>('/user/me', { headers: accessToken ? { Authorization: `Bearer ${accessToken}` } : {} }))
      .data,
  findMyProfile: async () => (await getApi().get<UserProfile>('/user/profile')).data,
  /** The user's rights in general, or for one patient. */
  findPermissions: async (patientResourceId?: string) =>
    (await getApi().get<string[]>('/user/me/permissions', { params: { patientResourceId } })).data,
};

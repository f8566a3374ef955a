import { getApi } from '#/core/http/clients';
import type { User } from './User';
import type { UserProfile } from './UserProfile';

export const UserAPI = {
  findMe: async () => (await getApi().get<User>('/user/me')).data,
  findMyProfile: async () => (await getApi().get<UserProfile>('/user/profile')).data,
  /** The user's rights in general, or for one patient. */
  findPermissions: async (patientResourceId?: string) =>
    (await getApi().get<string[]>('/user/me/permissions', { params: { patientResourceId } })).data,
};

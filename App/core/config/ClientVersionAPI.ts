import { getBaseApi } from '#/core/http/clients';

type ClientVersionType = 'ANDROID' | 'IOS';

/** Versions such as "2.15.2". */
export interface ClientVersions {
  /** Older apps must be updated. */
  minVersion: string;
  /** Older apps may be updated. */
  targetVersion: string;
}

export const ClientVersionAPI = {
  findByType: async (type: ClientVersionType): Promise<ClientVersions> =>
    (await getBaseApi().get<ClientVersions>(`/clientVersion/${type}`)).data,
};

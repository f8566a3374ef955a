import { getBaseApi } from '#/core/http/clients';

export type ClientVersionType = 'ANDROID' | 'IOS';

/** Dotted versions. */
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

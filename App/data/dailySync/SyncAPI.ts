import { getApi } from '#/core/http/clients';
import { requireList } from '#/core/http/foreignAnswers';
import { mapPage, type PagedContent } from '#/foundation/records/PagedContent';
import type { SyncedRecord } from './syncedKinds';

/** Identifies a record that this device should store. */
export interface SyncDescriptor {
  resourceType: string;
  resourceId: string;
  version: number;
}

/** The maximum number of records in one request. */
export const PAGE_SIZE = 25;

export const SyncAPI = {
  async findToSync(): Promise<SyncDescriptor[]> {
    return requireList((await getApi().get<SyncDescriptor[]>('/sync')).data);
  },

  /** At most `PAGE_SIZE` descriptors, all of the same type. */
  async sync(descriptors: SyncDescriptor[], page: number): Promise<PagedContent<SyncedRecord>> {
    const params = { page, size: PAGE_SIZE };
    return mapPage(
      (await getApi().post<PagedContent<SyncedRecord>>('/sync', descriptors, { params })).data,
      requireList,
    );
  },
};

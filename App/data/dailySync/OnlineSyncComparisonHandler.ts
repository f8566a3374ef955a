import { describeFailure, toTransportError } from '#/core/http/transportErrors';
import type { StoreApi } from '#/core/store/OperationApi';
import type { RootState } from '#/core/store/RootState';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { showErrorResponseMessage } from '#/foundation/feedback/messages';
import { findKept, OnlineSyncUpdateHandler } from './OnlineSyncUpdateHandler';
import { PAGE_SIZE, SyncAPI, type SyncDescriptor } from './SyncAPI';
import { findUnsent } from '#/data/outbox/keepLocalChanges';
import { increaseSyncProgress, updateSyncReport } from '#/data/outbox/syncActions';
import { syncedKinds, type SyncedKind } from './syncedKinds';

const log = (message: string) => console.log(`[OnlineSyncComparisonHandler] ${message}`);

/**
 * Compares the local records of one type with the server's list, deletes those that are gone and fetches new and newer
 * ones.
 */
async function handleComparison(
  resourceType: string,
  kind: SyncedKind,
  descriptors: SyncDescriptor[],
  total: number,
  before: RootState,
  store: StoreApi,
): Promise<void> {
  const { dispatch } = store;
  const local = kind.select(before);
  const listedIds = new Set(descriptors.map(({ resourceId }) => resourceId));
  // Changes that waited at the time of the request may have been accepted since.
  const isKept = findKept(before);
  const removed = local.filter(record => !listedIds.has(record.resourceId ?? '') && !isKept(record));
  if (removed.length > 0) {
    log(`Deleting ${removed.length} ${resourceType} entities from local store`);
    OnlineSyncUpdateHandler.handleDelete(removed, kind, store);
    dispatch(updateSyncReport({ deletedCount: removed.length }));
  }

  const versions = new Map(local.map(({ resourceId, version }) => [resourceId, version ?? 0]));
  // The nurse may have deleted a record that the server still lists.
  const isUnsent = findUnsent(before);
  const added = descriptors.filter(record => !versions.has(record.resourceId) && !isUnsent(record));
  const updated = descriptors.filter(({ resourceId, version }) => version > (versions.get(resourceId) ?? Infinity));
  const toFetch = [...added, ...updated];
  const upToDate = descriptors.length - toFetch.length;
  dispatch(increaseSyncProgress((upToDate / total) * 100));
  dispatch(updateSyncReport({ syncedCount: upToDate, noUpdateNeededCount: upToDate }));
  if (toFetch.length === 0) {
    return;
  }

  log(`Updating ${toFetch.length} ${resourceType} entities in local store`);
  const chunks = Array.from({ length: Math.ceil(toFetch.length / PAGE_SIZE) }, (_, index) =>
    toFetch.slice(index * PAGE_SIZE, (index + 1) * PAGE_SIZE),
  );
  const answers = await Promise.all(chunks.map(chunk => SyncAPI.sync(chunk, 1)));
  const fetched = answers.flatMap(({ page }) => page.content);
  OnlineSyncUpdateHandler.handleUpdate(fetched, kind, store);
  const countAmong = (asked: SyncDescriptor[]) => {
    const ids = new Set(asked.map(({ resourceId }) => resourceId));
    return fetched.filter(({ resourceId }) => ids.has(resourceId ?? '')).length;
  };
  dispatch(increaseSyncProgress((fetched.length / total) * 100));
  dispatch(
    updateSyncReport({
      syncedCount: fetched.length,
      addedCount: countAmong(added),
      updatedCount: countAmong(updated),
    }),
  );
}

export const OnlineSyncComparisonHandler = {
  /**
   * Syncs all types in parallel. If one fails, the others continue, and the promise rejects at the end. `before` is the
   * state at the time of the request: records added since can't be in the server's list.
   */
  async doComparison(
    groups: Map<string, SyncDescriptor[]>,
    total: number,
    before: RootState,
    store: StoreApi,
  ): Promise<void> {
    await Promise.all(
      [...groups].map(async ([resourceType, descriptors]) => {
        const kind = syncedKinds[resourceType];
        if (!kind) {
          console.warn('[OnlineSyncComparisonHandler] Unknown SyncResourceType', resourceType);
          return;
        }
        try {
          await handleComparison(resourceType, kind, descriptors, total, before, store);
        } catch (error) {
          console.error(`[OnlineSyncComparisonHandler] Comparing ${resourceType} failed`, describeFailure(error));
          if (!before.sync.isRepeatingSync) {
            showErrorResponseMessage(ErrorMessageKey.SYNC, error);
          }
          throw { uniqueId: toTransportError(error).uniqueId };
        }
      }),
    );
  },
};

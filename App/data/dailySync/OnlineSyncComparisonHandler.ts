import { cancelOnNurseChange } from '#/core/http/cancelOnNurseChange';
import { describeFailure, toTransportError } from '#/core/http/transportErrors';
import type { StoreApi } from '#/core/store/OperationApi';
import type { RootState } from '#/core/store/RootState';
import { findKept, OnlineSyncUpdateHandler } from './OnlineSyncUpdateHandler';
import { PAGE_SIZE, SyncAPI, type SyncDescriptor } from './SyncAPI';
import { isServerAvailable } from '#/data/outbox/isServerAvailable';
import { findUnsent } from '#/data/outbox/keepLocalChanges';
import { increaseSyncProgress, syncInBackground, updateSyncReport } from '#/data/outbox/syncActions';
import { syncedKinds, type SyncedKind, type SyncedRecord } from './syncedKinds';

const log = (message: string) => console.log(`[OnlineSyncComparisonHandler] ${message}`);

/** When more requests than this are all in vain, the cause isn't in single records. */
const MOST_IN_VAIN = 10;

/**
 * Returns the records that could be read, and why others couldn't. What fails while the server answers other requests
 * is read again in halves: in the end, only the records that are the cause are missing.
 */
async function readRecords(
  descriptors: SyncDescriptor[],
  dispatch: StoreApi['dispatch'],
  size = PAGE_SIZE,
): Promise<{ records: SyncedRecord[]; failure?: unknown }> {
  const batches = Array.from({ length: Math.ceil(descriptors.length / size) }, (_, index) =>
    descriptors.slice(index * size, (index + 1) * size),
  );
  const answers = await Promise.all(
    batches.map(batch =>
      SyncAPI.sync(batch, 1).then(
        ({ page }) => ({ records: page.content, left: [], failure: undefined }),
        (failure: unknown) => ({ records: [], left: batch, failure }),
      ),
    ),
  );
  const records = answers.flatMap(answer => answer.records);
  const left = answers.flatMap(answer => answer.left);
  const failure = answers.find(answer => answer.left.length > 0)?.failure;
  const isInVain = size === 1 || (records.length === 0 && batches.length > MOST_IN_VAIN);
  if (left.length === 0 || isInVain || !(await isServerAvailable(failure))) {
    return { records, failure };
  }
  // Each of the following requests may run into a timeout.
  dispatch(syncInBackground());
  const rest = await readRecords(left, dispatch, Math.ceil(Math.min(size, left.length) / 2));
  return { records: [...records, ...rest.records], failure: rest.failure };
}

/**
 * Compares the local records of one type with the server's list, deletes those that are gone and fetches new and newer
 * ones. Fails when some of these couldn't be read; the others are stored.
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
  const { records: fetched, failure } = await cancelOnNurseChange(readRecords(toFetch, dispatch));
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
  if (failure) {
    throw failure;
  }
}

export const OnlineSyncComparisonHandler = {
  /**
   * Syncs all types in parallel. A record that can't be read keeps its stored copy, and makes the promise reject at the
   * end. `before` is the state at the time of the request: records added since can't be in the server's list.
   */
  async doComparison(
    groups: Map<string, SyncDescriptor[]>,
    total: number,
    before: RootState,
    store: StoreApi,
  ): Promise<void> {
    const failures = await Promise.all(
      [...groups].map(async ([resourceType, descriptors]) => {
        const kind = syncedKinds[resourceType];
        if (!kind) {
          console.warn('[OnlineSyncComparisonHandler] Unknown SyncResourceType', resourceType);
          return undefined;
        }
        try {
          await handleComparison(resourceType, kind, descriptors, total, before, store);
          return undefined;
        } catch (error) {
          console.error(`[OnlineSyncComparisonHandler] Comparing ${resourceType} failed`, describeFailure(error));
          return toTransportError(error);
        }
      }),
    );
    const failure = failures.find(Boolean);
    if (failure) {
      throw failure;
    }
  },
};

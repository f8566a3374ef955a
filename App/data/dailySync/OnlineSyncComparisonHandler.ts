import { cancelOnNurseChange } from '#/core/http/cancelOnNurseChange';
import { describeFailure, toTransportError } from '#/core/http/transportErrors';
import type { StoreApi } from '#/core/store/OperationApi';
import type { RootState } from '#/core/store/RootState';
import { createTurns } from '#/foundation/util/createTurns';
import { findKept, OnlineSyncUpdateHandler } from './OnlineSyncUpdateHandler';
import { PAGE_SIZE, SyncAPI, type SyncDescriptor } from './SyncAPI';
import { isServerAvailable } from '#/data/outbox/isServerAvailable';
import { findUnsent } from '#/data/outbox/keepLocalChanges';
import { increaseSyncProgress, syncInBackground, updateSyncReport } from '#/data/outbox/syncActions';
import { syncedKinds, type SyncedKind, type SyncedRecord } from './syncedKinds';

const log = (message: string) => console.log(`[OnlineSyncComparisonHandler] ${message}`);

/** On a slow network, more pages at once would reach their time limit together. */
const MOST_AT_ONCE = 6;

/** When more requests than this are all in vain, the cause isn't in single records. */
const MOST_IN_VAIN = 10;

/** A sync that has read nothing for so long asks for no more. */
const PATIENCE_MS = 60_000;

/**
 * Returns the function with which one sync reads records of all types. That returns those that could be read, and why
 * others couldn't. What fails while the server answers other requests is read again in halves: in the end, only the
 * records that are the cause are missing.
 */
function createReader(dispatch: StoreApi['dispatch']) {
  const inTurn = createTurns(MOST_AT_ONCE);
  let end = performance.now() + PATIENCE_MS;
  let failure: unknown;

  return async function readRecords(
    descriptors: SyncDescriptor[],
    size = PAGE_SIZE,
  ): Promise<{ records: SyncedRecord[]; failure?: unknown }> {
    const batches = Array.from({ length: Math.ceil(descriptors.length / size) }, (_, index) =>
      descriptors.slice(index * size, (index + 1) * size),
    );
    const found: SyncedRecord[][] = [];
    const read = async (batch: SyncDescriptor[], index: number) => {
      if (performance.now() > end) {
        return;
      }
      try {
        found[index] = (await SyncAPI.sync(batch, 1)).page.content;
        end = performance.now() + PATIENCE_MS;
      } catch (error) {
        failure = error;
        if (await isServerAvailable(error)) {
          // Each of the following requests may run into a timeout.
          dispatch(syncInBackground());
        } else {
          end = 0;
        }
      }
    };
    await Promise.all(batches.map((batch, index) => inTurn(() => read(batch, index))));
    const records = found.flat();
    const left = batches.filter((_, index) => !found[index]).flat();
    const isInVain = size === 1 || (records.length === 0 && batches.length > MOST_IN_VAIN);
    if (left.length === 0 || isInVain) {
      return { records, failure: left.length > 0 ? failure : undefined };
    }
    const rest = await readRecords(left, Math.ceil(Math.min(size, left.length) / 2));
    return { ...rest, records: [...records, ...rest.records] };
  };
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
  readRecords: ReturnType<typeof createReader>,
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
  const { records: fetched, failure } = await cancelOnNurseChange(readRecords(toFetch));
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
    const readRecords = createReader(store.dispatch);
    const failures = await Promise.all(
      [...groups].map(async ([resourceType, descriptors]) => {
        const kind = syncedKinds[resourceType];
        if (!kind) {
          console.warn('[OnlineSyncComparisonHandler] Unknown SyncResourceType', resourceType);
          return undefined;
        }
        try {
          await handleComparison(resourceType, kind, descriptors, total, before, store, readRecords);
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

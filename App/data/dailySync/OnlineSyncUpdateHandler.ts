import type { StoreApi } from '#/core/store/OperationApi';
import { findUnsent } from '#/data/outbox/keepLocalChanges';
import type { SyncedKind, SyncedRecord } from './syncedKinds';

/** Skips records that the nurse has changed since the sync began. */
export const OnlineSyncUpdateHandler = {
  handleDelete(records: SyncedRecord[], kind: SyncedKind, { dispatch, getState }: StoreApi): void {
    const isUnsent = findUnsent(getState());
    const gone = records.filter(record => !isUnsent(record));
    if (gone.length > 0) {
      dispatch(kind.remove(gone, getState()));
    }
  },

  handleUpdate(records: SyncedRecord[], kind: SyncedKind, store: StoreApi): void {
    const { dispatch, getState } = store;
    const goneIds = new Set(records.filter(record => 'errorType' in record).map(({ resourceId }) => resourceId));
    OnlineSyncUpdateHandler.handleDelete(
      kind.select(getState()).filter(({ resourceId }) => goneIds.has(resourceId)),
      kind,
      store,
    );
    const isUnsent = findUnsent(getState());
    const versions = new Map(kind.select(getState()).map(({ resourceId, version }) => [resourceId, version]));
    const newer = records.filter(
      record =>
        !('errorType' in record) &&
        !isUnsent(record) &&
        (versions.get(record.resourceId) ?? -1) < (record.version ?? 0),
    );
    if (newer.length > 0) {
      kind.store(newer, getState()).forEach(action => dispatch(action));
    }
  },
};

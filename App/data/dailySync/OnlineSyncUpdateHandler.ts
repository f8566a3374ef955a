import type { StoreApi } from '#/core/store/OperationApi';
import type { RootState } from '#/core/store/RootState';
import { findNeeded, findUnsent, noteCleared } from '#/data/outbox/keepLocalChanges';
import { selectAllVisits } from '#/data/workList/workListSelectors';
import type { SyncedKind, SyncedRecord } from './syncedKinds';

/**
 * Returns a function that tells whether a record stays although the server's list lacks it: the nurse needs it, or a
 * visit to its patient.
 */
export function findKept(state: RootState): (record: SyncedRecord) => boolean {
  const isNeeded = findNeeded(state);
  const patientIds = new Set(
    selectAllVisits(state)
      .filter(isNeeded)
      .map(({ patient }) => patient.resourceId),
  );
  return record => isNeeded(record) || patientIds.has(record.patientResourceId ?? record.resourceId ?? '');
}

/** Skips records that the nurse has changed since the sync began. */
export const OnlineSyncUpdateHandler = {
  handleDelete(records: SyncedRecord[], kind: SyncedKind, { dispatch, getState }: StoreApi): void {
    const isKept = findKept(getState());
    const gone = records.filter(record => !isKept(record));
    if (gone.length > 0) {
      noteCleared(gone);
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

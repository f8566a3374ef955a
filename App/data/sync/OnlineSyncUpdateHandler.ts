/*
 * Applies the outcome of an online sync to the store, through the kind registered for the resource
 * type; types without one are ignored. An update first removes the records reported with an error,
 * then stores those newer than the local ones.
 */
import type { AppDispatch, RootState } from '../../core/store/RootState';
import { findUnsent } from './keepLocalChanges';
import { syncedKinds, type SyncedRecord } from './syncedKinds';

interface Store {
  dispatch: AppDispatch;
  getState: () => RootState;
}

/** Records that the nurse has changed since the sync began keep their local state. */
export const OnlineSyncUpdateHandler = {
  handleDelete(records: SyncedRecord[], resourceType: string, { dispatch, getState }: Store): void {
    const isUnsent = findUnsent(getState());
    const gone = records.filter(record => !isUnsent(record));
    const kind = syncedKinds[resourceType];
    if (kind && gone.length > 0) {
      dispatch(kind.remove(gone, getState()));
    }
  },

  handleUpdate(records: SyncedRecord[], resourceType: string, store: Store): void {
    const { dispatch, getState } = store;
    const kind = syncedKinds[resourceType];
    if (!kind) {
      return;
    }
    // Entries with an `errorType` serve for their ids only; what is removed are the stored records
    // with these ids.
    const goneIds = new Set(records.filter(record => 'errorType' in record).map(({ resourceId }) => resourceId));
    OnlineSyncUpdateHandler.handleDelete(
      kind.select(getState()).filter(({ resourceId }) => goneIds.has(resourceId)),
      resourceType,
      store,
    );
    // The state is read afresh, since the deletion has just changed it.
    const isUnsent = findUnsent(getState());
    const versions = new Map(kind.select(getState()).map(({ resourceId, version }) => [resourceId, version]));
    // An unknown record counts as version -1 and a missing version as 0, so a new record without a
    // version is stored. With version 3 here, an incoming 3 is skipped and a 4 is stored.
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

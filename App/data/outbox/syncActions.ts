import { createAction, isAnyOf, type PayloadAction, type UnknownAction } from '@reduxjs/toolkit';
import type { TransportError } from '#/core/http/transportErrors';
import { isSaving } from '#/foundation/feedback/saving';
import type { Visit } from '#/foundation/records/Visit';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { kindOf } from './changeKinds';
import type { Failures } from './failures';
import type { ChangedRecords, QueueObject, RecordName, UnsentFile } from './queueObject';
import type { OfflineReport, SyncReport } from './syncReports';

/** One action updates both the queue and the record, so that they are always persisted together. */
export interface RecordChange<Name extends RecordName = RecordName> {
  queueObject: QueueObject<Name>;
  /** The new local copy. If absent, the local copy is deleted. */
  record?: ChangedRecords[Name];
  /** Leaves the local copy unchanged, because later changes of the same record are still queued. */
  keepsLocalCopy?: boolean;
  /** The files to upload, of an accepted visit. */
  files?: UnsentFile[];
  /** Whether it is sent as part of what the nurse saves, for which she waits. */
  isAwaited?: boolean;
}

export const addToQueue = createAction<RecordChange>('sync/addToQueue');

/** The change is sent without being queued. It is persisted first, so that it isn't lost if the app is killed. */
export const sendingStarted = createAction('sync/sendingStarted', (change: RecordChange) => ({
  payload: { ...change, isAwaited: isSaving() },
}));

/** The server has refused a change that wasn't queued. `record` is what it has instead. */
export const sendingFailed = createAction<RecordChange>('sync/sendingFailed');

export const queuedSendingStarted = createAction<QueueObject>('sync/queuedSendingStarted');

/** The server has neither accepted nor refused the change or file with this id. */
export const attemptFailed = createAction<{ id: string; failures: Failures }>('sync/attemptFailed');

export const undoStarted = createAction<QueueObject>('sync/undoStarted');
export const undoFailed = createAction<QueueObject>('sync/undoFailed');

/** The server has accepted the change, from the queue or not. `record` is its answer. */
export const changeAccepted = createAction<RecordChange>('sync/changeAccepted');

/** A refused change will be sent anew, as part of this `queue`. `record` is the new local copy. */
export const changeRenewed = createAction<RecordChange & { queue: QueueObject[] }>('sync/changeRenewed');

interface Removal extends RecordChange {
  /** Removed with it. */
  dependants?: QueueObject[];
  /** Replace the queued changes with the same ids. */
  changed?: QueueObject[];
  /** Why the server refused it. Absent if it was undone. */
  errorResponse?: TransportError;
  /** A refused visit that she had executed, as she left it. */
  entered?: Visit;
}

/** A change was undone, or refused by the server, whether or not it was queued. `record` is the new local copy. */
export const removeFromQueue = createAction('sync/removeFromQueue', (removal: Removal) => ({
  payload: { ...removal, timestamp: DateFormatter.formatIsoNow() },
}));

export const isAbout = <Name extends RecordName>(name: Name, change: RecordChange): change is RecordChange<Name> =>
  kindOf(change.queueObject).record === name;

const isChange = isAnyOf(addToQueue, changeAccepted, changeRenewed, removeFromQueue, sendingFailed);

/**
 * For slices: matches `addToQueue`, `changeAccepted`, `changeRenewed`, `removeFromQueue` and `sendingFailed` of changes
 * to these records.
 *
 *     .addMatcher(changesRecord('visit'), (state, { payload: { queueObject, record } }) => …)
 *
 * Store `record` in place of the local copy. If it is absent, delete the copy: `queueObject` has its ids. Records
 * without a `resourceId` are found by `queueObject.localIds`. The slice doesn't need to handle the thunks' "fulfilled"
 * actions.
 */
export const changesRecord =
  <Name extends RecordName>(name: Name) =>
  (action: UnknownAction): action is PayloadAction<RecordChange<Name>> =>
    isChange(action) && !action.payload.keepsLocalCopy && isAbout(name, action.payload);

/** The nurse doesn't want what she entered with the refused change with this id. */
export const failureDismissed = createAction<string>('sync/failureDismissed');

export const fileSent = createAction<UnsentFile>('sync/fileSent');
/** The visit with this id was loaded again after its files were uploaded or refused. */
export const sentFilesKnown = createAction<string>('sync/sentFilesKnown');
export const fileRefused = createAction('sync/fileRefused', (file: UnsentFile, errorResponse: TransportError) => ({
  payload: { file, errorResponse, timestamp: DateFormatter.formatIsoNow() },
}));

export const removeOutdatedFailedQueueEntries = createAction('sync/removeOutdatedFailedQueueEntries');
export const increaseSyncProgress = createAction<number>('sync/increaseSyncProgress');
export const continueOfflineExecution = createAction('sync/continueOfflineExecution');
/** Removes what was reported, but not what was added since. */
export const resetOfflineReport = createAction<OfflineReport>('sync/resetOfflineReport');
export const resetSyncReport = createAction<SyncReport>('sync/resetSyncReport');
export const updateSyncReport = createAction<Partial<SyncReport>>('sync/updateSyncReport');
/** The app stays usable until a sync has read every record: at midnight, and when a sync takes long. */
export const syncInBackground = createAction('sync/syncInBackground');
/** The first step of the start-up, because the flags of a killed app are persisted. */
export const resetProcessingState = createAction('sync/resetProcessingState');

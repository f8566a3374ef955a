import { createAction, type PayloadAction, type UnknownAction } from '@reduxjs/toolkit';
import type { TransportError } from '#/core/http/transportErrors';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { kindOf } from './changeKinds';
import type { ChangedRecords, QueueObject, RecordName, UnsentFile } from './queueObject';
import type { OfflineReport, SyncReport } from './syncReports';

/**
 * What happened to a change. One action moves it through the queue and gives its record the new local form, so that
 * both reach the disk together or not at all.
 */
export interface RecordChange<Name extends RecordName = RecordName> {
  queueObject: QueueObject<Name>;
  /** The record as this device holds it from now on; absent: the local copy goes. */
  record?: ChangedRecords[Name];
  /** The local copy stays as it is, because later changes of the same record still wait. */
  keepsLocalCopy?: boolean;
  /** Of an accepted visit: the files on this device that follow now. */
  files?: UnsentFile[];
}

/** The change waits for the server; `record` is what the nurse goes on with. */
export const addToQueue = createAction<RecordChange>('sync/addToQueue');

/** The change goes to the server at once. Written down first, it is found again when the app doesn't live to hear more. */
export const sendingStarted = createAction<RecordChange>('sync/sendingStarted');

/** The server refused it. */
export const sendingFailed = createAction<QueueObject>('sync/sendingFailed');

/** A waiting change is sent now. */
export const changeLeft = createAction<QueueObject>('sync/changeLeft');

/** The server has taken others, while it gave neither a yes nor a no to the changes or files with these ids. */
export const passedOver = createAction('sync/passedOver', (ids: string[]) => ({ payload: { ids, at: Date.now() } }));

/** The nurse takes a waiting change back. It is shown until the disk knows, and as before when that fails. */
export const undoStarted = createAction<QueueObject>('sync/undoStarted');
export const undoFailed = createAction<QueueObject>('sync/undoFailed');

/** The server took the change, online or from the queue; `record` is its answer. */
export const changeAccepted = createAction<RecordChange>('sync/changeAccepted');

/**
 * The change is undone, or refused by the server; `record` is what to show again. What was built on it goes with it, and
 * `changed` are waiting ones that read otherwise without it.
 */
export const removeFromQueue = createAction(
  'sync/removeFromQueue',
  (change: RecordChange & { dependants?: QueueObject[]; changed?: QueueObject[]; errorResponse?: TransportError }) => ({
    payload: { ...change, timestamp: DateFormatter.formatIsoNow() },
  }),
);

/** Whether the change is about records of this name, which changeKinds.ts gives to each kind of change. */
export const isAbout = <Name extends RecordName>(name: Name, change: RecordChange): change is RecordChange<Name> =>
  kindOf(change.queueObject).record === name;

/**
 * For slices: matches `addToQueue`, `changeAccepted` and `removeFromQueue` of changes to these records.
 *
 *     .addMatcher(changesRecord('visit'), (state, { payload: { queueObject, record } }) => …)
 *
 * With a `record` store it in place of the local copy, without one remove the copy (`queueObject` has its ids). Records
 * without a `resourceId` are found by `queueObject.localIds`. Operations need no reaction of their own to "fulfilled".
 */
export const changesRecord =
  <Name extends RecordName>(name: Name) =>
  (action: UnknownAction): action is PayloadAction<RecordChange<Name>> =>
    (addToQueue.match(action) || changeAccepted.match(action) || removeFromQueue.match(action)) &&
    !action.payload.keepsLocalCopy &&
    isAbout(name, action.payload);

export const fileSent = createAction<UnsentFile>('sync/fileSent');
/** The visit with this id was read again since its files were sent or refused. */
export const sentFilesKnown = createAction<string>('sync/sentFilesKnown');
export const fileRefused = createAction('sync/fileRefused', (file: UnsentFile, errorResponse: TransportError) => ({
  payload: { file, errorResponse, timestamp: DateFormatter.formatIsoNow() },
}));

export const removeOutdatedFailedQueueEntries = createAction('sync/removeOutdatedFailedQueueEntries');
export const increaseSyncProgress = createAction<number>('sync/increaseSyncProgress');
export const continueOfflineExecution = createAction('sync/continueOfflineExecution');
/** Reports that arrived; what was added meanwhile stays for the next one. */
export const resetOfflineReport = createAction<OfflineReport>('sync/resetOfflineReport');
export const resetSyncReport = createAction<SyncReport>('sync/resetSyncReport');
export const updateSyncReport = createAction<Partial<SyncReport>>('sync/updateSyncReport');
/** Midnight came while the nurse was at work. */
export const dayTurned = createAction('sync/dayTurned');
/** The start-up's first step: a killed app left these flags as they were. */
export const resetProcessingState = createAction('sync/resetProcessingState');

import { createSlice, original } from '@reduxjs/toolkit';
import { setAppLock, userChanged } from '#/core/auth/authActions';
import type { Visit } from '#/foundation/records/Visit';
import { DateUtil } from '#/foundation/util/DateUtil';
import { NumberUtil } from '#/foundation/util/NumberUtil';
import { setConnection } from '#/core/connection/connectionSlice';
import { syncOnline } from '#/data/dailySync/dailySyncAsyncThunks';
import { DocumentAPI } from '#/data/document/DocumentAPI';
import { isChangeOf, kindOf } from './changeKinds';
import { noteAccepted } from './failures';
import { findLaterChanges } from './laterChanges';
import { OfflineUtil } from './OfflineUtil';
import { passOnAnswer } from './passOnAnswer';
import {
  isSettled,
  MAX_INPUT_DAYS,
  QueueObjectAction,
  type FailedQueueEntry,
  type QueueObject,
  type UnsentFile,
} from './queueObject';
import {
  addToQueue,
  attemptFailed,
  changeAccepted,
  changeRenewed,
  queuedSendingStarted,
  continueOfflineExecution,
  failureDismissed,
  fileRefused,
  fileSent,
  increaseSyncProgress,
  removeFromQueue,
  removeOutdatedFailedQueueEntries,
  resetOfflineReport,
  resetProcessingState,
  resetSyncReport,
  sendingFailed,
  sendingStarted,
  sentFilesKnown,
  syncInBackground,
  undoFailed,
  undoStarted,
  updateSyncReport,
  type RecordChange,
} from './syncActions';
import { replayQueue } from './syncAsyncThunks';
import {
  addSyncReports,
  emptyOfflineReport,
  subtractOfflineReport,
  subtractSyncReport,
  type OfflineReport,
  type SyncReport,
} from './syncReports';

export interface SyncState {
  /** The signed-in nurse's unsent changes, in order. */
  queue: QueueObject[];
  /** Changes being sent without having been queued. A restart moves them to the queue. */
  sending: RecordChange[];
  /** ISO 8601 in UTC. */
  lastSuccessfulSync?: string;
  failedQueueEntries: FailedQueueEntry[];
  unsentFiles: UnsentFile[];
  processingQueue?: boolean;
  processingSync?: boolean;
  /** A percentage. */
  syncProgress?: number;
  /** After midnight, a slow start or a missing record: syncs run in the background until one has read all records. */
  isRepeatingSync?: boolean;
  /** A connection problem stopped sending the queue. */
  pauseOfflineExecution?: boolean;
  offlineReport?: OfflineReport;
  syncReport?: SyncReport;
}

const MAX_FAILED_DAYS = 5;

const initialState: SyncState = { queue: [], sending: [], failedQueueEntries: [], unsentFiles: [] };

function addFailures(state: SyncState, failures: FailedQueueEntry[], listed = failures) {
  const { failedQueueEntries: reported } = (state.offlineReport ??= emptyOfflineReport());
  reported.push(...OfflineUtil.filterDuplicateFailedQueueObjects(failures, reported));
  state.failedQueueEntries.push(...OfflineUtil.filterDuplicateFailedQueueObjects(listed, state.failedQueueEntries));
}

/** Creates the entry that lists a refused file among the visit's failed changes. */
const describeFile = (
  { id, visitResourceId, patientResourceId, documentResourceId, attachment }: UnsentFile,
  timestamp: string,
): QueueObject => ({
  id,
  action: QueueObjectAction.UPDATE_VISIT,
  resourceId: visitResourceId,
  request: {
    ...DocumentAPI.uploadOffline(patientResourceId, documentResourceId),
    // Enough to find the patient's name by.
    body: { patientResourceId } as object as Visit,
  },
  file: { fileId: attachment.fileId, fileName: attachment.fileName },
  timestamp,
});

const endFailure = (state: SyncState, id?: string) => {
  state.failedQueueEntries = state.failedQueueEntries.filter(({ queueObject }) => queueObject.id !== id);
};

const endSending = (state: SyncState, { id }: QueueObject) => {
  state.sending = state.sending.filter(({ queueObject }) => queueObject.id !== id);
};

/** Returns the queue without Immer's proxies, which make a long queue slow. */
const plainQueue = (state: SyncState): QueueObject[] => (original(state) as SyncState).queue;

/** Keeps the other entries the same objects, because each changed object is written to the disk. */
const changeEntry = (state: SyncState, { id }: Pick<QueueObject, 'id'>, change: Partial<QueueObject>) => {
  state.queue = plainQueue(state).map(entry => (entry.id === id ? { ...entry, ...change } : entry));
};

const clearSync = (state: SyncState) => {
  state.processingSync = false;
  state.syncProgress = undefined;
};

// These flags are only for display: see `onceAtATime`.
const clearRuns = (state: SyncState) => {
  state.processingQueue = false;
  clearSync(state);
};

const syncSlice = createSlice({
  name: 'sync',
  initialState,
  reducers: {},
  extraReducers: builder =>
    builder
      .addCase(userChanged, (_, { payload: { restored } }) =>
        restored
          ? {
              ...initialState,
              queue: restored.queue,
              failedQueueEntries: restored.failedQueueEntries,
              unsentFiles: restored.unsentFiles,
            }
          : initialState,
      )
      .addCase(addToQueue, (state, { payload: { queueObject } }) => {
        endSending(state, queueObject);
        // A change of nurse that failed while it was being sent has queued it already.
        if (!plainQueue(state).some(({ id }) => id === queueObject.id)) {
          state.queue.push(queueObject);
        }
      })
      .addCase(sendingStarted, (state, { payload: { queueObject, ...change } }) => {
        // After a restart, it is unknown whether the server has it.
        state.sending.push({ ...change, queueObject: { ...queueObject, hasLeft: true } });
      })
      .addCase(queuedSendingStarted, (state, { payload }) => changeEntry(state, payload, { hasLeft: true }))
      .addCase(attemptFailed, (state, { payload: { id, failures } }) => {
        changeEntry(state, { id }, { failures });
        state.unsentFiles = state.unsentFiles.map(file =>
          file.id === id
            ? { ...file, failures, isSent: undefined, isGone: Boolean(file.isSent && file.failures) }
            : file,
        );
      })
      .addCase(undoStarted, (state, { payload }) => changeEntry(state, payload, { isUndone: true }))
      .addCase(undoFailed, (state, { payload }) => changeEntry(state, payload, { isUndone: undefined }))
      .addCase(sendingFailed, (state, { payload }) => endSending(state, payload.queueObject))
      .addCase(changeAccepted, (state, { payload: { queueObject, record, files } }) => {
        const queue = plainQueue(state);
        endSending(state, queueObject);
        if (queue.some(({ id }) => id === queueObject.id)) {
          (state.offlineReport ??= emptyOfflineReport()).succeededCount += 1;
        }
        const others = passOnAnswer(queue, queueObject, record);
        // That the server accepts a notice, such as that a file was opened, proves nothing about the nurse's work.
        state.queue = isChangeOf('nothing', queueObject)
          ? others
          : others.map(other =>
              noteAccepted(other, queueObject, other.action === queueObject.action, state.lastSuccessfulSync),
            );
        endFailure(state, queueObject.replaces);
        if (files) {
          // Replaces the visit's files by new entries with new keys: saving may have deleted a file that was just
          // uploaded, and the server would ignore a second upload with the same key.
          const others = state.unsentFiles.filter(({ visitResourceId }) => visitResourceId !== queueObject.resourceId);
          state.unsentFiles = [...others, ...files];
        }
      })
      .addCase(changeRenewed, (state, { payload }) => {
        state.queue = payload.queue;
      })
      .addCase(failureDismissed, (state, { payload }) => endFailure(state, payload))
      .addCase(removeFromQueue, (state, { payload }) => {
        const { queueObject, dependants = [], changed = [], errorResponse, entered, timestamp } = payload;
        const { originally } = queueObject;
        const removed = [queueObject, ...dependants];
        const ids = new Set(removed.map(({ id }) => id));
        const [next] = findLaterChanges(plainQueue(state), queueObject).filter(({ id }) => !ids.has(id));
        const queue = plainQueue(state)
          .filter(({ id }) => !ids.has(id))
          // The next change is then based on what the nurse had seen before this one.
          .map(other => (other === next && !Array.isArray(originally) ? { ...other, originally } : other))
          .map(other => changed.find(({ id }) => id === other.id) ?? other);
        const { removeReferences } = kindOf(queueObject);
        state.queue = removeReferences ? queue.map(other => removeReferences(other, queueObject)) : queue;
        if (errorResponse) {
          removed.forEach(({ replaces }) => endFailure(state, replaces));
          const failures = removed.map(entry => ({ queueObject: entry, timestamp, errorResponse }));
          const [first, ...others] = failures as [FailedQueueEntry, ...FailedQueueEntry[]];
          // What she `entered` includes her later changes of the same visit.
          const isListed = (failure: FailedQueueEntry) => failure.queueObject.resourceId !== entered?.resourceId;
          addFailures(state, failures, entered && [{ ...first, entered }, ...others.filter(isListed)]);
        }
      })
      .addCase(fileSent, (state, { payload }) => {
        state.unsentFiles = state.unsentFiles.map(file =>
          file.id === payload.id ? { ...file, isSent: true } : noteAccepted(file, payload, true),
        );
        // A refused file is uploaded again with the next save of its visit.
        state.failedQueueEntries = state.failedQueueEntries.filter(
          ({ queueObject }) => queueObject.file?.fileId !== payload.attachment.fileId,
        );
      })
      .addCase(sentFilesKnown, (state, { payload: visitId }) => {
        state.unsentFiles = state.unsentFiles.filter(file => file.visitResourceId !== visitId || !isSettled(file));
      })
      .addCase(fileRefused, (state, { payload: { file, errorResponse, timestamp } }) => {
        state.unsentFiles = state.unsentFiles.map(other =>
          other.id === file.id ? { ...other, isRefused: true } : other,
        );
        addFailures(state, [{ queueObject: describeFile(file, timestamp), timestamp, errorResponse }]);
      })
      .addCase(removeOutdatedFailedQueueEntries, state => {
        state.failedQueueEntries = state.failedQueueEntries.filter(
          ({ timestamp, entered }) => DateUtil.daysFromToday(timestamp) <= (entered ? MAX_INPUT_DAYS : MAX_FAILED_DAYS),
        );
      })
      .addCase(continueOfflineExecution, state => {
        state.pauseOfflineExecution = undefined;
      })
      .addCase(resetOfflineReport, (state, { payload: sent }) => {
        state.offlineReport = state.offlineReport && subtractOfflineReport(state.offlineReport, sent);
      })
      .addCase(updateSyncReport, (state, { payload }) => {
        state.syncReport = addSyncReports(state.syncReport, payload);
      })
      .addCase(resetSyncReport, (state, { payload: sent }) => {
        state.syncReport = state.syncReport && subtractSyncReport(state.syncReport, sent);
      })
      .addCase(increaseSyncProgress, (state, { payload }) => {
        state.syncProgress = NumberUtil.add(state.syncProgress, payload);
      })
      .addCase(resetProcessingState, state => {
        clearRuns(state);
        state.pauseOfflineExecution = undefined;
      })
      .addCase(syncInBackground, state => {
        state.isRepeatingSync = true;
      })
      .addCase(setAppLock, (state, { payload }) => {
        if (payload) {
          state.pauseOfflineExecution = undefined;
        }
      })
      .addCase(setConnection, (state, { payload }) => {
        if (!payload) {
          clearRuns(state);
        }
      })
      .addCase(replayQueue.pending, state => {
        state.processingQueue = true;
      })
      .addCase(replayQueue.fulfilled, (state, { payload: { connectionErrors } }) => {
        state.processingQueue = false;
        state.pauseOfflineExecution = connectionErrors;
        const report = (state.offlineReport ??= emptyOfflineReport());
        if (connectionErrors) {
          report.retries = NumberUtil.add(report.retries, 1);
        }
      })
      .addCase(replayQueue.rejected, (state, { error }) => {
        console.error('[SyncSlice] Process offline queue failed with error', error.message);
        state.processingQueue = false;
      })
      .addCase(syncOnline.pending, (state, { meta: { arg: isForced } }) => {
        state.processingSync = true;
        state.syncProgress = 0;
        if (isForced) {
          state.isRepeatingSync = undefined;
        }
      })
      .addCase(syncOnline.fulfilled, (state, { payload }) => {
        clearSync(state);
        if (payload) {
          state.lastSuccessfulSync = payload.completedAt;
          state.isRepeatingSync = !payload.isWhole;
        }
      })
      .addCase(syncOnline.rejected, state => {
        clearSync(state);
        state.isRepeatingSync = true;
      }),
});

export const syncReducer = syncSlice.reducer;

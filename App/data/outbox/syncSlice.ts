import { createSlice, original } from '@reduxjs/toolkit';
import { setAppLock, userChanged } from '#/core/auth/authActions';
import type { Visit } from '#/foundation/records/Visit';
import { DateUtil } from '#/foundation/util/DateUtil';
import { NumberUtil } from '#/foundation/util/NumberUtil';
import { setConnection } from '#/core/connection/connectionSlice';
import { syncOnline } from '#/data/dailySync/dailySyncAsyncThunks';
import { DocumentAPI } from '#/data/document/DocumentAPI';
import { kindOf } from './changeKinds';
import { findLaterChanges } from './laterChanges';
import { OfflineUtil } from './OfflineUtil';
import { passOnAnswer } from './passOnAnswer';
import { QueueObjectAction, type FailedQueueEntry, type QueueObject, type UnsentFile } from './queueObject';
import {
  addToQueue,
  changeAccepted,
  changeLeft,
  continueOfflineExecution,
  dayTurned,
  fileRefused,
  fileSent,
  increaseSyncProgress,
  passedOver,
  removeFromQueue,
  removeOutdatedFailedQueueEntries,
  resetOfflineReport,
  resetProcessingState,
  resetSyncReport,
  sendingFailed,
  sendingStarted,
  sentFilesKnown,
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
  /** The present nurse's unsent changes, in the order in which she made them. */
  queue: QueueObject[];
  /** Changes on their way without having waited in the queue. After a restart they do. */
  sending: RecordChange[];
  /** ISO 8601 in UTC. */
  lastSuccessfulSync?: string;
  failedQueueEntries: FailedQueueEntry[];
  unsentFiles: UnsentFile[];
  processingQueue?: boolean;
  processingSync?: boolean;
  /** A percentage. */
  syncProgress?: number;
  /** The last sync failed or is of yesterday: until one succeeds they come unasked, and the nurse works on meanwhile. */
  isRepeatingSync?: boolean;
  /** A connection problem stopped the last replay. */
  pauseOfflineExecution?: boolean;
  offlineReport?: OfflineReport;
  syncReport?: SyncReport;
}

const MAX_FAILED_DAYS = 5;

const initialState: SyncState = { queue: [], sending: [], failedQueueEntries: [], unsentFiles: [] };

function addFailures(state: SyncState, failures: FailedQueueEntry[]) {
  const report = (state.offlineReport ??= emptyOfflineReport());
  const added = OfflineUtil.filterDuplicateFailedQueueObjects(failures, report.failedQueueEntries);
  report.failedQueueEntries.push(...added);
  state.failedQueueEntries.push(...added);
}

/** Shown among the failed changes of the visit. */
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

const endSending = (state: SyncState, { id }: QueueObject) => {
  state.sending = state.sending.filter(({ queueObject }) => queueObject.id !== id);
};

/** Without drafts of all entries, which would make a long queue slow. */
const plainQueue = (state: SyncState): QueueObject[] => (original(state) as SyncState).queue;

/** The other entries stay the same objects: each that isn't is written to the disk again. */
const changeEntry = (state: SyncState, { id }: QueueObject, change: Partial<QueueObject>) => {
  state.queue = plainQueue(state).map(entry => (entry.id === id ? { ...entry, ...change } : entry));
};

const clearSync = (state: SyncState) => {
  state.processingSync = false;
  state.syncProgress = undefined;
};

// Only what is shown: whether a run is at work is known in memory.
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
        // The nurse may have left and come back while it was on its way: then it waits already.
        if (!plainQueue(state).some(({ id }) => id === queueObject.id)) {
          state.queue.push(queueObject);
        }
      })
      .addCase(sendingStarted, (state, { payload: { queueObject, ...change } }) => {
        // Who finds it here after the app's end can't know how far it got.
        state.sending.push({ ...change, queueObject: { ...queueObject, hasLeft: true } });
      })
      .addCase(changeLeft, (state, { payload }) => changeEntry(state, payload, { hasLeft: true }))
      .addCase(passedOver, (state, { payload: { ids, at } }) => {
        const mark = <Item extends QueueObject | UnsentFile>(item: Item): Item =>
          ids.includes(item.id) ? { ...item, passedOver: { first: item.passedOver?.first ?? at, last: at } } : item;
        state.queue = plainQueue(state).map(mark);
        state.unsentFiles = state.unsentFiles.map(mark);
      })
      .addCase(undoStarted, (state, { payload }) => changeEntry(state, payload, { isUndone: true }))
      .addCase(undoFailed, (state, { payload }) => changeEntry(state, payload, { isUndone: undefined }))
      .addCase(sendingFailed, (state, { payload }) => endSending(state, payload))
      .addCase(changeAccepted, (state, { payload: { queueObject, record, files } }) => {
        const queue = plainQueue(state);
        endSending(state, queueObject);
        if (queue.some(({ id }) => id === queueObject.id)) {
          (state.offlineReport ??= emptyOfflineReport()).succeededCount += 1;
          const shown = record && files && kindOf(queueObject).addFiles?.(record, files);
          state.queue = passOnAnswer(queue, queueObject, shown ?? record);
        }
        if (files) {
          // Each save of a visit names all the files that the server lacks. They get new keys: the save may have taken
          // away what an earlier upload had just added.
          const others = state.unsentFiles.filter(({ visitResourceId }) => visitResourceId !== queueObject.resourceId);
          state.unsentFiles = [...others, ...files];
        }
      })
      .addCase(removeFromQueue, (state, { payload }) => {
        const { queueObject, dependants = [], changed = [], record, errorResponse, timestamp } = payload;
        const removed = [queueObject, ...dependants];
        const ids = new Set(removed.map(({ id }) => id));
        const [next] = findLaterChanges(plainQueue(state), queueObject).filter(({ id }) => !ids.has(id));
        const queue = plainQueue(state)
          .filter(({ id }) => !ids.has(id))
          // Undoing that one too must not bring this one back.
          .map(other => (other === next && !Array.isArray(record) ? { ...other, originally: record } : other))
          .map(other => changed.find(({ id }) => id === other.id) ?? other);
        const { takeOutOf } = kindOf(queueObject);
        state.queue = takeOutOf ? queue.map(other => takeOutOf(other, queueObject)) : queue;
        if (errorResponse) {
          addFailures(
            state,
            removed.map(entry => ({ queueObject: entry, timestamp, errorResponse })),
          );
        }
      })
      .addCase(fileSent, (state, { payload }) => {
        state.unsentFiles = state.unsentFiles.map(file => (file.id === payload.id ? { ...file, isSent: true } : file));
        // Refused at first, it went out again with the next save of its visit.
        state.failedQueueEntries = state.failedQueueEntries.filter(
          ({ queueObject }) => queueObject.file?.fileId !== payload.attachment.fileId,
        );
      })
      .addCase(sentFilesKnown, (state, { payload: visitId }) => {
        state.unsentFiles = state.unsentFiles.filter(
          file => file.visitResourceId !== visitId || !(file.isSent || file.isRefused),
        );
      })
      .addCase(fileRefused, (state, { payload: { file, errorResponse, timestamp } }) => {
        state.unsentFiles = state.unsentFiles.map(other =>
          other.id === file.id ? { ...other, isRefused: true } : other,
        );
        addFailures(state, [{ queueObject: describeFile(file, timestamp), timestamp, errorResponse }]);
      })
      .addCase(removeOutdatedFailedQueueEntries, state => {
        state.failedQueueEntries = state.failedQueueEntries.filter(
          ({ timestamp }) => DateUtil.daysFromToday(timestamp) <= MAX_FAILED_DAYS,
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
        state.isRepeatingSync = undefined;
      })
      .addCase(dayTurned, state => {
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
      .addCase(syncOnline.fulfilled, (state, { payload: completedAt }) => {
        clearSync(state);
        if (completedAt) {
          state.lastSuccessfulSync = completedAt;
          state.isRepeatingSync = undefined;
        }
      })
      .addCase(syncOnline.rejected, state => {
        clearSync(state);
        state.isRepeatingSync = true;
      }),
});

export const syncReducer = syncSlice.reducer;

/*
 * Tracks a nurse's changes on their way to the server, the files that follow them, and the
 * progress and reports of replays and syncs. A change sent directly sits in `sending` until it is
 * accepted, fails or moves to `queue`. Refusals go both to the lasting list of failures and to the
 * offline report. Reports add up until a reset subtracts the part that was handed over, so later
 * additions survive. The processing flags follow the thunks, but a lost connection clears them
 * too.
 */
import { createSlice, original } from '@reduxjs/toolkit';
import { setAppLock, userChanged } from '../../core/auth/authActions';
import type { TransportError } from '../../core/http/transportErrors';
import type { Visit } from '../../foundation/records/Visit';
import { ArrayUtil } from '../../foundation/util/ArrayUtil';
import { DateUtil } from '../../foundation/util/DateUtil';
import { NumberUtil } from '../../foundation/util/NumberUtil';
import { setConnection } from '../connection/connectionSlice';
import { uploadRequest } from '../document/uploadRequest';
import { addUnsentFiles } from '../workList/addUnsentFiles';
import { passOnAnswer, unlinkWoundCondition } from './laterChanges';
import { OfflineUtil } from './OfflineUtil';
import { QueueObjectAction, type FailedQueueEntry, type QueueObject, type UnsentFile } from './queueObject';
import {
  addToQueue,
  changeAccepted,
  continueOfflineExecution,
  fileRefused,
  filesAdded,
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
  updateSyncReport,
  type RecordChange,
} from './syncActions';
import { replayQueue, syncOnline } from './syncAsyncThunks';

/** What the replays since the last report did. */
export interface OfflineReport {
  succeededCount: number;
  invalidCount: number;
  failedQueueEntries: FailedQueueEntry[];
  /** Runs that a connection problem stopped. */
  retries?: number;
}

/** What the online syncs since the last report did. */
export interface SyncReport {
  syncedCount: number;
  noUpdateNeededCount: number;
  addedCount: number;
  deletedCount: number;
  updatedCount: number;
  duration: string[];
  error: TransportError[];
}

export interface SyncState {
  /** The present nurse's unsent changes, in the order in which she made them. */
  queue: QueueObject[];
  /** Changes on their way without having waited in the queue. After a restart they do. */
  sending: RecordChange[];
  /** ISO 8601 in UTC. */
  lastSuccessfulSync?: string;
  /**
   * These outlast a reset of the offline report, which holds entries of its own.
   */
  failedQueueEntries: FailedQueueEntry[];
  unsentFiles: UnsentFile[];
  processingQueue?: boolean;
  processingSync?: boolean;
  /** A percentage. */
  syncProgress?: number;
  /** A connection problem stopped the last replay. */
  pauseOfflineExecution?: boolean;
  offlineReport?: OfflineReport;
  syncReport?: SyncReport;
}

/**
 * The limit itself still counts as recent: an entry at 5 days stays, one at 6 goes.
 */
const MAX_FAILED_DAYS = 5;

const initialState: SyncState = { queue: [], sending: [], failedQueueEntries: [], unsentFiles: [] };

const emptyOfflineReport = (): OfflineReport => ({ succeededCount: 0, invalidCount: 0, failedQueueEntries: [] });

const SYNC_COUNTS = ['syncedCount', 'noUpdateNeededCount', 'addedCount', 'deletedCount', 'updatedCount'] as const;

/**
 * Duplicates are looked for in the report alone, and what the filter drops is added to neither
 * list. New entries go to the end, which `resetOfflineReport` relies on when it cuts off the
 * front.
 */
function addFailures(state: SyncState, failures: FailedQueueEntry[]) {
  const report = (state.offlineReport ??= emptyOfflineReport());
  const added = OfflineUtil.filterDuplicateFailedQueueObjects(failures, report.failedQueueEntries);
  report.failedQueueEntries.push(...added);
  state.failedQueueEntries.push(...added);
}

/** Shown among the failed changes of the visit. */
const describeFile = (
  { id, visitResourceId, patientResourceId, documentResourceId }: UnsentFile,
  timestamp: string,
): QueueObject => ({
  id,
  action: QueueObjectAction.UPDATE_VISIT,
  resourceId: visitResourceId,
  request: { ...uploadRequest(patientResourceId, documentResourceId), body: { patientResourceId } },
  timestamp,
});

/**
 * Adds up counts and joins lists. It subtracts as well: `resetSyncReport` passes the counts
 * already handed over as negative numbers.
 */
const combineReports = (report: Partial<SyncReport> = {}, added: Partial<SyncReport>): SyncReport => ({
  syncedCount: NumberUtil.add(report.syncedCount, added.syncedCount),
  noUpdateNeededCount: NumberUtil.add(report.noUpdateNeededCount, added.noUpdateNeededCount),
  addedCount: NumberUtil.add(report.addedCount, added.addedCount),
  deletedCount: NumberUtil.add(report.deletedCount, added.deletedCount),
  updatedCount: NumberUtil.add(report.updatedCount, added.updatedCount),
  duration: ArrayUtil.merge(report.duration, added.duration),
  error: ArrayUtil.merge(report.error, added.error),
});

/**
 * Matches by id and does nothing for a change that isn't there, such as one accepted from the
 * queue.
 */
const endSending = (state: SyncState, { id }: QueueObject) => {
  state.sending = state.sending.filter(({ queueObject }) => queueObject.id !== id);
};

/** Without drafts of all entries, which would make a long queue slow. */
const plainQueue = (state: SyncState): QueueObject[] => (original(state) as SyncState).queue;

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
  // After a change of user, only the queue, the failures and the unsent files are taken from what
  // was restored; reports, flags and progress start anew.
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
      .addCase(addToQueue, (state, { payload }) => {
        // Both steps belong to one action, so there is no state in between in which the change is
        // missing from `queue` and `sending` alike.
        state.queue.push(payload.queueObject);
        endSending(state, payload.queueObject);
      })
      .addCase(sendingStarted, (state, { payload }) => {
        // `carryOutChange` dispatches this before the request and then waits for the store to be
        // written, so that the change is on record if the app ends midway.
        state.sending.push(payload);
      })
      .addCase(sendingFailed, (state, { payload }) => endSending(state, payload))
      .addCase(changeAccepted, (state, { payload: { queueObject, record, files } }) => {
        // `original` gives the state from before this action: edits made to the draft earlier in
        // the same reducer wouldn't show up in this queue.
        const queue = plainQueue(state);
        endSending(state, queueObject);
        // A change that was sent directly isn't in the queue: it doesn't count as a replay
        // success, and the queue stays as it is.
        if (queue.some(({ id }) => id === queueObject.id)) {
          (state.offlineReport ??= emptyOfflineReport()).succeededCount += 1;
          state.queue = passOnAnswer(queue, queueObject, files ? addUnsentFiles(record as Visit, files) : record);
        }
        // An empty list differs from none: it clears the visit's files, as a deleted visit
        // requires, while undefined leaves them alone.
        if (files) {
          // Each save of a visit names all the files that the server lacks. They get new keys: the save may have taken
          // away what an earlier upload had just added.
          const others = state.unsentFiles.filter(({ visitResourceId }) => visitResourceId !== queueObject.resourceId);
          state.unsentFiles = [...others, ...files];
        }
      })
      .addCase(removeFromQueue, (state, { payload }) => {
        const { queueObject, dependants = [], errorResponse, timestamp } = payload;
        // Changes that depend on the removed one go with it. After a refusal each of them becomes
        // a failure with the same error and time; `undoChange` gives no error, so nothing is
        // reported.
        const removed = [queueObject, ...dependants];
        const ids = new Set(removed.map(({ id }) => id));
        const queue = plainQueue(state).filter(({ id }) => !ids.has(id));
        // Changes that stay in the queue may refer to a wound condition that now won't be created,
        // so that link is taken out.
        state.queue =
          queueObject.action === QueueObjectAction.CREATE_WOUND_CONDITION
            ? unlinkWoundCondition(queue, queueObject.resourceId)
            : queue;
        if (errorResponse) {
          addFailures(
            state,
            removed.map(entry => ({ queueObject: entry, timestamp, errorResponse })),
          );
        }
      })
      .addCase(filesAdded, (state, { payload }) => {
        state.unsentFiles.push(...payload);
      })
      .addCase(fileSent, (state, { payload }) => {
        // A sent file is marked, not removed; it goes with `sentFilesKnown` for its visit.
        state.unsentFiles = state.unsentFiles.map(file => (file.id === payload.id ? { ...file, isSent: true } : file));
      })
      .addCase(sentFilesKnown, (state, { payload: visitId }) => {
        // Two conditions must meet for a file to go: it was sent, and it belongs to this visit.
        // Files of the visit still waiting for their upload stay.
        state.unsentFiles = state.unsentFiles.filter(
          ({ visitResourceId, isSent }) => !isSent || visitResourceId !== visitId,
        );
      })
      .addCase(fileRefused, (state, { payload: { file, errorResponse, timestamp } }) => {
        // A refused file isn't tried again from this list; it lives on as a failure in the shape
        // of a visit change.
        state.unsentFiles = state.unsentFiles.filter(({ id }) => id !== file.id);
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
        const report = state.offlineReport;
        if (!report) {
          return;
        }
        // Replays may have added to the report while it was being handed over. With 5 successes
        // and 3 failures here, of which 3 and 2 were sent, 2 successes and the last failure
        // remain.
        const rest: OfflineReport = {
          succeededCount: report.succeededCount - sent.succeededCount,
          invalidCount: report.invalidCount - sent.invalidCount,
          failedQueueEntries: report.failedQueueEntries.slice(sent.failedQueueEntries.length),
          retries: NumberUtil.subtract(report.retries, [sent.retries]) || undefined,
        };
        const isEmpty = !rest.succeededCount && !rest.invalidCount && !rest.retries && !rest.failedQueueEntries.length;
        // An absent report means that there is nothing to hand over.
        state.offlineReport = isEmpty ? undefined : rest;
      })
      .addCase(updateSyncReport, (state, { payload }) => {
        state.syncReport = combineReports(state.syncReport, payload);
      })
      .addCase(resetSyncReport, (state, { payload: sent }) => {
        const report = state.syncReport;
        if (report) {
          // The front of each list was handed over and is cut off; the counts are lowered by
          // adding negatives, so 12 synced less 10 sent leaves 2.
          const rest = combineReports(
            {
              ...report,
              duration: report.duration.slice(sent.duration.length),
              error: report.error.slice(sent.error.length),
            },
            Object.fromEntries(SYNC_COUNTS.map(name => [name, -sent[name]])),
          );
          state.syncReport = rest.duration.length > 0 || SYNC_COUNTS.some(name => rest[name]) ? rest : undefined;
        }
      })
      .addCase(increaseSyncProgress, (state, { payload }) => {
        state.syncProgress = NumberUtil.add(state.syncProgress, payload);
      })
      .addCase(resetProcessingState, state => {
        clearRuns(state);
        state.pauseOfflineExecution = undefined;
      })
      .addCase(setAppLock, (state, { payload }) => {
        // Locking the app lifts the pause; unlocking leaves it as it is.
        if (payload) {
          state.pauseOfflineExecution = undefined;
        }
      })
      .addCase(setConnection, (state, { payload }) => {
        // The display ends at once, without waiting for the thunks to settle. The pause flag isn't
        // touched.
        if (!payload) {
          clearRuns(state);
        }
      })
      .addCase(replayQueue.pending, state => {
        state.processingQueue = true;
      })
      .addCase(replayQueue.fulfilled, (state, { payload: { connectionErrors } }) => {
        state.processingQueue = false;
        // Overwritten after each completed run, so a run without connection trouble also lifts an
        // earlier pause.
        state.pauseOfflineExecution = connectionErrors;
        const report = (state.offlineReport ??= emptyOfflineReport());
        if (connectionErrors) {
          report.retries = NumberUtil.add(report.retries, 1);
        }
      })
      .addCase(replayQueue.rejected, (state, { error }) => {
        console.error('[SyncSlice] Process offline queue failed with error', error.message);
        // The pause flag and the report keep their values, because a rejected run carries no
        // result to judge by.
        state.processingQueue = false;
      })
      .addCase(syncOnline.pending, state => {
        state.processingSync = true;
        state.syncProgress = 0;
      })
      .addCase(syncOnline.fulfilled, (state, { payload: completedAt }) => {
        clearSync(state);
        // A sync can be fulfilled without a completion time; the previous one then stays.
        state.lastSuccessfulSync = completedAt ?? state.lastSuccessfulSync;
      })
      .addCase(syncOnline.rejected, clearSync),
});

export const syncReducer = syncSlice.reducer;

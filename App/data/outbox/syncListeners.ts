import { isAnyOf } from '@reduxjs/toolkit';
import type { AppListenerApi, StartAppListening } from '#/core/store/startAppListening';
import { storeRestored } from '#/core/store/storeRestored';
import { syncOnline } from '#/data/dailySync/dailySyncAsyncThunks';
import { abortOutdatedUpload, sendFiles } from './sendFiles';
import { sendOfflineReport } from './sendOfflineReport';
import {
  addToQueue,
  changeAccepted,
  continueOfflineExecution,
  removeFromQueue,
  sendingFailed,
  sendingStarted,
} from './syncActions';
import { processOfflineQueue, replayQueue } from './syncAsyncThunks';
import { selectCanReplay } from './syncSelectors';
import { resumeChanges } from './undoChange';

const FIRST_RETRY_MS = 5000;
const LONGEST_RETRY_MS = 60_000;
/** Doubles after each attempt, because photos are large. */
const FIRST_FILE_RETRY_MS = 30_000;
const LONGEST_FILE_RETRY_MS = 15 * 60_000;

/** `sendFiles` skips visits with unsent changes, and during a sync it doesn't load visits again. */
const endsWaitOfFiles = isAnyOf(
  changeAccepted,
  sendingFailed,
  removeFromQueue,
  replayQueue.fulfilled,
  replayQueue.rejected,
  syncOnline.fulfilled,
  syncOnline.rejected,
);

/** Sends queued changes and files again until they succeed, and reports to the server. */
export function setupSyncListeners(startListening: StartAppListening) {
  startListening({ actionCreator: storeRestored, effect: (_, api) => resumeChanges(api) });

  let isRetryPlanned = false;
  let retryMs = FIRST_RETRY_MS;

  const retryLater = async (_: unknown, { delay, getState, dispatch }: AppListenerApi) => {
    if (isRetryPlanned) {
      return;
    }
    isRetryPlanned = true;
    await delay(retryMs);
    isRetryPlanned = false;
    if (getState().sync.pauseOfflineExecution) {
      dispatch(continueOfflineExecution());
    }
    if (selectCanReplay(getState())) {
      console.log('[SyncListeners] Trying the offline queue again');
      // A change may wait for hours, and each attempt costs battery.
      retryMs = Math.min(2 * retryMs, LONGEST_RETRY_MS);
      void dispatch(processOfflineQueue());
    }
  };

  startListening({
    predicate: (_, { sync }, before) => Boolean(sync.pauseOfflineExecution) && !before.sync.pauseOfflineExecution,
    effect: retryLater,
  });
  startListening({ matcher: isAnyOf(addToQueue, replayQueue.rejected), effect: retryLater });
  startListening({ actionCreator: changeAccepted, effect: () => void (retryMs = FIRST_RETRY_MS) });

  startListening({
    predicate: (action, state, before) =>
      selectCanReplay(state) &&
      !state.app.initializingOnline &&
      (Boolean(before.app.initializingOnline) || replayQueue.fulfilled.match(action)),
    effect: async (_, { delay, dispatch }) => {
      // Otherwise, `onceAtATime` would return the run that is just ending.
      await delay(0);
      console.log('[SyncListeners] Changes are left, starting the offline queue again');
      void dispatch(processOfflineQueue());
    },
  });

  startListening({ matcher: isAnyOf(sendingStarted, addToQueue), effect: (_, api) => abortOutdatedUpload(api) });

  startListening({
    predicate: (action, { sync }) => endsWaitOfFiles(action) && !sync.processingQueue && sync.unsentFiles.length > 0,
    // Nothing else would repeat a failed upload.
    effect: async (_, { dispatch, getState, delay, cancelActiveListeners }) => {
      cancelActiveListeners();
      await dispatch(sendFiles());
      for (let pause = FIRST_FILE_RETRY_MS; getState().sync.unsentFiles.length > 0; pause *= 2) {
        await delay(Math.min(pause, LONGEST_FILE_RETRY_MS));
        await dispatch(sendFiles());
      }
    },
  });

  startListening({
    actionCreator: replayQueue.fulfilled,
    effect: (_, { getState, dispatch }) => {
      if (getState().sync.queue.length === 0) {
        void dispatch(sendOfflineReport());
      }
    },
  });
}

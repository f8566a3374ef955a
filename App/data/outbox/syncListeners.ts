import { isAnyOf } from '@reduxjs/toolkit';
import type { AppListenerApi, StartAppListening } from '#/core/store/startAppListening';
import { storeRestored } from '#/core/store/storeRestored';
import { sendFiles } from './sendFiles';
import { sendOfflineReport } from './sendOfflineReport';
import { addToQueue, continueOfflineExecution } from './syncActions';
import { processOfflineQueue, replayQueue } from './syncAsyncThunks';
import { selectCanReplay } from './syncSelectors';
import { resumeChanges } from './undoChange';

const RETRY_MS = 5000;
/** The first pause; each takes twice as long, since a photo is large. */
const FILE_RETRY_MS = 30_000;

/** Keeps the queue moving and tells the server how replays went. */
export function setupSyncListeners(startListening: StartAppListening) {
  startListening({ actionCreator: storeRestored, effect: (_, api) => resumeChanges(api) });

  let isRetryPlanned = false;

  /** Whatever left changes behind, a run follows within five seconds; one timer serves all. */
  const retryLater = async (_: unknown, { delay, getState, dispatch }: AppListenerApi) => {
    if (isRetryPlanned) {
      return;
    }
    isRetryPlanned = true;
    await delay(RETRY_MS);
    isRetryPlanned = false;
    if (getState().sync.pauseOfflineExecution) {
      dispatch(continueOfflineExecution());
    }
    if (selectCanReplay(getState())) {
      console.log('[SyncListeners] Trying the offline queue again');
      void dispatch(processOfflineQueue());
    }
  };

  startListening({
    predicate: (_, { sync }, before) => Boolean(sync.pauseOfflineExecution) && !before.sync.pauseOfflineExecution,
    effect: retryLater,
  });
  startListening({ matcher: isAnyOf(addToQueue, replayQueue.rejected), effect: retryLater });

  startListening({
    predicate: (action, state, before) =>
      selectCanReplay(state) &&
      !state.app.initializingOnline &&
      (Boolean(before.app.initializingOnline) || replayQueue.fulfilled.match(action)),
    effect: async (_, { delay, dispatch }) => {
      // The run that has just ended must be over for good, or this one would only join it.
      await delay(0);
      console.log('[SyncListeners] Changes are left, starting the offline queue again');
      void dispatch(processOfflineQueue());
    },
  });

  // During a replay the files wait for its end, and those of a visit for the change of it that is on its way. Visits whose
  // files were sent during a sync are read again after it.
  startListening({
    predicate: (_, { sync }, { sync: before }) => {
      const isAdded = sync.unsentFiles.some(file => !before.unsentFiles.includes(file));
      const isAnswered = sync.sending.length < before.sending.length;
      const isSynced = !sync.processingSync && Boolean(before.processingSync);
      return !sync.processingQueue && (isAdded || (sync.unsentFiles.length > 0 && (isAnswered || isSynced)));
    },
    // One that doesn't get through, or a visit that can't be read again, has nothing else to wake it.
    effect: async (_, { dispatch, getState, delay, cancelActiveListeners }) => {
      cancelActiveListeners();
      await dispatch(sendFiles());
      for (let pause = FILE_RETRY_MS; getState().sync.unsentFiles.length > 0; pause *= 2) {
        await delay(pause);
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

import { createSelector } from '@reduxjs/toolkit';
import type { RootState } from '#/core/store/RootState';
import { selectCanAskServer } from '#/core/connection/connectionSelectors';
import { kindOf } from './changeKinds';
import { isSettled } from './queueObject';

export const selectOfflineQueue = (state: RootState) => state.sync.queue;
export const selectOfflineQueueSize = (state: RootState) => state.sync.queue.length;
/** Whether a change that the nurse waits for is being sent: not the photo on a card, for example. */
export const selectIsSending = ({ sync }: RootState): boolean =>
  sync.sending.some(({ queueObject, isAwaited }) => isAwaited && kindOf(queueObject).record !== 'nothing');
/** Photos and documents still to be uploaded, of visits that the server has accepted. */
export const selectUnsentFiles = createSelector([(state: RootState) => state.sync.unsentFiles], files =>
  files.filter(file => !isSettled(file)),
);
/**
 * Without notices, such as that a file was opened: they aren't the nurse's work. Without those that she is saving again
 * either: they return if she undoes that.
 */
export const selectFailedQueueEntries = createSelector(
  [(state: RootState) => state.sync.failedQueueEntries, selectOfflineQueue],
  (entries, queue) =>
    entries.filter(
      ({ queueObject }) =>
        kindOf(queueObject).record !== 'nothing' && !queue.some(({ replaces }) => replaces === queueObject.id),
    ),
);
export const selectLastSuccessfulSync = (state: RootState) => state.sync.lastSuccessfulSync;
export const selectProcessingSync = (state: RootState) => state.sync.processingSync;
/** Returns whether the sync blocks the screen. */
export const selectSyncCoversApp = ({ sync }: RootState): boolean =>
  Boolean(sync.processingSync && !sync.isRepeatingSync);
export const selectSyncProgress = (state: RootState) => state.sync.syncProgress;

/** Returns whether there are queued changes that can be sent now. */
export const selectCanReplay = (state: RootState): boolean =>
  state.sync.queue.length > 0 && !state.sync.pauseOfflineExecution && selectCanAskServer(state);

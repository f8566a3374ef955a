import type { StoreApi } from '#/core/store/OperationApi';
import type { AppDispatch, RootState } from '#/core/store/RootState';
import type { StoreServices } from '#/core/store/StoreServices';
import { dropChange } from './dropChange';
import type { QueueObject } from './queueObject';
import { addToQueue, undoFailed, undoStarted } from './syncActions';

/**
 * Undoes a queued change, with the changes that depend on it, and restores the record. Returns false if the change has
 * already been sent, even without an answer, or if the disk is full.
 *
 *     const isUndone = await dispatch(undoChange(queueObject));
 */
export const undoChange =
  ({ id }: QueueObject) =>
  async (dispatch: AppDispatch, getState: () => RootState, { whenStored }: StoreServices): Promise<boolean> => {
    const find = () => getState().sync.queue.find(change => change.id === id);
    const change = find();
    if (!change || change.hasLeft || change.isUndone) {
      return false;
    }
    dispatch(undoStarted(change));
    try {
      await whenStored();
    } catch {
      console.error('[UndoChange] The undoing could not be stored');
      dispatch(undoFailed(change));
      return false;
    }
    finishUndo(change, { dispatch, getState });
    return true;
  };

export function finishUndo({ id }: QueueObject, api: StoreApi) {
  // `replayQueue` may have removed it already.
  const change = api.getState().sync.queue.find(other => other.id === id);
  if (change) {
    dropChange(change, change.originally, api);
  }
}

/** Continues what was interrupted when the app was closed or a change of nurse failed. */
export function resumeChanges(api: StoreApi) {
  const { queue, sending } = api.getState().sync;
  queue.filter(({ isUndone }) => isUndone).forEach(change => finishUndo(change, api));
  sending.forEach(change => api.dispatch(addToQueue(change)));
}

import type { StoreApi } from '#/core/store/OperationApi';
import type { AppDispatch, RootState } from '#/core/store/RootState';
import type { StoreServices } from '#/core/store/StoreServices';
import { dropChange } from './dropChange';
import type { QueueObject } from './queueObject';
import { sendFiles } from './sendFiles';
import { addToQueue, undoFailed, undoStarted } from './syncActions';

/**
 * Takes a waiting change back, with those built on it, and shows the record as it was before. Gives whether it did:
 * a change that has been sent, even without an answer, can't be undone any more, nor one whose undoing can't be stored.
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
    // Files of an earlier change of the record have waited for this one.
    void dispatch(sendFiles());
    return true;
  };

/** The replay may have been faster. */
export function finishUndo({ id }: QueueObject, api: StoreApi) {
  const change = api.getState().sync.queue.find(other => other.id === id);
  if (change) {
    dropChange(change, change.originally, api);
  }
}

/** For a restored state: what the app was in the middle of when it ended, or when a change of nurse failed. */
export function resumeChanges(api: StoreApi) {
  const { queue, sending } = api.getState().sync;
  queue.filter(({ isUndone }) => isUndone).forEach(change => finishUndo(change, api));
  sending.forEach(change => api.dispatch(addToQueue(change)));
}

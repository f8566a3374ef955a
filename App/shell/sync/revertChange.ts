import type { AppDispatch, RootState } from '#/core/store/RootState';
import { undoChange } from '#/data/outbox/carryOutChange';
import type { QueueObject } from '#/data/outbox/queueObject';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { showErrorMessage } from '#/foundation/feedback/messages';

/** Takes a waiting change back. Between the question and the answer it may have left. */
export const revertChange = (queueObject: QueueObject) => (dispatch: AppDispatch, getState: () => RootState) => {
  if (!undoChange(queueObject, { dispatch, getState })) {
    showErrorMessage({ errorKey: ErrorMessageKey.CHANGE_SENT });
  }
};

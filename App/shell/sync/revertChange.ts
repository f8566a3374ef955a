import type { AppDispatch } from '#/core/store/RootState';
import type { QueueObject } from '#/data/outbox/queueObject';
import { undoChange } from '#/data/outbox/undoChange';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { showErrorMessage } from '#/foundation/feedback/messages';

/** Undoes a waiting change, unless it was sent while the nurse was being asked. */
export const revertChange = (queueObject: QueueObject) => async (dispatch: AppDispatch) => {
  if (!(await dispatch(undoChange(queueObject)))) {
    showErrorMessage({ errorKey: ErrorMessageKey.CHANGE_SENT });
  }
};

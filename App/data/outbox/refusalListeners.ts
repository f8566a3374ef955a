import type { StartAppListening } from '#/core/store/startAppListening';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { getErrorMessage } from '#/foundation/feedback/getErrorMessage';
import { showErrorMessage } from '#/foundation/feedback/messages';
import { i18n } from '#/localisation/i18n';
import { selectPatients } from '#/data/patient/patientSelectors';
import { kindOf } from './changeKinds';
import { findNameOfChange } from './findNameOfChange';
import { removeFromQueue } from './syncActions';

/** Refusals within this time share a message, because a new message hides the previous one. */
const TOGETHER_MS = 5000;
const MOST_NAMES = 3;

/** Tells the nurse that the server has refused a queued change, which is sent in the background. */
export function setupRefusalListeners(startListening: StartAppListening) {
  let refused = new Set<string>();
  let lastAt = 0;

  startListening({
    predicate: action =>
      removeFromQueue.match(action) &&
      action.payload.errorResponse !== undefined &&
      kindOf(action.payload.queueObject).record !== 'nothing',
    effect: (action, { getState }) => {
      const { queueObject } = (action as ReturnType<typeof removeFromQueue>).payload;
      if (Date.now() - lastAt > TOGETHER_MS) {
        refused = new Set();
      }
      lastAt = Date.now();
      const name = findNameOfChange(queueObject, selectPatients(getState()));
      refused.add([i18n.t(kindOf(queueObject).describe), name].filter(Boolean).join(': '));
      // The lock screen must not show patients' names.
      const isNamed = !getState().auth.locked && refused.size <= MOST_NAMES;
      const errorKey = ErrorMessageKey.CHANGE_REFUSED;
      showErrorMessage({
        errorKey,
        message: [...(isNamed ? refused : []), getErrorMessage(errorKey)].join('\n'),
      });
    },
  });
}
